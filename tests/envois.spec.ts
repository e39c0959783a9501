import type { Locator, Page } from "@playwright/test";
import { expect, type Outils, retenir, test } from "./outils/application.ts";
import { choisirImage } from "./outils/photo.ts";
import { choisirPlat, ouvrirRestaurant } from "./outils/restaurant.ts";
import { ouvrirA1, paiement } from "./outils/sejours.ts";

const SEJOUR = "clients/moi/reservations/{code}/{reference}";

/** A form that writes to the server. */
interface Cas {
  nom: string;
  route: string;
  /** Opens the form and fills it in. Returns the button that sends it. */
  preparer(outils: Outils): Promise<Locator>;
  /** Returns the button that confirms, when the form asks a question before sending. */
  confirmer?: (page: Page) => Locator;
  /** Returns the fields and buttons that must be disabled while the form is being sent. */
  tenus: (page: Page) => Locator[];
  /** Route on which the server shows what was sent, and the element that tells the traveller of its success. */
  trace?: { route: string; faite: (page: Page) => Locator };
}

const ouvrirProfil = async ({ page, application }: Outils) => {
  await application.entrer("#/e/client/profil");
  await page.locator("#pc-numero").waitFor();
};

/** Changes the town in the profile. Returns the form, ready to be saved. */
async function changerVille(page: Page): Promise<Locator> {
  const infos = page.locator("#client-profil-donnees");
  await infos.getByRole("button", { name: "Modifier" }).click();
  await infos.getByLabel("Ville").fill("Yamoussoukro");
  return infos;
}

