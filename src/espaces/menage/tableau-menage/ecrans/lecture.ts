import { el } from "../../../../commun/elements.ts";
import { dessinerIcone } from "../../../../commun/icone.ts";
import { compte, pluriel } from "../../../../commun/typographie.ts";

const OUVERT =
  "M2.5 12C4.6 8 8 5.9 12 5.9S19.4 8 21.5 12c-2.1 4-5.5 6.1-9.5 6.1S4.6 16 2.5 12zM12 15a3 3 0 1 0 0-6 3 3 0 0 0 0 6z";
const FERME = "M3 9.5c2.2 3.6 5.3 5.4 9 5.4s6.8-1.8 9-5.4M12 14.9v3.6M6.4 13.2l-2 2.9M17.6 13.2l2 2.9";

/** Label "Lu" or "Non lu", with an open or a closed eye. */
export const labelLu = (lu: boolean): HTMLElement =>
  el(
    "span",
    `menage-lu ${lu ? "lu" : "non-lu"}`,
    dessinerIcone(lu ? OUVERT : FERME, 18, { epaisseur: 2 }),
    lu ? "Lu" : "Non lu",
  );

/** Heading of a list: the number of entries, then how many are unread. */
export const enteteEntrees = (
  titre: string,
  total: number,
  nom: string,
  nonLus: number,
  nonLu: string,
): HTMLElement =>
  el(
    "h3",
    "menage-entrees-titre",
    el("span", "masque-visuel", `${titre} : `),
    compte(total, nom),
    nonLus > 0 ? ` · ${nonLus} non ${pluriel(nonLus, nonLu)}` : null,
  );
