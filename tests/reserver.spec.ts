import type { Page } from "@playwright/test";
import { rejeter } from "../serveur/bureau.ts";
import type { Serveur } from "../serveur/index.ts";
import { changerVisibilite, expect, figerHeure, retenir, seConnecter, test } from "./outils/application.ts";

const RESERVER = "POST clients/moi/reservations";
const SEJOURS = "GET clients/moi/reservations";
const CONFIRMER = { name: "Confirmer la réservation" };
const INJOIGNABLE = "Serveur injoignable : vérifiez votre connexion. Rien n’a été envoyé.";

test.beforeEach(async ({ page, serveur }) => {
  serveur.regler(new Date("2026-12-01T10:00:00"));
  serveur.monde.reservations.clear();
  await figerHeure(page);
  const fiche = serveur.monde.etablissements.get("HTL-01");
  if (!fiche) return;
  const commun = { nombre_chambres: 3, equipements: [], photos: [] };
  fiche.types_chambre = [
    { ...commun, id: "T1", nom: "SUITE JUNIOR", capacite: 4, tarifs: { nuit: 35_000 } },
    { ...commun, id: "T2", nom: "Passage", capacite: 2, tarifs: { passage: 8_000 } },
    { ...commun, id: "T3", nom: "Chambre simple", capacite: 2, tarifs: { nuit: 15_000 } },
  ];
});

async function chercher(page: Page, criteres: object): Promise<void> {
  await page.addInitScript(
    (valeur) => localStorage.setItem("quorvel-client-recherche", valeur),
    JSON.stringify(criteres),
  );
}

/** Sends the form, and waits until it says that the room is booked. */
async function reserver(page: Page): Promise<void> {
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByText("Demande envoyée")).toBeVisible();
}

const cles = (serveur: Serveur) =>
  serveur.journal
    .filter(({ methode, route }) => `${methode} ${route}` === RESERVER)
    .map(({ entetes }) => entetes["idempotency-key"]);

test("le formulaire part de la recherche et se tient à ce que la chambre permet", async ({
  page,
  application,
}) => {
  await application.connecter();
  await chercher(page, { arrivee: "2026-12-10", depart: "2026-12-12", adultes: 3, enfants: 2 });
  await application.ouvrir("#/reserver/HTL-01");
  await expect(page.locator("#app h1")).toHaveText("Hôtel du Port");
  await expect(page.locator(".qr-chambre")).toHaveCount(2);
  const compteur = page.locator(".qr-compteur");
  await expect(compteur).toHaveText("PersonnesJusqu’à 4 dans cette chambre−4+");
  await expect(page.getByRole("button", { name: "Une personne de plus" })).toBeDisabled();
  const trop = page.getByRole("status").filter({ hasText: "Vous êtes 5 : prévoyez une autre chambre" });
  await expect(trop).toBeVisible();
  const recap = page.locator("#qc-res-recap");
  await expect(recap).toContainText("35 000 FCFA × 2 nuits70 000 FCFATotal estimé70 000 FCFA");

  await page.getByRole("button", { name: "Chambre simple" }).click();
  await expect(compteur).toContainText("−2+");
  await expect(recap).toContainText("Total estimé30 000 FCFA");
  await page.locator(".qr-chambre").first().click();
  await expect(compteur).toContainText("−4+");
  await page.getByRole("button", { name: "Une personne de moins" }).click();
  await page.getByRole("button", { name: "Chambre simple" }).click();
  await expect(page.getByText("Vous êtes 3 : choisissez une chambre plus grande.")).toBeVisible();

  await page.locator("#qc-res-arrivee").fill("2026-12-12");
  await expect(page.locator("#qc-res-depart")).toHaveValue("2026-12-13");
  await expect(page.locator(".qr-dates")).toHaveText(
    "Arrivée12 déc.samedi 20261 nuitDépart13 déc.dimanche 2026",
  );
  await expect(recap).toContainText("Total estimé15 000 FCFA");

  await page.getByRole("link", { name: "Séjours" }).click();
  await page.goBack();
  await expect(page.locator("#qc-res-arrivee")).toHaveValue("2026-12-12");
  await expect(recap).toContainText("Total estimé15 000 FCFA");
  // An address that names another room replaces the one chosen before.
  await page.evaluate(() => {
    location.hash = "#/reserver/HTL-01?type=SUITE%20JUNIOR";
  });
  await expect(recap).toContainText("Total estimé35 000 FCFA");
  await page.getByRole("button", { name: "Chambre simple" }).click();
  await page.getByRole("link", { name: "Séjours" }).click();
  await page.goBack();
  await expect(recap).toContainText("Total estimé15 000 FCFA");

  await page.locator("#qc-res-depart").fill("");
  await page.locator("#qc-res-arrivee").fill("2026-12-14");
  await expect(page.locator("#qc-res-depart")).toHaveValue("");
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("alert")).toHaveText("Choisissez un type de chambre et des dates valides.");
});

