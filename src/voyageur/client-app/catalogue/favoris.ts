import { marquerChoisi } from "../../../commun/elements.ts";
import { EtatCompte } from "../../../commun/etat-compte.ts";
import { occuper } from "../../../commun/formulaires/bloc-envoi.ts";
import { hasard } from "../../../commun/hasard.ts";
import { liste, objet } from "../../../commun/lecture.ts";
import { siPerdue } from "../../../commun/reprise.ts";
import { lireResume, type ResumeEtablissement } from "../../../commun/serveur/etablissement.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { appeler } from "../api.ts";
import { E } from "../etat.ts";
import { icone } from "../icones.ts";
import { vieApresAction } from "../vie/rafraichissement.ts";

export const FAVORIS = "clients/moi/favoris";

/** Codes of the establishments whose heart waits for the server's answer. */
const EN_ROUTE = new EtatCompte(() => new Set<string>());

/** Draws a heart, filled if the establishment is a favourite. It is disabled while it waits for the server's answer. */
export function dessinerCoeur(coeur: HTMLButtonElement): void {
  const { code = "", nom = "" } = coeur.dataset;
  const favori = E.favoris.has(code);
  coeur.replaceChildren(icone("coeur", 20, favori));
  marquerChoisi(coeur, favori);
  coeur.setAttribute("aria-label", favori ? `Retirer ${nom} de mes favoris` : `Ajouter ${nom} à mes favoris`);
  occuper(coeur, EN_ROUTE.courant.has(code));
}

/** Updates all hearts on the page: a refresh doesn't redraw a card whose establishment hasn't changed. */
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

/** Keeps the whole list of favourites, which every route of the favourites returns. null: empties it. */
export const retenirFavoris = (data: unknown): void => garder(lire(data));

/** Adds an establishment to the favourites, or removes it. Returns the server's answer; null: none came. */
export async function basculerFavori(code: string): Promise<ReponseApi | null> {
  const { listeFavoris } = E;
  const voulu = !E.favoris.has(code);
  const est = (favori: ResumeEtablissement) => favori.code === code;
  EN_ROUTE.courant.add(code);
  accorderCoeurs();
  const recue = await appeler(voulu ? "PUT" : "DELETE", `${FAVORIS}/${encodeURIComponent(code)}`, null, {
    "Idempotency-Key": `qc-fav-${hasard()}`,
  }).catch(() => null);
  const reponse = await siPerdue(recue, FAVORIS, (data) => lire(data).some(est) === voulu);
  // A change whose answer was lost doesn't refresh the screen by itself.
  if (reponse !== recue) vieApresAction();
  EN_ROUTE.courant.delete(code);
  if (reponse?.success) {
    const favoris = lire(reponse.data);
    // If the list has changed meanwhile, this answer may be older: only this establishment is taken from it.
    if (E.listeFavoris === listeFavoris) garder(favoris);
    else garder([...favoris.filter(est), ...E.listeFavoris.favoris.filter((favori) => !est(favori))]);
  } else accorderCoeurs();
  return reponse;
}
