import type { Position } from "../../src/commun/serveur/etablissement.ts";
import type {
  FicheEtablissement,
  PhotoEtablissement,
  TypeChambreCatalogue,
} from "../../src/commun/serveur/fiche.ts";
import type { ProgrammeFidelite } from "../../src/commun/serveur/fidelite.ts";
import type { Partiel } from "../contrat.ts";
import {
  type Architecture,
  ETABLISSEMENTS,
  type EtablissementSeme,
  type TypeSeme,
} from "./etablissements.ts";
import { carteVisite, programmeFidelite } from "./vitrine.ts";

type PhotoServeur = Partiel<PhotoEtablissement>;

interface TypeChambreServeur extends Partiel<TypeChambreCatalogue> {
  id?: string;
  nom: string;
  capacite: number;
  equipements: string[];
  tarifs: { nuit?: number; passage?: number; sejour?: number };
}

/** An establishment as this server sends it. Any field but `code` may be missing. */
export interface FicheServeur extends Partiel<FicheEtablissement> {
  code: string;
  type?: { code: TypeSeme; libelle: string };
  coordonnees?: Position;
  types_chambre?: TypeChambreServeur[];
  fidelite?: ProgrammeFidelite;
}

export const TYPES: Record<TypeSeme, string> = {
  HOTEL: "Hôtel",
  RESIDENCE: "Résidence meublée",
  MOTEL: "Motel",
  AUBERGE: "Auberge",
  LODGE: "Lodge",
  VILLA: "Villa d’hôtes",
};

const ARCHITECTURES: Architecture[] = [
  "lagune",
  "tour",
  "paillotes",
  "villa",
  "motel",
  "coloniale",
  "balcons",
  "montagne",
  "savane",
  "foret",
  "auberge",
  "affaires",
];

const deux = (nombre: number) => String(nombre).padStart(2, "0");

export function photo(dossier: string, nom: string, titre: string): PhotoServeur {
  const chemin = (taille: string) => `medias/${dossier}/${taille}/${nom}.webp`;
  return { url: chemin("moyenne"), miniature: chemin("miniature"), grande: chemin("grande"), titre };
}

/** A room type. `part`: its price, compared with the plainest room's. */
type Chambre = [nom: string, image: number, capacite: number, surface: string, part: number];

/** Room types of each standing, the plainest first. */
const CHAMBRES: Record<number, Chambre[]> = {
  1: [
    ["Chambre ventilée", 1, 1, "10 m²", 1],
    ["Chambre double", 3, 2, "13 m²", 1.3],
  ],
  2: [
    ["Chambre simple", 2, 1, "12 m²", 1],
    ["Chambre climatisée", 5, 2, "16 m²", 1.35],
    ["Chambre familiale", 7, 4, "22 m²", 1.8],
  ],
  3: [
    ["STANDARD", 6, 2, "18 m²", 1],
    ["Confort", 9, 2, "22 m²", 1.3],
    ["Chambre familiale", 10, 4, "28 m²", 1.7],
  ],
  4: [
    ["Supérieure", 11, 2, "24 m²", 1],
    ["SUITE JUNIOR", 14, 3, "34 m²", 1.5],
    ["Appartement", 13, 4, "46 m²", 1.9],
  ],
  5: [
    ["Classique", 12, 2, "28 m²", 1],
    ["SUITE JUNIOR", 15, 3, "42 m²", 1.4],
    ["Suite panoramique", 17, 4, "60 m²", 2],
    ["GRANDE SUITE", 18, 4, "85 m²", 3.2],
  ],
};

const EQUIPEMENTS: Record<number, string[]> = {
  1: ["Ventilateur", "Parking", "Restaurant"],
  2: ["Climatisation", "Parking", "Wifi", "Restaurant"],
  3: ["Climatisation", "Wifi", "Télévision", "Eau chaude", "Restaurant", "Parking"],
  4: [
    "Climatisation",
    "Wifi",
    "Télévision",
    "Eau chaude",
    "Piscine",
    "Restaurant",
    "Réfrigérateur",
    "Bureau",
  ],
  5: [
    "Climatisation",
    "Wifi",
    "Télévision",
    "Eau chaude",
    "Jacuzzi",
    "Piscine",
    "Restaurant",
    "Salle de réunion",
    "Bureau",
  ],
};

/** Pictures of an establishment's places. `standing`: the lowest that has the place. */
const DETAILS: [nom: string, titre: string, standing: number][] = [
  ["detail-terrasse", "La terrasse", 2],
  ["detail-petit-dejeuner", "Le petit déjeuner", 1],
  ["detail-hall", "Le hall", 3],
  ["detail-piscine", "La piscine", 4],
  ["detail-salle-de-reunion", "La salle de réunion", 5],
];

const arrondi = (somme: number) => Math.round(somme / 500) * 500;

function libelleNote(note: number): string {
  return note >= 4.5 ? "Excellent" : note >= 4 ? "Très bien" : note >= 3.5 ? "Bien" : "Correct";
}

