export interface TypeEchange {
  code: string;
  libelle: string;
  emoji: string;
  /** Background of the emoji, in the list. */
  couleur: string;
}

const AUTRE: TypeEchange = { code: "AUTRE", libelle: "Autre", emoji: "💬", couleur: "#475569" };

/** The subjects of an exchange, in the order shown. */
export const TYPES: readonly TypeEchange[] = [
  { code: "RESERVATION", libelle: "Réservation", emoji: "📅", couleur: "#0E7A62" },
  { code: "SEJOUR", libelle: "Séjour", emoji: "🛏️", couleur: "#2563eb" },
  { code: "RESTAURANT", libelle: "Restaurant", emoji: "🍽️", couleur: "#c2410c" },
  { code: "INFOS", libelle: "Informations", emoji: "ℹ️", couleur: "#7c3aed" },
  { code: "RECLAMATION", libelle: "Réclamation", emoji: "⚠️", couleur: "#dc2626" },
  AUTRE,
];

export const typeEchange = (code: string): TypeEchange => TYPES.find((type) => type.code === code) ?? AUTRE;
