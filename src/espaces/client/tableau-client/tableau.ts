import { construire } from "./accueil/accueil.ts";
import { calculer } from "./figures.ts";
import { montantsResa } from "./montants.ts";
import { hotelsFrequentes } from "./profil/hotels.ts";
import { construireProfil } from "./profil/profil.ts";
import { reclamationsGerant } from "./reclamations/liste.ts";
import { construireReclamation } from "./reclamations/page.ts";
import { construireReservations } from "./reservations/page.ts";
import { construireRestaurant } from "./restaurant/page.ts";
import { MOTIFS_RECLAMATION, PERIODES } from "./vocabulaire.ts";

/** Published functions of "Mon espace". Keep those without a caller here: other scripts may use them. */
export const tableauClient = () => ({
  calculer,
  construire,
  periodes: PERIODES,
  construireProfil,
  hotelsFrequentes,
  construireReservations,
  montantsResa,
  construireRestaurant,
  construireReclamation,
  reclamationsGerant,
  motifsReclamation: MOTIFS_RECLAMATION,
});
