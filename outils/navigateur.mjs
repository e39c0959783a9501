import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";

/** Spaces letters as a phone does. Without a window, the browser would round each letter to a whole pixel. */
export const LETTRES_FINES = ["--font-render-hinting=none"];

/**
 * Returns the browser that `CHROMIUM` names. Without this variable, returns the first one found on the PATH. null:
 * none.
 */
export function navigateur() {
  if (process.env.CHROMIUM) return existsSync(process.env.CHROMIUM) ? process.env.CHROMIUM : null;
  // The headless shell comes first: it has no window to draw, and tests take half the time in it.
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
