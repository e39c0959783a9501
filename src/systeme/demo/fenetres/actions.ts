import type { ElementListe, LigneFiche, Module } from "../../../commun/espaces/catalogue.ts";
import { ETAPE_CUISINE, RUPTURE_POSSIBLE } from "../../../commun/espaces/cuisine.ts";
import { joindre } from "../../../commun/typographie.ts";
import { actionReservee } from "../cadre/acces.ts";
import { refuserConsultation } from "../cadre/refus.ts";
import { estConsultation } from "../espaces.ts";
import { confirmerPuisInformer } from "./confirmation.ts";
import { consulter } from "./fiche.ts";
import { agirMenage } from "./menage.ts";

/** Title of an element as windows show it, with its reference in front when it has one. */
export const titreComplet = (element?: ElementListe | null): string | null =>
  element ? joindre(element.reference, element.titre) : null;

const lignesElement = ({ fiche, etat, sous }: ElementListe): LigneFiche[] =>
  fiche ?? [
    ["État", etat],
    ["Informations", sous],
  ];

/** Runs the action of a button described in the catalogue, for the element that the button belongs to. */
export function declencher(action: string, element?: ElementListe): void {
  if (actionReservee(action)) return refuserConsultation(action);
  if (element && agirMenage(action, element)) return;
  if (estConsultation(action))
    return consulter(action, element ? lignesElement(element) : [], titreComplet(element), element?.image);
  confirmerPuisInformer(action);
}

/** Labels of the actions that the catalogue gives a module, without duplicates. The help panel lists them. */
export function actionsDuModule(module: Module): string[] {
  const actions = "actions" in module ? [...(module.actions ?? [])] : [];
  if (module.type === "liste") actions.push(...module.elements.flatMap((element) => element.actions ?? []));
  if (module.type === "formulaire") actions.push(module.action);
  if (module.type === "cuisine") {
    const etapes = module.commandes.map(({ etat }) => etat);
    actions.push(...etapes.map((etape) => ETAPE_CUISINE[etape] ?? ""));
    if (etapes.some((etape) => RUPTURE_POSSIBLE.includes(etape))) actions.push("Signaler une rupture");
  }
  return [...new Set(actions)].filter(Boolean);
}
