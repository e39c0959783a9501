import { bouton, el } from "../elements.ts";
import { animer } from "../mouvement.ts";
import type { Panier, PlatMenu } from "./panier.ts";

/** An element that depends on the basket. `maj` updates it. */
export interface VuePanier {
  element: HTMLElement;
  maj: () => void;
}

/** How to draw a dish: the traveller's application and the demonstration each have their own way. */
export interface DessinPlat<P extends PlatMenu> {
  nom: (plat: P) => string;
  photo: (plat: P) => HTMLImageElement;
  prix: (plat: P) => HTMLElement;
  /** Elements below the name. */
  details?: (plat: P) => HTMLElement[];
}

function signe(texte: string, classe: string, libelle: string, action?: () => void): HTMLButtonElement {
  const element = bouton(texte, classe, action);
  element.setAttribute("aria-label", libelle);
  return element;
}

/** Draws a dish with the buttons that change its quantity. `surChangement` runs after each change. */
export function lignePlat<P extends PlatMenu>(
  plat: P,
  panier: Panier<P>,
  dessin: DessinPlat<P>,
  surChangement: () => void,
): VuePanier {
  const image = dessin.photo(plat);
  image.classList.add("tb-client-resto-image");
  const element = el(
    "div",
    "tb-client-resto-plat",
    image,
    el("b", "tb-client-resto-nom", dessin.nom(plat)),
    ...(dessin.details?.(plat) ?? []),
    dessin.prix(plat),
  );
  if (!plat.disponible) {
    element.classList.add("rupture");
    element.append(el("span", "tb-client-resto-ruban", "Épuisé"));
    return { element, maj: () => {} };
  }

  const changer = (nombre: number) => {
    const actif = document.activeElement;
    if (!panier.ajouter(plat, nombre)) return;
    surChangement();
    if (nombre > 0) {
      animer(element, [{ transform: "none" }, { transform: "scale(1.02)" }, { transform: "none" }], 220);
    }
    // Each of these controls hides when the other appears, and must pass the focus on to it.
    if (ajout.hidden && actif === ajout) plus.focus({ preventScroll: true });
    if (pas.hidden && pas.contains(actif)) ajout.focus({ preventScroll: true });
  };
  // The button "+" has no action of its own: a tap anywhere on the dish adds the first portion.
  const ajout = signe("+", "tb-client-resto-ajouter", `Ajouter ${plat.nom} au panier`);
  element.addEventListener("click", () => {
    if (panier.quantite(plat) === 0) changer(1);
  });

  const moins = signe("−", "tb-client-resto-moins", `Retirer un ${plat.nom}`, () => changer(-1));
  const plus = signe("+", "tb-client-resto-plus", `Ajouter un ${plat.nom}`, () => changer(1));
  const valeur = el("span", "tb-client-resto-nb");
  valeur.setAttribute("aria-live", "polite");
  const pas = el("span", "tb-client-resto-quantite", moins, valeur, plus);
  pas.setAttribute("role", "group");
  pas.setAttribute("aria-label", `Quantité : ${plat.nom}`);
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
