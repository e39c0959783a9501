import { readFileSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { dossier, noter, serveur } from "./banc.ts";

/** Compressed size of a file in kilobytes, as the phone downloads it. */
export const poids = (fichier: string) =>
  gzipSync(readFileSync(join(dossier, fichier)), { level: 9 }).length / 1024;

export async function compresse(): Promise<void> {
  const page = await (await fetch(serveur.adresse)).text();
  const scripts = Array.from(page.matchAll(/src="([^"?]+)\.js/g), ([, nom = ""]) => nom).filter(
    (nom) => nom !== "config",
  );
  const liens = (cible: RegExp) =>
    Array.from(page.matchAll(cible), ([, nom = ""]) => poids(nom)).reduce((total, ko) => total + ko, 0);
  const mesures = scripts.map((nom) => ({ nom, ko: poids(`${nom}.js`) }));
  for (const { nom, ko } of mesures) noter(`script ${nom}`, ko, "Ko");
  const somme = (retenus: typeof mesures) => retenus.reduce((total, { ko }) => total + ko, 0);
  noter(
    "scripts du voyageur (sans la carte)",
    somme(mesures.filter(({ nom }) => !/^(demo|tableau)-|^composants$|^ui$|^lib\//.test(nom))),
    "Ko",
    130,
  );
  noter("tous les scripts de la page", somme(mesures), "Ko", 360);
  noter("feuilles de style", liens(/href="([^"?]+\.css)/g), "Ko");
  // Style sheets that only workspaces need have `disabled` after their address: this pattern leaves them out.
  const aussitot = liens(/href="([^"?]+\.css)[^"]*">/g) + liens(/href="(polices[^"?]+)/g);
  noter(
    "le premier démarrage, polices et image comprises",
    somme(mesures) + aussitot + poids("images/coque/demarrage.jpg"),
    "Ko",
    600,
  );
}
