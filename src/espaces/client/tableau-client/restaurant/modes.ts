import type { LieuLivraison } from "../../../cuisine/demo-cuisine/publie.ts";
import type { ReservationCalculee } from "../publie.ts";

/** A way to serve the order. `table` is the table number that the traveller typed. */
export interface ModeService {
  code: "Chambre" | "Emporter" | "Table";
  libelle: string;
  titre: string;
  sousTitre: string;
  /** Place named in messages: "sur place, table 12". */
  place: (table: string) => string;
  lieu: (table: string) => LieuLivraison;
  reglement: string;
}

const AU_RESTAURANT = "le règlement se fait au restaurant.";

const EMPORTER: ModeService = {
  code: "Emporter",
  libelle: "À emporter",
  titre: "À emporter",
  sousTitre: "Retrait au comptoir du restaurant dès que la commande est prête",
  place: () => "à emporter (retrait au restaurant)",
  lieu: () => ({ type: "Directe", mode: "À emporter" }),
  reglement: AU_RESTAURANT,
};

const SUR_PLACE: ModeService = {
  code: "Table",
  libelle: "Sur place",
  titre: "Sur place",
  sousTitre: "Servi à votre table au restaurant",
  place: (table) => `sur place, table ${table}`,
  lieu: (numero) => ({ type: "Table", numero }),
  reglement: AU_RESTAURANT,
};

/** Ways to serve an order now. The first one is selected when the page opens. */
export function modesOfferts(sejour: ReservationCalculee | null): [ModeService, ...ModeService[]] {
  const numero = sejour?.numeroChambre;
  if (!sejour || !numero) return [EMPORTER, SUR_PLACE];
  const enChambre: ModeService = {
    code: "Chambre",
    libelle: `En chambre ${numero}`,
    titre: `Livraison en chambre ${numero}`,
    sousTitre: `${sejour.hotelNom} · séjour ${sejour.ref}`,
    place: () => `livraison en chambre ${numero}`,
    lieu: () => ({ type: "Chambre", numero }),
    reglement: "le montant sera porté sur la note de la chambre.",
  };
  return [enChambre, EMPORTER, SUR_PLACE];
}
