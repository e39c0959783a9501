import type { Locator, Page } from "@playwright/test";
import {
  expect,
  figerHeure,
  type Outils,
  retarder,
  retenir,
  test,
  toucherDeuxFois,
} from "./outils/application.ts";
import { ouvrirA1, paiement, semerA1 } from "./outils/sejours.ts";

const A1 = "#/sejour/HP01/A1";
const ROUTE = "clients/moi/reservations/{code}/{reference}";
const ERREUR = "#app .ligne-erreur:visible";

const accepterConditions = (page: Page) => page.getByLabel("J’ai lu et j’accepte les conditions").check();
/** Opens a booking that is ready to be paid, except for the amount. */
async function preparerPaiement({ page, serveur, application }: Outils) {
  const reservation = await ouvrirA1(application, serveur.monde, {}, { numero: "0707482130" });
  await accepterConditions(page);
  return { reservation, montant: page.locator("#app").getByPlaceholder("Montant en FCFA") };
}

const declarer = (page: Page) =>
  page.getByRole("button", { name: "J’ai payé, déclarer ce paiement" }).click();

/** Declares a payment on a bad network, and waits until the page says that nothing was sent. */
async function declarerEnVain(page: Page, montant: Locator): Promise<void> {
  await montant.fill("5000");
  await declarer(page);
  await expect(page.locator(ERREUR)).toHaveText("Serveur injoignable : rien n’a été envoyé.");
}

