/**
 * Helpers for screens that the automatic refresh draws again. The refresh draws a hidden copy of the screen, then
 * merges this copy into the page: of each pair of elements, one stays and the other goes. The properties below are set
 * on the elements, because each script of the page has its own copy of this file.
 */
declare global {
  interface Element {
    /** Set on an element that a merge has removed: the element that stays in its place. */
    quorvelSuite?: Element;
    /** Set on the content area and on its copies: the traveller's visit to this address. */
    quorvelVisite?: Visite;
    /** Set on a part that updates itself, and on its copy: see `rendreAutonome`. */
    quorvelAutonome?: boolean;
    /** Set on a part that the server fills: `performance.now()` when its content was asked for. */
    quorvelDemandee?: number;
    /**
     * Set on a part that the server failed or refused to fill, except after a 404. If a refresh brings such a part, the
     * page keeps the older one.
     */
    quorvelRefusee?: boolean;
  }
}

export interface Visite {
  adresse?: string;
  /** The screen needs a session. */
  privee?: boolean;
  /** The traveller has touched or typed something on the screen. */
  entamee?: boolean;
  /** The traveller has typed something on the screen, even if they have erased it since. */
  ecrite?: boolean;
  /** The session ended on this screen, and the traveller has signed in again. */
  reconnecte?: boolean;
}

function memeSorte<T extends Element>(modele: T, autre: Element): autre is T {
  return autre.nodeName === modele.nodeName;
}

/**
 * Returns the element now on the page in place of this one, which a refresh may have replaced. null: the traveller has
 * left its screen. Call it before you write on the screen from a tap, a timer or a late answer.
 */
export function vivant<T extends Element>(element: T): T | null {
  let dernier: Element = element;
  while (dernier.quorvelSuite) dernier = dernier.quorvelSuite;
  return dernier.isConnected && memeSorte(element, dernier) ? dernier : null;
}

/**
 * Whether an element is in the hidden copy that the refresh draws, not on the page. Use it to skip what a copy doesn't
 * need, such as a measure or a new request. Add the element to its screen first: otherwise it counts as a copy.
 */
export function estCopie(element: Element): boolean {
  return element.closest("#app") === null;
}

/**
 * Makes the refresh leave a part of the screen as it is. For a part that updates itself, as the chat does. Call it on
 * the hidden copy too, which may stay empty.
 */
export function rendreAutonome(partie: Element): void {
  partie.quorvelAutonome = true;
}

/** Returns the traveller's visit to the address whose screen contains `zone`. */
export function visiteDe(zone: Element): Visite {
  let racine = zone;
  while (!racine.quorvelVisite && racine.parentElement) racine = racine.parentElement;
  racine.quorvelVisite ??= {};
  return racine.quorvelVisite;
}

/**
 * Returns true, once, after the session has ended on this screen and the traveller has signed in again. Say then that
 * nothing was sent.
 */
export function prendreReconnexion(zone: Element): boolean {
  const visite = visiteDe(zone);
  const { reconnecte = false } = visite;
  visite.reconnecte = false;
  return reconnecte;
}

/**
 * An `EtatVisite` keeps the user's choices on a screen, such as filters, until the user leaves the screen's address.
 * The page and the hidden copies that the refresh draws share these choices. The choices also survive the end of the
 * session, if the same account signs in again. In the staff's workspaces, the choices are still there when the user
 * comes back from a page opened from this one.
 */
export class EtatVisite<T> {
  readonly #etats = new WeakMap<object, T>();
  readonly #naissance: () => T;

  constructor(naissance: () => T) {
    this.#naissance = naissance;
  }

  /** Returns the state of the screen that contains `zone`. */
  de(zone: Element): T {
    const visite = visiteDe(zone);
    const etat = this.#etats.get(visite) ?? this.#naissance();
    this.#etats.set(visite, etat);
    return etat;
  }

  /** State of the page that is shown or being drawn. Use it while your element isn't on its screen yet. */
  get courant(): T {
    return this.de(document.getElementById("app") ?? document.body);
  }
}
