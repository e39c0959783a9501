import { el, photo, phrase } from "../../../commun/elements.ts";
import { enAttente } from "../../../commun/remplir.ts";
import { compte, pluriel } from "../../../commun/typographie.ts";
import { entete, page } from "../cadre.ts";
import { cartesListe } from "../catalogue/carte.ts";
import { E } from "../etat.ts";
import { icone } from "../icones.ts";
import { exigerConnexion } from "../session/session.ts";

function aucunFavori(): HTMLElement {
  return el(
    "div",
    "etat-ecran",
    photo("images/etats/favoris.svg"),
    el("span", "pastille-ic", icone("coeur", 26)),
    el(
      "p",
      null,
      ...phrase("Aucun favori pour le moment : touchez le cœur d’un établissement pour l’ajouter."),
    ),
  );
}

/** The favourites as the account brought them, or as the last heart left them. */
export function ecranFavoris(): void {
  if (!exigerConnexion("#/favoris", "favori")) return;
  const { favoris } = E.listeFavoris;
  const titre = `${compte(favoris.length, "établissement")} ${pluriel(favoris.length, "favori")}`;
  const ecran = page("favoris");
  if (E.favorisAttendus && favoris.length === 0) {
    ecran.append(entete("Mes favoris"), enAttente());
    return;
  }
  const liste =
    favoris.length > 0 ? el("div", "qc-grille qc-favoris", ...cartesListe(ecran, favoris)) : aucunFavori();
  ecran.append(
    entete("Mes favoris"),
    el("div", "qc-resultats", el("h1", "qc-resultats-titre", titre), liste),
  );
}