test("la liste montre où en est le paiement, et « Payer » mène droit au bloc", async ({
  page,
  serveur,
  application,
}) => {
  semerA1(
    serveur.monde,
    {},
    { numero: "0707", paiements: [paiement("p1", 32_500, "VALIDE"), paiement("p2", 32_500, "DECLARE")] },
  );
  const repondre = retenir(page, serveur, `GET ${ROUTE}`);
  // The tabs' content comes late: the payment block must stay in its place on the screen.
  const completer = retenir(page, serveur, `GET ${ROUTE}/complet`);
  await application.entrer("#/sejours");
  const carte = page.locator("#app .qs-carte");
  await expect(carte.locator(".qs-jour > *")).toHaveText(["20", "nov"]);
  await expect(carte).toContainText("Hôtel Du Port");
  await expect(carte).toContainText("En attente");
  await expect(carte).toContainText("Suite Junior · 2 nuits · départ 22/11");
  expect(
    await carte.locator(".qs-barre i").evaluateAll((parts) => parts.map((part) => part.style.width)),
  ).toEqual(["33%", "34%"]);
  await toucherDeuxFois(page.getByRole("button", { name: "Payer" }));
  await expect(page).toHaveURL(/#\/sejour\/HP01\/A1\?payer=1$/);
  await repondre();
  const haut = () =>
    page.locator("#app #qs-payer").evaluate((bloc) => Math.round(bloc.getBoundingClientRect().top));
  await expect.poll(haut).toBe(70);
  await completer();
  await expect(page.locator("#app #qs-complet .lignes")).toBeVisible();
  await expect.poll(haut).toBe(70);
  const bloc = page.getByRole("group", { name: "Payer ma réservation" });
  await expect(bloc).toBeFocused();
  await application.rafraichir();
  expect(await haut()).toBe(70);
  await expect(bloc).toBeFocused();
  // After Back, the page is where the traveller was reading, not at the payment block.
  const fin = page.getByRole("link", { name: "Voir l’établissement" });
  await fin.click();
  await expect(page.locator("#app .qp-ftete")).toBeVisible();
  await page.goBack();
  await expect(page.locator("#app #qs-complet .lignes")).toBeVisible();
  await page.waitForTimeout(500);
  await expect(fin).toBeInViewport({ timeout: 1 });
  await page.goBack();
  await expect(page).toHaveURL(/#\/sejours$/);
});

test("une déclaration dit ce qui lui manque, dans l’ordre", async ({ page, serveur, application }) => {
  await ouvrirA1(application, serveur.monde, { total: 75_450 });
  const montant = page.locator("#app").getByPlaceholder("Montant en FCFA");
  const erreur = page.locator(ERREUR);
  const bouton = page.getByRole("button", { name: "J’ai payé, déclarer ce paiement" });
  // The button looks disabled, but the keyboard can press it to learn what is missing.
  await bouton.press("Enter");
  await expect(erreur).toHaveText("Lisez et acceptez d’abord les conditions d’annulation.");
  await accepterConditions(page);
  await bouton.press("Enter");
  await expect(erreur).toHaveText("Enregistrez d’abord le numéro qui va payer.");
  const numero = page.locator("#app").getByLabel("Numéro qui va payer");
  const enregistrer = page.getByRole("button", { name: "Enregistrer" });
  await numero.fill("12");
  await enregistrer.click();
  // The error message is tied to its field, which takes the focus. A refresh keeps the message.
  await expect(numero).toBeFocused();
  await numero.blur();
  await application.rafraichir();
  await expect(numero).toHaveAccessibleDescription("Indiquez un numéro de téléphone valide.");
  await expect(erreur).toBeInViewport();
  await numero.fill("07 07 48 21 30");
  await expect(numero).toHaveAccessibleDescription("");
  await enregistrer.click();
  await expect(page.getByText("Numéro enregistré.")).toBeVisible();
  // A number that is changed must be recorded again before paying.
  await numero.fill("0707");
  await expect(page.getByText("Numéro enregistré.")).toBeHidden();
  await bouton.press("Enter");
  await expect(erreur).toHaveText("Enregistrez d’abord le numéro qui va payer.");
  await numero.fill("0707482130");
  for (const [tape, message] of [
    ["99", "Indiquez le montant payé (100 FCFA au moins)."],
    ["", "Indiquez le montant payé (100 FCFA au moins)."],
    ["75451", "Le montant dépasse le reste à payer (75 450 FCFA)."],
  ] as const) {
    await montant.fill(tape);
    await bouton.click();
    await expect(erreur).toHaveText(message);
  }
  await page.getByRole("button", { name: "Moitié" }).click();
  await expect(montant).toHaveValue("37700");
  expect(serveur.journal.filter(({ route }) => route.endsWith("/paiements"))).toHaveLength(0);
});

test("un paiement déclaré ne se déclare pas deux fois", async ({ page, serveur, application }) => {
  const { reservation, montant } = await preparerPaiement({ page, serveur, application });
  const cles = () =>
    serveur.journal
      .filter(({ route }) => route.endsWith("/paiements"))
      .map(({ entetes }) => entetes["idempotency-key"]);
  serveur.perturber(`POST ${ROUTE}/paiements`, { reseau: "coupe", fois: 2 });
  serveur.perturber(`GET ${ROUTE}`, { reseau: "coupe" });
  await declarerEnVain(page, montant);
  await application.rafraichir();
  await declarer(page);
  await expect.poll(() => cles().length).toBe(2);
  await expect(page.locator(ERREUR)).toHaveText("Serveur injoignable : rien n’a été envoyé.");
  await montant.fill("6000");
  serveur.perturber(`GET ${ROUTE}`, {});
  // The first amount had reached the server: its success shows, and the new amount stays in the field.
  const succes = page
    .locator("#app")
    .getByText("Paiement déclaré : l’établissement le vérifie avant de le valider.");
  await expect(succes).toBeVisible();
  await expect(page.locator("#app")).toContainText("Mes paiements");
  await expect(montant).toHaveValue("6000");
  // The warning stays while the traveller types, and when they leave the page and come back: one more tap on the
  // button would declare a second payment.
  const doublon = page.locator(ERREUR).getByText("Votre premier paiement est déjà déclaré");
  await expect(doublon).toBeVisible();
  await page.locator("#app").getByPlaceholder("Référence de la transaction").pressSequentially("TX");
  await expect(doublon).toBeVisible();
  await page.getByRole("link", { name: "Séjours" }).click();
  await page.locator("#app .qs-carte").click();
  await expect(doublon).toBeVisible();
  expect(reservation.suite.paiements.map((declare) => declare.montant)).toEqual([5000]);
  serveur.perturber(`GET ${ROUTE}`, { reseau: "coupe", fois: 1 });
  await declarer(page);
  await expect(succes).toBeVisible();
  await expect(montant).toHaveValue("");
  const [premiere, seconde, troisieme] = cles();
  expect(premiere).toMatch(/^qs-p-[\da-f]{24}$/);
  expect(seconde).toBe(premiere);
  expect(troisieme).not.toBe(premiere);
  await application.rafraichir();
  await expect(succes).toBeVisible();
  await expect(page.locator("#app")).toContainText("Mes paiements");
  expect(reservation.suite.paiements.map((declare) => declare.montant)).toEqual([6000, 5000]);
  // One more tap asks for another amount, and still says that this one is declared: the traveller won't pay it again.
  await declarer(page);
  await expect(page.locator(ERREUR)).toHaveText("Indiquez le montant payé (100 FCFA au moins).");
  await expect(succes).toBeVisible();
  await page.getByRole("link", { name: "Séjours" }).click();
  await page.locator("#app .qs-carte").click();
  await expect(page.locator("#app #qs-payer")).toBeVisible();
  await expect(succes).toHaveCount(0);
});

test("un paiement se dit en vérification tant qu’il l’est, lui", async ({ page, serveur, application }) => {
  const { reservation, montant } = await preparerPaiement({ page, serveur, application });
  const succes = page.locator("#app .qs-succes");
  // Another payment is being checked during the whole test.
  reservation.suite.paiements.push(paiement("autre", 7000, "DECLARE"));
  for (const [somme, statut] of [
    ["5000", "REJETE"],
    ["6000", "VALIDE"],
  ] as const) {
    await montant.fill(somme);
    await declarer(page);
    await expect(montant).toHaveValue("");
    await application.rafraichir();
    await expect(succes).toContainText("Paiement déclaré");
    const declare = reservation.suite.paiements.find((fait) => fait.montant === Number(somme));
    Object.assign(declare ?? {}, { statut });
    await application.rafraichir();
    await expect(succes).toHaveCount(0);
  }

  // Once all is paid, the form is gone: the page shows its top, where the new state is.
  await declarer(page);
  await expect(page.locator(ERREUR)).toHaveText("Indiquez le montant payé (100 FCFA au moins).");
  await page.getByRole("button", { name: "Tout le reste" }).click();
  await expect(page.locator(ERREUR)).toHaveCount(0);
  await declarer(page);
  await expect(page.locator("#app .qs-tete")).toBeInViewport({ ratio: 1 });
  await expect(succes).toBeInViewport();
});

test("le numéro qui va payer est celui qui se lit, d’une visite à l’autre", async ({
  page,
  serveur,
  application,
}) => {
  await preparerPaiement({ page, serveur, application });
  const numero = page.locator("#app").getByLabel("Numéro qui va payer");
  const payeur = page.locator("#app .qs-payeur").first();
  await expect(payeur).toHaveText("0707482130");
  await numero.fill("0101010101");
  await expect(payeur).toHaveText("numéro indiqué");
  await page.getByRole("link", { name: "Séjours" }).click();
  await page.locator("#app .qs-carte").click();
  await expect(numero).toHaveValue("0707482130");
  await expect(payeur).toHaveText("0707482130");
});

test("un paiement se reconnaît même si sa référence revient écrite autrement, et parmi ses pareils", async ({
  page,
  serveur,
  application,
}) => {
  serveur.regler(new Date("2026-11-18T09:00:00")); // an hour after the first payment
  const premier = paiement("premier", 5000, "DECLARE");
  const semis = { numero: "0707482130", paiements: [premier] };
  const { paiements } = (await ouvrirA1(application, serveur.monde, {}, semis)).suite;
  await accepterConditions(page);
  const montant = page.locator("#app").getByPlaceholder("Montant en FCFA");
  await montant.fill("5000");
  await page.locator("#app").getByPlaceholder("Référence de la transaction").fill("tx 12a");
  const accepter = retenir(page, serveur, `POST ${ROUTE}/paiements`, { reseau: "coupe" });
  serveur.perturber(`GET ${ROUTE}`, { reseau: "coupe" });
  await declarer(page);
  await accepter();
  await expect(page.locator(ERREUR)).toBeVisible();
  Object.assign(paiements[0] ?? {}, { reference: "TX12A" });
  serveur.perturber(`GET ${ROUTE}`, {});
  const succes = page.locator("#app .qs-succes");
  await expect(succes).toContainText("Paiement déclaré");
  await expect(montant).toHaveValue("");
  premier.statut = "VALIDE";
  await application.rafraichir();
  await expect(succes).toBeVisible();
  Object.assign(paiements[0] ?? {}, { statut: "VALIDE" });
  await application.rafraichir();
  await expect(succes).toHaveCount(0);
});

test("un paiement dit perdu se retrouve dès que l’écran le montre", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page);
  const { montant } = await preparerPaiement({ page, serveur, application });
  serveur.perturber(`POST ${ROUTE}/paiements`, { reseau: "coupe" });
  serveur.perturber(`GET ${ROUTE}`, { reseau: "coupe" });
  await declarerEnVain(page, montant);
  // After many answers of other routes, the payment itself is hardly looked for any more.
  await page.evaluate(async () => {
    const outils = window.QUORVEL_APP_CLIENT?.outils;
    for (let fois = 0; fois < 40; fois++) await outils?.appeler("GET", "clients/moi/codes");
  });
  serveur.perturber(`GET ${ROUTE}`, {});
  await page.getByRole("link", { name: "Séjours" }).click();
  await page.locator("#app .qs-carte").click();
  await expect(page.locator("#app").getByText("Paiement déclaré : l’établissement")).toBeVisible();
  await expect(page.locator(ERREUR)).toHaveCount(0);
});

