/** The brand that travellers know: opening screen, top bar, page title. */
export const MARQUE = "TUMBEL";
