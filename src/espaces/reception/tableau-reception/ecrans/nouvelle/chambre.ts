import { retenirValeur } from "../../../../../commun/formulaires/champ.ts";
import { pluriel } from "../../../../../commun/typographie.ts";
import { chambresDisponibles } from "../../modele/attribution.ts";
import { planHotel } from "../../modele/plan.ts";

/** Fills the list with the free rooms of the chosen type. The function returned fills it again. */
export function relierChoixChambre(type: HTMLSelectElement, liste: HTMLSelectElement): () => void {
  const remplir = () => {
    const avant = liste.value;
    const libres = chambresDisponibles(planHotel(), type.value).map(({ numero }) => `Chambre ${numero}`);
    const invitation =
      libres.length > 0
        ? `Choisir (${libres.length} ${pluriel(libres.length, "libre")})`
        : "Aucune chambre libre";
    liste.replaceChildren(
      new Option(invitation, ""),
      ...libres.map((chambre) => new Option(`${chambre} · Disponible`, chambre)),
    );
    liste.value = libres.includes(avant) ? avant : "";
    if (liste.value !== avant) liste.dispatchEvent(new Event("change", { bubbles: true }));
  };
  remplir();
  retenirValeur(liste);
  type.addEventListener("change", remplir);
  // The "reset" event comes before the fields get their first values back: wait for them.
  type.form?.addEventListener("reset", () => setTimeout(remplir));
  return remplir;
}
