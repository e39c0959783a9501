import { el } from "../../../commun/elements.ts";

/** The profile photo is painted over every avatar; the name stands beside it, so the initials are not read out. */
export function avatar(initiales: string, grand = false): HTMLElement {
  const element = el("span", grand ? "a-avatar grand" : "a-avatar", initiales);
  element.setAttribute("aria-hidden", "true");
  return element;
}