test("une demande enregistrée sans réponse reste une seule réservation", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01?type=Chambre%20simple");
  for (const route of [RESERVER, SEJOURS]) serveur.perturber(route, { reseau: "coupe" });
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
  expect(serveur.monde.reservations.size).toBe(1);

  serveur.perturber(RESERVER, {});
  await page.getByRole("button", CONFIRMER).click();
  const envoyee = page.getByRole("heading", { name: "Demande envoyée" });
  await expect(envoyee).toBeVisible();
  expect(new Set(cles(serveur)).size).toBe(1);
  expect(serveur.monde.reservations.size).toBe(1);
  const [reference = ""] = serveur.monde.reservations.keys();
  await expect(page.locator(".qc-res-ok")).toContainText(reference);
  await expect(page.getByRole("link", { name: "Payer maintenant · 15 000 FCFA" })).toHaveAttribute(
    "href",
    `#/sejour/HTL-01/${reference}?payer=1`,
  );
  await expect(page.getByRole("img", { name: "Code QR" })).toBeVisible();

  const element = await envoyee.elementHandle();
  await page.clock.runFor(35_000);
  expect(await element?.evaluate((noeud) => noeud.isConnected)).toBe(true);

  await page.getByRole("link", { name: "Suivre ma réservation" }).click();
  await expect(page.getByRole("heading", { name: "Hôtel du Port" })).toBeVisible();
  // Back leads to the establishment, not to the form of the room just booked.
  await page.goBack();
  await expect(page).toHaveURL(/#\/etablissement\/HTL-01$/);
});

