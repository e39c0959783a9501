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

/** Ends the command. @param {string} conseil A sentence that says what to do. */
const arreter = (conseil) => {
  console.error(conseil);
  process.exit(1);
};

const { engines } = JSON.parse(readFileSync(join(racine, "package.json"), "utf8"));
const minimum = engines.node.replace(">=", "");
if (process.versions.node.localeCompare(minimum, "en", { numeric: true }) < 0) {
  arreter(
    `Node ${process.versions.node} est trop ancien : installez la version ${minimum} ou une plus récente.`,
  );
}

if (!existsSync(temoin) || readFileSync(temoin, "utf8") !== verrou) {
  console.log("Installation des dépendances…");
  try {
    // `--include=dev`: where NODE_ENV is "production", as on a build machine, npm would leave out the compiler.
    lancer("npm", ["ci", "--include=dev", "--no-audit", "--no-fund", "--loglevel=error"]);
  } catch {
    arreter(
      "Les dépendances n’ont pas pu être installées. Vérifiez la connexion à Internet, ou ce que npm dit " +
        "ci-dessus, puis relancez la commande.",
    );
  }
  writeFileSync(temoin, verrou);
}

if (process.argv.includes("--navigateur") && !navigateur()) {
  if (process.env.CHROMIUM) {
    arreter(`Aucun navigateur à l’endroit que donne la variable CHROMIUM : ${process.env.CHROMIUM}`);
  }
  console.log("Installation de Chromium…");
  const installer = (/** @type {string} */ paquet) =>
    lancer("apt-get", ["install", "-y", "-qq", "--no-install-recommends", paquet]);
  try {
    lancer("apt-get", ["update", "-qq"]);
    try {
      installer("chromium-headless-shell");
    } catch {
      installer("chromium"); // Some systems have no package for the headless shell alone.
    }
  } catch {
    arreter(
      "Cette commande ouvre l’application dans Chromium, introuvable ici. Installez le paquet « chromium », " +
        "ou donnez le chemin d’un Chromium ou d’un Chrome dans la variable CHROMIUM.",
    );
  }
}
