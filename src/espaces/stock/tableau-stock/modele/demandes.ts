import { somme } from "../../../../commun/argent.ts";
import type {
  ArticleStock,
  DemandeRavitaillement,
  DemandeStock,
  DonneesStock,
} from "../../demo-stock/publie.ts";

/** Whether this application follows the request until it is received. Other requests never change. */
export const suivie = (demande: DemandeStock): demande is DemandeRavitaillement =>
  demande.type === "Ravitaillement" && demande.recu !== undefined;

/** Total quantity asked for. */
export const demandee = ({ lignes }: DemandeStock): number => somme(lignes, ([, quantite]) => quantite);

/** Quantity still expected. */
export const reliquat = (demande: DemandeStock): number =>
  demande.etat === "Reçue" || demande.etat === "Annulée" ? 0 : demandee(demande) - (demande.recu ?? 0);

/** The open request for this article, if any: nobody can make another one meanwhile. */
export const demandeActive = (
  { transferts }: DonneesStock,
  { ref }: Pick<ArticleStock, "ref">,
): DemandeStock | undefined =>
  transferts.find(
    ({ type, etat, lignes }) =>
      (etat === "En attente" || (type === "Ravitaillement" && etat === "En cours")) &&
      lignes.some(([article]) => article === ref),
  );
