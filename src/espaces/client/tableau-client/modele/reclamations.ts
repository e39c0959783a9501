import { heureMinutes, jourIso } from "../../../../commun/dates.ts";
import type { Catalogue } from "../../../../commun/espaces/catalogue.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Acteur } from "../../../../commun/espaces/droits.ts";
import { prochaineRef } from "../../../../commun/espaces/references.ts";
import type { ResultatAction } from "../../../../commun/espaces/resultat.ts";
import type { DonneesClient, Reclamation } from "../../demo-client/publie.ts";
import { champProfil } from "../champs.ts";
import { dateHeure } from "../formats.ts";
import type { ReservationCalculee } from "../publie.ts";

/** What the traveller writes in a claim. */
export interface SaisieReclamation extends Pick<Reclamation, "motif" | "description" | "photo"> {
  sejour: ReservationCalculee;
}

/** Adds a claim to the claims that the manager sees. Returns its reference. */
export function enregistrerReclamation(
  D: Catalogue,
  { profil, reclamations }: DonneesClient,
  { sejour, ...saisie }: SaisieReclamation,
  acteur: Acteur,
): ResultatAction<{ ref: string }> {
  const droit = controlerDroit(acteur, "client.reclamer");
  if (!droit.ok) return droit;
  const client = champProfil(D, profil.sourceNom);
  if (!client) {
    return { ok: false, erreur: "Votre nom manque dans « Mon profil » : aucune réclamation enregistrée." };
  }
  const maintenant = new Date();
  const ref = prochaineRef(reclamations, "REC-DEMO-");
  reclamations.push({
    ref,
    date: dateHeure(jourIso(maintenant), heureMinutes(maintenant)),
    client,
    sejour: sejour.ref,
    hotel: sejour.hotelNom,
    ...saisie,
    statut: "Nouvelle",
  });
  return { ok: true, ref };
}
