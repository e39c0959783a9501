/** What belongs to another role stays in sight, disabled, with the reason under its label. */
export function reserver<B extends HTMLButtonElement>(element: B, motif: string, profil = "Gérant"): B {
  element.disabled = true;
  element.setAttribute("aria-disabled", "true");
  element.classList.add("action-reservee");
  element.dataset.motif = motif;
  element.title = `${motif} — consultation depuis l’espace ${profil}`;
  return element;
}
