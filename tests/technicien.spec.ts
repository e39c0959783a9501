import type { Locator, Page } from "@playwright/test";
import { expect, test, toucherDeuxFois } from "./outils/demonstration.ts";
import { image } from "./outils/image.ts";

test.use({ heure: "2026-03-10T14:00:00" });

const INTERVENTIONS = "#/e/technicien/interventions";
const PHOTO = image("fuite.png");

const fenetre = (page: Page): Locator => page.locator("#dialogue");
const appuyer = (page: Page, nom: string | RegExp) =>
  fenetre(page)
    .getByRole("button", { name: nom, exact: typeof nom === "string" })
    .click();

/** Opens a request in the technician's list, after choosing its tab. */
async function ouvrirFiche(page: Page, ref: string, onglet: RegExp): Promise<void> {
  await page.getByRole("tab", { name: onglet }).click();
  await page.locator(`.technicien-carte[data-ref="${ref}"]`).click();
}

const agir = (page: Page, cle: string) => fenetre(page).locator(`[data-action="${cle}"]`).click();

/** Opens a section of the manager's menu. */
async function ouvrirSection(page: Page, id: string): Promise<void> {
  await page.locator("#menu").click();
  await page.locator(`[data-gerant-section="${id}"]`).click();
}

test("d’une fuite signalée à un dossier clos, par quatre personnes", async ({ page, demonstration }) => {
  test.slow();
  await demonstration.ouvrir("#/e/menage/chambres", "agent");
  await page.evaluate(() => {
    const { QUORVEL_MENAGE: M, QUORVEL_TABLEAU_MENAGE: regles } = window;
    if (!M) throw new Error("entretien absent");
    regles?.enregistrerSignalement(
      M,
      {
        tache: "TCH-DEMO-207",
        type: "Plomberie",
        priorite: "Urgente",
        description: "Fuite sous le lavabo.",
      },
      null,
      { role: "agent" },
    );
  });

  await demonstration.ouvrir("#/e/technicien", "technicien");
  await page.getByRole("button", { name: "Créer un dépannage" }).click();
  await appuyer(page, "Suivant");
  await appuyer(page, "Suivant");
  await expect(fenetre(page).getByText("Choisissez la priorité.")).toBeVisible();
  // Choosing a report fills in the missing fields. "Aucun (saisie directe)" gives back what had been typed.
  const signalement = page.getByLabel("Signalement de l’agent d’entretien");
  const description = page.getByLabel("Description de la panne (obligatoire)");
  await description.fill("Lampe grillée");
  await signalement.selectOption("SIG-DEMO-001");
  await expect(fenetre(page).locator("[aria-invalid=true]")).toHaveCount(0);
  await expect(description).toBeDisabled();
  await signalement.selectOption("Aucun (saisie directe)");
  await expect(description).toHaveValue("Lampe grillée");
  await signalement.selectOption("SIG-DEMO-001");
  await appuyer(page, "Suivant");
  await appuyer(page, "Suivant");
  await appuyer(page, "Suivant");
  await expect(fenetre(page)).toContainText("Ajoutez au moins une photo de la panne.");
  await page.locator("#technicien-cr-galerie-fichiers").setInputFiles(PHOTO);
  await appuyer(page, "Suivant");
  await expect(fenetre(page)).toContainText("Chambre 207");
  await appuyer(page, "Suivant");
  await appuyer(page, "Enregistrer la demande");
  await expect(page.getByRole("status")).toContainText("Demande INT-DEMO-015 enregistrée");

  await demonstration.ouvrir("#/e/gerant", "gerant");
  await ouvrirSection(page, "demandes");
  await appuyer(page, /^Confirmer la demande : INT-DEMO-015/);
  await appuyer(page, "Confirmer");
  await expect(fenetre(page).getByRole("status")).toContainText("validation de l’administrateur attendue");

  await demonstration.ouvrir("#/e/admin/comptes", "administrateur");
  await page.getByRole("button", { name: /^Valider la demande : INT-DEMO-015/ }).click();
  await appuyer(page, "Confirmer");

  await demonstration.ouvrir(INTERVENTIONS, "technicien");
  await ouvrirFiche(page, "INT-DEMO-015", /Validé/);
  await agir(page, "devis");
  await appuyer(page, "Confirmer");
  await page.clock.runFor(100);
  await appuyer(page, "Ajouter une ligne");
  await page.getByLabel("Ligne 1 : type").selectOption("Pièce");
  await page.getByLabel("Ligne 1 : désignation").fill("Joint de siphon");
  await page.getByLabel("Ligne 1 : prix unitaire (FCFA)").fill("2500");
  await expect(fenetre(page)).toContainText("Total calculé 2 500 FCFA");

  // "Fermer la fiche" closes the preview and leads back to the quote as it was.
  await appuyer(page, "Prévisualiser le devis");
  await expect(fenetre(page)).toContainText("Aperçu du devis DEV-DEMO-015-V1");
  await appuyer(page, "Fermer la fiche");
  await expect(page.getByLabel("Ligne 1 : désignation")).toHaveValue("Joint de siphon");
  await appuyer(page, "Enregistrer le brouillon");
  await ouvrirFiche(page, "INT-DEMO-015", /Validé/);
  await agir(page, "soumettre-devis");
  await appuyer(page, "Confirmer");

  await demonstration.ouvrir("#/e/admin/comptes", "administrateur");
  await page.getByRole("button", { name: /^Approuver le devis : DEV-DEMO-015-V1/ }).click();
  await appuyer(page, "Confirmer");
  await demonstration.ouvrir("#/e/gerant", "gerant");
  await ouvrirSection(page, "devis");
  await appuyer(page, /^Approuver le devis : DEV-DEMO-015-V1/);
  await fenetre(page).getByRole("button", { name: "Confirmer", exact: true }).dblclick();

  await demonstration.ouvrir(INTERVENTIONS, "technicien");
  await ouvrirFiche(page, "INT-DEMO-015", /Validé/);
  await agir(page, "commencer-travaux");
  await appuyer(page, "Confirmer");
  await ouvrirFiche(page, "INT-DEMO-015", /En cours/);
  await agir(page, "depannage-termine");
  await page.getByLabel("Résumé des travaux réalisés").fill("Joint remplacé, plus de fuite.");
  await page.locator("#technicien-fin-galerie-fichiers-INT-DEMO-015").setInputFiles(PHOTO);
  await appuyer(page, "Vérifier et continuer");
  await appuyer(page, "Confirmer");
  await expect(page.getByRole("status")).toContainText("décision du gérant attendue");

  await demonstration.ouvrir("#/e/gerant", "gerant");
  await ouvrirSection(page, "fins");
  await appuyer(page, /^Confirmer la clôture : INT-DEMO-015/);
  await appuyer(page, "Confirmer");
  await expect(fenetre(page).getByRole("status")).toContainText("dépannage clôturé définitivement");

  const suivi = await page.evaluate(() => {
    const { QUORVEL_MENAGE: M, QUORVEL_TABLEAU_MENAGE: menage, QUORVEL_TABLEAU_TECHNICIEN: regles } = window;
    const [signalement] = (M && menage?.signalements(M)) ?? [];
    return signalement && regles?.suiviSignalement(signalement).libelle;
  });
  expect(suivi).toBe("Résolu : demande INT-DEMO-015 (clôturée)");
  await demonstration.ouvrir("#/e/technicien/historique", "technicien");
  await expect(page.locator("#technicien-historique")).toContainText("12 événements sur 12");
});

