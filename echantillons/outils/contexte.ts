import { bouton, el } from "../../src/commun/elements.ts";
import type { BoutonDialogue, ContexteServicesClient } from "../../src/commun/espaces/contexte.ts";
import { icone } from "../../src/commun/icones-metier.ts";
import type {} from "../../src/donnees/demo-donnees/publie.ts";
import type {} from "../../src/systeme/composants/publie.ts";

/** What the workspace engine lends to the pages that it hosts: its icons, and its one window at a time. */

const hote = document.getElementById("dialogue");

function fermer(): void {
  hote?.replaceChildren();
  if (hote) hote.hidden = true;
}

function ouvrir(
  genre: "confirmation" | "information" | "consultation",
  titre: string,
  contenu: readonly Node[],
  boutons: readonly BoutonDialogue[],
): void {
  const boite = el(
    "div",
    `dialogue-boite ${genre}`,
    el(
      "div",
      "dialogue-tete",
      el("span", "dialogue-icone", icone(genre === "confirmation" ? "aide" : "info", 22)),
      el("h2", "dialogue-titre", titre),
    ),
    ...contenu,
    el(
      "div",
      "dialogue-actions",
      ...boutons.map(({ texte, classe, action }) =>
        bouton(texte, `demarrage-bouton ${classe ?? "principal"}`, () => {
          if (!boite.isConnected) return;
          fermer();
          action?.();
        }),
      ),
    ),
  );
  if (genre === "consultation") {
    const retour = bouton("", "dialogue-retour", fermer);
    retour.setAttribute("aria-label", "Fermer la fiche");
    retour.append(icone("chevron", 22));
    boite.append(retour);
  }
  boite.setAttribute("role", "dialog");
  boite.setAttribute("aria-modal", "true");
  hote?.replaceChildren(boite);
  if (hote) hote.hidden = false;
  boite.querySelector("button")?.focus();
}

hote?.addEventListener("click", ({ target }) => {
  if (target === hote) fermer();
});
addEventListener("hashchange", fermer);

export function contexte(): ContexteServicesClient {
  const { QUORVEL_UI: UI, QUORVEL_DEMO: D } = window;
  if (!UI || !D) throw new Error("Un script de la page est absent.");
  UI.configurer({ icone });
  return {
    D,
    UI,
    acteur: "client",
    confirmer: (titre, contenu, texte, action) =>
      ouvrir("confirmation", titre, contenu, [
        { texte: "Annuler", classe: "secondaire" },
        { texte, action },
      ]),
    informer: (titre, texte) =>
      ouvrir("information", titre, [el("p", "dialogue-texte", texte)], [{ texte: "Fermer" }]),
    fenetre: (titre, contenu, boutons = [{ texte: "Fermer" }]) =>
      ouvrir("consultation", titre, contenu, boutons),
  };
}
