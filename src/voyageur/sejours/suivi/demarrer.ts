import { surveillerCodes } from "./codes.ts";
import { type Passe, surveillerSuivi } from "./passes.ts";

/** Runs a watch at its pace, and at once when the application comes back to the foreground. */
function veiller(passe: Passe, premiere: number, periode: number): void {
  setTimeout(passe, premiere, false);
  setInterval(passe, periode, false);
  document.addEventListener("visibilitychange", () => passe(true));
}

/** Starts the follow-up for the life of the page; once only. */
export function demarrer(): void {
  veiller(surveillerCodes, 1500, 2000);
  veiller(surveillerSuivi, 2500, 10_000);
}
