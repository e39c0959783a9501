import { admin } from "./admin.ts";
import { caisse } from "./caisse.ts";
import { client } from "./client.ts";
import { cuisine } from "./cuisine.ts";
import { gerant } from "./gerant.ts";
import { gouvernante } from "./gouvernante.ts";
import { menage } from "./menage.ts";
import { reception } from "./reception.ts";
import { stock } from "./stock.ts";
import { technicien } from "./technicien.ts";
import "./publie.ts";

const AIDES = [client, reception, caisse, menage, gouvernante, cuisine, stock, technicien, gerant, admin];

window.QUORVEL_AIDE = {
  avertissement: "Aide prédéfinie · aucune IA, aucune donnée envoyée",
  general: {
    texte:
      "Choisissez un espace sur l’accueil ou dans le menu. Dans chaque espace, les modules disponibles en démonstration sont séparés des fonctions qui n’existent pas encore dans QUORVEL.",
    conseils: [
      "Le bouton Retour remonte d’un niveau ; à l’accueil, il quitte l’application.",
      "Les consultations (« Voir le détail », « Afficher »…) s’ouvrent directement.",
      "Les actions métier demandent une confirmation, puis indiquent qu’aucune opération n’a été effectuée.",
      "Si vous quittez un formulaire modifié, une confirmation vous est demandée.",
    ],
  },
  types: {
    liste:
      "Touchez une ligne pour voir les actions possibles. Les consultations s’ouvrent directement ; les actions métier demandent une confirmation.",
    formulaire:
      "Remplissez les champs, puis validez. Rien n’est enregistré ni envoyé en démonstration. « Aide à la saisie » explique chaque champ.",
    indicateurs: "Valeurs de synthèse, fictives en démonstration.",
    cuisine: "Chaque carte est une commande, avec son état et ses plats.",
    absent: "Cette fonction n’existe pas encore dans QUORVEL : l’écran indique seulement où elle se situera.",
  },
  espaces: {
    client: client.espace,
    reception: reception.espace,
    caisse: caisse.espace,
    menage: menage.espace,
    gouvernante: gouvernante.espace,
    cuisine: cuisine.espace,
    stock: stock.espace,
    technicien: technicien.espace,
    gerant: gerant.espace,
    admin: admin.espace,
  },
  modules: Object.fromEntries(AIDES.flatMap(({ modules }) => Object.entries(modules))),
  champs: Object.fromEntries(AIDES.flatMap(({ champs }) => Object.entries(champs))),
};
