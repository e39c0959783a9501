/** State of the refresh, which draws a hidden copy of the screen, then merges this copy into the page. */
export const VIE = {
  /** Number of server calls in flight, for the tests. A refresh counts the calls of its own `Passe` instead. */
  enVol: 0,
  /** Number of writes in flight. A refresh waits for them, since its hidden copy may not show their effect. */
  ecritures: 0,
  /** Number of the current rebuild. It goes up when one starts and when one is cancelled. */
  jeton: 0,
  /** The content area on the page, while its hidden copy is being drawn. null: no rebuild is under way. */
  vrai: null as HTMLElement | null,
  /** The hidden copy being drawn. null: no rebuild is under way. */
  tmp: null as HTMLElement | null,
  /** The last address that the router handled. */
  dernier: "",
  /** The day on which the screen shown was drawn, as an ISO date. */
  jour: "",
  /** The pending timer of `vieApresAction` and `vieRedessiner`. */
  action: 0,
  /** The pending timer of the next retry after a failure. 0: none. */
  reprise: 0,
  /** When the page was last touched or typed in, by `performance.now()`: the phone's clock may be changed. */
  toucher: 0,
  /** True while merging a screen that the traveller asked for again: what was typed in its forms is dropped. */
  formes: false,
};

/** The area that screens are drawn into: the hidden copy, if a refresh is drawing one, or else the page's own. */
export function contenu(): HTMLElement {
  const zone = VIE.tmp ?? document.getElementById("app");
  if (!zone) throw new Error("La page n’a pas de zone de contenu.");
  return zone;
}
