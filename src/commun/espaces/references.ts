/** "EVT-DEMO-" and 7 become "EVT-DEMO-007". */
export const reference = (prefixe: string, numero: number, chiffres = 3): string =>
  prefixe + String(numero).padStart(chiffres, "0");

/** Returns the reference after the highest one of a list: "DEMO-C-304" after "DEMO-C-303". */
export function prochaineRef(liste: readonly { ref: string }[], prefixe: string, chiffres?: number): string {
  const numeros = liste.map(({ ref }) => (ref.startsWith(prefixe) ? ref.slice(prefixe.length) : ""));
  const dernier = Math.max(0, ...numeros.filter((numero) => /^\d+$/.test(numero)).map(Number));
  return reference(prefixe, dernier + 1, chiffres);
}
