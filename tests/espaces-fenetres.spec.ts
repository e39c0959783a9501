import type { Locator, Page } from "@playwright/test";
import type { CodeRole } from "../src/commun/espaces/droits.ts";
import { expect, test, toucherDeuxFois } from "./outils/demonstration.ts";
import { image } from "./outils/image.ts";

test("la démonstration s’ouvre sur une image qui garde les touches, puis laisse choisir", async ({
  page,
  demonstration,
}) => {
  await demonstration.demarrer("#/e/caisse");
  const entrer = page.locator("#demarrage-entrer");
  const apropos = page.locator("#demarrage-apropos");
  await expect(entrer).toBeFocused();
  await page.keyboard.press("Tab");
  await expect(apropos).toBeFocused();
  await page.keyboard.press("Tab");
  await expect(entrer).toBeFocused();
  await page.keyboard.press("Shift+Tab");
  await expect(apropos).toBeFocused();

  await page.keyboard.press("Enter");
  await expect(page).toHaveURL(/#\/apropos$/);
  await page.clock.runFor(300);
  await expect(page.locator("#demarrage")).toHaveCount(0);
  await expect(page.locator("#nav-bas [aria-current]")).toHaveText("À propos");
});

test("une action non reliée se confirme une fois, et rend le focus", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/apropos", "caissier");
  const connexion = page.getByRole("button", { name: "Connexion au serveur QUORVEL" });
  await connexion.click();
  const fenetre = page.locator("#dialogue");
  await expect(fenetre).toContainText("Voulez-vous lancer l’action « Connexion au serveur QUORVEL » ?");

  // The second half of a double tap must not close the answer.
  await fenetre.getByRole("button", { name: "Confirmer" }).dblclick();
  await expect(fenetre).toContainText("Fonctionnalité en attente du raccordement au serveur.");
  await fenetre.getByRole("button", { name: "Compris" }).click();
  await expect(fenetre).toBeHidden();
  await expect(connexion).toBeFocused();
});

test("un double appui n’atteint rien de ce que le premier fait venir", async ({ page, demonstration }) => {
  await demonstration.demarrer();
  await page.locator("#demarrage-entrer").dblclick();
  await page.clock.runFor(1000);
  await expect(page.getByRole("link", { name: /^Réception/ })).toBeVisible();
  await page.getByRole("link", { name: /^Réception/ }).dblclick();
  await expect(page).toHaveURL(/#\/e\/reception$/);
  await expect(page.locator("#dialogue")).toBeHidden();
  await page.locator("#menu").dblclick();
  await expect(page.locator("#tiroir")).toBeVisible();
  await expect(page.locator("#dialogue")).toBeHidden();
});

test("un double appui ne ferme pas la fenêtre qui revient sous une autre", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/gerant", "gerant");
  const fenetre = page.locator("#dialogue");
  await page.locator("#menu").click();
  await page.getByRole("button", { name: /^Devis à approuver/ }).click();
  await page.getByRole("button", { name: /^Voir le devis/ }).click();
  await toucherDeuxFois(fenetre.getByRole("button", { name: "Fermer", exact: true }));
  await expect(fenetre.getByRole("heading", { name: "Devis à approuver" }).first()).toBeVisible();
});

test("un double appui laisse le clavier au champ de l’étape qu’il ouvre", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/menage/compte-rendu", "agent");
  await page.locator("#champ-compte-rendu-0").selectOption("TCH-DEMO-214");
  await toucherDeuxFois(page.getByRole("button", { name: "Suivant" }));
  await expect(page.getByLabel("Observations (obligatoire)")).toBeFocused();
});

test("l’onglet de la page affichée la ramène à son début", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/stock/articles", "gestionnaire");
  await page.getByRole("button", { name: /^Épicerie/ }).click();
  await expect(page.getByRole("heading", { name: "Épicerie" })).toBeVisible();
  await page.locator("#nav-bas").getByRole("link", { name: "Articles" }).click();
  await expect(page.locator("#stock-categories")).toBeVisible();

  await demonstration.ouvrir("#/e/stock/entree", "gestionnaire");
  const article = page.getByRole("textbox", { name: "Article" });
  await article.fill("Riz");
  const entree = page.locator("#nav-bas").getByRole("link", { name: "Entrée" });
  await entree.click();
  await page.getByRole("button", { name: "Continuer la saisie" }).click();
  await expect(article).toHaveValue("Riz");
  await entree.click();
  await page.getByRole("button", { name: "Quitter" }).click();
  await expect(article).toHaveValue("");
});

test("une tâche de ménage change une seule fois, et dit pourquoi elle ne peut pas", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/menage/chambres", "agent");
  const fenetre = page.locator("#dialogue");
  const commencer = async () => {
    await page.evaluate(() => document.querySelector<HTMLElement>(".carte")?.click());
    await fenetre.getByRole("button", { name: "Commencer" }).click();
  };
  await commencer();
  await expect(fenetre).toContainText("Commencer le nettoyage de la chambre 207");
  // Meanwhile, someone else starts the same task.
  await page.evaluate(() => {
    const { QUORVEL_TABLEAU_MENAGE: regles, QUORVEL_MENAGE: donnees } = window;
    const tache = donnees?.taches.find(({ chambre }) => chambre === "207");
    if (donnees && tache) regles?.executer(donnees, "Commencer", tache.ref, undefined, { role: "agent" });
  });
  await fenetre.getByRole("button", { name: "Confirmer" }).dblclick();
  await expect(fenetre).toContainText("Action impossible");
  await expect(fenetre).toContainText("La chambre 207 est déjà en cours de nettoyage : action non exécutée.");
});

