import { el } from "../../../commun/elements.ts";
import type { FicheEtablissement } from "../../../commun/serveur/fiche.ts";
import { compte } from "../../../commun/typographie.ts";
import { blocNote, blocPrix, ligne, puce } from "../dessin/blocs.ts";
import { ic, type NomIcone } from "../dessin/icones.ts";
import { chiffre, joli, pluriel } from "../dessin/texte.ts";
import { typesDeChambres } from "./chambres.ts";
import { equipement } from "./equipements.ts";
import { carteVisite } from "./visite/carte-visite.ts";

function faits({ types_chambre: types, avis }: FicheEtablissement): [NomIcone, string][] {
  const chambres = types.reduce((somme, { nombre_chambres }) => somme + (nombre_chambres ?? 0), 0);
  const connus: [NomIcone, string][] = [];
  if (types.length > 0) connus.push(["lit", typesDeChambres(types.length)]);
  if (chambres > 0) connus.push(["surface", compte(chambres, "chambre")]);
  if (avis) connus.push(["bulle", pluriel(avis.commentaires, "commentaire")]);
  return connus;
}

function tete(fiche: FicheEtablissement): HTMLElement {
  const { avis } = fiche;
  const element = el("div", "qp-ftete");
  const puces = el("div", "qp-ftete-puces", puce(null, fiche.type?.libelle || "Établissement"));
  if (avis && avis.note !== null) {
    const note = el("span", "qp-puce note");
    note.append(ic("etoile", 14, true), [chiffre(avis.note), avis.libelle].filter(Boolean).join(" · "));
    puces.append(note);
  }
  element.append(puces, el("h1", "qp-ftete-nom", joli(fiche.nom) || fiche.code));
  const lieu = [fiche.adresse, joli(fiche.commune)].filter(Boolean).join(" · ");
  if (lieu) element.append(ligne("qp-lieu", "pin", 16, lieu));
  const connus = faits(fiche);
  if (connus.length > 0) {
    const rangee = el("div", "qp-faits", ...connus.map(([icone, texte]) => ligne(null, icone, 16, texte)));
    element.append(rangee);
  }
  const carte = el("div", "qp-ftete-carte", blocNote(avis), blocPrix(fiche.prix_nuit_a_partir_de));
  element.append(carte);
  return element;
}

function habillerBarre(barre: HTMLElement, prix: number | null): void {
  barre.classList.add("qp-barre");
  const bloc = blocPrix(prix, null);
  bloc.classList.add("qc-barre-prix");
  bloc.querySelector(".qp-prix-valeur")?.append(" ", el("span", "d-un-tenant", "/ nuit"));
  barre.querySelector(".qc-barre-prix")?.replaceWith(bloc);
}

/** Redraws the simple page of an establishment in the portal's style. Blocks that the page lacks are left out. */
export function finaliserFiche(
  corps: HTMLElement,
  barre: HTMLElement | null,
  fiche: FicheEtablissement,
): void {
  const simple = corps.querySelector(".qc-fiche-tete");
  if (simple) {
    const riche = tete(fiche);
    simple.replaceWith(riche);
    const encart = fiche.fidelite && window.QUORVEL_FIDELITE_CLIENT?.encart(fiche.fidelite, fiche.code);
    if (encart) riche.after(encart);
  }
  corps.querySelector(".qc-fiche-prix")?.remove();
  const equipements = fiche.equipements.map((libelle) => equipement(libelle, 18));
  corps.querySelector(".qc-types")?.replaceWith(el("div", "qp-equipements", ...equipements));
  corps.querySelector(".qc-texte-fiche")?.classList.add("qp-carte-texte");
  corps.querySelector(".qc-contact")?.classList.add("qp-bouton-contour");
  if (barre) habillerBarre(barre, fiche.prix_nuit_a_partir_de);
  try {
    carteVisite(corps, fiche);
  } catch (erreur) {
    console.error(`Carte de visite non affichée : ${erreur instanceof Error ? erreur.message : erreur}`);
  }
}
