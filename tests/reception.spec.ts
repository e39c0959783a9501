import type { Page } from "@playwright/test";
import { expect, placeDe, test, toucherDeuxFois } from "./outils/demonstration.ts";
import { image } from "./outils/image.ts";

test.use({ heure: "2026-10-15T13:00:00" });

const bouton = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const fenetre = (page: Page) => page.locator("#dialogue");
const indicateur = (page: Page, nom: string) => page.locator(".tb-kpi", { hasText: nom });
/** Searches a booking by its reference, from the list of bookings. */
async function rechercher(page: Page, reference: string): Promise<void> {
  await bouton(page, "Rechercher par référence").click();
  await page.getByLabel("Référence de la réservation").fill(reference);
  await page.keyboard.press("Enter");
}

test("de la référence à la clé : un client connu arrive et reçoit sa chambre", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/reception", "receptionniste");
  await page.getByRole("link", { name: "Scanner un QR code" }).click();
  await bouton(page, "Simuler un scan (démonstration)").click();
  await fenetre(page)
    .getByRole("button", { name: /^DEMO-R-1042/ })
    .click();
  await expect(fenetre(page)).toContainText("Chambres Confort libres aujourd’hui5");
  await bouton(page, "Identité confirmée · valider la réservation").click();
  await bouton(page, "Valider").click();
  await expect(fenetre(page)).toContainText("chambre à attribuer ci-dessous.");
  // The guest has arrived without a room: "Enregistrer l’arrivée" offers the choice again.
  await page.keyboard.press("Escape");
  await demonstration.ouvrir("#/e/reception/suivi-prioritaires", "receptionniste");
  await bouton(page, "Attribuer la chambre").click();
  await page.getByRole("row", { name: /^DEMO-R-1042/ }).press("Enter");
  await bouton(page, "Enregistrer l’arrivée").click();
  await expect(fenetre(page)).not.toContainText("ci-dessous");

  const chambre = page.getByLabel("Chambre", { exact: true });
  await bouton(page, "Attribuer la chambre").click();
  await expect(chambre).toHaveAccessibleDescription("Choisissez une chambre.");
  await expect(chambre.locator("option")).toHaveText([
    "Choisir (5 libres)",
    ...[111, 114, 213, 313, 314].map((numero) => `Chambre ${numero} · Disponible`),
  ]);
  await chambre.click();
  await page.getByRole("button", { name: "Chambre 111 · Disponible" }).click();
  await expect(page.getByText("Choisissez une chambre.")).toBeHidden();
  await bouton(page, "Attribuer la chambre").click();
  await expect(fenetre(page)).toContainText("111 · Confort · étage 1");
  await expect(fenetre(page)).toContainText("Chambres Confort libres aujourd’hui4");

  // After Escape too, the list behind the window is up to date.
  await page.keyboard.press("Escape");
  await page.getByRole("row", { name: /^DEMO-R-1042/ }).press("Enter");
  await expect(fenetre(page)).toContainText("Attribution de la chambreChambre 111");
  await bouton(page, "Fermer").click();
  await demonstration.ouvrir("#/e/reception", "receptionniste");
  await expect(indicateur(page, "Arrivées du jour")).toContainText("6 enregistrées · 0 attendue");
  await expect(indicateur(page, "Taux d’occupation")).toContainText("25 chambres occupées sur 48");
  await demonstration.ouvrir("#/e/reception/occupations", "receptionniste");
  await expect(page.getByTitle("Chambre 111 · Confort · CLIENT DÉMO A")).toHaveClass(/tb-plan-occupee/);
  await expect(page.getByTitle(/^Chambre 207/)).toBeHidden();
  await bouton(page, "Étage 2").click();
  await expect(page.getByTitle("Chambre 207 · Standard · À nettoyer")).toBeVisible();
});