test("un paiement retrouvé quand le doigt va sur le bouton ne se déclare pas deux fois", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page);
  const { reservation, montant } = await preparerPaiement({ page, serveur, application });
  serveur.perturber(`POST ${ROUTE}/paiements`, { reseau: "coupe", fois: 1 });
  serveur.perturber(`GET ${ROUTE}`, { reseau: "coupe" });
  await declarerEnVain(page, montant);
  await page.locator("#app").getByPlaceholder("Référence de la transaction").fill("TX1");
  serveur.perturber(`GET ${ROUTE}`, {});
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.appeler("GET", "clients/moi/codes"));
  const doublon = page.locator(ERREUR).getByText("Votre premier paiement est déjà déclaré");
  await expect(doublon).toBeVisible();
  await declarer(page);
  expect(await doublon.isVisible()).toBe(true);
  // Once the warning has been read, a tap declares a second payment.
  await page.clock.runFor(1000);
  expect(reservation.suite.paiements).toHaveLength(1);
  await declarer(page);
  await expect.poll(() => reservation.suite.paiements.length).toBe(2);
});

test("un envoi jamais parti ne se dit plus une fois sa saisie effacée", async ({
  page,
  serveur,
  application,
}) => {
  const { montant } = await preparerPaiement({ page, serveur, application });
  const jamaisParti = { reseau: "coupe", reponse: { http: 503, success: false } } as const;
  serveur.perturber(`POST ${ROUTE}/paiements`, jamaisParti);
  await declarerEnVain(page, montant);
  const revenir = async () => {
    await page.getByRole("link", { name: "Séjours" }).click();
    await page.locator("#app .qs-carte").click();
    await expect(page.locator("#app #qs-complet .lignes")).toBeVisible();
  };
  await revenir();
  await expect(page.locator(ERREUR)).toContainText("Envoi resté sans réponse");
  await montant.fill("");
  await revenir();
  await expect(page.locator(ERREUR)).toHaveCount(0);
});

test("l’accord aux frais ne vaut que pour ces frais, et « Garder ma réservation » oublie la demande", async ({
  page,
  serveur,
  application,
}) => {
  await ouvrirA1(
    application,
    serveur.monde,
    {},
    { numero: "0707482130", paiements: [paiement("p1", 20_000, "VALIDE")] },
  );
  const feuille = page.getByRole("dialog");
  const ouvrir = page.getByRole("button", { name: "Demander l’annulation et le remboursement" });
  const accord = feuille.getByRole("checkbox");
  await accepterConditions(page);
  await page.getByRole("button", { name: "Moitié" }).click();
  const accepter = retenir(page, serveur, `POST ${ROUTE}/paiements`);
  await declarer(page);
  await ouvrir.click();
  await feuille.getByRole("button", { name: "Voyage annulé" }).click();
  await accord.check();
  await page.keyboard.press("Escape");
  await ouvrir.click();
  await expect(accord).toBeChecked();
  // The payment raises the fee while the window shows the old one: nothing is sent before the new one is accepted.
  await accepter();
  await expect(page.locator("#app")).toContainText("− 7\u00a0350\u00a0FCFA");
  await feuille.getByRole("button", { name: "Envoyer ma demande" }).click();
  await expect(feuille.getByRole("alert")).toHaveText(
    "Les frais ont changé : vérifiez-les, puis acceptez-les.",
  );
  await expect(feuille).toContainText("− 7\u00a0350\u00a0FCFA");
  await expect(accord).not.toBeChecked();
  await expect(feuille.getByLabel("Motif", { exact: true })).toHaveValue("Voyage annulé");
  await feuille.getByRole("button", { name: "Garder ma réservation" }).click();
  await ouvrir.click();
  await expect(feuille.getByLabel("Motif", { exact: true })).toHaveValue("");
});

test("la même somme payée deux fois : la seconde, perdue, n’est pas prise pour la première", async ({
  page,
  serveur,
  application,
}) => {
  const { reservation, montant } = await preparerPaiement({ page, serveur, application });
  serveur.perturber(`GET ${ROUTE}`, { reseau: "coupe" });
  await montant.fill("5000");
  await declarer(page);
  await expect(montant).toHaveValue("");
  await montant.fill("5000");
  const refus = { http: 422, success: false, message: "Ce compte est fermé." };
  serveur.perturber(`POST ${ROUTE}/paiements`, { reseau: "coupe", reponse: refus, fois: 1 });
  await declarer(page);
  await expect(page.locator(ERREUR)).toHaveText("Serveur injoignable : rien n’a été envoyé.");
  // The first payment's success message must be gone: the traveller would take it for the second payment's.
  await expect(page.locator("#app .qs-succes")).toHaveCount(0);
  serveur.perturber(`GET ${ROUTE}`, {});
  serveur.perturber(`POST ${ROUTE}/paiements`, { reponse: refus });
  await declarer(page);
  await expect(page.locator(ERREUR)).toHaveText(refus.message);
  await expect(montant).toHaveValue("5000");
  expect(reservation.suite.paiements).toHaveLength(1);
});

