import type { Espace, Module } from "../../../../commun/espaces/catalogue.ts";
import type { IdEspace, IdModule } from "../../../../commun/espaces/cles.ts";
import { signaler } from "../../../../commun/signaler.ts";
import { APP_CLIENT } from "../../etat.ts";

/** A page, or part of one, that the workspace's own script draws. */
export interface EcranDedie<Sujet = void> {
  /** Message for the console when drawing fails. */
  panne: string;
  /** Returns nothing when a script that it needs is missing. */
  dessiner: (sujet: Sujet) => HTMLElement | null | undefined;
}

/** A page that isn't a module of the catalogue. */
export interface PageGestion extends EcranDedie {
  titre: string;
  type: string;
  /** Text shown in place of the page when drawing fails. */
  explication: string;
}

interface ModuleAccueil<E extends IdEspace> {
  id: IdModule<E>;
  /** Message for the console when drawing fails. */
  panne: string;
  /** Whether the scripts that the module needs are there. */
  pret: () => boolean;
}

type ParModule<E extends IdEspace, V> = Readonly<Partial<Record<IdModule<E>, V>>>;

/** Pages that a workspace draws itself; the engine draws all the others. */
export interface EcransEspace<E extends IdEspace = IdEspace> {
  accueil?: EcranDedie<Espace>;
  /** Module whose page is also the home page of the workspace. */
  moduleAccueil?: ModuleAccueil<E>;
  modules?: ParModule<E, EcranDedie<Module>>;
  /** Part drawn above a module's page. It is left out when drawing it fails. */
  avant?: ParModule<E, EcranDedie>;
  /** Finds a page that isn't a module, by what follows the workspace in the address. null: there is no such page. */
  page?: (segment: string, suite: readonly string[]) => PageGestion | null;
}

/** Thrown when a script that a page needs is missing. `essayer` doesn't log it, unlike other errors. */
export class ScriptAbsent extends Error {}

/** Whether a script's object is there, such as "QUORVEL_CAISSE". */
export const present = (nom: Extract<keyof Window, `QUORVEL_${string}`>): boolean => Boolean(window[nom]);

export function essayer<Sujet>(ecran: EcranDedie<Sujet> | undefined, sujet: Sujet): HTMLElement | null {
  try {
    return ecran?.dessiner(sujet) ?? null;
  } catch (erreur) {
    if (ecran && !(erreur instanceof ScriptAbsent)) signaler(ecran.panne, erreur);
    return null;
  }
}

/**
 * Draws a whole page with `essayer`. If this fails, the demonstration shows a plainer page, with invented data.
 * Travellers must not see invented data: for them, this function throws, and the page says that it can't be shown.
 */
export function essayerPage<Sujet>(ecran: EcranDedie<Sujet> | undefined, sujet: Sujet): HTMLElement | null {
  const page = essayer(ecran, sujet);
  if (APP_CLIENT && ecran && !page) throw new Error(ecran.panne);
  return page;
}
