import { el } from "../../../../commun/elements.ts";
import { type ContexteEcran, refusConsultation } from "./contexte.ts";

const SAISIE =
  'input:not([type="hidden"], [hidden], .masque-visuel), select:not(.a-choix-source), textarea, button:not([disabled])';

/**
 * Opens a window in which something is typed. What opens over it (a question, a message, a sheet) gives it back as it
 * was, where it was read, however that closes; a redraw ends it, and so does its form when it removes itself.
 */
export function enFenetre(
  ctx: ContexteEcran,
  titre: string,
  construire: (hote: HTMLElement, ctx: ContexteEcran) => void,
): void {
  if (refusConsultation(ctx)) return;
  const hote = el("div", "technicien-fenetre");
  let ouverte = true;

  /** Runs what opens another window over this one. */
  const couvrir =
    <A extends unknown[]>(ouvrir: (...options: A) => void) =>
    (...options: A): void => {
      const lu = hote.closest(".dialogue-boite")?.scrollTop ?? 0;
      ouvrir(...options);
      if (!ouverte) return;
      ctx.aLaFermeture(() => {
        if (!ouverte) return;
        ctx.dialogue(titre, [hote]);
        Array.from(hote.querySelectorAll<HTMLElement>(SAISIE))
          .find((champ) => champ.getClientRects().length > 0)
          ?.focus({ preventScroll: true });
        hote.closest(".dialogue-boite")?.scrollTo(0, lu);
      });
    };

  construire(hote, {
    ...ctx,
    confirmer: couvrir(ctx.confirmer),
    informer: couvrir(ctx.informer),
    consulter: couvrir(ctx.consulter),
    rafraichir: () => {
      ouverte = false;
      ctx.fermer();
      ctx.rafraichir();
    },
  });
  // Once it is filled, so that its first button takes the focus.
  ctx.dialogue(titre, [hote]);
  const entete = hote.querySelector("h3");
  if (entete?.textContent === titre) entete.classList.add("masque-visuel");
  new MutationObserver((_, observateur) => {
    if (hote.hasChildNodes()) return;
    observateur.disconnect();
    ouverte = false;
    ctx.fermer();
  }).observe(hote, { childList: true });
}
