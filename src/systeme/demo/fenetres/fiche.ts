import { el } from "../../../commun/elements.ts";
import type { LigneFiche } from "../../../commun/espaces/catalogue.ts";
import { fiche } from "../../../commun/fiche.ts";
import { insecables } from "../../../commun/typographie.ts";
import { boiteDialogue, noteDialogue, ouvrir, revenirApres } from "./dialogue.ts";

function illustration(adresse: string, sujet: string): HTMLElement {
  const image = el("img");
  image.src = adresse;
  image.alt = `Illustration : ${sujet}`;
  return el("div", "consultation-image", image);
}

/** A list of labels and values, without the empty ones; null when all are empty. */
export function ficheCompacte(lignes: readonly LigneFiche[]): HTMLElement | null {
  const remplies = lignes.filter(([, valeur]) => valeur);
  return remplies.length > 0
    ? fiche(remplies.map(([libelle, valeur]) => [libelle, insecables(valeur)]))
    : null;
}

/** Opens a window that only shows information: there is nothing to confirm. */
export function consulter(
  action: string,
  lignes: readonly LigneFiche[],
  sujet?: string | null,
  image?: string,
): void {
  const corps = [
    image ? illustration(image, sujet || action) : null,
    sujet ? el("p", "dialogue-texte consultation-sujet", sujet) : null,
    ficheCompacte(lignes),
    noteDialogue("Consultation de démonstration : données fictives, aucune donnée n’est lue sur le serveur."),
  ];
  const boite = boiteDialogue(
    "consultation",
    action,
    corps.filter((noeud) => noeud !== null),
    [{ texte: "Fermer" }],
  );
  revenirApres(() => ouvrir(boite));
}
