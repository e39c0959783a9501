import { surveillerCodes } from "./codes.ts";
import { surveillerSuivi } from "./passes.ts";

/** Runs a watch at its pace, and at once when the application comes back to the foreground. */
function veiller(passe: () => void, premiere: number, periode: number): void {
  setTimeout(passe, premiere);
  setInterval(passe, periode);
  document.addEventListener("visibilitychange", passe);
}

/** Starts the follow-up for the life of the page; once only. */
export function demarrer(): void {
  veiller(() => void surveillerCodes(), 1500, 2000);
  veiller(surveillerSuivi, 2500, 10_000);
}
