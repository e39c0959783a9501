import { el, photo, phrase } from "../../../commun/elements.ts";
import { compte, pluriel } from "../../../commun/typographie.ts";
import { entete, page } from "../cadre.ts";
import { carteEtablissement } from "../catalogue/carte.ts";
import { E } from "../etat.ts";
import { icone } from "../icones.ts";
import { exigerConnexion } from "../session/session.ts";

function aucunFavori(): HTMLElement {
  const vide = el("div", "etat-ecran");
  const pastille = el("span", "pastille-ic");
  pastille.append(icone("coeur", 26));
  const texte = el("p");
  texte.append(...phrase("Aucun favori pour le moment : touchez le cœur d’un établissement pour l’ajouter."));
  vide.append(photo("images/etats/favoris.svg"), pastille, texte);
  return vide;
}

/** The favourites as the account brought them, or as the last heart left them. */
export function ecranFavoris(): void {
  if (!exigerConnexion("#/favoris", "favori")) return;
  const { favoris } = E.listeFavoris;
  const zone = el("div", "qc-resultats");
  const titre = `${compte(favoris.length, "établissement")} ${pluriel(favoris.length, "favori")}`;
  zone.append(el("h1", "qc-resultats-titre", titre));
  page("favoris").append(entete("Mes favoris"), zone);
  if (favoris.length === 0) {
    zone.append(aucunFavori());
    return;
  }
  const portail = window.QUORVEL_PORTAIL;
  const grille = el("div", "qc-grille qc-favoris");
  grille.append(
    ...favoris.map((etablissement, rang) =>
      portail ? portail.carteHotel(etablissement, rang, "liste") : carteEtablissement(etablissement, rang),
    ),
  );
  zone.append(grille);
}
