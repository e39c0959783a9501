import { parGeste } from "../../../commun/appui.ts";
import { trouverEspace } from "../espaces.ts";
import { etat } from "../etat.ts";
import { quitterFenetre } from "../fenetres/dialogue.ts";
import { fermerMenu, menuOuvert } from "../menus/ouverture.ts";
import { PAGE } from "../page.ts";
import { accueilProfil, estRacineProfil, routeConsultable } from "./acces.ts";
import { adresseCourante, cibleParenteHabituelle, lireRoute } from "./adresses.ts";
import { aller } from "./depart.ts";

/**
 * Where the back button leads: to the page above. A user who reads another workspace may be refused there: the button
 * then leads back to their own workspace. From a refused page, it leads to the user's home page.
 */
export function cibleParente(): string {
  const adresse = adresseCourante();
  const habituelle = cibleParenteHabituelle(adresse);
  const { accesCourant, retourGerant, consultationCourante } = etat;
  if (accesCourant.mode === "refus") return accueilProfil();
  if (retourGerant?.page === adresse) return retourGerant.origine;
  if (!consultationCourante || routeConsultable(consultationCourante, habituelle)) return habituelle;
  return consultationCourante.origine;
}

function surAccueil(): boolean {
  const [premier, espace] = lireRoute();
  const connue = premier === "apropos" || (premier === "e" && trouverEspace(espace) !== undefined);
  return !connue || estRacineProfil();
}

/**
 * Closes the layer above the window: a photo, a room grid, or another layer that listens for Escape. Returns false if
 * there was no such layer.
 */
function fermerCouche(): boolean {
  const comportements = window.QUORVEL_UI_COMPORTEMENTS;
  if (comportements?.fermerVisionneuse() || comportements?.fermerGrilleChambres()) return true;
  const echappement = new KeyboardEvent("keydown", { key: "Escape", cancelable: true });
  return !window.dispatchEvent(echappement);
}

/** Closes the topmost layer, window or menu; returns false when nothing covers the page. */
export function fermerDessus(): boolean {
  if (fermerCouche()) return true;
  if (!PAGE.dialogue.hidden) parGeste(quitterFenetre);
  else if (menuOuvert()) fermerMenu();
  else return false;
  return true;
}

declare global {
  interface Window {
    /**
     * Called by the Android application for its Back key. Returns "traite" when the page has handled the key, "racine"
     * when the Android application must itself go back in the web view's history.
     */
    quorvelRetour?: () => "traite" | "racine";
  }
}

export function quorvelRetour(): "traite" | "racine" {
  if (etat.demarrage) return "racine";
  if (fermerDessus()) return "traite";
  if (surAccueil()) return "racine";
  parGeste(() => aller(cibleParente()));
  return "traite";
}

export function echappement(evenement: KeyboardEvent): void {
  if (evenement.key !== "Escape" || evenement.defaultPrevented) return;
  if (!PAGE.dialogue.hidden) quitterFenetre();
  else if (menuOuvert()) fermerMenu();
  else return;
  // Otherwise the browser would also empty the search field that has the focus.
  evenement.preventDefault();
}
