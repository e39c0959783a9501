/** Reasons offered for a cancellation request. */
export const MOTIFS = [
  "Changement de dates",
  "Voyage annulé",
  "Raison de santé",
  "Raison professionnelle",
  "Erreur de réservation",
  "Autre motif",
] as const;

export const chiffres = (numero: string): string => numero.replace(/\D/g, "");

/** Whether the request can be sent. The number needs 8 to 15 digits; other characters don't count. */
export const demandeComplete = (motif: string, numero: string, fraisAcceptes: boolean): boolean =>
  fraisAcceptes && motif.trim().length >= 5 && /^\d{8,15}$/.test(chiffres(numero));
