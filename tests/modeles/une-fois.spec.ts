import { expect, test } from "@playwright/test";
import type { ReponseApi } from "../../src/commun/serveur/reponse.ts";
import { envoyerUneFois, nouvelleTentative, oublierCle } from "../../src/commun/une-fois.ts";

/** A server that keeps one text, and whose answers the test decides: null is a lost one. */
function serveur() {
  const etat = { tenu: null as string | null, envois: [] as [string, string][], lectures: 0 };
  let suivante: (corps: { texte: string }) => ReponseApi | null | Promise<null> = () => null;
  const appeler = async (
    methode: string,
    _: string,
    corps?: { texte: string },
    entetes?: Record<string, string>,
  ): Promise<ReponseApi> => {
    if (methode === "GET") {
      etat.lectures++;
      return { success: true, data: etat.tenu };
    }
    if (!corps) throw new Error("Rien à envoyer.");
    etat.envois.push([corps.texte, entetes?.["Idempotency-Key"] ?? ""]);
    const reponse = await suivante(corps);
    if (!reponse) throw new TypeError("Réseau absent");
    return reponse;
  };
  Object.assign(globalThis, { window: { QUORVEL_APP_CLIENT: { outils: { appeler } } } });
  const tentative = nouvelleTentative<string>();
  let cles = 0;
  const envoyer = (texte: string, reponse: typeof suivante) => {
    suivante = reponse;
    return envoyerUneFois(tentative, {
      route: "textes",
      corps: { texte },
      cle: () => `k${++cles}`,
      injoignable: "Injoignable.",
      trace: { route: "textes", trouver: (data) => (data === texte ? texte : null) },
    });
  };
  return { etat, tentative, envoyer };
}

const accepter = () => ({ success: true, data: "fait", http: 200 });
const refuser = () => ({ success: false, message: "Trop tard.", http: 409 });
const perdre = () => null;

test("la même chose repart sous la même clé, et autre chose attend de savoir", async () => {
  const { etat, envoyer } = serveur();
  const carrier = ({ texte }: { texte: string }) => {
    etat.tenu = texte;
    return null;
  };
  expect(await envoyer("a", carrier)).toMatchObject({ etat: "refusee", message: "Injoignable." });
  expect(
    await envoyer("a", () => ({ success: false, message: "Illisible", illisible: true, http: 200 })),
  ).toMatchObject({ message: "Illisible" });
  expect(etat.lectures).toBe(0);
  expect(await envoyer("b", accepter)).toEqual({ etat: "retrouvee", trouvee: "a", changee: true });
  expect(await envoyer("b", accepter)).toEqual({ etat: "acceptee", data: "fait" });
  expect(etat.envois).toEqual([
    ["a", "k1"],
    ["a", "k1"],
    ["b", "k2"],
  ]);
});

test("un second essai attend de savoir ce qu’est devenu le premier", async () => {
  const { etat, envoyer } = serveur();
  let arriver = () => {};
  const lent = new Promise<null>((fait) => {
    arriver = () => {
      etat.tenu = "a";
      fait(null);
    };
  });
  const premiere = envoyer("a", () => lent);
  const seconde = envoyer("b", accepter);
  arriver();
  expect(await premiere).toMatchObject({ etat: "refusee" });
  expect(await seconde).toEqual({ etat: "retrouvee", trouvee: "a", changee: true });
  expect(etat.envois).toEqual([["a", "k1"]]);
});

test("ce qui n’est jamais arrivé laisse partir la suite, et un simple refus ne fait rien relire", async () => {
  const { etat, tentative, envoyer } = serveur();
  await envoyer("a", perdre);
  tentative.cle = "";
  expect(await envoyer("b", refuser)).toMatchObject({ etat: "refusee", message: "Trop tard.", http: 409 });
  expect(etat.lectures).toBe(1);
  await envoyer("c", refuser);
  expect(etat.lectures).toBe(1);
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
