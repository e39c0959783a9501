import { createReadStream, existsSync, readdirSync, readFileSync, statSync } from "node:fs";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, normalize } from "node:path";
import { build } from "esbuild";
import { versionnerPage } from "../outils/construction/adresses.ts";
import { CIBLE, ENTETE } from "../outils/construction/assembler.ts";
import { RACINE } from "../outils/construction/modules.ts";
import { pageDemonstration, pageEchantillon, pages } from "../outils/construction/pages.ts";
import type { Reglages } from "../outils/construction/reglages.ts";

const TYPES: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".svg": "image/svg+xml",
  ".jpg": "image/jpeg",
  ".png": "image/png",
  ".webp": "image/webp",
  ".woff2": "font/woff2",
  ".txt": "text/plain; charset=utf-8",
};

const ECHANTILLONS = join(RACINE, "echantillons");

/** Path of a sample's script, `echantillons/<nom>.ts`. null: no such sample. */
function trouverEchantillon(nom: string): string | null {
  const fichier = join(ECHANTILLONS, `${nom}.ts`);
  return /^[\w-]+$/.test(nom) && existsSync(fichier) ? fichier : null;
}

async function compiler(fichier: string): Promise<string> {
  const { outputFiles } = await build({
    entryPoints: [fichier],
    bundle: true,
    banner: ENTETE,
    format: "iife",
    target: CIBLE,
    charset: "utf8",
    sourcemap: "inline",
    write: false,
  });
  return outputFiles[0]?.text ?? "";
}

function sommaire(): string {
  const noms = readdirSync(ECHANTILLONS)
    .filter((fichier) => fichier.endsWith(".ts"))
    .map((fichier) => fichier.replace(/\.ts$/, ""));
  const lignes = noms.map((nom) => `<li><a href="/echantillons/${nom}/">${nom}</a></li>`).join("");
  return `<!doctype html><html lang="fr"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Échantillons</title><h1>Échantillons</h1><ul>${lignes}</ul>`;
}

/** Serves the application built in `dossier`, the demonstration and the samples. */
export function servirApplication(
  dossier: string,
  reglages: Reglages,
): (requete: IncomingMessage, reponse: ServerResponse) => Promise<void> {
  const ecrites = pages(dossier, reglages);
  const versionner = (page: string) => versionnerPage(page, dossier, ecrites.get("config.js") ?? "");
  const demonstration = versionner(pageDemonstration(reglages));
  const planche = versionner(pageEchantillon(reglages));

  const envoyer = (reponse: ServerResponse, nom: string, texte: string) => {
    reponse.writeHead(200, { "Content-Type": TYPES[extname(nom)] ?? "" });
    reponse.end(texte);
  };

  return async (requete, reponse) => {
    const { pathname, searchParams } = new URL(requete.url ?? "/", "http://local");
    let chemin = pathname.slice(1) || "index.html";
    // An address with `?v=` changes with its file, so phones may cache the file for a year. The real host should send
    // the same headers.
    reponse.setHeader("Cache-Control", searchParams.has("v") ? "max-age=31536000, immutable" : "no-cache");
    if (chemin === "echantillons/") return envoyer(reponse, "index.html", sommaire());
    if (chemin === "demonstration.html") return envoyer(reponse, chemin, demonstration);
    const [, nom = "", reste = ""] = /^echantillons\/([^/]+)\/(.*)$/.exec(chemin) ?? [];
    const echantillon = trouverEchantillon(nom);
    if (echantillon) {
      if (!reste) return envoyer(reponse, "index.html", planche);
      if (reste === "echantillon.js") return envoyer(reponse, reste, await compiler(echantillon));
      if (reste === "echantillon.css") {
        return envoyer(reponse, reste, readFileSync(join(ECHANTILLONS, "outils", "planche.css"), "utf8"));
      }
      chemin = reste;
    }
    const ecrite = ecrites.get(chemin);
    if (ecrite !== undefined) return envoyer(reponse, chemin, ecrite);
    const fichier = join(dossier, normalize(`/${chemin}`));
    if (!fichier.startsWith(dossier) || !existsSync(fichier) || !statSync(fichier).isFile()) {
      reponse.writeHead(404).end();
      return;
    }
    reponse.writeHead(200, { "Content-Type": TYPES[extname(fichier)] ?? "" });
    createReadStream(fichier).pipe(reponse);
  };
}
