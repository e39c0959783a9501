import { el } from "../../commun/elements.ts";

/** Text shown while the server is being asked. */
export const chargement = (texte = "Chargement…"): HTMLElement => el("div", "qc-chargement-liste", texte);
