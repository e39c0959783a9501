import type { CarteIndicateur, Composants, OptionsProgression } from "../../../commun/espaces/composants.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import { NON_DISPONIBLE } from "../../../commun/textes.ts";
import { INSECABLE, milliers } from "../../../commun/typographie.ts";
import type { ReservationClient } from "../demo-client/publie.ts";
import type { ReservationCalculee, SituationFidelite } from "./publie.ts";
import { TON_STATUT } from "./vocabulaire.ts";

export const badgeStatut = ({ statut, autreStatut = statut }: ReservationCalculee): HTMLElement =>
  badge(autreStatut, TON_STATUT[statut]);

/**
 * "Chambre 112 (Confort)" once the room is known, "Chambre Confort" before. Some types already begin with "Chambre".
 */
export function nomChambre({ chambre, numeroChambre }: ReservationClient): string {
  const type = chambre.replace(/^chambre /i, "");
  return numeroChambre ? `Chambre ${numeroChambre} (${type})` : `Chambre ${type}`;
}

/** Progress bar to the next loyalty tier. null: this is the last tier. */
export function versNiveau(
  UI: Composants,
  { solde, palier, suivant }: SituationFidelite,
  options: Pick<OptionsProgression, "texte" | "etat"> = {},
): HTMLElement | null {
  if (!suivant) return null;
  return UI.progression({
    libelle: `Vers le niveau ${suivant.nom} (${milliers(suivant.seuil)}${INSECABLE}points)`,
    valeur: solde - palier.seuil,
    max: suivant.seuil - palier.seuil,
    ...options,
  });
}

/** Card that reads "Non disponible" instead of a figure. */
export const sansChiffre = ({
  libelle,
  icone,
}: Pick<CarteIndicateur, "libelle" | "icone">): CarteIndicateur => ({
  libelle,
  icone,
  valeur: NON_DISPONIBLE,
  etat: "indisponible",
});
