import { marquerChoisi } from "../../../commun/elements.ts";
import { occuper } from "../../../commun/envoi.ts";
import { EtatCompte } from "../../../commun/etat-compte.ts";
import { liste, objet } from "../../../commun/lecture.ts";
import { lireResume, type ResumeEtablissement } from "../../../commun/serveur/etablissement.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { appeler, hasard } from "../api.ts";
import { E } from "../etat.ts";
import { icone } from "../icones.ts";

export const FAVORIS = "clients/moi/favoris";

/** The hearts on their way. */
const EN_ROUTE = new EtatCompte(() => new Set<string>());

/** Draws a heart as the list has it; one on its way beats, and waits for its answer. */
export function dessinerCoeur(coeur: HTMLButtonElement): void {
  const { code = "", nom = "" } = coeur.dataset;
  const favori = E.favoris.has(code);
  coeur.replaceChildren(icone("coeur", 20, favori));
  marquerChoisi(coeur, favori);
  coeur.setAttribute("aria-label", favori ? `Retirer ${nom} de mes favoris` : `Ajouter ${nom} à mes favoris`);
  occuper(coeur, EN_ROUTE.courant.has(code));
}

/** Every heart on the page follows: a refresh doesn't draw again a card whose establishment has no news. */
function accorderCoeurs(): void {
  for (const coeur of document.querySelectorAll<HTMLButtonElement>("button.qc-favori")) {
    const { code = "" } = coeur.dataset;
    if (
      coeur.classList.contains("actif") !== E.favoris.has(code) ||
      coeur.disabled !== EN_ROUTE.courant.has(code)
    )
      dessinerCoeur(coeur);
  }
}

function garder(favoris: ResumeEtablissement[]): void {
  E.listeFavoris = { favoris };
  E.favorisAttendus = false;
  E.favoris = new Set(favoris.map(({ code }) => code));
  accorderCoeurs();
}

const lire = (data: unknown): ResumeEtablissement[] => liste(objet(data).favoris, lireResume);

/** Takes the server's whole list, as every route of the favourites answers it; null empties it. */
export const retenirFavoris = (data: unknown): void => garder(lire(data));

/** Adds an establishment to the favourites, or takes it off. Gives the answer, or null when none comes. */
export async function basculerFavori(code: string): Promise<ReponseApi | null> {
  const { listeFavoris } = E;
  const methode = E.favoris.has(code) ? "DELETE" : "PUT";
  EN_ROUTE.courant.add(code);
  accorderCoeurs();
  const reponse = await appeler(methode, `${FAVORIS}/${encodeURIComponent(code)}`, null, {
    "Idempotency-Key": `qc-fav-${hasard()}`,
  }).catch(() => null);
  EN_ROUTE.courant.delete(code);
  if (reponse?.success) {
    const favoris = lire(reponse.data);
    const est = (favori: ResumeEtablissement) => favori.code === code;
    // When the list has changed since, this one may be older: only this heart is news.
    if (E.listeFavoris === listeFavoris) garder(favoris);
    else garder([...favoris.filter(est), ...E.listeFavoris.favoris.filter((favori) => !est(favori))]);
  } else accorderCoeurs();
  return reponse;
}
