import { el, photo } from "../../../commun/elements.ts";
import { remplir } from "../../../commun/remplir.ts";
import { compte, pluriel } from "../../../commun/typographie.ts";
import { entete, page } from "../cadre.ts";
import { cartesListe } from "../catalogue/carte.ts";
import { FAVORIS, retenirFavoris } from "../catalogue/favoris.ts";
import { E } from "../etat.ts";
import { icone } from "../icones.ts";
import { exigerConnexion } from "../session/session.ts";

function aucunFavori(): HTMLElement {
  return el(
    "div",
    "etat-ecran",
    photo("images/etats/favoris.svg"),
    el("span", "pastille-ic", icone("coeur", 26)),
    el("p", null, "Aucun favori pour le moment : touchez le cœur d’un établissement pour l’ajouter."),
  );
}

function dessiner(zone: HTMLElement): void {
  const { favoris } = E.listeFavoris;
  const titre = `${compte(favoris.length, "établissement")} ${pluriel(favoris.length, "favori")}`;
  zone.append(
    el("h1", "qc-resultats-titre", titre),
    favoris.length > 0 ? el("div", "qc-grille qc-favoris", ...cartesListe(zone, favoris)) : aucunFavori(),
  );
}

/**
 * Shows the favourites that the application already holds. It asks the server only if they didn't come with the
 * account.
 */
export function ecranFavoris(): void {
  if (!exigerConnexion("#/favoris", "favori")) return;
  const zone = el("div", "qc-resultats");
  page("favoris").append(entete("Mes favoris"), zone);
  if (!E.favorisAttendus) return dessiner(zone);
  remplir(zone, { route: FAVORIS, lire: retenirFavoris, dessiner, indisponible: "Favoris indisponibles." });
}
