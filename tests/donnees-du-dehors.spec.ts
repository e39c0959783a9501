import { coord } from "../src/commun/serveur/etablissement.ts";
import { expect, seConnecter, test } from "./outils/application.ts";

const LONG = `https://www.hotel.example/${"a".repeat(120)}`;
const PHRASES =
  /^(nom|commune|adresse|quartier|description|resume|texte|titre|libelle|message|motif.*|raison|objet|type_chambre|equipements|conditions|information|horaires)$/;

/** Copies the data, with a long web address at the end of every text that people write. */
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
    "collection/adresses-sures",
    "collection/a-voir",
    "lieu/quartier-france",
    "service/balade-au-quartier-france",
    "pays/CI",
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
  // The page goes on asking the server: ignore the requests that the end of the test cuts.
  await page.unrouteAll({ behavior: "ignoreErrors" });
});

test("une position hors du globe compte comme absente", () => {
  expect(coord({ lat: "5.3", lng: -4 })).toEqual({ latitude: 5.3, longitude: -4 });
  for (const position of [{ lat: 91, lng: 0 }, { latitude: 5, longitude: 1e300 }, { latitude: 5 }]) {
    expect(coord({ ...position })).toBeNull();
  }
});

test("un jeton ou un appareil que le serveur ne peut recevoir comptent comme absents", async ({
  page,
  serveur,
  application,
}) => {
  await application.ouvrir("#/favoris");
  const tenu = () => page.evaluate(() => localStorage.getItem("quorvel-client-jeton"));
  const reponse = { http: 200, success: true, data: { jeton: "clé" } };
  serveur.perturber("POST clients/sessions", { fois: 1, reponse });
  await seConnecter(page);
  await expect(page.getByRole("dialog", { name: "Connexion" })).toBeVisible();
  expect(await tenu()).toBeNull();
  for (const jeton of ["a\nb", "clé", "a".repeat(20_000)]) {
    await page.evaluate((valeur) => {
      localStorage.setItem("quorvel-client-jeton", valeur);
      localStorage.setItem("quorvel-client-appareil", valeur);
      location.hash = "#/favoris";
      location.reload();
    }, jeton);
    await page.locator("#demarrage").click();
    await seConnecter(page);
    await expect(page.getByRole("heading", { name: "2 établissements favoris" })).toBeVisible();
    expect(serveur.journal.filter(({ route }) => route === "clients/sessions").at(-1)?.corps).toMatchObject({
      appareil: { identifiant: expect.stringMatching(/^qc-\w+$/) },
    });
  }
});

test("la moitié d’un signe, laissée par un nom coupé, n’enlève rien à l’écran", async ({
  page,
  serveur,
  application,
}) => {
  const fiche = serveur.monde.etablissements.get("HTL-01");
  const [chambre] = fiche?.types_chambre ?? [];
  if (!fiche || !chambre) throw new Error("Établissement non semé.");
  fiche.nom = fiche.commune = chambre.nom = "Palmier \ud83c";
  await application.ouvrir("#/etablissement/HTL-01");
  await expect(page.locator("#qc-reserver")).toBeVisible();
  await application.ouvrir("#/catalogue");
  await page.locator("#qc-destination").fill("Palmier \ud83c");
  await expect
    .poll(() => serveur.journal.map(({ route }) => route))
    .toContainEqual(expect.stringMatching(/^portail\/recherche\?q=Palmier/));
});

test("un compte sans nom, un classement négatif laissent leur écran entier", async ({
  page,
  serveur,
  application,
}) => {
  const [compte] = serveur.monde.comptes.values();
  const fiche = serveur.monde.etablissements.get("HTL-01");
  if (!compte || !fiche?.carte_visite) throw new Error("Données non semées.");
  Object.assign(compte, { nom_complet: "", inscription: "2026-01-05T10:12:00" });
  fiche.carte_visite = { ...fiche.carte_visite, categorie: -1 };
  await application.entrer("#/e/client/accueil");
  await expect(page.getByRole("heading", { name: "Bonjour", exact: true })).toBeVisible();
  await application.ouvrir("#/e/client/profil");
  await expect(page.getByText("inscrit le 5 janvier 2026")).toBeVisible();
  await application.ouvrir("#/etablissement/HTL-01");
  await expect(page.getByRole("heading", { name: "Informations pratiques" })).toBeVisible();
});

test("une réponse sans données ne passe pas pour un compte sans séjour", async ({
  page,
  serveur,
  application,
}) => {
  serveur.perturber("GET clients/moi/reservations", { reponse: { http: 200, success: true, data: null } });
  await application.entrer("#/sejours");
  await expect(page.locator("#app")).toContainText("Réponse illisible du serveur.");
});
