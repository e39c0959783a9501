/** The state of the live refresh. */
export const VIE = {
  /**
   * Server calls in flight, whoever makes them. Only tests read it: a copy waits for its own calls alone, the `enVol` of
   * its `Passe`.
   */
  enVol: 0,
  /** The writes among them: what they change isn't known before they end, so no copy takes the screen's place. */
  ecritures: 0,
  /** Generation of rebuilds: raised when one starts and when one is cancelled. */
  jeton: 0,
  /** While a rebuild is under way, the real content area, set aside. */
  vrai: null as HTMLElement | null,
  /** While a rebuild is under way, the copy being drawn. */
  tmp: null as HTMLElement | null,
  /** The last address that the router handled. */
  dernier: "",
  /** The day on which what is shown was drawn. */
  jour: "",
  /** The pending timer of the refresh after a write. */
  action: 0,
  /** The pending timer of what is asked for again after a failure. */
  reprise: 0,
  /** When the page was last touched or typed in, in the page's own time: the phone's clock may be set anew. */
  toucher: 0,
  /** During a merge only: forms are replaced whole. */
  formes: false,
};

/** The area that screens are drawn into: the page's own, or the copy while one is being drawn. */
export function contenu(): HTMLElement {
  const zone = VIE.tmp ?? VIE.vrai ?? document.getElementById("app");
  if (!zone) throw new Error("La page n’a pas de zone de contenu.");
  return zone;
}
