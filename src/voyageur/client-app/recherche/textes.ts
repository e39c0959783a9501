import { encoder } from "../../../commun/adresse.ts";
import { dateCourte } from "../../../commun/dates.ts";
import type { Position } from "../../../commun/serveur/etablissement.ts";
import { compte, joindre, virgule } from "../../../commun/typographie.ts";
import { E } from "../etat.ts";
import { type Criteres, R } from "./criteres.ts";

const PAR_PAGE = 20;

/** Whether the traveller has given a criterion to search with. */
export const critere = (): boolean => Boolean(R.destination || R.type || R.noteMin);

export function clientsTexte({ adultes, enfants, chambres }: Criteres = R): string {
  return joindre(compte(adultes, "adulte"), compte(enfants, "enfant"), compte(chambres, "chambre"));
}

export function datesTexte({ arrivee, depart, flexible }: Criteres = R): string {
  if (!arrivee || !depart) return "Choisir des dates";
  const marge = flexible === "0" ? "" : ` (± ${flexible} j)`;
  return `${dateCourte(arrivee)} → ${dateCourte(depart)}${marge}`;
}

/** Name of the chosen type. Empty: all types, or the server hasn't sent their names yet. */
export const nomType = ({ type }: Criteres): string =>
  E.types?.find(({ code }) => code === type)?.libelle ?? "";

export function typeTexte(criteres: Criteres): string {
  return criteres.type ? nomType(criteres) || criteres.type : "Tous les types";
}

/** The catalogue's route with the parameters that are set. */
function route(parametres: Record<string, string | number | undefined>): string {
  const requete = Object.entries(parametres).flatMap(([nom, valeur]) =>
    valeur ? `${nom}=${encoder(String(valeur))}` : [],
  );
  return `catalogue/etablissements?${requete.join("&")}`;
}

export function routeRecherche({ destination, tri, noteMin, type }: Criteres, page: number): string {
  return route({ page, par_page: PAR_PAGE, q: destination, tri: tri ?? "note", note_min: noteMin, type });
}

export function routeProche(centre: Position, rayon: number): string {
  return route({
    tri: "proximite",
    par_page: 50,
    rayon,
    lat: centre.latitude.toFixed(6),
    lng: centre.longitude.toFixed(6),
  });
}

/** Returns "420 m" or "2,5 km". */
export function distanceTexte(km: number | null): string | null {
  if (km === null) return null;
  return km < 1 ? `${Math.round(km * 1000)} m` : `${virgule(km)} km`;
}