test("un motif trop court se corrige, et rien de tapé ne se perd", async ({ page, demonstration }) => {
  await demonstration.ouvrir(INTERVENTIONS, "technicien");
  await ouvrirFiche(page, "INT-DEMO-002", /En cours/);
  await agir(page, "mettre-en-attente");
  const motif = page.getByLabel("Motif de la mise en attente");
  await expect(motif).toBeFocused();
  await motif.fill("abcd");
  await appuyer(page, "Vérifier et continuer");
  await expect(motif).toHaveAccessibleDescription(
    /^Pièce nécessaire.* Motif trop court : 5 caractères au moins\.$/,
  );
  await motif.fill("Filtre commandé");
  for (const fermer of [() => page.keyboard.press("Escape"), () => appuyer(page, "Annuler")]) {
    await appuyer(page, "Vérifier et continuer");
    await expect(fenetre(page)).toContainText("Récapitulatif — INT-DEMO-002");
    await fermer();
    await expect(motif).toHaveValue("Filtre commandé");
  }
  await appuyer(page, "Vérifier et continuer");
  await fenetre(page).getByRole("button", { name: "Confirmer", exact: true }).dblclick();
  await expect(page.getByRole("status")).toContainText("mis en attente pour pièce");
  expect(await page.evaluate(() => window.QUORVEL_TECHNICIEN?.historique.length)).toBe(1);
});

