export interface TexteSeme {
  titre: string;
  texte: string;
}

export interface DestinationSemee {
  slug: string;
  nom: string;
  region: string;
  resume: string;
  /** Pictures of the tourist office, the cover first. */
  images: string[];
  position: [number, number];
  communes: string[];
  population?: { valeur: number; annee: string; source: string };
  textes: TexteSeme[];
}

const recensement = (valeur: number) => ({ valeur, annee: "2014", source: "Recensement général" });

export const DESTINATIONS: DestinationSemee[] = [
  {
    slug: "abidjan",
    nom: "Abidjan",
    region: "District d’Abidjan",
    resume: "Des quartiers autour d’une lagune : les affaires, les marchés, les maquis et la nuit.",
    images: ["marcory", "abidjan-plateau", "cocody", "treichville", "yopougon"],
    position: [5.3364, -4.0267],
    communes: [
      "Abobo",
      "Anyama",
      "Attécoubé",
      "Bingerville",
      "Cocody",
      "Koumassi",
      "Le Plateau",
      "Marcory",
      "Port-Bouët",
      "Songon",
      "Treichville",
      "Yopougon",
    ],
    population: recensement(4_395_243),
    textes: [
      {
        titre: "Choisir son quartier",
        texte:
          "Le Plateau pour les affaires, Cocody pour le calme, Marcory et Treichville pour sortir le soir.\n\nPort-Bouët est tout près de l’aéroport.",
      },
      {
        titre: "Se déplacer",
        texte: "Comptez large le matin et en fin de journée : les ponts sont chargés, le bateau-bus passe.",
      },
    ],
  },
  {
    slug: "grand-bassam",
    nom: "Grand-Bassam",
    region: "Sud-Comoé",
    resume:
      "Première capitale du pays, entre lagune et océan : des maisons à arcades, un phare et de longues plages.",
    images: ["grand-bassam", "assinie", "jacqueville", "abidjan-plateau"],
    position: [5.2018, -3.7386],
    communes: ["Grand-Bassam", "Bonoua"],
    population: recensement(84_028),
    textes: [
      {
        titre: "Pourquoi y aller",
        texte:
          "Le Quartier France se parcourt à pied le matin, quand la lumière passe sous les arcades.\n\nL’après-midi, les ateliers d’artisans bordent la route d’Abidjan, et la plage n’est qu’à quelques minutes. Attention aux courants : on s’y promène plus qu’on ne s’y baigne.",
      },
      {
        titre: "Comment venir",
        texte:
          "Une voie rapide relie Abidjan à Bassam en moins d’une heure. Les minicars partent de Treichville toute la journée.",
      },
    ],
  },
  {
    slug: "assinie",
    nom: "Assinie",
    region: "Sud-Comoé",
    resume: "Une langue de sable entre la lagune et l’Atlantique, où l’on arrive souvent en pirogue.",
    images: ["assinie", "grand-bassam", "sassandra"],
    position: [5.1322, -3.2904],
    communes: ["Assinie", "Adiaké"],
    textes: [
      {
        titre: "Pourquoi y aller",
        texte:
          "D’un côté les vagues, de l’autre une eau calme bordée de cocotiers : on passe de l’une à l’autre en deux minutes à pied.",
      },
      {
        titre: "Quand venir",
        texte:
          "De décembre à mars, le ciel est le plus sec. Les week-ends sont animés, la semaine est calme.",
      },
    ],
  },
  {
    slug: "plateau",
    nom: "Le Plateau",
    region: "Abidjan",
    resume: "Les tours du centre des affaires se reflètent dans la lagune Ébrié.",
    images: ["abidjan-plateau", "cocody", "treichville", "marcory"],
    position: [5.3232, -4.0189],
    communes: ["Le Plateau"],
    population: recensement(7_488),
    textes: [
      {
        titre: "Pourquoi y aller",
        texte:
          "Pour la vue depuis les ponts, les galeries et les déjeuners au comptoir des maquis du midi.\n\nLe soir et le dimanche, le quartier se vide : c’est le moment d’y marcher.",
      },
      {
        titre: "Se déplacer",
        texte: "Le bateau-bus traverse la lagune vers Treichville et Yopougon, sans embouteillage.",
      },
    ],
  },
  {
    slug: "cocody",
    nom: "Cocody",
    region: "Abidjan",
    resume: "Jardins, universités et tables réputées, sur les hauteurs de la lagune.",
    images: ["cocody", "abidjan-plateau", "parc-du-banco"],
    position: [5.3544, -3.9861],
    communes: ["Cocody", "Bingerville"],
    population: recensement(447_055),
    textes: [
      {
        titre: "Pourquoi y aller",
        texte:
          "Le soir, l’alloco frit et le poisson braisé au bord des rues. Le jour, le jardin botanique de Bingerville est tout près.",
      },
    ],
  },
  {
    slug: "treichville",
    nom: "Treichville",
    region: "Abidjan",
    resume: "Le quartier du marché, de la musique et des tissus, au pied des ponts.",
    images: ["treichville", "marcory", "abidjan-plateau"],
    position: [5.2936, -4.0127],
    communes: ["Treichville", "Marcory", "Koumassi"],
    population: recensement(102_580),
    textes: [
      {
        titre: "Pourquoi y aller",
        texte: "Pour le grand marché le matin, et pour les orchestres qui jouent tard le samedi.",
      },
    ],
  },
  {
    slug: "yopougon",
    nom: "Yopougon",
    region: "Abidjan",
    resume: "La plus grande commune d’Abidjan, entre maquis et forêt du Banco.",
    images: ["yopougon", "parc-du-banco"],
    position: [5.3341, -4.0672],
    communes: ["Yopougon", "Attécoubé"],
    population: recensement(1_071_543),
    textes: [
      {
        titre: "Pourquoi y aller",
        texte: "Pour l’ambiance des maquis, et pour la forêt qui commence au bout de la rue.",
      },
    ],
  },
  {
    slug: "yamoussoukro",
    nom: "Yamoussoukro",
    region: "District de Yamoussoukro",
    resume: "La capitale politique : de larges avenues, des lacs, et un dôme que l’on voit de loin.",
    images: ["yamoussoukro-basilique", "bouake"],
    position: [6.8206, -5.2768],
    communes: ["Yamoussoukro"],
    population: recensement(212_670),
    textes: [
      {
        titre: "Pourquoi y aller",
        texte:
          "Pour la basilique, bien sûr, et pour les lacs aux crocodiles qui entourent le palais. On les regarde de derrière la grille.",
      },
      { titre: "Comment venir", texte: "L’autoroute du Nord mène d’Abidjan en deux heures et demie." },
    ],
  },
  {
    slug: "man",
    nom: "Man",
    region: "Tonkpi",
    resume: "La ville aux dix-huit montagnes : des cascades, des forêts et un air plus frais qu’ailleurs.",
    images: ["man-montagnes", "man-cascade", "pont-de-lianes"],
    position: [7.4125, -7.5538],
    communes: ["Man", "Danané", "Biankouma"],
    textes: [
      {
        titre: "Pourquoi y aller",
        texte:
          "On grimpe le matin, avant la chaleur, et l’on descend à la cascade l’après-midi.\n\nLes villages des environs sont connus pour leurs danses de masques, que l’on ne voit qu’invité.",
      },
      {
        titre: "Quand venir",
        texte: "De novembre à février pour marcher ; de juillet à octobre, les cascades sont pleines.",
      },
    ],
  },
  {
    slug: "korhogo",
    nom: "Korhogo",
    region: "Poro",
    resume: "Au cœur du pays sénoufo, des villages entiers tissent, sculptent et peignent.",
    images: ["korhogo", "odienne", "parc-de-la-comoe"],
    position: [9.458, -5.6296],
    communes: ["Korhogo", "Ferkessédougou", "Boundiali"],
    textes: [
      {
        titre: "Pourquoi y aller",
        texte: "Chaque village a son métier : les tisserands ici, les fondeurs de perles un peu plus loin.",
      },
    ],
  },
  {
    slug: "san-pedro",
    nom: "San-Pédro",
    region: "San-Pédro",
    resume: "Un grand port, et de part et d’autre des anses presque désertes.",
    images: ["san-pedro", "sassandra", "parc-de-tai"],
    position: [4.7485, -6.6363],
    communes: ["San-Pédro", "Taï"],
    textes: [
      {
        titre: "Pourquoi y aller",
        texte:
          "Pour les plages de Monogaga et de Grand-Béréby, et pour la forêt de Taï à une journée de piste.",
      },
    ],
  },
  {
    slug: "sassandra",
    nom: "Sassandra",
    region: "Gbôklé",
    resume: "Un port de pêche à l’embouchure du fleuve, sous les collines.",
    images: ["sassandra", "san-pedro"],
    position: [4.9538, -6.0853],
    communes: ["Sassandra", "Fresco"],
    textes: [
      {
        titre: "Pourquoi y aller",
        texte: "Pour le retour des pirogues, en fin de matinée, sur la plage du port.",
      },
    ],
  },
  {
    slug: "bouake",
    nom: "Bouaké",
    region: "Gbêkê",
    resume: "Le carrefour du centre, ses marchés et son carnaval.",
    images: ["bouake", "yamoussoukro-basilique"],
    position: [7.6906, -5.0303],
    communes: ["Bouaké", "Katiola"],
    textes: [
      {
        titre: "Pourquoi y aller",
        texte: "Pour les marchés, et les potières de Katiola à une heure de route.",
      },
    ],
  },
  {
    slug: "bondoukou",
    nom: "Bondoukou",
    region: "Gontougo",
    resume: "Une vieille cité marchande, où les minarets dépassent des manguiers.",
    images: ["bondoukou", "abengourou"],
    position: [8.0402, -2.8],
    communes: ["Bondoukou"],
    textes: [
      {
        titre: "Pourquoi y aller",
        texte: "Pour ses mosquées de terre et ses maisons aux façades ouvragées.",
      },
    ],
  },
];
