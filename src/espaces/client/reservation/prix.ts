import type { PalierFidelite } from "../demo-client/publie.ts";
import type {} from "../tableau-client/publie.ts";
import { type Demande, nuitsDe } from "./demande.ts";

/** Price of a stay, in whole francs. */
export interface Prix {
  nuits: number;
  tarif: number;
  sousTotal: number;
  palier: PalierFidelite | null;
  remise: number;
  total: number;
}

/** The traveller's loyalty tier. null: unknown, so the price has no discount. */
function niveauFidelite(): PalierFidelite | null {
  const { QUORVEL_CLIENT, QUORVEL_DEMO, QUORVEL_TABLEAU_CLIENT } = window;
  if (!QUORVEL_CLIENT || !QUORVEL_DEMO || !QUORVEL_TABLEAU_CLIENT) return null;
  try {
    return QUORVEL_TABLEAU_CLIENT.calculer(QUORVEL_CLIENT, QUORVEL_DEMO, "tout").fidelite.palier;
  } catch {
    return null;
  }
}

/** Price of the stay. null: its dates or the room's rate are missing. */
export function calculerPrix(demande: Demande): Prix | null {
  const nuits = nuitsDe(demande);
  const tarif = demande.tarifs.get(demande.champs.type.value);
  if (!nuits || !tarif) return null;
  const sousTotal = nuits * tarif;
  const palier = niveauFidelite();
  const remise = Math.round((sousTotal * (palier?.reduction ?? 0)) / 100);
  return { nuits, tarif, sousTotal, palier, remise, total: sousTotal - remise };
}
