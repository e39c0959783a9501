import { el, phrase } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../commun/espaces/composants.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { etatCloture } from "../../modele/cloture.ts";
import { adressePage } from "../../modele/vocabulaire.ts";
import { lienSecondaire } from "./elements.ts";

/** Panel that shows whether the current session's closing is submitted, validated or rejected. */
export function panneauCloture(UI: Composants, C: DonneesCaisse, avecLien: boolean): HTMLElement {
  const { statut, ton, texte } = etatCloture(C);
  const panneau = UI.panneau({ titre: "Clôture de la session", icone: "cadenas", note: statut }, [
    el("p", "tb-caisse-cloture-statut", badge(statut, ton), " ", ...phrase(texte)),
    avecLien ? lienSecondaire("Consulter les clôtures et comptages", adressePage("cloture")) : null,
    UI.note("Consultation seulement : la clôture se fait sur QUORVEL PC."),
  ]);
  panneau.classList.add("tb-caisse-cloture-etat");
  panneau.dataset.cloture = statut;
  return panneau;
}
