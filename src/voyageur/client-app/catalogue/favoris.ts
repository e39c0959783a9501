import { liste, objet } from "../../../commun/lecture.ts";
import { lireResume } from "../../../commun/serveur/etablissement.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { appeler, avecPatience, hasard } from "../api.ts";
import { E } from "../etat.ts";

/** Takes the server's whole list, as every route of the favourites answers it; null empties it. */
export function retenirFavoris(data: unknown): void {
  const favoris = liste(objet(data).favoris, lireResume);
  E.listeFavoris = { favoris };
  E.favoris = new Set(favoris.map((etablissement) => etablissement.code));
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
