import { el, lien } from "../../../commun/elements.ts";
import { partieDe } from "../../../commun/partie.ts";
import {
  type FiltresCatalogue,
  lirePage,
  type ResumeEtablissement,
} from "../../../commun/serveur/etablissement.ts";
import { compte } from "../../../commun/typographie.ts";
import { EtatVisite, estCopie, vivant } from "../../../commun/vivant.ts";
import { appeler } from "../api.ts";
import { entete, page } from "../cadre.ts";
import { carteEtablissement } from "../catalogue/carte.ts";
import { DESTINATIONS, demanderFiltres, grilleVilles } from "../catalogue/villes.ts";
import { icone } from "../icones.ts";
import { passeCourante, pourPasse } from "../vie/passe.ts";
import { recommencer } from "../vie/rafraichissement.ts";

const ATTENTE_PORTAIL = 1500;
const PROVENANCE =
  "Les catalogues de l’accueil (villes, sélections, services) sont publiés par le Super Administrateur dans QUORVEL PC › Catalogues.";

/**
 * Whether the catalogue's sections were added to the home page: the hidden copy of a refresh then draws them at once.
 */
const COMPLETE = new EtatVisite(() => ({ complete: false }));

const adresseVille = (valeur: string): string => `#/catalogue?ville=${encodeURIComponent(valeur)}`;

/** Asks for the best rated establishments. If the server fails, returns none: a later refresh brings their section. */
async function demanderMieuxNotes(nombre: number): Promise<ResumeEtablissement[]> {
  const route = `catalogue/etablissements?tri=note&par_page=${nombre}`;
  const reponse = await appeler("GET", route).catch(() => null);
  return reponse?.success ? lirePage(reponse.data).etablissements : [];
}

function heros(): HTMLElement {
  const bloc = el("div", "qc-hero qc-hero-accueil");
  const recherche = lien(
    "#/catalogue",
    "qc-accueil-recherche",
    icone("loupe", 18),
    "Où allez-vous ? Ville, quartier, hôtel…",
  );
  // The link looks like a field, so the search opens with the focus in its destination field.
  recherche.addEventListener("click", () => {
    const saisir = () => document.getElementById("qc-destination")?.focus();
    addEventListener("hashchange", saisir, { once: true });
  });
  bloc.append(
    el("h1", null, "Réservez. Profitez. Vivez l’exception."),
    el("p", null, "Hôtels et résidences meublées, partout en Côte d’Ivoire."),
    recherche,
  );
  return bloc;
}

function section(titre: string, ligne: string, contenu: HTMLElement): HTMLElement {
  return el("section", "qc-accueil-section", el("h2", null, titre), el("p", null, ligne), contenu);
}

function sectionDestinations({ villes, total }: FiltresCatalogue): HTMLElement {
  const grille = grilleVilles(villes, (valeur) => lien(adresseVille(valeur)));
  return section("Destinations", `${compte(total, "établissement")} à découvrir`, grille);
}

/** Draws the catalogue's sections when the portal's script is missing. Each appears when its answer comes. */
function sectionsSimples(zone: HTMLElement): void {
  void demanderFiltres().then((filtres) => {
    if (filtres?.villes.length) vivant(zone)?.prepend(sectionDestinations(filtres));
  });
  void demanderMieuxNotes(6).then((etablissements) => {
    if (etablissements.length === 0) return;
    const grille = el(
      "div",
      "qc-grille",
      ...etablissements.map((etablissement, rang) => carteEtablissement(etablissement, rang)),
    );
    vivant(zone)?.append(section("Les mieux notés", "Classés selon les avis des clients", grille));
  });
}

type Vitrine = NonNullable<typeof window.QUORVEL_PORTAIL>["vitrine"];

/** Section of the towns. Each shows a photo of its best rated establishment, or else of the town itself. */
function vitrineDestinations(
  vitrine: Vitrine,
  villes: FiltresCatalogue["villes"],
  etablissements: ResumeEtablissement[],
): HTMLElement {
  const photos = new Map<string, string>();
  for (const { commune, photo } of etablissements) {
    const cle = commune.toLowerCase();
    if (photo && !photos.has(cle)) photos.set(cle, photo);
  }
  const cartes = villes.slice(0, DESTINATIONS).map(({ nom, nombre, valeur, photo }) =>
    vitrine.ville({
      nom,
      nombre,
      photo: photos.get(valeur.toLowerCase()) ?? photo,
      lien: adresseVille(valeur),
    }),
  );
  return vitrine.section(
    "Explorez la Côte d’Ivoire",
    "Ces destinations prisées ont beaucoup à offrir",
    cartes,
  );
}

/** Draws the catalogue's sections in the portal's style, once the server has sent the towns and the establishments. */
async function sectionsVitrine(zone: HTMLElement, avecProvenance: boolean): Promise<void> {
  const vitrine = window.QUORVEL_PORTAIL?.vitrine;
  if (!vitrine) return;
  zone.classList.add("qv-accueil");
  const [filtres, etablissements] = await Promise.all([demanderFiltres(), demanderMieuxNotes(12)]);
  const montree = vivant(zone);
  if (!montree) return;
  const sections: HTMLElement[] = [];
  const villes = filtres?.villes ?? [];
  if (villes.length > 0) {
    sections.push(
      partieDe(montree, { villes, etablissements }, () =>
        vitrineDestinations(vitrine, villes, etablissements),
      ),
    );
  }
  if (etablissements.length > 0) {
    const weekEnd = vitrine.weekEnd();
    const { texte } = weekEnd;
    const mieuxNotes = etablissements.slice(0, 6);
    sections.push(
      partieDe(montree, { texte, etablissements }, () =>
        vitrine.section(
          "Pour ce week-end",
          `Séjours entre ces dates : ${texte}`,
          etablissements.map((etablissement) => vitrine.hotel(etablissement, weekEnd)),
        ),
      ),
      partieDe(montree, { mieuxNotes }, () =>
        vitrine.section(
          "Les mieux notés",
          "Classés selon les avis des clients",
          mieuxNotes.map((etablissement) => vitrine.hotel(etablissement)),
        ),
      ),
    );
  }
  // Without any answer, the note would seem to say why the home page is empty.
  if (avecProvenance && (filtres ?? sections[0])) {
    sections.push(el("p", "qc-note qc-accueil-info qv-info", PROVENANCE));
  }
  // Replaces the sections, if any: when the portal has nothing to show, a refresh calls this function twice.
  montree.replaceChildren(...sections);
}

export function ecranAccueil(): void {
  const ecran = page("accueil");
  const publie = el("div", "qp-accueil");
  publie.id = "qp-accueil";
  const complements = el("div", "qc-accueil-plus");
  ecran.append(entete("Accueil"), heros(), publie, complements);

  const etat = COMPLETE.de(ecran);
  const portail = window.QUORVEL_PORTAIL;
  if (!portail) {
    publie.append(el("p", "qc-note qc-accueil-info", PROVENANCE));
    sectionsSimples(complements);
    return;
  }
  const passe = passeCourante();
  portail.accueil(publie, () => {
    etat.complete = true;
    pourPasse(passe, () => void sectionsVitrine(complements, true));
  });
  if (estCopie(ecran)) {
    if (etat.complete) void sectionsVitrine(complements, false);
    return;
  }
  setTimeout(() => {
    if (!vivant(publie)?.querySelector("section")) return;
    etat.complete = true;
    recommencer();
    void sectionsVitrine(complements, false);
  }, ATTENTE_PORTAIL);
}
