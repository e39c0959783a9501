/**
 * Names an element by its kind and key. A room type's key is its establishment's code and its rank, from 1: "HTL-50/2".
 */
export type Reference = readonly [
  element: "etablissement" | "type_chambre" | "ville" | "lieu" | "service" | "pays",
  cle: string,
];

export interface CatalogueSeme {
  slug: string;
  titre: string;
  description?: string;
  disposition: string;
  type_contenu: string;
  voir_tout?: boolean;
  elements: Reference[];
}

const tous = (element: Reference[0], cles: string): Reference[] =>
  cles.split(" ").map((cle) => [element, cle] as const);

/** Published lists that the home page shows, in their order. They use every layout. */
export const CATALOGUES: CatalogueSeme[] = [
  {
    slug: "destinations",
    titre: "Où partir ?",
    description: "De la lagune aux montagnes",
    disposition: "carrousel",
    type_contenu: "ville",
    voir_tout: true,
    elements: tous(
      "ville",
      "grand-bassam abidjan assinie yamoussoukro man korhogo san-pedro plateau cocody sassandra treichville bouake yopougon",
    ),
  },
  {
    slug: "week-end-a-la-mer",
    titre: "Un week-end à la mer",
    description: "{week-end}, à moins de deux heures d’Abidjan",
    disposition: "carrousel",
    type_contenu: "etablissement",
    elements: tous("etablissement", "HTL-18 HTL-03 HTL-06 HTL-39 HTL-34 HTL-25 HTL-46"),
  },
  {
    slug: "un-pays",
    titre: "Tout un pays",
    disposition: "mixte",
    type_contenu: "lieu",
    elements: [["pays", "CI"]],
  },
  {
    slug: "a-voir",
    titre: "À voir une fois",
    description: "Quatre lieux qui valent la route",
    disposition: "grille2",
    type_contenu: "lieu",
    voir_tout: true,
    elements: tous(
      "lieu",
      "quartier-france basilique-notre-dame-de-la-paix cascade-de-zadepleu pont-de-lianes dent-de-man cathedrale-saint-paul village-de-tiegba marche-de-treichville",
    ),
  },
  {
    slug: "experiences",
    titre: "À vivre sur place",
    description: "Avec ceux qui y habitent",
    disposition: "editorial",
    type_contenu: "service",
    voir_tout: true,
    elements: tous(
      "service",
      "pirogue-sur-la-lagune-aby balade-au-quartier-france lever-de-soleil-au-tonkoui une-journee-de-tissage du-marche-a-la-marmite la-foret-du-banco-a-l-aube",
    ),
  },
  {
    slug: "chambres-avec-vue",
    titre: "Des chambres avec vue",
    disposition: "banniere",
    type_contenu: "type_chambre",
    elements: tous("type_chambre", "HTL-02/3 HTL-06/2 HTL-26/4 HTL-14/2"),
  },
  {
    slug: "a-deux",
    titre: "À deux",
    description: "Une villa, ou la forêt",
    disposition: "mixte",
    type_contenu: "etablissement",
    elements: tous("etablissement", "HTL-04 HTL-22"),
  },
  {
    slug: "adresses-sures",
    titre: "Des adresses sûres",
    description: "Les mieux notées par ceux qui y ont dormi",
    disposition: "liste",
    type_contenu: "etablissement",
    voir_tout: true,
    // `semerPortail` fills it with 51 establishments, one more than a page holds.
    elements: [],
  },
  {
    slug: "parcs",
    titre: "Parcs et réserves",
    disposition: "galerie",
    type_contenu: "lieu",
    elements: tous("lieu", "parc-national-de-tai parc-national-de-la-comoe parc-national-du-banco"),
  },
  {
    slug: "residences",
    titre: "Pour rester plus longtemps",
    disposition: "grille_adaptative",
    type_contenu: "etablissement",
    elements: tous("etablissement", "HTL-19 HTL-07 HTL-31 HTL-43"),
  },
  {
    slug: "abidjan",
    titre: "Abidjan sur la carte",
    disposition: "carte",
    type_contenu: "etablissement",
    elements: tous("etablissement", "HTL-01 HTL-24 HTL-02 HTL-12 HTL-36 HTL-52"),
  },
];
