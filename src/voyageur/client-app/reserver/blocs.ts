import { montant } from "../../../commun/argent.ts";
import { dateCourte } from "../../../commun/dates.ts";
import { el, faits, lignes, photo } from "../../../commun/elements.ts";
import { propre } from "../../../commun/noms.ts";
import type { FicheEtablissement } from "../../../commun/serveur/fiche.ts";
import { compte, joindre, virgule } from "../../../commun/typographie.ts";
import { imageEtab } from "../catalogue/image.ts";
import { ligneLieu } from "../icones.ts";
import type { Choix } from "./choix.ts";

/** Draws the top of the screen: the hotel's picture, name, place and rating. */
export function heros(fiche: FicheEtablissement): HTMLElement {
  const nom = el("h1", null, propre(fiche.nom || fiche.code));
  const texte = el("div", null, el("small", null, "Votre réservation"), nom);
  const lieu = joindre(propre(fiche.commune), propre(fiche.pays));
  if (lieu) texte.append(ligneLieu(null, 15, lieu));
  if (fiche.avis?.note) {
    const { note, libelle, avis } = fiche.avis;
    const dits = faits(joindre(`★ ${virgule(note)}`, libelle, `${avis} avis`));
    texte.append(el("p", null, el("span", null, ...dits)));
  }
  return el("div", "qr-hero", photo(imageEtab(fiche, 0)), texte);
}

/** A numbered panel of the form. */
export function etape(
  numero: number,
  titre: string,
  sousTitre: string | null,
  ...contenu: HTMLElement[]
): HTMLElement {
  const textes = el("div", null, el("h2", null, titre));
  if (sousTitre) textes.append(el("small", null, sousTitre));
  const tete = el("div", "qr-etape-tete", el("span", "qr-numero", numero), textes);
  return el("section", "panneau qr-etape", tete, ...contenu);
}

/** Draws the summary: room, nights and total. */
export function recapitulatif({ type, arrivee, depart }: Choix, nuits: number): HTMLElement[] {
  if (!type || nuits === 0) return [el("p", "qc-note", "Choisissez une chambre et des dates valides.")];
  const prix = type.tarifs.nuit;
  const total = el("div", "qr-total", el("span", null, "Total estimé"), el("b", null, montant(nuits * prix)));
  return [
    el("h2", null, "Récapitulatif"),
    lignes("", [
      ["Chambre", propre(type.nom)],
      ["Séjour", `${dateCourte(arrivee)} → ${dateCourte(depart)}`],
      [`${montant(prix)} × ${compte(nuits, "nuit")}`, montant(nuits * prix)],
    ]),
    total,
  ];
}
