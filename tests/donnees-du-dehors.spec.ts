import { coord } from "../src/commun/serveur/etablissement.ts";
import { expect, test } from "./outils/application.ts";

const LONG = `https://www.hotel.example/${"a".repeat(120)}`;
const PHRASES =
  /^(nom|commune|adresse|quartier|description|resume|texte|titre|libelle|message|motif.*|raison|objet|type_chambre|equipements|conditions|information|horaires)$/;

/** The same data, a web address at the end of whatever people write. */
function allonger(valeur: unknown, cle = ""): unknown {
  if (typeof valeur === "string") return valeur && PHRASES.test(cle) ? `${valeur} ${LONG}` : valeur;
  if (Array.isArray(valeur)) return valeur.map((element) => allonger(element, cle));
  if (typeof valeur !== "object" || valeur === null) return valeur;
  return Object.fromEntries(Object.entries(valeur).map(([nom, membre]) => [nom, allonger(membre, nom)]));
}

test("un mot plus long que sa ligne n’élargit aucun écran", async ({ page, serveur, application }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await page.route(/\/api\/mobile\//, async (requete) => {
    const reponse = await requete.fetch();
    await requete.fulfill({ response: reponse, json: allonger(await reponse.json()) });
  });
  await application.entrer("#/accueil");
  const sejours = Array.from(
    serveur.monde.reservations.values(),
    ({ etablissement, reference }) => `#/sejour/${etablissement.code}/${reference}`,
  );
  const ecrans = [
    "accueil",
    "ville/man",
    "etablissement/HTL-01",
    "etablissement/rien",
    "catalogue",
    "reserver/HTL-01",
  ];
  for (const adresse of [...ecrans.map((ecran) => `#/${ecran}`), "#/sejours", "#/favoris", ...sejours]) {
    await page.evaluate((valeur) => {
      location.hash = valeur;
    }, adresse);
    await expect(page.locator("#app")).toContainText(LONG);
    const trop = () =>
      page.evaluate(() => document.documentElement.scrollWidth - document.documentElement.clientWidth);
    expect(await trop(), adresse).toBe(0);
  }
  // The watches still ask.
  await page.unrouteAll({ behavior: "ignoreErrors" });
});

test("une position hors du globe compte comme absente", () => {
  expect(coord({ lat: "5.3", lng: -4 })).toEqual({ latitude: 5.3, longitude: -4 });
  for (const position of [{ lat: 91, lng: 0 }, { latitude: 5, longitude: 1e300 }, { latitude: 5 }]) {
    expect(coord({ ...position })).toBeNull();
  }
});
