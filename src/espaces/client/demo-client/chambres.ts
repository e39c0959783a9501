import type { FicheTypeChambre, PhotoChambre } from "./publie.ts";

const photo = (fichier: string, legende: string): PhotoChambre => ({
  src: `images/chambres/${fichier}.svg`,
  legende,
});

export const typesChambre = (): Record<string, FicheTypeChambre> => ({
  Standard: {
    description: "Chambre lumineuse et fonctionnelle, idéale pour un court séjour.",
    capacite: 2,
    superficie: "18 m²",
    lit: "1 lit double",
    equipements: ["Climatisation", "Wi-Fi", "Télévision", "Salle de bain privée"],
    image: "images/chambres/standard.svg",
    photos: [
      photo("standard", "La chambre"),
      photo("standard-sdb", "Salle de bain"),
      photo("standard-bureau", "Coin bureau"),
    ],
  },
  Confort: {
    description: "Chambre spacieuse avec coin salon, pour un séjour reposant.",
    capacite: 2,
    superficie: "26 m²",
    lit: "1 grand lit",
    equipements: [
      "Climatisation",
      "Wi-Fi",
      "Télévision",
      "Minibar",
      "Bureau",
      "Salle de bain avec douche à l’italienne",
    ],
    image: "images/chambres/confort.svg",
    photos: [
      photo("confort", "La chambre"),
      photo("confort-salon", "Coin salon"),
      photo("confort-sdb", "Salle de bain"),
    ],
  },
  Suite: {
    description: "Suite avec salon séparé et vue dégagée, pour un séjour d’exception.",
    capacite: 4,
    superficie: "45 m²",
    lit: "1 très grand lit et 1 canapé-lit",
    equipements: [
      "Climatisation",
      "Wi-Fi",
      "Télévision",
      "Minibar",
      "Salon séparé",
      "Baignoire",
      "Machine à café",
    ],
    image: "images/chambres/suite.svg",
    photos: [
      photo("suite", "La chambre"),
      photo("suite-salon", "Salon séparé"),
      photo("suite-sdb", "Salle de bain"),
    ],
  },
});
