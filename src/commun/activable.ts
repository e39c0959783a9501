/** Makes a button of what is none, such as a row of a table: the finger, Enter and the space bar run the action. */
export function activable<E extends HTMLElement>(
  element: E,
  /** Read out in place of what it holds. */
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