test("un nouveau client montre les deux faces de sa pièce, photographiées une seule fois", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/reception/reservations", "receptionniste");
  await rechercher(page, "demo-r-10 43");
  await expect(fenetre(page).getByRole("button", { name: /^DEMO-R-1043/ })).toBeFocused();
  await page.getByText("Ouvrir la réservation ›").click();
  const valider = bouton(page, "Identité confirmée · valider la réservation");
  await valider.click();
  await expect(fenetre(page)).toContainText("photographiez la pièce recto et verso avant de valider.");
  await page
    .locator("#rc-piece-recto")
    .setInputFiles(image("IMG_20261015_130000.png", Buffer.from("abîmée")));
  const illisible = page.locator("#rc-piece-recto-erreur");
  await expect(illisible).toHaveText("IMG_20261015_130000.png : lecture impossible.");
  expect(await illisible.evaluate((ligne) => ligne.scrollWidth - ligne.clientWidth)).toBe(0);
  await expect(page.locator("#rc-piece-recto-apercu")).toBeEmpty();
  await page.locator("#rc-piece-recto").setInputFiles(image("recto.png"));
  // The question opens late, once the photo is read. A tap made at that moment must not answer it.
  await page.evaluate(() => {
    const lire = FileReader.prototype.readAsDataURL;
    FileReader.prototype.readAsDataURL = function (fichier) {
      FileReader.prototype.readAsDataURL = lire;
      Object.assign(window, { finirLecture: () => lire.call(this, fichier) });
    };
  });
  await page.locator("#rc-piece-verso").setInputFiles(image("verso.png"));
  await valider.click();
  await page.evaluate("finirLecture()");
  const question = fenetre(page).getByText("Valider la réservation ?");
  await expect(question).toBeVisible();
  await bouton(page, "Valider").click();
  await expect(question).toBeVisible();
  await page.clock.runFor(1000);
  await fenetre(page).getByRole("button", { name: "Retour" }).click();
  await expect(page.getByAltText("Pièce d’identité, verso : verso.png")).toBeVisible();
  await expect(fenetre(page)).not.toContainText("avant de valider.");
  // The second half of a double tap must not answer the question that the first half opens.
  await toucherDeuxFois(valider);
  await expect(fenetre(page)).toContainText("Valider la réservation ?");
  // Escape keeps the photos: "Reprendre le recto" shows that there is one.
  await page.keyboard.press("Escape");
  await expect(bouton(page, "Reprendre le recto")).toBeVisible();

  await bouton(page, "Identité incertaine · annuler la réservation").click();
  const motif = page.getByLabel(/^Motif de l’annulation/);
  await motif.fill(" flou ");
  await bouton(page, "Annuler la réservation").click();
  await expect(motif).toHaveValue("flou");
  await expect(fenetre(page)).toContainText("Motif de l’annulation obligatoire : 5 caractères au moins.");
  await fenetre(page).getByRole("button", { name: "Retour" }).click();
  await bouton(page, "Quitter").click();
  await valider.click();
  await bouton(page, "Valider").click();
  await expect(fenetre(page)).toContainText("Réservation validée");
  await page.getByLabel("Chambre", { exact: true }).click();
  await page.getByRole("button", { name: "Chambre 109 · Disponible" }).click();
  await bouton(page, "Attribuer la chambre").click();
  await expect(fenetre(page)).toContainText("Chambre attribuée");
  await expect(fenetre(page)).not.toContainText("ci-dessous");
  await bouton(page, "Fermer").click();
  await page.getByRole("row", { name: /^DEMO-R-1043.*Confirmée · à payer/ }).press("Enter");
  await expect(fenetre(page)).toContainText("Reste à payer25 000 FCFA");

  // When the guest is refused, the photos of their document aren't kept.
  await bouton(page, "Fermer").click();
  await rechercher(page, "DEMO-R-1046");
  await page.getByText("Ouvrir la réservation ›").click();
  await page.locator("#rc-piece-recto").setInputFiles(image("recto.png"));
  await expect(bouton(page, "Reprendre le recto")).toBeVisible();
  await bouton(page, "Identité incertaine · annuler la réservation").click();
  await motif.fill("Autre visage");
  await bouton(page, "Annuler la réservation").click();
  await expect(fenetre(page)).toContainText("Réservation annulée");
  const refusee = await page.evaluate(() =>
    window.QUORVEL_RECEPTION?.reservations.find(({ ref }) => ref === "DEMO-R-1046"),
  );
  expect(refusee?.verification?.pieces).toEqual([]);
});

