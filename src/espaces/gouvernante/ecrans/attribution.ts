import { dateEntiere } from "../../../commun/dates.ts";
import { bouton, el, lien } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { empecher } from "../../../commun/espaces/reserve.ts";
import { nomsElements } from "../modele/attribution.ts";
import { assistantAttribution } from "./assistant-attribution.ts";
import { boutonFilles } from "./filles.ts";
import { zoneJournal } from "./journal.ts";
import { donnees } from "./page.ts";

/** The page of the assignments: a button for a new one, and a list of the assignments made in this demonstration. */
export function construireAttribution(ctx: ContexteGouvernante): HTMLElement {
  const { G } = donnees(ctx);
  const { UI, consultation } = ctx;
  const journal = zoneJournal(
    UI.note("Aucune attribution enregistrée pendant cette démonstration."),
    () => [...G.attributions].reverse(),
    {
      id: "gouvernante-attributions-tableau",
      libelle: "Attributions enregistrées",
      colonnes: {
        Date: ({ date, heure }) => `${dateEntiere(date)} ${heure}`,
        Type: ({ type }) => (type === "chambres" ? "Chambres" : "Environnement"),
        "Chambres ou espaces": (une) => nomsElements(G, une).join(", "),
        "Filles de chambre": ({ filles }) => filles.join(", "),
      },
      essentiel: "Type",
      attrs: ({ ref }) => ({ "data-ref": ref }),
    },
  );
  journal.zone.id = "gouvernante-attributions";
  const nouvelle = bouton("Nouvelle attribution", "bouton", () =>
    assistantAttribution(ctx, journal.actualiser),
  );
  nouvelle.ariaHasPopup = "dialog";
  if (consultation) empecher(nouvelle, consultation);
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
    UI.panneau({ titre: "Attributions enregistrées", icone: "liste", note: "Démonstration" }, [journal.zone]),
  );
  return page;
}
