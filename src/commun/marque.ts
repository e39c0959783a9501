/** The name that travellers see. */
export const MARQUE = "TUMBEL";
