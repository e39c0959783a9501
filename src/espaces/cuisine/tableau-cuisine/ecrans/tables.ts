import { montant } from "../../../../commun/argent.ts";
import { el, faits } from "../../../../commun/elements.ts";
import { badge, noteEcran } from "../../../../commun/espaces/elements.ts";
import { compte, joindre } from "../../../../commun/typographie.ts";
import { montantCommande } from "../modele/commandes.ts";
import { type EtatTable, etatTables } from "../modele/tables.ts";
import { verifier } from "../modele/verifier.ts";
import { jeuCuisine } from "./jeu.ts";

/** The restaurant's tables, with the unpaid orders of each. */
export function planTables(): HTMLElement {
  const C = jeuCuisine();
  verifier(C);
  const tables = etatTables(C);
  const occupees = tables.filter(({ occupee }) => occupee).length;

  const tuile = ({ table: { numero, places }, occupee, commandes }: EtatTable) => {
    const element = el(
      "div",
      `cui-table ${occupee ? "occupee" : "libre"}`,
      el("span", "cui-table-nom", `Table ${numero}`),
      el("span", "cui-table-places", `${places} places`),
      badge(occupee ? "Occupée" : "Libre", occupee ? "alerte" : "ok"),
      ...commandes.map((commande) =>
        el(
          "span",
          "cui-table-commande",
          ...faits(joindre(commande.ref, commande.etat, montant(montantCommande(C, commande)))),
        ),
      ),
    );
    element.dataset.table = numero;
    return element;
  };
  const zone = (nom: string) => {
    const siennes = tables.filter(({ table }) => table.zone === nom);
    if (siennes.length === 0) return null;
    return el(
      "section",
      null,
      el("h3", null, joindre(nom, compte(siennes.length, "table"))),
      el("div", "cui-tables", ...siennes.map(tuile)),
    );
  };

  const legende = el(
    "div",
    "cui-plan-legende",
    badge(compte(occupees, "occupée"), "alerte"),
    badge(compte(tables.length - occupees, "libre"), "ok"),
  );
  legende.id = "cui-plan-legende";
  const plan = el(
    "div",
    "cui-plan",
    legende,
    zone("Salle"),
    zone("Terrasse"),
    noteEcran(
      "Tables de démonstration ; occupation calculée à partir des commandes servies à table non soldées (en attente ou livrées non soldées).",
    ),
  );
  plan.id = "cui-plan-tables";
  return plan;
}
