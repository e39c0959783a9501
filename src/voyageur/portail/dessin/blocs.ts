import { el, phrase } from "../../../commun/elements.ts";
import type { AvisEtablissement } from "../../../commun/serveur/etablissement.ts";
import { ic, type NomIcone } from "./icones.ts";
import { chiffre, pluriel, prix } from "./texte.ts";

/** An icon and a text on one line. */
export function ligne(classe: string | null, icone: NomIcone, taille: number, texte: string): HTMLElement {
  return el("div", classe, ic(icone, taille), el("span", null, ...phrase(texte)));
}

export function puce(icone: NomIcone | null, texte: string | number, classe = ""): HTMLElement {
  const element = el("span", classe ? `qp-puce ${classe}` : "qp-puce");
  if (icone) element.append(ic(icone, 14));
  element.append(String(texte));
  return element;
}

/** Badge with the rating's figure, to lay on a picture. */
export function badgeNote(note: number): HTMLElement {
  return el("span", "qp-badge-note", ic("etoile", 13, true), chiffre(note));
}

function detail(icone: NomIcone, texte: string): HTMLElement {
  return el("span", null, ic(icone, 13), texte);
}

/** Rating of an establishment: its figure, its word, and the numbers of ratings and comments. */
export function blocNote(avis: AvisEtablissement | null, compact = false): HTMLElement {
  const bloc = el("div", compact ? "qp-note compact" : "qp-note");
  if (!avis || avis.note === null) {
    bloc.classList.add("sans");
    bloc.append(ic("avis", 15), "Pas encore d’avis publiés");
    return bloc;
  }
  const texte = el("span", "qp-note-texte");
  const comptes = el(
    "span",
    "qp-note-detail",
    detail("avis", pluriel(avis.avis, "avis")),
    el("i", null, " · "),
    detail("bulle", pluriel(avis.commentaires, "commentaire")),
  );
  texte.append(el("b", null, avis.libelle), " ", comptes);
  bloc.append(el("span", "qp-note-valeur", chiffre(avis.note)), " ", texte);
  return bloc;
}

/** Price, with the text before and after it (`apres` null: nothing after it). Without an amount, "Sur demande". */
export function blocPrix(
  montant: number | null,
  apres: string | null = "/ nuit",
  avant = "À partir de",
): HTMLElement {
  const bloc = el("div", montant ? "qp-prix" : "qp-prix demande");
  if (!montant) {
    bloc.append(el("span", "qp-prix-avant", "Tarif"), " ", el("b", "qp-prix-demande", "Sur demande"));
    return bloc;
  }
  const valeur = el("span", "qp-prix-valeur", el("b", null, prix(montant)), " FCFA");
  bloc.append(el("span", "qp-prix-avant", avant), " ", valeur);
  if (apres !== null) bloc.append(" ", el("span", "qp-prix-apres", apres));
  return bloc;
}
