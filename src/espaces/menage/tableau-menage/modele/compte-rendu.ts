import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import type { EtatEquipements } from "../../../../commun/espaces/entretien.ts";
import { EQUIPEMENTS } from "../../../../commun/espaces/entretien.ts";
import type { Echec, OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { parmi } from "../../../../commun/lecture.ts";
import type { CompteRenduEntretien, DonneesMenage, TacheNettoyage } from "../../demo-menage/publie.ts";
import { refusDroit } from "./droit.ts";
import { tracer } from "./historique.ts";
import { horodater, type Moment } from "./ordre.ts";
import { erreurTexte, messages, type RegleTexte, sansErreur } from "./saisie.ts";
import { tache } from "./taches.ts";
import { verifier } from "./verifier.ts";
import { OBS_MAX, OBS_MIN } from "./vocabulaire.ts";

/** Content of the form; empty where nothing was chosen. */
interface SaisieCompteRendu {
  tache?: string;
  observations?: string;
  equipements?: string;
}

type ChampCompteRendu = "chambre" | "observations" | "equipements";

interface Controle {
  erreurs: Partial<Record<ChampCompteRendu, string>>;
  tache: TacheNettoyage | null;
  observations: string;
  equipements: string;
}

type ControleCompteRendu =
  | (Controle & { ok: true; tache: TacheNettoyage; equipements: EtatEquipements })
  | (Controle & Echec<ChampCompteRendu>);

const OBSERVATIONS: RegleTexte = {
  min: OBS_MIN,
  max: OBS_MAX,
  vide: "Décrivez l’état de la chambre (par exemple « RAS » si rien à signaler).",
  court: "Observations trop courtes",
  long: "Observations trop longues",
};

function erreurChambre(ref: string, trouvee: TacheNettoyage | null): string | null {
  if (!ref) return "Choisissez la chambre concernée.";
  if (!trouvee) return "Chambre inconnue : choisissez une chambre de votre liste.";
  const { chambre, etat, compteRendu } = trouvee;
  if (etat === "À nettoyer") {
    return `Commencez le nettoyage de la chambre ${chambre} avant de rédiger son compte rendu.`;
  }
  return (
    compteRendu &&
    `Un compte rendu est déjà enregistré pour la chambre ${chambre} (${compteRendu.ref}) : consultez-le depuis la liste des chambres.`
  );
}

export function controlerCompteRendu(M: DonneesMenage, saisie: SaisieCompteRendu): ControleCompteRendu {
  verifier(M);
  const { tache: ref = "", equipements = "" } = saisie;
  const observations = (saisie.observations ?? "").trim();
  const trouvee = tache(M, ref);
  const constat = parmi(equipements, EQUIPEMENTS, null);
  const erreurs = messages({
    chambre: erreurChambre(ref, trouvee),
    observations: erreurTexte(observations, OBSERVATIONS),
    equipements: !equipements
      ? "Indiquez l’état de l’eau, des WC et de l’électricité."
      : constat
        ? null
        : "Valeur inconnue : choisissez une valeur de la liste.",
  });
  return trouvee && constat && sansErreur(erreurs)
    ? { ok: true, erreurs, tache: trouvee, observations, equipements: constat }
    : { ok: false, erreurs, tache: trouvee, observations, equipements };
}

export function enregistrerCompteRendu(
  M: DonneesMenage,
  saisie: SaisieCompteRendu,
  maintenant?: Moment,
  options?: OptionsAction,
): ResultatAction<{ tache: TacheNettoyage; compteRendu: CompteRenduEntretien }, ChampCompteRendu> {
  const refus = refusDroit(options, "entretien.compte-rendu");
  if (refus) return refus;
  const controle = controlerCompteRendu(M, saisie);
  if (!controle.ok) return controle;
  const { tache: nettoyee, observations, equipements } = controle;
  const { ref, chambre } = nettoyee;
  const moment = horodater(maintenant);
  const compteRendu: CompteRenduEntretien = {
    ref: ref.replace(/^TCH-DEMO-/, "CR-DEMO-"),
    tache: ref,
    chambre,
    ...moment,
    par: M.agent,
    observations,
    equipements,
    etatTache: nettoyee.etat,
    statut: "Enregistré (démonstration)",
  };
  nettoyee.compteRendu = compteRendu;
  tracer(M, moment, {
    type: "compte-rendu",
    cible: `Chambre ${chambre}`,
    chambre,
    tache: ref,
    element: compteRendu.ref,
    compteRendu: compteRendu.ref,
    resultat: compteRendu.statut,
  });
  verifier(M);
  return { ok: true, tache: nettoyee, compteRendu };
}

export const lignesCompteRendu = (compteRendu: CompteRenduEntretien): LigneFiche[] => [
  ["Référence", compteRendu.ref],
  ["Chambre", `Chambre ${compteRendu.chambre}`],
  ["Tâche", `${compteRendu.tache} (${compteRendu.etatTache.toLowerCase()} à l’enregistrement)`],
  ["Enregistré", `${compteRendu.date} à ${compteRendu.heure} · par ${compteRendu.par}`],
  ["Observations", compteRendu.observations],
  ["Eau, WC, courant", compteRendu.equipements],
  ["Statut", compteRendu.statut],
];
