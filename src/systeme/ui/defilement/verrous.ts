const pris = new Set<string>();

const accorder = () => document.documentElement.classList.toggle("defilement-verrouille", pris.size > 0);

export function verrouiller(nom: string): void {
  pris.add(nom);
  accorder();
}

export function deverrouiller(nom: string): void {
  pris.delete(nom);
  accorder();
}
