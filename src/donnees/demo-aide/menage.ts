import type { AideEspace } from "./publie.ts";

export const menage = (): AideEspace<"menage"> => ({
  espace:
    "Tableau de bord de l’agent : les chambres de votre liste à nettoyer, en cours et terminées, les consommables en stock faible, les accès rapides et les points d’attention. Les compteurs et la liste viennent de la même source. Vos signalements s’ouvrent depuis cet accueil et l’historique de la journée depuis le menu, du plus récent au plus ancien.",
  modules: {
    "menage/chambres":
      "Les chambres de votre liste, avec leur zone et l’état de leur tâche ; le filtre n’affiche qu’un état à la fois. Touchez une chambre pour commencer ou terminer le nettoyage, rédiger le compte rendu ou signaler une anomalie (type, priorité et description). Un signalement est enregistré sur cet appareil, sans qu’aucun technicien soit averti ; vous le retrouvez sur l’accueil, dans « Vos signalements ».",
    "menage/compte-rendu":
      "Rédiger le compte rendu de nettoyage en 4 étapes : la chambre, parmi vos tâches commencées ; les observations ; l’état de l’eau, des WC et de l’électricité ; le résumé. Chaque étape est vérifiée avant la suivante. Après confirmation, le compte rendu est enregistré sur cet appareil et joint à la tâche.",
    "menage/objets":
      "Déclarer un objet trouvé en 3 étapes : le lieu (chambre, espace commun ou autre lieu), la description avec l’endroit où l’objet est conservé, puis le résumé. Le registre de cet appareil suit plus bas. Vous y marquez un objet déclaré comme remis au responsable, puis restitué, après confirmation ; aucune remise réelle n’est vérifiée.",
    "menage/consommables":
      "Les consommables du ménage, avec leur stock, leur seuil d’alerte et leur état : le stock est faible quand il est inférieur ou égal au seuil. Pour demander un réapprovisionnement, choisissez l’article et la quantité, vérifiez le récapitulatif, puis confirmez. La demande reste sur cet appareil, « En attente », et ne modifie pas le stock.",
  },
  champs: {
    "menage/compte-rendu": [
      "Obligatoire : chambre de votre liste dont le nettoyage est commencé.",
      "Obligatoire : état de la chambre (« RAS » si rien à signaler).",
      "Obligatoire : indiquez si l’eau, les WC et l’électricité fonctionnent.",
    ],
    "menage/objets": [
      "Obligatoire : chambre de votre liste, espace commun ou autre lieu à préciser.",
      "Obligatoire : nature, couleur et signes distinctifs de l’objet.",
    ],
  },
});
