import { el } from "../../commun/elements.ts";

export function chargement(zone: HTMLElement, texte = "Chargement…"): void {
  zone.replaceChildren(el("div", "qc-chargement-liste", texte));
}
