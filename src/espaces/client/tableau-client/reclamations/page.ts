import { pourVoyageur } from "../../../../commun/configuration.ts";
import { el } from "../../../../commun/elements.ts";
import type { ContexteServicesClient } from "../../../../commun/espaces/contexte.ts";
import { calculer } from "../figures.ts";
import { jeuClient } from "../jeu.ts";
import { enregistrerReclamation } from "../modele/reclamations.ts";
import { formulaireReclamation } from "./formulaire.ts";
import { mesReclamations } from "./liste.ts";

/** The page where the traveller writes a claim and finds the claims already sent. */
export function construireReclamation(ctx: ContexteServicesClient): HTMLElement {
  const C = jeuClient();
  const { D, UI } = ctx;
  const sejours = calculer(C, D, "tout").historique.filter(({ statut }) => statut !== "Annulée");

  const succes = el("p", "ligne-succes tb-client-resto-succes");
  succes.id = "client-reclamation-succes";
  succes.setAttribute("role", "status");
  succes.tabIndex = -1;
  succes.hidden = true;
  const liste = el("div", "tb-client-rec-mes", ...mesReclamations(C.reclamations));
  liste.id = "client-reclamation-liste";

  const { formulaire, recommencer } = formulaireReclamation(sejours, (saisie) => {
    const resultat = enregistrerReclamation(D, C, saisie, ctx.acteur);
    if (!resultat.ok) return ctx.informer("Réclamation non enregistrée", resultat.erreur ?? "");
    recommencer();
    succes.textContent = `Réclamation ${resultat.ref} transmise au gérant (statut « Nouvelle »).`;
    succes.hidden = false;
    liste.replaceChildren(...mesReclamations(C.reclamations));
    succes.focus();
  });

  const racine = el(
    "div",
    "tb tb-client-rec",
    formulaire,
    succes,
    UI.panneau({ titre: "Mes réclamations", icone: "liste" }, [liste]),
    pourVoyageur()
      ? null
      : UI.note(
          "Démonstration locale : la réclamation est visible dans l’espace Gérant de cette démonstration ; rien n’est envoyé au serveur.",
        ),
  );
  racine.id = "client-reclamation";
  return racine;
}
