import { createServer, type RequestListener, type Server } from "node:http";
import { type Api, repondre } from "./api.ts";
import { servirApplication } from "./application.ts";
import type { Perturbation, Trace } from "./essais.ts";
import { creerMonde, type Monde } from "./monde.ts";

export interface Serveur {
  /** Address of the application. */
  adresse: string;
  /** Root address of the API and the pictures: another origin than the application's. */
  racine: string;
  readonly monde: Monde;
  /** Every request since the last reset. */
  readonly journal: Trace[];
  /**
   * Makes a route slow or faulty: `perturber("GET clients/moi", { delai: 4000 })`. This lasts until the next reset, or
   * for `fois` requests.
   */
  perturber(route: string, trouble: Perturbation): void;
  /** Stops the server's clock at a time. null: back to the real time. */
  regler(heure: Date | null): void;
  /** Goes back to the seed's data and the real time, without troubles. */
  reinitialiser(): void;
  fermer(): Promise<void>;
}

/** Listens on the first free port from `port` on; 0 takes any. Only this machine can reach it. */
async function ecouter(
  traiter: RequestListener,
  port: number,
): Promise<{ serveur: Server; adresse: string }> {
  for (let essai = port; ; essai++) {
    const serveur = createServer(traiter);
    const pris = await new Promise<boolean>((fait, rate) => {
      serveur.once("error", (erreur: NodeJS.ErrnoException) =>
        erreur.code === "EADDRINUSE" && port > 0 ? fait(true) : rate(erreur),
      );
      serveur.listen(essai, "127.0.0.1", () => fait(false));
    });
    const place = serveur.address();
    if (!pris && typeof place === "object" && place) {
      return { serveur, adresse: `http://127.0.0.1:${place.port}/` };
    }
  }
}

const sansEchec =
  (traiter: (...a: Parameters<RequestListener>) => Promise<void>): RequestListener =>
  (requete, reponse) => {
    traiter(requete, reponse).catch((erreur: unknown) => {
      console.error(erreur);
      if (!reponse.headersSent) reponse.writeHead(500);
      reponse.end();
    });
  };

export async function demarrerServeur(
  dossier: string,
  ports: { application: number; api: number } = { application: 0, api: 0 },
): Promise<Serveur> {
  let heure: Date | null = null;
  const api: Api = {
    monde: creerMonde(),
    journal: [],
    perturbations: new Map(),
    maintenant: () => heure ?? new Date(),
  };
  const donnees = await ecouter(
    sansEchec((requete, reponse) => repondre(api, requete, reponse)),
    ports.api,
  );
  const reglages = { serveur: donnees.adresse, tuiles: `${donnees.adresse}tuiles/{z}/{x}/{y}.svg` };
  const application = await ecouter(sansEchec(servirApplication(dossier, reglages)), ports.application);
  return {
    adresse: application.adresse,
    racine: donnees.adresse,
    get monde() {
      return api.monde;
    },
    get journal() {
      return api.journal;
    },
    perturber: (route, trouble) => api.perturbations.set(route, trouble),
    regler: (nouvelle) => {
      heure = nouvelle;
    },
    reinitialiser: () => {
      api.monde = creerMonde();
      api.journal = [];
      api.perturbations.clear();
      heure = null;
    },
    fermer: async () => {
      for (const { serveur } of [donnees, application]) {
        serveur.closeAllConnections();
        await new Promise((fait) => serveur.close(fait));
      }
    },
  };
}
