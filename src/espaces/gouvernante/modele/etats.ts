import { ETAT_CHAMBRE } from "../../../commun/espaces/chambres.ts";

const libelles: ReadonlyMap<string, string> = new Map(Object.entries(ETAT_CHAMBRE));

/** A room's state as the governess reads it; a state she doesn't know stands as it is. */
export const libelleEtat = (etat: string): string => libelles.get(etat) ?? etat;
