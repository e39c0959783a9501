import { dateEntiere } from "../../../commun/dates.ts";
import { bouton, el, lien } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { tableauDonnees } from "../../../commun/espaces/tableau-donnees.ts";
import { nomsElements } from "../modele/attribution.ts";
import { assistantAttribution } from "./assistant-attribution.ts";
import { reserver } from "./elements.ts";
import { boutonFilles } from "./filles.ts";
import { donnees } from "./page.ts";

/** Who was put in charge of what since the page was opened, and the way to do it again. */
export function construireAttribution(ctx: ContexteGouvernante): HTMLElement {
  const { G } = donnees(ctx);
  const { UI, consultation } = ctx;
  const journal = el("div");
  journal.id = "gouvernante-attributions";
  const afficher = () =>
    journal.replaceChildren(
      G.attributions.length > 0
        ? tableauDonnees({
            id: "gouvernante-attributions-tableau",
            libelle: "Attributions enregistrées",
            colonnes: ["Date", "Type", "Chambres ou espaces", "Filles de chambre"],
            lignes: [...G.attributions].reverse().map((une) => ({
              cellules: [
                `${dateEntiere(une.date)} ${une.heure}`,
                une.type === "chambres" ? "Chambres" : "Environnement",
                nomsElements(G, une).join(", "),
                une.filles.join(", "),
              ],
              attributs: { "data-ref": une.ref },
            })),
            outils: { rechercheSeule: true },
            enFiches: 1,
          })
        : UI.note("Aucune attribution enregistrée pendant cette démonstration."),
    );
  afficher();
  const nouvelle = bouton("Nouvelle attribution", "bouton", () => assistantAttribution(ctx, afficher));
  nouvelle.ariaHasPopup = "dialog";
  reserver(nouvelle, consultation);
  const page = UI.tableau("gouvernante-attribution");
  page.append(
    UI.note(
      "Deux types de zones : les chambres de l’hôtel (choisies une à une, par étage) et l’environnement de l’hôtel (cour, parking, couloirs, etc.).",
    ),
    el(
      "div",
      "pile-boutons",
      nouvelle,
      lien("#/e/gouvernante/zones", "bouton secondaire", "Voir les zones d’entretien"),
      boutonFilles(ctx, G),
    ),
    UI.panneau({ titre: "Attributions enregistrées", icone: "liste", note: "Démonstration" }, [journal]),
  );
  return page;
}
