import type { ActionFiche, BoutonDialogue } from "../../../commun/espaces/contexte.ts";
import { actionReservee } from "../cadre/acces.ts";
import { confirmerPuisInformer } from "./confirmation.ts";
import { boiteDialogue, noteDialogue, ouvrir } from "./dialogue.ts";

/** Opens a record of the kitchen or the stock, with its actions, the main one first. */
export function ouvrirFiche(titre: string, contenu: readonly Node[], actions: readonly ActionFiche[]): void {
  const note = noteDialogue(
    "Fiche de démonstration : données fictives, aucune donnée n’est lue sur le serveur.",
  );
  const boutons = actions.map((choix, rang): BoutonDialogue => {
    const { texte, action } =
      typeof choix === "string" ? { texte: choix, action: () => confirmerPuisInformer(choix) } : choix;
    return {
      texte,
      action,
      classe: rang === 0 ? "bouton" : "bouton secondaire",
      reserve: actionReservee(texte),
    };
  });
  const fermer = { texte: "Fermer", classe: boutons.length > 0 ? "bouton secondaire" : "bouton" };
  ouvrir(boiteDialogue("consultation", titre, [...contenu, note], [...boutons, fermer]));
}
