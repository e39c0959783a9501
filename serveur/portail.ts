import { propre } from "../src/commun/noms.ts";
import type { ElementPortail, PhotoPortail } from "../src/commun/serveur/portail.ts";
import type { Partiel } from "./contrat.ts";
import type { CatalogueSeme, Reference } from "./graine/portail/catalogues.ts";
import type { Donnees, Envoye } from "./http.ts";
import { destinationsDe, photoLieu, reduire } from "./lieux.ts";
import type { Monde } from "./monde.ts";
import { resume } from "./routes/catalogue.ts";

/** This file makes the portal's answers from what is published. */

type Photo = Envoye<Partiel<PhotoPortail>>;
type Element<Genre extends ElementPortail["element"] = ElementPortail["element"]> = Envoye<
  Partiel<Extract<ElementPortail, { element: Genre }>>
>;
type Section = Donnees<"GET portail/catalogues/{slug}">;
type Fiche = Donnees<"GET portail/lieux/{cle}">;

const COTE_D_IVOIRE = {
  code: "CI",
  nom: "Côte d’Ivoire",
  images: ["man-montagnes", "grand-bassam", "parc-de-tai", "yamoussoukro-basilique"],
  textes: [
    {
      titre: "Bien arriver",
      texte:
        "L’aéroport d’Abidjan est à Port-Bouët, à une demi-heure du Plateau quand la route est libre.\n\nGardez votre carnet de vaccination contre la fièvre jaune avec votre passeport.",
    },
    {
      titre: "Payer",
      texte: "Le franc CFA, et surtout le téléphone : presque partout, on règle par paiement mobile.",
    },
  ],
};

function photo(nom: string, legende: string): Photo {
  const chemin = (taille: string) => photoLieu(nom, taille);
  return {
    id: `lieu-${nom}`,
    url: chemin("grande"),
    miniature: chemin("miniature"),
    moyenne: chemin("moyenne"),
    grande: chemin("grande"),
    legende,
    credit: "Office du tourisme",
  };
}

/** The cover and the gallery. The cover is also the gallery's first picture. */
function images(noms: string[], legende: string): { couverture: Photo | undefined; galerie: Photo[] } {
  const galerie = noms.map((nom) => photo(nom, legende));
  return { couverture: galerie[0], galerie };
}

const position = ([latitude, longitude]: [number, number]) => ({ latitude, longitude });

function etablissement(monde: Monde, code: string): Element | null {
  const fiche = monde.etablissements.get(code);
  if (!fiche) return null;
  const commune = propre(fiche.commune ?? "");
  const lieu = destinationsDe(monde, commune).includes("Abidjan")
    ? { quartier: commune, ville: { nom: "Abidjan" } }
    : { ville: { nom: commune } };
  return { element: "etablissement", ...resume(fiche), ...lieu };
}

function chambre(monde: Monde, cle: string): Element | null {
  const [code = "", rang] = cle.split("/");
  const fiche = monde.etablissements.get(code);
  const type = fiche?.types_chambre?.[Number(rang) - 1];
  if (!fiche || !type) return null;
  return {
    element: "type_chambre",
    nom: type.nom,
    photos: type.photos,
    avis: fiche.avis,
    capacite: type.capacite,
    surface: type.surface,
    equipements: type.equipements.map((libelle) => ({ libelle })),
    prix_nuit: type.tarifs.nuit,
    etablissement: { code, nom: fiche.nom, lieu: fiche.commune },
    coordonnees: fiche.coordonnees,
  };
}

function codesDe(monde: Monde, communes: string[]): string[] {
  const cherchees = new Set(communes.map(reduire));
  return Array.from(monde.etablissements.values())
    .filter(({ commune = "" }) => cherchees.has(reduire(commune)))
    .map(({ code }) => code);
}

const lieuxDe = (monde: Monde, ville: string): string[] =>
  Array.from(monde.portail.lieux.values())
    .filter((lieu) => lieu.ville === ville)
    .map(({ slug }) => slug);

function destination(monde: Monde, slug: string): Element | null {
  const ville = monde.portail.destinations.get(slug);
  if (!ville) return null;
  return {
    element: "ville",
    slug,
    nom: ville.nom,
    region: ville.region,
    pays: COTE_D_IVOIRE.nom,
    couverture: images(ville.images, ville.nom).couverture,
    nombre_etablissements: codesDe(monde, ville.communes).length,
    nombre_lieux: lieuxDe(monde, slug).length,
    coordonnees: position(ville.position),
  };
}

function nomVille(monde: Monde, slug: string | undefined): { nom: string; slug: string } | undefined {
  const ville = monde.portail.destinations.get(slug ?? "");
  return ville && { nom: ville.nom, slug: ville.slug };
}