test("le gérant lit la liste du technicien sans rien y changer", async ({ page, demonstration }) => {
  await demonstration.ouvrir(INTERVENTIONS, "gerant");
  await expect(page.getByRole("button", { name: "Créer un dépannage" })).toBeDisabled();
  await ouvrirFiche(page, "INT-DEMO-003", /Validé/);
  const commencer = fenetre(page).locator('[data-action="commencer-travaux"]');
  await expect(commencer).toBeDisabled();
  await expect(commencer).toHaveAttribute("data-motif", "Réservé : Technicien");
  await agir(page, "devis");
  await expect(fenetre(page)).toContainText("Devis DEV-DEMO-003-V1");
});

test("une demande modifiée garde son équipement, sauf s’il est dans une autre chambre", async ({
  page,
  demonstration,
}) => {
  test.slow();
  await demonstration.ouvrir(INTERVENTIONS, "technicien");
  await ouvrirFiche(page, "INT-DEMO-014", /En attente/);
  await agir(page, "Rattacher un équipement");
  await expect(page.getByLabel("Équipement concerné")).toBeFocused();
  await page.getByLabel("Équipement concerné").selectOption("EQP-DEMO-001");
  await appuyer(page, "Vérifier le rattachement");
  await appuyer(page, "Confirmer");
  const lie = () =>
    page.evaluate(
      () => window.QUORVEL_TECHNICIEN?.interventions.find(({ ref }) => ref === "INT-DEMO-014")?.equipement,
    );
  expect(await lie()).toBe("EQP-DEMO-001");

  const modifier = async (chambre: string | null, dit: string) => {
    await ouvrirFiche(page, "INT-DEMO-014", /En attente/);
    await agir(page, "modifier-demande");
    for (const etape of [1, 2, 3, 4]) {
      if (etape === 3 && chambre) {
        await appuyer(page, "Une chambre");
        await page.locator("#technicien-cr-chambre").selectOption(chambre);
      }
      await appuyer(page, "Suivant");
    }
    await expect(fenetre(page)).toContainText(dit);
    await appuyer(page, "Suivant");
    await appuyer(page, "Enregistrer les modifications");
  };
  await modifier(null, "EQP-DEMO-001 · Climatiseur mural · Chambre 113");
  expect(await lie()).toBe("EQP-DEMO-001");
  await modifier("110", "EQP-DEMO-001 ne sera plus rattaché : il se trouve dans la chambre 113.");
  expect(await lie()).toBeNull();
});

test("les photos encore en lecture sont attendues, et chaque fichier écarté est nommé", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir(INTERVENTIONS, "technicien");
  await ouvrirFiche(page, "INT-DEMO-002", /En cours/);
  await agir(page, "depannage-termine");
  await page.evaluate(() => {
    const lire = FileReader.prototype.readAsDataURL;
    FileReader.prototype.readAsDataURL = function (fichier) {
      const illisible = fichier instanceof File && fichier.name === "abîmé.png";
      setTimeout(() => (illisible ? this.dispatchEvent(new Event("error")) : lire.call(this, fichier)), 50);
    };
  });
  const choisir = (...noms: string[]) =>
    page
      .locator("#technicien-fin-galerie-fichiers-INT-DEMO-002")
      .setInputFiles(noms.map((nom) => ({ ...PHOTO, name: `${nom}.png` })));
  await page.getByLabel("Résumé des travaux réalisés").fill("Filtre changé, essai concluant.");
  await choisir("1", "2", "3", "4");
  await choisir("abîmé", "5", "6", "7");
  await appuyer(page, "Vérifier et continuer");
  await page.clock.runFor(100);
  // The unreadable photo is named before the question that sends the report.
  const ecartes = page.locator("#technicien-fin-photos-erreur-INT-DEMO-002");
  await expect(ecartes).toHaveText(
    "6.png : 6 photos au plus. 7.png : 6 photos au plus. abîmé.png : lecture impossible.",
  );
  await expect(ecartes).toBeInViewport();
  await appuyer(page, "Vérifier et continuer");
  await expect(fenetre(page)).toContainText("5 photos (1.png, 2.png, 3.png, 4.png, 5.png)");
});

