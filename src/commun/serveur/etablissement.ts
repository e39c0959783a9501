import { liste, nombre, type Objet, objet, siObjet, texte } from "../lecture.ts";

export interface AvisEtablissement {
  /** Out of 5. Round it to one decimal: the booking form shows it as it is. */
  note: number | null;
  /** The rating in words, such as "Excellent". */
  libelle: string;
  /** Number of ratings. */
  avis: number;
  commentaires: number;
}

/** A position on the map, always two finite numbers. */
export interface Position {
  latitude: number;
  longitude: number;
}

/** An establishment, as lists show it. A missing text is empty. */
export interface ResumeEtablissement {
  code: string;
  nom: string;
  type: { libelle: string } | null;
  commune: string;
  pays: string;
  /** If `ville` is known, it is shown with `quartier` in place of `commune`. */
  quartier: string;
  ville: { nom: string } | null;
  /** `photo` and `logo` are paths on the server: see `surServeur`. */
  photo: string;
  logo: string;
  nombre_photos: number;
  /** The same as `avis.note`, for the cards that show nothing else of `avis`. */
  note_publique: number | null;
  avis: AvisEtablissement | null;
  /** Whole francs CFA. null: no price is published. */
  prix_nuit_a_partir_de: number | null;
  disponible: boolean;
  coordonnees: Position | null;
  /** Sent only by a search around a position. Round it: from 1 km on, it is shown as it is. */
  distance_km: number | null;
}

interface PageEtablissements {
  etablissements: ResumeEtablissement[];
  /** Number of establishments found, on all pages. */
  total: number;
}

export interface TypeEtablissement {
  code: string;
  libelle: string;
  nombre: number;
}

export interface DestinationCatalogue {
  nom: string;
  /** Text to search for when this destination is chosen. */
  valeur: string;
  nombre: number;
  /** Path on the server; empty: there is no photo. */
  photo: string;
}

export interface FiltresCatalogue {
  villes: DestinationCatalogue[];
  total: number;
}

export function lireAvis(valeur: unknown): AvisEtablissement | null {
  return siObjet(valeur, (lu) => ({
    note: nombre(lu.note),
    libelle: texte(lu.libelle),
    avis: nombre(lu.avis) ?? 0,
    commentaires: nombre(lu.commentaires) ?? 0,
  }));
}

/** Reads a position, written as `latitude` and `longitude` or as `lat` and `lng`. null: there is no valid position. */
export function coord(lu: Objet): Position | null {
  const latitude = nombre(lu.latitude !== undefined ? lu.latitude : lu.lat);
  const longitude = nombre(lu.longitude !== undefined ? lu.longitude : lu.lng);
  if (latitude === null || longitude === null) return null;
  // A position that isn't on the globe would freeze the map.
  return Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180 ? { latitude, longitude } : null;
}

export function lireResume(valeur: unknown): ResumeEtablissement {
  const lu = objet(valeur);
  return {
    code: texte(lu.code),
    nom: texte(lu.nom),
    type: siObjet(lu.type, (type) => ({ libelle: texte(type.libelle) })),
    commune: texte(lu.commune),
    pays: texte(lu.pays),
    quartier: texte(lu.quartier),
    ville: siObjet(lu.ville, (ville) => ({ nom: texte(ville.nom) })),
    photo: texte(lu.photo),
    logo: texte(lu.logo),
    nombre_photos: nombre(lu.nombre_photos) ?? 0,
    note_publique: nombre(lu.note_publique),
    avis: lireAvis(lu.avis),
    prix_nuit_a_partir_de: nombre(lu.prix_nuit_a_partir_de) || null,
    disponible: lu.disponible !== false,
    coordonnees: siObjet(lu.coordonnees, coord),
    distance_km: nombre(lu.distance_km),
  };
}

export function lirePage(valeur: unknown): PageEtablissements {
  const lu = objet(valeur);
  return { etablissements: liste(lu.etablissements, lireResume), total: nombre(lu.total) ?? 0 };
}

export function lireTypes(valeur: unknown): TypeEtablissement[] {
  return liste(objet(valeur).types, (element) => {
    const lu = objet(element);
    return { code: texte(lu.code), libelle: texte(lu.libelle), nombre: nombre(lu.nombre) ?? 0 };
  });
}

export function lireFiltres(valeur: unknown): FiltresCatalogue {
  const lu = objet(valeur);
  return {
    villes: liste(lu.villes, (element) => {
      const ville = objet(element);
      return {
        nom: texte(ville.nom),
        valeur: texte(ville.valeur),
        nombre: nombre(ville.nombre) ?? 0,
        photo: texte(ville.photo),
      };
    }),
    total: nombre(lu.total) ?? 0,
  };
}
