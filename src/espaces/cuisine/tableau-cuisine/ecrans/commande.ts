import { platsCommandes, resume } from "../../../../commun/espaces/commande.ts";
import { badge } from "../../../../commun/espaces/elements.ts";
import type { CommandeCuisine, DonneesCuisine, Plat } from "../../demo-cuisine/publie.ts";
import { exigerPlat, libelleLieu, montantCommande, TON_ETAT } from "../modele/commandes.ts";
import { illustration } from "./articles.ts";

/** Content of an order's window: where it was served, its dishes and its total. */
export function ficheCommande(
  C: DonneesCuisine,
  commande: CommandeCuisine,
  premier: Plat | null,
): HTMLElement[] {
  const { ref, heure, lieu, etat, lignes } = commande;
  const contenu = [
    resume([
      ["Commande", ref],
      ["Heure", heure],
      ["Lieu de livraison", libelleLieu(lieu)],
      ["État", badge(etat, TON_ETAT[etat])],
    ]),
    platsCommandes(
      lignes.map(([id, quantite]) => {
        const { nom, prix } = exigerPlat(C, id);
        return { nom, quantite, prix };
      }),
      montantCommande(C, commande),
    ),
  ];
  return premier?.image
    ? [illustration(premier.image, `Illustration : ${premier.nom}`), ...contenu]
    : contenu;
}
