/** The product: its engine, its staff workspaces and the server it speaks to. */
export const PRODUIT = "QUORVEL";

/** The brand that travellers know: opening screen, top bar, page title. */
export const MARQUE = "TUMBEL";