const CAS: Cas[] = [
  {
    nom: "la connexion",
    route: "POST clients/sessions",
    preparer: async ({ page, application }) => {
      await application.ouvrir("#/sejours");
      await page.getByLabel("Téléphone ou e-mail").fill("0707123456");
      await page.getByLabel("Mot de passe").fill("bienvenue");
      return page.getByRole("button", { name: "Se connecter" });
    },
    tenus: (page) => [page.getByLabel("Téléphone ou e-mail"), page.getByLabel("Mot de passe")],
  },
  {
    nom: "les informations du profil",
    route: "PUT clients/moi/infos",
    preparer: async (outils) => {
      await ouvrirProfil(outils);
      const infos = outils.page.locator("#client-profil-donnees");
      await infos.getByRole("button", { name: "Modifier" }).click();
      return infos.getByRole("button", { name: "Enregistrer" });
    },
    tenus: (page) => [
      page.getByLabel("Ville"),
      page.getByLabel("Civilité"),
      page.getByRole("button", { name: "Annuler" }),
    ],
  },
  {
    nom: "la pièce d’identité",
    route: "PUT clients/moi/piece",
    preparer: async (outils) => {
      await ouvrirProfil(outils);
      await outils.page.locator("#pc-type").selectOption({ index: 1 });
      await outils.page.locator("#pc-numero").fill("CI00123");
      return outils.page.locator("#pc-piece-enregistrer");
    },
    tenus: (page) => [page.locator("#pc-type"), page.locator("#pc-numero"), page.locator("#pc-expire")],
  },
  {
    nom: "une réservation",
    route: "POST clients/moi/reservations",
    preparer: async ({ page, application }) => {
      await application.entrer("#/reserver/HTL-01");
      return page.locator("#qc-confirmer");
    },
    tenus: (page) => [
      page.locator("#qc-res-depart"),
      page.getByRole("button", { name: "Suite Junior" }),
      page.getByRole("button", { name: "Une personne de moins" }),
    ],
    trace: {
      route: "clients/moi/reservations",
      faite: (page) => page.getByRole("heading", { name: "Demande envoyée" }),
    },
  },
  {
    nom: "le numéro qui va payer",
    route: `POST ${SEJOUR}/numero`,
    preparer: async ({ page, serveur, application }) => {
      await ouvrirA1(application, serveur.monde);
      await page.getByLabel("J’ai lu et j’accepte les conditions").check();
      await page.locator("#app #qs-numero").fill("0707482130");
      return page.locator("#app .qs-enregistrer");
    },
    tenus: (page) => [page.locator("#app #qs-numero")],
    trace: { route: SEJOUR, faite: (page) => page.getByText("Numéro enregistré.") },
  },
  {
    nom: "un paiement",
    route: `POST ${SEJOUR}/paiements`,
    preparer: async ({ page, serveur, application }) => {
      await ouvrirA1(application, serveur.monde, {}, { numero: "0707482130" });
      await page.getByLabel("J’ai lu et j’accepte les conditions").check();
      await page.getByRole("button", { name: "Moitié" }).click();
      return page.locator("#app .qs-declarer");
    },
    tenus: (page) => [
      page.getByLabel("J’ai lu et j’accepte les conditions"),
      page.getByRole("button", { name: "Orange Money" }),
      page.getByRole("button", { name: "Tout le reste" }),
      page.locator("#app #qs-montant"),
      page.locator("#app #qs-reference"),
    ],
    trace: { route: SEJOUR, faite: (page) => page.getByText("Paiement déclaré : l’établissement") },
  },
  {
    nom: "une annulation",
    route: `POST ${SEJOUR}/annulation`,
    preparer: async ({ page, serveur, application }) => {
      await ouvrirA1(application, serveur.monde);
      await page.getByRole("button", { name: "Annuler ma réservation" }).click();
      return page.getByRole("button", { name: "Confirmer l’annulation" });
    },
    tenus: (page) => [
      page.getByLabel("Motif (facultatif)"),
      page.getByRole("button", { name: "Garder ma réservation" }),
    ],
    trace: { route: SEJOUR, faite: (page) => page.locator("#app .qs-tete", { hasText: "Annulée" }) },
  },
  {
    nom: "une demande de remboursement",
    route: `POST ${SEJOUR}/annulation/demande`,
    preparer: async ({ page, serveur, application }) => {
      const paiements = [paiement("p1", 20_000, "VALIDE")];
      await ouvrirA1(application, serveur.monde, {}, { numero: "0707482130", paiements });
      await page.getByRole("button", { name: "Demander l’annulation" }).click();
      await page.getByRole("button", { name: "Voyage annulé" }).click();
      await page.getByRole("dialog").getByRole("checkbox").check();
      return page.getByRole("button", { name: "Envoyer ma demande" });
    },
    tenus: (page) => [
      page.getByLabel("Numéro de remboursement"),
      page.getByRole("button", { name: "Raison de santé" }),
      page.getByRole("button", { name: "Garder ma réservation" }),
    ],
    trace: { route: SEJOUR, faite: (page) => page.getByRole("button", { name: "Retirer ma demande" }) },
  },
  {
    nom: "une réclamation",
    route: `POST ${SEJOUR}/reclamations`,
    preparer: async ({ page, serveur, application }) => {
      await ouvrirA1(application, serveur.monde, { etat: "EN_SEJOUR" });
      await page.getByRole("tab", { name: "Réclamation" }).click();
      await page.getByLabel("Objet", { exact: true }).fill("Porte");
      await page.getByLabel("Description").fill("Elle ne ferme plus.");
      return page.getByRole("button", { name: "Envoyer la réclamation" });
    },
    // No field is disabled: the traveller may add words meanwhile.
    tenus: () => [],
    trace: { route: `${SEJOUR}/complet`, faite: (page) => page.getByText("Réclamation envoyée.") },
  },
  {
    nom: "une évaluation",
    route: `POST ${SEJOUR}/evaluation`,
    preparer: async ({ page, serveur, application }) => {
      serveur.regler(new Date("2026-11-23T09:00:00"));
      await ouvrirA1(
        application,
        serveur.monde,
        { etat: "TERMINEE" },
        { depart_constate: "2026-11-22 11:00:00" },
      );
      await page.getByRole("tab", { name: "Commentaire" }).click();
      await page.getByLabel("Votre commentaire").fill("Très bien.");
      page.on("dialog", (question) => void question.accept());
      return page.getByRole("button", { name: "Envoyer mon évaluation" });
    },
    tenus: (page) => [page.getByLabel("Votre commentaire")],
    trace: {
      route: `${SEJOUR}/complet`,
      faite: (page) => page.locator("#app .qs-synthese", { hasText: "Séjour évalué" }),
    },
  },
  {
    nom: "un repas",
    route: "POST clients/moi/restaurant/{code}/commandes",
    preparer: async ({ page, application }) => {
      await ouvrirRestaurant(page, application);
      await choisirPlat(page);
      return page.locator("#client-restaurant-commander");
    },
    confirmer: (page) => page.locator("#dialogue").getByRole("button", { name: "Commander" }),
    tenus: (page) => [
      page.locator("#client-restaurant-carte button").first(),
      page.getByRole("radio", { name: "À emporter" }),
      page.getByRole("button", { name: "Changer" }),
    ],
    trace: {
      route: "clients/moi/restaurant/commandes",
      faite: (page) => page.locator("#client-restaurant-succes", { hasText: "envoyée en cuisine" }),
    },
  },
];

for (const { nom, route, preparer, confirmer, tenus } of CAS) {
  test(`${nom} : rien ne se change pendant l’envoi, tout se reprend après un refus`, async ({
    page,
    serveur,
    application,
  }) => {
    const envoyer = await preparer({ page, serveur, application });
    const refuser = retenir(page, serveur, route, {
      reponse: { http: 409, success: false, message: "Non." },
    });
    await envoyer.click();
    if (confirmer) await confirmer(page).click();
    for (const tenu of tenus(page)) await expect(tenu).toBeDisabled();
    await refuser();
    await expect(page.getByText("Non.")).toBeVisible();
    for (const tenu of tenus(page)) await expect(tenu).toBeEnabled();
    await expect(envoyer).toBeEnabled();
  });
}

/** Texts that tell of a failure, in a window or on the page. */
const echecs = (page: Page) => page.getByText(/injoignable|non envoyée|rien n’a été/i);