for (const [nom, suivre, fiche] of [
  ["le paiement", (page: Page) => page.locator("#qc-res-payer"), "#/etablissement/HTL-01"],
  [
    "un autre onglet",
    (page: Page) => page.getByRole("link", { name: "Séjours" }),
    "#/etablissement/HTL-01?type=Chambre%20simple",
  ],
] as const) {
  test(`de ${nom}, Retour mène d’une chambre réservée à l’établissement, puis plus loin`, async ({
    page,
    serveur,
    application,
  }) => {
    await application.entrer("#/favoris");
    await page.evaluate((adresse) => window.QUORVEL_APP_CLIENT?.outils.aller(adresse), fiche);
    await page.locator("#qc-reserver").click();
    // The answer is lost, but the booking is found on the server: the screen is the same.
    serveur.perturber(RESERVER, { reseau: "coupe" });
    await page.getByRole("button", CONFIRMER).click();
    await expect(page.getByRole("img", { name: "Code QR" })).toBeVisible();
    await suivre(page).click();
    await expect(page).toHaveURL(/#\/sejour/);
    // Draw the screen twice during Back, as a refresh at that moment would.
    await page.evaluate(() =>
      addEventListener("hashchange", () => dispatchEvent(new HashChangeEvent("hashchange")), { once: true }),
    );
    await page.goBack();
    await expect(page).toHaveURL(/#\/etablissement\/HTL-01/);
    await expect(page.locator("#qc-reserver")).toBeVisible();
    await page.goBack();
    // Old web views have no `window.navigation`. There, the establishment's page is twice in the history.
    if (!(await page.evaluate(() => "navigation" in window))) await page.goBack();
    await expect(page).toHaveURL(/#\/favoris$/);
  });
}

test("une chambre choisie pendant que la première part reste choisie", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  const accepter = retenir(page, serveur, RESERVER);
  await page.getByRole("button", CONFIRMER).click();
  const autre = () =>
    page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/reserver/HTL-01?type=Chambre%20simple"));
  await autre();
  await page.locator("#qc-res-arrivee").fill("2026-12-20");
  await page.getByRole("link", { name: "Séjours" }).click();
  await accepter();
  await autre();
  await expect(page.locator("#qc-res-arrivee")).toHaveValue("2026-12-20");
});

for (const [chambre, issue] of [
  ["SUITE JUNIOR", "Demande envoyée"],
  ["Chambre simple", "Votre nouveau choix n’a pas été envoyé."],
] as const) {
  test(`${chambre} confirmée ailleurs pendant que la suite part : une seule chambre`, async ({
    page,
    serveur,
    application,
  }) => {
    await application.entrer("#/reserver/HTL-01");
    const accepter = retenir(page, serveur, RESERVER);
    await page.getByRole("button", CONFIRMER).click();
    await page.evaluate(() =>
      window.QUORVEL_APP_CLIENT?.outils.aller("#/reserver/HTL-01?type=Chambre%20simple"),
    );
    await page.getByRole("button", { name: chambre }).click();
    await page.getByRole("button", CONFIRMER).click();
    await accepter();
    await expect(page.getByText(issue)).toBeVisible();
    expect(cles(serveur)).toHaveLength(1);
  });
}

test("minuit passé pendant que l’on cherche une demande perdue, le formulaire répond encore", async ({
  page,
  serveur,
  application,
}) => {
  await page.clock.pauseAt(new Date("2026-12-01T23:59:58"));
  await application.entrer("#/reserver/HTL-01");
  serveur.perturber(RESERVER, { reseau: "coupe" });
  serveur.perturber(SEJOURS, { reseau: "muet" });
  const perdue = page.waitForEvent("requestfailed");
  await page.getByRole("button", CONFIRMER).click();
  await perdue;
  await page.clock.runFor(2500);
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await page.clock.runFor(3000);
  await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
  await expect(page.getByRole("button", CONFIRMER)).toBeEnabled();
  await expect(page.locator("#qc-res-arrivee")).toHaveValue("2026-12-02");
});

test("un autre choix est une autre demande", async ({ page, serveur, application }) => {
  await application.entrer("#/reserver/HTL-01");
  const refus = { http: 409, success: false, message: "Complet à ces dates." };
  serveur.perturber(RESERVER, { reponse: refus });
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("alert")).toHaveText(refus.message);
  await page.getByRole("button", { name: "Une personne de plus" }).click();
  await expect(page.getByText(refus.message)).toBeHidden();
  await page.getByRole("button", CONFIRMER).click();
  await expect.poll(() => new Set(cles(serveur)).size).toBe(2);
  await page.getByRole("button", { name: "Une personne de moins" }).click();
  await page.getByRole("button", CONFIRMER).click();
  await expect.poll(() => new Set(cles(serveur)).size).toBe(3);
});

test("un choix changé après une réponse perdue ne fait pas une seconde chambre sans un mot", async ({
  page,
  serveur,
  application,
}) => {
  await application.connecter();
  // The list of bookings doesn't come at first: the booking must do without it.
  serveur.perturber("GET clients/moi/reservations", { reseau: "muet" });
  await application.ouvrir("#/reserver/HTL-01");
  serveur.perturber(RESERVER, { reseau: "coupe", fois: 1 });
  await page.getByRole("button", CONFIRMER).click();
  await expect.poll(() => cles(serveur).length).toBe(1);
  // The search for the lost booking stops after five seconds.
  await page.clock.runFor(6_000);
  await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
  await page.getByRole("button", { name: "Chambre simple" }).click();
  serveur.perturber("GET clients/moi/reservations", {});
  await page.getByRole("button", CONFIRMER).click();
  const fenetre = page.getByRole("dialog");
  await expect(fenetre).toContainText("Suite Junior");
  expect(serveur.monde.reservations.size).toBe(1);
  // A window that opens by itself lets taps through to the page for 600 ms.
  await page.clock.runFor(600);
  await fenetre.getByRole("button", { name: "Fermer" }).click();
  await reserver(page);
  expect(serveur.monde.reservations.size).toBe(2);
});

test("une seconde chambre jamais demandée n’est pas prise pour la première", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  await reserver(page);
  await page.getByRole("link", { name: "Suivre ma réservation" }).click();
  await expect(page.getByRole("heading", { name: "Hôtel du Port" })).toBeVisible();

  serveur.perturber("GET clients/moi/reservations", { reseau: "coupe" });
  await page.goBack();
  await page.locator("#qc-reserver").click();
  const refus = { http: 409, success: false, message: "Complet à ces dates." };
  serveur.perturber(RESERVER, { reseau: "coupe", reponse: refus, fois: 1 });
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
  serveur.perturber("GET clients/moi/reservations", {});
  serveur.perturber(RESERVER, { reponse: refus });
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("alert")).toHaveText(refus.message);
  expect(serveur.monde.reservations.size).toBe(1);
});

