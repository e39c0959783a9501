import type { CodeMetier, CodeRole, Nature } from "../../../commun/espaces/droits.ts";

/** The rule of an operation: its kind, its label, who may do it. `refus` replaces the usual message of a refusal. */
export type Regle = readonly [nature: Nature, libelle: string, roles: readonly CodeRole[], refus?: string];

/** Messages of refusals, for operations where the usual one ("réservée au…") wouldn't say enough. */
const REFUS = {
  CAISSE:
    "Caisse en lecture seule sur QUORVEL Mobile : cette opération se fait uniquement sur QUORVEL PC. Aucune modification.",
  DECISION: "Décision sur une réservation réservée au gérant (GÉRANT DÉMO 1) : aucune modification.",
  IDENTITE:
    "Vérification d’identité réservée au réceptionniste et au gérant (sur mobile, la caisse ne la fait pas) : aucune modification.",
  RAVITAILLEMENT:
    "Demande de ravitaillement réservée au gestionnaire de stock et au gérant : aucune demande créée.",
  TRAITEMENT: "Traitement des demandes réservé au gestionnaire de stock : aucune modification.",
  DEPANNAGE:
    "Création d’un dépannage réservée au technicien, au gérant et à l’administrateur : aucun dépannage enregistré.",
  RESTAURANT: "Commande au restaurant réservée au client en séjour : aucune commande créée.",
  RECLAMATION: "Réclamation réservée au client : aucune réclamation enregistrée.",
  CHAMBRE: "Attribution d’une chambre réservée au réceptionniste et au gérant : aucune chambre attribuée.",
  FICHE: "Ajout d’une fiche client réservé au réceptionniste : aucune fiche créée.",
};

/** The rules that a workspace checks before each of its operations. */
export const metier = (): Readonly<Record<CodeMetier, Regle>> => ({
  "caisse.ouvrir-session": ["creation", "Ouvrir la session de caisse", [], REFUS.CAISSE],
  "caisse.enregistrer-comptage": ["modification", "Enregistrer le comptage", [], REFUS.CAISSE],
  "caisse.soumettre-cloture": ["cloture", "Soumettre la clôture", [], REFUS.CAISSE],
  "caisse.decider-cloture": ["validation", "Décider de la clôture", [], REFUS.CAISSE],
  "reservation.confirmer": ["validation", "Confirmer une réservation", ["gerant"], REFUS.DECISION],
  "reservation.verifier-identite": [
    "validation",
    "Vérifier l’identité du client et valider ou annuler la réservation à l’arrivée",
    ["receptionniste", "gerant"],
    REFUS.IDENTITE,
  ],
  "reservation.refuser": ["validation", "Refuser une réservation", ["gerant"], REFUS.DECISION],
  "entretien.tache": ["modification", "Commencer ou terminer une tâche", ["agent"]],
  "entretien.compte-rendu": ["creation", "Enregistrer le compte rendu", ["agent"]],
  "entretien.signalement": ["creation", "Signaler une anomalie", ["agent"]],
  "entretien.objet": ["creation", "Déclarer un objet trouvé", ["agent"]],
  "entretien.objet-statut": ["modification", "Changer le statut d’un objet trouvé", ["agent"]],
  "entretien.demande-consommables": ["creation", "Demander des consommables", ["agent"]],
  "stock.demander-ravitaillement": [
    "creation",
    "Demander un ravitaillement",
    ["gestionnaire", "gerant"],
    REFUS.RAVITAILLEMENT,
  ],
  "stock.prendre-en-charge": [
    "modification",
    "Passer une demande en cours",
    ["gestionnaire"],
    REFUS.TRAITEMENT,
  ],
  "stock.receptionner": ["modification", "Enregistrer une réception", ["gestionnaire"], REFUS.TRAITEMENT],
  "stock.annuler-demande": ["cloture", "Annuler une demande", ["gestionnaire"], REFUS.TRAITEMENT],
  "depannage.creer": [
    "creation",
    "Créer un dépannage",
    ["technicien", "gerant", "administrateur"],
    REFUS.DEPANNAGE,
  ],
  "depannage.signaler-besoin": [
    "creation",
    "Signaler un besoin de dépannage",
    ["receptionniste", "gouvernante"],
  ],
  "gouvernante.attribuer": [
    "modification",
    "Attribuer des chambres ou des espaces aux filles de chambre",
    ["gouvernante"],
  ],
  "gouvernante.programmer": ["creation", "Établir le programme de nettoyage", ["gouvernante"]],
  "gouvernante.remettre-entretien": [
    "modification",
    "Remettre une chambre ou un espace en entretien",
    ["gouvernante"],
  ],
  "gouvernante.noter": ["validation", "Noter la prestation d’une fille de chambre", ["gouvernante"]],
  "client.commander-restaurant": [
    "creation",
    "Commander au restaurant (livraison en chambre)",
    ["client"],
    REFUS.RESTAURANT,
  ],
  "client.reclamer": ["creation", "Faire une réclamation", ["client"], REFUS.RECLAMATION],
  "client.reclamations-consulter": ["consultation", "Consulter les réclamations des clients", ["gerant"]],
  "reservation.attribuer-chambre": [
    "modification",
    "Attribuer une chambre à une réservation confirmée",
    ["receptionniste", "gerant"],
    REFUS.CHAMBRE,
  ],
  "client.creer-fiche": ["creation", "Ajouter une fiche client", ["receptionniste"], REFUS.FICHE],
  "depannage.brouillon-devis": ["modification", "Enregistrer le brouillon du devis", ["technicien"]],
  "depannage.rapport": ["creation", "Enregistrer le rapport d’intervention", ["technicien"]],
  "depannage.equipement": ["modification", "Rattacher un équipement ou changer son état", ["technicien"]],
  "depannage.hors-service": [
    "modification",
    "Mettre une chambre hors service ou la remettre en service",
    ["technicien"],
  ],

  // The steps of a repair, from the request to the closure.
  "depannage.confirmer-demande": ["validation", "Confirmer la demande", ["gerant"]],
  "depannage.refuser-demande-gerant": ["validation", "Refuser la demande", ["gerant"]],
  "depannage.valider-demande": ["validation", "Valider la demande", ["administrateur"]],
  "depannage.refuser-demande": ["validation", "Refuser la demande", ["administrateur"]],
  "depannage.etablir-devis": ["creation", "Établir le devis", ["technicien"]],
  "depannage.soumettre-devis": ["modification", "Soumettre le devis", ["technicien"]],
  "depannage.accepter-devis": ["validation", "Approuver le devis", ["administrateur"]],
  "depannage.refuser-devis-admin": ["validation", "Refuser le devis", ["administrateur"]],
  "depannage.autoriser-travaux": ["validation", "Approuver le devis", ["gerant"]],
  "depannage.refuser-devis-gerant": ["validation", "Refuser le devis", ["gerant"]],
  "depannage.corriger-devis": ["modification", "Corriger le devis", ["technicien"]],
  "depannage.commencer-travaux": ["modification", "Commencer les travaux", ["technicien"]],
  "depannage.mettre-en-attente": ["modification", "Mettre en attente pour pièce", ["technicien"]],
  "depannage.reprendre": ["modification", "Reprendre les travaux", ["technicien"]],
  "depannage.depannage-termine": ["modification", "Dépannage terminé", ["technicien"]],
  "depannage.confirmer-fin": ["cloture", "Confirmer la clôture", ["gerant"]],
  "depannage.refuser-cloture": ["cloture", "Refuser la clôture", ["gerant"]],
  "depannage.reprendre-travaux": ["modification", "Reprendre les travaux", ["technicien"]],
});
