import { randomBytes } from "node:crypto";
import { jourIso } from "../src/commun/dates.ts";
import { estObjet, nombre, texte } from "../src/commun/lecture.ts";
import type { CommandeRestaurant } from "../src/commun/serveur/commande.ts";
import type { CommandeSejour } from "../src/commun/serveur/dossier-reservation.ts";
import type { RestaurantServeur, TableServeur } from "./graine/restaurants.ts";
import type { Corps } from "./http.ts";
import type { Compte, Monde } from "./monde.ts";
import { heure, type Reservation } from "./reservations.ts";

/** A restaurant order. An order carried to a room is also kept with the stay, in `suite.restauration`. */
export interface CommandePassee {
  /** The account's id. */
  compte: string;
  etablissement: { code: string; nom: string };
  commande: CommandeSejour;
}

const JOURS = 30;

/** The traveller's orders of the last thirty days, the latest first. `code` null: in every establishment. */
export function commandesDe(
  monde: Monde,
  compte: Compte,
  code: string | null,
  maintenant: Date,
): CommandeRestaurant[] {
  const debut = new Date(maintenant);
  debut.setDate(debut.getDate() - JOURS);
  const instant = ({ commande }: CommandePassee) => `${commande.date} ${commande.heure}`;
  return monde.commandes
    .filter((passee) => passee.compte === compte.id && passee.commande.date >= jourIso(debut))
    .filter(({ etablissement }) => code === null || etablissement.code === code)
    .sort((une, autre) => instant(autre).localeCompare(instant(une)))
    .map(({ etablissement, commande }) => ({ ...commande, etablissement }));
}

export const sejourEnCours = (monde: Monde, compte: Compte, code: string): Reservation | undefined =>
  Array.from(monde.reservations.values()).find(
    (reservation) =>
      reservation.compte === compte.id &&
      reservation.etablissement.code === code &&
      reservation.etat === "EN_SEJOUR" &&
      reservation.chambre !== null,
  );

const FINIES = ["PAYEE", "ANNULEE"];

/** The restaurant's tables as they are now. A table with an order is taken until the order is paid or cancelled. */
export function salle(monde: Monde, code: string, { plan }: RestaurantServeur): TableServeur[] {
  const prises = new Set(
    monde.commandes
      .filter(
        ({ etablissement, commande }) => etablissement.code === code && !FINIES.includes(commande.statut),
      )
      .map(({ commande }) => (commande.mode === "TABLE" ? commande.lieu : null)),
  );
  return plan.map((table) => (prises.has(table.numero) ? { ...table, statut: "occupee" } : table));
}

/** Returns the lines of an order with the menu's prices, or the message that refuses them. */
function lireLignes({ plats }: RestaurantServeur, demandees: unknown): CommandeSejour["lignes"] | string {
  const lignes: CommandeSejour["lignes"] = [];
  for (const ligne of Array.isArray(demandees) ? demandees : []) {
    const plat = estObjet(ligne) && plats.find(({ id }) => id === texte(ligne.article));
    const quantite = estObjet(ligne) ? (nombre(ligne.quantite) ?? 0) : 0;
    if (!plat) return "Un plat n’est plus à la carte.";
    if (!plat.disponible) return `« ${plat.nom} » est épuisé : retirez-le de votre panier.`;
    if (!Number.isInteger(quantite) || quantite < 1 || quantite > 20) return "Quantité refusée.";
    lignes.push({ quantite, nom: plat.nom, prix: plat.prix });
  }
  return lignes.length > 0 ? lignes : "Choisissez au moins un plat.";
}

/** Sends an order to the kitchen and returns it, or returns the message that refuses it. */
export function commander(
  monde: Monde,
  compte: Compte,
  code: string,
  demande: Corps<"POST clients/moi/restaurant/{code}/commandes">,
  maintenant: Date,
): CommandeSejour | string {
  const restaurant = monde.restaurants.get(code);
  const fiche = monde.etablissements.get(code);
  if (!restaurant || !fiche) return "Ce restaurant ne prend plus de commande depuis l’application.";
  const lignes = lireLignes(restaurant, demande.lignes);
  if (typeof lignes === "string") return lignes;

  const { mode } = demande;
  const sejour = mode === "CHAMBRE" ? sejourEnCours(monde, compte, code) : undefined;
  if (mode === "CHAMBRE" && !sejour) return "Vous n’avez pas de séjour en cours dans cet établissement.";
  if (mode === "TABLE" && !restaurant.tables.includes(texte(demande.table)))
    return "Cette table n’existe pas.";
  if (mode !== "CHAMBRE" && mode !== "TABLE" && mode !== "EMPORTER") return "Mode de service inconnu.";

  const [date = "", horaire = ""] = heure(maintenant).split(" ");
  const commande: CommandeSejour = {
    reference: `CMD-${date.slice(2, 4)}${randomBytes(3).toString("hex").toUpperCase()}`,
    date,
    heure: horaire.slice(0, 5),
    mode,
    lieu: mode === "TABLE" ? texte(demande.table) : (sejour?.chambre ?? ""),
    lignes,
    statut: "ENVOYEE_CUISINE",
    total: lignes.reduce((somme, { quantite, prix }) => somme + quantite * prix, 0),
  };
  monde.commandes.push({ compte: compte.id, etablissement: { code, nom: fiche.nom ?? code }, commande });
  sejour?.suite.restauration.push(commande);
  return commande;
}
