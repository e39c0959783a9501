import type { Page } from "@playwright/test";
import type {} from "../src/systeme/ui/publie.ts";
import { expect, test } from "./outils/application.ts";
import { test as essai } from "./outils/demonstration.ts";
import { paiement, semerA1 } from "./outils/sejours.ts";

/**
 * Returns the lines that break where French doesn't allow it: before ":" or "»", after "«" or "n°", in a time, after a
 * hyphen.
 */
const malCoupees = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const fautes: string[] = [];
    const zone = document.createRange();
    for (const bloc of document.querySelectorAll("#app :is(p, h1, h2, h3, b, small, div, span, dd, td)")) {
      const textes = document.createTreeWalker(bloc, NodeFilter.SHOW_TEXT);
      let bas = Number.POSITIVE_INFINITY;
      let lu = "";
      for (let noeud = textes.nextNode(); noeud; noeud = textes.nextNode()) {
        Array.from(noeud.textContent ?? "").forEach((signe, rang) => {
          zone.setStart(noeud, rang);
          zone.setEnd(noeud, rang + 1);
          const place = signe.trim() && zone.getClientRects()[0];
          if (place && place.top > bas - 3 && /[:·;!?»—–]$|[«°] ?.$|\d h \d$|[a-z]-.$/.test(lu + signe)) {
            fautes.push(`${lu}|${signe}`);
          }
          if (place) bas = place.bottom;
          lu += signe;
        });
      }
    }
    return fautes;
  });

test("à toute largeur, les lignes se coupent comme en français", async ({ page, serveur, application }) => {
  semerA1(
    serveur.monde,
    { etat: "ANNULEE", motif: "Annulation demandée : empêchement", type_chambre: "Chambre climatisée" },
    { paiements: [{ ...paiement("p", 30_000, "REJETE"), motif: "transaction non retrouvée" }] },
  );
  await application.connecter();
  for (const [adresse, dernier] of [
    ["#/sejours", "Aucune réservation en cours"],
    ["#/sejour/HP01/A1", "Annulation demandée"],
    ["#/reserver/HTL-08", "Total estimé"],
    ["#/ville/man", "Lever de soleil"],
  ] as const) {
    await application.ouvrir(adresse);
    await expect(page.locator("#app")).toContainText(dernier);
    for (const width of [360, 375, 393, 412, 430]) {
      await page.setViewportSize({ width, height: 800 });
      expect(await malCoupees(page), `${adresse} à ${width}`).toEqual([]);
    }
  }
});

essai("dans les espaces de l’hôtel aussi", async ({ page, demonstration }) => {
  for (const [adresse, role] of [
    ["#/e/caisse/gestion-historique", "caissier"],
    ["#/e/reception/nouvelle", "receptionniste"],
    ["#/e/reception/qr", "receptionniste"],
  ] as const) {
    await demonstration.ouvrir(adresse, role);
    for (const width of [360, 393, 430]) {
      await page.setViewportSize({ width, height: 800 });
      expect(await malCoupees(page), `${adresse} à ${width}`).toEqual([]);
    }
  }
});

essai("ce qui va ensemble reste sur une ligne", async ({ page, demonstration }) => {
  const cas = [
    ["Tableau de bord Réception", "Tableau de bord"],
    ["Motel Le Relais De Yop", "Le Relais", "De Yop"],
    // The space before "Le Plateau" isn't part of what stays on one line.
    [" · Le Plateau", "Le Plateau"],
    ["Chambres à emporter", "à emporter"],
    ["5 établissements à moins de 3 km autour de vous", "à moins de 3 km", "de vous"],
    ["Séjours terminés · 12 derniers mois", "terminés ·", "12 derniers mois"],
    ["Savon (CSM-DEMO-002) : stock ≤ seuil", "(CSM-DEMO-002) :", "stock ≤ seuil"],
    ["Matin (07:00 – 15:00)", "(07:00 – 15:00)"],
    ["Consommables (stock ménage)", "(stock ménage)"],
    ["Devis DEV-DEMO-015-V1 — brouillon", "Devis DEV-DEMO-015-V1 —", "brouillon"],
    ["Du sam. 26/12 au 28/12", "Du sam. 26/12", "au 28/12"],
    // No words are kept together here: in a narrow tile, each long word needs its own line.
    ["Demandes de la gouvernante"],
    ["Montant des ventes (FCFA)"],
    // Of two groups of words in a row, only the last is kept together: otherwise, each group would take a line.
    ["Chambres à nettoyer et contrôle", "et contrôle"],
    ["Moyenne des 5 dernières journées", "5 dernières journées"],
    ["Transactions 637 500 − remises 7 500", "637 500", "7 500"],
    ["Confirmée par GÉRANT DÉMO 1 le 2026-12-24", "par GÉRANT", "DÉMO 1", "le 2026-12-24"],
    ["Puis payez depuis le 0707482130", "0707482130"],
    [
      "Le reliquat de la demande (20 paquets) ne sera pas livré : la demande est annulée.",
      "(20 paquets)",
      "livré :",
    ],
    // In a paragraph, a small word such as "à" is kept only with a name or a number.
    ["Le restaurant est ouvert à toute heure de la journée, sauf le lundi et à Noël", "à Noël"],
  ];
  await demonstration.demarrer();
  const tenus = await page.evaluate(
    (textes) =>
      textes.map((texte) =>
        (window.QUORVEL_UI_COMPORTEMENTS?.couperEnFrancais(texte) ?? []).flatMap((partie) =>
          typeof partie === "string" ? [] : (partie.textContent ?? ""),
        ),
      ),
    cas.map(([texte = ""]) => texte),
  );
  expect(tenus).toEqual(cas.map(([, ...attendus]) => attendus));
});
