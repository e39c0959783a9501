import type { ContexteGestionCaisse } from "../../../../commun/espaces/contexte.ts";
import type { IdPage, PageCaisse } from "../modele/vocabulaire.ts";
import { construireChiffre } from "./caisses/chiffre.ts";
import { construireClotures } from "./caisses/clotures.ts";
import { construireCaisses } from "./caisses/liste.ts";
import { construireRecettes } from "./caisses/recettes.ts";
import { construireFinance } from "./finance/finance.ts";
import { construireMouvements } from "./finance/mouvements.ts";
import { construireHistorique } from "./historique/liste.ts";
import { compacterPage } from "./kit/compacter.ts";
import { construireDecaissements, construireEntrees } from "./operations/configurations.ts";
import { construireDetail } from "./paiements/detail.ts";
import { construireEncaissements } from "./paiements/liste.ts";
import { construireRapports } from "./rapports/rapports.ts";

type Constructeur = (ctx: ContexteGestionCaisse, page: PageCaisse, parametre: string | null) => HTMLElement;

const CONSTRUCTEURS: Readonly<Record<IdPage, Constructeur>> = {
  chiffre: construireChiffre,
  caisses: construireCaisses,
  recettes: construireRecettes,
  rapports: construireRapports,
  historique: construireHistorique,
  cloture: construireClotures,
  entrees: construireEntrees,
  decaissements: construireDecaissements,
  finance: construireFinance,
  mouvements: construireMouvements,
  encaissements: construireEncaissements,
  detail: construireDetail,
};

/** Builds a management page of the cash desk. All of them are read-only. */
export function construirePage(
  ctx: ContexteGestionCaisse,
  page: PageCaisse,
  parametre: string | null,
): HTMLElement {
  return compacterPage(ctx, page.id, CONSTRUCTEURS[page.id](ctx, page, parametre));
}