test("en consultation, la feuille d’actions dit à qui revient chaque geste", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/menage/chambres", "gerant");
  await page.locator(".carte").first().click();
  const commencer = page.locator(".feuille-action", { hasText: "Commencer" });
  await expect(commencer).toBeDisabled();
  await expect(commencer).toHaveAttribute("data-motif", "Réservé : Agent d’entretien");

  // Links reserved for another role stay disabled when a filter draws them again, and in a window too.
  await demonstration.ouvrir("#/e/caisse/gestion-historique", "gerant");
  await page.locator("#caisse-hist-type").selectOption("encaissement", { force: true });
  await expect(page.locator("#caisse-hist-liste a").first()).toHaveAttribute("aria-disabled", "true");
  await demonstration.ouvrir("#/e/caisse/session", "gerant");
  await page.locator("#app tr", { hasText: "Caisse principale" }).dispatchEvent("click");
  await expect(page.getByRole("link", { name: "Voir le chiffre d’affaires" })).toHaveAttribute(
    "data-motif",
    "Réservé : Caissier",
  );

  // The cook's menu also has a page named "Articles", but not this one: the menu must not mark it as the current page.
  await demonstration.ouvrir("#/e/stock/articles", "cuisinier");
  await expect(page.locator("#tiroir [data-module=articles]")).toHaveCount(1);
  await expect(page.locator("#tiroir [aria-current], #nav-bas [aria-current]")).toHaveCount(0);
});

test("le menu garde le focus tant qu’il est ouvert, puis le rend", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/menage", "agent");
  const plus = page.getByRole("button", { name: "Plus : menu des espaces" });
  await expect(page.locator("#barre-avatar")).toHaveText("AE");
  await plus.click();
  const tiroir = page.locator("#tiroir");
  await expect(tiroir.locator("[aria-current=page]")).toBeFocused();
  await expect(tiroir.locator("[data-module]")).toHaveCount(5);
  await page.locator("#choisir-fond").focus();
  await page.keyboard.press("Tab");
  await expect(page.locator("#tiroir-fermer")).toBeFocused();
  await page.keyboard.press("Escape");
  await expect(tiroir).toBeHidden();
  await expect(plus).toBeFocused();

  await page.setViewportSize({ width: 1100, height: 800 });
  await expect(tiroir).toBeVisible();
  await expect(tiroir).toHaveAccessibleName("Navigation de l’espace");
  await expect(page.locator("#nav-bas")).toBeHidden();
});

test("un fond d’écran se change sans quitter le choix, et s’enlève", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/stock", "gestionnaire");
  await page.locator("#menu").click();
  await page.locator("#choisir-fond").click();
  const choisi = page.locator(".a-fond-tuile[aria-pressed=true]");
  await expect(choisi).toHaveText(/Aucun fond/);
  await page.getByRole("button", { name: "Verre menthe" }).click();
  await expect(choisi).toHaveText("Verre menthe");
  await expect(page.locator("#fond-ecran")).toHaveCSS("background-image", /verre-menthe\.jpg/);
  await page.getByRole("button", { name: "Aucun fond" }).click();
  await expect(page.locator("#fond-ecran")).toBeHidden();
  await expect(page.locator("html")).not.toHaveAttribute("data-fond");
});

test("l’aide dit où l’on est et ce que fait chaque action, et mène ailleurs", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/menage/chambres", "agent");
  await page.locator("#assistant").click();
  const aide = page.getByRole("dialog", { name: "Assistant QUORVEL" });
  await expect(aide.getByRole("button", { name: "Fermer" })).toBeFocused();
  await expect(aide).toContainText("Espace agent d’entretien › Chambres à nettoyer");
  await expect(aide.getByRole("listitem").filter({ hasText: "Commencer" })).toContainText(
    "Confirmation demandée",
  );
  await aide.getByRole("button", { name: "Objets trouvés" }).click();
  await expect(page).toHaveURL(/#\/e\/menage\/objets$/);
  await expect(aide).toBeHidden();
});

interface Saisie {
  quoi: string;
  adresse: string;
  role: CodeRole;
  ouvrir: (page: Page) => Promise<void>;
  saisir: (page: Page) => Promise<void>;
  quitter: (page: Page) => Promise<unknown>;
  /** Returns what must still be on the screen when the user stays. */
  gardee: (page: Page) => Locator;
}

const toucher = (page: Page, name: string | RegExp) =>
  page.getByRole("button", { name, exact: true }).click();
