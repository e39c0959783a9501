import type { FicheServeur } from "../serveur/graine/catalogue.ts";
import { photo } from "../serveur/graine/catalogue.ts";
import { expect, retenir, test } from "./outils/application.ts";

const PAIX: FicheServeur = {
  code: "HTL-01",
  nom: "HOTEL DE LA PAIX",
  type: { code: "HOTEL", libelle: "Hôtel" },
  adresse: "Rue 12",
  commune: "COCODY",
  telephone_reception: "+225 27 20 30 40 50",
  photo: "medias/etablissements/moyenne/01.webp",
  photos: ["01", "13", "25"].map((nom) => photo("etablissements", nom, "")),
  prix_nuit_a_partir_de: 15_000,
  avis: { note: 4.25, libelle: "Très bien", avis: 2, commentaires: 1 },
  presentation: "Au calme.",
  equipements: ["Wifi", "Piscine"],
  types_chambre: [
    {
      id: "1",
      nom: "SUITE JUNIOR",
      nombre_chambres: 1,
      capacite: 2,
      equipements: ["Wifi"],
      tarifs: { nuit: 25_000, passage: 8_000 },
      photos: ["14", "15", "16"].map((nom) => photo("chambres", nom, "")),
    },
    {
      id: "2",
      nom: "Standard",
      nombre_chambres: 11,
      capacite: 1,
      equipements: [],
      tarifs: { sejour: 300_000 },
      photos: [],
    },
  ],
  carte_visite: {
    telephones: ["+225 27 20 30 40 50"],
    email: "a@b.ci?cc=x",
    liens: { site: "javascript:alert(1)", carte: "javascript:alert(2)", facebook: "www.facebook.com/paix" },
    formules: { sejour: false, nuitee: true, passage: true },
    horaires: { nuitee: { arrivee: "20:00" } },
    categorie: 1,
  },
};