/** Books a room while the answer is lost: the hotel has the booking, but the phone doesn't know. */
async function reserverSansReponse(
  page: Page,
  reservations: Serveur["monde"]["reservations"],
): Promise<void> {
  const avant = reservations.size;
  await page.route("**/clients/moi/reservations", async (requete) => void (await requete.fetch()), {
    times: 1,
  });
  await page.getByRole("button", CONFIRMER).click();
  await expect.poll(() => reservations.size).toBe(avant + 1);
}

/** Lets the next booking request through, then holds its answer. The function returned loses this answer. */
async function perdreReponse(page: Page): Promise<() => void> {
  let couper = () => {};
  const coupure = new Promise<void>((faite) => {
    couper = faite;
  });
  await page.route(
    "**/clients/moi/reservations",
    async (requete) => {
      await requete.fetch();
      await coupure;
      await requete.abort();
    },
    { times: 1 },
  );
  return couper;
}

/** Closes the application and opens it again. Its timers run only with `page.clock.runFor`. */
async function rouvrir(page: Page, adresse: string): Promise<void> {
  await page.reload();
  await page.evaluate(() => document.getElementById("demarrage")?.click());
  await page.clock.runFor(500);
  await page.evaluate((voulue) => window.QUORVEL_APP_CLIENT?.outils.aller(voulue), adresse);
}

for (const cas of ["l’application rouverte entre-temps", "la mémoire du téléphone pleine"]) {
  test(`une seconde chambre jamais partie n’est pas prise pour la première, ${cas}`, async ({
    page,
    application,
  }) => {
    await application.entrer("#/reserver/HTL-01");
    const pleine = cas.includes("pleine");
    if (pleine) {
      await page.evaluate(() => {
        Storage.prototype.setItem = () => {
          throw new DOMException("", "QuotaExceededError");
        };
      });
    }
    await reserver(page);
    if (pleine) {
      await page.getByRole("link", { name: "Accueil" }).last().click();
      await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/reserver/HTL-01"));
    } else await rouvrir(page, "#/reserver/HTL-01");
    await page.route("**/clients/moi/reservations", (requete) =>
      requete.request().method() === "POST" ? requete.abort() : requete.fallback(),
    );
    await page.getByRole("button", CONFIRMER).click();
    await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
  });
}

for (const cle of ["intacte", "abîmée"]) {
  test(`une demande perdue reste une seule chambre après l’essai d’une autre, l’application rouverte, sa clé ${cle}`, async ({
    page,
    serveur,
    application,
  }) => {
    await application.entrer("#/reserver/HTL-01");
    for (const route of [RESERVER, SEJOURS]) serveur.perturber(route, { reseau: "coupe" });
    for (const chambre of ["SUITE JUNIOR", "Chambre simple"]) {
      await page.getByRole("button", { name: chambre }).click();
      await page.getByRole("button", CONFIRMER).click();
      await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
    }
    for (const route of [RESERVER, SEJOURS]) serveur.perturber(route, {});
    if (cle === "abîmée") {
      await page.evaluate(() => {
        for (const [nom, valeur] of Object.entries(localStorage)) {
          localStorage.setItem(nom, valeur.replace("qc-res-", "€"));
        }
      });
    }
    await rouvrir(page, "#/reserver/HTL-01?type=SUITE%20JUNIOR");
    await reserver(page);
    expect(serveur.monde.reservations.size).toBe(1);
  });
}

test("l’application fermée pendant l’envoi ne fait pas deux chambres, sauf si la première est connue", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  const { reservations } = serveur.monde;
  for (const [connue, chambres] of [
    [false, 1],
    [true, 3],
  ] as const) {
    await reserverSansReponse(page, reservations);
    if (connue) {
      await rouvrir(page, "#/sejours");
      await expect(page.locator("#qs-reservations > *")).toHaveCount(reservations.size);
    }
    await rouvrir(page, "#/reserver/HTL-01");
    await reserver(page);
    expect(reservations.size).toBe(chambres);
    await expect(page.locator(".qr-reference")).toHaveText(Array.from(reservations.keys()).at(-1) ?? "");
    await rouvrir(page, "#/reserver/HTL-01");
  }
});

