import { minuit } from "../../src/commun/dates.ts";
import { objet, parmi, texte } from "../../src/commun/lecture.ts";
import { TYPES_RECLAMATION } from "../../src/commun/serveur/dossier-reservation.ts";
import type { Corps, Donnees } from "../http.ts";
import { heure, type Reservation } from "../reservations.ts";
import type { Refus } from "./suite.ts";

/** This file holds what a traveller says of a stay: claims once it is confirmed, and one rating after its end. */

export const reclamationPossible = ({ etat }: Reservation): boolean =>
  etat === "CONFIRMEE" || etat === "EN_SEJOUR" || etat === "TERMINEE";

export function reclamer(
  reservation: Reservation,
  corps: Corps<"POST clients/moi/reservations/{code}/{reference}/reclamations">,
  le: string,
): Refus {
  const { reclamations } = reservation.suite;
  const type = parmi(corps.type, TYPES_RECLAMATION, null);
  const sujet = texte(corps.objet).trim();
  const description = texte(corps.description).trim();
  if (!reclamationPossible(reservation)) return "Ce séjour n’accepte pas de réclamation.";
  if (!type) return "Choisissez le type de la réclamation.";
  if (sujet.length < 3 || sujet.length > 150 || description.length < 5 || description.length > 2000) {
    return "Indiquez un objet et une description.";
  }
  reclamations.unshift({
    reference: `REC-${reservation.reference.slice(-4)}-${reclamations.length + 1}`,
    type,
    objet: sujet,
    description,
    statut: "EN_ATTENTE",
    le,
    reponse: null,
  });
  return null;
}

const CATEGORIES: Record<string, { libelle: string; criteres: Record<string, string> }> = {
  chambre: {
    libelle: "Chambre",
    criteres: {
      proprete: "Propreté",
      lit: "Confort du lit",
      calme: "Calme",
      climatisation: "Climatisation",
    },
  },
  accueil: {
    libelle: "Accueil et service",
    criteres: {
      reception: "Réception",
      amabilite: "Amabilité du personnel",
      rapidite: "Rapidité du service",
    },
  },
  restauration: {
    libelle: "Restauration",
    criteres: { gout: "Goût des plats", choix: "Choix de la carte", attente: "Temps d’attente" },
  },
};

const CRITERES = Object.values(CATEGORIES).flatMap(({ criteres }) => Object.keys(criteres));
const ECHELLE = { 1: "Très insatisfait", 2: "Insatisfait", 3: "Moyen", 4: "Satisfait", 5: "Très satisfait" };
const FENETRE = 48 * 3_600_000;

/** End of the 48 hours during which a stay can be rated. null: the stay hasn't ended. */
function limite({ etat, suite }: Reservation): Date | null {
  if (etat !== "TERMINEE" || !suite.depart_constate) return null;
  const [jour = "", temps = ""] = suite.depart_constate.split(" ");
  const [heures = 0, minutes = 0, secondes = 0] = temps.split(":").map(Number);
  const fin = minuit(jour);
  fin.setHours(heures, minutes, secondes);
  return new Date(fin.getTime() + FENETRE);
}

export function evaluation(
  reservation: Reservation,
  maintenant: Date,
): Donnees<"GET clients/moi/reservations/{code}/{reference}/complet">["evaluation"] {
  const fin = limite(reservation);
  const deja = reservation.suite.evaluation !== null;
  const close = !deja && fin !== null && fin <= maintenant;
  return {
    disponible: !deja && fin !== null && !close,
    deja,
    close,
    raison: deja
      ? "Vous avez évalué ce séjour."
      : close
        ? "La notation s’est fermée 48 h après la fin du séjour."
        : fin
          ? null
          : "Vous pourrez noter ce séjour pendant 48 h après votre départ.",
    limite: fin && heure(fin),
    categories: CATEGORIES,
    echelle: ECHELLE,
  };
}

export function evaluer(
  reservation: Reservation,
  corps: Corps<"POST clients/moi/reservations/{code}/{reference}/evaluation">,
  maintenant: Date,
): Refus {
  const fin = limite(reservation);
  if (reservation.suite.evaluation) return "Ce séjour est déjà évalué.";
  if (!fin || fin <= maintenant) return "La notation de ce séjour n’est pas ouverte.";
  const notes = Object.entries(objet(corps.notes)).map(([critere, note]): [string, number] => [
    CRITERES.includes(critere) ? critere : "",
    typeof note === "number" && Number.isInteger(note) && note >= 1 && note <= 5 ? note : 0,
  ]);
  const commentaire = texte(corps.commentaire).trim().slice(0, 1000) || null;
  if (notes.some(([critere, note]) => !critere || !note)) return "Une note n’est pas valable.";
  if (notes.length === 0 && !commentaire) return "Donnez une note ou un commentaire.";
  reservation.suite.evaluation = { notes: Object.fromEntries(notes), commentaire };
  return null;
}
