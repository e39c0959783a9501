import type { Catalogue } from "../../../commun/espaces/catalogue.ts";
import { trouverModule } from "../../../commun/espaces/modules.ts";
import type { PlanHotel } from "../../reception/demo-reception/publie.ts";
import type { DonneesGouvernante } from "../publie.ts";
import { noms } from "./equipe.ts";

/** Throws when the head housekeeper's data name a maid or a room that doesn't exist, or differ from the catalogue. */
export function verifier(
  G: DonneesGouvernante | null | undefined,
  D?: Catalogue | null,
  R?: PlanHotel | null,
): asserts G is DonneesGouvernante {
  if (!G?.fillesDeChambre || !G.chambres || !G.environnement) {
    throw new Error("Données de la gouvernante absentes");
  }
  const equipe = noms(G);
  const connues = (filles: readonly string[], lieu: string) => {
    const inconnue = filles.find((fille) => !equipe.includes(fille));
    if (inconnue !== undefined) throw new Error(`Fille de chambre inconnue (${lieu}) : ${inconnue}`);
  };
  // `Object.entries` sorts the room numbers: the error names the lowest one at fault.
  for (const [numero, filles] of Object.entries(G.chambres)) {
    if (R && !R.chambres.some((chambre) => chambre.numero === numero)) {
      throw new Error(`Chambre inconnue : ${numero}`);
    }
    connues(filles, `chambre ${numero}`);
  }
  for (const { nom, filles } of G.environnement) connues(filles, nom);
  const attribution = D && trouverModule(D, "gouvernante/attribution");
  const agents =
    attribution && "champs" in attribution && attribution.champs?.find(({ nom }) => nom === "Agent");
  if (agents && "options" in agents && agents.options.join("|") !== equipe.join("|")) {
    throw new Error("Filles de chambre différentes de la liste « Attribution des zones »");
  }
}
