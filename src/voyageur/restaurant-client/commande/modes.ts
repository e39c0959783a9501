import type { CommandeRestaurant } from "../../../commun/serveur/commande.ts";
import type { ModesService } from "../donnees.ts";

export interface ModeService {
  code: CommandeRestaurant["mode"];
  bouton: string;
  sousTitre: string;
  /** Where the order goes, on the ticket and once it is sent. */
  lieu: (table: string) => string;
}

const EMPORTER: ModeService = {
  code: "EMPORTER",
  bouton: "À emporter",
  sousTitre: "Retrait au comptoir dès que la commande est prête",
  lieu: () => "à emporter (retrait au restaurant)",
};

const SUR_PLACE: ModeService = {
  code: "TABLE",
  bouton: "Sur place",
  sousTitre: "Servi à votre table",
  lieu: (table) => `sur place, table ${table}`,
};

const enChambre = (chambre: string): ModeService => ({
  code: "CHAMBRE",
  bouton: `En chambre ${chambre}`,
  sousTitre: `Livraison dans votre chambre ${chambre}`,
  lieu: () => `livraison en chambre ${chambre}`,
});

/** The ways to be served here and now; the first is the one shown when the page opens. */
export function modesOfferts({ chambre, tables }: ModesService): [ModeService, ...ModeService[]] {
  const surPlace = tables.length > 0 ? [SUR_PLACE] : [];
  return chambre ? [enChambre(chambre), EMPORTER, ...surPlace] : [EMPORTER, ...surPlace];
}
