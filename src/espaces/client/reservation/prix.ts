import type { PalierFidelite } from "../demo-client/publie.ts";
import type {} from "../tableau-client/publie.ts";
import { type Demande, nuitsDe } from "./demande.ts";

/** Whole francs. */
export interface Prix {
  nuits: number;
  tarif: number;
  sousTotal: number;
  palier: PalierFidelite | null;
  remise: number;
  total: number;
}

/** Null when nothing tells it: the price is then shown without a discount. */
function niveauFidelite(): PalierFidelite | null {
  const { QUORVEL_CLIENT, QUORVEL_DEMO, QUORVEL_TABLEAU_CLIENT } = window;
  if (!QUORVEL_CLIENT || !QUORVEL_DEMO || !QUORVEL_TABLEAU_CLIENT) return null;
  try {
    return QUORVEL_TABLEAU_CLIENT.calculer(QUORVEL_CLIENT, QUORVEL_DEMO, "tout").fidelite.palier;
  } catch {
    return null;
  }
}

/** What the stay costs, or null while its dates or its rate are missing. */
export function calculerPrix(demande: Demande): Prix | null {
  const nuits = nuitsDe(demande);
  const tarif = demande.tarifs.get(demande.champs.type.value);
  if (!nuits || !tarif) return null;
  const sousTotal = nuits * tarif;
  const palier = niveauFidelite();
  const remise = Math.round((sousTotal * (palier?.reduction ?? 0)) / 100);
  return { nuits, tarif, sousTotal, palier, remise, total: sousTotal - remise };
}
