import type { ContexteGestionCaisse } from "../../../../commun/espaces/contexte.ts";
import type { PageCaisse } from "../../../../commun/espaces/ecrans.ts";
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

const CONSTRUCTEURS: Readonly<Partial<Record<string, Constructeur>>> = {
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

/** A management page of the cash desk: it shows, and changes nothing. */
export function construirePage(
  ctx: ContexteGestionCaisse,
  page: PageCaisse,
  parametre: string | null,
): HTMLElement {
  const construire = CONSTRUCTEURS[page.id];
  if (!construire) throw new Error(`page sans écran : ${page.id}`);
  return compacterPage(ctx, page.id, construire(ctx, page, parametre));
}
