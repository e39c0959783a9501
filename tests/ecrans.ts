import { expect, type Page } from "@playwright/test";
import { IMBRIQUEE } from "../outils/lettres/fautes.page.ts";
import type { Monde } from "../serveur/monde.ts";
import type { Reservation } from "../serveur/reservations.ts";
import type { Outils } from "./outils/application.ts";
import { nouvelEchange } from "./outils/chat.ts";

/** A traveller's screen. The tests of the live refresh run on each of them: add yours to `ECRANS`. */
export interface Ecran {
  adresse: string;
  /** Name of the test, when two screens have one address. */
  nom?: string;
  sansPortail?: boolean;
  /** Changes the server's data before the screen opens. */
  preparer?: (monde: Monde) => void;
  /** Selector of an element that is there once the screen has all its data. */
  pret: string;
  /** Puts the screen in a state that a refresh must keep: a text typed, a page loaded, a section opened. */
  travailler?: (page: Page) => Promise<void>;
  /** Changes on the server something that the screen shows. Returns the text that must then appear. */
  changer?: (monde: Monde) => string;
  /** Uses the screen after the refresh, and checks that it still works. */
  utiliser: (page: Page) => Promise<void>;
}

function changerPrix(monde: Monde, code = "HTL-06"): string {
  const fiche = monde.etablissements.get(code);
  if (fiche) fiche.prix_nuit_a_partir_de = 123_000;
  return "123 000 FCFA";
}

/** A confirmed stay of the seed, half paid. */
const SEJOUR = "K26-7QXB-M000001043";
const sejour = (monde: Monde): Reservation => {
  const trouve = monde.reservations.get(SEJOUR);
  if (!trouve) throw new Error("Séjour non semé.");
  return trouve;
};

