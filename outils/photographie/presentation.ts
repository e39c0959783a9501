import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { Browser } from "@playwright/test";
import type { Serveur } from "../../serveur/index.ts";
import { RACINE } from "../construction/modules.ts";
import { ouvrirEcran, ouvrirTelephone, type Prise } from "./ecran.ts";

const FACES: { titre: string; texte: string; vues: Prise[] }[] = [
  {
    titre: "Le voyageur",
    texte: "trouve, réserve, paie et suit son séjour",
    vues: [
      { adresse: "#/accueil" },
      { adresse: "#/etablissement/HTL-01" },
      { adresse: "#/sejour/HTL-03/K26-7QXB-M000001043" },
    ],
  },
  {
    titre: "L’hôtel",
    texte: "ses neuf espaces de travail, en démonstration",
    vues: [
      { adresse: "#/e/reception", demonstration: true },
      { adresse: "#/e/caisse", demonstration: true },
      { adresse: "#/e/cuisine/kds", demonstration: true },
    ],
  },
];

const STYLE = `
  body { margin: 0; width: 1800px; padding: 64px 48px 0; box-sizing: border-box; background: #f3ece0;
    font-family: Inter, sans-serif; color: #12211f; display: flex; gap: 56px; height: 800px; overflow: hidden }
  section { flex: 1 }
  h1 { margin: 0; font: 700 38px/46px "Plus Jakarta Sans", sans-serif; letter-spacing: -.02em; color: #0d4a43 }
  p { margin: 4px 0 36px; font-size: 22px; line-height: 30px; color: #52605d }
  div { display: flex; gap: 20px }
  img { width: 100%; min-width: 0; flex: 1; border: 7px solid #12211f; border-radius: 34px; box-sizing: border-box;
    box-shadow: 0 18px 40px #12211f33 }
`;

/** Takes the README's picture: the traveller's screens and the hotel's, side by side. Returns its path. */
export async function composerPresentation(chrome: Browser, serveur: Serveur): Promise<string> {
  const telephone = await ouvrirTelephone(chrome, serveur.monde, 390);
  const photographier = async (prise: Prise): Promise<string> => {
    const onglet = await ouvrirEcran(telephone, serveur.adresse, prise);
    const photo = await onglet.screenshot();
    await onglet.close();
    return `<img src="data:image/png;base64,${photo.toString("base64")}">`;
  };
  const police = (nom: string, fichier: string) =>
    `@font-face { font-family: "${nom}"; font-weight: 100 900; src: url(data:font/woff2;base64,${readFileSync(
      join(RACINE, "polices", fichier),
    ).toString("base64")}) }`;
  let faces = "";
  for (const { titre, texte, vues } of FACES) {
    const photos: string[] = [];
    for (const vue of vues) photos.push(await photographier(vue));
    faces += `<section><h1>${titre}</h1><p>${texte}</p><div>${photos.join("")}</div></section>`;
  }
  const planche = await chrome.newPage({ viewport: { width: 1800, height: 800 } });
  await planche.setContent(
    `<style>${police("Inter", "Inter.woff2")}${police("Plus Jakarta Sans", "PlusJakartaSans.woff2")}${STYLE}</style>${faces}`,
  );
  await planche.evaluate(() => document.fonts.ready);
  const image = join(RACINE, "outils", "photographie", "presentation.jpg");
  writeFileSync(image, await planche.screenshot({ type: "jpeg", quality: 82 }));
  await planche.close();
  await telephone.close();
  return image;
}
