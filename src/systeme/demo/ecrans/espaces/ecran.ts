import type { Espace, Module } from "../../../../commun/espaces/catalogue.ts";
import type { IdEspace, IdModule } from "../../../../commun/espaces/cles.ts";
import { signaler } from "../../../../commun/signaler.ts";
import { APP_CLIENT } from "../../etat.ts";

/** Something that a space's own script draws. */
export interface EcranDedie<Sujet = void> {
  /** What the console says when it fails: something plainer takes its place. */
  panne: string;
  /** Nothing when a script that it needs is missing. */
  dessiner: (sujet: Sujet) => HTMLElement | null | undefined;
}

/** A page that isn't a module of the catalogue. */
export interface PageGestion extends EcranDedie {
  titre: string;
  type: string;
  /** Said in its place when it fails. */
  explication: string;
}

interface ModuleAccueil<E extends IdEspace> {
  id: IdModule<E>;
  /** What the console says when it fails. */
  panne: string;
  /** Whether the scripts that it needs are there. */
  pret: () => boolean;
}

type ParModule<E extends IdEspace, V> = Readonly<Partial<Record<IdModule<E>, V>>>;

/** What the engine asks of a space's scripts. */
export interface EcransEspace<E extends IdEspace = IdEspace> {
  accueil?: EcranDedie<Espace>;
  /** Its home is the whole screen of one of its modules. */
  moduleAccueil?: ModuleAccueil<E>;
  modules?: ParModule<E, EcranDedie<Module>>;
  /** Stands above a module's page, which does without it when it fails. */
  avant?: ParModule<E, EcranDedie>;
  /** By what follows the space in the address. */
  page?: (segment: string, suite: readonly string[]) => PageGestion | null;
}

/** A script that the screen can't do without is missing: something plainer stands in, and there is no fault to tell. */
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
 * The same for a whole page. In the demonstration something plainer takes its place, made of fictitious records:
 * travellers are told instead that theirs can't be shown.
 */
export function essayerPage<Sujet>(ecran: EcranDedie<Sujet> | undefined, sujet: Sujet): HTMLElement | null {
  const page = essayer(ecran, sujet);
  if (APP_CLIENT && ecran && !page) throw new Error(ecran.panne);
  return page;
}
