import type { Acteur } from "../../../commun/espaces/droits.ts";
import { reference } from "../../../commun/espaces/references.ts";
import type { ResultatAction } from "../../../commun/espaces/resultat.ts";
import type { PlanHotel } from "../../reception/demo-reception/publie.ts";
import type { AttributionZones, DonneesGouvernante } from "../publie.ts";
import { dater, signer, uniques } from "./ecriture.ts";
import { noms } from "./equipe.ts";

interface SaisieAttribution {
  /** "chambres" or "environnement". Anything else is refused. */
  type: string;
  /** Room numbers or references of spaces. */
  elements: readonly string[];
  filles: readonly string[];
}

/** Puts the chosen maids in charge of the chosen rooms or spaces, in place of the previous ones. */
export function attribuer(
  G: DonneesGouvernante,
  R: PlanHotel | null | undefined,
  saisie: SaisieAttribution,
  acteur: Acteur,
  maintenant?: Date | number | null,
): ResultatAction<{ attribution: AttributionZones }> {
  const droit = signer(acteur, "gouvernante.attribuer");
  if (!droit.ok) return droit;
  const refuser = (etape: 1 | 2, erreur: string) => ({ ok: false as const, etape, erreur });
  const { type } = saisie;
  if (type !== "chambres" && type !== "environnement") {
    return refuser(1, "Choisissez le type de zone : chambres de l’hôtel ou environnement de l’hôtel.");
  }
  const chambres = type === "chambres";
  const elements = uniques(saisie.elements);
  if (elements.length === 0) {
    return refuser(1, chambres ? "Cochez au moins une chambre." : "Cochez au moins un espace.");
  }
  const connus = new Set(
    chambres ? R?.chambres.map(({ numero }) => numero) : G.environnement.map(({ ref }) => ref),
  );
  const inconnus = elements.filter((element) => !connus.has(element));
  if (inconnus.length > 0) return refuser(1, `Élément inconnu : ${inconnus.join(", ")}.`);
  const filles = uniques(saisie.filles);
  if (filles.length === 0) return refuser(2, "Cochez au moins une fille de chambre.");
  if (!filles.every((fille) => noms(G).includes(fille))) return refuser(2, "Fille de chambre inconnue.");

  if (chambres) for (const numero of elements) G.chambres[numero] = [...filles];
  else {
    for (const espace of G.environnement) if (elements.includes(espace.ref)) espace.filles = [...filles];
  }
  const attribution: AttributionZones = {
    ref: reference("ATT-DEMO-", G.attributions.length + 1),
    type,
    elements,
    filles,
    ...dater(new Date(maintenant ?? Date.now())),
    par: droit.par,
  };
  G.attributions.push(attribution);
  return { ok: true, attribution };
}

/** Names of an assignment's zones: numbers for rooms, names for spaces. */
export const nomsElements = (
  G: DonneesGouvernante,
  { type, elements }: Pick<AttributionZones, "type" | "elements">,
): string[] =>
  type === "chambres"
    ? elements
    : elements.map((ref) => G.environnement.find((espace) => espace.ref === ref)?.nom ?? ref);
