import { el } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { moyenne } from "../../menage/tableau-menage/modele/recus.ts";
import type { PlanHotel } from "../../reception/demo-reception/publie.ts";
import type { DonneesGouvernante } from "../publie.ts";
import { ouvrirControle } from "./fenetre-controle.ts";
import { animerMinuteurs } from "./minuteur.ts";
import { donnees } from "./page.ts";
import { chambresEn, suiviNotes, suivisCibles } from "./suivis-controle.ts";

function indicateurs({ UI }: ContexteGouvernante, G: DonneesGouvernante, R: PlanHotel | undefined) {
  const note = moyenne(G.evaluations);
  return UI.kpis([
    {
      libelle: "Chambres à nettoyer",
      valeur: chambresEn(R, "entretien").length,
      icone: "menage",
      etat: "avert",
    },
    {
      libelle: "Chambres à contrôler",
      valeur: chambresEn(R, "disponible").length,
      icone: "lit",
      etat: "info",
      sous: "Disponibles (nettoyées)",
    },
    {
      libelle: "Espaces à nettoyer",
      valeur: G.environnement.filter(({ etat = "Propre" }) => etat !== "Propre").length,
      icone: "gouvernante",
      etat: "accent",
    },
    {
      libelle: "Prestations notées",
      valeur: G.evaluations.length,
      icone: "indicateurs",
      etat: "succes",
      sous: note === null ? "Aucune note" : `Moyenne ${note}/5`,
    },
  ]);
}

/** The inspection page: what is to be cleaned, what is to be inspected, and the ratings given. */
export function construireControle(ctx: ContexteGouvernante): HTMLElement {
  const { G, R } = donnees(ctx);
  const { UI } = ctx;
  const tuiles = el("div", null, indicateurs(ctx, G, R));
  const suivis = [
    ...suivisCibles(G, R, (type, id) => ouvrirControle(ctx, type, id, actualiser)),
    suiviNotes(ctx, G),
  ];
  /** Updates the page without redrawing it: the next room to inspect stays where it was in the list. */
  const actualiser = () => {
    tuiles.replaceChildren(indicateurs(ctx, G, R));
    for (const suivi of suivis) suivi.actualiser();
  };

  const page = UI.tableau("gouvernante-controle");
  page.append(
    el("div", "gouvernante-zone", tuiles, ...suivis.map(({ panneau }) => panneau)),
    UI.note(
      "Minuteurs : rouge, en attente de nettoyage depuis la mise en entretien ; bleu, nettoyage en cours depuis son début (heures de départ fictives pour la situation initiale de la démonstration).",
    ),
    UI.note(
      "Touchez une chambre ou un espace pour le remettre en entretien ou noter la prestation. Démonstration : modifications en mémoire (état des chambres partagé avec la réception), rien n’est transmis.",
    ),
  );
  animerMinuteurs(page);
  return page;
}
