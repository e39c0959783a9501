import { montant } from "../../../commun/argent.ts";
import { el, type Ligne, lien, lignes, phrase, tableau } from "../../../commun/elements.ts";
import { propre } from "../../../commun/noms.ts";
import { choisirRestaurant, PAGE_RESTAURANT } from "../../../commun/restaurant/choix.ts";
import type { ModeCommande } from "../../../commun/serveur/commande.ts";
import type { CommandeSejour, DossierReservation } from "../../../commun/serveur/dossier-reservation.ts";
import { compte } from "../../../commun/typographie.ts";
import { dh } from "../formats.ts";

/** This file draws the content of the tabs that have no form. */

const dateOu = (moment: string, sinon: string): string => (moment ? dh(moment) : sinon);
const somme = (valeur: number | null): string => (valeur === null ? "" : montant(valeur));
const siPresente = (valeur: number, avant = ""): string => (valeur ? avant + montant(valeur) : "");

export function ongletDetails({ details }: DossierReservation): HTMLElement {
  return lignes("", [
    ["Référence", details.reference, "fort"],
    ["État", details.etat_libelle],
    ["Réservée le", dateOu(details.reservee_le, "")],
    ["Canal", details.canal],
    ["Numéro de paiement", details.numero_paiement],
    ["Vérification par code", details.verifie_le ? `Faite le ${dh(details.verifie_le)}` : "Pas encore"],
    ["Motif d’annulation", details.motif_annulation],
  ]);
}

const FORMULES = new Map([
  ["SEJOUR", "Séjour"],
  ["NUITE", "Nuitée"],
]);

/** Text shown until the room is known, by state of the booking. Other states expect no room. */
const CHAMBRE_ATTENDUE = new Map([
  ["DEMANDEE", "Attribuée à la confirmation"],
  ["CONFIRMEE", "Attribuée à l’arrivée"],
]);

export function ongletHebergement({ hebergement }: DossierReservation, etat = ""): HTMLElement {
  const { etablissement, chambres, periode, nuits } = hebergement;
  const lieu = [etablissement.nom, etablissement.commune].filter(Boolean).map(propre).join(" · ");
  return lignes("", [
    ["Établissement", lieu],
    ["Type de chambre", propre(hebergement.type_chambre)],
    chambres.length > 0
      ? ["Chambre", `N° ${chambres.join(", ")}`, "fort"]
      : ["Chambre", CHAMBRE_ATTENDUE.get(etat) ?? ""],
    ["Formule", FORMULES.get(periode) ?? periode],
    ["Durée", nuits === null ? "" : compte(nuits, "nuit")],
    ["Prix par nuit", somme(hebergement.prix_unitaire)],
    ["Arrivée prévue", dateOu(hebergement.arrivee_prevue, "")],
    ["Départ prévu", dateOu(hebergement.depart_prevu, "")],
    ["Arrivée effective", dateOu(hebergement.arrivee_effective, "Pas encore")],
    ["Départ constaté", dateOu(hebergement.depart_constate, "Pas encore")],
  ]);
}

const LIEUX: Record<ModeCommande, (numero: string) => string> = {
  CHAMBRE: (numero) => `Livrée en chambre ${numero}`,
  TABLE: (numero) => `Sur place · table ${numero}`,
  EMPORTER: () => "À emporter",
};

function carteCommande(commande: CommandeSejour): HTMLElement {
  return el(
    "article",
    "qs-commande",
    el("h3", null, `Commande n° ${commande.reference.slice(-6)}`),
    el("p", null, `${dh(commande.date)} ${commande.heure}`),
    el("p", null, LIEUX[commande.mode](commande.lieu)),
    lignes(
      "serrees",
      commande.lignes.map(
        ({ quantite, nom, prix }): Ligne => [`${quantite}× ${nom}`, montant(prix * quantite)],
      ),
    ),
    lignes("qs-pied", [[commande.statut, montant(commande.total)]]),
  );
}

export function ongletRestauration(
  { restauration, hebergement }: DossierReservation,
  etablissement = "",
): HTMLElement[] {
  const commander = lien(PAGE_RESTAURANT, "lien-action", "Commander au restaurant →");
  commander.addEventListener("click", () => choisirRestaurant(etablissement));
  if (restauration.length === 0) {
    return [el("p", "qc-vide", "Aucune commande au restaurant pendant ce séjour."), commander];
  }
  const present = hebergement.arrivee_effective && !hebergement.depart_constate;
  const total = restauration.reduce((cumul, commande) => cumul + commande.total, 0);
  return [
    ...restauration.map(carteCommande),
    lignes("", [["Total restauration", montant(total), "fort"]]),
    ...(present ? [commander] : []),
  ];
}

function encaissements({ facturation }: DossierReservation): HTMLElement[] {
  if (facturation.encaissements.length === 0) return [];
  const table = tableau(["Date", "Moyen", "Montant"]);
  const corps = table.createTBody();
  for (const { le, mode, montant: recu } of facturation.encaissements) {
    const ligne = corps.insertRow();
    ligne.append(el("td", null, ...phrase(dh(le))), el("td", null, mode), el("td", "recu", montant(recu)));
  }
  const cadre = el("div", "qs-encaissements");
  // The table scrolls sideways: with the focus, the arrow keys can scroll it.
  cadre.tabIndex = 0;
  cadre.setAttribute("role", "region");
  cadre.setAttribute("aria-label", "Encaissements");
  cadre.append(table);
  return [el("h3", null, "Encaissements"), cadre];
}

export function ongletFacturation(dossier: DossierReservation): HTMLElement[] {
  const { facturation } = dossier;
  const { prix_unitaire, nuits, reste } = facturation;
  return [
    lignes("", [
      [
        "Prix par nuit × nuits",
        prix_unitaire === null ? "" : `${montant(prix_unitaire)} × ${nuits ?? ""}`.trim(),
      ],
      ["Montant brut", somme(facturation.brut)],
      ["Remise", siPresente(facturation.remise, "− ")],
      ["Avoir", siPresente(facturation.avoir, "− ")],
      ["Total hébergement", somme(facturation.total), "fort"],
      ["Avance", somme(facturation.avance)],
      ["Payé (enregistré)", somme(facturation.paye)],
      ["En vérification", siPresente(facturation.en_verification)],
      ["Reste à payer", somme(reste), reste ? "du" : "solde"],
      ["Moyen de paiement", facturation.mode],
      ["Restauration (à part)", siPresente(facturation.restauration)],
    ]),
    ...encaissements(dossier),
  ];
}
