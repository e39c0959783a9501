/** The two addresses that an application is built for: its server and its map's tiles. */
export interface Reglages {
  /** Root of the server, ending in "/". */
  serveur: string;
  /** Address template of the map's tiles, with {z}, {x} and {y}. */
  tuiles: string;
}

const TUILES_PUBLIQUES = "https://tile.openstreetmap.org/{z}/{x}/{y}.png";

export class ReglageManquant extends Error {}

/**
 * Origin of an address, as the Content-Security-Policy wants it: accents are written in ASCII, and the sub-domain that
 * holds `{s}`, in a tile address, becomes `*`.
 */
export function origine(adresse: string): string {
  const trouvee = URL.canParse(adresse) ? new URL(adresse).origin.replace(/\/\/.*\{s\}[^.]*/, "//*") : "";
  // `URL` also reads other protocols, and turns "%3B" into ";", which ends a rule of the policy.
  if (!/^https?:\/\/(\*\.)?[\w.-]+(:\d+)?$/.test(trouvee)) {
    throw new ReglageManquant(`Adresse http(s) attendue : ${adresse}`);
  }
  return trouvee;
}

export function lireReglages(environnement: NodeJS.ProcessEnv): Reglages {
  const { SERVEUR: serveur, TUILES: tuiles = TUILES_PUBLIQUES } = environnement;
  if (!serveur) {
    throw new ReglageManquant(
      "Il manque la variable SERVEUR : l’adresse du serveur pour lequel construire l’application, " +
        "par exemple SERVEUR=https://exemple.ci/ npm run build",
    );
  }
  if (!/^https?:\/\/[^/\s"';]+\/(\S*\/)?$/.test(serveur)) {
    throw new ReglageManquant(`SERVEUR doit être une adresse http(s) qui finit par « / » : ${serveur}`);
  }
  if (!/^https?:\/\/[^/\s"';]+\/\S*$/.test(tuiles)) {
    throw new ReglageManquant(
      `TUILES doit être un modèle d’adresse http(s) avec {z}, {x} et {y} : ${tuiles}`,
    );
  }
  return { serveur, tuiles };
}
