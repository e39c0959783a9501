import { bouton, el } from "../../../commun/elements.ts";
import { lireAccueil } from "../../../commun/serveur/portail.ts";
import { ic } from "../dessin/icones.ts";
import { outils } from "../outils.ts";

const MAXIMUM = 6;

/** The cities that the published home shows; none when it can't be had. */
export async function villesPubliees(): Promise<string[]> {
  const reponse = await outils()
    .appeler("GET", "portail/accueil")
    .catch(() => null);
  if (!reponse?.success) return [];
  const noms = lireAccueil(reponse.data)
    .sections.filter(({ type_contenu }) => type_contenu === "ville")
    .flatMap(({ elements }) => elements.map((element) => element.nom));
  return Array.from(new Set(noms));
}

/** The communes that the form proposes under its destination field. */
export const communes = (formulaire: HTMLFormElement): string[] =>
  Array.from(
    formulaire.querySelectorAll<HTMLOptionElement>("#qc-communes option"),
    ({ value }) => value,
  ).filter(Boolean);

export function remplirPopulaires(bloc: HTMLElement, noms: string[], choisir: (nom: string) => void): void {
  const puces = el("div", "qc-puces");
  for (const nom of noms.slice(0, MAXIMUM)) {
    const element = bouton("", "qc-puce qp-as-ville", () => choisir(nom));
    element.append(ic("pin", 14), nom);
    puces.append(element);
  }
  bloc.replaceChildren(el("h3", "qp-as-petit", "Destinations populaires"), puces);
  bloc.hidden = noms.length === 0;
}
