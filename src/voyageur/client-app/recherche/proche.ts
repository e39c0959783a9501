import { bouton, el, phrase } from "../../../commun/elements.ts";
import { allure } from "../../../commun/mouvement.ts";
import { lirePage, type ResumeEtablissement } from "../../../commun/serveur/etablissement.ts";
import { compte } from "../../../commun/typographie.ts";
import { appeler } from "../api.ts";
import { carteEtablissement } from "../catalogue/carte.ts";
import { E } from "../etat.ts";
import { informer } from "../fenetre.ts";
import { icone } from "../icones.ts";
import { centre, ouvrirCarteProche, type Proche } from "./carte-proche.ts";
import { memoriserRecherche, R, RAYONS } from "./criteres.ts";
import { boutonRechercher } from "./formulaire.ts";
import { remplirPuces } from "./puces.ts";
import { distanceTexte, routeProche } from "./textes.ts";

const CONSIGNE =
  "Choisissez le rayon, localisez-vous si besoin, puis touchez « Afficher les établissements ».";
const LECTURE: PositionOptions = { enableHighAccuracy: true, timeout: 10_000, maximumAge: 60_000 };

const rayon = () => R.rayon ?? 1;

/** Says where the search is centred, after "autour" or a distance. */
const lieu = (): string => (E.position ? "de vous" : "d’Abidjan-Plateau");

function situer(etablissements: ResumeEtablissement[]): Proche[] {
  return etablissements.flatMap((etablissement, rang) =>
    etablissement.coordonnees ? [{ etablissement, position: etablissement.coordonnees, rang }] : [],
  );
}

/** Draws the establishments found, or says that there are none. */
function resultats(proches: readonly Proche[]): HTMLElement {
  if (proches.length === 0) {
    const vide = `Aucun établissement géolocalisé à moins de ${rayon()} km. Élargissez le rayon.`;
    return el("p", "qc-vide", vide);
  }
  const cartes = proches.map(({ etablissement, rang }) =>
    carteEtablissement(etablissement, rang, distanceTexte(etablissement.distance_km)),
  );
  return el("div", "qc-grille", ...cartes);
}

/**
 * Draws the tab "Autour de moi". The server is asked only when the traveller taps "Afficher les établissements". A
 * screen with a map is never refreshed: these elements stay until another tab or screen opens.
 */
export function zoneProche(zone: HTMLElement): void {
  /** Number of the last request. Answers to older ones are dropped. */
  let tour = 0;

  const statut = el("span");
  const ligneStatut = el("div", "qc-proche-statut", icone("radio", 16), statut, el("i", "qc-point"));
  ligneStatut.id = "qc-proche-statut";
  ligneStatut.setAttribute("role", "status");
  const localiser = bouton("Me localiser", "qc-bouton-localiser");
  localiser.id = "qc-localiser";
  localiser.prepend(icone("cible", 16));
  const rayons = el("div", "qc-types qc-rayons");
  rayons.setAttribute("aria-label", "Rayon");
  const cadre = el("div", "qc-carte");
  cadre.id = "qc-carte";
  const afficher = boutonRechercher("Afficher les établissements");
  afficher.type = "button";
  afficher.classList.add("qc-proche-go");
  const liste = el("div");
  liste.id = "qc-proche-liste";
  zone.append(el("div", "qc-proche-barre", ligneStatut, localiser), rayons, cadre, afficher, liste);

  const carte = ouvrirCarteProche(cadre);

  /** Shows the button that starts the search: the radius and the position may still change. */
  const proposer = () => {
    tour++;
    carte.situer(rayon(), []);
    statut.replaceChildren(...phrase(`Rayon de ${rayon()} km autour ${lieu()}`));
    ligneStatut.removeAttribute("aria-busy");
    afficher.hidden = false;
    liste.replaceChildren(el("p", "qc-vide", CONSIGNE));
  };

  const chercher = async () => {
    const numero = ++tour;
    afficher.hidden = true;
    ligneStatut.setAttribute("aria-busy", "true");
    const autour = lieu();
    const reponse = await appeler("GET", routeProche(centre(), rayon())).catch(() => null);
    if (numero !== tour || !cadre.isConnected) return;
    ligneStatut.removeAttribute("aria-busy");
    if (!reponse?.success) {
      statut.textContent = "Recherche indisponible.";
      afficher.hidden = false;
      return;
    }
    const proches = situer(lirePage(reponse.data).etablissements);
    const trouves = compte(proches.length, "établissement");
    statut.replaceChildren(...phrase(`${trouves} à moins de ${rayon()} km ${autour}`));
    carte.situer(rayon(), proches);
    const trouvailles = resultats(proches);
    liste.replaceChildren(trouvailles);
    // On a small phone, the map pushes the list out of sight, and a swipe on the map doesn't scroll the page.
    const premiere = proches.length > 0 ? trouvailles.firstElementChild : trouvailles;
    premiere?.scrollIntoView({ behavior: allure(), block: "nearest" });
  };

  const seLocaliser = () => {
    if (!navigator.geolocation) {
      return informer("Me localiser", "La localisation n’est pas disponible sur cet appareil.");
    }
    localiser.disabled = true;
    statut.textContent = "Localisation en cours…";
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => {
        const position = { latitude, longitude };
        // The position is kept even if the traveller has left this screen meanwhile.
        E.position = position;
        if (!cadre.isConnected) return;
        localiser.disabled = false;
        carte.marquerIci(position);
        proposer();
      },
      () => {
        localiser.disabled = false;
        statut.textContent = "Localisation refusée ou indisponible";
      },
      LECTURE,
    );
  };

  remplirPuces(
    rayons,
    RAYONS.map((valeur) => ({ valeur, texte: `${valeur} km` })),
    rayon(),
    (valeur) => {
      R.rayon = valeur;
      memoriserRecherche();
      proposer();
    },
  );
  localiser.addEventListener("click", seLocaliser);
  afficher.addEventListener("click", chercher);
  proposer();
}
