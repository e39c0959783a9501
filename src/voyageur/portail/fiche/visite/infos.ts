import { enHeures } from "../../../../commun/dates.ts";
import { el, phrase } from "../../../../commun/elements.ts";
import type { CarteVisite } from "../../../../commun/serveur/carte-visite.ts";
import { compte } from "../../../../commun/typographie.ts";

const titre = (texte: string): HTMLElement => el("h2", "qc-section-titre", texte);

function tuile(nom: string, valeur: string, detail: string): HTMLElement {
  const bloc = el("div", null, el("small", null, nom), el("b", null, ...phrase(valeur)));
  if (detail) bloc.append(el("span", null, ...phrase(detail)));
  return bloc;
}

/** Category, capacity and hours, then the kinds of stay offered. */
export function infosPratiques(carte: CarteVisite, types: number): HTMLElement | null {
  const { categorie, nombre_chambres: chambres, formules, horaires } = carte;
  const grille = el("div", "qv-infos");
  if (categorie) {
    const bloc = tuile("Catégorie", "★".repeat(Math.min(5, categorie)), compte(categorie, "étoile"));
    bloc.querySelector("b")?.setAttribute("aria-hidden", "true");
    bloc.querySelector("b")?.classList.add("qv-etoiles");
    grille.append(bloc);
  }
  if (chambres) grille.append(tuile("Capacité", compte(chambres, "chambre"), compte(types, "type")));
  for (const [nom, offerte, heures] of [
    ["Séjour", formules.sejour, horaires.sejour],
    ["Nuitée", formules.nuitee, horaires.nuitee],
  ] as const) {
    if (offerte && heures?.arrivee) {
      grille.append(tuile(nom, `Arrivée ${enHeures(heures.arrivee)}`, `Départ ${enHeures(heures.depart)}`));
    }
  }
  const offertes = [
    ...(formules.sejour ? ["Séjour"] : []),
    ...(formules.nuitee ? ["Nuitée"] : []),
    ...(formules.passage ? ["Passage (à l’heure)"] : []),
  ];
  if (!grille.firstChild && offertes.length === 0) return null;
  const section = el("section", null, titre("Informations pratiques"), grille);
  if (offertes.length > 0) {
    const puces = el(
      "div",
      "qc-puces",
      ...offertes.map((formule) => el("span", "qc-puce statique", `✓ ${formule}`)),
    );
    section.append(el("h3", "qv-petit", "Formules proposées"), puces);
  }
  return section;
}
