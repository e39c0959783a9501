import { bouton, el } from "../../commun/elements.ts";
import { type OptionsModale, ouvrirModale } from "../../commun/modale.ts";
import { enAttente } from "../../commun/remplir.ts";

interface ActionFenetre {
  texte: string;
  action?: () => void;
}

/** Opens an information window. Returns the function that closes it. */
export function informer(
  titre: string,
  texte: string,
  actions: ActionFenetre[] = [{ texte: "Compris" }],
  options?: OptionsModale,
): () => void {
  const carte = el("div", "qc-info-carte");
  const entete = el("h2", "qc-info-titre", titre);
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
  const fermer = ouvrirModale(el("div", "qc-info"), carte, entete, options);
  return fermer;
}

/**
 * Covers the screen with a window until the page is reloaded. If the traveller closes this window, it opens again,
 * since nothing more can be done on the screen.
 */
export function attendreRechargement(texte: string): void {
  const attente = enAttente(texte);
  ouvrirModale(el("div", "qc-info"), el("div", "qc-info-carte", attente), attente, {
    survivre: true,
    surFermeture: () => attendreRechargement(texte),
  });
}
