import type { FicheEtablissement } from "../../../../commun/serveur/fiche.ts";

/** Map site that shows the way. Its addresses also open in the phone's own map application. */
const SITE = "https://www.google.com/";

/** Address that shows the way to an establishment: by its coordinates or, without them, by its name and address. */
export function itineraire({ coordonnees, nom, adresse, commune, pays }: FicheEtablissement): string {
  if (coordonnees) {
    return `${SITE}maps/dir/?api=1&destination=${coordonnees.latitude},${coordonnees.longitude}`;
  }
  const recherche = [nom, adresse, commune, pays].filter(Boolean).join(", ");
  return `${SITE}maps/search/?api=1&query=${encodeURIComponent(recherche)}`;
}
