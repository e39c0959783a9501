import { jourIso } from "../../src/commun/dates.ts";
import type { CommandeSejour } from "../../src/commun/serveur/dossier-reservation.ts";
import type { FormeTable, StatutTable } from "../../src/voyageur/restaurant-client/donnees.ts";
import type { Monde } from "../monde.ts";

interface PlatServeur {
  id: string;
  nom: string;
  prix: number;
  categorie: string;
  image: string | null;
  disponible: boolean;
}

export interface TableServeur {
  numero: string;
  places: number;
  zone: string;
  statut: StatutTable;
  forme: FormeTable;
  x: number;
  y: number;
}

/** A restaurant that takes orders from the application. */
export interface RestaurantServeur {
  categories: string[];
  plats: PlatServeur[];
  /** The tables that an order may name. */
  tables: string[];
  plan: TableServeur[];
}

/** Dishes by category: name, ordinary price, picture under `medias/`. */
const CARTE: Record<string, [string, number, string | null][]> = {
  "Petit déjeuner": [
    ["Petit déjeuner complet", 5000, "plats/miniature/petit-dejeuner.webp"],
    ["Omelette", 2000, "plats/omelette.svg"],
    ["Croissant", 1000, "plats/miniature/croissant.webp"],
    ["Beignets", 500, "plats/miniature/beignets.webp"],
    ["Café", 1000, "plats/miniature/cafe.webp"],
  ],
  Entrées: [
    ["Salade d’avocat", 2500, "plats/miniature/salade-d-avocat.webp"],
    ["Soupe de poisson", 3500, "plats/miniature/soupe-de-poisson.webp"],
  ],
  Plats: [
    ["Kedjenou de poulet", 6000, "plats/miniature/kedjenou.webp"],
    ["Foutou banane, sauce graine", 4500, "plats/miniature/foutou-banane.webp"],
    ["Foutou igname, sauce claire", 4500, "plats/miniature/foutou-igname.webp"],
    ["Riz sauce arachide", 4000, "plats/miniature/sauce-arachide.webp"],
    ["Sauce graine au crabe", 5500, "plats/miniature/sauce-graine.webp"],
    ["Placali, sauce kopè", 4000, "plats/miniature/placali.webp"],
    ["Garba", 2000, "plats/miniature/garba.webp"],
    ["Riz gras", 4500, "plats/miniature/riz-gras.webp"],
    ["Tchep au poisson", 5000, "plats/miniature/tchep.webp"],
  ],
  Grillades: [
    ["Poulet braisé", 6500, "recettes/poulet-braise.svg"],
    ["Poisson braisé", 7000, "plats/miniature/poisson-braise.webp"],
    ["Brochettes de bœuf", 5000, "plats/brochettes-boeuf.svg"],
    ["Poulet frites", 5500, "plats/miniature/poulet-frites.webp"],
  ],
  Accompagnements: [
    ["Attiéké", 1500, "plats/attieke.svg"],
    ["Alloco", 1500, "plats/miniature/alloco.webp"],
    ["Riz blanc", 1000, null],
  ],
  Desserts: [
    ["Salade de fruits", 2500, "plats/miniature/salade-de-fruits.webp"],
    ["Glace coco", 2500, "plats/miniature/glace-coco.webp"],
    ["Gâteau maison", 3000, "recettes/gateau-maison.svg"],
  ],
  Boissons: [
    ["Jus de bissap", 1000, "plats/miniature/bissap.webp"],
    ["Gnamakoudji", 1000, "plats/miniature/gnamakoudji.webp"],
    ["Jus de tamarin", 1000, "plats/miniature/tamarin.webp"],
    ["Jus d’orange", 2000, "plats/jus-orange.svg"],
    ["Thé à la menthe", 1000, "plats/miniature/the-menthe.webp"],
    ["Eau minérale", 1000, null],
  ],
};

type LigneTable = [
  string,
  number,
  string,
  TableServeur["statut"],
  TableServeur["forme"],
  x: number,
  y: number,
];

const PETITE_SALLE: LigneTable[] = [
  ["1", 4, "Salle", "libre", "ronde", 0, 0],
  ["2", 2, "Salle", "occupee", "carree", 145, 0],
  ["3", 4, "Salle", "libre", "carree", 290, 0],
  ["4", 6, "Salle", "occupee", "rectangle", 10, 155],
  ["5", 8, "Terrasse", "reservee", "rectangle", 235, 155],
  ["6", 4, "Terrasse", "libre", "ronde", 0, 290],
  ["7", 4, "Terrasse", "libre", "ronde", 145, 290],
  ["8", 2, "Terrasse", "libre", "carree", 290, 290],
];