test("la page d’un établissement, son type de chambre et sa galerie", async ({
  page,
  serveur,
  application,
}) => {
  serveur.monde.etablissements.set("HTL-01", PAIX);
  await application.entrer("#/etablissement/HTL-01");
  const fiche = page.locator(".qc-fiche");
  await expect(fiche.locator(".qp-ftete .qp-puce")).toHaveText(["Hôtel", "4,3 · Très bien"]);
  await expect(fiche.locator("h1")).toHaveText("Hotel de la Paix");
  await expect(fiche.locator(".qp-faits > *")).toHaveText([
    "2 types de chambres",
    "12 chambres",
    "1 commentaire",
  ]);
  await expect(page.locator(".qc-barre-prix")).toContainText("15 000 FCFA / nuit");
  await expect(fiche).toContainText("Arrivée 20 h 00Départ —");
  await expect(fiche.getByRole("heading", { name: "À propos de l’établissement" })).toBeVisible();
  await expect(fiche.getByRole("heading", { name: "Contact" })).toHaveCount(0);

  // A web address typed by an establishment is shown as text when it isn't safe to follow.
  await expect(fiche.locator(".qv-actions > *")).toHaveText(["Appeler", "Itinéraire", "E-mail", "Chat IA"]);
  await expect(fiche.locator(".qv-coord")).toContainText("javascript:alert(1)");
  await expect(fiche.locator('[href^="javascript"]')).toHaveCount(0);
  await expect(fiche.getByRole("link", { name: "E-mail" }).first()).toHaveAttribute(
    "href",
    "mailto:a@b.ci%3Fcc%3Dx",
  );
  await expect(fiche.getByRole("link", { name: "Facebook" })).toHaveAttribute(
    "href",
    "https://www.facebook.com/paix",
  );

  // Two quick taps on "Photo suivante" go two photos further.
  await fiche.getByRole("button", { name: "Photo suivante" }).dblclick();
  await expect(fiche.locator(".qp-car-compte")).toHaveText("3 / 3");

  const carte = fiche.locator(".qp-chambre").first();
  await carte.locator(".qp-surtitre").click();
  const feuille = page.getByRole("dialog", { name: "Chambre Suite Junior" });
  await expect(feuille).toContainText("Hotel de la Paix · 1 chambre de ce type");
  await expect(feuille).toContainText("2 pers. max");
  await expect(feuille.locator(".qp-car-compte")).toHaveText("1 / 3");
  await feuille.getByRole("button", { name: "Photo précédente" }).click();
  await expect(feuille.locator(".qp-car-compte")).toHaveText("3 / 3");
  await feuille.getByRole("button", { name: "Photo 2", exact: true }).click();
  await expect(feuille.locator(".qp-car-compte")).toHaveText("2 / 3");

  // Escape closes the gallery, and leaves the room's window below it.
  await feuille.getByRole("button", { name: "Photo 3 sur 3 : agrandir" }).click();
  const galerie = page.getByRole("dialog", { name: "Galerie photos" });
  await expect(galerie).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(galerie).toHaveCount(0);
  await expect(feuille).toBeVisible();
  await feuille.getByRole("link", { name: "Réserver cette chambre" }).click();
  await expect(page).toHaveURL(/#\/reserver\/HTL-01\?type=SUITE%20JUNIOR$/);
  await expect(feuille).toHaveCount(0);
});

test("le bouton « Réserver » d’une carte n’ouvre pas sa feuille, et la feuille part avec la page", async ({
  page,
  serveur,
  application,
}) => {
  serveur.monde.etablissements.set("HTL-01", PAIX);
  await application.entrer("#/etablissement/HTL-01");
  const carte = page.locator(".qp-chambre").first();
  await carte.getByRole("button").press("Enter");
  await expect(page.getByRole("dialog")).toBeVisible();
  await page.evaluate(() => {
    location.hash = "#/accueil";
  });
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await page.goBack();
  await carte.getByRole("link", { name: "Réserver" }).press("Enter");
  await expect(page).toHaveURL(/#\/reserver\/HTL-01\?type=SUITE%20JUNIOR$/);
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("l’assistant flotte sur la page de son établissement, et sur elle seule", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/etablissement/HTL-02");
  const bouton = page.locator("#qv-ia-fab");
  await expect(bouton).toBeAttached();
  // The floating button hides while "Chat IA", which opens the same conversation, is under it.
  await page.evaluate(() => scrollTo(0, 900));
  await expect(bouton).toBeVisible();
  await expect(bouton).toHaveAccessibleName("Discuter avec l’assistant IA de l’établissement");
  // The establishment's answer comes after the traveller has left for the home page: it must not bring the button back.
  const repondre = retenir(page, serveur, "GET catalogue/etablissements/{code}");
  await page.evaluate(() => {
    location.hash = "#/etablissement/HTL-03";
  });
  await expect(page.getByText("Chargement de l’établissement…")).toBeVisible();
  await page.evaluate(() => {
    location.hash = "#/accueil";
  });
  await expect(bouton).toHaveCount(0);
  await repondre();
  await expect(bouton).toHaveCount(0);
});

test("l’assistant ne couvre pas le prix d’une page que le rafraîchissement apporte", async ({
  page,
  serveur,
  application,
}) => {
  const FICHE = "GET catalogue/etablissements/{code}";
  serveur.perturber(FICHE, { reseau: "coupe" });
  await application.entrer("#/etablissement/HTL-02");
  await expect(page.locator("#app").getByRole("alert")).toBeVisible();
  serveur.perturber(FICHE, {});
  await application.rafraichir();
  await expect(page.locator("#app .qp-ftete")).toBeInViewport();
  await expect(page.locator("#qv-ia-fab")).toHaveClass(/ecarte/);
});

test("sans téléphone sur la carte de visite, celui de la réception reste", async ({
  page,
  serveur,
  application,
}) => {
  serveur.monde.etablissements.set("HTL-01", { ...PAIX, carte_visite: { telephones: [] } });
  await application.ouvrir("#/etablissement/HTL-01");
  await expect(page.getByRole("heading", { name: "Contact" })).toBeVisible();
  await expect(page.locator(".qc-contact")).toHaveAttribute("href", "tel:+2252720304050");
  await expect(page.getByText("Position GPS non renseignée")).toBeVisible();
});
