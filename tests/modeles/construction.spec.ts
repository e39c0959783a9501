import { spawnSync } from "node:child_process";
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "@playwright/test";
import { versionnerFichiers } from "../../outils/construction/adresses.ts";
import { refuserPartages } from "../../outils/construction/assembler.ts";
import { livrer } from "../../outils/construction/livrer.ts";
import { RACINE } from "../../outils/construction/modules.ts";
import { pages } from "../../outils/construction/pages.ts";
import { lireReglages, origine } from "../../outils/construction/reglages.ts";

test("la politique de la page et la configuration parlent du même serveur", () => {
  const reglages = lireReglages({
    SERVEUR: "https://hotels.example/racine/",
    TUILES: "https://t{s}.îles.example/{z}/{x}/{y}.png",
  });
  const ecrites = pages(join(RACINE, ".local", "essais"), reglages);
  expect(ecrites.get("config.js")).toContain("https://hotels.example/racine/");
  expect(ecrites.get("index.html")).toContain(
    "default-src 'self'; script-src 'self'; style-src 'self'; " +
      "img-src 'self' data: https://hotels.example https://*.xn--les-uma.example; " +
      "media-src 'self' data: https://hotels.example; connect-src https://hotels.example; " +
      "form-action 'none'; frame-src 'none'; object-src 'none'; base-uri 'none'",
  );
});

test("l’adresse d’un fichier change avec ce qu’il contient", () => {
  const [un = [], autre] = ["https://un.example/", "https://autre.example/"].map((SERVEUR) =>
    pages(join(RACINE, ".local", "essais"), lireReglages({ SERVEUR }))
      .get("index.html")
      ?.match(/[\w/-]+\.(js|css|woff2)\?v=\w+/g),
  );
  expect(un?.length).toBeGreaterThan(40);
  expect(un?.filter((adresse) => !autre?.includes(adresse))).toEqual([expect.stringMatching(/^config\.js/)]);
});

test("ce qu’un fichier demande plus tard change d’adresse avec son contenu, et lui avec", () => {
  const versionner = (nom: string, moteur: string, feuille: string) => {
    const dossier = test.info().outputPath(nom);
    mkdirSync(join(dossier, "lib"), { recursive: true });
    const fichiers = {
      "a.js": 'ouvrir("moteur.js","ailleurs.js")',
      "moteur.js": `"lib/carte.js";${moteur}`,
      "lib/carte.js": "carte",
      "feuille.css": feuille,
    };
    for (const [fichier, texte] of Object.entries(fichiers)) writeFileSync(join(dossier, fichier), texte);
    versionnerFichiers(dossier);
    return readFileSync(join(dossier, "a.js"), "utf8");
  };
  const premier = versionner("un", "1", "a{}");
  expect(premier).toMatch(/^ouvrir\("moteur\.js\?v=\w{10}","ailleurs\.js"\)$/);
  expect(versionner("deux", "1", "b{}")).toBe(premier);
  expect(versionner("trois", "2", "a{}")).not.toBe(premier);
});

test("une application n’en remplace une autre qu’une fois entière", async () => {
  const sortie = test.info().outputPath("public");
  const construire = (fichiers: Record<string, string>, panne?: Error) =>
    livrer(sortie, async (chantier) => {
      mkdirSync(join(chantier, "lib"), { recursive: true });
      for (const [fichier, texte] of Object.entries(fichiers)) writeFileSync(join(chantier, fichier), texte);
      if (panne) throw panne;
    });
  const tenue = () =>
    readdirSync(sortie, { recursive: true, encoding: "utf8" })
      .filter((nom) => nom !== "lib" && nom !== ".application")
      .map((nom) => `${nom} ${readFileSync(join(sortie, nom), "utf8")}`)
      .sort();

  await construire({ "index.html": "1", "a.js": "1", "lib/carte.js": "1" });
  await expect(construire({ "a.js": "2" }, new Error("disque plein"))).rejects.toThrow("disque plein");
  expect(tenue()).toEqual(["a.js 1", "index.html 1", "lib/carte.js 1"]);
  writeFileSync(join(sortie, ".htaccess"), "de l’hébergeur");
  await construire({ "index.html": "3", "b.js": "3", "lib/carte.js": "3" });
  expect(tenue()).toEqual([".htaccess de l’hébergeur", "b.js 3", "index.html 3", "lib/carte.js 3"]);
});

