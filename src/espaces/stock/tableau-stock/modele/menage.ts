import { joindre, qte } from "../../../../commun/typographie.ts";
import type { DemandeConsommables, LigneDemande } from "../../../menage/demo-menage/publie.ts";

/** The housekeeping's own requests for supplies: the stock reads them, and changes nothing for them. */
export function demandesMenage(): readonly DemandeConsommables[] {
  const demandes = window.QUORVEL_MENAGE?.demandes;
  return Array.isArray(demandes) ? demandes : [];
}

export const lignesMenage = (demande: DemandeConsommables): readonly LigneDemande[] =>
  demande.lignes?.length ? demande.lignes : [demande];

/** "2 unités · Savon liquide ; 1 lots · Draps" */
export const articlesMenage = (demande: DemandeConsommables): string =>
  lignesMenage(demande)
    .map(({ quantite, unite, nom }) => joindre(qte(quantite, unite), nom))
    .join(" ; ");

export const nomsMenage = (demande: DemandeConsommables): string =>
  lignesMenage(demande)
    .map(({ nom }) => nom)
    .join(", ");
