import { parGeste } from "../../../../../commun/appui.ts";
import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteConsommables } from "../../../../../commun/espaces/contexte.ts";
import { journee } from "../../modele/journee.ts";
import { REAPPRO } from "../../modele/vocabulaire.ts";
import { prendre } from "../../transmission.ts";
import { blocDemande } from "./demande.ts";
import { panneauDemandes } from "./historique.ts";
import { panneauNiveaux } from "./niveaux.ts";

/** Draws the page of the supplies: stock levels, articles, and requests for more. */
export function construireConsommables(ctx: ContexteConsommables): HTMLElement {
  const M = journee();
  const preselection = prendre("demande");

  // Holds the request's form, out of sight, while its window is closed: closing the window loses nothing typed.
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
    // Another window has replaced the form's window, which may come back: leave the form where it is.
    if (!place.isConnected && !hote?.hidden) return;
    const lieu = place.isConnected ? place : reserve;
    if (demande.bloc.parentElement !== lieu) lieu.append(demande.bloc);
  });
  if (hote) veille.observe(hote, { childList: true });
  if (preselection) {
    // Opens the window once this page is shown. `parGeste`: as if the tap on the article had opened it at once.
    setTimeout(parGeste, 0, () => {
      if (!page.isConnected) return;
      ouvrir();
      demande.quantite.focus();
    });
  }
  return page;
}
