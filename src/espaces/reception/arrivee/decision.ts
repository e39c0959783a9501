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

/** The window closes before its button acts: a second tap finds nothing to press. */
function traiter({ ref }: Reservation, saisie: SaisieArrivee, revenir: () => void) {
  executer("Arrivée non enregistrée", () => {
    const { plan, regles } = modeleReception();
    const resultat = regles.traiterArrivee(plan, ref, saisie, roleActeur());
    resultatArriveeR(resultat, revenir);
  });
}

/** Asks over the arrival sheet, which comes back with its photos however the question is left. */
function demander(titre: string, corps: readonly Node[], oui: BoutonDialogue): void {
  const retour: BoutonDialogue = { texte: "Retour", classe: "bouton secondaire" };
  revenirApres(() => ouvrir(boiteDialogue("confirmation", titre, corps, [retour, oui])));
}

/** Asks whether to let the guest in. `revenir` opens the sheet again when that can't be recorded. */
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

/** Asks why the guest is turned away; too short a reason comes back with what is wrong. */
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
      // The photos of a guest turned away are not kept.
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

/** What became of the reservation; a validated one is given its room at once. */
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
