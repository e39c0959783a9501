import { bouton, el } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { empecher } from "../../../commun/espaces/reserve.ts";
import { lieuDemande } from "../../menage/tableau-menage/modele/recus.ts";
import { type CibleTrouvee, trouverCible } from "../modele/controle.ts";
import type { TypeCible } from "../publie.ts";
import { succes } from "./elements.ts";
import { situation } from "./situation.ts";
import { type Controle, type VueControle, vueNotation, vueRemise } from "./vues-controle.ts";

/**
 * The button "Remettre en entretien". It is disabled, with the reason, unless the room is available or the space is
 * clean.
 */
function boutonRemettre(cible: CibleTrouvee, action: () => void): HTMLButtonElement {
  const [propre, raison] =
    "chambre" in cible
      ? [
          cible.chambre.etat === "disponible",
          "Seule une chambre disponible (nettoyée) peut être remise en entretien.",
        ]
      : [(cible.espace.etat ?? "Propre") === "Propre", "Espace déjà à nettoyer."];
  const remettre = bouton("Remettre en entretien", "bouton secondaire", action);
  return propre ? remettre : empecher(remettre, raison);
}

/**
 * Opens the window that sends a room or a space back to cleaning, or rates its cleaning. `apres` runs after each
 * change.
 */
export function ouvrirControle(
  ctx: Pick<ContexteGouvernante, "fenetre" | "acteur" | "consultation">,
  type: TypeCible,
  id: string,
  apres?: () => void,
): HTMLElement {
  const { QUORVEL_GOUVERNANTE: G, QUORVEL_RECEPTION: R } = window;
  const corps = el("div", "gouvernante-controle-corps");
  const cible = G && trouverCible(G, R, type, id);
  if (!cible) return corps;
  const titre = lieuDemande(G, { type, cible: id });

  const afficher = (...suite: readonly Node[]) =>
    corps.replaceChildren(...situation(G, cible, type, id), ...suite);
  const montrer = ({ formulaire, premier }: VueControle) => {
    afficher(formulaire);
    premier?.focus();
  };
  const principale = (fait?: string) => {
    if (ctx.consultation) return afficher(el("p", "tb-note", ctx.consultation));
    const remettre = boutonRemettre(cible, () => montrer(vueRemise(controle)));
    const noter = bouton("Noter la prestation", "bouton", () => montrer(vueNotation(controle)));
    const dit = fait ? [succes(fait)] : [];
    afficher(...dit, el("div", "pile-boutons", remettre, noter));
    (dit[0] ?? noter).focus();
  };
  const controle: Controle = {
    G,
    R,
    cible,
    type,
    id,
    titre,
    acteur: ctx.acteur,
    annuler: () => principale(),
    reussir: (texte) => {
      principale(texte);
      apres?.();
    },
  };

  principale();
  ctx.fenetre(titre, [corps], [{ texte: "Fermer", classe: "bouton secondaire" }]);
  return corps;
}
