import { parGeste } from "../../../../../commun/appui.ts";
import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteConsommables } from "../../../../../commun/espaces/contexte.ts";
import { journee } from "../../modele/journee.ts";
import { REAPPRO } from "../../modele/vocabulaire.ts";
import { prendre } from "../../transmission.ts";
import { blocDemande } from "./demande.ts";
import { panneauDemandes } from "./historique.ts";
import { panneauNiveaux } from "./niveaux.ts";

/** What is left of the supplies, and the requests for more. */
export function construireConsommables(ctx: ContexteConsommables): HTMLElement {
  const M = journee();
  const preselection = prendre("demande");

  // The request is in its window while that one is open, and waits here otherwise: it is never lost.
  const reserve = el("div");
  reserve.hidden = true;
  const place = el("div");
  const ouvrir = () => {
    ctx.fenetre(REAPPRO, [place], [{ texte: "Fermer", classe: "bouton secondaire" }]);
    place.append(demande.bloc);
    demande.reprendre();
  };
  const historique = panneauDemandes(ctx, (ref) => demande.oublier(ref));
  const demande = blocDemande(ctx, preselection ?? "", ouvrir, historique.actualiser);
  reserve.append(demande.bloc);

  const liste = el("div");
  ctx.liste(ctx.module, liste);
  const demander = bouton(REAPPRO, "bouton", ouvrir);
  demander.ariaHasPopup = "dialog";
  const page = el(
    "div",
    "menage-consommables",
    demander,
    panneauNiveaux(M),
    liste,
    reserve,
    historique.panneau,
  );

  const hote = document.getElementById("dialogue");
  const veille = new MutationObserver(() => {
    if (!page.isConnected) return veille.disconnect();
    // Another window is shown. It may only cover the request's own, which then comes back as it was left.
    if (!place.isConnected && !hote?.hidden) return;
    const lieu = place.isConnected ? place : reserve;
    if (demande.bloc.parentElement !== lieu) lieu.append(demande.bloc);
  });
  if (hote) veille.observe(hote, { childList: true });
  if (preselection) {
    // The tap that chose the article asked for this window.
    setTimeout(parGeste, 0, () => {
      if (!page.isConnected) return;
      ouvrir();
      demande.quantite.focus();
    });
  }
  return page;
}