const retour = (page: Page) => page.evaluate(() => window.quorvelRetour?.());
const aCote = async (page: Page) => {
  // Wait, so that this tap doesn't count as the second half of a double tap.
  await page.clock.runFor(1000);
  await page.locator("#dialogue").click({ position: { x: 5, y: 5 } });
};

const SAISIES: readonly Saisie[] = [
  {
    quoi: "une fiche à la deuxième étape",
    adresse: "#/e/reception/clients",
    role: "receptionniste",
    ouvrir: (page) => toucher(page, "+ Ajouter un client"),
    saisir: async (page) => {
      await page.getByLabel("Nom *", { exact: true }).fill("KONÉ");
      await page.getByLabel("Prénoms *").fill("Awa");
      await page.getByLabel("Sexe *").selectOption("Féminin");
      await page.getByLabel("Date de naissance *").fill("1990-02-01");
      await page.getByLabel("Nationalité *").fill("Ivoirienne");
      await toucher(page, "Suivant");
    },
    quitter: (page) => toucher(page, "Fermer la fiche"),
    gardee: (page) => page.getByText(/^Étape 2 sur 4/),
  },
  {
    quoi: "la photo d’une pièce",
    adresse: "#/e/reception/reservations",
    role: "receptionniste",
    ouvrir: async (page) => {
      await page.getByRole("button", { name: /Rechercher par référence/ }).click();
      await page.getByLabel("Référence de la réservation").fill("DEMO-R-1043");
      await page.keyboard.press("Enter");
      await page.getByText("Ouvrir la réservation ›").click();
    },
    saisir: async (page) => {
      await page.locator("#rc-piece-recto").setInputFiles(image("recto.png"));
      await expect(page.getByRole("button", { name: "Reprendre le recto" })).toBeVisible();
    },
    quitter: (page) => toucher(page, "Fermer"),
    gardee: (page) => page.getByRole("button", { name: "Reprendre le recto" }),
  },
  {
    quoi: "des cases d’une étape précédente",
    adresse: "#/e/gouvernante/attribution",
    role: "gouvernante",
    ouvrir: (page) => toucher(page, "Nouvelle attribution"),
    saisir: async (page) => {
      await page.getByLabel("109 libre").check();
      await toucher(page, "Suivant");
    },
    quitter: (page) => toucher(page, "Annuler"),
    gardee: (page) => page.getByLabel(/AGENT DÉMO 3/),
  },
  {
    quoi: "une note, sans un mot",
    adresse: "#/e/gouvernante/inspection",
    role: "gouvernante",
    ouvrir: async (page) => {
      await page.getByRole("row", { name: /^109/ }).press("Enter");
      await toucher(page, "Noter la prestation");
    },
    saisir: (page) => page.getByLabel("4 ★").check(),
    quitter: (page) => page.keyboard.press("Escape"),
    gardee: (page) => page.getByRole("radio", { name: "4 ★", checked: true }),
  },
  {
    quoi: "un motif hors de tout formulaire",
    adresse: "#/e/gerant",
    role: "gerant",
    ouvrir: async (page) => {
      await page.locator("#gerant-validation").click();
      await page.getByLabel("Référence de la réservation").fill("DEMO-R-1047");
      await page.keyboard.press("Enter");
      await toucher(page, "Refuser la réservation");
    },
    saisir: (page) => page.getByLabel(/^Motif du refus/).fill("Dates prises"),
    quitter: aCote,
    gardee: (page) => page.getByLabel(/^Motif du refus/),
  },
  {
    quoi: "une demande de dépannage",
    adresse: "#/e/technicien",
    role: "technicien",
    ouvrir: async (page) => {
      await toucher(page, "Créer un dépannage");
      await toucher(page, "Suivant");
    },
    saisir: async (page) => {
      await page.getByLabel(/^Description de la panne/).fill("Le robinet fuit");
    },
    quitter: retour,
    gardee: (page) => page.getByLabel(/^Description de la panne/),
  },
];

for (const { quoi, adresse, role, ouvrir, saisir, quitter, gardee } of SAISIES) {
  test(`quitter une fenêtre demande avant de perdre : ${quoi}`, async ({ page, demonstration }) => {
    const fenetre = page.locator("#dialogue");
    await demonstration.ouvrir(adresse, role);
    await ouvrir(page);
    const titre = await fenetre.locator(".dialogue-titre").textContent();
    // With nothing typed, the window closes at once.
    await quitter(page);
    await expect(fenetre.getByText("Quitter le formulaire ?")).toHaveCount(0);
    await expect(fenetre.getByText(titre ?? "", { exact: true })).toHaveCount(0);

    await demonstration.ouvrir(adresse, role);
    await ouvrir(page);
    await saisir(page);
    // The browser's own Back asks too.
    for (const partir of [quitter, () => page.evaluate(() => history.back())]) {
      await partir(page);
      await expect(fenetre).toContainText("Quitter le formulaire ?");
      await toucher(page, "Continuer la saisie");
      await expect(gardee(page)).toBeVisible();
    }
    await quitter(page);
    await toucher(page, "Quitter");
    await expect(fenetre.getByText(titre ?? "", { exact: true })).toHaveCount(0);
  });
}
