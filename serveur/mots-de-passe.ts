import { randomBytes, scryptSync, timingSafeEqual } from "node:crypto";

/** Returns what to store of a password: a random salt and the hash. */
export function hacher(motDePasse: string): string {
  const sel = randomBytes(16).toString("hex");
  return `${sel}:${scryptSync(motDePasse, sel, 32).toString("hex")}`;
}

export function verifier(motDePasse: string, hache: string): boolean {
  const [sel = "", attendu = ""] = hache.split(":");
  return timingSafeEqual(scryptSync(motDePasse, sel, 32), Buffer.from(attendu, "hex"));
}
