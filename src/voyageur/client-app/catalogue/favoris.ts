import { liste, objet } from "../../../commun/lecture.ts";
import { lireResume } from "../../../commun/serveur/etablissement.ts";
import { E } from "../etat.ts";

/** Takes the server's whole list, as every route of the favourites answers it; null empties it. */
export function retenirFavoris(data: unknown): void {
  const favoris = liste(objet(data).favoris, lireResume);
  E.listeFavoris = { favoris };
  E.favoris = new Set(favoris.map((etablissement) => etablissement.code));
}
