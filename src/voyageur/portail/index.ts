import { veillerSurLesPieces } from "../../commun/pieces.ts";
import { accueil, recherche } from "./accueil/accueil.ts";
import { carteHotel } from "./cartes/hotel.ts";
import { carrouselPhotos } from "./fiche/carrousel.ts";
import { chambresFiche } from "./fiche/chambres.ts";
import { finaliserFiche } from "./fiche/finaliser.ts";
import "./publie.ts";
import { assistantRecherche } from "./recherche/guide.ts";
import { suggestions } from "./recherche/suggestions.ts";
import { route } from "./route.ts";
import { vitrineHotel } from "./vitrine/hotel.ts";
import { sectionVitrine } from "./vitrine/section.ts";
import { vitrineVille } from "./vitrine/ville.ts";
import { weekEnd } from "./vitrine/week-end.ts";

window.QUORVEL_PORTAIL = {
  accueil,
  route,
  suggestions,
  recherche,
  carteHotel,
  vitrine: { ville: vitrineVille, hotel: vitrineHotel, section: sectionVitrine, weekEnd },
  carrouselPhotos,
  chambresFiche,
  finaliserFiche,
  assistantRecherche,
};

veillerSurLesPieces();
