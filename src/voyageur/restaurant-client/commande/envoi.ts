import { outils } from "../../../commun/coque.ts";
import { hexadecimal } from "../../../commun/hasard.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import type { LignePanier } from "../../../commun/restaurant/panier.ts";
import { type CommandeRestaurant, lireCommandes } from "../../../commun/serveur/commande.ts";
import type { Trace } from "../../../commun/tentative.ts";
import { RIEN_ENVOYE } from "../../../commun/textes.ts";
import type { Requete } from "../../../commun/une-fois.ts";
import { type PlatCarte, routeRestaurant } from "../donnees.ts";
import { routeCommandes } from "../suivi/liste.ts";
import type { Commencee } from "./commencee.ts";
import type { ModeService } from "./modes.ts";

const hasard = (): string => hexadecimal(10);

export interface Commande {
  mode: ModeService;
  table: string;
  lignes: LignePanier<PlatCarte>[];
}

/** An order that the kitchen has received, with what it contains. */
export interface CommandeEnvoyee {
  reference: string;
  commande: Commande;
}

const memesPlats = (recues: CommandeRestaurant["lignes"], lignes: Commande["lignes"]): boolean =>
  recues.length === lignes.length &&
  lignes.every(({ plat, quantite }) =>
    recues.some((recue) => recue.nom === plat.nom && recue.quantite === quantite),
  );

/**
 * How to find on the server an order whose answer was lost: by its dishes, among the orders that aren't in `connues`.
 * If `connues` is null, only `reconnaitre` can find the order, by its reference.
 */
function trace(
  code: string,
  connues: ReadonlySet<string> | null,
  commande: Commande,
): Trace<CommandeEnvoyee> {
  let listees: CommandeRestaurant[] = [];
  return {
    route: routeCommandes(code),
    trouver: (data) => {
      listees = lireCommandes(data) ?? [];
      const recue = listees.find(
        ({ reference, mode, lignes }) =>
          connues?.has(reference) === false &&
          mode === commande.mode.code &&
          memesPlats(lignes, commande.lignes),
      );
      return recue ? { reference: recue.reference, commande } : null;
    },
    reconnaitre: (data) => {
      const reference = texte(objet(data).reference);
      return listees.some((listee) => listee.reference === reference) ? { reference, commande } : null;
    },
  };
}

/** Sends an order to the kitchen. `conclure` shows the result. */
export function envoyerCommande(
  { code, page, tentative }: Commencee,
  commande: Commande,
  conclure: Requete<CommandeEnvoyee>["conclure"],
): void {
  const { mode, table, lignes } = commande;
  void outils().envoyerUneFois(tentative, {
    route: `${routeRestaurant(code)}/commandes`,
    corps: () => ({
      mode: mode.code,
      table: mode.code === "TABLE" ? table : null,
      lignes: lignes.map(({ plat, quantite }) => ({ article: plat.id, quantite })),
    }),
    conclure,
    cle: () => `rc-${hasard()}`,
    injoignable: RIEN_ENVOYE,
    refus: "La commande n’a pas pu être envoyée.",
    trace: trace(code, page?.commandes.connues() ?? null, commande),
  });
}