function typesChambre(seme: EtablissementSeme): TypeChambreServeur[] {
  return (CHAMBRES[seme.standing] ?? []).map(([nom, image, capacite, surface, part], rang) => ({
    id: `${seme.code}-T${rang + 1}`,
    nom,
    nombre_chambres: Math.max(1, 3 * seme.standing - 2 * rang),
    capacite,
    surface,
    equipements: (EQUIPEMENTS[seme.standing] ?? []).filter((_, place) => place < 4 + rang && place !== 5),
    tarifs: {
      nuit: arrondi(seme.prix * part),
      ...(seme.standing <= 3 && rang === 0 ? { passage: arrondi(seme.prix * 0.4) } : {}),
      // Price a night of a long stay, which is lower.
      ...(seme.type === "RESIDENCE" ? { sejour: arrondi(seme.prix * part * 0.9) } : {}),
    },
    photos: [
      photo("chambres", deux(image), nom),
      photo("chambres", "detail-salle-de-bain", "La salle d’eau"),
    ],
  }));
}

function fiche(seme: EtablissementSeme, variante: number, rang: number): FicheServeur {
  const image = ARCHITECTURES.indexOf(seme.architecture) + 1 + 12 * variante;
  const photos = [
    photo("etablissements", deux(image), seme.nom),
    photo("etablissements", deux(((image + 11) % 36) + 1), "À une autre heure"),
    ...DETAILS.filter(([, , standing]) => standing <= seme.standing)
      .slice(-3)
      .map(([nom, titre]) => photo("chambres", nom, titre)),
  ];
  const telephone = `+225 27 ${deux(20 + seme.standing)} ${deux(seme.avis % 100)} ${deux((seme.prix / 500) % 100)} ${deux(image)}`;
  const fidelite = programmeFidelite(rang);
  const types = typesChambre(seme);
  const chambres = types.reduce((somme, { nombre_chambres }) => somme + (nombre_chambres ?? 0), 0);
  return {
    code: seme.code,
    nom: seme.nom,
    type: { code: seme.type, libelle: TYPES[seme.type] },
    commune: seme.commune,
    pays: "Côte d’Ivoire",
    adresse: seme.adresse,
    photo: photos[0]?.url ?? "",
    logo: photos[0]?.url ?? "",
    nombre_photos: photos.length,
    note_publique: seme.note,
    avis: {
      note: seme.note,
      libelle: libelleNote(seme.note),
      avis: seme.avis,
      commentaires: Math.round(seme.avis * 0.4),
    },
    prix_nuit_a_partir_de: seme.prix,
    disponible: true,
    coordonnees: { latitude: seme.lat, longitude: seme.lng },
    photos,
    presentation: seme.presentation,
    equipements: EQUIPEMENTS[seme.standing] ?? [],
    telephone_reception: telephone,
    types_chambre: types,
    carte_visite: carteVisite(seme, telephone, chambres, rang),
    ...(fidelite ? { fidelite } : {}),
  };
}

/** Fields that some establishments never filled in: they show whether the application can do without. */
const LACUNES: Record<string, (keyof FicheServeur)[]> = {
  "HTL-35": ["photo", "logo", "photos", "nombre_photos"],
  "HTL-47": ["photo", "logo", "photos", "nombre_photos", "avis", "note_publique"],
  "HTL-53": ["presentation", "adresse"],
  "HTL-55": ["coordonnees", "telephone_reception", "carte_visite"],
  "HTL-58": ["prix_nuit_a_partir_de", "equipements"],
  "HTL-61": ["type", "commune"],
  "HTL-64": ["types_chambre", "prix_nuit_a_partir_de"],
  "HTL-44": ["pays", "disponible"],
};

const MIEUX_NOTES = [...ETABLISSEMENTS].sort((un, autre) => autre.note - un.note);

/** Orders in which travellers read the catalogue: by rating, price and name. */
const LISTES = [
  MIEUX_NOTES,
  [...ETABLISSEMENTS].sort((un, autre) => un.prix - autre.prix),
  [...ETABLISSEMENTS].sort((un, autre) => un.nom.localeCompare(autre.nom, "fr", { sensitivity: "base" })),
];

/** Makes the whole catalogue. Neighbours in a list never show the same building at the same hour of the day. */
export function semerCatalogue(): FicheServeur[] {
  const vues = new Map<Architecture, number>();
  const heures = new Map<EtablissementSeme, number>();
  return MIEUX_NOTES.map((seme, rang) => {
    const fois = vues.get(seme.architecture) ?? 0;
    vues.set(seme.architecture, fois + 1);
    const prises = LISTES.flatMap((liste) => {
      const place = liste.indexOf(seme);
      return [liste[place - 1], liste[place + 1]].map((voisin) =>
        voisin?.architecture === seme.architecture ? heures.get(voisin) : undefined,
      );
    });
    const heure =
      [fois, fois + 1, fois + 2].map((tour) => tour % 3).find((tour) => !prises.includes(tour)) ?? 0;
    heures.set(seme, heure);
    const faite = fiche(seme, heure, rang);
    for (const champ of LACUNES[seme.code] ?? []) delete faite[champ];
    return faite;
  });
}
