import type { CarteIndicateur } from "../../../../commun/espaces/composants.ts";
import { NON_DISPONIBLE } from "../../../../commun/textes.ts";
import { insecables } from "../../../../commun/typographie.ts";
import type { IndicateurTableau } from "../../../../donnees/demo-tableaux/publie.ts";
import { compte, listeComplete, tuileSource, valeurEtUnite } from "./sources.ts";

type IndicateurTuile = Extract<IndicateurTableau, { tuile: string }>;

function sousTexte({ source, tuile, sous, sousCompte }: IndicateurTuile): string {
  if (sousCompte) {
    const liste = listeComplete(sousCompte.liste, { source, tuile });
    return liste ? sousCompte.modele.replace("{n}", String(liste.length)) : "";
  }
  if (!sous || typeof sous === "string") return sous ?? "";
  return sous.modele.replace("{v}", insecables(tuileSource(sous.source, sous.tuile).valeur));
}

export function carteIndicateur(indicateur: IndicateurTableau): CarteIndicateur {
  const { icone } = indicateur;
  if ("indisponible" in indicateur) {
    const { libelle, sous } = indicateur;
    return { libelle, valeur: NON_DISPONIBLE, sous, icone, etat: "indisponible" };
  }
  if ("compte" in indicateur) {
    const { libelle, sous, etat } = indicateur;
    return { libelle, valeur: String(compte(indicateur.compte)), sous, icone, etat };
  }
  const tuile = tuileSource(indicateur.source, indicateur.tuile);
  return {
    ...valeurEtUnite(tuile.valeur),
    libelle: indicateur.libelle ?? tuile.libelle,
    sous: sousTexte(indicateur),
    icone,
    ...(indicateur.etat && { etat: indicateur.etat }),
  };
}
