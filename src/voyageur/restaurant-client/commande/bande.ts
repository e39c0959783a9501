import { bloc, bouton, el } from "../../../commun/elements.ts";
import type { Outils } from "../../client-app/publie.ts";
import { type CarteRestaurant, lireCarte } from "../donnees.ts";
import { ouvrirPlan } from "../plan/fenetre.ts";
import type { ContexteRestaurant } from "../publie.ts";
import { type ModeService, modesOfferts } from "./modes.ts";

/** A slow network must not keep the traveller from the plan: after this, the one at hand opens. */
const PATIENCE = 3000;

const attendre = (duree: number): Promise<null> => new Promise((fait) => setTimeout(fait, duree, null));

export interface Bande {
  element: HTMLElement;
  mode: () => ModeService;
  /** The table chosen, or nothing. */
  table: () => string;
  choisirTable: () => Promise<void>;
}

/** Where the order is made and how it is served. */
export function bande(
  outils: Outils,
  contexte: ContexteRestaurant,
  route: string,
  { etablissement, modes }: CarteRestaurant,
  changer: () => void,
): Bande {
  let plan = modes.plan ?? [];
  const offerts = modesOfferts(modes);
  let [mode] = offerts;

  const liste = el("select");
  liste.id = "client-restaurant-table";
  liste.hidden = true;
  liste.append(
    new Option("Choisir la table", ""),
    ...modes.tables.map((numero) => new Option(`Table ${numero}`, numero)),
  );

  const boutonTable = bouton("", "rs-table", () => choisirTable());
  boutonTable.id = "client-restaurant-plan";
  const majBtnTable = () => {
    const numero = liste.value;
    const table = plan.find((candidate) => candidate.numero === numero);
    const libres = plan.filter(({ statut }) => statut === "libre").length;
    const faits = table
      ? [`${table.places} places`, table.zone, "toucher pour changer"]
      : ["toucher pour changer"];
    const signe = el("i", null, "🍽");
    signe.setAttribute("aria-hidden", "true");
    const fleche = el("span", "rs-table-fleche", "›");
    fleche.setAttribute("aria-hidden", "true");
    boutonTable.classList.toggle("choisie", Boolean(numero));
    boutonTable.replaceChildren(
      signe,
      bloc(
        "span",
        null,
        el("b", null, numero ? `Table ${numero}` : "Choisir ma table sur le plan"),
        el(
          "small",
          null,
          numero ? faits.filter(Boolean).join(" · ") : `${libres} table(s) libre(s) en ce moment`,
        ),
      ),
      fleche,
    );
  };

  const choisirTable = async () => {
    boutonTable.disabled = true;
    const reponse = await Promise.race([outils.appeler("GET", `${route}/carte`), attendre(PATIENCE)]).catch(
      () => null,
    );
    boutonTable.disabled = false;
    if (!element.isConnected) return;
    if (reponse?.success) plan = lireCarte(reponse.data).modes.plan ?? plan;
    if (plan.length === 0) {
      contexte.informer(
        "Tables",
        "Le plan des tables n’est pas encore disponible : adressez-vous au serveur.",
      );
      return;
    }
    ouvrirPlan(plan, liste.value, (numero) => {
      // A number that the list doesn't hold leaves it on none.
      liste.value = numero;
      majBtnTable();
    });
  };

  const sousTitre = el("p");
  const segments = offerts.map((offert) => {
    const segment = bouton(offert.bouton, null, () => majMode(offert));
    segment.setAttribute("role", "radio");
    return segment;
  });
  const majMode = (choisi: ModeService) => {
    mode = choisi;
    sousTitre.textContent = mode.sousTitre;
    boutonTable.hidden = mode.code !== "TABLE";
    segments.forEach((segment, rang) => {
      const actif = offerts[rang] === mode;
      segment.classList.toggle("actif", actif);
      segment.setAttribute("aria-checked", String(actif));
    });
  };
  const choix = bloc("div", "segments rs-modes", ...segments);
  choix.setAttribute("role", "radiogroup");
  choix.setAttribute("aria-label", "Mode de service");

  const boutonChanger = bouton("Changer", "demarrage-bouton secondaire court", changer);
  boutonChanger.id = "client-restaurant-changer";
  const element = bloc(
    "section",
    "panneau rs-bande",
    bloc(
      "div",
      "rs-bande-tete",
      bloc("div", null, el("h2", null, etablissement.nom), sousTitre),
      boutonChanger,
    ),
    choix,
    liste,
    boutonTable,
  );
  element.id = "client-restaurant-livraison";
  majMode(mode);
  majBtnTable();
  return { element, mode: () => mode, table: () => liste.value, choisirTable };
}
