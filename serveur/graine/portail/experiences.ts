import type { TexteSeme } from "./destinations.ts";

export interface ExperienceSemee {
  slug: string;
  nom: string;
  categorie: string;
  ville: string;
  resume: string;
  image: string;
  /** The establishment that offers the experience. */
  etablissement?: string;
  textes: TexteSeme[];
}

export const EXPERIENCES: ExperienceSemee[] = [
  {
    slug: "balade-au-quartier-france",
    nom: "Le Quartier France avec une conteuse",
    categorie: "Visite",
    ville: "grand-bassam",
    resume: "Deux heures à pied, de la poste au phare, et une histoire à chaque porte.",
    image: "grand-bassam",
    etablissement: "HTL-18",
    textes: [
      { titre: "Tarifs", texte: "5 000 FCFA par personne" },
      { titre: "Disponibilité", texte: "Du jeudi au dimanche, à 8 h et à 16 h" },
      {
        titre: "Le parcours",
        texte: "Rendez-vous devant la Vieille Poste. Prévoyez de l’eau et un chapeau.",
      },
    ],
  },
  {
    slug: "pirogue-sur-la-lagune-aby",
    nom: "En pirogue sur la lagune Aby",
    categorie: "Sortie",
    ville: "assinie",
    resume: "Une demi-journée vers les îles Ehotilé, avec le déjeuner des pêcheurs.",
    image: "assinie",
    etablissement: "HTL-34",
    textes: [
      { titre: "Tarifs", texte: "15 000 FCFA par personne, déjeuner compris" },
      { titre: "Disponibilité", texte: "Tous les jours par temps calme" },
      { titre: "À savoir", texte: "Un gilet est remis à chacun ; les enfants sont admis dès 6 ans." },
    ],
  },
  {
    slug: "lever-de-soleil-au-tonkoui",
    nom: "Lever de soleil au mont Tonkoui",
    categorie: "Marche",
    ville: "man",
    resume: "On part dans la nuit, on arrive avec le jour au-dessus des nuages.",
    image: "man-montagnes",
    etablissement: "HTL-20",
    textes: [
      { titre: "Horaires", texte: "Départ à 4 h 30, retour à 9 h" },
      { titre: "Tarifs", texte: "10 000 FCFA par personne" },
      { titre: "À emporter", texte: "Une laine : là-haut, le petit matin est frais." },
    ],
  },
  {
    slug: "une-journee-de-tissage",
    nom: "Une journée de tissage",
    categorie: "Atelier",
    ville: "korhogo",
    resume: "Monter une chaîne, lancer la navette, et repartir avec sa bande de coton.",
    image: "korhogo",
    etablissement: "HTL-40",
    textes: [{ titre: "Tarifs", texte: "12 000 FCFA, coton compris" }],
  },
  {
    slug: "du-marche-a-la-marmite",
    nom: "Du marché à la marmite",
    categorie: "Cuisine",
    ville: "treichville",
    resume: "Les courses le matin avec la cuisinière, la sauce graine à midi.",
    image: "treichville",
    etablissement: "HTL-52",
    textes: [{ titre: "Disponibilité", texte: "Le mercredi et le samedi" }],
  },
  {
    slug: "la-foret-du-banco-a-l-aube",
    nom: "La forêt du Banco à l’aube",
    categorie: "Marche",
    ville: "yopougon",
    resume: "Écouter les calaos avant que la ville ne s’éveille.",
    image: "parc-du-banco",
    etablissement: "HTL-22",
    textes: [{ titre: "Horaires", texte: "De 6 h à 8 h 30" }],
  },
];
