import type { TexteSeme } from "./destinations.ts";

export interface LieuSeme {
  slug: string;
  nom: string;
  categorie: string;
  /** The destination that the place belongs to. */
  ville?: string;
  images: string[];
  position: [number, number];
  textes: TexteSeme[];
}

const LIBRE = { titre: "Tarifs", texte: "Accès libre" };

export const LIEUX: LieuSeme[] = [
  {
    slug: "quartier-france",
    nom: "Quartier France",
    categorie: "Patrimoine",
    ville: "grand-bassam",
    images: ["grand-bassam", "abidjan-plateau"],
    position: [5.1968, -3.7351],
    textes: [
      { titre: "Horaires", texte: "À toute heure ; le musée du Costume ouvre en journée" },
      LIBRE,
      {
        titre: "L’histoire",
        texte:
          "La ville coloniale a été bâtie sur le cordon de sable à la fin du dix-neuvième siècle. Elle est inscrite au patrimoine mondial depuis 2012.",
      },
    ],
  },
  {
    slug: "plage-de-mondoukou",
    nom: "Plage de Mondoukou",
    categorie: "Plage",
    ville: "grand-bassam",
    images: ["assinie"],
    position: [5.1816, -3.6755],
    textes: [
      LIBRE,
      { titre: "Le lieu", texte: "Des cocotiers, des surfeurs, et quelques tables les pieds dans le sable." },
    ],
  },
  {
    slug: "basilique-notre-dame-de-la-paix",
    nom: "Basilique Notre-Dame de la Paix",
    categorie: "Patrimoine",
    ville: "yamoussoukro",
    images: ["yamoussoukro-basilique"],
    position: [6.8112, -5.2965],
    textes: [
      { titre: "Horaires", texte: "En journée, hors des offices" },
      { titre: "Tarifs", texte: "Visite guidée payante, à l’entrée" },
      { titre: "À remarquer", texte: "Les vitraux, le matin, quand le soleil entre de côté." },
    ],
  },
  {
    slug: "cascade-de-zadepleu",
    nom: "Cascade de Zadepleu",
    categorie: "Nature",
    ville: "man",
    images: ["man-cascade", "man-montagnes"],
    position: [7.4216, -7.5966],
    textes: [
      { titre: "Horaires", texte: "Du lever au coucher du soleil" },
      { titre: "Tarifs", texte: "Petit droit de passage, au village" },
      {
        titre: "Y aller",
        texte: "Cinq kilomètres de piste depuis le centre de Man, puis un pont de lianes.",
      },
    ],
  },
  {
    slug: "dent-de-man",
    nom: "Dent de Man",
    categorie: "Nature",
    ville: "man",
    images: ["man-montagnes"],
    position: [7.4598, -7.5194],
    textes: [
      { titre: "La montée", texte: "Trois heures aller et retour, avec un guide du village de Glongouin." },
    ],
  },
  {
    slug: "pont-de-lianes",
    nom: "Pont de lianes",
    categorie: "Patrimoine",
    ville: "man",
    images: ["pont-de-lianes"],
    position: [7.2596, -8.155],
    textes: [
      { titre: "Un pont tressé", texte: "On le traverse pieds nus : c’est la règle de ceux qui l’ont fait." },
    ],
  },
  {
    slug: "parc-national-de-tai",
    nom: "Parc national de Taï",
    categorie: "Réserve",
    ville: "san-pedro",
    images: ["parc-de-tai"],
    position: [5.75, -7.12],
    textes: [
      { titre: "Disponibilité", texte: "Sur réservation, avec un guide du parc" },
      {
        titre: "La forêt",
        texte:
          "L’un des derniers grands massifs de forêt primaire d’Afrique de l’Ouest, inscrit au patrimoine mondial. Ses chimpanzés cassent les noix avec des pierres.",
      },
    ],
  },
  {
    slug: "parc-national-de-la-comoe",
    nom: "Parc national de la Comoé",
    categorie: "Réserve",
    ville: "korhogo",
    images: ["parc-de-la-comoe"],
    position: [9.1, -3.8],
    textes: [
      { titre: "Disponibilité", texte: "De décembre à avril, quand les pistes sont sèches" },
      { titre: "La savane", texte: "Le fleuve attire buffles, hippopotames et antilopes à la saison sèche." },
    ],
  },
  {
    slug: "parc-national-du-banco",
    nom: "Parc national du Banco",
    categorie: "Réserve",
    ville: "yopougon",
    images: ["parc-du-banco"],
    position: [5.3889, -4.0528],
    textes: [
      { titre: "Horaires", texte: "Tous les jours, en journée" },
      { titre: "Tarifs", texte: "Entrée payante" },
      { titre: "La forêt", texte: "Trois mille hectares d’arbres immenses au milieu d’Abidjan." },
    ],
  },
  {
    slug: "cathedrale-saint-paul",
    nom: "Cathédrale Saint-Paul",
    categorie: "Architecture",
    ville: "plateau",
    images: ["abidjan-plateau"],
    position: [5.3317, -4.0192],
    textes: [LIBRE, { titre: "À remarquer", texte: "Sa façade penchée, tenue par de longs câbles." }],
  },
  {
    slug: "marche-de-treichville",
    nom: "Marché de Treichville",
    categorie: "Marché",
    ville: "treichville",
    images: ["treichville"],
    position: [5.2985, -4.0068],
    textes: [
      { titre: "Horaires", texte: "Tôt le matin, pour avoir de la place" },
      LIBRE,
      {
        titre: "À rapporter",
        texte: "Du pagne, que les couturières du premier étage taillent dans la journée.",
      },
    ],
  },
  {
    slug: "passe-d-assinie",
    nom: "Passe d’Assinie",
    categorie: "Plage",
    ville: "assinie",
    images: ["assinie"],
    position: [5.1264, -3.2797],
    textes: [
      LIBRE,
      { titre: "Le lieu", texte: "Là où la lagune Aby rejoint l’océan, entre deux pointes de sable." },
    ],
  },
  {
    slug: "plage-de-monogaga",
    nom: "Plage de Monogaga",
    categorie: "Plage",
    ville: "san-pedro",
    images: ["san-pedro"],
    position: [4.7989, -6.4497],
    textes: [LIBRE],
  },
  {
    slug: "port-de-sassandra",
    nom: "Port de pêche de Sassandra",
    categorie: "Port",
    ville: "sassandra",
    images: ["sassandra"],
    position: [4.951, -6.0832],
    textes: [{ titre: "Horaires", texte: "Les pirogues rentrent en fin de matinée" }],
  },
  {
    slug: "tisserands-de-waraniene",
    nom: "Tisserands de Waraniéné",
    categorie: "Artisanat",
    ville: "korhogo",
    images: ["korhogo"],
    position: [9.4331, -5.6667],
    textes: [
      { titre: "Le village", texte: "Les métiers s’alignent à l’ombre, et l’on achète à celui qui a tissé." },
    ],
  },
  {
    slug: "village-de-tiegba",
    nom: "Village de Tiégba",
    categorie: "Village",
    images: ["jacqueville"],
    position: [5.1972, -4.6953],
    textes: [{ titre: "Le lieu", texte: "Des maisons sur pilotis, au milieu de la lagune Ébrié." }],
  },
];
