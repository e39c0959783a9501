import { adresseEtablissement } from "../../../../commun/adresse.ts";
import { pourVoyageur } from "../../../../commun/configuration.ts";
import { bouton, el, lien, photo, phrase } from "../../../../commun/elements.ts";
import { fiche } from "../../../../commun/fiche.ts";
import { NON_DISPONIBLE } from "../../../../commun/textes.ts";
import { joindre } from "../../../../commun/typographie.ts";
import type { HotelClient } from "../../demo-client/publie.ts";
import type { VueAccueil } from "../vue.ts";

function ouvrirFiche({ ctx }: VueAccueil, hotel: HotelClient): void {
  const reserver = lien(
    pourVoyageur() ? adresseEtablissement(hotel.id) : `#/e/client/recherche/${encodeURIComponent(hotel.id)}`,
    "bouton tb-profil-lien-fiche",
    "Réserver dans cet établissement",
  );
  reserver.id = "client-favori-reserver";
  ctx.fenetre(hotel.nom, [
    fiche(
      [
        ["Établissement", hotel.nom],
        ["Type", hotel.type || "Hôtel"],
        ["Commune", hotel.commune ?? ""],
        [pourVoyageur() ? "Pays" : "Ville", hotel.ville ?? ""],
        ["Arrivée à partir de", hotel.heureArrivee ?? ""],
        ["Départ avant", hotel.heureDepart ?? ""],
        ["Types de chambre", hotel.chambres.join(", ")],
      ],
      "fiche",
    ),
    ...(pourVoyageur() ? [] : [el("p", "dialogue-note", "Fiche de démonstration : données fictives.")]),
    reserver,
  ]);
}

function carte(vue: VueAccueil, hotel: HotelClient): HTMLElement {
  const { id, nom, commune, ville, type } = hotel;
  const image = photo(hotel.image || hotel.illustration || `images/hotels/${id}.svg`, "tb-favori-image");
  image.width = 240;
  image.height = 150;
  const element = bouton("", "tb-favori", () => ouvrirFiche(vue, hotel));
  element.append(
    image,
    el("span", "tb-favori-nom", ...phrase(nom)),
    el("span", "tb-favori-lieu", ...phrase(joindre(commune, ville))),
    el("span", "tb-favori-type", type || "Hôtel"),
  );
  element.dataset.hotel = id;
  element.setAttribute("aria-label", `${[nom, commune, ville].filter(Boolean).join(", ")} : ouvrir la fiche`);
  element.setAttribute("aria-haspopup", "dialog");
  return el("li", null, element);
}

export function favoris(vue: VueAccueil): HTMLElement[] {
  const { C, ctx } = vue;
  const titre = ctx.UI.sectionTitre("Mes établissements favoris", "lit");
  const hotels = C.favoris.flatMap((favori) => C.hotels.find(({ id }) => id === favori) ?? []);
  if (hotels.length === 0) {
    const aucun = C.favorisAttendus ? NON_DISPONIBLE : "Aucun établissement favori pour le moment.";
    return [titre, el("p", "dialogue-note", aucun)];
  }
  const carrousel = el("ul", "tb-favoris", ...hotels.map((hotel) => carte(vue, hotel)));
  carrousel.id = "client-favoris";
  carrousel.setAttribute("aria-label", "Mes établissements favoris");
  return [titre, carrousel];
}
