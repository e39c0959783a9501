import { el } from "../../../../commun/elements.ts";
import { type ContexteEcran, refusConsultation } from "./contexte.ts";

/** Opens a window with a form. The window closes when the form removes itself. */
export function enFenetre(ctx: ContexteEcran, titre: string, construire: (hote: HTMLElement) => void): void {
  if (refusConsultation(ctx)) return;
  const hote = el("div", "technicien-fenetre");
  construire(hote);
  // The window opens once it is filled, so that its first button takes the focus.
  ctx.dialogue(titre, [hote]);
  const entete = hote.querySelector("h3");
  if (entete?.textContent === titre) entete.classList.add("masque-visuel");
  new MutationObserver((_, observateur) => {
    if (hote.hasChildNodes()) return;
    observateur.disconnect();
    ctx.fermer();
  }).observe(hote, { childList: true });
  // Only now can a form take the focus: it was built outside the page. A window without a form keeps its first button.
  hote.querySelector<HTMLElement>(":scope > form :is(h3, textarea, select)")?.focus();
}
