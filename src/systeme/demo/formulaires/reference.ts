/** Letters and digits of a booking reference. 1 is left out, because it looks like an I. */
const ALPHABET_PC = "ABCDEFGHIJKLMNOPQRSTUVWXYZ023456789";

const tirer = (nombre: number): string =>
  Array.from({ length: nombre }, () => ALPHABET_PC[Math.floor(Math.random() * ALPHABET_PC.length)]).join("");

/** A booking reference in the format of the hotel's own software: "K26-7QXB-M000000011" for the 11th booking. */
export function referenceReservation(ordre: number): string {
  const annee = String(new Date().getFullYear()).slice(-2);
  return `${tirer(1)}${annee}-${tirer(4)}-${tirer(1)}${String(ordre).padStart(9, "0")}`;
}
