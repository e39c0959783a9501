import { compteLie, INSECABLE } from "../typographie.ts";
import type { EtatChambre } from "./chambres.ts";
import type { Composants, SegmentGraphique } from "./composants.ts";

interface Occupation {
  total: number;
  taux: number;
  parEtat: Readonly<Record<EtatChambre, number>>;
}

/** Panel with the ring chart of the room states, then `suite`. `noms`: the states in the workspace's own words. */
export function panneauEtatsChambres(
  UI: Composants,
  { total, taux, parEtat }: Occupation,
  noms: Readonly<Record<EtatChambre, string>>,
  ...suite: readonly HTMLElement[]
): HTMLElement {
  const titre = "Occupation des chambres";
  const segment = (etat: EtatChambre, serie?: number): SegmentGraphique => ({
    libelle: noms[etat],
    valeur: parEtat[etat],
    serie,
  });
  const segments: Record<EtatChambre, SegmentGraphique> = {
    occupee: segment("occupee"),
    disponible: segment("disponible", 2),
    entretien: segment("entretien", 1),
    "hors-service": segment("hors-service", 3),
  };
  const valeurCentre = `${taux}${INSECABLE}%`;
  return UI.panneau({ titre, icone: "lit", note: compteLie(total, "chambre") }, [
    UI.anneau(Object.values(segments), { titre, valeurCentre, libelleCentre: "occupation" }),
    ...suite,
  ]);
}
