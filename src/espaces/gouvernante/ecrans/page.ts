import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import type { PlanHotel } from "../../reception/demo-reception/publie.ts";
import { verifier } from "../modele/verifier.ts";
import type { DonneesGouvernante } from "../publie.ts";

/** The data of the head housekeeper's pages; throws when they are inconsistent. */
export function donnees({ D }: Pick<ContexteGouvernante, "D">): {
  G: DonneesGouvernante;
  R: PlanHotel | undefined;
} {
  const { QUORVEL_GOUVERNANTE: G, QUORVEL_RECEPTION: R } = window;
  verifier(G, D, R);
  return { G, R };
}
