import { contexte } from "./outils/contexte.ts";
import { dansEspace } from "./outils/espace.ts";

/** "Commander au restaurant", and the history of the orders at any other address. */
const prete = contexte();

dansEspace(() => {
  const restaurant = window.QUORVEL_RESTO_CLIENT;
  if (!restaurant || location.hash === "#/e/client/restaurant") return restaurant?.construire(prete);
  const titre = "Mes commandes au restaurant";
  return prete.UI.panneau({ titre, icone: "cuisine" }, [restaurant.historique()]);
});
