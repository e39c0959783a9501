import { el } from "../../../commun/elements.ts";

/** Initials in a circle, which a profile photo may cover. Screen readers skip them: the name stands beside. */
export function avatar(initiales: string, grand = false): HTMLElement {
  const element = el("span", grand ? "a-avatar grand" : "a-avatar", initiales);
  element.setAttribute("aria-hidden", "true");
  return element;
}
