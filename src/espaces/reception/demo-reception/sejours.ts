import type { Sejour } from "./publie.ts";

type Jours = readonly [arrivee: number, depart: number];

/** Stays of each room, latest first, in days from today. References are numbered in this order. */
const PAR_CHAMBRE: readonly (readonly [numero: string, ...sejours: Jours[]])[] = [
  ["101", [-3, 2], [-8, -5]],
  ["102", [-2, 3], [-8, -5]],
  ["103", [-6, 4]],
  ["104", [-3, 1], [-7, -6]],
  ["105", [-3, 0], [-5, -4]],
  ["106", [0, 4], [-4, -3], [-8, -6]],
  ["107", [-5, 4], [-9, -6]],
  ["108", [-6, 1]],
  ["109", [-7, -4]],
  ["110", [-4, -2], [-7, -5]],
  ["111", [-6, -3]],
  ["112", [-2, 2], [-5, -4]],
  ["113", [-3, 0], [-7, -4]],
  ["114", [-6, -3]],
  ["115", [-3, 1], [-6, -4]],
  ["116", [-5, -4]],
  ["201", [-6, 4]],
  ["202", [-1, 1], [-5, -3]],
  ["203", [0, 1], [-3, -1], [-5, -4]],
  ["204", [-4, 2], [-7, -6]],
  ["205", [-6, -5]],
  ["206", [-1, 3], [-4, -3]],
  ["207", [-1, 0], [-4, -2]],
  ["208", [-5, -4]],
  ["209", [-6, -3]],
  ["210", [-5, -3]],
  ["211", [-3, 4], [-8, -6]],
  ["212", [0, 4], [-4, -2]],
  ["213", [-8, -5]],
  ["214", [-2, -1], [-4, -3], [-7, -6]],
  ["215", [-6, 3]],
  ["216", [-3, -2], [-7, -5]],
  ["301", [-1, 4], [-5, -2], [-9, -6]],
  ["302", [0, 2], [-4, -1], [-8, -5]],
  ["303", [-4, 2], [-8, -6]],
  ["304", [-6, -4]],
  ["305", [-2, 0], [-5, -4]],
  ["306", [-3, 1], [-8, -6]],
  ["307", [-8, -5]],
  ["308", [-6, -5]],
  ["309", [-7, -4]],
  ["310", [-4, -3], [-9, -6]],
  ["311", [-4, 1], [-6, -5]],
  ["312", [-5, 3], [-9, -6]],
  ["313", [-6, -5]],
  ["314", [-6, -3]],
  ["315", [0, 1], [-3, -1], [-7, -4]],
  ["316", [-4, -3], [-7, -5]],
];

/** Client names by room. The reception's list of current stays names the same two clients. */
const NOMMES: Readonly<Record<string, string>> = { "104": "CLIENT DÉMO D", "207": "CLIENT DÉMO E" };

export function sejours(): Sejour[] {
  let reference = 1100;
  let client = 99;
  return PAR_CHAMBRE.flatMap(([chambre, ...dates]) =>
    dates.map(([arrivee, depart], rang): Sejour => {
      const nomme = rang === 0 ? NOMMES[chambre] : undefined;
      return {
        ref: `DEMO-S-${++reference}`,
        client: nomme ?? `CLIENT DÉMO ${++client}`,
        chambre,
        categorie: depart - arrivee > 1 ? "Séjour" : "Nuitée",
        arrivee,
        depart,
        ...(chambre === "207" && rang === 0 ? { aLiberer: true as const } : {}),
      };
    }),
  );
}