for (const cas of ["rouverte", "restée ouverte"]) {
  test(`une chambre qu’une bulle annonce n’en fait pas une seconde, l’application ${cas}`, async ({
    page,
    serveur,
    application,
  }) => {
    await application.entrer("#/reserver/HTL-01");
    await reserver(page);
    // The follow-up of stays learns this first room: the next one is news.
    await page.clock.runFor(3_000);
    const adresse = "#/reserver/HTL-01?type=Chambre%20simple";
    await page.evaluate((voulue) => window.QUORVEL_APP_CLIENT?.outils.aller(voulue), adresse);
    const couper = await perdreReponse(page);
    await page.getByRole("button", CONFIRMER).click();
    await expect.poll(() => serveur.monde.reservations.size).toBe(2);
    const bulle = page.locator(".qs-bulle", { hasText: "Réservation enregistrée" });
    if (cas === "rouverte") {
      await rouvrir(page, adresse);
      await page.clock.runFor(2_500);
      await expect(bulle).toBeVisible();
    } else {
      await page.clock.runFor(10_000);
      await expect(bulle).toBeVisible();
      await page.clock.runFor(7_000);
      serveur.perturber(SEJOURS, { reseau: "coupe" });
      couper();
      await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
    }
    await page.getByRole("button", CONFIRMER).click();
    await expect(page.locator(".qr-reference")).toHaveText(
      Array.from(serveur.monde.reservations.keys())[1] ?? "aucune",
    );
    expect(serveur.monde.reservations.size).toBe(2);
  });
}

test("une réservation lue dans « Mon espace » est connue : la même demande fait une seconde chambre", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  const { reservations } = serveur.monde;
  await reserverSansReponse(page, reservations);
  await rouvrir(page, "#/e/client");
  await page.locator("#menu").click();
  await page.getByRole("button", { name: "Mes prochaines réservations" }).click();
  await expect(page.locator("#dialogue")).toContainText(Array.from(reservations.keys())[0] ?? "aucune");
  await rouvrir(page, "#/reserver/HTL-01");
  await reserver(page);
  expect(reservations.size).toBe(2);
});

test("une liste de séjours quittée avant de s’afficher ne fait pas connaître la chambre", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  await reserverSansReponse(page, serveur.monde.reservations);
  await rouvrir(page, "#/accueil");
  const livrer = retenir(page, serveur, SEJOURS);
  const demandee = page.waitForRequest(/clients\/moi\/reservations$/);
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/sejours"));
  await demandee;
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/reserver/HTL-01"));
  await livrer();
  await reserver(page);
  expect(serveur.monde.reservations.size).toBe(1);
});

for (const [lieu, vue] of [
  ["à l’écran", "visible"],
  ["en arrière-plan", "hidden"],
] as const) {
  test(`une chambre listée ${lieu}, puis dite non envoyée, n’en fait pas une seconde`, async ({
    page,
    serveur,
    application,
  }) => {
    await application.entrer("#/reserver/HTL-01");
    const couper = await perdreReponse(page);
    await page.getByRole("button", CONFIRMER).click();
    await expect.poll(() => serveur.monde.reservations.size).toBe(1);
    await changerVisibilite(page, vue);
    await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/sejours"));
    await expect(page.locator("#qs-reservations .qs-carte")).toHaveCount(1);
    await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/reserver/HTL-01"));
    serveur.perturber(SEJOURS, { reseau: "coupe" });
    couper();
    await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
    await changerVisibilite(page, "visible");
    await reserver(page);
    expect(serveur.monde.reservations.size).toBe(1);
  });
}

test("une chambre arrivée pendant que l’on lit l’historique n’est pas encore connue", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  const repondre = retenir(page, serveur, RESERVER);
  await page.getByRole("button", CONFIRMER).click();
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/sejours"));
  await page.getByRole("tab", { name: "Historique" }).click();
  await repondre();
  const enCours = page.getByRole("tab", { name: "En cours" });
  const compter = async () => {
    // Lets the refresh that follows a booking run.
    await page.clock.runFor(500);
    return enCours.textContent();
  };
  await expect.poll(compter).toContain("1");
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/reserver/HTL-01"));
  await reserver(page);
  expect(serveur.monde.reservations.size).toBe(1);
});

