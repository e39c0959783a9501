import type { BoutonDialogue } from "../../../commun/espaces/contexte.ts";
import type { Case } from "../../../commun/espaces/elements.ts";
import { cases } from "../../../commun/espaces/elements.ts";
import { champMotif } from "../../../commun/formulaires/motif.ts";
import { INSECABLE } from "../../../commun/typographie.ts";
import { roleActeur } from "../../../systeme/demo/cadre/acces.ts";
import { executer } from "../../../systeme/demo/cadre/executer.ts";
import { redessiner } from "../../../systeme/demo/cadre/redessiner.ts";
import {
  aLaFermeture,
  boiteDialogue,
  corpsDialogue,
  noteDialogue,
  ouvrir,
  revenirApres,
} from "../../../systeme/demo/fenetres/dialogue.ts";
import type { PhotoPiece, Reservation } from "../demo-reception/publie.ts";
import { modeleReception } from "../modele.ts";
import { zoneAttributionR } from "./attribution.ts";

type TraiterArrivee = ReturnType<typeof modeleReception>["regles"]["traiterArrivee"];
type SaisieArrivee = Parameters<TraiterArrivee>[2];
type ResultatArrivee = ReturnType<TraiterArrivee>;

/**
 * Records the receptionist's decision, then shows the result. A double tap can't record it twice: the first tap closes
 * the question.
 */
function traiter({ ref }: Reservation, saisie: SaisieArrivee, revenir: () => void) {
  executer("Arrivée non enregistrée", () => {
    const { plan, regles } = modeleReception();
    const resultat = regles.traiterArrivee(plan, ref, saisie, roleActeur());
    resultatArriveeR(resultat, revenir);
  });
}

/** Asks a question in place of the booking's window, which comes back, with its photos, when the question is closed. */
function demander(titre: string, corps: readonly Node[], oui: BoutonDialogue): void {
  const retour: BoutonDialogue = { texte: "Retour", classe: "bouton secondaire" };
  revenirApres(() => ouvrir(boiteDialogue("confirmation", titre, corps, [retour, oui])));
}

/** Asks to confirm the arrival. `revenir` opens the booking's window again if the arrival can't be recorded. */
export function validerArrivee(reservation: Reservation, photos: PhotoPiece[], revenir: () => void): void {
  const { ref, client } = reservation;
  const { TRANSMISSION_CAISSE } = modeleReception().regles;
  demander(
    `Valider la réservation${INSECABLE}?`,
    [
      ...corpsDialogue(`Identité du client confirmée pour la réservation ${ref} (${client}).`),
      ...corpsDialogue(`Statut après validation : « Confirmée ». ${TRANSMISSION_CAISSE}`),
    ],
    {
      texte: "Valider",
      action: () => traiter(reservation, { resultat: "confirmee", pieces: photos }, revenir),
    },
  );
}

/** Asks for the reason of the cancellation. If it is too short, asks again with an error. */
export function annulerArriveeR(
  reservation: Reservation,
  revenir: () => void,
  motif = "",
  erreur = "",
): void {
  const { MOTIF_REFUS_MIN: minimum } = modeleReception().regles;
  const libelle = `Motif de l’annulation (obligatoire, ${minimum} caractères au moins)`;
  const { groupe, champ } = champMotif("rc-annulation-motif", libelle, minimum, motif, erreur);
  const annuler = () => {
    const saisi = champ.value.trim();
    if (saisi.length >= minimum) {
      // `pieces` is left out: the photos of a refused guest aren't kept.
      return traiter(reservation, { resultat: "incertaine", motif: saisi }, revenir);
    }
    const manque = `Motif de l’annulation obligatoire : ${minimum} caractères au moins.`;
    annulerArriveeR(reservation, revenir, saisi, manque);
  };
  demander(
    `Annuler la réservation ${reservation.ref}`,
    [
      ...corpsDialogue(
        "Identité incertaine ou non confirmée : la réservation sera annulée (statut « Annulée »).",
      ),
      groupe,
    ],
    { texte: "Annuler la réservation", classe: "bouton danger", action: annuler },
  );
  if (erreur) champ.focus();
}

/** Shows the result of the decision. A validated booking can be given its room in the same window. */
function resultatArriveeR(resultat: ResultatArrivee, revenir: () => void): void {
  if (!resultat.ok) {
    ouvrir(
      boiteDialogue("information", "Opération non enregistrée", corpsDialogue(resultat.erreur ?? ""), [
        { texte: "Revenir à la réservation" },
      ]),
    );
    return aLaFermeture(revenir);
  }
  const { ref, client, statut, verification, transmission } = resultat.reservation;
  const confirmee = statut === "Confirmée";
  const zone = confirmee
    ? zoneAttributionR(resultat.reservation, () => faits.replaceWith(cases(lignes())))
    : null;
  const fin = () => (zone?.querySelector("select") ? " ; chambre à attribuer ci-dessous." : ".");
  const lignes = (): Case[] => [
    ["Réservation", `${ref} · ${client}`, "large"],
    ["Nouveau statut", statut],
    ["Vérification", verification?.resultat ?? ""],
    ["Motif", verification?.motif ?? ""],
    ["Par", verification ? `${verification.par} le ${verification.date} à ${verification.heure}` : ""],
    ["Suite", transmission?.etat.replace(/\.$/, fin()) ?? ""],
  ];
  const faits = cases(lignes());
  ouvrir(
    boiteDialogue(
      "information",
      confirmee ? "Réservation validée" : "Réservation annulée",
      [
        faits,
        ...(zone ? [zone] : []),
        noteDialogue("Décision locale de démonstration : aucune donnée transmise, aucun paiement."),
      ],
      [{ texte: "Fermer", classe: confirmee ? "bouton secondaire" : "bouton" }],
    ),
  );
  aLaFermeture(redessiner);
}
