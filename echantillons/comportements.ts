import { bouton, el } from "../src/commun/elements.ts";
import { ouvrirModale } from "../src/commun/modale.ts";
import { cas, chapitre } from "./outils/planche.ts";

/**
 * Sample page of the room grid and the photo viewer. The page has ordinary lists and photos, as the screens do: the
 * grid and the viewer find them by themselves.
 */
const journal = el("output", null, "Rien encore.");
journal.id = "journal";

function champ(id: string, libelle: string, options: HTMLOptionElement[]): HTMLElement {
  const liste = el("select", "champ");
  liste.id = id;
  liste.append(...options);
  for (const annonce of ["input", "change"]) {
    liste.addEventListener(annonce, () => {
      journal.textContent = `${annonce} ${liste.value}`;
    });
  }
  const etiquette = el("label", "etiquette", libelle);
  etiquette.htmlFor = id;
  return el("div", "groupe", etiquette, liste);
}

const chambre = (numero: number, details = "") =>
  new Option(`Chambre ${numero}${details && ` · ${details}`}`, `Chambre ${numero}`);

const ETATS = ["Occupée", "Occupée", "Disponible", "À nettoyer", "Occupée", "Hors service", "Disponible"];
const TYPES = ["Standard", "Standard", "Confort", "Suite"];
const hotel = Array.from({ length: 48 }, (_, rang) =>
  chambre(
    100 * (1 + Math.floor(rang / 16)) + (rang % 16) + 1,
    `${ETATS[rang % ETATS.length]} · ${TYPES[Math.floor(rang / 4) % TYPES.length]}`,
  ),
);
const reservee = chambre(110, "Disponible · Confort");
reservee.disabled = true;

chapitre(
  "Grille des chambres",
  journal,
  champ("attribuee", "Chambre à attribuer (obligatoire)", [
    new Option("Choisir (5 libres)", ""),
    chambre(201, "Disponible · Standard"),
    chambre(104, "Disponible · Standard"),
    reservee,
    chambre(112, "Disponible · Suite"),
    chambre(1204, "Disponible · Confort"),
  ]),
  champ("hotel", "Chambre", hotel),
  champ("etage-unique", "Sans étage ni état", [chambre(7), chambre(12)]),
  champ("une-seule", "Une seule chambre : la liste reste", [new Option("Choisir", ""), chambre(301)]),
);

const galerie = (classe: string, ...photos: [string, string][]) =>
  el(
    "div",
    `${classe} echantillon-photos`,
    ...photos.map(([src, alt]) => Object.assign(el("img"), { src: `images/chambres/${src}.svg`, alt })),
  );

const panne = galerie(
  "technicien-devis-galerie",
  ["confort", "Photo 1 de la panne : climatiseur-113.jpg"],
  ["confort-sdb", "Photo 2 de la panne : fuite sous le lavabo, joint et siphon à remplacer"],
  ["confort-salon", ""],
);
panne.id = "panne";

const fiche = bouton("Ouvrir une fiche illustrée", "bouton", () => {
  const titre = el("h2", null, "Voir la recette");
  const corps = el("div", "feuille-corps", galerie("consultation-image", ["suite", "Suite junior"]));
  ouvrirModale(
    el("div", "feuille-voile"),
    el("div", "feuille-bas", el("div", "feuille-tete", titre), corps),
    titre,
  );
});

chapitre("Photos", cas("Un groupe de trois", panne), fiche);
