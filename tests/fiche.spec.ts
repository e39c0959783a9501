import type { FicheEtablissement } from "../src/commun/serveur/fiche.ts";
import type { Portail } from "../src/voyageur/portail/publie.ts";
import { expect, figerHeure, retenir, test } from "./outils/application.ts";

test("la fiche dit ce que l’établissement publie, en texte", async ({ page, serveur, application }) => {
  const fiche = serveur.monde.etablissements.get("HTL-01");
  Object.assign(fiche ?? {}, {
    nom: "<img src=x onerror=alert(1)>",
    type: undefined,
    telephone_reception: "+225 27 (20) 30.40",
    types_chambre: [
      {
        nom: "Vue & mer",
        nombre_chambres: 1,
        capacite: 2,
        equipements: ["Wifi", "Bureau"],
        tarifs: { nuit: 15_000 },
      },
    ],
  });
  await application.sansPortail();
  await application.ouvrir("#/etablissement/HTL-01");
  await expect(page.locator("#app h1")).toHaveText("<img src=x onerror=alert(1)>");
  await expect(page.locator(".qc-badge")).toHaveText("Établissement");
  await expect(page.locator(".qc-chambre")).toHaveText(
    "Vue & mer1 chambre · 2 personnesWifi, BureauNuit15 000 FCFAChoisir cette chambre",
  );
  await expect(page.locator(".qc-choisir")).toHaveAttribute("href", "#/reserver/HTL-01?type=Vue%20%26%20mer");
  await expect(page.locator(".qc-contact")).toHaveAttribute("href", "tel:+22527203040");
});

test("une fiche vide reste réservable", async ({ page, serveur, application }) => {
  serveur.monde.etablissements.set("VIDE", { code: "VIDE" });
  await application.sansPortail();
  await application.ouvrir("#/etablissement/VIDE");
  await expect(page.locator(".qc-fiche")).toHaveText(
    "ÉtablissementVIDEChambresAucun type de chambre publié pour le moment.",
  );
  await expect(page.locator(".qc-barre-reserver")).toHaveText("Tarif sur demandeRéserver");
});

test("une fiche qui arrive trop tard ne pose rien sur l’écran suivant", async ({
  page,
  serveur,
  application,
}) => {
  const repondre = retenir(page, serveur, "GET catalogue/etablissements/{code}");
  await application.ouvrir("#/etablissement/HTL-01");
  await expect(page.getByText("Chargement de l’établissement…")).toBeVisible();
  await page.getByRole("link", { name: "Accueil" }).last().click();
  await repondre();
  await expect(page.locator(".qc-hero-accueil")).toBeVisible();
  await expect(page.locator(".qc-barre-reserver")).toHaveCount(0);
  await expect(page.locator("html")).not.toHaveAttribute("data-barre-reserver");
});

test("sans réseau ou sans établissement, la fiche le dit et laisse réessayer", async ({
  page,
  serveur,
  application,
}) => {
  // With the clock stopped, the screen doesn't ask again by itself: only "Réessayer" does.
  await figerHeure(page);
  serveur.perturber("GET catalogue/etablissements/{code}", { reseau: "coupe" });
  await application.ouvrir("#/etablissement/HTL-01");
  await expect(page.getByRole("alert")).toHaveText("Serveur injoignable : vérifiez votre connexion.");
  serveur.perturber("GET catalogue/etablissements/{code}", {
    reponse: { http: 404, success: false },
    fois: 1,
  });
  await page.getByRole("button", { name: "Réessayer" }).click();
  await expect(page.getByRole("alert")).toHaveText("Établissement introuvable.");
  await expect(page.locator(".qc-barre-reserver")).toHaveCount(0);
});

test("le portail, quand il est là, reprend la page en place", async ({ page, application }) => {
  await application.sansPortail();
  await page.addInitScript(() => {
    const appels: string[] = [];
    const noter = (nom: string, element: Element | null) => {
      appels.push(`${nom} ${element?.className}`);
      document.documentElement.dataset.appels = appels.join(", ");
    };
    const portail: Partial<Portail> = {
      accueil: () => {},
      carrouselPhotos: (figure) => noter("carrousel", figure),
      chambresFiche: ({ types_chambre }: FicheEtablissement) => {
        const section = document.createElement("section");
        section.textContent = `Nos ${types_chambre.length} chambres`;
        return section;
      },
      finaliserFiche: (corps, barre) => {
        noter("corps", corps);
        noter("barre", barre);
      },
    };
    Object.assign(window, { QUORVEL_PORTAIL: portail });
  });
  await application.ouvrir("#/etablissement/HTL-01");
  await expect(page.locator("html")).toHaveAttribute(
    "data-appels",
    "carrousel qc-fiche-image photo, corps qc-fiche, barre qc-barre-reserver",
  );
  await expect(page.locator(".qc-fiche > section")).toHaveText("Nos 3 chambres");
  await expect(page.locator(".qc-chambre")).toHaveCount(0);
});
