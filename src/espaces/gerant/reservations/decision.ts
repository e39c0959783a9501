import type { BoutonDialogue } from "../../../commun/espaces/contexte.ts";
import { GERANT } from "../../../commun/espaces/droits.ts";
import { champMotif } from "../../../commun/formulaires/motif.ts";
import { INSECABLE } from "../../../commun/typographie.ts";
import { roleActeur } from "../../../systeme/demo/cadre/acces.ts";
import { executer } from "../../../systeme/demo/cadre/executer.ts";
import { redessiner } from "../../../systeme/demo/cadre/redessiner.ts";
import { etat } from "../../../systeme/demo/etat.ts";
import {
  boiteDialogue,
  corpsDialogue,
  noteDialogue,
  ouvrir,
  revenirApres,
} from "../../../systeme/demo/fenetres/dialogue.ts";
import { zoneAttributionR } from "../../reception/arrivee/attribution.ts";
import type { Reservation } from "../../reception/demo-reception/publie.ts";
import { modeleReception } from "../../reception/modele.ts";
import type { ResultatDecision } from "../../reception/tableau-reception/modele/decision.ts";
import { fichesResa, recapResaG, syntheseResa } from "./synthese.ts";

/** Records the decision and draws the page again, which then shows the result. */
function deciderResaG(
  { ref }: Reservation,
  choix: "confirmer" | "refuser",
  motif: string | null = null,
): void {
  executer("Décision non enregistrée", () => {
    const { plan, regles } = modeleReception();
    etat.resultatResaG = regles.deciderReservation(plan, ref, choix, motif, null, roleActeur());
    redessiner();
  });
}

/** Asks a question about a booking, with its summary, in a window over its record. */
function demander(
  titre: string,
  reservation: Reservation,
  corps: readonly Node[],
  non: string,
  oui: BoutonDialogue,
): void {
  const boutons = [{ texte: non, classe: "bouton secondaire" }, oui];
  revenirApres(() =>
    ouvrir(boiteDialogue("confirmation", titre, [recapResaG(reservation), ...corps], boutons)),
  );
}

export function confirmerResaG(reservation: Reservation): void {
  demander(
    `Confirmer la réservation${INSECABLE}?`,
    reservation,
    corpsDialogue(
      `Le statut passera de « En attente de paiement » à « Confirmée », au nom de ${GERANT}.`,
      "Paiement non vérifié : aucun paiement n’est enregistré dans la démonstration. Aucune notification n’est envoyée au client.",
    ),
    "Annuler",
    { texte: "Confirmer la réservation", action: () => deciderResaG(reservation, "confirmer") },
  );
}

function confirmerRefus(reservation: Reservation, motif: string): void {
  demander(
    `Confirmer le refus${INSECABLE}?`,
    reservation,
    [
      ...corpsDialogue(`Motif : « ${motif} »`),
      ...corpsDialogue(
        `Statut après refus : « Annulée ». Décision métier enregistrée : « Refusée par le gérant » (${GERANT}).`,
        "Aucune notification n’est envoyée au client ; aucun remboursement ni paiement n’est déclenché.",
      ),
    ],
    "Modifier le motif",
    {
      texte: "Confirmer le refus",
      classe: "bouton danger",
      action: () => deciderResaG(reservation, "refuser", motif),
    },
  );
}

/** Asks for the reason of a refusal; asks again, with the error, when it is too short. */
export function refuserResaG(reservation: Reservation, motif = "", erreur = ""): void {
  const { MOTIF_REFUS_MIN: minimum } = modeleReception().regles;
  const libelle = `Motif du refus (obligatoire, ${minimum} caractères au moins)`;
  const { groupe, champ } = champMotif("gerant-resa-motif", libelle, minimum, motif, erreur);
  const continuer = () => {
    const saisi = champ.value.trim();
    const valable = saisi.length >= minimum;
    const manque = `Motif du refus obligatoire : ${minimum} caractères au moins.`;
    // "Continuer" has closed this window: opens it again, with the error if the reason is too short. Otherwise the last
    // question opens over it, and "Modifier le motif" leads back to this window.
    refuserResaG(reservation, saisi, valable ? "" : manque);
    if (valable) confirmerRefus(reservation, saisi);
  };
  demander(
    `Refuser la réservation ${reservation.ref}`,
    reservation,
    [
      groupe,
      noteDialogue(
        "Après refus, le statut deviendra « Annulée » et la décision enregistrée sera « Refusée par le gérant », avec ce motif.",
      ),
    ],
    "Annuler",
    { texte: "Continuer", action: continuer },
  );
  if (erreur) champ.focus();
}

/** Shows the result of a decision. A booking just confirmed can be given its room there. */
export function afficherResultatResaG(resultat: ResultatDecision): void {
  if (!resultat.ok) {
    const corps = corpsDialogue(resultat.erreur ?? "");
    return ouvrir(boiteDialogue("information", "Décision non enregistrée", corps, [{ texte: "Compris" }]));
  }
  const { reservation, decision } = resultat;
  const { ref, client, statut } = reservation;
  const confirmee = !decision.motif && statut === "Confirmée";
  const boite = boiteDialogue(
    "information",
    decision.motif ? "Réservation refusée" : "Réservation confirmée",
    [
      syntheseResa(reservation),
      fichesResa([
        ["Réservation", `${ref} · ${client}`],
        ["Nouveau statut", statut],
        ["Décision du gérant", decision.decision],
        ["Motif du refus", decision.motif ?? ""],
        ["Décidée par", `${decision.par} (gérant) le ${decision.date} à ${decision.heure}`],
      ]),
      ...(confirmee ? [zoneAttributionR(reservation)] : []),
      noteDialogue("Décision locale de démonstration : aucun paiement, aucune notification au client."),
    ],
    [{ texte: "Fermer", classe: confirmee ? "bouton secondaire" : "bouton" }],
  );
  boite.id = "gerant-resa-resultat";
  ouvrir(boite);
}
