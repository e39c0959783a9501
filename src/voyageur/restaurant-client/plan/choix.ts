import { outils } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { ContexteServicesClient } from "../../../commun/espaces/contexte.ts";
import { attendre } from "../../../commun/reseau.ts";
import { compte } from "../../../commun/typographie.ts";
import type { Commencee } from "../commande/commencee.ts";
import { lireCarte, type ModesService, routeRestaurant, type TablePlan } from "../donnees.ts";
import { ouvrirPlan } from "./fenetre.ts";

/** Milliseconds to wait for a fresh plan. After that, the last known one opens. */
const PATIENCE = 3000;

export interface ChoixTable {
  /** Hidden list of the tables. Its value is the table chosen on the plan, or empty. */
  liste: HTMLSelectElement;
  bouton: HTMLButtonElement;
  /** Opens the plan, as the button does. */
  ouvrir: () => Promise<void>;
}

const muet = (balise: "i" | "span", texte: string): HTMLElement => {
  const element = el(balise, null, texte);
  element.setAttribute("aria-hidden", "true");
  return element;
};

/** Text of the button: the chosen table, or how many tables are free. */
function textes(numero: string, plan: readonly TablePlan[]): [titre: string, detail: string] {
  if (!numero) {
    const libres = plan.filter(({ statut }) => statut === "libre").length;
    return ["Choisir ma table sur le plan", `${libres} table(s) libre(s) en ce moment`];
  }
  const table = plan.find((candidate) => candidate.numero === numero);
  const faits = [table && compte(table.places, "place"), table?.zone, "toucher pour changer"];
  return [`Table ${numero}`, faits.filter(Boolean).join(" · ")];
}

/** Button that opens the plan, to choose a table. `commencee` keeps the choice. */
export function choixTable(
  contexte: ContexteServicesClient,
  commencee: Commencee,
  modes: ModesService,
): ChoixTable {
  let plan = modes.plan ?? [];
  const liste = el("select");
  liste.id = "client-restaurant-table";
  liste.hidden = true;
  liste.append(
    new Option("Choisir la table", ""),
    ...modes.tables.map((numero) => new Option(`Table ${numero}`, numero)),
  );
  // If the list no longer has this table, no table is chosen.
  liste.value = commencee.table;
  commencee.table = liste.value;

  const btnTable = bouton("", "rc-table", () => ouvrir());
  btnTable.id = "client-restaurant-plan";
  const majBtnTable = () => {
    const [titre, detail] = textes(liste.value, plan);
    btnTable.classList.toggle("choisie", Boolean(liste.value));
    btnTable.replaceChildren(
      muet("i", "🍽"),
      el("span", null, el("b", null, titre), el("small", null, detail)),
      muet("span", "›"),
    );
  };

  const ouvrir = async () => {
    if (btnTable.disabled) return;
    btnTable.disabled = true;
    const reponse = await Promise.race([
      outils().appeler("GET", `${routeRestaurant(commencee.code)}/carte`),
      attendre(PATIENCE),
    ]).catch(() => null);
    btnTable.disabled = false;
    if (!btnTable.isConnected) return;
    if (reponse?.success) plan = lireCarte(reponse.data).modes.plan ?? plan;
    if (plan.length === 0) {
      contexte.informer(
        "Tables",
        "Le plan des tables n’est pas encore disponible : adressez-vous au serveur.",
      );
      return;
    }
    ouvrirPlan(plan, liste.value, (numero) => {
      liste.value = numero;
      commencee.table = liste.value;
      majBtnTable();
    });
  };

  majBtnTable();
  return { liste, bouton: btnTable, ouvrir };
}
