import { el } from "../../../commun/elements.ts";
import type { ActionFiche } from "../../../commun/espaces/contexte.ts";
import { actionReservee } from "../cadre/acces.ts";
import { confirmerPuisInformer } from "./confirmation.ts";
import { boiteDialogue, ouvrir } from "./dialogue.ts";

/** A record of the kitchen or of the stock, and what can be done with it. */
export function ouvrirFiche(titre: string, contenu: readonly Node[], actions: readonly ActionFiche[]): void {
  const note = el(
    "p",
    "dialogue-note",
    "Fiche de démonstration : données fictives, aucune donnée n’est lue sur le serveur.",
  );
  const boutons = actions.map((choix) => {
    const { texte, action } =
      typeof choix === "string" ? { texte: choix, action: () => confirmerPuisInformer(choix) } : choix;
    return { texte, action, classe: "bouton secondaire", reserve: actionReservee(texte) };
  });
  ouvrir(boiteDialogue("consultation", titre, [...contenu, note], [...boutons, { texte: "Fermer" }]));
}
