import { ecrire, lire } from "../../../commun/stockage.ts";

const CLE = "quorvel-client-jeton";

/** Returns null for a token that no header can carry: every request would fail, even the sign-in. */
const valable = (lu: string | null): string | null => (lu && /^[!-~]{1,4096}$/.test(lu) ? lu : null);

let tenu = valable(lire(CLE));

/** The session's token, or null when signed out. */
export const jeton = (): string | null => tenu;

/** Keeps the session's token; null forgets it. If the phone can't store it, it lasts until the page closes. */
export function garderJeton(nouveau: string | null): void {
  tenu = valable(nouveau);
  ecrire(CLE, tenu);
}
