import { surveillerCodes } from "./codes.ts";
import { type Passe, surveillerSuivi } from "./passes.ts";

/** Runs `passe` every `periode` ms, and at once when the application comes back to the foreground. */
function veiller(passe: Passe, premiere: number, periode: number): void {
  setTimeout(passe, premiere, false);
  setInterval(passe, periode, false);
  document.addEventListener("visibilitychange", () => passe(true));
}

/** Starts watching for confirmation codes, stays and orders, until the page is closed. Call it once. */
export function demarrer(): void {
  veiller(surveillerCodes, 1500, 2000);
  veiller(surveillerSuivi, 2500, 10_000);
}
