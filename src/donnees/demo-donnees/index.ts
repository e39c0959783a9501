import { publier } from "../../commun/publier.ts";
import { matriceDroits } from "./droits/matrice.ts";
import { admin } from "./espaces/admin.ts";
import { caisse } from "./espaces/caisse.ts";
import { client } from "./espaces/client.ts";
import { cuisine } from "./espaces/cuisine.ts";
import { gerant } from "./espaces/gerant.ts";
import { gouvernante } from "./espaces/gouvernante.ts";
import { menage } from "./espaces/menage.ts";
import { reception } from "./espaces/reception.ts";
import { stock } from "./espaces/stock.ts";
import { technicien } from "./espaces/technicien.ts";
import "./publie.ts";

publier("QUORVEL_DEMO", () => ({
  // Keep this text to the letter: its apostrophe is straight, unlike elsewhere.
  messageAttente: "Fonctionnalité en attente du raccordement au serveur. Aucune opération n'a été effectuée.",
  consultations: [
    "Voir le détail",
    "Afficher",
    "Ouvrir la fiche",
    "Ouvrir",
    "Voir la recette",
    "Voir les mouvements",
    "Rechercher",
  ],
  espaces: [
    client(),
    reception(),
    caisse(),
    menage(),
    gouvernante(),
    cuisine(),
    stock(),
    technicien(),
    gerant(),
    admin(),
  ],
}));
publier("QUORVEL_DROITS", matriceDroits);
