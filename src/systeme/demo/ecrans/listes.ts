import { bouton, el } from "../../../commun/elements.ts";
import type { ElementListe, Module, Ton } from "../../../commun/espaces/catalogue.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { compte, pluriel } from "../../../commun/typographie.ts";
import { badge, insecables } from "../elements.ts";
import { APP_CLIENT } from "../etat.ts";
import { titreComplet } from "../fenetres/actions.ts";
import { feuilleActions } from "../fenetres/feuille.ts";
import { pileActions } from "./actions.ts";
import { champRecherche } from "./recherche.ts";

/** Figures, then what can be done. */
export function rendreIndicateurs(module: Module, bloc: HTMLElement): void {
  const tuiles = "tuiles" in module ? module.tuiles : [];
  bloc.append(
    el(
      "div",
      "tuiles",
      ...tuiles.map(({ libelle, valeur }) =>
        el("div", "tuile", el("p", "tuile-libelle", libelle), el("p", "tuile-valeur", insecables(valeur))),
      ),
    ),
  );
  if (!APP_CLIENT) bloc.append(el("p", "note", "Valeurs fictives de démonstration."));
  if ("actions" in module && module.actions?.length) bloc.append(pileActions(module.actions));
}

const CHAMBRE = /^Chambre (\d+)(.*)$/s;

/** The colour of a room's door plate. */
const PLAQUE: Readonly<Record<Ton, string>> = {
  actif: "occupee",
  attente: "entretien",
  alerte: "hors-service",
  ok: "disponible",
  neutre: "neutre",
};

/** "Chambre 207" as a door plate: its number is what is looked for. */
function titreChambre(titre: string): HTMLElement {
  const [, numero, suite] = CHAMBRE.exec(titre) ?? [];
  return el(
    "span",
    "carte-titre",
    el("span", "carte-chambre-mot", "Chambre "),
    el("span", "carte-chambre-num", numero),
    suite ? el("span", "carte-chambre-suite", suite) : null,
  );
}

function carte(element: ElementListe, actions: readonly string[], enChambres: boolean): HTMLButtonElement {
  const { titre, sous, etat, ton, image } = element;
  const carte = bouton("", "carte", () =>
    feuilleActions(titreComplet(element) ?? titre, insecables(sous), element.actions ?? actions, element),
  );
  carte.ariaLabel = `${titre}, ${etat}, ${sous}. Ouvrir les actions`;
  if (enChambres) carte.classList.add("carte-chambre", `tb-plan-${PLAQUE[ton]}`);
  const corps = [
    el(
      "span",
      "carte-haut",
      enChambres ? titreChambre(titre) : el("span", "carte-titre", titre),
      badge(etat, ton),
    ),
    el("span", "carte-bas", el("span", "carte-sous", insecables(sous)), icone("chevron", 18)),
  ];
  if (!image) carte.append(...corps);
  else {
    const illustration = el("img", "carte-image");
    illustration.alt = "";
    illustration.loading = "lazy";
    illustration.src = image;
    carte.classList.add("carte-avec-image");
    carte.append(illustration, el("span", "carte-corps", ...corps));
  }
  return carte;
}

/** The reference counts too, though the card doesn't show it. */
const contient = ({ reference = "", titre, sous, etat }: ElementListe, filtre: string): boolean =>
  `${reference} ${titre} ${sous} ${etat}`.toLowerCase().includes(filtre);

const aucunResultat = (): HTMLElement =>
  el(
    "div",
    "etat-vide",
    el("span", "etat-vide-icone", icone("liste", 26)),
    el("span", "etat-vide-titre", "Aucun résultat"),
    "Aucun élément ne correspond à cette recherche.",
  );

/** Any list of the catalogue, one card an element; rooms are drawn as their door plates. */
export function rendreListe(module: Module, bloc: HTMLElement): void {
  const elements = "elements" in module ? module.elements : [];
  const actions = ("actions" in module && module.actions) || [];
  const enChambres = elements.length > 0 && elements.every(({ titre }) => CHAMBRE.test(titre));
  const compteur = el("p", "compteur");
  compteur.ariaLive = "polite";
  const cartes = el("div", enChambres ? "cartes cartes-chambres" : "cartes");
  const dessiner = (saisie: string) => {
    const filtre = saisie.trim().toLowerCase();
    const trouves = elements.filter((element) => contient(element, filtre));
    compteur.textContent = compte(trouves.length, "élément");
    if (filtre) compteur.append(` ${pluriel(trouves.length, "trouvé")}`);
    cartes.replaceChildren(
      ...(trouves.length > 0 ? trouves.map((un) => carte(un, actions, enChambres)) : [aucunResultat()]),
    );
  };
  if ("recherche" in module && module.recherche)
    bloc.append(champRecherche("Rechercher dans la liste", dessiner));
  bloc.append(compteur, cartes);
  dessiner("");
}
