import { ecrire, lire } from "../../../commun/stockage.ts";

const CLE = "quorvel-client-jeton";

let tenu = lire(CLE);

/** The session's token, or null when signed out. */
export const jeton = (): string | null => tenu;

/** Null forgets it. Without storage it lasts for this opening. */
export function garderJeton(nouveau: string | null): void {
  tenu = nouveau;
  ecrire(CLE, nouveau);
}