test("un paiement quitté avant sa réponse se retrouve, et son échec se dit", async ({
  page,
  serveur,
  application,
}) => {
  const { reservation, montant } = await preparerPaiement({ page, serveur, application });
  await montant.fill("5000");
  const refus = { http: 422, success: false, message: "Ce compte est fermé." };
  const refuser = retenir(page, serveur, `POST ${ROUTE}/paiements`, { reponse: refus });
  await declarer(page);
  await page.getByRole("link", { name: "Accueil" }).last().click();
  await refuser();
  const annonce = page.getByRole("dialog", { name: "Paiement non déclaré" });
  await expect(annonce).toContainText(refus.message);
  await annonce.getByRole("button", { name: "Revenir à ma réservation" }).click();
  await expect(page.locator(ERREUR)).toBeInViewport();
  await expect(montant).toHaveValue("5000");

  const revenir = async () => {
    await page.getByRole("link", { name: "Séjours" }).click();
    await page.locator("#app .qs-carte").click();
  };
  await revenir();
  await expect(montant).toHaveValue("5000");
  await expect(page.locator(ERREUR)).toBeHidden();

  const accepter = retenir(page, serveur, `POST ${ROUTE}/paiements`);
  await declarer(page);
  await revenir();
  await expect(page.locator("#app .qs-declarer")).toBeDisabled();
  await accepter();
  await expect(page.locator("#app .qs-succes")).toBeVisible();
  await expect(montant).toHaveValue("");
  expect(reservation.suite.paiements).toHaveLength(1);
});

test("un paiement en route se retrouve, même si un autre envoi a sa réponse avant lui", async ({
  page,
  serveur,
  application,
}) => {
  const { reservation, montant } = await preparerPaiement({ page, serveur, application });
  await montant.fill("5000");
  const accepter = retenir(page, serveur, `POST ${ROUTE}/paiements`);
  await declarer(page);
  await page.locator("#app").getByLabel("Numéro qui va payer").fill("0707000000");
  await page.getByRole("button", { name: "Modifier" }).click();
  await expect(page.getByText("Numéro enregistré.")).toBeVisible();
  await page.getByRole("link", { name: "Séjours" }).click();
  await page.locator("#app .qs-carte").click();
  await expect(montant).toHaveValue("5000");
  await expect(page.locator("#app .qs-declarer")).toBeDisabled();
  await accepter();
  await expect(page.locator("#app .qs-succes")).toContainText("Paiement déclaré");
  expect(reservation.suite.paiements).toHaveLength(1);
});

test("un paiement validé avant d’être retrouvé se lit aussitôt parmi les autres", async ({
  page,
  serveur,
  application,
}) => {
  const { reservation, montant } = await preparerPaiement({ page, serveur, application });
  let lectures = 0;
  await page.route("**/reservations/HP01/A1", (requete) =>
    lectures-- > 0 ? requete.continue() : requete.abort(),
  );
  serveur.perturber(`POST ${ROUTE}/paiements`, { reseau: "coupe" });
  await declarerEnVain(page, montant);
  for (const declare of reservation.suite.paiements) declare.statut = "VALIDE";
  // The form is emptied and nothing is waiting any more: only the list says that the hotel has this payment.
  lectures = 1;
  await declarer(page);
  await expect(montant).toHaveValue("");
  await expect(page.locator("#app .ligne-liste")).toContainText("5 000 FCFA");
});

test("un paiement validé pendant qu’on le retrouve se lit validé", async ({ page, serveur, application }) => {
  const { reservation, montant } = await preparerPaiement({ page, serveur, application });
  const lectures = () => serveur.journal.filter(({ route }) => route.endsWith("/HP01/A1")).length;
  const avant = lectures();
  const livrer = await retarder(page, "reservations/HP01/A1");
  serveur.perturber(`POST ${ROUTE}/paiements`, { reseau: "coupe" });
  await montant.fill("5000");
  await declarer(page);
  await expect.poll(lectures).toBeGreaterThan(avant);
  for (const declare of reservation.suite.paiements) declare.statut = "VALIDE";
  livrer();
  await expect(page.locator("#app .ligne-liste")).toContainText("Validé");
});

test("un paiement retrouvé reste dit, même si le voyageur a interrompu un rafraîchissement en le tapant", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page);
  const { montant } = await preparerPaiement({ page, serveur, application });
  const copie = page.locator("main[aria-hidden]");
  await page.locator(":focus").blur();
  await page.clock.runFor(30_000);
  await copie.waitFor({ state: "attached" });
  await montant.fill("5000");
  serveur.perturber(`POST ${ROUTE}/paiements`, { reseau: "coupe", fois: 1 });
  await declarer(page);
  await expect(montant).toHaveValue("");
  // The next refresh must not use what the interrupted one had read, before the payment.
  await page.clock.runFor(300);
  await copie.waitFor({ state: "attached" });
  await expect(async () => {
    await page.clock.runFor(200);
    await expect(copie).toHaveCount(0, { timeout: 100 });
  }).toPass();
  await expect(page.locator("#app .qs-succes")).toContainText("Paiement déclaré");
});

test("un refus qui arrive pendant un rafraîchissement se lit, et le bouton revient", async ({
  page,
  serveur,
  application,
}) => {
  await ouvrirA1(application, serveur.monde, {}, { numero: "0707" });
  await accepterConditions(page);
  await page.getByRole("button", { name: "Moitié" }).click();
  const refuser = retenir(page, serveur, `POST ${ROUTE}/paiements`, {
    reponse: { http: 409, success: false, message: "Ce compte est fermé." },
  });
  await declarer(page);
  const passe = application.rafraichir();
  await page.locator("main[aria-hidden]").waitFor({ state: "attached" });
  await refuser();
  await passe;
  await expect(page.locator(ERREUR)).toHaveText("Ce compte est fermé.");
  await expect(page.getByRole("button", { name: "J’ai payé, déclarer ce paiement" })).toBeEnabled();
});

