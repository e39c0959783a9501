import { dateEntiere, dateJour } from "../../../commun/dates.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { LigneFiche } from "../../../commun/espaces/catalogue.ts";
import { autorise } from "../../../commun/espaces/controle.ts";
import { cases } from "../../../commun/espaces/elements.ts";
import { estArrivee } from "../../../commun/espaces/reservations.ts";
import { alerteErreur } from "../../../commun/formulaires/champ.ts";
import { compteLie } from "../../../commun/typographie.ts";
import { roleActeur } from "../../../systeme/demo/cadre/acces.ts";
import {
  boiteDialogue,
  corpsDialogue,
  noteDialogue,
  ouvrir,
  suiteDialogue,
} from "../../../systeme/demo/fenetres/dialogue.ts";
import type { PhotoPiece, Reservation } from "../demo-reception/publie.ts";
import { modeleReception } from "../modele.ts";
import { chambreDe, zoneAttributionR } from "./attribution.ts";
import { codeReservation } from "./codes.ts";
import { annulerArriveeR, validerArrivee } from "./decision.ts";
import { sectionFactureR } from "./facture.ts";

/** Number of rooms of this type that are free today, including those kept for a later arrival. */
export const libresTypeR = (type: string): number =>
  modeleReception().plan.chambres.filter((chambre) => chambre.type === type && chambre.etat === "disponible")
    .length;

function lignesArrivee(reservation: Reservation): LigneFiche[] {
  const { ref, statut, origine, client, type, arrivee, nuits, creeLe, annuleLe } = reservation;
  const { titulaire, personnes, decision, verification, transmission } = reservation;
  const { piece, clientDepuis } = titulaire;
  const anciennete = clientDepuis ? `Client depuis le ${dateEntiere(clientDepuis)}` : "";
  return [
    ["Référence", ref],
    ["Statut", statut],
    ["Origine", origine],
    ["Titulaire (compte)", titulaire.nom || client],
    ["Téléphone", titulaire.telephone],
    ["E-mail", titulaire.email],
    ["Compte client", titulaire.compte],
    ["Client", titulaire.nouveau ? "Nouveau client (premier séjour)" : anciennete],
    ["Pièce enregistrée", `${piece.type} n° ${piece.numero}`],
    ["Type de chambre", type],
    [`Chambres ${type} libres aujourd’hui`, String(libresTypeR(type))],
    ["Attribution de la chambre", chambreDe(reservation)],
    ["Arrivée", dateJour(arrivee)],
    ["Nuits", String(nuits)],
    ["Départ prévu", dateJour(arrivee + nuits)],
    ["Personnes", personnes ? compteLie(personnes, "personne") : ""],
    ["Créée le", dateJour(creeLe)],
    ["Annulée le", annuleLe === undefined ? "" : dateJour(annuleLe)],
    ["Décision du gérant", decision ? `${decision.decision} (${decision.par})` : ""],
    [
      "Vérification d’identité",
      verification
        ? `${verification.resultat} — ${verification.par} le ${verification.date} à ${verification.heure}`
        : "",
    ],
    ["Motif de l’annulation", verification?.motif ?? ""],
    ["Transmission", transmission?.etat ?? ""],
  ];
}

/** Section where the receptionist checks the guest's identity, then validates or cancels the booking. */
function sectionVerification(reservation: Reservation, photos: PhotoPiece[]): HTMLElement {
  const { regles } = modeleReception();
  const titre = "Vérification de l’identité";
  const section = el("section", "rc-verification dialogue-section", el("h3", null, titre));
  section.ariaLabel = titre;
  const permis = autorise(roleActeur(), "reservation.verifier-identite");
  const raison =
    regles.raisonSansArrivee(reservation) ??
    (permis ? null : "Vérification réservée au réceptionniste et au gérant.");
  if (raison) {
    section.append(...corpsDialogue(raison));
    return section;
  }
  const { nouveau } = reservation.titulaire;
  let quandLues = (action: () => void) => action();
  const { ligne, signaler } = alerteErreur("rc-verification-erreur");
  const manquent = () => nouveau && new Set(photos.map(({ cote }) => cote)).size < 2;
  section.append(
    ...corpsDialogue(
      "Demandez la pièce d’identité physique du client présent (ou toute pièce admise par l’établissement) et comparez-la à l’identité du compte ci-dessus.",
    ),
  );
  if (nouveau) {
    const zone = el("div");
    quandLues = regles.zonePieces(zone, photos, el, () => {
      if (!manquent()) signaler(null);
    });
    const texte = "Nouveau client : photographiez la pièce recto et verso, bien lisible.";
    section.append(el("p", "rc-nouveau", texte), zone);
  }
  const revenir = () => ficheArriveeR(reservation, photos);
  const valider = () => {
    if (manquent()) {
      signaler("Nouveau client : photographiez la pièce recto et verso avant de valider.");
      return ligne.scrollIntoView({ block: "center" });
    }
    validerArrivee(reservation, photos, revenir);
  };
  section.append(
    ligne,
    suiteDialogue(bouton("Identité confirmée · valider la réservation", "bouton", () => quandLues(valider))),
    bouton("Identité incertaine · annuler la réservation", "bouton secondaire", () => {
      // Clears the error now: "Retour" shows this window again as it was left.
      signaler(null);
      annulerArriveeR(reservation, revenir);
    }),
  );
  return section;
}

/** Opens the window that receives a guest. `photos` holds the photos already taken, if the window is opened again. */
export function ficheArriveeR(reservation: Reservation, photos: PhotoPiece[]): void {
  const { ref, historique = [] } = reservation;
  const { regles } = modeleReception();
  const sansChambre = estArrivee(reservation) && regles.raisonSansAttribution(reservation) === null;
  const lignes = cases(lignesArrivee(reservation));
  const majLignes = () => lignes.replaceWith(cases(lignesArrivee(reservation)));
  const promise = !chambreDe(reservation) && regles.raisonSansArrivee(reservation) === null;
  ouvrir(
    boiteDialogue(
      "consultation",
      `Réservation ${ref}`,
      [
        el("div", "rc-qr", codeReservation(reservation, 120)),
        lignes,
        sectionFactureR(reservation),
        sectionVerification(reservation, photos),
        ...(sansChambre ? [zoneAttributionR(reservation, majLignes)] : []),
        ...historique.map(({ date, heure, action, par }) =>
          noteDialogue(`${date} ${heure} · ${action} (${par})`),
        ),
        noteDialogue(
          `Démonstration : décision locale en mémoire. La caisse vérifie la facture sur QUORVEL PC${promise ? " ; la chambre s’attribue après la validation" : ""}.`,
        ),
      ],
      [{ texte: "Fermer", classe: "bouton secondaire" }],
    ),
  );
}
