import { bouton, el } from "../../../commun/elements.ts";
import { animer } from "../../../commun/mouvement.ts";
import { FINE, milliers } from "../../../commun/typographie.ts";
import type { PlatCarte } from "../donnees.ts";
import { icone } from "../icones.ts";
import { photoPlat } from "../images.ts";
import { nomJoli } from "../noms.ts";
import { type Panier, resume } from "./panier.ts";

/** A piece of the screen that shows the basket, and what brings it up to date. */
export interface VuePanier {
  element: HTMLElement;
  maj: () => void;
}

function signe(texte: string, libelle: string, action: () => void): HTMLButtonElement {
  const element = bouton(texte, null, action);
  element.setAttribute("aria-label", libelle);
  return element;
}

/** A dish of the open category; `surChangement` hears of every new quantity. */
function lignePlat(plat: PlatCarte, panier: Panier, surChangement: () => void): VuePanier {
  const prix = el("span", "rs-plat-prix", milliers(plat.prix, FINE));
  prix.append(el("small", null, " FCFA"));
  const element = el("div", "rs-plat", photoPlat(plat), el("b", null, nomJoli(plat.nom)), prix);
  if (!plat.disponible) {
    element.classList.add("epuise");
    element.append(el("span", "rs-plat-ruban", "Épuisé"));
    return { element, maj: () => {} };
  }

  const changer = (nombre: number) => {
    if (!panier.ajouter(plat, nombre)) return;
    surChangement();
    if (nombre > 0) {
      animer(element, [{ transform: "none" }, { transform: "scale(1.02)" }, { transform: "none" }], 220);
    }
    // A button that hides hands the focus to the one in its place.
    const actif = document.activeElement;
    if (ajout.hidden && actif === ajout) plus.focus({ preventScroll: true });
    if (pas.hidden && pas.contains(actif)) ajout.focus({ preventScroll: true });
  };
  // It has no action of its own: the whole tile adds the first one.
  const ajout = signe("", `Ajouter ${plat.nom} au panier`, () => {});
  ajout.className = "rs-plat-ajout";
  ajout.append(icone("plus", 22));
  element.addEventListener("click", () => {
    if (panier.quantite(plat) === 0) changer(1);
  });

  const moins = signe("−", `Retirer un ${plat.nom}`, () => changer(-1));
  const plus = signe("+", `Ajouter un ${plat.nom}`, () => changer(1));
  const valeur = el("span");
  const pas = el("span", "rs-plat-pas", moins, valeur, plus);
  pas.addEventListener("click", (evenement) => evenement.stopPropagation());
  element.append(ajout, pas);

  const maj = () => {
    const quantite = panier.quantite(plat);
    valeur.textContent = String(quantite);
    moins.disabled = quantite === 0;
    ajout.hidden = quantite > 0;
    pas.hidden = quantite === 0;
    element.classList.toggle("choisi", quantite > 0);
  };
  maj();
  return { element, maj };
}

/** What the window of a category holds: the basket's summary, then its dishes. */
export function plats(
  choix: readonly PlatCarte[],
  panier: Panier,
  surChangement: () => void,
): { contenu: HTMLElement[]; maj: () => void } {
  const recapitulatif = el("p", "rs-recap");
  recapitulatif.setAttribute("role", "status");
  const tuiles = choix.map((plat) => lignePlat(plat, panier, surChangement));
  const maj = () => {
    const lignes = panier.lignes();
    recapitulatif.classList.toggle("plein", lignes.length > 0);
    recapitulatif.textContent =
      lignes.length > 0 ? `Votre panier · ${resume(lignes)}` : "Panier vide · touchez un plat pour l’ajouter";
    for (const tuile of tuiles) tuile.maj();
  };
  maj();
  return { contenu: [recapitulatif, ...tuiles.map(({ element }) => element)], maj };
}