test("l’application fermée en arrière-plan, où la réponse est venue, ne fait pas deux chambres", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  const repondre = retenir(page, serveur, RESERVER);
  await page.getByRole("button", CONFIRMER).click();
  await changerVisibilite(page, "hidden");
  await repondre();
  await expect(page.getByText("Demande envoyée")).toBeVisible();
  await rouvrir(page, "#/reserver/HTL-01");
  await reserver(page);
  expect(serveur.monde.reservations.size).toBe(1);
});

test("une liste de séjours venue en arrière-plan ne fait pas connaître la chambre", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  await reserverSansReponse(page, serveur.monde.reservations);
  await changerVisibilite(page, "hidden");
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/sejours"));
  await expect(page.locator("#qs-reservations .qs-carte")).toHaveCount(1);
  // The application opens again on its home page, not on the list.
  await page.evaluate(() => history.replaceState(null, "", "#/accueil"));
  await rouvrir(page, "#/reserver/HTL-01");
  await reserver(page);
  expect(serveur.monde.reservations.size).toBe(1);
});

test("une demande rejetée pendant que l’application est fermée ne passe pas pour la nouvelle", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  const { reservations } = serveur.monde;
  await reserverSansReponse(page, reservations);
  for (const reservation of reservations.values()) rejeter(reservation, "Complet");
  await rouvrir(page, "#/reserver/HTL-01");
  // The follow-up of stays reads the list for the first time.
  const liste = page.waitForResponse(/clients\/moi\/reservations$/);
  await page.clock.runFor(3000);
  await liste;
  await reserver(page);
  await expect(page.locator(".qr-reference")).toHaveText(Array.from(reservations.keys())[1] ?? "aucune");
});

test("une première demande dite perdue, puis retrouvée, se dit à qui est ailleurs", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  for (const route of [RESERVER, SEJOURS]) serveur.perturber(route, { reseau: "coupe" });
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
  await page.getByRole("link", { name: "Accueil" }).last().click();
  serveur.perturber(SEJOURS, {});
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.appeler("GET", "clients/moi/reservations"));
  const fenetre = page.getByRole("dialog", { name: "Demande déjà enregistrée" });
  await expect(fenetre).toContainText("Vous avez déjà réservé : Suite Junior, 01/12 → 02/12.");
  // A window that opens by itself lets taps through to the page for 600 ms.
  await page.clock.runFor(600);
  await fenetre.getByRole("button", { name: "Voir ma réservation" }).click();
  await expect(page.getByRole("heading", { name: "Hôtel du Port" })).toBeVisible();
});

test("une demande retrouvée tard attend, pour le dire, que l’on ait fini d’écrire", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  for (const route of [RESERVER, SEJOURS]) serveur.perturber(route, { reseau: "coupe" });
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
  serveur.perturber(SEJOURS, {});
  await page.locator("#qc-res-depart").focus();
  await page.locator("#qc-res-depart").fill("2026-12-20");
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.appeler("GET", "clients/moi/reservations"));
  await expect(page.getByRole("alert")).toHaveCount(0);
  const fenetre = page.getByRole("dialog", { name: "Demande déjà enregistrée" });
  await expect(fenetre).toHaveCount(0);
  await page.clock.runFor(3000);
  await expect(fenetre).toContainText("Vous avez déjà réservé : Suite Junior");
});

test("une chambre retrouvée n’en fait pas une seconde tant que son message n’est pas lu", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  for (const route of [RESERVER, SEJOURS]) serveur.perturber(route, { reseau: "coupe" });
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
  for (const route of [RESERVER, SEJOURS]) serveur.perturber(route, {});
  await page.locator("#qc-res-depart").fill("2026-12-20");
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.appeler("GET", "clients/moi/reservations"));
  await expect(page.getByRole("alert")).toHaveCount(0);
  // The message waits for the end of typing: this tap opens it.
  await page.getByRole("button", CONFIRMER).click();
  const fenetre = page.getByRole("dialog", { name: "Demande déjà enregistrée" });
  await expect(fenetre).toBeVisible();
  await expect(page.locator("#qc-res-erreur")).toHaveText("Rien d’autre n’a été envoyé.");
  await rouvrir(page, "#/reserver/HTL-01");
  await page.getByRole("button", CONFIRMER).click();
  await expect(fenetre).toContainText("Votre nouveau choix n’a pas été envoyé.");
  // The window has just opened: one more tap still reaches the form, and must not tell the same again.
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("button", CONFIRMER)).toBeEnabled();
  await page.clock.runFor(1_000);
  await fenetre.getByRole("button", { name: "Fermer" }).click();
  await page.clock.runFor(1_000);
  await expect(fenetre).toHaveCount(0);
  expect(serveur.monde.reservations.size).toBe(1);
});

