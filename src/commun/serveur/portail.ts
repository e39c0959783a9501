import { liste, nombre, type Objet, objet, parmi, siObjet, texte } from "../lecture.ts";
import {
  type AvisEtablissement,
  coord,
  lireAvis,
  lireResume,
  type Position,
  type ResumeEtablissement,
} from "./etablissement.ts";
import { lirePhoto, type PhotoEtablissement } from "./fiche.ts";

/** What the platform publishes for travellers: its home page, lists, towns, places and countries. */

/** A picture with one more size, `moyenne`. */
export interface PhotoPortail extends PhotoEtablissement {
  id: string;
  moyenne: string;
}

export interface TextePortail {
  titre: string;
  /** Paragraphs are separated by blank lines. */
  texte: string;
}

export interface ChambrePortail {
  nom: string;
  photos: PhotoEtablissement[];
  avis: AvisEtablissement | null;
  capacite: number | null;
  surface: string;
  equipements: { libelle: string }[];
  prix_nuit: number | null;
  etablissement: { code: string; nom: string; lieu?: string };
}

export interface DestinationPortail {
  slug: string;
  nom: string;
  couverture: PhotoPortail | null;
  region: string;
  pays: string;
  nombre_etablissements: number | null;
  nombre_lieux: number | null;
}

export interface ExperiencePortail {
  slug: string;
  nom: string;
  couverture: PhotoPortail | null;
  categorie: string;
  ville: { nom: string } | null;
  resume: string;
}

/** A place to visit, or a country. */
export interface LieuPortail {
  element: "lieu" | "pays";
  slug: string;
  code: string;
  nom: string;
  couverture: PhotoPortail | null;
  categorie: string;
  ville: { nom: string } | null;
}

/** An element of a published list. If it has a position, the list's map shows it too. */
export type ElementPortail = { coordonnees: Position | null } & (
  | ({ element: "etablissement" } & ResumeEtablissement)
  | ({ element: "type_chambre" } & ChambrePortail)
  | ({ element: "ville" } & DestinationPortail)
  | ({ element: "service" } & ExperiencePortail)
  | LieuPortail
);

/** A published list: a section of the home page, or one page of a longer list. */
export interface SectionPortail {
  slug: string;
  nom: string;
  titre: string;
  /** "{week-end}" in this text becomes the dates of the next weekend. */
  description: string;
  /**
   * "carrousel", "grille2", "grille_adaptative", "liste", "editorial", "galerie", "banniere", "mixte" or "carte" (a
   * map).
   */
  disposition: string;
  /** The `element` that most elements have. */
  type_contenu: string;
  /** Whether the section on the home page has a link to the whole list. */
  voir_tout: boolean;
  elements: ElementPortail[];
  /** Number of elements on all pages. */
  total: number;
}

export interface AccueilPortail {
  publie: boolean;
  sections: SectionPortail[];
}

export interface PageVille {
  nom: string;
  resume: string;
  couverture: PhotoPortail | null;
  galerie: PhotoPortail[];
  region: string;
  pays: { nom: string } | null;
  population: { valeur: number | null; annee: string; source: string } | null;
  communes: { nom: string }[];
  sections_texte: TextePortail[];
  etablissements: ElementPortail[];
  lieux: ElementPortail[];
  services: ElementPortail[];
}

/** The page of a place, of an experience or of a country. */
export interface FichePortail {
  element: string;
  nom: string;
  categorie: string;
  ville: { nom: string; slug: string } | null;
  region: string;
  pays: { nom: string } | null;
  couverture: PhotoPortail | null;
  galerie: PhotoPortail[];
  sections_texte: TextePortail[];
  /** The establishment that offers the experience. */
  etablissement: ElementPortail | null;
  /** The towns of the country. */
  villes: ElementPortail[];
}

/** Content that isn't published yet, which the platform's administrator previews. */
export interface ApercuPortail {
  objet: string;
  version: string;
  expire_le: string;
  /** A record whose type depends on `objet`. */
  contenu: unknown;
}

/** What the search suggests: a link to a page. */
export interface SuggestionPortail {
  /** "etablissement" or "pays", which `code` names; "ville", "lieu" or "service", which `slug` names. */
  element: string;
  nom: string;
  code: string;
  slug: string;
  /** Shown under the name, such as the town of a hotel. */
  contexte: string;
}

const lireNom = (lu: Objet) => ({ nom: texte(lu.nom) });

function lirePhotoPortail(valeur: unknown): PhotoPortail {
  const lu = objet(valeur);
  return { ...lirePhoto(valeur), id: texte(lu.id), moyenne: texte(lu.moyenne) };
}

const lireTexte = (valeur: unknown): TextePortail => {
  const lu = objet(valeur);
  return { titre: texte(lu.titre), texte: texte(lu.texte) };
};

