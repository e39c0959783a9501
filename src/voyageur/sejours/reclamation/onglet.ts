import { bouton, el, faits } from "../../../commun/elements.ts";
import { blocEnvoi } from "../../../commun/formulaires/bloc-envoi.ts";
import { ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import type {
  DossierReservation,
  ReclamationSejour,
  StatutReclamation,
  TypeReclamation,
} from "../../../commun/serveur/dossier-reservation.ts";
import { parCode } from "../../../commun/serveur/etat.ts";
import { rendreJoignable, zoneTexte } from "../detail/elements.ts";
import { accorder, type SaisieReclamation, travailDe } from "../detail/travail.ts";
import { badge, type Libelle } from "../etats.ts";
import { dh } from "../formats.ts";
import { accorderReclamation } from "./accord.ts";
import { confirmer } from "./confirmation.ts";
import { CHAMPS } from "./regles.ts";

const TYPES: Record<TypeReclamation, string> = {
  HEBERGEMENT: "Hébergement (chambre)",
  RESTAURATION: "Restauration",
  SERVICE: "Service / accueil",
  HYGIENE: "Hygiène",
  SECURITE: "Sécurité",
  OBJET_PERDU: "Objet perdu",
  AUTRE: "Autre",
};

const STATUTS = parCode<StatutReclamation, Libelle>({
  EN_ATTENTE: ["En attente", "attente"],
  EN_COURS: ["En cours", "attente"],
  RESOLUE: ["Résolue", "ok"],
  FERMEE: ["Fermée", "fin"],
});

function carte(reclamation: ReclamationSejour): HTMLElement {
  const { reference, type, objet, description, statut, le, reponse } = reclamation;
  return el(
    "article",
    "qs-reclamation",
    el("div", "qs-reclamation-tete", el("h3", null, objet || type), badge(statut, STATUTS)),
    el("small", null, ...faits(`${reference} · ${dh(le)}`)),
    description && el("p", null, description),
    reponse && el("p", "qs-reponse", `Réponse de l’établissement : ${reponse}`),
  );
}

function formulaire(z: HTMLElement, saisie: SaisieReclamation): HTMLElement {
  const type = el("select", "champ");
  type.ariaLabel = "Type de réclamation";
  for (const [code, libelle] of Object.entries(TYPES)) type.append(new Option(libelle, code));
  const objet = el("input", "champ");
  objet.ariaLabel = "Objet";
  objet.maxLength = 150;
  objet.placeholder = "Objet (ex. : climatisation en panne)";
  const description = zoneTexte(3, 2000, "Décrivez le problème", "Description");
  const champs = { type, objet, description };
  for (const nom of CHAMPS) {
    const champ = champs[nom];
    champ.name = nom;
    champ.addEventListener("input", () => {
      saisie[nom] = champ.value;
      saisie.envoyee = false;
      saisie.erreur = "";
      accorder(accorderReclamation);
    });
  }
  const succes = el("p", "ligne-succes");
  succes.setAttribute("role", "status");
  succes.hidden = true;
  const erreur = ligneErreur();
  erreur.id = "qs-reclamer-erreur";
  const bloc = el(
    "div",
    "qs-reclamer",
    el("h3", null, "Signaler un problème"),
    succes,
    type,
    objet,
    description,
    erreur,
    // The fields stay outside `blocEnvoi`, which would disable them: the traveller may go on typing while the claim is
    // being sent.
    blocEnvoi(bouton("Envoyer la réclamation", "demarrage-bouton principal", () => confirmer(z))),
  );
  bloc.id = "qs-reclamer";
  rendreJoignable(bloc);
  return bloc;
}

export function ongletReclamation(dossier: DossierReservation, z: HTMLElement): HTMLElement[] {
  const { reclamations, reclamation_possible } = dossier;
  const saisie = travailDe(z).reclamation;
  // `reclamations` lacks a claim that has just been sent, until the tabs are read again.
  const aucune = reclamations.length === 0 && !saisie.envoyee;
  return [
    ...(aucune ? [el("p", "qc-vide", "Aucune réclamation pour ce séjour.")] : reclamations.map(carte)),
    ...(reclamation_possible ? [formulaire(z, saisie)] : []),
  ];
}
