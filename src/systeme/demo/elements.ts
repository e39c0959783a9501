import { el } from "../../commun/elements.ts";
import type { Espace, Module } from "../../commun/espaces/catalogue.ts";
import { icone, type NomIcone } from "../../commun/icones-metier.ts";
import { APP_CLIENT } from "./etat.ts";

/** A workspace's icon on its colour. */
export function pastille({ id, couleur }: Pick<Espace, "id" | "couleur">, petite = false): HTMLElement {
  const element = el("span", petite ? "pastille petite" : "pastille", icone(id, petite ? 18 : 22));
  element.style.backgroundColor = couleur;
  return element;
}

const ICONES_TYPES: Readonly<Record<Exclude<Module["type"], "service">, NomIcone>> = {
  indicateurs: "indicateurs",
  liste: "liste",
  formulaire: "formulaire",
  profil: "info",
  cuisine: "cuisine",
  absent: "absent",
  historique: "info",
};

/** A module's own icon, else that of its type. */
export const iconeModule = (module: Module): NomIcone =>
  "icone" in module ? module.icone : ICONES_TYPES[module.type];

/** Says whether a function is available. Travellers see this label only when the function isn't available. */
export function etiquetteStatut(disponible: boolean): HTMLElement {
  if (!disponible) return el("span", "statut indispo", "Non disponible dans QUORVEL");
  const element = el("span", "statut demo", APP_CLIENT ? null : "Démonstration");
  element.hidden = APP_CLIENT;
  return element;
}
