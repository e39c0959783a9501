import { createReadStream, existsSync } from "node:fs";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, normalize } from "node:path";
import { fileURLToPath } from "node:url";
import { attendre } from "../src/commun/reseau.ts";
import type { Perturbation, Trace } from "./essais.ts";
import { entetesOuverts, lireCorps, lireJson, type Reponse, type Route, refuser } from "./http.ts";
import type { Monde } from "./monde.ts";
import { ROUTES } from "./routes/index.ts";
import { tuile } from "./tuiles.ts";

const PREFIXE = "/api/mobile/index.php/";
/** Folders of the pictures: those that hotels uploaded, then the application's own drawings, which some hotels use. */
const IMAGES = ["./images/", "../images/"].map((dossier) => fileURLToPath(new URL(dossier, import.meta.url)));

export interface Api {
  monde: Monde;
  journal: Trace[];
  perturbations: Map<string, Perturbation>;
  maintenant: () => Date;
}

const TYPES = new Map([
  [".webp", "image/webp"],
  [".svg", "image/svg+xml"],
]);

function servirMedia(chemin: string, reponse: ServerResponse): void {
  const fichier = IMAGES.map((dossier) => join(dossier, normalize(`/${chemin}`))).find(existsSync);
  const type = TYPES.get(extname(chemin));
  if (!fichier || !type) {
    reponse.writeHead(404).end();
    return;
  }
  reponse.writeHead(200, { "Content-Type": type, "Cache-Control": "max-age=86400" });
  createReadStream(fichier).pipe(reponse);
}

function decoder(partie: string): string {
  try {
    return decodeURIComponent(partie);
  } catch {
    return partie;
  }
}

function trouver(
  methode: string,
  chemin: string,
): { route: Route; parametres: Record<string, string> } | null {
  for (const route of ROUTES) {
    const trouve = route.methode === methode ? route.motif.exec(chemin) : null;
    if (trouve) {
      const valeurs = route.noms.map((nom, rang) => [nom, decoder(trouve[rang + 1] ?? "")]);
      return { route, parametres: Object.fromEntries(valeurs) };
    }
  }
  return null;
}

/** Returns the first success again when a request comes back with its idempotency key. A refusal isn't kept. */
function uneSeuleFois(api: Api, cle: string | null, traiter: () => Reponse): Reponse {
  const connue = cle && api.monde.reponses.get(cle);
  if (connue) return structuredClone(connue);
  const reponse = traiter();
  if (cle && reponse.success) api.monde.reponses.set(cle, structuredClone(reponse));
  return reponse;
}

export async function repondre(api: Api, requete: IncomingMessage, reponse: ServerResponse): Promise<void> {
  const adresse = new URL(requete.url ?? "/", "http://local");
  entetesOuverts(reponse);
  if (requete.method === "OPTIONS") {
    reponse.writeHead(204).end();
    return;
  }
  if (adresse.pathname.startsWith("/medias/")) {
    servirMedia(decoder(adresse.pathname.slice("/medias/".length)), reponse);
    return;
  }
  const demandee = /^\/tuiles\/(\d+)\/(\d+)\/(\d+)\.svg$/.exec(adresse.pathname);
  if (demandee) {
    const [, zoom, x, y] = demandee.map(Number);
    reponse.writeHead(200, { "Content-Type": "image/svg+xml", "Cache-Control": "max-age=86400" });
    reponse.end(tuile(zoom ?? 0, x ?? 0, y ?? 0));
    return;
  }
  if (!adresse.pathname.startsWith(PREFIXE)) {
    reponse.writeHead(404).end();
    return;
  }

  const methode = requete.method ?? "GET";
  const chemin = adresse.pathname.slice(PREFIXE.length);
  const brut = await lireCorps(requete);
  const corps = lireJson(brut);
  const entete = (nom: string) => {
    const valeur = requete.headers[nom];
    return Array.isArray(valeur) ? valeur.join(", ") : valeur;
  };
  api.journal.push({
    methode,
    route: chemin + adresse.search,
    entetes: {
      authorization: entete("authorization"),
      "content-type": entete("content-type"),
      "idempotency-key": entete("idempotency-key"),
    },
    corps: brut.length > 0 ? corps : null,
    le: Date.now(),
  });

  const trouvee = trouver(methode, chemin);
  const nom = trouvee?.route.nom ?? `${methode} ${chemin}`;
  const trouble = api.perturbations.get(nom);
  if (trouble?.fois !== undefined && --trouble.fois <= 0) api.perturbations.delete(nom);
  if (trouble?.delai) await (typeof trouble.delai === "number" ? attendre(trouble.delai) : trouble.delai);
  if (trouble?.reseau === "muet") return;

  const jeton = /^Bearer (.+)$/.exec(entete("authorization") ?? "")?.[1] ?? null;
  const compte = api.monde.comptes.get(api.monde.jetons.get(jeton ?? "") ?? "") ?? null;
  const demande = {
    monde: api.monde,
    parametres: trouvee?.parametres ?? {},
    requete: adresse.searchParams,
    corps,
    brut,
    jeton,
    compte,
    maintenant: api.maintenant(),
  };
  const cle = entete("idempotency-key");
  const { http, ...enveloppe } =
    trouble?.reponse ??
    uneSeuleFois(api, cle && compte ? `${cle} ${compte.id} ${methode} ${chemin}` : null, () =>
      trouvee ? trouvee.route.traiter(demande) : refuser(404, "Route inconnue."),
    );
  if (trouble?.reseau === "coupe") {
    // Begin an answer before cutting: without one, a browser sends the request again by itself.
    reponse.writeHead(200, { "Content-Length": "1000" });
    reponse.write("{", () => requete.socket.destroy());
    return;
  }
  const libre = trouble?.brut;
  reponse.writeHead(libre?.http ?? http, {
    "Content-Type": libre?.type ?? "application/json; charset=utf-8",
    "Cache-Control": "no-store",
  });
  reponse.end(libre?.corps ?? JSON.stringify(enveloppe));
}