for (const { nom, route, preparer, confirmer, trace } of CAS) {
  if (!trace) continue;
  const { faite } = trace;
  const motif = new RegExp(`^${route.replace("POST ", "").replace(/\{\w+\}/g, "[^/]+")}$`);
  const partis = ({ journal }: Outils["serveur"]) =>
    journal.filter(({ methode, route: demandee }) => methode === "POST" && motif.test(demandee));

  test(`${nom} : sans réponse, ce qui est fait se lit comme tel, sans un mot d’échec`, async ({
    page,
    serveur,
    application,
  }) => {
    const envoyer = await preparer({ page, serveur, application });
    serveur.perturber(route, { reseau: "coupe" });
    await envoyer.click();
    if (confirmer) await confirmer(page).click();
    await expect(faite(page)).toBeVisible();
    await expect(echecs(page)).toHaveCount(0);
    expect(partis(serveur)).toHaveLength(1);
  });

  test(`${nom} : ce qui s’est dit perdu se reprend dès que le réseau revient`, async ({
    page,
    serveur,
    application,
  }) => {
    const envoyer = await preparer({ page, serveur, application });
    for (const perdue of [route, `GET ${trace.route}`]) serveur.perturber(perdue, { reseau: "coupe" });
    await envoyer.click();
    if (confirmer) await confirmer(page).click();
    await expect(echecs(page).first()).toBeVisible();
    serveur.perturber(`GET ${trace.route}`, {});
    await expect(faite(page)).toBeVisible();
    await expect(echecs(page).filter({ visible: true })).toHaveCount(0);
    expect(partis(serveur)).toHaveLength(1);
  });
}

test("le refus tardif d’un numéro ne prend pas la main à qui écrit plus loin", async ({
  page,
  serveur,
  application,
}) => {
  await ouvrirA1(application, serveur.monde, {}, { numero: "0707482130" });
  await page.getByLabel("J’ai lu et j’accepte les conditions").check();
  const numero = page.locator("#app #qs-numero");
  await numero.fill("12");
  const refuser = retenir(page, serveur, `POST ${SEJOUR}/numero`);
  await page.locator("#app .qs-enregistrer").click();
  const reference = page.locator("#app #qs-reference");
  await reference.pressSequentially("MP24");
  await refuser();
  await expect(page.getByText("Indiquez un numéro de téléphone valide.")).toBeVisible();
  await page.keyboard.type("1224");
  await expect(reference).toHaveValue("MP241224");
  await expect(numero).toHaveValue("12");
});

test("un profil quitté pendant l’envoi ne passe pas pour perdu, et se retrouve comme il est devenu", async ({
  page,
  serveur,
  application,
}) => {
  await ouvrirProfil({ page, serveur, application });
  const infos = await changerVille(page);
  const accepter = retenir(page, serveur, "PUT clients/moi/infos");
  await infos.getByRole("button", { name: "Enregistrer" }).click();
  await page.getByRole("link", { name: "Accueil" }).last().click();
  await expect(page.locator("#client-profil-vue")).toHaveCount(0);
  await page.goBack();
  await page.locator("#pc-numero").waitFor();
  await accepter();
  await expect(infos).toContainText("Yamoussoukro");
});

test("un profil retrouvé avant la réponse garde ce qu’elle refuse, et montre la photo qu’elle accepte", async ({
  page,
  serveur,
  application,
}) => {
  await ouvrirProfil({ page, serveur, application });
  const recto = page.locator("#pc-face-recto");
  await recto.click();
  const accepter = retenir(page, serveur, "PUT clients/moi/fichiers/{nature}");
  await choisirImage(page, "image/png");
  const infos = await changerVille(page);
  const refuser = retenir(page, serveur, "PUT clients/moi/infos", {
    reponse: { http: 409, success: false, message: "Non." },
  });
  await infos.getByRole("button", { name: "Enregistrer" }).click();
  await page.getByRole("link", { name: "Accueil" }).last().click();
  await page.goBack();
  await expect(recto).toContainText("Envoi…");
  await refuser();
  await page.getByRole("dialog").getByRole("button", { name: "Compris" }).click();
  await expect(infos.getByLabel("Ville")).toHaveValue("Yamoussoukro");
  await accepter();
  await expect(recto).toContainText("remplacer");
});

test("une annulation en route dont la feuille est fermée ne s’offre pas de nouveau, même au retour", async ({
  page,
  serveur,
  application,
}) => {
  await ouvrirA1(application, serveur.monde);
  const annuler = page.locator("#app").getByRole("button", { name: "Annuler ma réservation" });
  await annuler.click();
  const accepter = retenir(page, serveur, `POST ${SEJOUR}/annulation`);
  await page.getByRole("button", { name: "Confirmer l’annulation" }).click();
  // "Fermer" is the only button still enabled: the Tab key must stay on it.
  const fermer = page.getByRole("dialog").getByRole("button", { name: "Fermer" });
  await page.keyboard.press("Tab");
  await page.keyboard.press("Tab");
  await expect(fermer).toBeFocused();
  await fermer.click();
  await expect(annuler).toBeDisabled();
  await page.getByRole("link", { name: "Séjours" }).click();
  await page.locator("#app .qs-carte").click();
  await expect(annuler).toBeDisabled();
  await accepter();
  await expect(page.locator("#app .qs-tete")).toContainText("Annulée");
});
