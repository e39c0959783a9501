import { publier } from "../../commun/publier.ts";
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

publier("QUORVEL_AIDE", () => {
  const espaces = {
    client: client(),
    reception: reception(),
    caisse: caisse(),
    menage: menage(),
    gouvernante: gouvernante(),
    cuisine: cuisine(),
    stock: stock(),
    technicien: technicien(),
    gerant: gerant(),
    admin: admin(),
  };
  const aides = Object.values(espaces);
  return {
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
      absent:
        "Cette fonction n’existe pas encore dans QUORVEL : l’écran indique seulement où elle se situera.",
    },
    espaces: {
      client: espaces.client.espace,
      reception: espaces.reception.espace,
      caisse: espaces.caisse.espace,
      menage: espaces.menage.espace,
      gouvernante: espaces.gouvernante.espace,
      cuisine: espaces.cuisine.espace,
      stock: espaces.stock.espace,
      technicien: espaces.technicien.espace,
      gerant: espaces.gerant.espace,
      admin: espaces.admin.espace,
    },
    modules: Object.fromEntries(aides.flatMap(({ modules }) => Object.entries(modules))),
    champs: Object.fromEntries(aides.flatMap(({ champs }) => Object.entries(champs))),
  };
});
