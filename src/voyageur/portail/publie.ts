import type { ResumeEtablissement } from "../../commun/serveur/etablissement.ts";
import type { FicheEtablissement, PhotoEtablissement } from "../../commun/serveur/fiche.ts";
import type { PhotoPortail } from "../../commun/serveur/portail.ts";

/** Data of a destination's card on the home page: a town of the portal, or a destination of the catalogue. */
export interface VilleVitrine {
  nom: string;
  slug?: string;
  /** Address that the card opens. Absent: it is made from `slug`. */
  lien?: string;
  couverture?: PhotoPortail | null;
  /** Server path of a picture, used if there is no cover. */
  photo?: string;
  nombre_etablissements?: number | null;
  nombre?: number | null;
}

export interface WeekEnd {
  /** The Friday and the Sunday, as ISO calendar dates. */
  debut: string;
  fin: string;
  texte: string;
  nuits: number;
}

/** Dates and nights for which an establishment's card on the home page gives a price. Empty: one night, on any day. */
export type SejourVitrine = Partial<Omit<WeekEnd, "texte">>;

/** Current choices of the search form. Its destination isn't among them: read it from its field. */
export interface ChoixRecherche {
  arrivee: string;
  depart: string;
  adultes: number;
  enfants: number;
  /** Name of the chosen type. Empty: all types, or the name isn't known yet. */
  type: string;
}

/** Functions that the portal offers to the traveller's other scripts. */
export interface Portail {
  accueil(zone: HTMLElement, repli?: () => void): void;
  route(adresse: string): void;
  suggestions(champ: HTMLInputElement, bloc: HTMLElement): void;
  recherche(): void;
  carteHotel(etablissement: ResumeEtablissement, position: number, variante?: "liste" | "large"): HTMLElement;
  vitrine: {
    section(titre: string, sousTitre: string, cartes: HTMLElement[], tout?: string): HTMLElement;
    ville(ville: VilleVitrine): HTMLElement;
    hotel(etablissement: ResumeEtablissement, options?: SejourVitrine): HTMLElement;
    weekEnd(): WeekEnd;
  };
  carrouselPhotos(figure: HTMLElement, photos: PhotoEtablissement[]): void;
  chambresFiche(fiche: FicheEtablissement): HTMLElement;
  finaliserFiche(corps: HTMLElement, barre: HTMLElement | null, fiche: FicheEtablissement): void;
  assistantRecherche(formulaire: HTMLFormElement, choix: () => ChoixRecherche): void;
}

declare global {
  interface Window {
    QUORVEL_PORTAIL?: Portail;
  }
}