test("un double appui ne retire qu’une ligne, et n’enregistre pas une demande sans qu’on l’ait relue", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir(INTERVENTIONS, "technicien");
  await ouvrirFiche(page, "INT-DEMO-007", /Validé/);
  await agir(page, "devis");
  // Another type of quote counts as a change: leaving asks first.
  await appuyer(page, "Devis photographié");
  await page.keyboard.press("Escape");
  await appuyer(page, "Continuer la saisie");
  await appuyer(page, "Devis détaillé");
  await appuyer(page, "Ajouter une ligne");
  await appuyer(page, "Ajouter une ligne");
  const deuxFois = (nom: string) =>
    toucherDeuxFois(fenetre(page).getByRole("button", { name: nom, exact: true }));
  await deuxFois("Supprimer la ligne 1");
  await expect(fenetre(page).locator(".technicien-ligne")).toHaveCount(2);
  // A deleted row counts as a change: leaving asks first.
  await page.keyboard.press("Escape");
  await expect(fenetre(page)).toContainText("Quitter le formulaire ?");

  await demonstration.ouvrir(INTERVENTIONS, "technicien");
  await ouvrirFiche(page, "INT-DEMO-014", /En attente/);
  await agir(page, "modifier-demande");
  for (const _ of [1, 2, 3]) await appuyer(page, "Suivant");
  await deuxFois("Suivant");
  await expect(fenetre(page)).toContainText("Étape 5 sur 6 : Résumé");
});

test("ce qui manque à une ligne se dit sous son numéro du moment, et tant que c’est vrai", async ({
  page,
  demonstration,
}) => {
  const dit = (texte: string) => expect(fenetre(page).getByRole("alert").filter({ hasText: texte }));
  await demonstration.ouvrir(INTERVENTIONS, "technicien");
  await ouvrirFiche(page, "INT-DEMO-002", /En cours/);
  await appuyer(page, /^Rédiger le rapport/);
  await expect(page.getByRole("heading", { name: "Rapport de dépannage" })).toBeFocused();
  await appuyer(page, "Ajouter une pièce");
  await appuyer(page, "Ajouter une pièce");
  await appuyer(page, "Vérifier le rapport");
  await appuyer(page, "Retirer la pièce 1");
  await dit("Pièce 2").toBeHidden();
  await dit("Pièce 1 : désignation obligatoire").toBeVisible();
  // The error message goes once the field is filled in, and nothing moves under the finger.
  const place = () =>
    fenetre(page)
      .getByRole("button", { name: "Retirer la pièce 1" })
      .evaluate((un: HTMLElement) => un.offsetTop);
  const avant = await place();
  await page.getByLabel("Pièce 1 : désignation").fill("Filtre");
  await dit("Pièce").toBeHidden();
  expect(await place()).toBe(avant);

  await demonstration.ouvrir(INTERVENTIONS, "technicien");
  await page.getByRole("button", { name: "Créer un dépannage" }).click();
  await appuyer(page, "Suivant");
  await page.getByLabel("Type de panne").selectOption("Plomberie");
  await appuyer(page, "Normale");
  await page.getByLabel(/^Description de la panne/).fill("Le robinet fuit.");
  await appuyer(page, "Suivant");
  await appuyer(page, "Suivant");
  await dit("Choisissez la chambre.").toBeVisible();
  await appuyer(page, "Autre endroit de l’hôtel");
  await dit("Choisissez la chambre.").toBeHidden();
});

test("une demande refusée entre-temps le dit, et le gérant retrouve ce qui lui reste à décider", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/gerant", "gerant");
  await ouvrirSection(page, "demandes");
  await appuyer(page, /^Confirmer la demande : INT-DEMO-014/);
  await page.evaluate(() => {
    const { QUORVEL_TECHNICIEN: T, QUORVEL_TABLEAU_TECHNICIEN: regles } = window;
    const refus = { role: "gerant", motif: "Déjà réparée." };
    if (T) regles?.executerAction(T, "INT-DEMO-014", "refuser-demande-gerant", refus);
  });
  await appuyer(page, "Confirmer");
  await expect(fenetre(page)).toContainText("est « Demande refusée » : aucune action n’est plus possible");
  await appuyer(page, "Compris");
  await expect(fenetre(page)).toContainText("Aucune demande à confirmer.");
});

test("un motif de refus reste à son auteur, qu’il touche encore « Refuser » ou décide d’autre chose", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/admin/comptes", "administrateur");
  const refuser = page.getByRole("button", { name: /^Refuser la demande : INT-DEMO-004/ });
  const motif = page.getByLabel("Motif du refus (obligatoire)");
  await refuser.click();
  await motif.fill("Chambre bientôt rénovée");
  await page.getByRole("button", { name: /^Approuver le devis/ }).click();
  await appuyer(page, "Confirmer");
  await expect(page.getByRole("status")).toContainText("Devis");
  await expect(motif).toHaveValue("Chambre bientôt rénovée");
  await refuser.click();
  await expect(fenetre(page)).toContainText("Chambre bientôt rénovée");
  await appuyer(page, "Confirmer");
  await expect(motif).toHaveCount(0);
});
