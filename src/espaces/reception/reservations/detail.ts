import { dateEntiere, dateJour } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import type { LigneFiche } from "../../../commun/espaces/catalogue.ts";
import type { BoutonDialogue } from "../../../commun/espaces/contexte.ts";
import { badge, cases } from "../../../commun/espaces/elements.ts";
import { estArrivee, etatReservation, RESERVATION_ACTIVE } from "../../../commun/espaces/reservations.ts";
import { compteLie } from "../../../commun/typographie.ts";
import { boiteDialogue, noteDialogue, ouvrir } from "../../../systeme/demo/fenetres/dialogue.ts";
import { chambreDe } from "../arrivee/attribution.ts";
import { codeReservation } from "../arrivee/codes.ts";
import { sectionFactureR } from "../arrivee/facture.ts";
import { ficheArriveeR, libresTypeR } from "../arrivee/fiche.ts";
import type { Reservation, Signature } from "../demo-reception/publie.ts";

/** "demain", "il y a 9 jours" */
function jourRelatif(jour: number): string {
  const proche = { [-1]: "hier", 0: "aujourd’hui", 1: "demain" }[jour];
  if (proche) return proche;
  const combien = compteLie(Math.abs(jour), "jour");
  return jour < 0 ? `il y a ${combien}` : `dans ${combien}`;
}

const jourEtDistance = (jour: number): string => `${dateJour(jour)} (${jourRelatif(jour)})`;

const signe = (texte: string, { par, date, heure }: Signature): string =>
  `${texte} — ${par} le ${dateEntiere(date)} à ${heure}`;

/** Line that is always shown: without a value, it reads "Non renseigné". */
const requise = (libelle: string, valeur: string): LigneFiche => [libelle, valeur || "Non renseigné"];

function enregistrement(reservation: Reservation): LigneFiche[] {
  const { ref, statut, origine, creeLe, annuleLe, decision, verification, transmission } = reservation;
  return [
    requise("Référence", ref),
    requise("Statut", statut),
    requise("Origine", origine),
    requise("Enregistrée le", jourEtDistance(creeLe)),
    ["Décision du gérant", decision ? signe(decision.decision, decision) : ""],
    ["Vérification d’identité", verification ? signe(verification.resultat, verification) : ""],
    ["Transmission", transmission?.etat ?? ""],
    ["Annulée le", annuleLe === undefined ? "" : dateJour(annuleLe)],
    ["Motif de l’annulation", verification?.motif ?? decision?.motif ?? ""],
  ];
}

function titulaire({ titulaire: personne, client }: Reservation): LigneFiche[] {
  const { piece, clientDepuis } = personne;
  const depuis = clientDepuis ? `Client depuis le ${dateEntiere(clientDepuis)}` : "";
  return [
    requise("Titulaire", personne.nom || client),
    requise("Compte client", personne.compte),
    requise("Téléphone", personne.telephone),
    requise("E-mail", personne.email),
    requise("Ancienneté", personne.nouveau ? "Nouveau client (premier séjour)" : depuis),
    requise("Pièce d’identité", `${piece.type} n° ${piece.numero}`),
  ];
}

function attribution(reservation: Reservation): string {
  const { statut } = reservation;
  if (!RESERVATION_ACTIVE[statut]) return `Aucune (${statut.toLowerCase()})`;
  const attente = estArrivee(reservation) ? "À attribuer" : "À l’arrivée, par la caisse (QUORVEL PC)";
  return chambreDe(reservation) || attente;
}

function sejour(reservation: Reservation): LigneFiche[] {
  const { type, arrivee, nuits, personnes } = reservation;
  return [
    requise("Type de chambre", type),
    requise("Arrivée", jourEtDistance(arrivee)),
    requise("Durée", compteLie(nuits, "nuit")),
    requise("Départ prévu", dateJour(arrivee + nuits)),
    ["Personnes", personnes ? compteLie(personnes, "personne") : ""],
    requise(`Chambres ${type} libres aujourd’hui`, String(libresTypeR(type))),
    requise("Attribution de la chambre", attribution(reservation)),
  ];
}

const section = (titre: string, lignes: readonly LigneFiche[]): HTMLElement =>
  el("section", "rc-detail", el("h3", null, titre), cases(lignes));

/** Opens the details of a booking. Unless the booking is cancelled, a button leads to the guest's arrival. */
export function ficheReservationR(reservation: Reservation): void {
  const { ref, statut } = reservation;
  const code = codeReservation(reservation, 96);
  const boutons: BoutonDialogue[] = [{ texte: "Fermer" }];
  if (RESERVATION_ACTIVE[statut]) {
    boutons[0] = { texte: "Fermer", classe: "bouton secondaire" };
    boutons.push({ texte: "Enregistrer l’arrivée", action: () => ficheArriveeR(reservation, []) });
  }
  ouvrir(
    boiteDialogue(
      "consultation",
      `Réservation ${ref}`,
      [
        el(
          "header",
          "rc-detail-tete",
          el(
            "div",
            null,
            el("p", null, "Réservation"),
            el("strong", null, ref),
            badge(...etatReservation(reservation)),
          ),
          code instanceof SVGElement ? code : null,
        ),
        section("Enregistrement", enregistrement(reservation)),
        section("Client", titulaire(reservation)),
        section("Séjour", sejour(reservation)),
        sectionFactureR(reservation),
        noteDialogue(
          "Démonstration : données fictives ; la facture définitive est établie par la caisse sur QUORVEL PC.",
        ),
      ],
      boutons,
    ),
  );
}