/** Wider than a phone, so that the plan of the room scrolls. */
const GRANDE_SALLE: LigneTable[] = [
  ...PETITE_SALLE,
  ["Salon", 12, "Salon", "libre", "L", 480, 0],
  ["10", 10, "Salon", "reservee", "rectangle", 690, 20],
  ["11", 4, "Jardin", "libre", "ronde", 480, 200],
  ["12", 6, "Jardin", "libre", "ronde", 640, 200],
  ["13", 2, "Jardin", "occupee", "carree", 790, 290],
  ["14", 8, "Jardin", "libre", "rectangle", 520, 330],
];

interface Maison {
  etablissement: string;
  /** Multiplies the ordinary prices. */
  hausse?: number;
  categories?: string[];
  epuises?: string[];
  majuscules?: boolean;
  salle?: LigneTable[];
  /** Tables of a restaurant that has no plan of its room. */
  tables?: string[];
}

const MAISONS: Maison[] = [
  { etablissement: "HTL-07", epuises: ["Brochettes de bœuf", "Jus d’orange"], salle: PETITE_SALLE },
  {
    etablissement: "HTL-01",
    hausse: 1.5,
    epuises: ["Placali, sauce kopè"],
    salle: GRANDE_SALLE,
  },
  { etablissement: "HTL-03", hausse: 1.5, salle: GRANDE_SALLE, epuises: ["Glace coco"] },
  {
    etablissement: "HTL-06",
    hausse: 1.3,
    categories: ["Petit déjeuner", "Desserts", "Boissons"],
    salle: PETITE_SALLE,
  },
  { etablissement: "HTL-11", categories: ["Plats", "Grillades", "Accompagnements", "Boissons"] },
  {
    etablissement: "HTL-23",
    majuscules: true,
    categories: ["Plats", "Accompagnements", "Boissons", "Desserts"],
    epuises: ["Salade de fruits", "Glace coco", "Gâteau maison"],
    tables: ["1", "2", "3"],
  },
];

const arrondi = (somme: number) => Math.round(somme / 100) * 100;

function ouvrir({
  hausse = 1,
  majuscules,
  epuises = [],
  salle = [],
  tables,
  categories,
}: Maison): RestaurantServeur {
  const ecrire = (nom: string) => (majuscules ? nom.toUpperCase() : nom);
  const choisies = categories ?? Object.keys(CARTE);
  let rang = 0;
  return {
    categories: choisies.map(ecrire),
    plats: choisies.flatMap((categorie) =>
      (CARTE[categorie] ?? []).map(([nom, prix, image]) => ({
        id: `ART-${String(++rang).padStart(3, "0")}`,
        nom: ecrire(nom),
        prix: arrondi(prix * hausse),
        categorie: ecrire(categorie),
        image: image && `medias/${image}`,
        disponible: !epuises.includes(nom),
      })),
    ),
    tables: tables ?? salle.map(([numero]) => numero),
    plan: salle.map(([numero, places, zone, statut, forme, x, y]) => ({
      numero,
      places,
      zone,
      statut,
      forme,
      x,
      y,
    })),
  };
}

/** Adds restaurants of every kind, and the traveller's orders: those of their stays and two others. */
export function semerRestaurants(monde: Monde, voyageur: string, maintenant: Date): void {
  for (const maison of MAISONS) monde.restaurants.set(maison.etablissement, ouvrir(maison));

  for (const { compte, etablissement, suite } of monde.reservations.values()) {
    for (const commande of suite.restauration) monde.commandes.push({ compte, etablissement, commande });
  }
  const passer = (code: string, jours: number, commande: Omit<CommandeSejour, "date" | "total">) => {
    const date = new Date(maintenant);
    date.setDate(date.getDate() - jours);
    monde.commandes.push({
      compte: voyageur,
      etablissement: { code, nom: monde.etablissements.get(code)?.nom ?? code },
      commande: {
        ...commande,
        date: jourIso(date),
        total: commande.lignes.reduce((somme, { quantite, prix }) => somme + quantite * prix, 0),
      },
    });
  };
  passer("HTL-01", 2, {
    reference: "CMD-26A41C07",
    heure: "12:40",
    mode: "TABLE",
    lieu: "7",
    statut: "PAYEE",
    lignes: [
      { quantite: 1, nom: "Poulet braisé", prix: 9800 },
      { quantite: 1, nom: "Jus d’orange", prix: 3000 },
    ],
  });
  passer("HTL-11", 9, {
    reference: "CMD-26B07F12",
    heure: "20:15",
    mode: "EMPORTER",
    lieu: "",
    statut: "ANNULEE",
    lignes: [{ quantite: 3, nom: "Garba", prix: 2000 }],
  });
}
