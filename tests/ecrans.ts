import type { Page } from "@playwright/test";
import type { Monde } from "../serveur/monde.ts";

/** A public screen, for the tests of the live refresh that every screen must pass. Add yours here. */
export interface Ecran {
  adresse: string;
  /** On the page once the screen has all its data. */
  pret: string;
  /** Puts the screen in a state that a refresh must keep: a text typed, a page loaded, a section opened. */
  travailler?: (page: Page) => Promise<void>;
  /** Changes on the server something that the screen shows, and tells the text that then appears. */
  changer: (monde: Monde) => string;
  /** Uses the screen after the refresh and checks that the shown page answers. */
  utiliser: (page: Page) => Promise<void>;
}

export const ECRANS: Ecran[] = [
  {
    adresse: "#/accueil",
    pret: ".qc-carte-etab >> nth=5",
    changer: (monde) => {
      const fiche = monde.etablissements.get("HTL-06");
      if (fiche) fiche.prix_nuit_a_partir_de = 123_000;
      return "123 000 FCFA";
    },
    utiliser: async (page) => {
      const coeur = page.getByRole("button", { name: "Ajouter Ivoire Belvédère à mes favoris" });
      await coeur.click();
      await page.getByRole("button", { name: "Retirer Ivoire Belvédère de mes favoris" }).waitFor();
    },
  },
  {
    adresse: "#/etablissement/HTL-01",
    pret: ".qc-barre-reserver",
    changer: (monde) => {
      const fiche = monde.etablissements.get("HTL-01");
      if (fiche) fiche.prix_nuit_a_partir_de = 123_000;
      return "123 000 FCFA / nuitRéserver";
    },
    utiliser: async (page) => {
      await page.getByRole("button", { name: "Ajouter HÔTEL DU PORT à mes favoris" }).click();
      await page.getByRole("button", { name: "Retirer HÔTEL DU PORT de mes favoris" }).waitFor();
      await page.getByRole("link", { name: "Réserver", exact: true }).click();
      await page.getByText("Votre réservation").waitFor();
    },
  },
];
