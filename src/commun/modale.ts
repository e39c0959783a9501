let rang = 0;

const ATTEIGNABLES =
  "a[href], button:not([disabled]), input:not([disabled]), select, textarea, [tabindex='0']";

export interface OptionsModale {
  /** Runs once, however it closes. */
  surFermeture?: () => void;
  /** It normally ends with its screen: true keeps it over the next one. */
  survivre?: boolean;
  /** Milliseconds that the veil takes to leave, wearing the class "ferme"; it goes at once by default. */
  sortie?: number;
}

/**
 * Puts a veil holding a box over the page, as a modal dialog named by its title: the first control of the box takes
 * the focus and the Tab key stays inside; Escape, a tap on the veil or a change of address closes it, and the focus
 * goes back where it was. The live refresh waits meanwhile. Answers the closing.
 */
export function ouvrirModale(
  voile: HTMLElement,
  boite: HTMLElement,
  titre: HTMLElement,
  { surFermeture, survivre = false, sortie = 0 }: OptionsModale = {},
): () => void {
  const avant = document.activeElement;
  titre.id ||= `modale-${++rang}-${Date.now().toString(36)}`;
  boite.setAttribute("role", "dialog");
  boite.setAttribute("aria-modal", "true");
  boite.setAttribute("aria-labelledby", titre.id);
  boite.tabIndex = -1;

  let ferme = false;
  const fermer = () => {
    if (ferme) return;
    ferme = true;
    boite.removeAttribute("aria-modal");
    voile.classList.add("ferme");
    voile.setAttribute("aria-hidden", "true");
    if (sortie) setTimeout(() => voile.remove(), sortie);
    else voile.remove();
    removeEventListener("hashchange", fermer);
    document.removeEventListener("keydown", clavier, true);
    if (avant instanceof HTMLElement && avant.isConnected) avant.focus({ preventScroll: true });
    surFermeture?.();
  };
  const clavier = (evenement: KeyboardEvent) => {
    // Only what lies on top answers: another layer opened later has its own listener.
    const dessus = Array.from(document.querySelectorAll('[aria-modal="true"]')).at(-1);
    if (dessus !== boite) return;
    if (evenement.key === "Escape") {
      evenement.stopPropagation();
      fermer();
    }
    if (evenement.key !== "Tab") return;
    const controles = Array.from(boite.querySelectorAll<HTMLElement>(ATTEIGNABLES)).filter(
      (controle) => controle.offsetParent !== null,
    );
    const bord = evenement.shiftKey ? controles[0] : controles.at(-1);
    const suivant = evenement.shiftKey ? controles.at(-1) : controles[0];
    if (document.activeElement !== bord && boite.contains(document.activeElement)) return;
    evenement.preventDefault();
    suivant?.focus();
  };

  voile.append(boite);
  voile.addEventListener("click", ({ target }) => {
    if (target === voile) fermer();
  });
  document.addEventListener("keydown", clavier, true);
  if (!survivre) addEventListener("hashchange", fermer);
  document.body.append(voile);
  (boite.querySelector<HTMLElement>(ATTEIGNABLES) ?? boite).focus({ preventScroll: true });
  return fermer;
}
