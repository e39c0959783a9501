import { el } from "../../../../../commun/elements.ts";
import { PRIORITES, TYPES_ANOMALIE } from "../../../../../commun/espaces/entretien.ts";
import {
  focaliser,
  groupeChamp,
  listeChoix,
  retenirValeur,
} from "../../../../../commun/formulaires/champ.ts";
import type { DonneesMenage } from "../../../demo-menage/publie.ts";
import { type ChampSignalement, controlerSignalement } from "../../modele/signalements.ts";
import { DESC_MAX, DESC_MIN } from "../../modele/vocabulaire.ts";
import type { SignalementPrepare } from "../../transmission.ts";

const ORDRE: readonly ChampSignalement[] = ["chambre", "type", "priorite", "description"];

/** Fields of an anomaly report, filled in with what `prepare` holds. */
export function champsSignalement(M: DonneesMenage, prepare?: SignalementPrepare) {
  const zone = el("textarea");
  zone.rows = 4;
  zone.maxLength = DESC_MAX;
  zone.value = prepare?.description ?? "";
  const options = (valeurs: readonly string[]) => valeurs.map((valeur) => [valeur, valeur] as const);
  const chambres = M.taches.map(
    ({ ref, chambre, etat }) => [ref, `Chambre ${chambre} · ${etat.toLowerCase()}`] as const,
  );
  const champs = {
    chambre: groupeChamp(listeChoix("Choisissez une chambre", chambres, prepare?.tache ?? ""), {
      id: "menage-sig-chambre",
      libelle: "Chambre (obligatoire)",
      aide: "Chambres de votre liste.",
    }),
    type: groupeChamp(listeChoix("Choisissez le type", options(TYPES_ANOMALIE)), {
      id: "menage-sig-type",
      libelle: "Type d’anomalie (obligatoire)",
    }),
    priorite: groupeChamp(listeChoix("Choisissez la priorité", options(PRIORITES)), {
      id: "menage-sig-priorite",
      libelle: "Priorité (obligatoire)",
      aide: "Urgente : risque pour la sécurité ou chambre inutilisable.",
    }),
    description: groupeChamp(zone, {
      id: "menage-sig-description",
      libelle: "Description (obligatoire)",
      aide: `${DESC_MIN} à ${DESC_MAX} caractères : lieu précis, élément concerné, constat.`,
    }),
  };
  window.QUORVEL_A?.choixEnPastilles(champs.priorite.controle);
  const lire = () => ({
    tache: champs.chambre.controle.value,
    type: champs.type.controle.value,
    priorite: champs.priorite.controle.value,
    description: zone.value,
    origine: prepare?.origine ?? null,
  });
  for (const cle of ORDRE) {
    champs[cle].controle.required = true;
    champs[cle].suivre(() => controlerSignalement(M, lire()).erreurs[cle]);
  }
  return {
    noeuds: ORDRE.map((cle) => champs[cle].groupe),
    lire,
    /** Shows the errors, and gives the focus to the first faulty field. */
    signaler: (erreurs: Partial<Record<ChampSignalement, string>>) => {
      for (const cle of ORDRE) champs[cle].signaler(erreurs[cle]);
      const fautif = ORDRE.find((cle) => erreurs[cle]);
      if (fautif) focaliser(champs[fautif].controle);
    },
    retenir: () => {
      for (const cle of ORDRE) retenirValeur(champs[cle].controle);
    },
  };
}
