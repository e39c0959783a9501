import type { OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { possede } from "../../../../commun/lecture.ts";
import type { DonneesMenage, EtatTache, TacheNettoyage } from "../../demo-menage/publie.ts";
import { refusDroit } from "./droit.ts";
import { tracer } from "./historique.ts";
import { horodater, type Moment } from "./ordre.ts";
import { verifier } from "./verifier.ts";
import { PARCOURS, type ParcoursTache } from "./vocabulaire.ts";

type CompteursTaches = { total: number } & Partial<Record<EtatTache, number>>;

export function compter(M: DonneesMenage | null | undefined): CompteursTaches {
  verifier(M);
  const compteurs: CompteursTaches = { total: M.taches.length };
  for (const etat of M.etats) compteurs[etat] = M.taches.filter((tache) => tache.etat === etat).length;
  return compteurs;
}

export const tache = (M: DonneesMenage | null | undefined, ref: string): TacheNettoyage | null =>
  M?.taches.find((une) => une.ref === ref) ?? null;

/** Tasks in this state; without a state, or with "toutes", all of them. */
export function filtrer(M: DonneesMenage, etat?: string | null): TacheNettoyage[] {
  verifier(M);
  return !etat || etat === "toutes" ? [...M.taches] : M.taches.filter((une) => une.etat === etat);
}

export const parcours = (action: string): ParcoursTache | null =>
  (possede(PARCOURS, action) && PARCOURS[action]) || null;

type Transition = { ok: true; tache: TacheNettoyage; cible: EtatTache };
type RefusTransition = { ok: false; erreur: string; tache?: TacheNettoyage };

/** Checks whether an action is possible on a task, without changing anything. */
export function controler(M: DonneesMenage, action: string, ref: string): Transition | RefusTransition {
  verifier(M);
  const etape = parcours(action);
  if (!etape) return { ok: false, erreur: "Action inconnue : aucune modification." };
  const trouvee = tache(M, ref);
  if (!trouvee) return { ok: false, erreur: "Tâche introuvable : aucune modification." };
  const { cible } = etape;
  const { chambre, etat } = trouvee;
  const refuser = (erreur: string): RefusTransition => ({ ok: false, erreur, tache: trouvee });
  if (etat === cible) {
    const deja = cible === "En cours" ? "en cours de nettoyage" : "terminée";
    return refuser(`La chambre ${chambre} est déjà ${deja} : action non exécutée.`);
  }
  if (M.transitions[etat].includes(cible)) return { ok: true, tache: trouvee, cible };
  return refuser(
    etat === "Terminée"
      ? `La tâche de la chambre ${chambre} est terminée : elle ne peut pas être recommencée.`
      : `Commencez d’abord le nettoyage de la chambre ${chambre} : action non exécutée.`,
  );
}

export function executer(
  M: DonneesMenage,
  action: string,
  ref: string,
  maintenant?: Moment,
  options?: OptionsAction,
): ResultatAction<{ tache: TacheNettoyage; de: EtatTache; vers: EtatTache; message: string }> {
  const refus = refusDroit(options, "entretien.tache");
  if (refus) return refus;
  const controle = controler(M, action, ref);
  if (!controle.ok) return controle;
  const { tache: changee, cible: vers } = controle;
  const { etat: de, chambre } = changee;
  const moment = horodater(maintenant);
  changee.etat = vers;
  changee[vers === "En cours" ? "debut" : "fin"] = moment.heure;
  tracer(M, moment, {
    type: vers === "En cours" ? "tache-debut" : "tache-fin",
    cible: `Chambre ${chambre}`,
    chambre,
    tache: ref,
    element: ref,
    resultat: vers,
    de,
    vers,
  });
  verifier(M);
  return { ok: true, tache: changee, de, vers, message: parcours(action)?.succes(chambre) ?? "" };
}
