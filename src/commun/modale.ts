import { laisserVoir, surGeste } from "./appui.ts";

const ATTEIGNABLES =
  "a[href], button:enabled, input:enabled, select:enabled, textarea:enabled, [tabindex='0']";

interface OptionsModale {
  /** Runs once, however it closes. */
  surFermeture?: () => void;
  /** It normally ends with its screen: true keeps it over the next one. */
  survivre?: boolean;
  /** Milliseconds that the veil takes to leave, wearing the class "ferme"; it goes at once by default. */
  sortie?: number;
  /** Takes the focus in place of the first control. */
  premier?: HTMLElement | null;
  /** Takes the focus back, in place of the element that had it. */
  retour?: HTMLElement;
  /** Any other key pressed while the dialog lies on top. */
  surTouche?: (evenement: KeyboardEvent) => void;
}

/** What lies on top: each layer opens after those that it covers. */
export const coucheDuDessus = (): Element | undefined =>
  Array.from(document.querySelectorAll('[aria-modal="true"]')).pop();

/** On the Tab key: from the last control of the layer the focus goes to its first, and back; from outside, into it. */
export function garderTab(couche: Element, evenement: KeyboardEvent): void {
  // A list that pills stand for keeps its place, but takes no focus.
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
 * Puts a veil holding a box over the page, as a modal dialog named by its title: the first control of the box takes the
 * focus (the box itself when no gesture opens it) and the Tab key stays inside; Escape, a tap on the veil or a change of
 * address closes it, and the focus goes back where it was. The live refresh waits meanwhile. Answers the closing.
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
    // What is leaving no longer holds anything back: the keys, the refresh, the readers.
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
    // Only what lies on top answers: another layer opened later has its own listener.
    if (coucheDuDessus() !== boite) return;
    if (evenement.key === "Escape") {
      evenement.preventDefault();
      evenement.stopImmediatePropagation();
      fermer();
    }
    if (evenement.key !== "Tab") return surTouche?.(evenement);
    garderTab(boite, evenement);
  };

  voile.append(boite);
  voile.addEventListener("click", ({ target }) => {
    if (target === voile) fermer();
  });
  // On the window, ahead of every handler of the page.
  addEventListener("keydown", clavier, true);
  if (!survivre) addEventListener("hashchange", quitter);
  document.body.append(voile);
  const demandee = surGeste();
  if (!demandee) laisserVoir(voile);
  const controle = demandee ? boite.querySelector<HTMLElement>(ATTEIGNABLES) : null;
  (premier ?? controle ?? boite).focus({ preventScroll: true });
  return fermer;
}