test("le compte d’un établissement n’apporte ni script ni ressource", async ({
  page,
  serveur,
  application,
}) => {
  semerA1(serveur.monde, {}, { numero: "0707" });
  const caisse = serveur.monde.caisses.get("HP01");
  const [wave, orange] = caisse?.comptes ?? [];
  if (!wave || !orange) throw new Error("Comptes non semés.");
  Object.assign(wave, { lien: "java\tscript:alert(1)", couleur: "url(https://ailleurs.example/x)" });
  orange.lien = "orange-money://payer?a=1";
  await application.entrer(A1);
  await accepterConditions(page);
  const cartes = page.locator(".qs-compte");
  await expect(cartes.nth(0)).toContainText("Ouvrez Wave, puis payez depuis le 0707.");
  await expect(cartes.nth(0).getByRole("link")).toHaveCount(0);
  expect(await cartes.nth(0).getAttribute("style")).toBeNull();
  await cartes.nth(1).getByRole("button").click();
  await expect(cartes.nth(1)).toContainText("Touchez le bouton, puis payez depuis le 0707.");
  const ouvrir = cartes.nth(1).getByRole("link", { name: "Ouvrir Orange Money" });
  await expect(ouvrir).toHaveAttribute("href", "orange-money://payer?a=1");
  await expect(ouvrir).toHaveAttribute("rel", /noopener/);
});

test("annuler sans avoir payé : la même clé jusqu’au bout d’une feuille", async ({
  page,
  serveur,
  application,
}) => {
  const reservation = await ouvrirA1(application, serveur.monde);
  const ouvrir = page.locator("#app #qs-annulation").getByRole("button", { name: "Annuler ma réservation" });
  const confirmer = page.getByRole("button", { name: "Confirmer l’annulation" });
  const cles = () =>
    serveur.journal
      .filter(({ route }) => route.endsWith("/annulation"))
      .map(({ entetes }) => entetes["idempotency-key"]);
  serveur.perturber(`POST ${ROUTE}/annulation`, {
    reponse: { http: 503, success: false },
    fois: 3,
  });
  await ouvrir.click();
  await confirmer.click();
  await expect(page.getByRole("dialog").getByRole("alert")).toHaveText(
    "La demande n’a pas abouti. Réessayez.",
  );
  await confirmer.click();
  await expect.poll(() => cles().length).toBe(2);
  await page.getByRole("button", { name: "Garder ma réservation" }).click();
  await ouvrir.click();
  await confirmer.click();
  await expect.poll(() => cles().length).toBe(3);
  const [premiere, seconde, troisieme] = cles();
  expect(seconde).toBe(premiere);
  expect(troisieme).not.toBe(premiere);
  await expect(confirmer).toBeEnabled();
  await page.getByPlaceholder("Motif (facultatif)").fill("Imprévu");
  await confirmer.click();
  await expect(page.locator("#app .qs-tete")).toContainText("Annulée");
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect(page.locator("#app #qs-complet .lignes")).toBeVisible();
  expect(await page.evaluate(() => scrollY)).toBe(0);
  expect(reservation.motif).toBe("Annulée par le client : Imprévu");
});

