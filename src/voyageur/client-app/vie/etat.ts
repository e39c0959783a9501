/** The state of the live refresh. */
export const VIE = {
  /** Number of server calls in flight. Only tests read it: a copy waits for the calls of its own `Passe`. */
  enVol: 0,
  /** Number of writes in flight. A copy waits for them before it is merged, since what they change isn't known yet. */
  ecritures: 0,
  /** Number of the current rebuild. It goes up when one starts and when one is cancelled. */
  jeton: 0,
  /** The content area on the page, while its copy is being drawn. null: no rebuild is under way. */
  vrai: null as HTMLElement | null,
  /** The copy being drawn. null: no rebuild is under way. */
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

/** The area that screens are drawn into: the page's own, or the copy while one is being drawn. */
export function contenu(): HTMLElement {
  const zone = VIE.tmp ?? VIE.vrai ?? document.getElementById("app");
  if (!zone) throw new Error("La page n’a pas de zone de contenu.");
  return zone;
}
