import type { BlocSuivi } from "../../../../commun/espaces/ecrans.ts";
import type { NomIcone } from "../../../../commun/icones-metier.ts";
import type { EtatSession, Periode, StatutCloture, StatutComptage } from "../../demo-caisse/publie.ts";

/** Rows on each page of the list of registers. */
export const TAILLE_PAGE = 20;
/** Highest amounts accepted: for a counted amount, and for a session's initial fund. */
export const COMPTE_MAX = 100_000_000;
export const FONDS_MAX = 10_000_000;

export const MENTION_FICTIF =
  "Opérations fictives de démonstration : aucun paiement réel n’est confirmé, aucune somme n’est encaissée.";
export const NOTE_LECTURE =
  "Consultation seulement : la saisie et la modification se font uniquement sur QUORVEL PC. Données fictives de démonstration.";

export const PERIODES: Readonly<Record<Periode, string>> = {
  PASSAGE: "Passage",
  SEJOUR: "Séjour",
  NUITE: "Nuitée",
};

export const ACTIVITES = ["Hébergement", "Boutique", "Restaurant"] as const;

/** Series of the takings chart: field, label, and number of the colour (`tb-serie-1`). */
export const ACTIVITES_RA = [
  ["hebergement", "Hébergement", 1],
  ["restauration", "Restauration", 2],
  ["boutique", "Boutique", 5],
] as const;

/** State that a session must have, by the status of its closing. */
export const ETAT_CLOTURE: Readonly<Record<StatutCloture, EtatSession>> = {
  "En attente de validation": "En attente de validation",
  Validée: "Clôturée",
  Rejetée: "Ouverte",
};

export const STATUTS_COMPTAGE_ANTERIEUR: readonly StatutComptage[] = [
  "Remplacé (démonstration)",
  "Écarté (clôture rejetée)",
];

const page = <Id extends string>(id: Id, titre: string, icone: NomIcone, contenu: string) => ({
  id,
  libelle: titre,
  titre,
  icone,
  contenu,
});

const PAGES = [
  {
    ...page(
      "encaissements",
      "Paiements clients",
      "billet",
      "Paiements des prestations (séjours, nuitées, passages, réservations) : référence, origine, client, moyen de paiement, montant, statut.",
    ),
    principal: true,
  },
  page(
    "detail",
    "Détail d’un paiement",
    "loupe",
    "Fiche d’un paiement client choisi dans la liste : origine, client, moyen de paiement, montant, heure, statut.",
  ),
  page("cloture", "Clôtures et comptages", "cadenas", "Clôtures et comptages enregistrés, en consultation."),
  page(
    "historique",
    "Historique",
    "liste",
    "Historique local des sessions et des opérations de démonstration.",
  ),
  page(
    "rapports",
    "Rapports",
    "graphique",
    "Rapports de démonstration : synthèse par journée, par moyen de paiement et par caissier.",
  ),
  page(
    "chiffre",
    "Chiffre d’affaires du jour",
    "graphique",
    "Chiffre d’affaires de la caisse selon QUORVEL PC : hébergement (durée × prix unitaire), boutique, restaurant, remises, dépenses, marge.",
  ),
  page(
    "caisses",
    "Liste des caisses",
    "liste",
    "Caisses ouvertes et fermées : montants par activité, remises, dépenses et total net.",
  ),
  page(
    "recettes",
    "Mes recettes",
    "indicateurs",
    "Recettes du caissier : cumul de l’année, moyenne, meilleure, mauvaise, première et dernière recette.",
  ),
  page(
    "entrees",
    "Encaissements",
    "arrivee",
    "Entrées de fonds hors vente de chambres (QUORVEL PC), en consultation.",
  ),
  page(
    "decaissements",
    "Décaissements",
    "depart",
    "Sorties d’argent de la caisse (QUORVEL PC), en consultation.",
  ),
  page(
    "finance",
    "Tableau de bord financier",
    "indicateurs",
    "Décaissements du jour, encaissements, dernières opérations, récapitulatif mensuel.",
  ),
  page(
    "mouvements",
    "Mouvement financier",
    "graphique",
    "Mouvement financier par journée et par activité, analyse de démonstration.",
  ),
];

export type IdPage = (typeof PAGES)[number]["id"];

/** A management page. Its address is "#/e/caisse/gestion-" followed by its identifier. */
export interface PageCaisse extends BlocSuivi {
  id: IdPage;
  /** What the page holds, in one sentence. */
  contenu: string;
  /** Highlighted among the shortcuts of the home page. */
  principal?: boolean;
}

/** Management pages, in the order of the menu. */
export const pages: readonly PageCaisse[] = PAGES;

export const pageDe = (id: string): PageCaisse | null => pages.find((une) => une.id === id) ?? null;

export const adressePage = (page: IdPage, parametre?: string | number): string =>
  `#/e/caisse/gestion-${page}${parametre === undefined ? "" : `/${encodeURIComponent(parametre)}`}`;