export const ECRANS: Ecran[] = [
  {
    adresse: "#/accueil",
    // Hide the portal's sections. On a busy machine, they could be drawn late, and the catalogue wouldn't appear below
    // them.
    preparer: ({ portail }) => {
      portail.publie = false;
    },
    pret: ".qc-accueil-plus section >> nth=2",
    changer: (monde) => {
      changerPrix(monde);
      return "XOF 123 000";
    },
    utiliser: async (page) => {
      await page.getByRole("button", { name: "Ajouter Ivoire Belvédère à mes favoris" }).first().click();
      await page.getByRole("button", { name: "Retirer Ivoire Belvédère de mes favoris" }).first().waitFor();
    },
  },
  {
    adresse: "#/ville/man",
    pret: ".qp-texte >> nth=1",
    travailler: (page) => page.getByText("Quand venir").click(),
    changer: ({ portail }) => {
      const ville = portail.destinations.get("man");
      if (ville) ville.resume = "Dix-huit sommets et un nouveau sentier.";
      return "Dix-huit sommets et un nouveau sentier.";
    },
    utiliser: async (page) => {
      await expect(page.getByText("De novembre à février pour marcher")).toBeVisible();
      await page.getByRole("button", { name: "3 photos" }).click();
      await expect(page.getByRole("dialog", { name: "Galerie photos" })).toContainText("1 / 3");
    },
  },
  {
    adresse: "#/collection/adresses-sures",
    pret: ".qp-hotel >> nth=49",
    travailler: async (page) => {
      await page.getByRole("button", { name: "Afficher plus" }).click();
      await page.locator(".qp-hotel").nth(50).waitFor();
    },
    changer: (monde) => changerPrix(monde),
    utiliser: async (page) => {
      await expect(page.locator(".qp-hotel")).toHaveCount(51);
      await expect(page.getByRole("button", { name: "Afficher plus" })).toHaveCount(0);
      const coeur = page.locator(".porte-coeur").nth(50).getByRole("button");
      await coeur.click();
      await expect(coeur).toHaveAttribute("aria-pressed", "true");
    },
  },
  {
    adresse: "#/etablissement/HTL-01",
    // Without a position, the page has no map: one with a map is never refreshed in place.
    preparer: ({ etablissements }) => {
      delete etablissements.get("HTL-01")?.coordonnees;
    },
    pret: ".qp-ftete",
    changer: (monde) => changerPrix(monde, "HTL-01"),
    utiliser: async (page) => {
      await page.getByRole("button", { name: "Ajouter Hôtel du Port à mes favoris" }).click();
      await page.getByRole("button", { name: "Retirer Hôtel du Port de mes favoris" }).waitFor();
      await page.locator("#qc-reserver").click();
      await page.getByText("Votre réservation").waitFor();
    },
  },
  {
    adresse: "#/catalogue",
    pret: ".qc-ville >> nth=11",
    // Leaves the guided search at its third step, with the results of an earlier search below.
    travailler: async (page) => {
      await page.getByRole("button", { name: "Étape suivante" }).click();
      await page.getByRole("radio", { name: "± 3 jours" }).click();
      await page.getByRole("radio", { name: "4+ ★" }).click();
      await page.getByRole("button", { name: "Rechercher maintenant" }).click();
      await page.locator(".qp-hotel.liste >> nth=19").waitFor();
      await page.getByRole("button", { name: "Étape suivante" }).click();
      await page.getByRole("button", { name: "Enfants : plus" }).click();
    },
    changer: (monde) => changerPrix(monde),
    utiliser: async (page) => {
      await page.getByRole("heading", { name: "Combien de voyageurs ?" }).waitFor();
      await page.getByRole("button", { name: "Enfants : plus" }).click();
      await page.getByRole("button", { name: "2 adultes · 2 enfants" }).waitFor();
      await page.getByRole("button", { name: "Étape suivante" }).click();
      await page.getByRole("button", { name: "Rechercher", exact: true }).click();
      await page.locator(".qp-hotel.liste >> nth=19").waitFor();
    },
  },
  {
    nom: "#/catalogue sans portail",
    adresse: "#/catalogue",
    sansPortail: true,
    pret: ".qc-ville >> nth=11",
    travailler: async (page) => {
      await page.getByRole("radio", { name: "3+ ★" }).click();
      await page.getByRole("button", { name: "Rechercher", exact: true }).click();
      for (const attendues of [40, 60]) {
        await page.getByRole("button", { name: "Afficher plus d’établissements" }).click();
        await page.locator(`.qc-carte-etab >> nth=${attendues - 1}`).waitFor();
      }
      // Criteria changed without a new search leave the list as it is.
      await page.locator("#qc-arrivee").fill("2027-03-10");
      await page.getByRole("button", { name: "2 adultes · 0 enfant · 1 chambre" }).click();
      await page.getByRole("button", { name: "Enfants : plus" }).click();
      await page.getByRole("radio", { name: "Auberge" }).click();
    },
    changer: (monde) => {
      // An establishment on the third page of the list.
      const fiche = Array.from(monde.etablissements.values()).sort(
        (un, autre) => (autre.note_publique ?? 0) - (un.note_publique ?? 0),
      )[50];
      if (fiche) fiche.nom = "Le Nouveau Nom";
      return "Le Nouveau Nom";
    },
    utiliser: async (page) => {
      await page.getByRole("button", { name: "Afficher plus d’établissements" }).click();
      await page.locator(".qc-carte-etab >> nth=60").waitFor();
      await page.getByRole("button", { name: "Enfants : plus" }).click();
      await page.locator("#qc-clients", { hasText: "2 adultes · 2 enfants · 1 chambre" }).waitFor();
    },
  },
  {
    adresse: "#/favoris",
    pret: ".qp-hotel >> nth=1",
    // Nothing changes on the server: the screen shows the favourites that the phone holds.
    changer: () => "2 établissements favoris",
    utiliser: async (page) => {
      await page.getByRole("button", { name: "Retirer Maison du Gouverneur de mes favoris" }).click();
      await page.getByRole("heading", { name: "1 établissement favori", exact: true }).waitFor();
    },
  },
  {
    adresse: "#/chat/HTL-01",
    pret: ".qk-fab",
    travailler: async (page) => {
      for (const sujet of ["Restaurant", "Séjour"]) {
        await nouvelEchange(page, sujet);
        await page.getByRole("link", { name: "Retour" }).click();
      }
      await page.getByRole("button", { name: "🍽️ Restaurant · 1" }).click();
      const recherche = page.getByLabel("Rechercher un échange");
      await recherche.fill("awa");
      await recherche.blur();
    },
    utiliser: async (page) => {
      await expect(page.getByLabel("Rechercher un échange")).toHaveValue("awa");
      await expect(page.locator(".qk-ligne")).toHaveCount(1);
      await page.getByRole("button", { name: "Tous · 2" }).click();
      await expect(page.locator(".qk-ligne")).toHaveCount(2);
    },
  },
  {
    adresse: "#/chat/HTL-02",
    pret: ".qk-fab",
    travailler: async (page) => {
      await nouvelEchange(page, "Informations");
      await page.getByRole("button", { name: "Lecture automatique des réponses" }).click();
      const champ = page.getByLabel("Votre message");
      await champ.fill("Une piscine ?\nEt un parking ?");
      await champ.blur();
    },
    utiliser: async (page) => {
      await expect(page.getByRole("button", { name: "Lecture automatique", pressed: true })).toBeVisible();
      const champ = page.getByLabel("Votre message");
      await expect(champ).toHaveValue("Une piscine ?\nEt un parking ?");
      expect((await champ.boundingBox())?.height).toBeGreaterThan(60);
      await page.getByRole("button", { name: "Envoyer" }).click();
      await expect(page.locator(".qk-bulle.ia").last()).toContainText("Piscine");
    },
  },
  {
    adresse: "#/sejours",
    pret: ".qs-carte >> nth=2",
    travailler: async (page) => {
      await page.getByRole("tab", { name: "Historique" }).click();
      await page.getByText("Séjour terminé").first().waitFor();
    },
    changer: (monde) => {
      for (const reservation of monde.reservations.values()) {
        if (reservation.etat === "PASSEE") reservation.type_chambre = "Case ronde";
      }
      return "Case ronde";
    },
    utiliser: async (page) => {
      await page.getByRole("tab", { name: "En cours" }).click();
      await page.getByRole("button", { name: "Payer" }).first().click();
      await page.getByRole("heading", { name: "Payer ma réservation" }).waitFor();
    },
  },
  {
    adresse: `#/sejour/HTL-03/${SEJOUR}`,
    pret: "#qs-complet .lignes",
    travailler: async (page) => {
      await page.getByLabel("J’ai lu et j’accepte les conditions").check();
      await page.locator("#app").getByPlaceholder("Montant en FCFA").fill("12000");
      await page.getByRole("tab", { name: "Réclamation" }).click();
      await page.getByPlaceholder("Objet (ex. : climatisation en panne)").fill("Porte bloquée");
      await page.getByPlaceholder("Décrivez le problème").fill("Elle ne ferme plus.");
      await page.getByPlaceholder("Décrivez le problème").blur();
    },
    changer: (monde) => {
      sejour(monde).total -= 7_500;
      return "Payer · 150 000 FCFA";
    },
    utiliser: async (page) => {
      await expect(page.locator("#app").getByPlaceholder("Montant en FCFA")).toHaveValue("12000");
      await page.getByRole("button", { name: "Envoyer la réclamation" }).click();
      await page.getByRole("heading", { name: "Porte bloquée" }).waitFor();
    },
  },
];

/** Opens a screen, signed in, and puts it in the state that a refresh must keep. */
export async function ouvrirEcran(ecran: Ecran, { page, serveur, application }: Outils): Promise<void> {
  ecran.preparer?.(serveur.monde);
  if (ecran.sansPortail) await application.sansPortail();
  await application.connecter();
  await application.ouvrir(ecran.adresse);
  await page.locator(ecran.pret).waitFor();
  await ecran.travailler?.(page);
  await expect(page.locator(IMBRIQUEE).filter({ visible: true })).toHaveCount(0);
}
