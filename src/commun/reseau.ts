/** Set against a call, it says how long the answer may take: null then comes in its place. */
export const attendre = (duree: number): Promise<null> =>
  new Promise((fait) => setTimeout(fait, duree, null));

/** Runs `action` when the phone finds its network again, unless the traveller has left the address by then. */
export function auRetourDuReseau(action: () => void): void {
  addEventListener("online", action, { once: true });
  addEventListener("hashchange", () => removeEventListener("online", action), { once: true });
}