test("une annulation refusée depuis qu’un paiement est validé laisse place à la demande de remboursement", async ({
  page,
  serveur,
  application,
}) => {
  const { suite } = await ouvrirA1(application, serveur.monde);
  await page.locator("#app").getByRole("button", { name: "Annuler ma réservation" }).click();
  suite.paiements.push(paiement("p1", 20_000, "VALIDE"));
  const refuser = retenir(page, serveur, `POST ${ROUTE}/annulation`);
  await page.getByRole("button", { name: "Confirmer l’annulation" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Fermer" }).click();
  await refuser();
  await page.getByRole("dialog").getByRole("button", { name: "Compris" }).click();
  await page.getByRole("button", { name: "Demander l’annulation et le remboursement" }).click();
  await expect(page.getByRole("dialog", { name: "Demande d’annulation" })).toBeVisible();
});

test("une demande refusée depuis que le paiement l’est ne rouvre que la fenêtre qu’il faut", async ({
  page,
  serveur,
  application,
}) => {
  const verse = paiement("p1", 20_000, "DECLARE");
  const reservation = await ouvrirA1(
    application,
    serveur.monde,
    {},
    { numero: "07074821", paiements: [verse] },
  );
  const feuille = page.getByRole("dialog");
  const annuler = page.locator("#app #qs-annulation").getByRole("button", { name: "Annuler ma réservation" });
  await page.getByRole("button", { name: "Demander l’annulation et le remboursement" }).click();
  await feuille.getByRole("button", { name: "Voyage annulé" }).click();
  await feuille.getByRole("checkbox").check();
  const refuser = retenir(page, serveur, `POST ${ROUTE}/annulation/demande`);
  await feuille.getByRole("button", { name: "Envoyer ma demande" }).click();
  await feuille.getByRole("button", { name: "Fermer" }).click();
  verse.statut = "REJETE";
  await refuser();
  await feuille.getByRole("button", { name: "Compris" }).click();
  await annuler.click();
  const confirmer = feuille.getByRole("button", { name: "Confirmer l’annulation" });

  // The stay begins while the traveller is on another screen: nothing can be cancelled any more.
  const refuserEncore = retenir(page, serveur, `POST ${ROUTE}/annulation`);
  await confirmer.click();
  await feuille.getByRole("button", { name: "Fermer" }).click();
  await page.getByRole("link", { name: "Accueil" }).last().click();
  reservation.etat = "EN_SEJOUR";
  await refuserEncore();
  await feuille.getByRole("button", { name: "Revenir à ma réservation" }).click();
  await expect(page.locator("#app #qs-complet .lignes")).toBeVisible();
  await expect(feuille).toHaveCount(0);
});

test("demander un remboursement, puis le retirer", async ({ page, serveur, application }) => {
  const reservation = await ouvrirA1(
    application,
    serveur.monde,
    {},
    { numero: "0707482130", paiements: [paiement("p1", 20_000, "VALIDE")] },
  );
  await page.getByRole("button", { name: "Demander l’annulation et le remboursement" }).click();
  const feuille = page.getByRole("dialog");
  await expect(feuille).toContainText("Frais (12,5 % fixés par l’établissement)");
  const envoyer = feuille.getByRole("button", { name: "Envoyer ma demande" });
  // What is missing is outside what the window shows: a tap on the button brings it into view.
  await page.setViewportSize({ width: 360, height: 640 });
  await feuille.getByRole("checkbox").check();
  await envoyer.tap({ force: true });
  await expect(feuille.getByLabel("Motif", { exact: true })).toBeInViewport({ ratio: 1 });
  await feuille.getByRole("checkbox").uncheck();
  await feuille.getByRole("button", { name: "Voyage annulé" }).click();
  await expect(envoyer).toBeDisabled();
  await envoyer.tap({ force: true });
  await expect(feuille.getByText("J’accepte que les frais")).toBeInViewport({ ratio: 1 });
  await feuille.getByRole("checkbox").check();
  await expect(envoyer).toBeEnabled();
  await feuille.getByPlaceholder("0700000000").fill("07 07 0");
  await expect(envoyer).toBeDisabled();
  await feuille.getByPlaceholder("0700000000").fill("07 07 07 07");
  serveur.perturber(`POST ${ROUTE}/annulation/demande`, { reseau: "coupe", fois: 1 });
  serveur.perturber(`GET ${ROUTE}`, { reseau: "coupe" });
  await envoyer.click();
  await expect(feuille.getByRole("alert")).toHaveText("Serveur injoignable : rien n’a été envoyé.");
  await expect(feuille.getByRole("alert")).toBeInViewport({ ratio: 1 });
  await envoyer.click();
  await expect(feuille).toHaveCount(0);
  serveur.perturber(`GET ${ROUTE}`, {});
  expect(reservation.suite.demande).toMatchObject({
    motif: "Voyage annulé",
    numero_remboursement: "07070707",
  });
  const bloc = page.locator("#app #qs-annulation");
  await expect(bloc.locator(".ici")).toContainText("Vérification");

  const annonces: string[] = [];
  page.on("dialog", (boite) => {
    annonces.push(boite.message());
    void boite.accept();
  });
  serveur.perturber(`POST ${ROUTE}/annulation/retrait`, { reponse: { http: 409, success: false }, fois: 1 });
  const retirer = bloc.getByRole("button", { name: "Retirer ma demande" });
  await retirer.click();
  await expect.poll(() => annonces.at(-1)).toBe("La demande n’a pas abouti. Réessayez.");
  await retirer.click();
  await expect(bloc.getByRole("button", { name: "Demander l’annulation" })).toBeVisible();
});

test("ce qui s’est dit perdu se montre de soi-même une fois retrouvé", async ({
  page,
  serveur,
  application,
}) => {
  const { suite } = semerA1(
    serveur.monde,
    {},
    { numero: "0707482130", paiements: [paiement("p1", 20_000, "VALIDE")] },
  );
  const annonces: string[] = [];
  page.on("dialog", (boite) => {
    annonces.push(boite.message());
    void boite.accept();
  });
  const couper = (action: string) => {
    serveur.perturber(`POST ${ROUTE}/annulation${action}`, { reseau: "coupe", fois: 1 });
    serveur.perturber(`GET ${ROUTE}`, { reseau: "coupe" });
  };
  const retablir = () => serveur.perturber(`GET ${ROUTE}`, {});
  await application.entrer(A1);

  const feuille = page.getByRole("dialog");
  const numero = feuille.getByPlaceholder("0700000000");
  const demander = page.getByRole("button", { name: "Demander l’annulation et le remboursement" });
  await demander.click();
  await feuille.getByRole("button", { name: "Voyage annulé" }).click();
  await feuille.getByRole("checkbox").check();
  couper("/demande");
  await feuille.getByRole("button", { name: "Envoyer ma demande" }).click();
  await expect(feuille.getByRole("alert")).toHaveText("Serveur injoignable : rien n’a été envoyé.");
  // The traveller changes the refund number, but the request sent had the old one.
  await feuille.getByRole("button", { name: "Fermer" }).click();
  await demander.click();
  await numero.fill("0102030405");
  retablir();
  await expect(feuille).toHaveCount(0);
  expect(annonces.at(-1)).toContain("avec un remboursement sur le 0707482130");

  const retirer = page.getByRole("button", { name: "Retirer ma demande" });
  couper("/retrait");
  await retirer.click();
  await expect.poll(() => annonces.at(-1)).toBe("Serveur injoignable.");
  retablir();
  await expect(page.getByRole("button", { name: "Demander l’annulation" })).toBeVisible();
  expect(suite.demande?.statut).toBe("RETIREE");

  suite.paiements.length = 0;
  await application.rafraichir();
  // Refresh again, to show what the tabs have just read. No refresh runs by itself while the window below is open.
  await application.rafraichir();
  const annuler = page.locator("#app #qs-annulation").getByRole("button", { name: "Annuler ma réservation" });
  const confirmer = feuille.getByRole("button", { name: "Confirmer l’annulation" });
  await annuler.click();
  couper("");
  await confirmer.click();
  await expect(feuille.getByRole("alert")).toHaveText("Serveur injoignable : rien n’a été annulé.");
  await feuille.getByRole("button", { name: "Garder ma réservation" }).click();
  retablir();
  await expect(page.locator("#app .qs-tete")).toContainText("Annulée");
});

test("un paiement refusé est seul à montrer un motif, et un séjour sans code QR n’en dessine pas", async ({
  page,
  serveur,
  application,
}) => {
  const paiements = (["VALIDE", "REJETE"] as const).map((statut) => ({
    ...paiement(statut, 10_000, statut),
    motif: `motif ${statut}`,
  }));
  await ouvrirA1(application, serveur.monde, { qr: "" }, { paiements });
  await expect(page.locator("#app .ligne-liste em")).toHaveText(["Motif : motif REJETE"]);
  await expect(page.getByRole("img", { name: "Code QR" })).toHaveCount(0);
});

test("un séjour sans chambre dit quand elle vient, tant qu’elle est attendue", async ({
  page,
  serveur,
  application,
}) => {
  const reservation = await ouvrirA1(application, serveur.monde);
  await page.getByRole("tab", { name: "Hébergement" }).click();
  const chambre = page.locator("#app #qs-contenu").getByText(/^Attribuée/);
  await expect(chambre).toHaveText("Attribuée à la confirmation");
  for (const [etat, textes] of [
    ["CONFIRMEE", ["Attribuée à l’arrivée"]],
    ["ANNULEE", []],
  ] as const) {
    reservation.etat = etat;
    await application.rafraichir();
    await expect(chambre).toHaveText([...textes]);
  }
});

test("une réclamation acceptée se dit envoyée même si la suite ne répond plus", async ({
  page,
  serveur,
  application,
}) => {
  const reservation = await ouvrirA1(application, serveur.monde, { etat: "EN_SEJOUR" });
  await page.getByRole("tab", { name: "Réclamation" }).click();
  const objet = page.locator("#app").getByPlaceholder("Objet (ex. : climatisation en panne)");
  const description = page.locator("#app").getByPlaceholder("Décrivez le problème");
  const envoyer = page.getByRole("button", { name: "Envoyer la réclamation" });
  await objet.fill("Eau ");
  await description.fill("Non ");
  await envoyer.click();
  await expect(page.locator(ERREUR)).toHaveText("Indiquez un objet et une description.");
  await description.fill("Pas d’eau chaude.");
  serveur.perturber(`POST ${ROUTE}/reclamations`, { reseau: "coupe", fois: 1 });
  serveur.perturber(`GET ${ROUTE}/complet`, { reseau: "coupe" });
  await envoyer.click();
  await expect(page.locator(ERREUR)).toHaveText("Serveur injoignable.");
  await envoyer.click();
  await expect(page.getByText("Réclamation envoyée.")).toBeVisible();
  await expect(objet).toHaveValue("");
  await expect(page.getByText("Aucune réclamation pour ce séjour.")).toHaveCount(0);
  expect(reservation.suite.reclamations).toHaveLength(1);
  await application.rafraichir();
  await expect(page.getByText("Réclamation envoyée.")).toBeVisible();
  // One more tap asks for another claim, and still says that this one was sent: the traveller won't write it again.
  await envoyer.click();
  await expect(page.locator(ERREUR)).toHaveText("Indiquez un objet et une description.");
  await expect(page.getByText("Réclamation envoyée.")).toBeVisible();
  // On the next visit, this message is gone: the tab must not say meanwhile that there is no claim.
  const livrer = retenir(page, serveur, `GET ${ROUTE}/complet`);
  await page.getByRole("link", { name: "Séjours" }).click();
  await page.locator("#app .qs-carte").click();
  const detail = page.locator("#app #qs-complet");
  await expect(detail).toContainText("Chargement…");
  await livrer();
  await expect(detail).toContainText("Pas d’eau chaude.");
});

test("le détail d’un séjour qui ne vient pas se redemande, d’un geste ou de lui-même", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page);
  const detail = page.locator("#qs-complet");
  for (const parGeste of [true, false]) {
    serveur.perturber(`GET ${ROUTE}/complet`, { reponse: { http: 500, success: false }, fois: 1 });
    semerA1(serveur.monde);
    await (parGeste ? application.entrer("#/sejour/HP01/A1") : application.ouvrir("?2#/sejour/HP01/A1"));
    await expect(detail).toContainText("Détail indisponible.");
    // The focus in a field prevents refreshes. Android leaves it there once the keyboard is closed.
    await page.locator("#app #qs-payer input").first().focus();
    if (parGeste) await detail.getByRole("button", { name: "Réessayer" }).click();
    await expect(async () => {
      await page.clock.runFor(1000);
      await expect(detail.locator(".lignes")).toBeVisible({ timeout: 100 });
    }).toPass();
  }
});

