import { el } from "../../../commun/elements.ts";
import { controlerDroit } from "../../../commun/espaces/controle.ts";
import { roleActeur } from "../../../systeme/demo/cadre/acces.ts";
import { boiteDialogue, ouvrir } from "../../../systeme/demo/fenetres/dialogue.ts";
import type {} from "../tableau-client/publie.ts";

/** Opens the window where the manager reads the travellers' claims. */
export function ouvrirReclamationsGerant(): void {
  const droit = controlerDroit(roleActeur(), "client.reclamations-consulter");
  const contenu = droit.ok
    ? window.QUORVEL_TABLEAU_CLIENT?.reclamationsGerant()
    : el("p", "dialogue-texte", droit.erreur);
  if (!contenu) return;
  ouvrir(boiteDialogue("consultation", "Réclamations clients", [contenu], [{ texte: "Fermer" }]));
}
