import { joindre, qte } from "../../../../commun/typographie.ts";
import type { DemandeConsommables, LigneDemande } from "../../../menage/demo-menage/publie.ts";

/** Supply requests of the cleaning workspace, which the stock only shows. */
export function demandesMenage(): readonly DemandeConsommables[] {
  const demandes = window.QUORVEL_MENAGE?.demandes;
  return Array.isArray(demandes) ? demandes : [];
}

export const lignesMenage = (demande: DemandeConsommables): readonly LigneDemande[] =>
  demande.lignes?.length ? demande.lignes : [demande];

/** Articles of a request: "2 unités · Savon liquide ; 1 lot · Draps". */
export const articlesMenage = (demande: DemandeConsommables): string =>
  lignesMenage(demande)
    .map(({ quantite, unite, nom }) => joindre(qte(quantite, unite), nom))
    .join(" ; ");

export const nomsMenage = (demande: DemandeConsommables): string =>
  lignesMenage(demande)
    .map(({ nom }) => nom)
    .join(", ");