test("une réservation en ligne se retrouve une fois à la réception, puis dans la liste", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/reception/reservations", "receptionniste");
  await rechercher(page, "DEMO-R-1052");
  await expect(page.getByRole("alert")).toContainText("concerne un autre établissement");
  for (const reference of ["demo-r-1045", "DEMO-R-1045"]) {
    await page.getByLabel("Référence de la réservation").fill(reference);
    await bouton(page, "Rechercher").click();
    await expect(fenetre(page).getByRole("button", { name: /^DEMO-R-1045/ })).toBeVisible();
  }
  await bouton(page, "Fermer").click();
  await expect(page.getByText("10 réservations")).toBeVisible();
  const statut = page.getByLabel("Statut", { exact: true });
  await statut.selectOption("Annulée");
  await expect(page.locator("tbody tr:visible")).toHaveCount(2);
  await page.getByRole("row", { name: /^DEMO-R-1050/ }).press("Enter");
  await expect(fenetre(page)).toContainText("Aucune somme due (annulée)");
  await expect(bouton(page, "Enregistrer l’arrivée")).toBeHidden();
  await bouton(page, "Fermer").click();

  // After an arrival is recorded, the list keeps its filter.
  await statut.selectOption("Confirmée");
  await page.getByRole("row", { name: /^DEMO-R-1042/ }).press("Enter");
  await bouton(page, "Enregistrer l’arrivée").click();
  await bouton(page, "Identité confirmée · valider la réservation").click();
  await bouton(page, "Valider").click();
  await bouton(page, "Fermer").click();
  await expect(statut).toHaveValue("Confirmée");
  await expect(page.locator("tbody tr:visible", { hasText: "Annulée" })).toHaveCount(0);

  // If the reception's script is lost, a booking's record can't open: a tap opens its actions.
  await page.evaluate(() => Object.assign(window, { QUORVEL_TABLEAU_RECEPTION: undefined }));
  await demonstration.ouvrir("#/e/reception/reservations", "receptionniste");
  await page.getByRole("button", { name: /^DEMO-R-1042.*Ouvrir les actions$/ }).click();
  await expect(fenetre(page).getByRole("dialog", { name: /^DEMO-R-1042/ })).toBeVisible();
});

test("le QR code d’un client se lit sur une photo, là où le téléphone sait le faire", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/reception/reservations", "receptionniste");
  await bouton(page, "Rechercher par QR code").click();
  const photo = page.locator("#rc-qr-galerie");
  await page.evaluate(() => Reflect.deleteProperty(window, "BarcodeDetector"));
  await photo.setInputFiles(image("code.png"));
  await expect(page.getByRole("alert")).toHaveText(/^Lecture des QR codes non prise en charge/);
  await page.evaluate(() => {
    const codes = [[], [{ rawValue: "QUORVEL DEMO|RESERVATION|REF:DEMO-R-1044|NUITS:3" }], []];
    Object.assign(window, {
      createImageBitmap: async () => ({}),
      BarcodeDetector: class {
        detect = async () => codes.shift();
      },
    });
  });
  await photo.setInputFiles(image("floue.png"));
  await expect(page.getByRole("alert")).toHaveText(/^Aucun QR code lisible sur cette photo/);
  await photo.setInputFiles(image("nette.png"));
  const lue = fenetre(page).getByRole("button", { name: /^DEMO-R-1044/ });
  await expect(lue).toBeVisible();
  await expect(page.getByRole("alert")).toBeHidden();
  // Another photo removes the booking found with the first one.
  await photo.setInputFiles(image("floue.png"));
  await expect(lue).toHaveCount(0);
});