for (const revenu of [true, false]) {
  test(`ce qui restait à payer ne se lit plus sous un séjour payé depuis, ${revenu ? "au retour" : "sur place"}`, async ({
    page,
    serveur,
    application,
  }) => {
    const { suite } = await ouvrirA1(application, serveur.monde, { etat: "EN_SEJOUR" });
    const detail = page.locator("#app #qs-complet");
    const reclamation = page.getByRole("tab", { name: "Réclamation" });
    await reclamation.click();
    await page.getByLabel("Objet", { exact: true }).fill("Porte");
    await page.getByRole("tab", { name: "Facturation" }).click();
    await expect(detail).toContainText(/Reste à payer97.500/);
    if (revenu) await page.getByRole("link", { name: "Séjours" }).click();
    suite.paiements.push(paiement("p1", 97_500, "VALIDE"));
    const perdre = retenir(page, serveur, `GET ${ROUTE}/complet`, { reseau: "coupe", fois: Infinity });
    await (revenu ? page.locator("#app .qs-carte").click() : application.rafraichir());
    if (revenu) await expect(detail).toContainText("Chargement…");
    await perdre();
    await expect(detail).toContainText("Serveur injoignable.");
    if (!revenu) {
      await reclamation.click();
      await expect(detail).toContainText("Serveur injoignable.");
    }
    serveur.perturber(`GET ${ROUTE}/complet`, {});
    await page.evaluate(() => dispatchEvent(new Event("online")));
    await reclamation.click();
    await expect(page.getByLabel("Objet", { exact: true })).toHaveValue("Porte");
    await page.getByRole("tab", { name: "Facturation" }).click();
    await expect(detail).toContainText(/Reste à payer0/);
  });
}

test("les mots ajoutés à une réclamation pendant son envoi restent, sous la main", async ({
  page,
  serveur,
  application,
}) => {
  const reservation = await ouvrirA1(application, serveur.monde, { etat: "EN_SEJOUR" });
  await page.getByRole("tab", { name: "Réclamation" }).click();
  await page.locator("#app").getByPlaceholder("Objet (ex. : climatisation en panne)").fill("Porte");
  const description = page.locator("#app").getByPlaceholder("Décrivez le problème");
  await description.fill("Elle ne ferme plus.");
  const repondre = retenir(page, serveur, `POST ${ROUTE}/reclamations`);
  await page.getByRole("button", { name: "Envoyer la réclamation" }).click();
  await description.press("End");
  await description.pressSequentially(" Venez");
  await repondre();
  await expect(page.locator(ERREUR)).toContainText("Votre première réclamation est déjà envoyée");
  await page.keyboard.type(" vite.");
  await expect(description).toHaveValue("Elle ne ferme plus. Venez vite.");
  await expect(page.locator(ERREUR)).toContainText("Votre première réclamation est déjà envoyée");
  expect(reservation.suite.reclamations).toMatchObject([{ description: "Elle ne ferme plus." }]);
});

