import { exiger, positif, references } from "../../../../commun/espaces/verification.ts";
import type {} from "../../../reception/demo-reception/publie.ts";
import type { CommandeCuisine, DonneesCuisine, Plat } from "../../demo-cuisine/publie.ts";

function verifierPlats({ plats }: DonneesCuisine): Map<string, Plat> {
  const nouveau = references();
  for (const { id, prix, cout } of plats) {
    exiger(nouveau(id), "plat en double ou sans identifiant : ", id);
    exiger(prix > 0 && cout > 0 && cout < prix, "prix ou coût incohérent : ", id);
  }
  return new Map(plats.map((plat) => [plat.id, plat]));
}

function verifierCommande(C: DonneesCuisine, plats: Map<string, Plat>, commande: CommandeCuisine): void {
  const { ref, etat, lieu, lignes } = commande;
  exiger(C.etats.includes(etat), "état de commande inconnu : ", ref);
  exiger(
    lieu && C.lieux.includes(lieu.type) && (lieu.type === "Directe" || lieu.numero),
    "lieu de livraison incomplet : ",
    ref,
  );
  exiger(
    lignes?.length && lignes.every(([id, quantite]) => plats.has(id) && positif(quantite)),
    "lignes de commande invalides : ",
    ref,
  );
  exiger(!lignes.some(([id]) => plats.get(id)?.rupture), "plat en rupture commandé : ", ref);
}

/** Returns the dishes by identifier, once the kitchen's data are checked. Throws at the first inconsistency. */
export function verifier(C: DonneesCuisine | null | undefined): Map<string, Plat> {
  exiger(C && Array.isArray(C.plats) && Array.isArray(C.commandes), "modèle de la cuisine incomplet");
  const plats = verifierPlats(C);
  const nouvelle = references();
  for (const commande of C.commandes) {
    exiger(nouvelle(commande.ref), "commande en double ou sans référence : ", commande.ref);
    verifierCommande(C, plats, commande);
  }
  const chambres = window.QUORVEL_RECEPTION?.chambres;
  if (!Array.isArray(chambres)) return plats;
  const occupees = new Set(
    chambres.filter(({ etat }) => etat === "occupee").map(({ numero }) => `${numero}`),
  );
  for (const { ref, lieu } of C.commandes) {
    exiger(
      lieu.type !== "Chambre" || occupees.has(`${lieu.numero}`),
      "chambre de livraison non occupée : ",
      ref,
    );
  }
  return plats;
}