test("une fiche client s’ajoute en quatre étapes, et sert aussitôt à une nouvelle réservation", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/reception/nouvelle", "receptionniste");
  const recherche = page.getByLabel("Rechercher");
  await recherche.fill("démo 9");
  await recherche.press("Enter");
  await expect(page.getByText("Étape 1 sur 7 · Client")).toBeVisible();
  await recherche.fill("");
  // "Client choisi" appears above the table and pushes it down: the second tap must not choose another row.
  await toucherDeuxFois(page.getByRole("row", { name: /^CLIENT DÉMO C/ }));
  await expect(page.getByText("Client choisi : CLIENT DÉMO C (CLI-DEMO-0013).")).toBeVisible();
  await bouton(page, "+ Ajouter un client").click();

  const suivant = fenetre(page).getByRole("button", { name: "Suivant" });
  await suivant.click();
  await expect(page.getByText("Identité : 5 champ(s) à corriger.")).toBeVisible();
  const prenoms = page.getByLabel("Prénoms *");
  const place = await placeDe(prenoms);
  await page.getByLabel("Nom *").fill("kouassi");
  await expect(page.getByText("Nom obligatoire")).toBeHidden();
  expect(await placeDe(prenoms)).toEqual(place);
  await prenoms.fill("Aya");
  await page.getByLabel("Sexe *").selectOption("F");
  await page.getByLabel("Date de naissance *").fill("1990-02-01");
  await page.getByLabel("Nationalité *").fill("Ivoirienne");
  await suivant.click();
  // A corrected error leaves its place empty, so that no field moves. On the next step, no such place is left.
  await expect(fenetre(page).locator(".message-erreur:not([hidden])")).toHaveCount(0);
  await page.getByLabel("Type de pièce *").selectOption("Passeport");
  await page.getByLabel("N° de la pièce *").fill("DÉMO-PSP-0012");
  await page.getByLabel("Date d’expiration *").fill("2030-01-01");
  await suivant.click();
  await expect(fenetre(page)).toContainText("Ce numéro de pièce appartient déjà à un client.");
  await page.getByLabel("N° de la pièce *").fill("PSP-1234");
  await suivant.click();
  await page.getByLabel("Téléphone *").fill("07 07 00 11 22");
  await suivant.click();
  await page.locator("#rc-piece-recto").setInputFiles(image("recto.png"));
  await bouton(page, "Enregistrer le client").click();
  await expect(fenetre(page)).toContainText("Fiche CLI-DEMO-0014 enregistrée : KOUASSI Aya.");
  await bouton(page, "Compris").click();
  await expect(page.getByText("Client choisi : KOUASSI Aya (CLI-DEMO-0014).")).toBeVisible();
  await expect(page.getByText("10 clients")).toBeVisible();

  const avancer = page.locator(".etapes-suivant:visible");
  await avancer.click();
  await bouton(page, "Précédent").click();
  await expect(page.getByText("Client choisi : KOUASSI Aya (CLI-DEMO-0014).")).toBeFocused();
  await avancer.click();
  await bouton(page, "Nuitée").click();
  await avancer.click();
  await page.getByLabel("Arrivée", { exact: true }).fill("2026-10-16");
  await avancer.click();
  await page.getByRole("spinbutton").fill("2");
  await avancer.click();
  await bouton(page, "Suite").click();
  await avancer.click();
  await page.locator("#champ-nouvelle-5").click();
  await page.getByRole("button", { name: "Chambre 216 · Disponible" }).click();
  await avancer.click();
  await expect(page.getByRole("region", { name: "Synthèse de la réservation" })).toContainText(
    /KOUASSI Aya.*PSP-1234.*Nouveau.*Ven\. 16 oct\..*2\snuits.*Dim\. 18 oct\..*216.*Étage 2.*120\s000\sFCFA/,
  );
});

test("un plan abîmé ne montre aucun chiffre, et le dit une fois dans la console", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/reception", "receptionniste");
  await page.evaluate(() => Object.assign(window.QUORVEL_RECEPTION?.chambres[0] ?? {}, { etat: "x" }));
  const erreurs: string[] = [];
  page.on("console", (message) => message.type() === "error" && erreurs.push(message.text()));
  await demonstration.ouvrir("#/e/reception", "receptionniste");
  await expect(page.getByText("Disponibles en démonstration (6)")).toBeVisible();
  await demonstration.ouvrir("#/e/reception/suivi-activite", "receptionniste");
  await expect(page.getByText("Contenu indisponible")).toBeVisible();
  expect(erreurs).toEqual([
    "Tableau de bord non affiché (accueil de l’espace réceptionniste) : État de chambre inconnu : x",
    "Tableau de bord non affiché (suivi de la réception, activite) : État de chambre inconnu : x",
  ]);
});
