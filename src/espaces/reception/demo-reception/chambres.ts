import { ETATS_CHAMBRE, type EtatChambre } from "../../../commun/espaces/chambres.ts";
import type { Chambre } from "./publie.ts";

const ETAGES = [1, 2, 3];
const PAR_ETAGE = 16;

/** Numbers of the rooms in each state. A room that isn't listed is free and ready. */
const ETATS: Partial<Record<EtatChambre, string>> = {
  occupee: "101 102 103 104 106 107 108 112 115 201 202 203 204 206 211 212 215 301 302 303 306 311 312 315",
  entretien: "105 113 207 214 305",
  "hors-service": "309",
};

const typeDe = (rang: number) => (rang <= 10 ? "Standard" : rang <= 14 ? "Confort" : "Suite");

export function chambres(): Chambre[] {
  const etats = new Map<string, EtatChambre>();
  for (const etat of ETATS_CHAMBRE) {
    for (const numero of ETATS[etat]?.split(" ") ?? []) etats.set(numero, etat);
  }
  return ETAGES.flatMap((etage) =>
    Array.from({ length: PAR_ETAGE }, (_, indice): Chambre => {
      const numero = String(etage * 100 + indice + 1);
      return { numero, etage, type: typeDe(indice + 1), etat: etats.get(numero) ?? "disponible" };
    }),
  );
}
