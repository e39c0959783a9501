import type { ContexteGestionCaisse } from "../../../../commun/espaces/contexte.ts";
import type { PageCaisse } from "../../../../commun/espaces/ecrans.ts";
import { construireHistorique } from "./historique/liste.ts";
import { repliable } from "./kit/repliable.ts";
import { construireDetail } from "./paiements/detail.ts";
import { construireEncaissements } from "./paiements/liste.ts";
import { construireRapports } from "./rapports/rapports.ts";

type Constructeur = (ctx: ContexteGestionCaisse, page: PageCaisse, parametre: string | null) => HTMLElement;

const CONSTRUCTEURS: Readonly<Record<string, Constructeur>> = {
  encaissements: construireEncaissements,
  detail: construireDetail,
  historique: construireHistorique,
  rapports: construireRapports,
};

/** The pages whose panels fold, and how many of the first ones stay open. */
const PREMIER_OUVERT: Readonly<Partial<Record<string, number>>> = {
  finance: 0,
  mouvements: 1,
  chiffre: 1,
  cloture: 2,
};

export function compacterPage(ctx: ContexteGestionCaisse, id: string, racine: HTMLElement): HTMLElement {
  const ouverts = PREMIER_OUVERT[id];
  if (ouverts === undefined) return racine;
  const panneaux = racine.querySelectorAll<HTMLElement>(":scope > .tb-panneau:not(.tb-caisse-repli)");
  for (const [rang, panneau] of panneaux.entries()) repliable(ctx, panneau, { ouvert: rang < ouverts });
  return racine;
}

/** A management page of the cash desk: one shows, none changes anything. */
export function construirePage(
  ctx: ContexteGestionCaisse,
  page: PageCaisse,
  parametre: string | null,
): HTMLElement {
  const construire = CONSTRUCTEURS[page.id];
  if (!construire) throw new Error(`page sans écran : ${page.id}`);
  return compacterPage(ctx, page.id, construire(ctx, page, parametre));
}
