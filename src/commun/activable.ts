/** Makes any element act as a button, such as a table row: a tap, Enter or the space bar runs the action. */
export function activable<E extends HTMLElement>(
  element: E,
  /** Name for screen readers, instead of the element's text. */
  libelle: string | null,
  action: () => void,
): E {
  element.classList.add("cliquable");
  element.tabIndex = 0;
  if (libelle) element.ariaLabel = libelle;
  element.ariaHasPopup = "dialog";
  element.addEventListener("click", action);
  element.addEventListener("keydown", (evenement) => {
    if (evenement.target !== element || (evenement.key !== "Enter" && evenement.key !== " ")) return;
    evenement.preventDefault();
    action();
  });
  return element;
}
