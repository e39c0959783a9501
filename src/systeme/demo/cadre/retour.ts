import { parGeste } from "../../../commun/appui.ts";
import { trouverEspace } from "../espaces.ts";
import { etat } from "../etat.ts";
import { quitterFenetre } from "../fenetres/dialogue.ts";
import { fermerMenu, menuOuvert } from "../menus/ouverture.ts";
import { PAGE } from "../page.ts";
import { accueilProfil, estRacineProfil, routeConsultable } from "./acces.ts";
import { adresseCourante, cibleParenteHabituelle, lireRoute } from "./adresses.ts";
import { aller } from "./depart.ts";

/** The page above the one shown; a page read in another space leads back to where it was opened. */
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

/** Photos, room grids and the layers of the traveller's pages lie above the window, and each closes on Escape. */
function fermerCouche(): boolean {
  const comportements = window.QUORVEL_UI_COMPORTEMENTS;
  if (comportements?.fermerVisionneuse() || comportements?.fermerGrilleChambres()) return true;
  const echappement = new KeyboardEvent("keydown", { key: "Escape", cancelable: true });
  return !window.dispatchEvent(echappement);
}

/** Closes the top of what covers the page. */
export function fermerDessus(): boolean {
  if (fermerCouche()) return true;
  if (!PAGE.dialogue.hidden) parGeste(quitterFenetre);
  else if (menuOuvert()) fermerMenu();
  else return false;
  return true;
}

declare global {
  interface Window {
    /** The phone's Back key: "traite" when the page has answered it, "racine" when it has nowhere to go back to. */
    quorvelRetour?: () => "traite" | "racine";
  }
}

export function quorvelRetour(): "traite" | "racine" {
  if (etat.demarrage) return "racine";
  if (fermerDessus()) return "traite";
  if (surAccueil()) return "racine";
  aller(cibleParente());
  return "traite";
}

export function echappement(evenement: KeyboardEvent): void {
  if (evenement.key !== "Escape" || evenement.defaultPrevented) return;
  if (!PAGE.dialogue.hidden) quitterFenetre();
  else if (menuOuvert()) fermerMenu();
  else return;
  // The browser would empty the search field that had the focus.
  evenement.preventDefault();
}
