import { ETAT_CHAMBRE } from "../../../commun/espaces/chambres.ts";
import type { Acteur } from "../../../commun/espaces/droits.ts";
import { reference } from "../../../commun/espaces/references.ts";
import type { ResultatAction } from "../../../commun/espaces/resultat.ts";
import type { PhotoJointe } from "../../../commun/photos.ts";
import { signaler } from "../../../commun/signaler.ts";
import type { TacheNettoyage } from "../../menage/demo-menage/publie.ts";
import { recevoirRemise } from "../../menage/tableau-menage/modele/recus.ts";
import type { Chambre, PlanHotel } from "../../reception/demo-reception/publie.ts";
import type {
  DonneesGouvernante,
  EspaceEnvironnement,
  EvaluationPrestation,
  RemiseEntretien,
  TypeCible,
} from "../publie.ts";
import { dater, signer, uniques } from "./ecriture.ts";
import { noms } from "./equipe.ts";
import { copiePhoto, PHOTOS_INVALIDES, photosValides } from "./photos.ts";

export type Plan = PlanHotel | null | undefined;
export type Instant = Date | number | null | undefined;

/** A room or a space, once found. */
export type CibleTrouvee = { chambre: Chambre } | { espace: EspaceEnvironnement };

/** Finds a room by its number, or a space by its reference. */
export function trouverCible(
  G: DonneesGouvernante,
  R: Plan,
  type: TypeCible,
  id: string,
): CibleTrouvee | null {
  if (type === "chambre") {
    const chambre = R?.chambres.find(({ numero }) => numero === id);
    return chambre ? { chambre } : null;
  }
  const espace = G.environnement.find(({ ref }) => ref === id);
  return espace ? { espace } : null;
}

/** The maids in charge of a room or a space. */
export const responsables = (G: DonneesGouvernante, cible: CibleTrouvee): string[] =>
  "chambre" in cible ? (G.chambres[cible.chambre.numero] ?? []) : cible.espace.filles;

/** Why a room or a space can't go back to cleaning. null: it can. */
function dejaANettoyer(cible: CibleTrouvee): string | null {
  if ("espace" in cible) {
    const { nom, etat = "Propre" } = cible.espace;
    return etat === "Propre" ? null : `${nom} est déjà à nettoyer.`;
  }
  const { numero, etat } = cible.chambre;
  return etat === "disponible"
    ? null
    : `Seule une chambre disponible (nettoyée) peut être remise en entretien : chambre ${numero} ${ETAT_CHAMBRE[etat].toLowerCase()}.`;
}

const INCONNUE = "Chambre ou espace inconnu.";

function erreurFilles(G: DonneesGouvernante, filles: readonly string[], aucune: string): string | null {
  if (filles.length === 0) return aucune;
  return filles.every((fille) => noms(G).includes(fille)) ? null : "Fille de chambre inconnue.";
}

interface SaisieRemise {
  type: TypeCible;
  id: string;
  motif: string;
  photos?: readonly PhotoJointe[] | null;
  /** null or absent: the maids in charge. */
  filles?: readonly string[] | null;
}

/** Sends a room or a space back to cleaning, and tells the maids why, with photos. */
export function remettreEnEntretien(
  G: DonneesGouvernante,
  R: Plan,
  saisie: SaisieRemise,
  acteur: Acteur,
  maintenant?: Instant,
): ResultatAction<{ remise: RemiseEntretien }> {
  const droit = signer(acteur, "gouvernante.remettre-entretien");
  if (!droit.ok) return droit;
  const refuser = (erreur: string, champ?: "motif" | "photos" | "filles") => ({
    ok: false as const,
    erreur,
    ...(champ && { champ }),
  });
  const { type, id } = saisie;
  const cible = trouverCible(G, R, type, id);
  if (!cible) return refuser(INCONNUE);
  const motif = (saisie.motif ?? "").trim();
  if (motif.length < 5) return refuser("Motif obligatoire : 5 caractères au moins.", "motif");
  const photos = saisie.photos ?? [];
  if (!photosValides(photos)) return refuser(PHOTOS_INVALIDES, "photos");
  const filles = uniques(saisie.filles ?? responsables(G, cible));
  const erreur = erreurFilles(
    G,
    filles,
    "Choisissez au moins une fille de chambre à qui envoyer la remise en entretien.",
  );
  if (erreur) return refuser(erreur, "filles");
  const deja = dejaANettoyer(cible);
  if (deja) return refuser(deja);

  const instant = new Date(maintenant ?? Date.now());
  const remise: RemiseEntretien = {
    ref: reference("RMS-DEMO-", G.remises.length + 1),
    type,
    cible: id,
    motif,
    photos: photos.map(copiePhoto),
    filles,
    ...dater(instant),
    par: droit.par,
  };
  if ("chambre" in cible) {
    // Tell the maid before any other change: `recevoirRemise` throws when the list of cleaning tasks is inconsistent.
    try {
      const tache = recevoirRemise(window.QUORVEL_MENAGE, remise, cible.chambre);
      if (tache) remise.tache = tache.ref;
    } catch (cause) {
      signaler("Remise en entretien refusée", cause);
      return refuser("La liste de l’agent d’entretien est incohérente : aucune modification.");
    }
    cible.chambre.etat = "entretien";
  } else cible.espace.etat = "À nettoyer";
  G.remises.push(remise);
  G.suivi[id] = { entretienDepuis: instant.getTime() };
  return { ok: true, remise };
}

interface SaisieNote {
  type: TypeCible;
  id: string;
  note: string | number;
  filles: readonly string[];
  commentaire: string;
}

export function noterPrestation(
  G: DonneesGouvernante,
  R: Plan,
  saisie: SaisieNote,
  acteur: Acteur,
  maintenant?: Instant,
): ResultatAction<{ evaluation: EvaluationPrestation }> {
  const droit = signer(acteur, "gouvernante.noter");
  if (!droit.ok) return droit;
  const refuser = (champ: "note" | "filles" | "commentaire", erreur: string) => ({
    ok: false as const,
    champ,
    erreur,
  });
  const { type, id } = saisie;
  if (!trouverCible(G, R, type, id)) return { ok: false, erreur: INCONNUE };
  if (!/^[1-5]$/.test(String(saisie.note))) return refuser("note", "Choisissez une note de 1 à 5.");
  const note = Number(saisie.note);
  const filles = uniques(saisie.filles);
  const erreur = erreurFilles(G, filles, "Choisissez au moins une fille de chambre notée.");
  if (erreur) return refuser("filles", erreur);
  const commentaire = (saisie.commentaire ?? "").trim();
  if (note <= 2 && commentaire.length < 5) {
    return refuser(
      "commentaire",
      "Commentaire obligatoire pour une note de 2 ou moins : 5 caractères au moins.",
    );
  }
  const evaluation: EvaluationPrestation = {
    ref: reference("NOT-DEMO-", G.evaluations.length + 1),
    type,
    cible: id,
    note,
    filles,
    commentaire,
    ...dater(new Date(maintenant ?? Date.now())),
    par: droit.par,
  };
  G.evaluations.push(evaluation);
  return { ok: true, evaluation };
}

export const derniereNote = (
  G: DonneesGouvernante,
  type: TypeCible,
  cible: string,
): EvaluationPrestation | undefined =>
  G.evaluations.filter((une) => une.type === type && une.cible === cible).at(-1);

/** The last cleaning task given for a room, whatever its state. */
export const tacheDe = (numero: string): TacheNettoyage | undefined =>
  window.QUORVEL_MENAGE?.taches.filter(({ chambre }) => chambre === numero).at(-1);
