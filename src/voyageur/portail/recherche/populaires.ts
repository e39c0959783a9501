import { outils } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { lireAccueil } from "../../../commun/serveur/portail.ts";
import { vivant } from "../../../commun/vivant.ts";
import { ic } from "../dessin/icones.ts";

const MAXIMUM = 6;

/** Names of the towns that the home page shows. Empty if the server fails. */
async function villesPubliees(): Promise<string[]> {
  const reponse = await outils()
    .appeler("GET", "portail/accueil")
    .catch(() => null);
  if (!reponse?.success) return [];
  const noms = lireAccueil(reponse.data)
    .sections.filter(({ type_contenu }) => type_contenu === "ville")
    .flatMap(({ elements }) => elements.map((element) => element.nom));
  return Array.from(new Set(noms));
}

/** Communes that the form proposes under its destination field. */
const communes = (formulaire: HTMLFormElement): string[] =>
  Array.from(
    formulaire.querySelectorAll<HTMLOptionElement>("#qc-communes option"),
    ({ value }) => value,
  ).filter(Boolean);

/**
 * Destinations to tap below the field: the towns that the home page shows, or else the form's communes. `connues` keeps
 * the towns for the next copy of the form.
 */
export function destinationsPopulaires(
  formulaire: HTMLFormElement,
  connues: { villes: string[] },
  choisir: (nom: string) => void,
): HTMLElement {
  const remplir = (bloc: HTMLElement) => {
    const noms = connues.villes.length > 0 ? connues.villes : communes(formulaire);
    const puces = el("div", "qc-puces");
    for (const nom of noms.slice(0, MAXIMUM)) {
      const element = bouton("", "qc-puce qp-as-ville", () => choisir(nom));
      element.append(ic("pin", 14), nom);
      puces.append(element);
    }
    bloc.replaceChildren(el("h3", "qp-as-petit", "Destinations populaires"), puces);
    bloc.hidden = noms.length === 0;
  };
  const populaires = el("div", "qp-as-pop");
  remplir(populaires);
  void villesPubliees().then((villes) => {
    if (villes.length === 0 || villes.join() === connues.villes.join()) return;
    connues.villes = villes;
    const montre = vivant(populaires);
    if (montre) remplir(montre);
  });
  return populaires;
}
