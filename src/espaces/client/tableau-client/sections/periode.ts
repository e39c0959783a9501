import { dateLongue } from "../formats.ts";
import type { SyntheseClient } from "../publie.ts";

/** Period that the figures of a window cover, in words. */
export const libellePeriode = ({ periode, reference }: SyntheseClient): string =>
  periode.mois
    ? `${periode.libelle} (au ${dateLongue(reference)})`
    : `${periode.libelle}, réservations à venir comprises`;
