import { el } from "../../../commun/elements.ts";
import type { Champ, Module } from "../../../commun/espaces/catalogue.ts";
import { type Controle, groupeChamp } from "../../../commun/formulaires/champ.ts";

export type ModuleFormulaire = Extract<Module, { type: "formulaire" }>;

const idChamp = (module: ModuleFormulaire, rang: number): string => `champ-${module.id}-${rang}`;

/** Finds a field of the form by its rank in the module. */
export const champDe = (
  module: ModuleFormulaire,
  formulaire: HTMLFormElement,
  rang: number,
): Controle | null => formulaire.querySelector<Controle>(`#${idChamp(module, rang)}`);

const TYPES = { texte: "text", date: "date", nombre: "number", tel: "tel", email: "email" } as const;

/** Builds a field. Its first value is its default, which resetting the form brings back. */
function controle(champ: Champ): Controle {
  const { valeur = "" } = champ;
  if (champ.type === "choix") {
    const options = champ.options.map(
      (option) => new Option(option, option, option === valeur, option === valeur),
    );
    return el("select", null, ...options);
  }
  if (champ.type === "zone") {
    const zone = el("textarea");
    zone.rows = 4;
    zone.defaultValue = valeur;
    return zone;
  }
  const saisie = el("input");
  saisie.type = TYPES[champ.type];
  saisie.enterKeyHint = "next";
  if (champ.type === "nombre") saisie.inputMode = "numeric";
  saisie.defaultValue = valeur;
  return saisie;
}

export const groupeDe = (module: ModuleFormulaire, champ: Champ, rang: number): HTMLElement =>
  groupeChamp(controle(champ), { id: idChamp(module, rang), libelle: champ.nom }).groupe;
