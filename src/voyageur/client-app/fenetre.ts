import { bouton, el } from "../../commun/elements.ts";

export interface ActionFenetre {
  texte: string;
  action?: () => void;
}

/** An information window over the screen; the first button takes the focus, and it goes back where it was. */
export function informer(
  titre: string,
  texte: string,
  actions: ActionFenetre[] = [{ texte: "Compris" }],
): void {
  const avant = document.activeElement;
  const voile = el("div", "qc-info");
  const carte = el("div", "qc-info-carte");
  const entete = el("h2", "qc-info-titre", titre);
  entete.id = "qc-info-titre";
  voile.setAttribute("role", "dialog");
  voile.setAttribute("aria-modal", "true");
  voile.setAttribute("aria-labelledby", entete.id);
  const fermer = () => {
    voile.remove();
    removeEventListener("hashchange", fermer);
    if (avant instanceof HTMLElement && avant.isConnected) avant.focus({ preventScroll: true });
  };
  const boutons = actions.map((choix, rang) =>
    bouton(
      choix.texte,
      rang === 0 ? "demarrage-bouton principal" : "demarrage-bouton secondaire qc-bouton-clair",
      () => {
        fermer();
        choix.action?.();
      },
    ),
  );
  carte.append(entete, el("p", "qc-info-texte", texte), ...boutons);
  voile.append(carte);
  voile.addEventListener("click", (evenement) => {
    if (evenement.target === voile) fermer();
  });
  voile.addEventListener("keydown", (evenement) => {
    if (evenement.key === "Escape") fermer();
  });
  addEventListener("hashchange", fermer);
  document.body.append(voile);
  boutons[0]?.focus();
}
