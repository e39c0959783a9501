import { laisserVoir, surGeste } from "./appui.ts";

const ATTEIGNABLES =
  "a[href], button:enabled, input:enabled, select:enabled, textarea:enabled, [tabindex='0']";

export interface OptionsModale {
  /** Runs once when the window closes, for whatever reason. */
  surFermeture?: () => void;
  /** true: the window stays open when the address changes. By default, it closes. */
  survivre?: boolean;
  /** Milliseconds that the closing animation takes (class "ferme"). Absent: the window disappears at once. */
  sortie?: number;
  /** Element that gets the focus when the window opens, instead of its first control. */
  premier?: HTMLElement | null;
  /** Element that gets the focus when the window closes, instead of the one that had it before. */
  retour?: HTMLElement;
  /** Called for every key but Escape and Tab, while no other window covers this one. */
  surTouche?: (evenement: KeyboardEvent) => void;
}

/** Returns the window that covers all others, if one is open: it comes last in the page. */
export const coucheDuDessus = (): Element | undefined =>
  Array.from(document.querySelectorAll('[aria-modal="true"]')).pop();

/** Keeps the Tab key inside a window: after its last control comes the first, and before the first the last. */
export function garderTab(couche: Element, evenement: KeyboardEvent): void {
  // Leaves out hidden controls, and lists replaced by pills: their `tabIndex` is -1.
  const controles = Array.from(couche.querySelectorAll<HTMLElement>(ATTEIGNABLES)).filter(
    (controle) => controle.tabIndex >= 0 && controle.getClientRects().length > 0,
  );
  const { shiftKey: arriere } = evenement;
  const cote = arriere ? Node.DOCUMENT_POSITION_PRECEDING : Node.DOCUMENT_POSITION_FOLLOWING;
  const actif = document.activeElement;
  const reste = (controle: Element) => ((actif?.compareDocumentPosition(controle) ?? 0) & cote) !== 0;
  if (couche.contains(actif) && controles.some(reste)) return;
  evenement.preventDefault();
  controles[arriere ? controles.length - 1 : 0]?.focus();
}

/**
 * Opens `boite` as a modal window over `voile`, which covers the page. The window's first control gets the focus, or
 * the window itself if no tap or key opened it. Escape, a tap beside the window or a new address closes it, and the
 * focus goes back. The automatic refresh waits until then. Returns the function that closes the window.
 */
export function ouvrirModale(
  voile: HTMLElement,
  boite: HTMLElement,
  titre: HTMLElement,
  { surFermeture, survivre = false, sortie = 0, premier, retour, surTouche }: OptionsModale = {},
): (rendreFocus?: boolean) => void {
  const avant = retour ?? document.activeElement;
  titre.id ||= `modale-${Math.random().toString(36).slice(2)}`;
  boite.setAttribute("role", "dialog");
  boite.setAttribute("aria-modal", "true");
  boite.setAttribute("aria-labelledby", titre.id);
  boite.tabIndex = -1;

  let ferme = false;
  const fermer = (rendreFocus = true) => {
    if (ferme) return;
    ferme = true;
    // A window that is fading out no longer blocks the keys, the refresh or screen readers.
    boite.removeAttribute("aria-modal");
    voile.classList.add("ferme");
    voile.setAttribute("aria-hidden", "true");
    if (sortie) setTimeout(() => voile.remove(), sortie);
    else voile.remove();
    removeEventListener("hashchange", quitter);
    removeEventListener("keydown", clavier, true);
    if (rendreFocus && avant instanceof HTMLElement && avant.isConnected) {
      avant.focus({ preventScroll: true });
    }
    surFermeture?.();
  };
  const quitter = () => fermer();
  const clavier = (evenement: KeyboardEvent) => {
    // Only the window on top reacts. One that was opened later has its own listener.
    if (coucheDuDessus() !== boite) return;
    if (evenement.key === "Escape") {
      evenement.preventDefault();
      evenement.stopImmediatePropagation();
      fermer();
    } else if (evenement.key === "Tab") garderTab(boite, evenement);
    else surTouche?.(evenement);
  };

  voile.append(boite);
  voile.addEventListener("click", ({ target }) => {
    if (target === voile) fermer();
  });
  // On `window`, to run before all other handlers of the page.
  addEventListener("keydown", clavier, true);
  if (!survivre) addEventListener("hashchange", quitter);
  document.body.append(voile);
  const demandee = surGeste();
  if (!demandee) laisserVoir(voile);
  const controle = demandee ? boite.querySelector<HTMLElement>(ATTEIGNABLES) : null;
  (premier ?? controle ?? boite).focus({ preventScroll: true });
  return fermer;
}
