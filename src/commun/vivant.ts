/**
 * What a screen's author needs to live with the refresh, which rebuilds the shown screen out of sight
 * and merges the copy into it: until then two copies of every element exist, and afterwards one of each
 * pair is gone. The scripts share nothing but the nodes themselves, so what they must agree on hangs there.
 */
declare global {
  interface Element {
    /** After a merge, on the counterpart that went: the one that stays. */
    quorvelSuite?: Element;
    /** On the content area and on its copies: the traveller's visit to this address. */
    quorvelVisite?: Visite;
    /** On the shown part and on its copy: this part keeps itself up to date. */
    quorvelAutonome?: boolean;
    /** On a part that the server fills: when what it shows was asked for, in the page's own time. */
    quorvelDemandee?: number;
    /** On a part that the server refused to fill. */
    quorvelRefusee?: boolean;
  }
}

export interface Visite {
  adresse?: string;
  /** Its screen needs a session. */
  privee?: boolean;
  /** The traveller has touched or typed something there. */
  entamee?: boolean;
  /** They have typed something there, even if they have erased it since. */
  ecrite?: boolean;
  /** The session ended there, and has been opened again since. */
  reconnecte?: boolean;
}

function memeSorte<T extends Element>(modele: T, autre: Element): autre is T {
  return autre.nodeName === modele.nodeName;
}

/**
 * The element that stands on the page in place of this one (itself, mostly), or null once its screen is gone.
 * Ask for it before writing from a tap, a timer or a late reply.
 */
export function vivant<T extends Element>(element: T): T | null {
  let dernier: Element = element;
  while (dernier.quorvelSuite) dernier = dernier.quorvelSuite;
  return dernier.isConnected && memeSorte(element, dernier) ? dernier : null;
}

/** Whether this element belongs to a copy that the refresh draws out of sight. */
export function estCopie(element: Element): boolean {
  return element.closest("#app") === null;
}

/**
 * For a part that shows what the phone itself holds, and follows it: a refresh has nothing to bring to it, and
 * leaves it as it stands. Its copy is marked too, and may stay empty.
 */
export function rendreAutonome(partie: Element): void {
  partie.quorvelAutonome = true;
}

/** `zone` is any element that already stands inside the screen. */
export function visiteDe(zone: Element): Visite {
  let racine = zone;
  while (!racine.quorvelVisite && racine.parentElement) racine = racine.parentElement;
  racine.quorvelVisite ??= {};
  return racine.quorvelVisite;
}

/** Whether the traveller has just signed in again after the session ended on this screen. Told once. */
export function estReconnecte(zone: Element): boolean {
  const visite = visiteDe(zone);
  const { reconnecte = false } = visite;
  visite.reconnecte = false;
  return reconnecte;
}

/**
 * A screen's working state: one record per visit to an address, shared by the shown screen and its rebuilt
 * copies, so that a copy is born in the same state. It ends when the traveller leaves the address, unless it is for
 * a sign-in that the end of a session asks for.
 */
export class EtatVisite<T> {
  readonly #etats = new WeakMap<object, T>();
  readonly #naissance: () => T;

  constructor(naissance: () => T) {
    this.#naissance = naissance;
  }

  /** `zone` is any element that already stands inside the screen. */
  de(zone: Element): T {
    const visite = visiteDe(zone);
    const etat = this.#etats.get(visite) ?? this.#naissance();
    this.#etats.set(visite, etat);
    return etat;
  }

  /** For what is built before it stands inside its screen: of the page shown, or being drawn. */
  get courant(): T {
    return this.de(document.getElementById("app") ?? document.body);
  }
}
