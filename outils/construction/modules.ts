import { existsSync, readdirSync } from "node:fs";
import { basename, join } from "node:path";
import { fileURLToPath } from "node:url";

export const RACINE = fileURLToPath(new URL("../../", import.meta.url));

/**
 * The scripts of the page, in the order in which they run. Three scripts aren't listed: `veille` runs as soon as it has
 * loaded; the workspace engine (`demo`) and the map library are loaded when they are first needed.
 */
export const ORDRE = [
  "config",
  "demo-donnees",
  "demo-aide",
  "demo-tableaux",
  "composants",
  "demo-client",
  "tableau-client",
  "demo-reception",
  "tableau-reception",
  "demo-caisse",
  "tableau-caisse",
  "demo-menage",
  "tableau-menage",
  "demo-cuisine",
  "tableau-cuisine",
  "demo-stock",
  "tableau-stock",
  "demo-technicien",
  "tableau-technicien",
  "qr",
  "ui",
  "portail",
  "son-notification",
  "sejours",
  "fidelite-client",
  "chat-client",
  "restaurant-client",
  "profil-client",
  "client-app",
  "push-client",
];

/** The style sheets of the page, in their order. */
export const FEUILLES = [
  "tokens",
  "components",
  "demo",
  "charte",
  "layout",
  "animations",
  "style-a-coque",
  "style-a-fenetres",
  "lib/leaflet",
  "client-app",
  "catalogue",
  "portail",
];

/** Style sheets that only the workspaces need: `disabled` in the page, and fetched when a workspace first opens. */
export const FEUILLES_ESPACES: readonly string[] = ["demo", "charte"];

const SANS_SCRIPT = new Set(["commun", "pages", "styles"]);

/** Finds the scripts: each folder below `src/` with an `index.ts` becomes one script, named after the folder. */
export function trouverScripts(dossier = join(RACINE, "src")): Map<string, string> {
  const trouves = new Map<string, string>();
  for (const entree of readdirSync(dossier, { withFileTypes: true })) {
    if (!entree.isDirectory() || SANS_SCRIPT.has(entree.name)) continue;
    const chemin = join(dossier, entree.name);
    if (existsSync(join(chemin, "index.ts"))) trouves.set(basename(chemin), join(chemin, "index.ts"));
    else for (const [nom, fichier] of trouverScripts(chemin)) trouves.set(nom, fichier);
  }
  return trouves;
}

/** Finds the style sheets: each is a folder of `src/styles/`, whose files are joined in the order of their names. */
export function trouverFeuilles(): Map<string, string[]> {
  const dossier = join(RACINE, "src", "styles");
  return new Map(
    readdirSync(dossier).map((feuille) => [
      feuille,
      readdirSync(join(dossier, feuille))
        .filter((fichier) => fichier.endsWith(".css"))
        .sort()
        .map((fichier) => join(dossier, feuille, fichier)),
    ]),
  );
}
