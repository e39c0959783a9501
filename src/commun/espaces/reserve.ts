/**
 * Disables a button, but leaves it visible. The style sheet writes the reason under its label, since a phone shows no
 * tooltip.
 */
export function empecher<B extends HTMLButtonElement>(element: B, motif: string): B {
  element.disabled = true;
  element.setAttribute("aria-disabled", "true");
  element.classList.add("action-reservee");
  element.dataset.motif = motif;
  element.title = motif;
  return element;
}

/** `empecher`, for an action that belongs to another role. `profil`: the workspace from which it is seen. */
export function reserver<B extends HTMLButtonElement>(element: B, motif: string, profil = "Gérant"): B {
  empecher(element, motif).title = `${motif} — consultation depuis l’espace ${profil}`;
  return element;
}