test("deux messages sur une chambre retrouvée : lire le premier ne laisse pas envoyer sous le second", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  for (const route of [RESERVER, SEJOURS]) serveur.perturber(route, { reseau: "coupe" });
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("alert")).toHaveText(INJOIGNABLE);
  serveur.perturber(RESERVER, {});
  const livrer = retenir(page, serveur, SEJOURS);
  await page.locator("#qc-res-depart").fill("2026-12-20");
  await page.getByRole("button", CONFIRMER).click();
  // Another room is asked for while the first request is still being looked for.
  await page.evaluate(() =>
    window.QUORVEL_APP_CLIENT?.outils.aller("#/reserver/HTL-01?type=Chambre%20simple"),
  );
  await page.getByRole("button", CONFIRMER).click();
  await livrer();
  await expect(page.getByRole("button", CONFIRMER)).toBeEnabled();
  await page.clock.runFor(1_000);
  await page.getByRole("dialog").getByRole("button", { name: "Compris" }).click();
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("dialog", { name: "Demande déjà enregistrée" })).toBeVisible();
  await expect(page.locator("#qc-res-erreur")).toHaveText("Rien d’autre n’a été envoyé.");
  expect(serveur.monde.reservations.size).toBe(1);
});

test("une demande quittée pendant l’envoi ne dessine rien, et refaite n’est pas une seconde chambre", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  const repondre = retenir(page, serveur, RESERVER);
  await page.getByRole("button", CONFIRMER).click();
  await page.getByRole("link", { name: "Accueil" }).last().click();
  await repondre();
  await expect(page.locator(".qc-hero-accueil")).toBeVisible();
  await expect(page.getByText("Demande envoyée")).toHaveCount(0);

  await page.goBack();
  await reserver(page);
  expect(serveur.monde.reservations.size).toBe(1);
});

test("une demande quittée qui échoue le dit", async ({ page, serveur, application }) => {
  await application.connecter();
  await application.ouvrir("#/reserver/HTL-01");
  const refus = { http: 409, success: false, message: "Complet à ces dates." };
  const refuser = retenir(page, serveur, RESERVER, { reponse: refus });
  await page.getByRole("button", CONFIRMER).click();
  await page.getByRole("link", { name: "Accueil" }).last().click();
  await refuser();
  await expect(page.getByRole("dialog")).toContainText(refus.message);
  // A window that opens by itself lets taps through to the page for 600 ms.
  await page.clock.runFor(600);
  await page.getByRole("button", { name: "Revenir à mon choix" }).click();
  await expect(page.getByRole("button", CONFIRMER)).toBeEnabled();
});

test("une demande en route se retrouve telle qu’elle est partie, et ne se refait pas", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  await page.getByRole("button", { name: "Suite Junior" }).click();
  await page.getByRole("button", { name: "Une personne de moins" }).click();
  const repondre = retenir(page, serveur, RESERVER);
  await page.getByRole("button", CONFIRMER).click();
  await page.getByRole("link", { name: "Accueil" }).last().click();
  await page.goBack();
  await expect(page.locator("#qc-confirmer")).toBeDisabled();
  // Another room asked for meanwhile doesn't hide that the first is on its way.
  const venirPour = (type: string) =>
    page.evaluate(
      (voulu) => window.QUORVEL_APP_CLIENT?.outils.aller(`#/reserver/HTL-01?type=${voulu}`),
      type,
    );
  await venirPour("Chambre%20simple");
  await page.getByRole("button", CONFIRMER).click();
  await venirPour("SUITE%20JUNIOR");
  await expect(page.locator(".qr-chambre.actif")).toContainText("Suite Junior");
  await expect(page.locator("#qc-confirmer")).toBeDisabled();
  await expect(page.locator(".qc-compteur-valeur")).toHaveText("1");
  await repondre();
  await expect(page.getByText("Demande envoyée")).toBeVisible();
});

