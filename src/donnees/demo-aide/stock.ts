import type { AideEspace } from "./publie.ts";

export const stock = (): AideEspace<"stock"> => ({
  espace:
    "Espace du gestionnaire de stock : tableau de bord, articles, entrées, transferts, fournisseurs et inventaire.",
  modules: {
    "stock/tableau":
      "Tableau de bord du stock : les articles avec leur état (disponible, critique ou en rupture), leur quantité et leur seuil. Une alerte permet de demander un ravitaillement, enregistré sur cet appareil seulement. Suivent les demandes de transfert et de ravitaillement, puis le compte rendu des entrées et des sorties du jour.",
    "stock/articles":
      "Catalogue des articles avec leur emplacement et leur quantité. La recherche retrouve un article.",
    "stock/entree": "Enregistrer une entrée de stock : article, quantité et fournisseur.",
    "stock/transferts":
      "Les demandes de transfert entre magasins. Une demande en attente est acceptée ou refusée, puis préparée et expédiée ; elle peut être annulée avant l’expédition. C’est le service destinataire qui confirme la réception, pas le gestionnaire de stock. Les ravitaillements, eux, se traitent sur le tableau de bord.",
    "stock/fournisseurs": "Fournisseurs de l’établissement et leurs coordonnées.",
    "stock/inventaire": "Saisir la quantité comptée d’un article lors d’un inventaire.",
  },
  champs: {
    "stock/entree": ["Nom ou code de l’article.", "Quantité reçue.", "Fournisseur de la livraison."],
    "stock/inventaire": ["Nom ou code de l’article compté.", "Quantité constatée lors du comptage."],
  },
});
