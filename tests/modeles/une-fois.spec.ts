import { expect, test } from "@playwright/test";
import type { ReponseApi } from "../../src/commun/serveur/reponse.ts";
import { nouvelleTentative, oublierCle } from "../../src/commun/tentative.ts";
import { ecouter, envoyerUneFois, type Issue } from "../../src/commun/une-fois.ts";

/** A server that keeps one text in `tenu`. The test chooses each answer; null loses it on the way. */
function serveur() {
  const etat = {
    tenu: null as string | null,
    /** Whether readings fail. */
    muet: false,
    envois: [] as [string, string][],
    lectures: 0,
    /** Results shown to the traveller; `retirees` counts those taken back since. */
    dites: [] as Issue<string>[],
    retirees: 0,
    voyageur: 1,
  };
  let suivante: (texte: string) => ReponseApi | null | Promise<null> = () => null;
  const appeler = ecouter(async (methode, route, corps, entetes) => {
    if (methode === "GET") {
      etat.lectures++;
      if (etat.muet) throw new TypeError("Réseau absent");
      return { success: true, data: route === "textes" ? etat.tenu : null };
    }
    const [texte = ""] = Object.values(corps ?? {});
    etat.envois.push([texte, entetes?.["Idempotency-Key"] ?? ""]);
    const reponse = await suivante(texte);
    if (!reponse) throw new TypeError("Réseau absent");
    return reponse;
  });
  const outils = { appeler, connecte: () => true, voyageur: () => etat.voyageur };
  Object.assign(globalThis, { window: { QUORVEL_APP_CLIENT: { outils } } });
  const tentative = nouvelleTentative<string>();
  let cles = 0;
  const envoyer = (texte: string, reponse: typeof suivante) =>
    new Promise<Issue<string>>((dire) => {
      suivante = reponse;
      void envoyerUneFois(tentative, {
        route: "textes",
        corps: () => ({ texte }),
        cle: () => `k${++cles}`,
        injoignable: "Injoignable.",
        trace: { route: "textes", trouver: (data) => (data === texte ? texte : null) },
        conclure: (issue) => {
          etat.dites.push(issue);
          dire(issue);
          return () => {
            etat.retirees++;
          };
        },
      });
    });
  /** Has the application read a route of the server. */
  const lire = async (route: string) => {
    await appeler("GET", route).catch(() => null);
    await new Promise((fait) => setTimeout(fait));
  };
  return { etat, tentative, envoyer, lire };
}

const accepter = () => ({ success: true, data: "fait", http: 200 });
const refuser = () => ({ success: false, message: "Trop tard.", http: 409 });
const perdre = () => null;

test("ce qui est arrivé malgré une réponse perdue ne se dit jamais perdu", async () => {
  const { etat, envoyer } = serveur();
  const garder = (reponse: ReponseApi | null) => (texte: string) => {
    etat.tenu = texte;
    return reponse;
  };
  for (const [texte, reponse] of [
    ["a", null],
    ["b", { success: false, message: "Illisible", illisible: true, http: 200 }],
    ["c", { success: false, http: 500 }],
  ] as const) {
    expect(await envoyer(texte, garder(reponse))).toEqual({
      etat: "retrouvee",
      trouvee: texte,
      changee: false,
    });
  }
  expect(etat.envois).toHaveLength(3);
});

test("ce qui s’est dit perdu se reprend à la première lecture qui le montre, pour son compte seulement", async () => {
  const { etat, envoyer, lire } = serveur();
  etat.muet = true;
  expect(await envoyer("a", perdre)).toMatchObject({ etat: "refusee", message: "Injoignable." });
  etat.tenu = "a";
  await lire("autre chose");
  expect(etat.dites).toHaveLength(1);
  etat.muet = false;
  // Any answer shows that the server is back: the lost text is looked for at once.
  await lire("autre chose");
  expect(etat.dites.slice(1)).toEqual([{ etat: "retrouvee", trouvee: "a", changee: false }]);
  expect(etat.retirees).toBe(1);
  await lire("textes");
  expect(etat.dites).toHaveLength(2);

  etat.muet = true;
  await envoyer("b", perdre);
  Object.assign(etat, { muet: false, tenu: "b", voyageur: 2 });
  await lire("textes");
  expect(etat.dites).toHaveLength(3);
});

test("la même chose repart sous la même clé, et autre chose attend de savoir", async () => {
  const { etat, envoyer } = serveur();
  etat.muet = true;
  await envoyer("a", perdre);
  await envoyer("a", perdre);
  Object.assign(etat, { muet: false, tenu: "a" });
  expect(await envoyer("b", accepter)).toEqual({ etat: "retrouvee", trouvee: "a", changee: true });
  expect(await envoyer("b", accepter)).toEqual({ etat: "acceptee", data: "fait", changee: false });
  expect(etat.envois).toEqual([
    ["a", "k1"],
    ["a", "k1"],
    ["b", "k2"],
  ]);
});

test("un second essai attend de savoir ce qu’est devenu le premier", async () => {
  const { etat, envoyer } = serveur();
  let perdue = () => {};
  const lent = new Promise<null>((fait) => {
    perdue = () => fait(null);
  });
  const premiere = envoyer("a", () => lent);
  const seconde = envoyer("b", accepter);
  expect(etat.envois).toEqual([["a", "k1"]]);
  perdue();
  expect(await premiere).toMatchObject({ etat: "refusee" });
  expect(await seconde).toMatchObject({ etat: "acceptee" });
});

test("ce qui n’est jamais arrivé laisse partir la suite, et un simple refus ne fait rien relire", async () => {
  const { etat, tentative, envoyer } = serveur();
  await envoyer("a", perdre);
  tentative.cle = "";
  expect(await envoyer("b", refuser)).toMatchObject({ etat: "refusee", message: "Trop tard.", http: 409 });
  expect(etat.lectures).toBe(2);
  await envoyer("c", refuser);
  expect(etat.lectures).toBe(2);
  expect(etat.envois.map(([, cle]) => cle)).toEqual(["k1", "k2", "k2"]);
});

test("refusée après une réponse perdue, une demande déjà faite se retrouve", async () => {
  const { etat, tentative, envoyer } = serveur();
  await envoyer("a", perdre);
  oublierCle(tentative);
  expect(await envoyer("a", refuser)).toMatchObject({ etat: "refusee", message: "Trop tard." });
  await envoyer("a", perdre);
  etat.tenu = "a";
  expect(await envoyer("a", refuser)).toEqual({ etat: "retrouvee", trouvee: "a", changee: false });
  expect(etat.envois.map(([, cle]) => cle)).toEqual(["k1", "k2", "k2", "k2"]);
});
