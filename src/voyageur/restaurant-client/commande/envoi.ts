import { hexadecimal } from "../../../commun/hasard.ts";
import type { LignePanier } from "../../../commun/restaurant/panier.ts";
import { type CommandeRestaurant, lireCommandes } from "../../../commun/serveur/commande.ts";
import { envoyerUneFois, type Issue, type Tentative } from "../../../commun/une-fois.ts";
import type { PlatCarte } from "../donnees.ts";
import { routeCommandes } from "../suivi/liste.ts";
import type { ModeService } from "./modes.ts";

const hasard = (): string => hexadecimal(10);

export interface Commande {
  mode: ModeService;
  table: string;
  lignes: LignePanier<PlatCarte>[];
}

/** An order that the kitchen has, and what was asked in it. */
export interface CommandePartie {
  reference: string;
  partie: Commande;
}

const memesPlats = (recues: CommandeRestaurant["lignes"], lignes: Commande["lignes"]): boolean =>
  recues.length === lignes.length &&
  lignes.every(({ plat, quantite }) =>
    recues.some((recue) => recue.nom === plat.nom && recue.quantite === quantite),
  );

/** Sends an order; `connues` are those that the server listed before. */
export function envoyerCommande(
  tentative: Tentative<CommandePartie>,
  code: string,
  connues: ReadonlySet<string>,
  partie: Commande,
): Promise<Issue<CommandePartie>> {
  const { mode, table, lignes } = partie;
  return envoyerUneFois(tentative, {
    route: `clients/moi/restaurant/${encodeURIComponent(code)}/commandes`,
    corps: {
      mode: mode.code,
      table: mode.code === "TABLE" ? table : null,
      lignes: lignes.map(({ plat, quantite }) => ({ article: plat.id, quantite })),
    },
    cle: () => `rc-${hasard()}`,
    injoignable: "Serveur injoignable : rien n’a été envoyé.",
    refus: "La commande n’a pas pu être envoyée.",
    trace: {
      route: routeCommandes(code),
      trouver: (data) => {
        const recue = lireCommandes(data)?.find(
          (commande) =>
            !connues.has(commande.reference) &&
            commande.mode === mode.code &&
            memesPlats(commande.lignes, lignes),
        );
        return recue ? { reference: recue.reference, partie } : null;
      },
    },
  });
}
