import type { CleModule } from "../../commun/espaces/cles.ts";
import type { NomIcone } from "../../commun/icones-metier.ts";

/**
 * A dashboard described as data. It holds no figures: each one is read from the catalogue when the dashboard is drawn.
 */
export interface ConfigTableau {
  /** false: the dashboard is written, but not shown yet. */
  readonly actif: boolean;
  readonly heros: HerosTableau;
  readonly sections: readonly SectionTableau[];
}

export interface HerosTableau {
  readonly surtitre: string;
  readonly titre?: string;
  readonly titreSource?: { readonly source: CleModule; readonly champ: string; readonly modele: string };
  /** Today's date is the title, whatever `titre` and `titreSource` say. */
  readonly titreDate?: true;
  readonly texte: string;
  /** Today's date comes before `texte`. */
  readonly dateDansTexte?: true;
  readonly badges: readonly BadgeTableau[];
}

export type BadgeTableau = { readonly accent?: true } & (
  | { readonly texte: string }
  | { readonly texteSource: TexteSource }
);

/**
 * A text where "{v}" stands for a number of entries (`compte`), the sum of some tiles (`total`) or the value of one
 * tile (`tuile`).
 */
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
      /** Pattern to find in each entry's text. Its first group is the value of the bar. */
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

/**
 * A figure of a dashboard: a tile's value, a number of entries (`compte`), or one that isn't available
 * (`indisponible`).
 */
export type IndicateurTableau = { readonly icone: NomIcone } & (
  | (TuileSource & {
      /** Absent: the tile's own label. */
      readonly libelle?: string;
      readonly etat?: EtatIndicateur;
      readonly sous?: string | (TuileSource & { readonly modele: string });
      /**
       * The line below the figure, where "{n}" is the number of entries of `liste`. Shown only if the entries' amounts
       * add up to the tile's value.
       */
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
  /** The number of each tile's colour, in the order of the tiles. */
  readonly series?: readonly number[];
  readonly centre?: TuileSource & { readonly libelle: string };
  readonly libelleCentre?: string;
}

/**
 * A point of attention: an entry of a list, found by its title (`element`), or a kitchen order, by its reference
 * (`commande`).
 */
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
  /** The button scrolls to the kitchen's queue, on the same page. */
  readonly ancre?: true;
}

declare global {
  interface Window {
    /** Dashboards by the key of a module, for its page, or by the identifier of a workspace, for its home page. */
    QUORVEL_TABLEAUX?: Readonly<Record<string, ConfigTableau>>;
  }
}
