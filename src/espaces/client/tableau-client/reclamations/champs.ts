import { pourVoyageur } from "../../../../commun/configuration.ts";
import { el } from "../../../../commun/elements.ts";
import {
  type Controle,
  type GroupeChamp,
  groupeChamp,
  listeChoix,
} from "../../../../commun/formulaires/champ.ts";
import { jeuClient } from "../jeu.ts";
import type { SaisieReclamation } from "../modele/reclamations.ts";
import type { ReservationCalculee } from "../publie.ts";
import { MOTIFS_RECLAMATION } from "../vocabulaire.ts";
import { champPhoto } from "./photo.ts";
import { versSejours } from "./sejours.ts";

/** A field that must be filled in. */
interface Question {
  champ: GroupeChamp;
  valide: () => boolean;
  /** Returns whether the answer is valid. If not, shows why. */
  verifier: () => boolean;
}

/** `minimum`: the fewest characters that the field must hold. */
function question(champ: GroupeChamp, minimum: number, erreur: string): Question {
  const { controle, signaler, suivre } = champ;
  const valide = () => controle.value.trim().length >= minimum;
  suivre(() => (valide() ? null : erreur));
  return {
    champ,
    valide,
    verifier: () => {
      if (valide()) return true;
      signaler(erreur);
      controle.focus();
      return false;
    },
  };
}

export const nomSejour = ({ ref, hotelNom, arriveeLe }: ReservationCalculee): string =>
  `${ref} · ${hotelNom} · ${arriveeLe.slice(0, 10)}`;

function questionSejour(sejours: readonly ReservationCalculee[]): Question {
  const champ = groupeChamp<Controle>(
    listeChoix(
      "Choisissez le séjour concerné",
      sejours.map((un) => [un.ref, nomSejour(un)]),
    ),
    {
      id: "client-reclamation-sejour",
      libelle: "Séjour concerné (obligatoire)",
      aide: "Le séjour ou la réservation objet de la réclamation.",
    },
  );
  if (pourVoyageur() && sejours.length === 0) {
    // The server keeps the traveller's stays: this list has nothing to choose, and links to the stays replace it.
    champ.controle.hidden = true;
    champ.groupe.append(versSejours(jeuClient()));
  }
  return question(champ, 1, "Choisissez le séjour concerné.");
}

const questionMotif = (): Question =>
  question(
    groupeChamp<Controle>(
      listeChoix(
        "Choisissez le motif",
        MOTIFS_RECLAMATION.map((un) => [un, un]),
      ),
      { id: "client-reclamation-motif", libelle: "Motif (obligatoire)" },
    ),
    1,
    "Choisissez le motif de la réclamation.",
  );

function questionDescription(): Question {
  const texte = el("textarea");
  texte.rows = 5;
  texte.maxLength = 1000;
  return question(
    groupeChamp<Controle>(texte, {
      id: "client-reclamation-description",
      libelle: "Description (obligatoire)",
      aide: "10 à 1000 caractères : ce qui s’est passé, quand, où.",
    }),
    10,
    "Décrivez la réclamation : 10 à 1000 caractères.",
  );
}

/** The fields of a claim: three questions and a photo. */
export function champsReclamation(sejours: readonly ReservationCalculee[]) {
  const questions = [questionSejour(sejours), questionMotif(), questionDescription()] as const;
  const photo = champPhoto();
  return {
    questions,
    photo,
    /** Returns the claim that is typed. null: an answer is missing. */
    lire: (): SaisieReclamation | null => {
      const [reference, voulu, description] = questions.map(({ champ }) => champ.controle.value.trim());
      const sejour = sejours.find(({ ref }) => ref === reference);
      const motif = MOTIFS_RECLAMATION.find((un) => un === voulu);
      if (!sejour || !motif || !description || !questions.every(({ valide }) => valide())) return null;
      return { sejour, motif, description, photo: photo.photo() };
    },
    vider: () => {
      for (const { champ } of questions) champ.controle.value = "";
      photo.retirer();
    },
  };
}
