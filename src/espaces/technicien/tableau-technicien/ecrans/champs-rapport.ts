import {
  type Controle,
  type GroupeChamp,
  groupeChamp,
  listeDe,
} from "../../../../commun/formulaires/champ.ts";
import { estFautif } from "../../../../commun/formulaires/erreurs.ts";
import type { Intervention } from "../../demo-technicien/publie.ts";
import {
  type ChampTexte,
  erreursRapport,
  RESULTATS_TEST,
  type SaisieRapport,
} from "../modele/champs-rapport.ts";
import { BORNES } from "../modele/limites.ts";
import { zoneTexte } from "./briques.ts";
import { piecesSaisies } from "./pieces-rapport.ts";

const CHAMPS = ["diagnostic", "cause", "travaux", "observations", "test"] as const;

function creerChamps({ ref, rapport }: Intervention): Record<(typeof CHAMPS)[number], GroupeChamp> {
  const texteLong = (cle: ChampTexte, libelle: string, aide: string, obligatoire = false): GroupeChamp => {
    const zone = zoneTexte(3, BORNES[cle][1], rapport?.[cle] ?? "");
    zone.required = obligatoire;
    return groupeChamp(zone, {
      id: `technicien-rap-${cle}-${ref}`,
      libelle: `${libelle} ${obligatoire ? "(obligatoire)" : "(facultatif)"}`,
      aide,
    });
  };
  const resultats = RESULTATS_TEST.map((un) => [un, un] as const);
  return {
    diagnostic: texteLong(
      "diagnostic",
      "Diagnostic constaté",
      "Constat technique (10 à 500 caractères).",
      true,
    ),
    cause: texteLong("cause", "Cause probable", "Si elle est connue (5 à 300 caractères)."),
    travaux: texteLong("travaux", "Travaux effectués", "Réparation réalisée (10 à 500 caractères).", true),
    observations: texteLong("observations", "Observations complémentaires", "5 à 500 caractères."),
    test: groupeChamp<Controle>(listeDe([["", "Non renseigné"], ...resultats], rapport?.test ?? ""), {
      id: `technicien-rap-test-${ref}`,
      libelle: "Résultat du test après réparation (facultatif)",
    }),
  };
}

interface ChampsRapport {
  /** The fields, in the order of the form. */
  noeuds: readonly HTMLElement[];
  lire: () => SaisieRapport;
  /** Shows what is wrong and moves the focus there. Returns whether the report can be saved. */
  verifier: () => boolean;
}

/** The fields of a technical report, filled in with the report that the repair already has. */
export function champsRapport(i: Intervention): ChampsRapport {
  const champs = creerChamps(i);
  const { diagnostic, cause, travaux, observations, test } = champs;
  const { groupe, lignes, signaler } = piecesSaisies(i.ref, i.rapport?.pieces ?? []);
  const lire = (): SaisieRapport => ({
    rapport: i.rapport?.ref ?? null,
    diagnostic: diagnostic.controle.value,
    cause: cause.controle.value,
    travaux: travaux.controle.value,
    observations: observations.controle.value,
    test: test.controle.value || null,
    pieces: lignes.map((ligne) => ligne.lire()),
  });
  for (const cle of CHAMPS) champs[cle].suivre(() => erreursRapport(lire())[cle]);

  return {
    noeuds: [diagnostic.groupe, cause.groupe, travaux.groupe, groupe, observations.groupe, test.groupe],
    lire,
    verifier: () => {
      const erreurs = erreursRapport(lire());
      for (const cle of CHAMPS) champs[cle].signaler(erreurs[cle]);
      signaler(erreurs.pieces);
      for (const ligne of lignes) ligne.verifier();
      const controles = [
        ...CHAMPS.map((cle) => champs[cle].controle),
        ...lignes.flatMap(({ controles: siens }) => siens),
      ];
      controles.find(estFautif)?.focus();
      return Object.keys(erreurs).length === 0;
    },
  };
}