test("la session expirée mène à la connexion, le choix conservé", async ({ page, serveur, application }) => {
  await application.entrer("#/reserver/HTL-01");
  await page.getByRole("button", { name: "Chambre simple" }).click();
  await page.getByRole("button", { name: "Une personne de moins" }).click();
  serveur.monde.jetons.clear();
  const compte = page.waitForResponse(/clients\/moi$/);
  await page.getByRole("button", CONFIRMER).click();
  await expect(page.getByRole("alert")).toHaveText(
    "Votre session a expiré : reconnectez-vous, votre choix est conservé.",
  );
  await compte;
  await page.getByRole("button", CONFIRMER).click();
  const retour = encodeURIComponent("#/reserver/HTL-01?type=Chambre%20simple");
  await expect(page).toHaveURL(new RegExp(`#/connexion\\?retour=${retour}&motif=reserver$`));
  await seConnecter(page);
  await expect(page.getByRole("button", { name: "Chambre simple", pressed: true })).toBeVisible();
  await expect(page.locator(".qc-compteur-valeur")).toHaveText("1");
});

test("une chambre sans tarif à la nuit se dit, une autre étant cochée", async ({ page, application }) => {
  await application.entrer("#/reserver/HTL-01?type=Passage");
  const dit = page.getByText("« Passage » n’a pas de tarif à la nuit : choisissez");
  await expect(dit).toBeVisible();
  await expect(page.getByRole("button", { name: "SUITE JUNIOR", pressed: true })).toBeVisible();
  await page.goto(page.url().replace("Passage", "Chambre%20simple"));
  await expect(page.getByRole("button", { name: "Chambre simple", pressed: true })).toBeVisible();
  await expect(dit).toHaveCount(0);
});

test("une carte du week-end mène à une réservation de ses nuits", async ({ page, serveur, application }) => {
  serveur.monde.portail.publie = false;
  await chercher(page, { arrivee: "2026-12-10", depart: "2026-12-11" });
  await application.ouvrir("#/accueil");
  const section = (titre: string) => page.locator(".qv-section", { hasText: titre });
  const reserver = async (titre: string) => {
    await section(titre).locator(".qv-hotel").first().click();
    await page.locator("#qc-reserver").click();
  };
  await reserver("Pour ce week-end");
  await seConnecter(page);
  const dates = page.locator(".qr-dates");
  await expect(dates).toContainText("4 déc.vendredi 20262 nuitsDépart6 déc.");
  // The other sections lead to the dates of the traveller's own search.
  await page.getByRole("link", { name: "Accueil" }).last().click();
  await reserver("Les mieux notés");
  await expect(dates).toContainText("10 déc.jeudi 20261 nuit");
});

test("une chambre trouvée à l’accueil est celle que l’on réserve", async ({ page, serveur, application }) => {
  serveur.monde.portail.catalogues.set("chambres", {
    slug: "chambres",
    titre: "Des chambres",
    description: "",
    type_contenu: "type_chambre",
    disposition: "carrousel",
    voir_tout: false,
    elements: [["type_chambre", "HTL-01/3"]],
  });
  serveur.monde.portail.accueil = ["chambres"];
  await application.entrer("#/accueil");
  await page.getByRole("link", { name: /^Chambre simple/ }).click();
  await page.locator("#qc-reserver").click();
  await expect(page.getByRole("button", { name: "Chambre simple", pressed: true })).toBeVisible();
});

test("sans tarif de nuitée, rien ne s’envoie", async ({ page, serveur, application }) => {
  const fiche = serveur.monde.etablissements.get("HTL-01");
  fiche?.types_chambre?.splice(0, 1);
  fiche?.types_chambre?.pop();
  await application.entrer("#/reserver/HTL-01");
  await expect(page.getByRole("alert")).toContainText("Aucun tarif de nuitée n’est publié");
  await expect(page.getByRole("button", CONFIRMER)).toHaveCount(0);
});

test("sans session, la connexion ramène au même choix", async ({ page, application }) => {
  await application.ouvrir("#/reserver/HTL-01?type=Chambre%20simple");
  await expect(page).toHaveURL(
    /#\/connexion\?retour=%23%2Freserver%2FHTL-01%3Ftype%3DChambre%2520simple&motif=reserver$/,
  );
  await expect(page.getByText("Connectez-vous pour réserver : votre choix est conservé.")).toBeVisible();
  await seConnecter(page);
  await expect(page.getByRole("button", { name: "Chambre simple", pressed: true })).toBeVisible();
});
