/** What can't be done stays in sight, disabled, with the reason under its label: a phone shows no tooltip. */
export function empecher<B extends HTMLButtonElement>(element: B, motif: string): B {
  element.disabled = true;
  element.setAttribute("aria-disabled", "true");
  element.classList.add("action-reservee");
  element.dataset.motif = motif;
  element.title = motif;
  return element;
}

/** The same, of what belongs to another role. */
export function reserver<B extends HTMLButtonElement>(element: B, motif: string, profil = "Gérant"): B {
  empecher(element, motif).title = `${motif} — consultation depuis l’espace ${profil}`;
  return element;
}
