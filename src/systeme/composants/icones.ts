import type { FournisseurIcone } from "../../commun/espaces/composants.ts";
import type { NomIcone } from "../../commun/icones-metier.ts";

let fournisseur: FournisseurIcone | null = null;

export function configurer(options: { icone?: FournisseurIcone }): void {
  if (typeof options.icone === "function") fournisseur = options.icone;
}

/** Draws an icon; null: no name was given, or `configurer` hasn't received the icons yet. */
export function icone(nom: NomIcone | undefined, taille = 20): SVGElement | null {
  return (nom && fournisseur?.(nom, taille)) || null;
}
