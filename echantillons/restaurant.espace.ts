import { bloc } from "../src/commun/elements.ts";
import { contexte } from "./outils/contexte.ts";

/** "Commander au restaurant" and the history of the orders, until the workspace engine draws the personal space. */
const prete = contexte();

function dessiner(): void {
  const zone = document.getElementById("app");
  const restaurant = window.QUORVEL_RESTO_CLIENT;
  if (!zone || !restaurant || !location.hash.startsWith("#/e/")) return;
  for (const barre of document.querySelectorAll<HTMLElement>("body > .barre, #nav-bas")) barre.hidden = true;
  zone.replaceChildren(
    bloc(
      "div",
      "echantillon-espace",
      location.hash === "#/e/client/restaurant"
        ? restaurant.construire(prete)
        : prete.UI.panneau({ titre: "Mes commandes au restaurant", icone: "cuisine" }, [
            restaurant.historique(),
          ]),
    ),
  );
}

addEventListener("hashchange", dessiner);
dessiner();
