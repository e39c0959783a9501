import type { SyntheseProfil } from "../publie.ts";

export const NON_DISPONIBLE = "Non disponible";

/** Draws what tells figures: without them while the stays are not known, and again when they are. */
export type SelonChiffres = <E extends HTMLElement>(dessiner: (chiffres: SyntheseProfil | null) => E) => E;

export const selonChiffres =
  (synthese: SyntheseProfil, chiffree?: Promise<SyntheseProfil | null>): SelonChiffres =>
  (dessiner) => {
    const element = dessiner(chiffree ? null : synthese);
    chiffree?.then((recue) => recue && element.replaceWith(dessiner(recue)));
    return element;
  };