test("ce qui est accepté après qu’on a ouvert un autre séjour ne touche pas à celui-ci", async ({
  page,
  serveur,
  application,
}) => {
  const autre = semerA1(serveur.monde, { etat: "EN_SEJOUR" });
  serveur.monde.reservations.set("B2", { ...structuredClone(autre), reference: "B2" });
  await application.entrer(A1);
  await page.getByRole("tab", { name: "Réclamation" }).click();
  await page.locator("#app").getByPlaceholder("Objet (ex. : climatisation en panne)").fill("Porte");
  await page.locator("#app").getByPlaceholder("Décrivez le problème").fill("Elle ne ferme plus.");
  const accepter = retenir(page, serveur, `POST ${ROUTE}/reclamations`);
  await page.getByRole("button", { name: "Envoyer la réclamation" }).click();
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/sejour/HP01/B2"));
  await expect(page.locator("#app #qs-complet .lignes")).toBeVisible();
  await accepter();
  await expect(page.locator("#app #qs-complet").getByRole("tab", { selected: true })).toHaveText("Détails");
  // Each request names its stay: otherwise, its route would begin with "complet" or "/complet".
  expect(serveur.journal.filter(({ route }) => /^\/?complet/.test(route))).toEqual([]);
});

test("les notes se gardent jusqu’à l’envoi, puis ne se changent plus", async ({
  page,
  serveur,
  application,
}) => {
  serveur.regler(new Date("2026-11-23T09:00:00"));
  const reservation = await ouvrirA1(
    application,
    serveur.monde,
    { etat: "TERMINEE" },
    { depart_constate: "2026-11-22 11:00:00" },
  );
  await page.getByRole("button", { name: "Noter mon séjour" }).click();
  const noter = (critere: string, note: number) =>
    page.getByRole("button", { name: `${critere} : ${note} sur 5`, exact: true }).click();
  await noter("Propreté", 5);
  await noter("Confort du lit", 4);
  await noter("Calme", 1);
  await noter("Calme", 1);
  await page.getByRole("button", { name: /^Accueil et service/ }).click();
  await noter("Réception", 2);
  const synthese = page.locator("#app .qs-synthese");
  await expect(synthese).toContainText("3,3/ 5Votre note globale · non envoyée");
  await expect(synthese).toContainText("Moyennement satisfait · expérience correcte3 points notés");
  await application.rafraichir();
  await page.getByRole("link", { name: "Séjours" }).click();
  // The arrow key draws the list again with its tabs: the focus goes to the new tab.
  await page.getByRole("tab", { name: "En cours" }).press("ArrowLeft");
  await expect(page.getByRole("tab", { name: "Historique", selected: true })).toBeFocused();
  await page.locator("#app .qs-carte").click();
  await expect(synthese).toContainText("3,3");
  await expect(page.getByRole("button", { name: "Réception : 2 sur 5" })).toHaveAttribute(
    "aria-pressed",
    "true",
  );
  await page.getByRole("button", { name: "Continuer vers le commentaire" }).click();
  page.on("dialog", (boite) => void boite.accept());
  serveur.perturber(`POST ${ROUTE}/evaluation`, { reseau: "coupe", fois: 1 });
  serveur.perturber(`GET ${ROUTE}/complet`, { reseau: "coupe" });
  await page.getByRole("button", { name: "Envoyer mon évaluation" }).click();
  await expect(page.locator(ERREUR)).toHaveText("Serveur injoignable : rien n’a été envoyé.");
  await page.getByRole("button", { name: "Envoyer mon évaluation" }).click();
  await expect(synthese).toContainText("Votre note globale★★★★★Moyennement");
  expect(reservation.suite.evaluation).toEqual({
    notes: { proprete: 5, lit: 4, reception: 2 },
    commentaire: null,
  });
  await page.getByRole("button", { name: /^Chambre/ }).click();
  await expect(page.locator("#app #qs-complet")).toContainText("Propreté★★★★★");
  await expect(page.getByRole("button", { name: /sur 5/ })).toHaveCount(0);
});

test("des notes changées après une réponse perdue ne se perdent pas sans un mot", async ({
  page,
  serveur,
  application,
}) => {
  serveur.regler(new Date("2026-11-23T09:00:00"));
  const reservation = await ouvrirA1(
    application,
    serveur.monde,
    { etat: "TERMINEE" },
    { depart_constate: "2026-11-22 11:00:00" },
  );
  await page.getByRole("tab", { name: "Commentaire" }).click();
  page.on("dialog", (boite) => void boite.accept());
  const champ = page.locator("#app #qs-commentaire");
  await champ.fill("Très bien");
  serveur.perturber(`POST ${ROUTE}/evaluation`, { reseau: "coupe", fois: 1 });
  serveur.perturber(`GET ${ROUTE}/complet`, { reseau: "coupe" });
  await page.getByRole("button", { name: "Envoyer mon évaluation" }).click();
  await expect(page.locator(ERREUR)).toHaveText("Serveur injoignable : rien n’a été envoyé.");
  await champ.fill("Plutôt bien");
  await champ.blur();
  // The first rating is found on the server before the changed one is sent.
  serveur.perturber(`GET ${ROUTE}/complet`, {});
  await expect(page.locator("#app .qs-citation")).toHaveText("Très bien");
  await expect(page.locator(ERREUR)).toContainText("sans vos changements");
  expect(reservation.suite.evaluation?.commentaire).toBe("Très bien");
});

test("le serveur ne montre ni ne change le séjour d’un autre", async ({ serveur, application }) => {
  const reservation = semerA1(serveur.monde, { compte: "quelqu’un d’autre" });
  const avant = structuredClone(reservation);
  const jeton = await application.connecter();
  const racine = `${serveur.racine}api/mobile/index.php/clients/moi/reservations`;
  const appeler = async (methode: string, suite: string) => {
    const reponse = await fetch(racine + suite, {
      method: methode,
      headers: { Authorization: `Bearer ${jeton}` },
      ...(methode === "POST" ? { body: "{}" } : {}),
    });
    return reponse.status;
  };
  for (const suite of ["", "/complet"]) expect(await appeler("GET", `/HP01/A1${suite}`)).toBe(404);
  for (const suite of [
    "reclamations",
    "evaluation",
    "numero",
    "paiements",
    "annulation",
    "annulation/demande",
    "annulation/retrait",
  ]) {
    expect(await appeler("POST", `/HP01/A1/${suite}`)).toBe(404);
  }
  expect(reservation).toEqual(avant);
});