function lireChambre(lu: Objet): ChambrePortail {
  const etablissement = objet(lu.etablissement);
  return {
    nom: texte(lu.nom),
    photos: liste(lu.photos, lirePhoto),
    avis: lireAvis(lu.avis),
    capacite: nombre(lu.capacite),
    surface: texte(lu.surface),
    equipements: liste(lu.equipements, (element) => ({ libelle: texte(objet(element).libelle) })),
    prix_nuit: nombre(lu.prix_nuit),
    etablissement: {
      code: texte(etablissement.code),
      nom: texte(etablissement.nom),
      lieu: texte(etablissement.lieu),
    },
  };
}

function lireElement(valeur: unknown): ElementPortail {
  const lu = objet(valeur);
  const coordonnees = siObjet(lu.coordonnees, coord);
  const commun = {
    coordonnees,
    slug: texte(lu.slug),
    nom: texte(lu.nom),
    couverture: siObjet(lu.couverture, lirePhotoPortail),
  };
  const situe = { ...commun, categorie: texte(lu.categorie), ville: siObjet(lu.ville, lireNom) };
  switch (lu.element) {
    case "etablissement":
      return { element: "etablissement", ...lireResume(valeur) };
    case "type_chambre":
      return { element: "type_chambre", coordonnees, ...lireChambre(lu) };
    case "ville":
      return {
        element: "ville",
        ...commun,
        region: texte(lu.region),
        pays: texte(lu.pays) || texte(objet(lu.pays).nom),
        nombre_etablissements: nombre(lu.nombre_etablissements),
        nombre_lieux: nombre(lu.nombre_lieux),
      };
    case "service":
      return { element: "service", ...situe, resume: texte(lu.resume) };
    default:
      return { element: parmi(lu.element, ["lieu", "pays"], "lieu"), ...situe, code: texte(lu.code) };
  }
}

export function lireSection(valeur: unknown): SectionPortail {
  const lu = objet(valeur);
  return {
    slug: texte(lu.slug),
    nom: texte(lu.nom),
    titre: texte(lu.titre),
    description: texte(lu.description),
    disposition: texte(lu.disposition),
    type_contenu: texte(lu.type_contenu),
    voir_tout: lu.voir_tout === true,
    elements: liste(lu.elements, lireElement),
    total: nombre(lu.total) ?? 0,
  };
}

export function lireAccueil(valeur: unknown): AccueilPortail {
  const lu = objet(valeur);
  return { publie: lu.publie !== false, sections: liste(lu.sections, lireSection) };
}

export function lireVille(valeur: unknown): PageVille {
  const lu = objet(valeur);
  return {
    nom: texte(lu.nom),
    resume: texte(lu.resume),
    couverture: siObjet(lu.couverture, lirePhotoPortail),
    galerie: liste(lu.galerie, lirePhotoPortail),
    region: texte(lu.region),
    pays: siObjet(lu.pays, lireNom),
    population: siObjet(lu.population, (population) => ({
      valeur: nombre(population.valeur),
      annee: texte(population.annee),
      source: texte(population.source),
    })),
    communes: liste(lu.communes, (commune) => lireNom(objet(commune))),
    sections_texte: liste(lu.sections_texte, lireTexte),
    etablissements: liste(lu.etablissements, lireElement),
    lieux: liste(lu.lieux, lireElement),
    services: liste(lu.services, lireElement),
  };
}

export function lireFichePortail(valeur: unknown): FichePortail {
  const lu = objet(valeur);
  return {
    element: texte(lu.element),
    nom: texte(lu.nom),
    categorie: texte(lu.categorie),
    ville: siObjet(lu.ville, (ville) => ({ nom: texte(ville.nom), slug: texte(ville.slug) })),
    region: texte(lu.region),
    pays: siObjet(lu.pays, lireNom),
    couverture: siObjet(lu.couverture, lirePhotoPortail),
    galerie: liste(lu.galerie, lirePhotoPortail),
    sections_texte: liste(lu.sections_texte, lireTexte),
    etablissement: siObjet(lu.etablissement, lireElement),
    villes: liste(lu.villes, lireElement),
  };
}

export function lireApercu(valeur: unknown): ApercuPortail {
  const lu = objet(valeur);
  return {
    objet: texte(lu.objet),
    version: texte(lu.version),
    expire_le: texte(lu.expire_le),
    contenu: lu.contenu,
  };
}

export function lireSuggestions(valeur: unknown): SuggestionPortail[] {
  return liste(objet(valeur).suggestions, (element) => {
    const lu = objet(element);
    return {
      element: texte(lu.element),
      nom: texte(lu.nom),
      code: texte(lu.code),
      slug: texte(lu.slug),
      contexte: texte(lu.contexte),
    };
  });
}
