import { lireJour } from "../dates.ts";
import { objet, texte } from "../lecture.ts";

/** The signed-in traveller's account. */
export interface CompteClient {
  id: string;
  nom_complet: string;
  telephone: string;
  email: string;
  /** "ACTIF", "SUSPENDU", "EN_ATTENTE_VERIFICATION", "FERME", or a newer status. */
  statut: string;
  /** ISO calendar date. */
  inscription: string;
  /** Whether the server holds a profile photo. */
  photo: boolean;
}

export function lireCompte(valeur: unknown): CompteClient {
  const lu = objet(valeur);
  return {
    id: texte(lu.id),
    nom_complet: texte(lu.nom_complet),
    telephone: texte(lu.telephone),
    email: texte(lu.email),
    statut: texte(lu.statut),
    inscription: lireJour(lu.inscription),
    photo: lu.photo === true,
  };
}
