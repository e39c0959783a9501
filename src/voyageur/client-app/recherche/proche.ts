import { type CarteOuverte, ouvrirCarte } from "../../../commun/carte.ts";
import { bloc, bouton, el } from "../../../commun/elements.ts";
import { lirePage, type Position, type ResumeEtablissement } from "../../../commun/serveur/etablissement.ts";
import { compte } from "../../../commun/typographie.ts";
import { appeler } from "../api.ts";
import { carteEtablissement } from "../catalogue/carte.ts";
import { E } from "../etat.ts";
import { informer } from "../fenetre.ts";
import { icone } from "../icones.ts";
import { memoriserRecherche, R, RAYONS } from "./criteres.ts";
import { boutonRechercher } from "./formulaire.ts";
import { remplirPuces } from "./puces.ts";
import { distanceTexte, routeProche } from "./textes.ts";

/** Abidjan-Plateau, until the phone has told where it is. */
const CENTRE: Position = { latitude: 5.3237, longitude: -4.0237 };
const CONSIGNE =
  "Choisissez le rayon, localisez-vous si besoin, puis touchez « Afficher les établissements ».";
const LECTURE: PositionOptions = { enableHighAccuracy: true, timeout: 10_000, maximumAge: 60_000 };

/** An establishment that can be put on the map, with its place in the server's reply. */
interface Proche {
  etablissement: ResumeEtablissement;
  position: Position;
  rang: number;
}

function situer(etablissements: ResumeEtablissement[]): Proche[] {
  return etablissements.flatMap((etablissement, rang) =>
    etablissement.coordonnees ? [{ etablissement, position: etablissement.coordonnees, rang }] : [],
  );
}

/** The north, east, south and west of a circle. */
function bords({ latitude, longitude }: Position, km: number): Position[] {
  const haut = km / 111.2;
  const large = haut / Math.cos((latitude * Math.PI) / 180);
  return [
    { latitude: latitude + haut, longitude },
    { latitude, longitude: longitude + large },
    { latitude: latitude - haut, longitude },
    { latitude, longitude: longitude - large },
  ];
}

/**
 * The search around the phone: nothing is asked of the server before the traveller says so. The refresh never
 * rebuilds a screen that shows a map, so what is drawn here is what stands on the page until another tab or
 * screen takes its place.
 */
export function zoneProche(zone: HTMLElement): void {
  const rayon = () => R.rayon ?? 1;
  /** Number of the last request; replies to older ones are dropped. */
  let tour = 0;
  let couches: (() => void)[] = [];

  const statut = el("span");
  const ligneStatut = bloc("div", "qc-proche-statut", icone("radio", 16), statut, el("i", "qc-point"));
  ligneStatut.id = "qc-proche-statut";
  ligneStatut.setAttribute("role", "status");
  const localiser = bouton("", "qc-bouton-localiser");
  localiser.id = "qc-localiser";
  localiser.append(icone("cible", 16), "Me localiser");
  const rayons = el("div", "qc-types qc-rayons");
  rayons.setAttribute("aria-label", "Rayon");
  const cadre = el("div", "qc-carte");
  cadre.id = "qc-carte";
  const afficher = boutonRechercher("Afficher les établissements");
  afficher.type = "button";
  afficher.classList.add("qc-proche-go");
  const liste = el("div");
  liste.id = "qc-proche-liste";
  zone.append(bloc("div", "qc-proche-barre", ligneStatut, localiser), rayons, cadre, afficher, liste);

  const carte = ouvrirCarte(cadre, { centre: E.position ?? CENTRE, zoom: 14, boutons: true }).then(
    (ouverte) => {
      if (!cadre.isConnected) return null;
      E.carte = ouverte;
      if (!ouverte) {
        cadre.append(el("p", null, "Carte indisponible."));
        // The search goes on without a map, and is no more to be rebuilt than with one.
        cadre.classList.add("vue-carte");
      }
      return ouverte;
    },
  );
  const surCarte = (dessiner: (vue: CarteOuverte) => void) =>
    void carte.then((vue) => {
      if (vue && vue === E.carte) dessiner(vue);
    });

  const situerCarte = (proches: Proche[]) =>
    surCarte((vue) => {
      for (const retirer of couches) retirer();
      if (!E.position) vue.centrer(CENTRE, rayon() > 3 ? 12 : 14);
      // Closer in, most of the pins would be off the map.
      else if (proches.length) vue.cadrer(bords(E.position, rayon()));
      couches = [
        vue.cercle(E.position ?? CENTRE, rayon() * 1000),
        ...proches.map(({ etablissement: { nom, code }, position }) => vue.epingle(position, nom || code)),
      ];
    });

  /** Waits for the traveller to ask: the radius and the position may still change. */
  const proposer = () => {
    tour++;
    situerCarte([]);
    statut.textContent = `Rayon de ${rayon()} km ${E.position ? "autour de vous" : "autour d’Abidjan-Plateau"}`;
    ligneStatut.removeAttribute("aria-busy");
    afficher.hidden = false;
    liste.replaceChildren(el("p", "qc-vide", CONSIGNE));
  };

  const chercher = async () => {
    const numero = ++tour;
    afficher.hidden = true;
    ligneStatut.setAttribute("aria-busy", "true");
    const route = routeProche(E.position ?? CENTRE, rayon());
    const reponse = await appeler("GET", route).catch(() => null);
    if (numero !== tour || !cadre.isConnected) return;
    ligneStatut.removeAttribute("aria-busy");
    if (!reponse) {
      statut.textContent = "Recherche indisponible.";
      return;
    }
    const proches = situer(reponse.success ? lirePage(reponse.data).etablissements : []);
    const autour = E.position ? "de vous" : "d’Abidjan-Plateau";
    statut.textContent = `${compte(proches.length, "établissement")} à moins de ${rayon()} km ${autour}`;
    situerCarte(proches);
    if (proches.length === 0) {
      const vide = `Aucun établissement géolocalisé à moins de ${rayon()} km. Élargissez le rayon.`;
      liste.replaceChildren(el("p", "qc-vide", vide));
      return;
    }
    const cartes = proches.map(({ etablissement, rang }) =>
      carteEtablissement(etablissement, rang, distanceTexte(etablissement.distance_km)),
    );
    liste.replaceChildren(bloc("div", "qc-grille", ...cartes));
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
        // Kept even when the traveller has moved on meanwhile.
        E.position = position;
        if (!cadre.isConnected) return;
        localiser.disabled = false;
        surCarte((vue) => {
          vue.centrer(position, 15);
          vue.repere(position, "Vous êtes ici");
        });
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
