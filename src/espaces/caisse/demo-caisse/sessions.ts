import type { RecetteActivites, SessionAnterieure, SessionCaisse } from "./publie.ts";

export const ETATS_JOURNEE = ["Ouverte", "Clôturée"] as const;
export const ETATS_SESSION = ["Non ouverte", "Ouverte", "En attente de validation", "Clôturée"] as const;

export const JOURNEE = "JRN-DEMO-001";

export const sessionSuivie = (): SessionCaisse => ({
  id: "SES-DEMO-001",
  journee: JOURNEE,
  caisse: "Caisse principale",
  etat: "Ouverte",
  caissier: "CAISSIER DÉMO",
  ouverture: "07:30",
  fondInitial: 50_000,
  programme: "Journée",
  equipe: "Équipe A",
});

export const sessionRestaurant = (): SessionCaisse => ({
  id: "SES-DEMO-002",
  journee: JOURNEE,
  caisse: "Caisse restaurant",
  etat: "Non ouverte",
  caissier: "CAISSIER DÉMO 2",
  ouverture: null,
  fondInitial: null,
  programme: null,
  equipe: null,
});

const principale = (
  numero: string,
  date: number,
  ouverture: string,
  fermeture: string,
): SessionAnterieure => ({
  id: `SES-DEMO-0R${numero}`,
  date,
  caisse: "Caisse principale",
  caissier: "CAISSIER DÉMO",
  programme: "Journée",
  equipe: "Équipe A",
  ouverture,
  fermeture,
  etat: "Clôturée",
});

export const sessionsAnterieures = (): SessionAnterieure[] => [
  principale("03", -3, "07:40", "18:55"),
  principale("02", -2, "07:35", "19:05"),
  principale("01", -1, "07:25", "19:10"),
  {
    id: "SES-DEMO-0R04",
    date: -1,
    caisse: "Caisse restaurant",
    caissier: "CAISSIER DÉMO 2",
    programme: "Nuit",
    equipe: "Équipe B",
    ouverture: "19:15",
    fermeture: "23:45",
    etat: "Clôturée",
  },
];

/** Ten days of takings, the last one today. */
export const recettesActivites = (): RecetteActivites[] =>
  [
    [312_000, 96_000, 18_500],
    [284_000, 112_000, 24_000],
    [356_000, 128_500, 31_000],
    [402_000, 141_000, 27_500],
    [298_000, 87_000, 15_000],
    [265_000, 92_500, 21_000],
    [338_000, 118_000, 26_500],
    [371_000, 133_000, 34_000],
    [389_000, 147_500, 29_000],
    [224_000, 76_000, 12_500],
  ].map(([hebergement = 0, restauration = 0, boutique = 0], rang) => ({
    jour: rang - 9,
    hebergement,
    restauration,
    boutique,
  }));
