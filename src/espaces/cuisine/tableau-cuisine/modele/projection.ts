import { montant } from "../../../../commun/argent.ts";
import type { Catalogue, ElementListe } from "../../../../commun/espaces/catalogue.ts";
import { exigerModule } from "../../../../commun/espaces/modules.ts";
import type {} from "../../../../donnees/demo-donnees/publie.ts";
import type { DonneesCuisine, Plat } from "../../demo-cuisine/publie.ts";
import { verifier } from "./verifier.ts";

const element = ({ id, nom, allergenes, rupture, prix, image }: Plat): ElementListe => ({
  titre: nom,
  sous: `Allergènes : ${allergenes}`,
  etat: rupture ? "Rupture" : "Disponible",
  ton: rupture ? "alerte" : "actif",
  image,
  prix: montant(prix),
  plat: id,
});

/** Copies the kitchen's dishes into the lists that the pages show. */
export function projeter(
  D: Catalogue | undefined = window.QUORVEL_DEMO,
  C: DonneesCuisine | undefined = window.QUORVEL_CUISINE,
): void {
  const plats = [...verifier(C).values()];
  if (!D) throw new Error("catalogue absent");
  const ruptures = exigerModule(D, "cuisine/ruptures", "liste");
  exigerModule(D, "cuisine/recettes", "liste").elements = plats.map(element);
  for (const rupture of ruptures.elements) {
    const plat = plats.find(({ nom }) => nom === rupture.titre);
    if (plat) Object.assign(rupture, { image: plat.image, prix: montant(plat.prix), plat: plat.id });
  }
}
