import type { ResumeEtablissement } from "../../commun/serveur/etablissement.ts";
import type { FicheEtablissement, PhotoEtablissement } from "../../commun/serveur/fiche.ts";
import type { PhotoPortail } from "../../commun/serveur/portail.ts";

/** A destination card of the showcase: a city of the portal, or a destination of the catalogue. */
export interface VilleVitrine {
  nom: string;
  slug?: string;
  /** A ready address, preferred to the one made from `slug`. */
  lien?: string;
  couverture?: PhotoPortail | null;
  /** Server path of a picture, where there is no cover. */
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

/** What a showcase's card is priced for: some nights of a week-end, or one of any day. */
export type SejourVitrine = Partial<Omit<WeekEnd, "texte">>;

/** What the search form stands at. Its destination is in its field alone until the traveller types or searches. */
export interface ChoixRecherche {
  arrivee: string;
  depart: string;
  adultes: number;
  enfants: number;
  /** The name of the chosen type, once it is known; empty for all of them. */
  type: string;
}

/** What the portal lends to the traveller's screens. It is published once every member exists. */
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
