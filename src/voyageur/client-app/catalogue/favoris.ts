import { liste, objet } from "../../../commun/lecture.ts";
import { lireResume } from "../../../commun/serveur/etablissement.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { appeler, avecPatience, hasard } from "../api.ts";
import { E } from "../etat.ts";
import { icone } from "../icones.ts";

/** Draws a heart as the list has it. */
export function dessinerCoeur(coeur: HTMLButtonElement): void {
  const { code = "", nom = "" } = coeur.dataset;
  const favori = E.favoris.has(code);
  coeur.replaceChildren(icone("coeur", 20, favori));
  coeur.classList.toggle("actif", favori);
  coeur.setAttribute("aria-pressed", String(favori));
  coeur.setAttribute("aria-label", favori ? `Retirer ${nom} de mes favoris` : `Ajouter ${nom} à mes favoris`);
}

/**
 * Takes the server's whole list, as every route of the favourites answers it; null empties it. Every heart on the page
 * follows: a refresh doesn't draw again a card whose establishment has no news.
 */
export function retenirFavoris(data: unknown): void {
  const favoris = liste(objet(data).favoris, lireResume);
  E.listeFavoris = { favoris };
  E.favoris = new Set(favoris.map((etablissement) => etablissement.code));
  for (const coeur of document.querySelectorAll<HTMLButtonElement>("button.qc-favori")) {
    if (coeur.classList.contains("actif") !== E.favoris.has(coeur.dataset.code ?? "")) dessinerCoeur(coeur);
  }
}

/** One toggle at a time: each answer is the whole list, and an older one must not take the place of a newer. */
let dernier: Promise<unknown> = Promise.resolve();

export function ecrireFavori(methode: "PUT" | "DELETE", code: string): Promise<ReponseApi> {
  const envoyer = () =>
    appeler(methode, `clients/moi/favoris/${encodeURIComponent(code)}`, null, {
      "Idempotency-Key": `qc-fav-${hasard()}`,
    });
  const reponse = dernier.then(envoyer);
  dernier = avecPatience(reponse).catch(() => {});
  return reponse;
}
