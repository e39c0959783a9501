import type { NomIcone } from "../icones-metier.ts";

/** State of a figure or a line on a dashboard. The style sheets give each state its colours. */
export type EtatWidget = "info" | "accent" | "succes" | "avert" | "erreur" | "indisponible";

export interface CarteIndicateur {
  libelle: string;
  /** Shown unchanged: group the thousands first, with `milliers`. */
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
  /** Written instead of the number. */
  texte?: string;
  /** Chooses one of six colours. Absent or 0: the position of the segment chooses. */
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
  /** `id` of an element. If the page shown has it, a tap scrolls to it instead of opening `lien`. */
  ancre?: string;
}

export interface Activite {
  texte: string;
  meta?: string;
  icone?: NomIcone;
  etat?: EtatWidget;
}

/**
 * A tile that opens a page. Without `lien`, a tap does nothing, and screen readers say that the page isn't available.
 */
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
  /** Title for screen readers only. */
  titre?: string;
  valeurCentre?: string | number;
  libelleCentre?: string;
  /** Writes each value on a second line, below its label and bar. */
  detaillees?: boolean;
  /** Writes each label on a line of its own. */
  etiquettesHaut?: boolean;
}

export interface OptionsProgression {
  libelle: string;
  valeur: number;
  max: number;
  /** Written instead of the percentage. */
  texte?: string;
  etat?: EtatWidget;
}

export type FournisseurIcone = (nom: NomIcone, taille: number) => SVGElement | null | undefined;

/**
 * Draws the pieces of every dashboard. They show the caller's figures, and compute only totals and proportions. Other
 * scripts find them by their `tb-` classes.
 */
export interface Composants {
  /** Sets the function that draws icons. Until then, the pieces have none. */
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
  /** Draws a message instead of a missing figure. */
  indisponible(texte: string): HTMLElement;
}

/**
 * What a tap on an element does. With `lien`, the element is a link; with `action`, a button; with neither, a tap does
 * nothing.
 */
export interface Cible {
  lien?: string;
  action?: () => void;
}

export interface OptionsRecherche {
  id?: string;
  /** Name for screen readers: the field has no visible label. */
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
  /** Button on the picture. Like `bouton`, it is left out if the whole card is a link (`lien`). */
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

/** A row of buttons ("pills") that replaces a drop-down list on the screen. */
export interface PastillesListe extends HTMLElement {
  /** Shows the list's value again. Call it if you change this value without a "change" event. */
  synchroniser(): void;
  focaliser(): void;
}

/** Draws the rounded cards, lists and choices. Other scripts find them by their `a-` classes. */
export interface Briques {
  avatar(initiales: string, grand?: boolean): HTMLElement;
  recherche(options: OptionsRecherche): HTMLElement;
  pastilles<V>(options: OptionsPastilles<V>): HTMLElement;
  /**
   * Replaces a drop-down list by pills on the screen; the list stays the form's field. null: the list stays visible,
   * because it has fewer than two or more than five options, accepts several choices, or lists rooms, which open as a
   * grid.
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
  /** Draws one button, or two: the secondary one comes first. */
  barreActions(actions: ActionBarre[]): HTMLElement;
}
