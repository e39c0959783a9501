import { somme } from "../../../../commun/argent.ts";
import type {
  ArticleStock,
  DemandeRavitaillement,
  DemandeStock,
  DonneesStock,
} from "../../demo-stock/publie.ts";

/** Whether a request is followed to its last receipt; the others never change. */
export const suivie = (demande: DemandeStock): demande is DemandeRavitaillement =>
  demande.type === "Ravitaillement" && demande.recu !== undefined;

/** All that was asked for. */
export const demandee = ({ lignes }: DemandeStock): number => somme(lignes, ([, quantite]) => quantite);

/** What is still to come. */
export const reliquat = (demande: DemandeStock): number =>
  demande.etat === "Reçue" || demande.etat === "Annulée" ? 0 : demandee(demande) - (demande.recu ?? 0);

/** The request that already asks for this article: there is no need for another one. */
export const demandeActive = (
  { transferts }: DonneesStock,
  { ref }: Pick<ArticleStock, "ref">,
): DemandeStock | undefined =>
  transferts.find(
    ({ type, etat, lignes }) =>
      (etat === "En attente" || (type === "Ravitaillement" && etat === "En cours")) &&
      lignes.some(([article]) => article === ref),
  );
