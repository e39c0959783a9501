/**
 * What the manager's home reads of the other spaces' models. One that is missing takes its figures with it: a script
 * publishes these as they are built.
 */

/** The cash session followed. An amount that can't be told is null. */
export interface SituationCaisse {
  /** State of the session: "Ouverte". */
  session: string;
  /** Payments counted as takings, then those that wait. */
  valides: readonly object[];
  attente: readonly object[];
  encaisse: number | null;
  enAttente: number | null;
}

export interface ModeleCaisse {
  calculer(caisse: object): SituationCaisse;
}

export interface CompteursStock {
  articles: number;
  critique: number;
  rupture: number;
}

export interface ArticleStock {
  nom: string;
  unite: string;
  stock: number;
  /** At or below it the stock is critical. */
  seuil: number;
}

export interface ModeleStock {
  compter(stock: object): CompteursStock;
  /** What is short, ruptures first. */
  alertes(stock: object): ArticleStock[];
  etat(article: ArticleStock): string;
}

export interface ModeleTechnicien {
  /** "ouvertes": the repairs under way. */
  compter(technicien: object): { ouvertes: number };
}
