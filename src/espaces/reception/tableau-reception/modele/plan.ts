import type { PlanHotel } from "../../demo-reception/publie.ts";

/** The hotel's own plan; no screen of the reception can do without. */
export function planHotel(): PlanHotel {
  const { QUORVEL_RECEPTION } = window;
  if (!QUORVEL_RECEPTION) throw new Error("Jeu de données de la réception absent");
  return QUORVEL_RECEPTION;
}
