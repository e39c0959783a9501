import type { CleModule } from "../../commun/espaces/cles.ts";
import type { NomIcone } from "../../commun/icones-metier.ts";

/**
 * A dashboard described as data. It holds no figure of its own: each is a reference to a tile, an element, a ticket
 * or a field of the catalogue, read when the dashboard is drawn.
 */
export interface ConfigTableau {
  /** False for one that is prepared, and not shown. */
  readonly actif: boolean;
  readonly heros: HerosTableau;
  readonly sections: readonly SectionTableau[];
}

export interface HerosTableau {
  readonly surtitre: string;
  readonly titre?: string;
  readonly titreSource?: { readonly source: CleModule; readonly champ: string; readonly modele: string };
  /** Today's date takes the place of any other title. */
  readonly titreDate?: true;
  readonly texte: string;
  /** Today's date before the text. */
  readonly dateDansTexte?: true;
  readonly badges: readonly BadgeTableau[];
}

export type BadgeTableau = { readonly accent?: true } & (
  | { readonly texte: string }
  | { readonly texteSource: TexteSource }
);

/** A text whose "{v}" is a number of entries, the sum of some tiles, or a tile's value. */
export type TexteSource = { readonly source: CleModule; readonly modele: string } & (
  | { readonly compte: true }
  | { readonly total: readonly string[] }
  | { readonly tuile: string }
);

export interface TuileSource {
  readonly source: CleModule;
  readonly tuile: string;
}

export interface TuilesSource {
  readonly source: CleModule;
  readonly tuiles: readonly string[];
}

export type SectionTableau = { readonly titre: string; readonly icone: NomIcone } & (
  | { readonly type: "kpis"; readonly elements: readonly IndicateurTableau[] }
  | { readonly type: "acces"; readonly elements: readonly AccesTableau[] }
  | (AnneauTableau & { readonly type: "anneau" | "repartition" })
  | { readonly type: "barres"; readonly elements: readonly (TuileSource & { readonly serie: number })[] }
  | {
      readonly type: "barresListe";
      readonly liste: CleModule;
      /** Its first group is the value of the bar. */
      readonly motif: RegExp;
      readonly motifDetail?: RegExp;
      readonly unite: string;
      readonly complete: TuilesSource;
    }
  | {
      readonly type: "repartitionListe";
      readonly liste: CleModule;
      readonly unite: string;
      readonly complete: TuileSource;
    }
  | { readonly type: "listeModule"; readonly source: CleModule }
  | { readonly type: "fileCuisine"; readonly source: CleModule }
  | { readonly type: "actions"; readonly source: CleModule }
  | { readonly type: "alertes" | "activites"; readonly elements: readonly AlerteTableau[] }
  | {
      readonly type: "service";
      readonly acces: readonly ServiceTableau[];
      readonly planTables?: true;
      readonly indisponibles: readonly string[];
      readonly note: string;
    }
  | { readonly type: "nonDisponible"; readonly elements: readonly string[]; readonly note: string }
);

type EtatIndicateur = "info" | "accent" | "succes" | "avert" | "erreur";

/** A card: a tile, a number of entries, or a value that the data do not hold. */
export type IndicateurTableau = { readonly icone: NomIcone } & (
  | (TuileSource & {
      /** Else the tile's own. */
      readonly libelle?: string;
      readonly etat?: EtatIndicateur;
      readonly sous?: string | (TuileSource & { readonly modele: string });
      /** Counts the list in "{n}", when its amounts add up to the tile. */
      readonly sousCompte?: { readonly liste: CleModule; readonly modele: string };
    })
  | {
      readonly compte: { readonly source: CleModule; readonly etat?: string };
      readonly libelle: string;
      readonly etat: EtatIndicateur;
      readonly sous: string;
    }
  | { readonly indisponible: true; readonly libelle: string; readonly sous: string }
);

export interface AccesTableau {
  readonly module: CleModule;
  readonly icone: NomIcone;
  readonly principal?: true;
}

interface AnneauTableau extends TuilesSource {
  readonly unite?: string;
  /** A colour for each tile. */
  readonly series?: readonly number[];
  readonly centre?: TuileSource & { readonly libelle: string };
  readonly libelleCentre?: string;
}

/** A point of attention: an element of a list by its title, or a ticket of the kitchen by its reference. */
export type AlerteTableau = {
  readonly source: CleModule;
  readonly etat: "erreur" | "avert" | "info";
  readonly icone?: NomIcone;
} & (
  | { readonly element: string; readonly lien?: string; readonly origine?: string }
  | { readonly commande: string }
);

export interface ServiceTableau {
  readonly module: CleModule;
  readonly libelle?: string;
  readonly icone: NomIcone;
  /** Scrolls to the kitchen's queue on the same page. */
  readonly ancre?: true;
}

declare global {
  interface Window {
    /** By the key of a module, for its screen, or by a space's identifier, for its home. */
    QUORVEL_TABLEAUX?: Readonly<Record<string, ConfigTableau>>;
  }
}
