import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";

/** For a browser without a window: letters spaced as a phone spaces them, not to the next whole pixel. */
export const LETTRES_FINES = ["--font-render-hinting=none"];

/** The browser of a setting, else one on the PATH. */
export function navigateur() {
  if (process.env.CHROMIUM) return existsSync(process.env.CHROMIUM) ? process.env.CHROMIUM : null;
  // The shell has no window to draw: the tests take half the time in it.
  const noms = [
    "chromium-headless-shell",
    "chromium",
    "chromium-browser",
    "google-chrome",
    "google-chrome-stable",
  ];
  for (const dossier of (process.env.PATH ?? "").split(delimiter)) {
    for (const nom of noms) {
      if (dossier && existsSync(join(dossier, nom))) return join(dossier, nom);
    }
  }
  return null;
}
