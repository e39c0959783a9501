import { hasard } from "../../../commun/hasard.ts";
import { ecrire, lire } from "../../../commun/stockage.ts";

const CLE = "quorvel-client-appareil";

/** The phone, as the server knows it: one identity for all its sessions, kept after a sign-out. */
export function appareil(): {
  identifiant: string;
  libelle: string;
  plateforme: string;
  version_app: string;
} {
  let identifiant = lire(CLE);
  // Replaces a damaged identifier: the server could refuse it at every sign-in.
  if (!identifiant || !/^[\w-]{1,64}$/.test(identifiant)) {
    identifiant = `qc-${hasard()}`;
    ecrire(CLE, identifiant);
  }
  return { identifiant, libelle: "QUORVEL Client", plateforme: "android", version_app: "1.0.0" };
}
