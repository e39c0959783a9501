import { el } from "../../../commun/elements.ts";
import type { ContexteServicesClient } from "../../../commun/espaces/contexte.ts";
import { nomJoli } from "../../../commun/noms.ts";
import { categories } from "../../../commun/restaurant/categories.ts";
import { type Panier, resume } from "../../../commun/restaurant/panier.ts";
import { type DessinPlat, lignePlat, type VuePanier } from "../../../commun/restaurant/plats.ts";
import { FINE, milliers } from "../../../commun/typographie.ts";
import type { PlatCarte } from "../donnees.ts";
import { photoPlat } from "../images.ts";

const DESSIN: DessinPlat<PlatCarte> = {
  nom: ({ nom }) => nomJoli(nom),
  photo: photoPlat,
  prix: ({ prix }) => el("span", "tb-client-resto-prix", milliers(prix, FINE), el("small", null, " FCFA")),
};

/** Content of a category's window: the basket's summary, then the dishes. */
function fenetrePlats(
  choix: readonly PlatCarte[],
  panier: Panier<PlatCarte>,
  surChangement: () => void,
): { contenu: HTMLElement[]; maj: () => void } {
  const recapitulatif = el("p", "tb-client-resto-fenetre-resume");
  recapitulatif.setAttribute("role", "status");
  const tuiles = choix.map((plat) => lignePlat(plat, panier, DESSIN, surChangement));
  const maj = () => {
    const lignes = panier.lignes();
    recapitulatif.classList.toggle("plein", lignes.length > 0);
    recapitulatif.textContent =
      lignes.length > 0 ? `Votre panier · ${resume(lignes)}` : "Panier vide · touchez un plat pour l’ajouter";
    for (const tuile of tuiles) tuile.maj();
  };
  maj();
  return { contenu: [recapitulatif, ...tuiles.map(({ element }) => element)], maj };
}

/**
 * Draws one button for each category (`noms`), which opens its dishes in a window. `surChangement`: the basket has
 * changed.
 */
export function menu(
  contexte: ContexteServicesClient,
  noms: readonly string[],
  panier: Panier<PlatCarte>,
  surChangement: () => void,
): VuePanier {
  let majFenetre = () => {};
  const boutons = categories(
    noms.map((nom) => ({ nom, plats: panier.plats.filter(({ categorie }) => categorie === nom) })),
    panier,
    (plats) => photoPlat(plats.find(({ image }) => image)),
    ({ nom, plats }) => {
      const fenetre = fenetrePlats(plats, panier, surChangement);
      majFenetre = fenetre.maj;
      contexte.fenetre(nomJoli(nom), fenetre.contenu, [{ texte: "Valider mes choix" }]);
    },
  );
  return {
    element: boutons.element,
    maj: () => {
      majFenetre();
      boutons.maj();
    },
  };
}
