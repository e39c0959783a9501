import type { Periode, Prestation, VenteCaisse } from "./publie.ts";

const PERIODES: Readonly<Record<Periode, string>> = {
  SEJOUR: "Séjour DEMO-S-",
  NUITE: "Nuitée DEMO-S-",
  PASSAGE: "Passage DEMO-P-",
};

const prestation = (
  numero: string,
  session: string,
  periode: Periode,
  dossier: string,
  client: string,
  duree: number,
  pu: number,
  remise: number,
  heure: string,
): Prestation => ({
  ref: `PRS-DEMO-${numero}`,
  session: `SES-DEMO-${session}`,
  periode,
  origine: PERIODES[periode] + dossier,
  client: `CLIENT DÉMO ${client}`,
  duree,
  pu,
  remise,
  heure,
});

export const prestations = (): Prestation[] => [
  prestation("0201", "001", "NUITE", "1139", "E", 1, 40_000, 0, "09:05"),
  prestation("0202", "001", "SEJOUR", "1101", "100", 2, 42_500, 0, "10:20"),
  prestation("0203", "001", "SEJOUR", "1103", "102", 3, 42_000, 6_000, "10:48"),
  prestation("0204", "001", "PASSAGE", "0412", "131", 3, 35_000, 0, "11:15"),
  prestation("0205", "001", "SEJOUR", "1105", "104", 3, 50_000, 0, "12:30"),
  prestation("0206", "001", "SEJOUR", "1110", "108", 2, 45_000, 0, "12:50"),
  prestation("0191", "0R01", "SEJOUR", "1088", "88", 2, 45_000, 0, "09:10"),
  prestation("0192", "0R01", "NUITE", "1090", "89", 1, 38_000, 2_000, "11:30"),
  prestation("0193", "0R01", "PASSAGE", "0398", "126", 2, 30_000, 0, "15:45"),
  prestation("0181", "0R02", "SEJOUR", "1072", "72", 3, 40_000, 5_000, "10:05"),
  prestation("0182", "0R02", "NUITE", "1075", "75", 1, 40_000, 0, "17:20"),
  prestation("0171", "0R03", "PASSAGE", "0377", "121", 3, 35_000, 0, "12:15"),
  prestation("0172", "0R03", "SEJOUR", "1061", "61", 2, 42_500, 0, "14:40"),
];

const vente =
  (prefixe: string) =>
  (
    numero: string,
    session: string,
    libelle: string,
    montant: number,
    heure: string,
    remise = 0,
  ): VenteCaisse => ({
    ref: prefixe + numero,
    session: `SES-DEMO-${session}`,
    libelle,
    montant,
    remise,
    heure,
  });

export function ventes(): VenteCaisse[] {
  const boutique = vente("VTE-DEMO-");
  return [
    boutique("0301", "001", "Eau minérale 1,5 L × 2", 3_000, "09:40"),
    boutique("0302", "001", "Savon de toilette", 2_500, "11:55"),
    boutique("0291", "0R01", "Brosse à dents et dentifrice", 4_000, "08:30"),
    boutique("0281", "0R02", "Eau minérale 1,5 L × 3", 4_500, "13:10"),
    boutique("0282", "0R02", "Rasoir jetable × 2", 2_000, "18:00"),
    boutique("0294", "0R04", "Eau minérale 1,5 L × 2", 3_000, "21:05"),
  ];
}

export function commandes(): VenteCaisse[] {
  const commande = vente("CMD-DEMO-");
  return [
    commande("0401", "001", "Petits-déjeuners × 2", 12_000, "08:05"),
    commande("0402", "001", "Déjeuner (table 4)", 15_500, "12:40", 1_500),
    commande("0403", "001", "Boissons (bar)", 8_500, "13:20"),
    commande("0391", "0R01", "Dîner (table 2)", 22_000, "19:00", 1_000),
    commande("0381", "0R02", "Déjeuner (table 6)", 18_000, "12:50"),
    commande("0371", "0R03", "Petits-déjeuners × 2", 9_500, "08:20", 500),
    commande("0394", "0R04", "Dîner (table 5)", 45_000, "20:10", 2_000),
    commande("0395", "0R04", "Dîner (table 1)", 30_500, "21:30"),
  ];
}
