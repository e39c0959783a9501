import { el } from "../../src/commun/elements.ts";

/** Draws a page at the addresses of the personal space, in the frame that the workspace engine gives its pages. */
export function dansEspace(construire: () => Element | undefined): void {
  const dessiner = () => {
    const contenu = location.hash.startsWith("#/e/") && construire();
    if (!contenu) return;
    // The engine fills these bars.
    for (const barre of document.querySelectorAll<HTMLElement>("body > .barre, #nav-bas"))
      barre.hidden = true;
    document.getElementById("app")?.replaceChildren(el("div", "echantillon-espace", contenu));
  };
  addEventListener("hashchange", dessiner);
  dessiner();
}
