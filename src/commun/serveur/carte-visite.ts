import { type Objet, objet, positif, siObjet, texte, textes } from "../lecture.ts";
import { numeros } from "../liens.ts";

/** Settings of an establishment's assistant, which answers in the chat. */
export interface ReglagesIa {
  disponible: boolean;
  ouvert: boolean;
  /** "IA": the server answers the questions while `ouvert` is true. Otherwise, the phone does. */
  mode: string;
  nom: string;
  genre: string;
  accueil: string;
  vocal: boolean;
  voix: { type: "GRATUITE" | "PAYANTE"; nom: string; payante: boolean };
  horaires: { h24: boolean; debut: string; fin: string };
}

/** Times such as "12:00". */
interface HeuresSejour {
  arrivee: string;
  depart: string;
}

/** How to reach an establishment, and what it offers. */
export interface CarteVisite {
  telephones: string[];
  email: string;
  /** Addresses typed by the establishment. Check them before you make a link: see `liens.ts`. */
  liens: Record<"site" | "carte" | "google" | "facebook" | "instagram" | "youtube" | "twitter", string>;
  boite_postale: string;
  /** Number of stars. */
  categorie: number | null;
  nombre_chambres: number | null;
  formules: { sejour: boolean; nuitee: boolean; passage: boolean };
  horaires: { sejour: HeuresSejour | null; nuitee: HeuresSejour | null };
  ia: ReglagesIa | null;
}

function lireIa(lu: Objet): ReglagesIa {
  const voix = objet(lu.voix);
  const horaires = objet(lu.horaires);
  return {
    disponible: lu.disponible === true,
    ouvert: lu.ouvert !== false,
    mode: texte(lu.mode),
    nom: texte(lu.nom),
    genre: texte(lu.genre),
    accueil: texte(lu.accueil),
    vocal: lu.vocal === true,
    voix: {
      type: voix.type === "PAYANTE" ? "PAYANTE" : "GRATUITE",
      nom: texte(voix.nom),
      payante: voix.payante === true,
    },
    horaires: { h24: horaires.h24 === true, debut: texte(horaires.debut), fin: texte(horaires.fin) },
  };
}

const lireHeures = (lu: Objet): HeuresSejour => ({ arrivee: texte(lu.arrivee), depart: texte(lu.depart) });

export function lireCarteVisite(lu: Objet): CarteVisite {
  const liens = objet(lu.liens);
  const formules = objet(lu.formules);
  const horaires = objet(lu.horaires);
  return {
    telephones: textes(lu.telephones).flatMap(numeros),
    email: texte(lu.email),
    liens: {
      site: texte(liens.site),
      carte: texte(liens.carte),
      google: texte(liens.google),
      facebook: texte(liens.facebook),
      instagram: texte(liens.instagram),
      youtube: texte(liens.youtube),
      twitter: texte(liens.twitter),
    },
    boite_postale: texte(lu.boite_postale),
    categorie: positif(lu.categorie),
    nombre_chambres: positif(lu.nombre_chambres),
    formules: {
      sejour: formules.sejour === true,
      nuitee: formules.nuitee === true,
      passage: formules.passage === true,
    },
    horaires: { sejour: siObjet(horaires.sejour, lireHeures), nuitee: siObjet(horaires.nuitee, lireHeures) },
    ia: siObjet(lu.ia, lireIa),
  };
}
