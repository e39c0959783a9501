import { type CarteOuverte, ouvrirCarte } from "../../../commun/carte.ts";
import { el } from "../../../commun/elements.ts";
import type { Position, ResumeEtablissement } from "../../../commun/serveur/etablissement.ts";
import { E } from "../etat.ts";

/** Abidjan-Plateau: centre of the search until the phone's position is known. */
const PLATEAU: Position = { latitude: 5.3237, longitude: -4.0237 };

export const centre = (): Position => E.position ?? PLATEAU;

/** Establishment with coordinates. `rang` is its place in the server's answer. */
export interface Proche {
  etablissement: ResumeEtablissement;
  position: Position;
  rang: number;
}

/** Closes the map of the search around the phone, if it is open. */
export function detruireCarte(): void {
  const carte = E.carte;
  E.carte = null;
  try {
    carte?.detruire();
  } catch {
    // The map has already left the screen.
  }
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

interface CarteProche {
  /** Draws the radius and a pin for each establishment, in place of those drawn before. */
  situer(km: number, proches: Proche[]): void;
  /** Centres the map on the phone, and marks its position. */
  marquerIci(position: Position): void;
}

/** Opens the map. The functions returned wait until the map has loaded. If it has failed, the next call tries again. */
export function ouvrirCarteProche(cadre: HTMLElement): CarteProche {
  const manque = el("p", null, "Carte indisponible.");
  let perdue = false;
  const ouvrir = async (): Promise<CarteOuverte | null> => {
    perdue = false;
    const carte = await ouvrirCarte(cadre, { centre: centre(), zoom: 14, boutons: true });
    if (!cadre.isConnected) return null;
    E.carte = carte;
    perdue = !carte;
    if (carte) manque.remove();
    else cadre.append(manque);
    // This class keeps the refresh away from the screen, even if the map is missing.
    cadre.classList.add("vue-carte");
    return carte;
  };
  let ouverture = ouvrir();
  const surCarte = async (dessiner: (carte: CarteOuverte) => void) => {
    if (perdue) ouverture = ouvrir();
    const carte = await ouverture;
    if (carte && carte === E.carte) dessiner(carte);
  };
  let couches: (() => void)[] = [];
  return {
    situer: (km, proches) =>
      void surCarte((carte) => {
        for (const retirer of couches) retirer();
        if (!E.position) carte.centrer(PLATEAU, km > 3 ? 12 : 14);
        // Shows the whole radius: in a closer view, most pins would be off the map.
        else if (proches.length) carte.cadrer(bords(E.position, km));
        couches = [
          carte.cercle(centre(), km * 1000),
          ...proches.map(({ etablissement: { nom, code }, position }) =>
            carte.epingle(position, nom || code),
          ),
        ];
      }),
    marquerIci: (position) =>
      void surCarte((carte) => {
        carte.centrer(position, 15);
        carte.repere(position, "Vous êtes ici");
      }),
  };
}
