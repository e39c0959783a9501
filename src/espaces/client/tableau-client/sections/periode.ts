import { dateLongue } from "../formats.ts";
import type { SyntheseClient } from "../publie.ts";

/** Period that the figures cover, in words: "6 derniers mois (au 15 octobre 2026)". */
export const libellePeriode = ({ periode, reference }: SyntheseClient): string =>
  periode.mois
    ? `${periode.libelle} (au ${dateLongue(reference)})`
    : `${periode.libelle}, réservations à venir comprises`;
