import type { CommandeRestaurant } from "../../../commun/serveur/commande.ts";
import type { ModesService } from "../donnees.ts";

export interface ModeService {
  code: CommandeRestaurant["mode"];
  bouton: string;
  sousTitre: string;
  /** Says where the order goes, on the ticket and in the success message. */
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

/** Returns the possible ways to be served. The first one is the default. */
export function modesOfferts({ chambre, tables }: ModesService): [ModeService, ...ModeService[]] {
  const surPlace = tables.length > 0 ? [SUR_PLACE] : [];
  return chambre ? [enChambre(chambre), EMPORTER, ...surPlace] : [EMPORTER, ...surPlace];
}
