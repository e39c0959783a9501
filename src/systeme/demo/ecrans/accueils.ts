import { el } from "../../../commun/elements.ts";
import type { Espace } from "../../../commun/espaces/catalogue.ts";

export const ecranAccueil = (): HTMLElement => el("section", "ecran");
export const ecranEspace = (espace: Espace): HTMLElement => el("section", "ecran", espace.nom);
export function recomposerAccueil(_ecran: HTMLElement, _espace: Espace): void {}
