import { bouton, el, phrase } from "../../../../commun/elements.ts";
import type { CleModule } from "../../../../commun/espaces/cles.ts";
import type { AccesRapide } from "../../../../commun/espaces/composants.ts";
import { icone, type NomIcone } from "../../../../commun/icones-metier.ts";
import { NON_DISPONIBLE } from "../../../../commun/textes.ts";
import type { AccesTableau, ServiceTableau } from "../../../../donnees/demo-tableaux/publie.ts";
import type {} from "../../../../espaces/cuisine/tableau-cuisine/publie.ts";
import { pileActions } from "../actions.ts";
import { composants, fenetre } from "../contextes.ts";
import { ANCRE_FILE } from "./points.ts";
import type { Section } from "./section.ts";
import { moduleSource } from "./sources.ts";

const indisponible = (libelle: string): AccesRapide => ({ libelle, icone: "absent", indisponible: true });

/** Shortcut to a module's page. */
function versModule(cle: CleModule, icone: NomIcone, libelle?: string): AccesRapide {
  const { espace, module } = moduleSource(cle);
  return {
    libelle: libelle ?? module.nom,
    lien: `#/e/${espace.id}/${module.id}`,
    icone,
    indisponible: module.type === "absent",
  };
}

export const acces = ({ module, icone, principal }: AccesTableau): AccesRapide => ({
  ...versModule(module, icone),
  principal: principal === true,
});

/** Panel with a module's actions; empty when it has none. */
export function actions({ titre, icone, source }: Section<"actions">): HTMLElement[] {
  const { module } = moduleSource(source);
  const labels = ("actions" in module && module.actions) || [];
  if (labels.length === 0) return [];
  const note = composants().note("Action de démonstration : confirmation, puis aucune opération réelle.");
  return [composants().panneau({ titre, icone }, [el("div", "tb-actions", pileActions(labels)), note])];
}

export function nonDisponible({ titre, icone, elements, note }: Section<"nonDisponible">): HTMLElement {
  const dejaDit = titre.toLowerCase().includes("non disponible");
  return composants().panneau({ titre, icone, note: dejaDit ? "" : NON_DISPONIBLE }, [
    el("div", "tb-service", composants().accesRapides(elements.map(indisponible)), composants().note(note)),
  ]);
}

function boutonAcces(nomIcone: NomIcone, libelle: string, agir: () => void): HTMLButtonElement {
  const element = bouton("", "tb-acces-bouton", agir);
  element.append(icone(nomIcone, 20), el("span", null, ...phrase(libelle)));
  return element;
}

function montrerFile(): void {
  const file = document.getElementById(ANCRE_FILE);
  file?.scrollIntoView({ block: "start" });
  file?.querySelector("button")?.focus({ preventScroll: true });
}

const titreService = (texte: string) => el("p", "tb-service-titre", texte);

function boutonPlan(planTables: () => HTMLElement): HTMLButtonElement {
  const element = boutonAcces("liste", "Plan des tables", () => fenetre("Plan des tables", [planTables()]));
  element.id = "cui-plan-tables-bouton";
  element.setAttribute("aria-haspopup", "dialog");
  return element;
}

/** Panel of a service: its existing functions, then those that aren't available. */
export function service(section: Section<"service">): HTMLElement {
  const { titre, icone, acces, planTables, indisponibles, note } = section;
  const ailleurs = acces
    .filter(({ ancre }) => !ancre)
    .map(({ module, icone, libelle }) => versModule(module, icone, libelle));
  const existantes = composants().accesRapides(ailleurs.filter((un) => !un.indisponible));
  for (const { module, icone, libelle } of acces.filter(({ ancre }: ServiceTableau) => ancre)) {
    existantes.prepend(boutonAcces(icone, libelle ?? moduleSource(module).module.nom, montrerFile));
  }

  const plan = window.QUORVEL_TABLEAU_CUISINE?.planTables;
  if (planTables && plan) existantes.append(boutonPlan(plan));

  const absentes = [...ailleurs.filter((un) => un.indisponible), ...indisponibles.map(indisponible)];
  return composants().panneau({ titre, icone }, [
    el(
      "div",
      "tb-service",
      titreService("Fonctions existantes"),
      existantes,
      ...(absentes.length > 0 ? [titreService("Non disponibles"), composants().accesRapides(absentes)] : []),
      composants().note(note),
    ),
  ]);
}
