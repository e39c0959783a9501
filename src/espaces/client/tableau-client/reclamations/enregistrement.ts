import { heureMinutes, jourIso } from "../../../../commun/dates.ts";
import type { ContexteServicesClient } from "../../../../commun/espaces/contexte.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import { prochaineRef } from "../../../../commun/espaces/references.ts";
import type { DonneesClient } from "../../demo-client/publie.ts";
import { champProfil } from "../champs.ts";
import { dateHeure } from "../formats.ts";
import type { SaisieReclamation } from "./champs.ts";

/** Adds a claim to those that the manager sees. Returns its reference; null: a window says why it was refused. */
export function enregistrerReclamation(
  { D, acteur, informer }: ContexteServicesClient,
  { profil, reclamations }: DonneesClient,
  { sejour, ...saisie }: SaisieReclamation,
): string | null {
  const refuser = (raison: string) => {
    informer("Réclamation non enregistrée", raison);
    return null;
  };
  const droit = controlerDroit(acteur, "client.reclamer");
  if (!droit.ok) return refuser(droit.erreur);
  const client = champProfil(D, profil.sourceNom);
  if (!client) return refuser("Votre nom manque dans « Mon profil » : aucune réclamation enregistrée.");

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
  return ref;
}
