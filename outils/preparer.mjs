// Runs before every command, and installs what is missing. It imports no package, since none may be installed yet.
import { execFileSync } from "node:child_process";
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { navigateur } from "./navigateur.mjs";

const racine = fileURLToPath(new URL("../", import.meta.url));
const verrou = readFileSync(join(racine, "package-lock.json"), "utf8");
const temoin = join(racine, "node_modules", ".installe");

/** @param {string} commande @param {string[]} arguments_ */
const lancer = (commande, arguments_) =>
  execFileSync(commande, arguments_, {
    cwd: racine,
    stdio: "inherit",
    shell: process.platform === "win32",
  });

if (!existsSync(temoin) || readFileSync(temoin, "utf8") !== verrou) {
  console.log("Installation des dépendances…");
  // `--include=dev`: where NODE_ENV is "production", as on a build machine, npm would leave out the compiler.
  lancer("npm", ["ci", "--include=dev", "--no-audit", "--no-fund", "--loglevel=error"]);
  writeFileSync(temoin, verrou);
}

if (process.argv.includes("--navigateur") && !navigateur()) {
  try {
    if (process.env.CHROMIUM) throw new Error(`introuvable : ${process.env.CHROMIUM}`);
    console.log("Installation de Chromium…");
    lancer("apt-get", ["update", "-qq"]);
    const installer = (/** @type {string} */ paquet) =>
      lancer("apt-get", ["install", "-y", "-qq", "--no-install-recommends", paquet]);
    try {
      installer("chromium-headless-shell");
    } catch {
      installer("chromium"); // Some systems have no package for the headless shell alone.
    }
  } catch {
    console.error(
      "Les tests ouvrent l’application dans Chromium, introuvable ici. Installez le paquet « chromium », " +
        "ou donnez le chemin d’un Chromium ou d’un Chrome dans la variable CHROMIUM.",
    );
    process.exit(1);
  }
}
