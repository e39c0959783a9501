/** "EVT-DEMO-" and 7 give "EVT-DEMO-007". */
export const reference = (prefixe: string, numero: number, chiffres = 3): string =>
  prefixe + String(numero).padStart(chiffres, "0");
