import { liste, nombre, objet, siObjet, texte, textes } from "../lecture.ts";
import { type CarteVisite, lireCarteVisite } from "./carte-visite.ts";
import { coord, lireResume, type ResumeEtablissement } from "./etablissement.ts";
import { lireProgramme, type ProgrammeFidelite } from "./fidelite.ts";

export interface PhotoEtablissement {
  /** Paths on the server. `url` is shown when the other two sizes, `miniature` and `grande`, are missing. */
  url: string;
  miniature: string;
  grande: string;
  titre: string;
  legende: string;
  credit: string;
}

export interface TypeChambreCatalogue {
  /** Sent back unchanged with a booking. Empty: this type of room can't be booked. */
  id: string | number;
  /** Different for each type of room of the hotel: the booking form finds a type by its name. */
  nom: string;
  nombre_chambres: number | null;
  /** Largest number of persons. */
  capacite: number | null;
  /** Shown as it is, such as "18 m²". */
  surface: string;
  equipements: string[];
  /**
   * Whole francs CFA for a night, a few hours and a whole stay. null: not offered. Without a price for a night, the
   * room can't be booked.
   */
  tarifs: { nuit: number | null; passage: number | null; sejour: number | null };
  photos: PhotoEtablissement[];
}

/** Route of an establishment's public record, which `lireFiche` reads. */
export const routeFiche = (code: string): string => `catalogue/etablissements/${encodeURIComponent(code)}`;

export interface FicheEtablissement extends ResumeEtablissement {
  adresse: string;
  photos: PhotoEtablissement[];
  presentation: string;
  equipements: string[];
  telephone_reception: string;
  types_chambre: TypeChambreCatalogue[];
  carte_visite: CarteVisite | null;
  fidelite: ProgrammeFidelite | null;
}

export function lirePhoto(valeur: unknown): PhotoEtablissement {
  const lu = objet(valeur);
  return {
    url: texte(lu.url),
    miniature: texte(lu.miniature),
    grande: texte(lu.grande),
    titre: texte(lu.titre),
    legende: texte(lu.legende),
    credit: texte(lu.credit),
  };
}

function lireTypeChambre(valeur: unknown): TypeChambreCatalogue {
  const lu = objet(valeur);
  const tarifs = objet(lu.tarifs);
  return {
    id: typeof lu.id === "number" ? lu.id : texte(lu.id),
    nom: texte(lu.nom),
    nombre_chambres: nombre(lu.nombre_chambres) || null,
    capacite: nombre(lu.capacite) || null,
    surface: texte(lu.surface),
    equipements: textes(lu.equipements),
    tarifs: {
      nuit: nombre(tarifs.nuit) || null,
      passage: nombre(tarifs.passage) || null,
      sejour: nombre(tarifs.sejour) || null,
    },
    photos: liste(lu.photos, lirePhoto),
  };
}

export function lireFiche(valeur: unknown): FicheEtablissement {
  const lu = objet(valeur);
  return {
    ...lireResume(valeur),
    // In this record, only `latitude` and `longitude` count. `coord` alone would also accept `lat` and `lng`.
    coordonnees: siObjet(lu.coordonnees, ({ latitude, longitude }) => coord({ latitude, longitude })),
    adresse: texte(lu.adresse),
    photos: liste(lu.photos, lirePhoto),
    presentation: texte(lu.presentation),
    equipements: textes(lu.equipements),
    telephone_reception: texte(lu.telephone_reception),
    types_chambre: liste(lu.types_chambre, lireTypeChambre),
    carte_visite: siObjet(lu.carte_visite, lireCarteVisite),
    fidelite: siObjet(lu.fidelite, lireProgramme),
  };
}
