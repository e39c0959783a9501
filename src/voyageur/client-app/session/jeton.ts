import { ecrire, lire } from "../../../commun/stockage.ts";

const CLE = "quorvel-client-jeton";

/** What no header can carry would keep every request from leaving, the sign-in's too: it counts as none. */
const valable = (lu: string | null): string | null => (lu && /^[!-~]{1,4096}$/.test(lu) ? lu : null);

let tenu = valable(lire(CLE));

/** The session's token, or null when signed out. */
export const jeton = (): string | null => tenu;

/** Null forgets it. Without storage it lasts for this opening. */
export function garderJeton(nouveau: string | null): void {
  tenu = valable(nouveau);
  ecrire(CLE, tenu);
}
