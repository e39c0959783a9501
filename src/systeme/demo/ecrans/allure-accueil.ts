import { el, lien } from "../../../commun/elements.ts";
import type { Espace } from "../../../commun/espaces/catalogue.ts";
import type { IdEspace } from "../../../commun/espaces/cles.ts";

/**
 * Lists that scroll sideways on a workspace's home page: the title of their panel, and the address to which "Voir tout"
 * leads. null: no "Voir tout".
 */
const DEFILES: Readonly<Partial<Record<IdEspace, ReadonlyMap<string, string | null>>>> = {
  menage: new Map([["Chambres à nettoyer", "#/e/menage/chambres"]]),
  cuisine: new Map([["Commandes à préparer", null]]),
  stock: new Map([
    ["Articles", "#/e/stock/articles"],
    ["Suivi des demandes", "#/e/stock/transferts"],
  ]),
};

const illustration = (id: IdEspace): string =>
  id === "client" ? "images/coque/accueil-client.jpg" : `images/espaces/${id}.svg`;

/** Adds the workspace's picture to the main card of a page. */
export function illustrer(ecran: HTMLElement, id: IdEspace): void {
  const principale =
    ecran.querySelector(".tb-heros, .tb-profil") ?? ecran.querySelector(".entete-espace:not(.masque-visuel)");
  if (!principale || principale.querySelector(".a-carte-image")) return;
  const image = el("img");
  image.alt = "";
  image.src = illustration(id);
  principale.classList.add("a-principale");
  principale.prepend(el("div", "a-carte-image a-principale-image", image));
}

function voirTout(nom: string, adresse: string): HTMLElement {
  const element = lien(adresse, "a-voir-tout", "Voir tout");
  element.setAttribute("aria-label", `Voir tout : ${nom}`);
  return element;
}

function defiler(panneau: HTMLElement, titres: ReadonlyMap<string, string | null>): void {
  const nom = panneau.querySelector(".tb-panneau-titre")?.textContent?.trim() ?? "";
  const liste = panneau.querySelector(".cartes") ?? panneau.querySelector(".cui-liste");
  const [, adresse] =
    Array.from(titres).find(([titre]) => nom === titre || nom.startsWith(`${titre} `)) ?? [];
  if (adresse === undefined || !liste || liste.childElementCount < 2) return;
  panneau.classList.add("a-panneau-defile");
  liste.classList.add("a-defile-liste");
  if (!adresse || panneau.querySelector(".a-voir-tout")) return;
  (panneau.querySelector(".tb-panneau-tete") ?? panneau).append(voirTout(nom, adresse));
}

/** Shows the shortcuts in a row under the main card; their title stays for screen readers only. */
function placerRaccourcis(ecran: HTMLElement): void {
  const acces = ecran.querySelector(".tb-acces");
  acces?.classList.add("a-raccourcis", "a-raccourcis-sous-carte");
  const titre = acces?.previousElementSibling;
  if (titre?.matches(".tb-section-titre")) titre.classList.add("a-raccourcis-titre", "masque-visuel");
}

/** Gives every workspace's home page the same look: a picture, lists that scroll sideways, a row of shortcuts. */
export function recomposerAccueil(ecran: HTMLElement, { id }: Espace): void {
  ecran.classList.add("a-accueil");
  illustrer(ecran, id);
  const titres = DEFILES[id];
  if (titres)
    for (const panneau of ecran.querySelectorAll<HTMLElement>(".tb-panneau")) defiler(panneau, titres);
  placerRaccourcis(ecran);
}
