import type { CommandeCuisine, EtatCommande, LieuLivraison } from "./publie.ts";

const commande = (
  numero: number,
  heure: string,
  lieu: LieuLivraison,
  lignes: CommandeCuisine["lignes"],
  etat: EtatCommande,
): CommandeCuisine => ({ ref: `DEMO-C-${numero}`, heure, lieu, lignes, etat });

const chambre = (numero: string): LieuLivraison => ({ type: "Chambre", numero });
const table = (numero: string): LieuLivraison => ({ type: "Table", numero });
const directe = (): LieuLivraison => ({ type: "Directe" });

/** Today's orders at the start of the demonstration. The last three are still to be prepared. */
export const commandes = (): CommandeCuisine[] => [
  commande(296, "07:40", chambre("211"), [["poulet-braise", 1]], "Livré non soldé"),
  commande(297, "08:15", directe(), [["omelette", 2]], "Livré et soldé"),
  commande(
    298,
    "09:05",
    table("2"),
    [
      ["poulet-braise", 1],
      ["jus-orange", 2],
    ],
    "Livré et soldé",
  ),
  commande(299, "10:20", chambre("112"), [["gateau-maison", 2]], "Livré non soldé"),
  commande(
    300,
    "11:10",
    directe(),
    [
      ["poisson-grille", 1],
      ["attieke", 1],
    ],
    "Soldé",
  ),
  commande(
    301,
    "12:05",
    table("4"),
    [
      ["poulet-braise", 2],
      ["attieke", 2],
    ],
    "En attente",
  ),
  commande(302, "12:20", table("7"), [["poisson-grille", 1]], "En attente"),
  commande(
    303,
    "12:35",
    chambre("104"),
    [
      ["omelette", 1],
      ["jus-orange", 1],
    ],
    "En attente",
  ),
];
