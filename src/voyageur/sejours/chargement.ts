import { el } from "../../commun/elements.ts";

/** What a zone says while it waits. */
export function chargement(zone: HTMLElement, texte = "Chargement…"): void {
  zone.replaceChildren(el("div", "qc-chargement-liste", texte));
}
