import type { NomIcone } from "../icones-metier.ts";

/** What a widget's figure or line says of its subject; the sheet gives each word its colours. */
export type EtatWidget = "info" | "accent" | "succes" | "avert" | "erreur" | "indisponible";

export interface CarteIndicateur {
  libelle: string;
  /** Shown as it is given: the caller groups the thousands. */
  valeur: string | number;
  unite?: string;
  icone?: NomIcone;
  sous?: string;
  etat?: EtatWidget;
  evolution?: { texte?: string; sens?: "hausse" | "baisse" | "stable" };
}

export interface SegmentGraphique {
  libelle: string;
  /** Zero or more. */
  valeur: number;
  /** Written in place of the number. */
  texte?: string;
  /** The colour is that of series (`serie` mod 6) + 1; absent or 0, the part's position counts instead. */
  serie?: number;
}

export interface PointAttention {
  titre: string;
  texte?: string;
  origine?: string;
  /** Absent: "info". */
  etat?: "erreur" | "avert" | "info";
  icone?: NomIcone;
  lien?: string;
  /** Identifier of an element of the same page, shown rather than following the link. */
  ancre?: string;
}

export interface Activite {
  texte: string;
  meta?: string;
  icone?: NomIcone;
  etat?: EtatWidget;
}

/** A tile only navigates; without a link, it says that the place is not available. */
export interface AccesRapide {
  libelle: string;
  lien?: string;
  icone?: NomIcone;
  principal?: boolean;
  indisponible?: boolean;
}

interface BadgeHeros {
  texte: string;
  accent?: boolean;
}

export interface OptionsHeros {
  surtitre?: string;
  titre: string;
  /** Absent: "h1". */
  niveau?: "h1" | "h2" | "h3" | "h4";
  texte?: string;
  badges?: BadgeHeros[];
}

export interface OptionsPanneau {
  titre: string;
  icone?: NomIcone;
  note?: string;
}

export interface OptionsGraphique {
  /** Only read out. */
  titre?: string;
  valeurCentre?: string | number;
  libelleCentre?: string;
  /** Each value on a second line, below its label and bar. */
  detaillees?: boolean;
  /** Each label on a line of its own. */
  etiquettesHaut?: boolean;
}

export interface OptionsProgression {
  libelle: string;
  valeur: number;
  max: number;
  /** Written in place of the percentage. */
  texte?: string;
  etat?: EtatWidget;
}

export type FournisseurIcone = (nom: NomIcone, taille: number) => SVGElement | null | undefined;

/**
 * The pieces of every dashboard. They invent no figure: what they show comes from the caller, and they compute
 * nothing but proportions. Other modules find them again by their `tb-` classes.
 */
export interface Composants {
  /** Hands over the icon set; until then the widgets draw none. */
  configurer(options: { icone?: FournisseurIcone }): void;
  tableau(classe?: string): HTMLElement;
  heros(options: OptionsHeros): HTMLElement;
  sectionTitre(texte: string, icone?: NomIcone): HTMLElement;
  kpi(carte: CarteIndicateur): HTMLElement;
  kpis(cartes: CarteIndicateur[]): HTMLElement;
  panneau(options: OptionsPanneau, contenu?: (Node | null | undefined)[]): HTMLElement;
  repartition(segments: SegmentGraphique[], options?: OptionsGraphique): HTMLElement;
  legende(segments: SegmentGraphique[], total: number): HTMLElement;
  anneau(segments: SegmentGraphique[], options?: OptionsGraphique): HTMLElement;
  barres(segments: SegmentGraphique[], options?: OptionsGraphique): HTMLElement;
  progression(options: OptionsProgression): HTMLElement;
  alertes(points: PointAttention[]): HTMLElement;
  activites(activites: Activite[]): HTMLElement;
  accesRapides(acces: AccesRapide[]): HTMLElement;
  note(texte: string): HTMLElement;
  /** The explicit message in place of a figure that nothing provides. */
  indisponible(texte: string): HTMLElement;
}

/** Where an element leads: `lien` makes it a link, else `action` a button, else it leads nowhere. */
export interface Cible {
  lien?: string;
  action?: () => void;
}

export interface OptionsRecherche {
  id?: string;
  /** Read out in place of a visible label. */
  libelle: string;
  indication?: string;
  surSaisie?: (valeur: string) => void;
  filtres?: { libelle: string; action: () => void };
}

export interface OptionsPastilles<V = string> {
  libelle: string;
  choix: { libelle: string; valeur: V }[];
  valeur?: V;
  surChoix?: (valeur: V) => void;
}

export interface CaseBande {
  libelle: string;
  valeur: string;
}

export interface OptionsCarte {
  image?: { src: string; alt?: string };
  badges?: string[];
  compteur?: string;
  /** Left out, like `bouton`, of a card that is a link as a whole. */
  actionImage?: { libelle: string; icone?: NomIcone; action: () => void };
  montant?: string;
  unite?: string;
  titre?: string;
  lieu?: string;
  bande?: CaseBande[];
  bouton?: Cible & { texte: string };
  lien?: string;
}

export interface OptionsLigne extends Cible {
  image?: { src: string; alt?: string };
  icone?: NomIcone;
  titre: string;
  montant?: string;
  detail?: string;
  etat?: { texte: string; ton: string };
}

export interface TuileActivite {
  icone?: NomIcone;
  libelle: string;
  valeur: string | number;
}

export interface ElementReglage extends Cible {
  icone?: NomIcone;
  libelle: string;
}

export interface ActionBarre extends Cible {
  texte: string;
}

/** The pills that stand for a drop-down list. */
export interface PastillesListe extends HTMLElement {
  /** Shows the list's value, after the page changed it without a "change" event. */
  synchroniser(): void;
  focaliser(): void;
}

/** The rounded bricks of cards, lists and choices. Other modules find them again by their `a-` classes. */
export interface Briques {
  avatar(initiales: string, grand?: boolean): HTMLElement;
  recherche(options: OptionsRecherche): HTMLElement;
  pastilles<V>(options: OptionsPastilles<V>): HTMLElement;
  /**
   * Shows a list of two to five options as pills; the list stays the form's field. Null when it keeps its look:
   * another number of options, several choices allowed, or rooms, which open as a grid.
   */
  choixEnPastilles(liste: Element | null | undefined): PastillesListe | null;
  segments<V>(options: OptionsPastilles<V>): HTMLElement;
  sectionTete(titre: string, voirTout?: Cible): HTMLElement;
  bande(cases: CaseBande[]): HTMLElement;
  carte(options: OptionsCarte): HTMLElement;
  defile(libelle: string, cartes: Element[]): HTMLElement;
  ligne(options: OptionsLigne): HTMLElement;
  liste(libelle: string, lignes: Element[]): HTMLElement;
  tuiles(tuiles: TuileActivite[]): HTMLElement;
  reglages(libelle: string, elements: ElementReglage[]): HTMLElement;
  /** One action, or the secondary one and then the main one. */
  barreActions(actions: ActionBarre[]): HTMLElement;
}
