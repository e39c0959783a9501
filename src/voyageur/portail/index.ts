import { carteHotel } from "./cartes/hotel.ts";
import { carrouselPhotos } from "./fiche/carrousel.ts";
import { chambresFiche } from "./fiche/chambres.ts";
import { finaliserFiche } from "./fiche/finaliser.ts";
import { assistantRecherche } from "./recherche/assistant.ts";
import { suggestions } from "./recherche/suggestions.ts";
import { vitrineHotel } from "./vitrine/hotel.ts";
import { sectionVitrine } from "./vitrine/section.ts";
import { vitrineVille } from "./vitrine/ville.ts";
import { weekEnd } from "./vitrine/week-end.ts";
import "./publie.ts";

const rien = () => {};
window.QUORVEL_PORTAIL = {
  accueil: (_z, repli) => repli?.(),
  route: rien,
  suggestions,
  recherche: rien,
  carteHotel,
  vitrine: { ville: vitrineVille, hotel: vitrineHotel, section: sectionVitrine, weekEnd },
  carrouselPhotos,
  chambresFiche,
  finaliserFiche,
  assistantRecherche,
};
