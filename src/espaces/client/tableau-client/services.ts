import { montant, somme } from "../../../commun/argent.ts";
import type { Catalogue, TicketCuisine } from "../../../commun/espaces/catalogue.ts";
import type { SegmentGraphique } from "../../../commun/espaces/composants.ts";
import { LIBELLES_CUISINE } from "../../../commun/espaces/cuisine.ts";
import { trouverModule } from "../../../commun/espaces/modules.ts";
import type { ChiffresCommandes } from "../../../commun/serveur/commande.ts";
import type { CommandeCuisine, Plat } from "../../cuisine/demo-cuisine/publie.ts";
import type { DonneesClient, Reclamation } from "../demo-client/publie.ts";
import { calculer } from "./figures.ts";
import type { ReservationCalculee } from "./publie.ts";

/** Restaurant orders and claims of the traveller. */
export interface ServicesSejour {
  /** The current stay. null: there is none, or the kitchen's data are missing. */
  sejour: ReservationCalculee | null;
  /** Orders made from "Mon espace", or delivered to the room of `sejour`. */
  commandes: CommandeCuisine[];
  totalCommandes: number;
  enCours: number;
  reclamations: Reclamation[];
  nouvelles: number;
}

interface PreferenceAlimentaire {
  libelle: string;
  quantite: number;
  montant: number;
}

/** Figures of the restaurant orders, for the home page. */
export interface Repas extends ChiffresCommandes {
  /** Dishes ordered, largest value first. */
  plats: SegmentGraphique[];
}

/** State of an order, in the words that the traveller reads. */
export type EtatMontre = CommandeCuisine["etat"] | (typeof LIBELLES_CUISINE)[TicketCuisine["etat"]];

const EN_COURS = new Set<EtatMontre>(
  (["EN_ATTENTE", "EN_PREPARATION", "CONTROLE_QUALITE", "PRETE"] as const).map(
    (etape) => LIBELLES_CUISINE[etape],
  ),
);

/**
 * Finds a dish of the menu. undefined: the menu no longer has this dish. Orders then show its identifier, and count it
 * as 0 francs.
 */
export const trouverPlat = (idPlat: string): Plat | undefined =>
  window.QUORVEL_CUISINE?.plats.find(({ id }) => id === idPlat);

export const montantCommande = ({ lignes }: CommandeCuisine): number =>
  somme(lignes, ([plat, quantite]) => (trouverPlat(plat)?.prix ?? 0) * quantite);

/**
 * The kitchen's own queue of orders, not a copy: a new order is added to it. null: the catalogue has no such
 * list.
 */
export function fileCuisine(D: Catalogue): TicketCuisine[] | null {
  const kds = trouverModule(D, "cuisine/kds");
  return kds && "commandes" in kds ? kds.commandes : null;
}

/** State of an order. If the order has a ticket in the kitchen's queue, the state of this ticket. */
export function etatCommande(D: Catalogue, { ref, etat }: CommandeCuisine): EtatMontre {
  const ticket = fileCuisine(D)?.find((un) => un.ref.split(" · ").at(-1) === ref);
  return ticket ? LIBELLES_CUISINE[ticket.etat] : etat;
}

function sejourEnCours(C: DonneesClient, D: Catalogue): ReservationCalculee | null {
  const { toutes } = calculer(C, D, "tout");
  return toutes.find(({ statut, numeroChambre }) => statut === "Séjour en cours" && numeroChambre) ?? null;
}

export function servicesClient(C: DonneesClient, D: Catalogue): ServicesSejour {
  const cuisine = window.QUORVEL_CUISINE;
  const sejour = cuisine ? sejourEnCours(C, D) : null;
  const commandes = (cuisine?.commandes ?? []).filter(
    ({ lieu, origine }) =>
      origine === "Client" || (sejour && lieu.type === "Chambre" && lieu.numero === sejour.numeroChambre),
  );
  return {
    sejour,
    commandes,
    totalCommandes: somme(commandes, (commande) => montantCommande(commande)),
    enCours: commandes.filter((commande) => EN_COURS.has(etatCommande(D, commande))).length,
    reclamations: C.reclamations,
    nouvelles: C.reclamations.filter(({ statut }) => statut === "Nouvelle").length,
  };
}

/** Dishes ordered, highest total first. */
export function preferencesAlimentaires(commandes: readonly CommandeCuisine[]): PreferenceAlimentaire[] {
  const quantites = new Map<string, number>();
  for (const [plat, quantite] of commandes.flatMap(({ lignes }) => lignes)) {
    quantites.set(plat, (quantites.get(plat) ?? 0) + quantite);
  }
  return [...quantites]
    .map(([id, quantite]) => {
      const plat = trouverPlat(id);
      return { libelle: plat?.nom ?? id, quantite, montant: (plat?.prix ?? 0) * quantite };
    })
    .sort((a, b) => b.montant - a.montant || b.quantite - a.quantite || (a.libelle < b.libelle ? -1 : 1));
}

export const repasSejour = ({ commandes, totalCommandes, enCours }: ServicesSejour): Repas => ({
  nombre: commandes.length,
  total: totalCommandes,
  enCours,
  plats: preferencesAlimentaires(commandes).map(({ libelle, montant: valeur, quantite }) => ({
    libelle,
    valeur,
    texte: `${montant(valeur)} · × ${quantite}`,
  })),
});
