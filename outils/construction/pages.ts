import { existsSync, mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { buildSync } from "esbuild";
import { ANNEAU, CADRE_EMBLEME, LETTRES, LOSANGES } from "../../src/commun/embleme-traces.ts";
import { MARQUE } from "../../src/commun/marque.ts";
import * as traces from "../../src/commun/traces.ts";
import { versionnerPage } from "./adresses.ts";
import { CIBLE, ENTETE } from "./assembler.ts";
import { FEUILLES, FEUILLES_ESPACES, ORDRE, RACINE, trouverScripts } from "./modules.ts";
import { origine, type Reglages } from "./reglages.ts";

/** The error page is shown when nothing else can be loaded: it needs the base style sheets only. */
const FEUILLES_DE_BASE = ["tokens", "components", "layout"];

function politique({ serveur, tuiles }: Reglages): string {
  const hote = origine(serveur);
  const images = Array.from(new Set([hote, origine(tuiles)])).join(" ");
  return [
    "default-src 'self'",
    "script-src 'self'",
    "style-src 'self'",
    `img-src 'self' data: ${images}`,
    `media-src 'self' data: ${hote}`,
    `connect-src ${hote}`,
    "form-action 'none'",
    "frame-src 'none'",
    "object-src 'none'",
    "base-uri 'none'",
  ].join("; ");
}

const icone = (nom: string, taille: string): string => {
  const trace = Object.entries(traces).find(([cle]) => cle === nom)?.[1];
  if (!trace) throw new Error(`Icône inconnue dans une page : ${nom}`);
  return (
    `<svg viewBox="0 0 24 24" width="${taille}" height="${taille}" fill="none" stroke="currentColor" ` +
    `stroke-width="2" stroke-linecap="round" stroke-linejoin="round" aria-hidden="true" focusable="false">` +
    `<path d="${trace}"/></svg>`
  );
};

const embleme = (taille: string, lettre: keyof typeof LETTRES): string =>
  `<svg class="embleme" viewBox="${CADRE_EMBLEME}" width="${taille}" height="${taille}" aria-hidden="true" focusable="false">` +
  `<path fill="none" stroke="currentColor" stroke-width="3" d="${ANNEAU}"/>` +
  `<path fill="currentColor" d="${LETTRES[lettre]}"/><path fill="currentColor" d="${LOSANGES}"/></svg>`;

function remplir(modele: string, valeurs: Record<string, string>): string {
  return readFileSync(join(RACINE, "src", "pages", modele), "utf8").replace(
    /\{\{(\w+)(?: (\w+))?(?: (\w+))?\}\}/g,
    (marque, nom: string, un = "", deux = "") => {
      if (nom === "icone") return icone(un, deux);
      if (nom === "embleme") return embleme(un, deux === "marque" ? deux : "produit");
      const valeur = valeurs[nom];
      if (valeur === undefined) throw new Error(`${modele} : ${marque} n’a pas de valeur.`);
      return valeur;
    },
  );
}

const feuilles = (noms: readonly string[], plusTard: readonly string[] = []): string =>
  noms
    .map((nom) => `<link rel="stylesheet" href="${nom}.css"${plusTard.includes(nom) ? " disabled" : ""}>`)
    .join("\n    ");

const scripts = (noms: readonly string[]): string =>
  noms.map((nom) => `<script defer src="${nom}.js"></script>`).join("\n    ");

function index(reglages: Reglages, noms: readonly string[], feuillesPlusTard?: readonly string[]): string {
  return remplir("index.html", {
    marque: MARQUE,
    politique: politique(reglages),
    styles: feuilles(FEUILLES, feuillesPlusTard),
    scripts: scripts(noms),
  });
}

/** Makes changes in `index.html`, each given as a text and what replaces it. Throws if the page lacks the text. */
const adapter = (page: string, changements: Readonly<Record<string, string>>): string =>
  Object.entries(changements).reduce((texte, [ancien, nouveau]) => {
    if (!texte.includes(ancien)) throw new Error(`index.html n’a plus ce texte à remplacer : ${ancien}`);
    return texte.replace(ancien, nouveau);
  }, page);

/** The traveller's page. `hidden` keeps the demonstration's parts out of sight, even when no style sheet has loaded. */
const pageVoyageur = (reglages: Reglages): string =>
  adapter(index(reglages, ORDRE, FEUILLES_ESPACES), {
    "<script defer": '<script async src="veille.js"></script>\n    $&',
    'class="bandeau-demo"': "$& hidden",
    'id="assistant"': "$& hidden",
    "Démonstration mobile": "",
  });

/**
 * The page of a sample, never shipped. It loads the application's scripts, except `client-app` and `push-client`, then
 * the sample's own.
 */
export function pageEchantillon(reglages: Reglages): string {
  const noms = ORDRE.filter((nom) => nom !== "client-app" && nom !== "push-client");
  return adapter(index(reglages, [...noms, "echantillon"]), {
    '"catalogue"': '"echantillon"',
    "</head>": '<link rel="stylesheet" href="echantillon.css"></head>',
  });
}

/** The page of the staff's workspaces, never shipped: `index.html` without the traveller's scripts. */
export function pageDemonstration(reglages: Reglages): string {
  const sources = trouverScripts();
  const noms = ORDRE.filter((nom) => !sources.get(nom)?.includes("/src/voyageur/"));
  return adapter(index(reglages, [...noms, "demo"]), { ' data-ecran="catalogue"': "" });
}

/** Throws when a listed script or style sheet is missing: the page would load without it and show no error. */
function exigerFichiers(dossier: string): void {
  const scripts = ORDRE.filter((nom) => nom !== "config").map((nom) => `${nom}.js`);
  const absents = [...scripts, ...FEUILLES.map((nom) => `${nom}.css`)].filter(
    (fichier) => !existsSync(join(dossier, fichier)),
  );
  if (absents.length > 0)
    throw new Error(`La page demande ce que ${dossier} n’a pas : ${absents.join(", ")}`);
}

/**
 * Makes what `assembler` leaves out: the configuration and the two pages. `dossier` holds the rest of the application.
 */
export function pages(dossier: string, reglages: Reglages): Map<string, string> {
  exigerFichiers(dossier);
  const [configuration] = buildSync({
    entryPoints: [join(RACINE, "src", "voyageur", "config", "index.ts")],
    bundle: true,
    minify: true,
    banner: ENTETE,
    format: "iife",
    target: CIBLE,
    write: false,
    define: { SERVEUR: JSON.stringify(reglages.serveur), TUILES: JSON.stringify(reglages.tuiles) },
  }).outputFiles;
  const config = configuration?.text ?? "";
  return new Map([
    ["config.js", config],
    ["index.html", versionnerPage(pageVoyageur(reglages), dossier, config)],
    [
      "erreur.html",
      versionnerPage(remplir("erreur.html", { styles: feuilles(FEUILLES_DE_BASE) }), dossier, config),
    ],
  ]);
}

export function ecrirePages(dossier: string, reglages: Reglages): void {
  mkdirSync(dossier, { recursive: true });
  for (const [nom, texte] of pages(dossier, reglages)) writeFileSync(join(dossier, nom), texte);
}
