import { el, lien } from "../../../commun/elements.ts";
import { entete, type Onglet, page } from "../cadre.ts";

/** Holds the place of a screen that the next deliveries draw. */
export function ecranAVenir(titre: string, onglet: Onglet): void {
  const section = page(onglet);
  const vide = el("div", "etat-ecran");
  vide.append(
    el("h2", null, "Cet écran arrive bientôt"),
    lien("#/accueil", "demarrage-bouton principal", "Revenir à l’accueil"),
  );
  section.append(entete(titre, "#/accueil"), vide);
}
