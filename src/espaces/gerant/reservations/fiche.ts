import { dateJour } from "../../../commun/dates.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { autorise } from "../../../commun/espaces/controle.ts";
import { GERANT } from "../../../commun/espaces/droits.ts";
import { joindre } from "../../../commun/typographie.ts";
import { roleActeur } from "../../../systeme/demo/cadre/acces.ts";
import { catalogue } from "../../../systeme/demo/etat.ts";
import {
  boiteDialogue,
  corpsDialogue,
  noteDialogue,
  ouvrir,
  suiteDialogue,
} from "../../../systeme/demo/fenetres/dialogue.ts";
import { chambreDe } from "../../reception/arrivee/attribution.ts";
import type { EvenementReservation, Reservation } from "../../reception/demo-reception/publie.ts";
import { modeleReception } from "../../reception/modele.ts";
import type { DonneesGerant } from "../figures.ts";
import { confirmerResaG, refuserResaG } from "./decision.ts";
import { fichesResa, syntheseResa } from "./synthese.ts";

const evenement = ({ date, heure, action, de, vers, motif, par }: EvenementReservation): string =>
  joindre(`${date} ${heure}`, action, `statut « ${de} » → « ${vers} »`, motif && `motif : ${motif}`, par);

function grille({ libresParType }: DonneesGerant, reservation: Reservation): HTMLElement {
  const { ref, client, type, arrivee, nuits, statut, creeLe, annuleLe } = reservation;
  const { decision, historique = [] } = reservation;
  return fichesResa([
    ["Référence", ref],
    ["Client", client],
    ["Type de chambre", type],
    ["Arrivée", dateJour(arrivee)],
    ["Nuits", String(nuits)],
    ["Départ prévu", dateJour(arrivee + nuits)],
    ["Attribution de la chambre", chambreDe(reservation)],
    ["Statut", statut],
    ...modeleReception().regles.resumerReservation(catalogue(), reservation).montants,
    ["Créée le", dateJour(creeLe)],
    ["Annulée le", annuleLe === undefined ? "" : dateJour(annuleLe)],
    [`Chambres ${type} libres aujourd’hui`, String(libresParType(type))],
    ["Décision du gérant", decision?.decision ?? ""],
    ["Motif du refus", decision?.motif ?? ""],
    ["Décidée par", decision ? `${decision.par} (gérant) le ${decision.date} à ${decision.heure}` : ""],
    ...historique.map((un, rang): [string, string] => [`Historique ${rang + 1}`, evenement(un)]),
  ]);
}

/** Buttons to confirm or refuse a booking. They are disabled, with the reason, when no decision can be taken. */
function blocDecision(reservation: Reservation): HTMLElement {
  const raison = modeleReception().regles.raisonSansDecision(reservation);
  const permis = autorise(roleActeur(), "reservation.confirmer");
  const titre = "Décision du gérant";
  const texte = permis
    ? `Paiement non vérifié : aucun paiement n’est enregistré dans la démonstration. Examinez la réservation avant de décider ; la décision sera enregistrée au nom de ${GERANT}.`
    : "Décision réservée au profil Gérant.";
  const confirmer = bouton("Confirmer la réservation", "bouton", () => confirmerResaG(reservation));
  const refuser = bouton("Refuser la réservation", "bouton secondaire", () => refuserResaG(reservation));
  confirmer.id = "gerant-resa-confirmer";
  refuser.id = "gerant-resa-refuser";
  for (const element of [confirmer, refuser]) {
    element.disabled = raison !== null || !permis;
    element.ariaDisabled = String(element.disabled);
  }
  const bloc = el(
    "section",
    "tb-gerant-decision dialogue-section",
    el("h3", null, titre),
    ...corpsDialogue(raison ?? texte),
    suiteDialogue(confirmer),
    refuser,
  );
  bloc.id = "gerant-resa-decision";
  bloc.ariaLabel = titre;
  return bloc;
}

/** Opens a booking's record, from which the manager decides. */
export function ficheReservationG(donnees: DonneesGerant, reservation: Reservation): void {
  const synthese = syntheseResa(reservation);
  synthese.id = "gerant-resa-synthese";
  const boite = boiteDialogue(
    "consultation",
    `Réservation ${reservation.ref}`,
    [
      synthese,
      grille(donnees, reservation),
      blocDecision(reservation),
      noteDialogue(
        "Démonstration : décision locale en mémoire ; aucun paiement, aucune notification au client.",
      ),
    ],
    [{ texte: "Fermer", classe: "bouton secondaire" }],
  );
  boite.id = "gerant-fiche-resa";
  ouvrir(boite);
}
