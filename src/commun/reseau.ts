/** Runs `action` when the phone finds its network again, unless the traveller has left the address by then. */
export function auRetourDuReseau(action: () => void): void {
  addEventListener("online", action, { once: true });
  addEventListener("hashchange", () => removeEventListener("online", action), { once: true });
}