function lieu(monde: Monde, slug: string): Element<"lieu" | "pays"> | null {
  const seme = monde.portail.lieux.get(slug);
  if (!seme) return null;
  return {
    element: "lieu",
    slug,
    nom: seme.nom,
    categorie: seme.categorie,
    ville: nomVille(monde, seme.ville),
    couverture: images(seme.images, seme.nom).couverture,
    coordonnees: position(seme.position),
  };
}

function experience(monde: Monde, slug: string): Element<"service"> | null {
  const seme = monde.portail.experiences.get(slug);
  if (!seme) return null;
  return {
    element: "service",
    slug,
    nom: seme.nom,
    categorie: seme.categorie,
    resume: seme.resume,
    ville: nomVille(monde, seme.ville),
    couverture: photo(seme.image, seme.nom),
  };
}

function pays(code: string): Element<"lieu" | "pays"> | null {
  if (code !== COTE_D_IVOIRE.code) return null;
  const { nom, images: noms } = COTE_D_IVOIRE;
  return { element: "pays", code, nom, couverture: images(noms, nom).couverture };
}

function element(monde: Monde, [genre, cle]: Reference): Element | null {
  switch (genre) {
    case "etablissement":
      return etablissement(monde, cle);
    case "type_chambre":
      return chambre(monde, cle);
    case "ville":
      return destination(monde, cle);
    case "lieu":
      return lieu(monde, cle);
    case "service":
      return experience(monde, cle);
    case "pays":
      return pays(cle);
  }
}

const elements = (monde: Monde, references: Reference[]): Element[] =>
  references.flatMap((reference) => element(monde, reference) ?? []);

const tous = (monde: Monde, genre: Reference[0], cles: Iterable<string>): Element[] =>
  elements(
    monde,
    Array.from(cles, (cle) => [genre, cle] as const),
  );

export function pageVille(monde: Monde, slug: string): Donnees<"GET portail/villes/{cle}"> | null {
  const ville = monde.portail.destinations.get(slug);
  if (!ville) return null;
  const experiences = Array.from(monde.portail.experiences.values()).filter((seme) => seme.ville === slug);
  return {
    nom: ville.nom,
    resume: ville.resume,
    region: ville.region,
    pays: { nom: COTE_D_IVOIRE.nom },
    ...images(ville.images, ville.nom),
    population: ville.population,
    communes: ville.communes.map((commune) => ({ nom: propre(commune) })),
    sections_texte: ville.textes,
    etablissements: tous(monde, "etablissement", codesDe(monde, ville.communes)),
    lieux: tous(monde, "lieu", lieuxDe(monde, slug)),
    services: tous(
      monde,
      "service",
      experiences.map((seme) => seme.slug),
    ),
  };
}

export function ficheLieu(monde: Monde, slug: string): Fiche | null {
  const seme = monde.portail.lieux.get(slug);
  return seme
    ? { ...lieu(monde, slug), galerie: images(seme.images, seme.nom).galerie, sections_texte: seme.textes }
    : null;
}

export function ficheExperience(monde: Monde, slug: string): Fiche | null {
  const seme = monde.portail.experiences.get(slug);
  return seme
    ? {
        ...experience(monde, slug),
        sections_texte: seme.textes,
        etablissement: seme.etablissement ? etablissement(monde, seme.etablissement) : null,
      }
    : null;
}

export function fichePays(monde: Monde, code: string): Fiche | null {
  const { nom, images: noms, textes } = COTE_D_IVOIRE;
  return code === COTE_D_IVOIRE.code
    ? {
        ...pays(code),
        galerie: images(noms, nom).galerie,
        sections_texte: textes,
        villes: tous(monde, "ville", monde.portail.destinations.keys()),
      }
    : null;
}

function section(monde: Monde, catalogue: CatalogueSeme, debut: number, fin: number): Section {
  const { elements: references, titre, ...publie } = catalogue;
  return { ...publie, titre, nom: titre, elements: elements(monde, references.slice(debut, fin)) };
}

const PAR_PAGE = 50;

export function pageCatalogue(monde: Monde, slug: string, page: number): Section | null {
  const catalogue = monde.portail.catalogues.get(slug);
  if (!catalogue) return null;
  return {
    ...section(monde, catalogue, (page - 1) * PAR_PAGE, page * PAR_PAGE),
    total: catalogue.elements.length,
  };
}

/** How many elements of a published list the home page shows: fewer in a grid than in a row. undefined: all. */
const extrait = ({ disposition, voir_tout }: CatalogueSeme): number | undefined =>
  voir_tout ? (disposition === "carrousel" ? 12 : 4) : undefined;

export function accueil(monde: Monde): Donnees<"GET portail/accueil"> {
  const { publie, accueil: slugs, catalogues } = monde.portail;
  return {
    publie,
    sections: slugs.flatMap((slug) => {
      const catalogue = catalogues.get(slug);
      return catalogue ? [section(monde, catalogue, 0, extrait(catalogue) ?? catalogue.elements.length)] : [];
    }),
  };
}
