/** "EVT-DEMO-" and 7 give "EVT-DEMO-007". */
export const reference = (prefixe: string, numero: number, chiffres = 3): string =>
  prefixe + String(numero).padStart(chiffres, "0");

/** "DEMO-C-" over DEMO-C-296 to DEMO-C-303 gives DEMO-C-304. */
export function prochaineRef(liste: readonly { ref: string }[], prefixe: string, chiffres?: number): string {
  const numeros = liste.map(({ ref }) => (ref.startsWith(prefixe) ? ref.slice(prefixe.length) : ""));
  const dernier = Math.max(0, ...numeros.filter((numero) => /^\d+$/.test(numero)).map(Number));
  return reference(prefixe, dernier + 1, chiffres);
}
