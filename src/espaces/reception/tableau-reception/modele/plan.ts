import type { PlanHotel } from "../../demo-reception/publie.ts";

/** Returns the hotel plan. Throws if it is missing: no page can be drawn without it. */
export function planHotel(): PlanHotel {
  const { QUORVEL_RECEPTION } = window;
  if (!QUORVEL_RECEPTION) throw new Error("Jeu de données de la réception absent");
  return QUORVEL_RECEPTION;
}
