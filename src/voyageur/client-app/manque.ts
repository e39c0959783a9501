import { adresseCourante, estConnexion } from "../../commun/adresse.ts";
import type { Manque } from "../../commun/coque.ts";
import { informer } from "./fenetre.ts";
import { aller, paramsRoute } from "./navigation/adresses.ts";

const chemin = (adresse = ""): string | undefined => adresse.split("?")[0];

/**
 * Tells whoever has gone on to another screen, and would believe that all is well, what failed behind them. A sign-in
 * that leads back to the screen in question is left to it: there, the screen says it itself.
 */
export function annoncerManque({ titre, raison, adresse, retour, preparer }: Manque): boolean {
  if (estConnexion() && chemin(paramsRoute().get("retour")) === chemin(adresse)) return false;
  const revenir = () => {
    preparer?.();
    aller(adresse);
  };
  const revenu = chemin(adresseCourante()) === chemin(adresse);
  informer(
    titre,
    raison,
    revenu ? undefined : [{ texte: retour, action: revenir }, { texte: "Fermer" }],
    // What it tells may be the very thing that leads to the sign-in next.
    true,
  );
  return true;
}