test("une construction que l’on arrête ne laisse rien derrière elle", () => {
  const sortie = test.info().outputPath("public");
  const script = `
    import { livrer } from "./outils/construction/livrer.ts";
    await livrer(${JSON.stringify(sortie)}, () => {
      process.kill(process.pid, "SIGINT");
      return new Promise((fait) => setTimeout(fait, 20_000));
    });`;
  spawnSync(process.execPath, ["--import", "tsx", "--input-type=module", "-e", script], { cwd: RACINE });
  expect(readdirSync(sortie)).toEqual([]);
});

test("aucune règle de style ne se perd dans une vieille vue web", () => {
  // Recent words of CSS: Chromium 92 drops each rule or declaration that contains one. In the scripts, the compiler
  // already refuses recent features.
  const RECENT =
    /:has\(|:user-(in)?valid|:popover-open|:modal\b|\(\S+ of |@(container|layer|scope|starting-style|property)\b|\b(color-mix|oklch|linear)\(|\d([dsl]v(h|w|min|max)|lh|rlh|cq\w+)\b|subgrid/;
  const dossier = join(RACINE, ".local", "essais");
  const perdues = readdirSync(dossier)
    .filter((fichier) => fichier.endsWith(".css"))
    .flatMap((fichier) => {
      // Leave out the rules inside `@supports`: old web views skip them safely.
      const [debut = "", ...gardees] = readFileSync(join(dossier, fichier), "utf8").split("@supports");
      const suites = gardees.map((suite) => {
        let profondeur = 0;
        let rang = suite.indexOf("{");
        do {
          if (suite[rang] === "{") profondeur++;
          else if (suite[rang] === "}") profondeur--;
          rang++;
        } while (profondeur > 0 && rang < suite.length);
        return suite.slice(rang);
      });
      return [debut, ...suites]
        .join("")
        .split("}")
        .filter((regle) => RECENT.test(regle));
    });
  expect(perdues).toEqual([]);
});

test("une page n’est pas écrite sans l’un de ses scripts ou l’une de ses feuilles", () => {
  const reglages = lireReglages({ SERVEUR: "https://hotels.example/" });
  expect(() => pages(join(RACINE, "src"), reglages)).toThrow(/client-app\.js.*tokens\.css/);
});

for (const SERVEUR of [undefined, "hotels.example/", "https://hotels.example", "https://a.b;script-src */"]) {
  test(`SERVEUR « ${SERVEUR} » est refusé`, () => {
    expect(() => lireReglages(SERVEUR === undefined ? {} : { SERVEUR })).toThrow(/SERVEUR/);
  });
}

test("la politique n’autorise que des serveurs http(s)", () => {
  for (const adresse of ["ftp://a.b/", "file:///a", "javascript:alert(1)", "https://a.b%3Bc/"])
    expect(() => origine(adresse), adresse).toThrow(/http/);
});

test("un fichier à état ne peut pas se trouver dans deux scripts", () => {
  const entree = { bytesInOutput: 10 };
  const sortie = (source: string) => ({
    bytes: 10,
    inputs: { [source]: entree },
    imports: [],
    exports: [],
  });
  const assemblage = (source: string) => ({
    inputs: {},
    outputs: { "a.js": sortie(source), "b.js": sortie(source) },
  });
  expect(() => refuserPartages(assemblage("src/voyageur/a/etat.ts"))).toThrow(/deux scripts/);
  expect(() => refuserPartages(assemblage("src/commun/dates.ts"))).not.toThrow();
});
