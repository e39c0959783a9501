import { el } from "../../commun/elements.ts";

/** What a zone of the stays shows while it waits. */
export const chargement = (texte = "Chargement…"): HTMLElement => el("div", "qc-chargement-liste", texte);
