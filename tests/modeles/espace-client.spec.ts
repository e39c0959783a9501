import { expect, test } from "@playwright/test";
import type { ReservationClient } from "../../src/espaces/client/demo-client/publie.ts";
import { donneesCuisine } from "../../src/espaces/cuisine/demo-cuisine/donnees.ts";

Object.assign(globalThis, { window: globalThis });
await import("../../src/donnees/demo-donnees/index.ts");
await import("../../src/espaces/client/demo-client/index.ts");
await import("../../src/espaces/reception/demo-reception/index.ts");
await import("../../src/espaces/client/tableau-client/index.ts");
const { prochaineRef } = await import("../../src/commun/espaces/references.ts");
const { tarifsNuitee } = await import("../../src/commun/espaces/tarifs.ts");
const { montantCommande, preferencesAlimentaires, servicesClient } = await import(
  "../../src/espaces/client/tableau-client/services.ts"
);
const { lireReservations } = await import("../../src/commun/serveur/reservation.ts");
const { avecReservations } = await import("../../src/espaces/client/tableau-client/compte.ts");
const { synthetiser } = await import("../../src/espaces/client/tableau-client/figures.ts");
const { QUORVEL_DEMO: D, QUORVEL_CLIENT: C, QUORVEL_TABLEAU_CLIENT: tableau } = window;
if (!D || !C || !tableau) throw new Error("Un objet de l’espace client n’est pas publié.");

const calculer = (periode: string, donnees = C) => tableau.calculer(donnees, D, periode);
const avec = (changes: Partial<typeof C>) => ({ ...structuredClone(C), ...changes });
const resa = (ref: string) => calculer("tout").toutes.find((une) => une.ref === ref);

test("les chiffres suivent la période, la fidélité et les derniers événements non", () => {
  const douze = calculer("12");
  expect(douze).toMatchObject({
    debut: "2025-10-15",
    reservations: 8,
    terminees: 6,
    annulees: 1,
    tauxAnnulation: 13,
    nuits: 27,
    dureeMoyenne: 4.5,
    hotelsFrequentes: 3,
    depenses: 1_250_000,
    moyenneSejour: 208_333,
    nuitsParChambre: [
      { libelle: "Confort", valeur: 15 },
      { libelle: "Suite", valeur: 10 },
      { libelle: "Standard", valeur: 2 },
    ],
  });
  expect(douze.parMois.map(({ nombre }) => nombre)).toEqual([1, 1, 0, 1, 0, 1, 1, 0, 1, 0, 1, 1]);
  expect(douze.trimestres.map(({ cle, montant }) => [cle, montant])).toEqual([
    ["T4 2025", 600_000],
    ["T1 2026", 280_000],
    ["T2 2026", 25_000],
    ["T3 2026", 345_000],
  ]);
  expect(calculer("inconnue")).toEqual(douze);

  const six = calculer("6");
  expect(six).toMatchObject({
    reservations: 4,
    terminees: 3,
    tauxAnnulation: 0,
    nuits: 10,
    dureeMoyenne: 3.3,
    depenses: 370_000,
    moyenneSejour: 123_333,
  });
  expect(six.parMois[0]).toEqual({ mois: "2026-05", nombre: 1 });

  const tout = calculer("tout");
  expect(tout.parStatut.map(({ libelle }) => libelle)).toEqual([
    "Séjour terminé",
    "Annulée",
    "Confirmée",
    "En attente de paiement",
    "Séjour en cours",
  ]);
  expect(tout.aVenir.map(({ ref }) => ref)).toEqual(["DEMO-R-1045", "DEMO-R-1052"]);
  for (const { fidelite, evenements, dernierHotel, hotelPrefere } of [six, tout]) {
    expect([dernierHotel, hotelPrefere]).toEqual(["HÔTEL DÉMO", "HÔTEL DÉMO PLAGE"]);
    expect(fidelite).toMatchObject({ solde: 1250, palier: { nom: "Argent" }, restant: 750, progression: 50 });
    expect(evenements.map(({ date }) => date)).toEqual([
      "2026-10-12",
      "2026-10-05",
      "2026-10-01",
      "2026-09-26",
      "2026-09-20",
    ]);
  }
});

test("un compte sans séjour compte zéro, sans moyenne", () => {
  const vide = calculer("tout", avec({ hotels: [], reservations: [] }));
  expect(vide).toMatchObject({
    reservations: 0,
    tauxAnnulation: null,
    moyenneSejour: null,
    hotelPrefere: null,
  });
  expect(vide.parMois).toEqual([{ mois: "2026-10", nombre: 0 }]);
  expect(vide.fidelite).toMatchObject({ palier: { nom: "Découverte" }, restant: 500, progression: 0 });
  expect(vide.derniereReservation).toBeUndefined();
});

test("les réservations d’un compte se comptent sans les heures ni les communes que le serveur ne donne pas", () => {
  const reservation = (etat: string, plus: object = {}) => ({
    reference: etat,
    etablissement: { code: "HTL-1", nom: "HÔTEL DU PORT" },
    type_chambre: "Chambre ventilée",
    arrivee: "2026-09-10",
    depart: "2026-09-12",
    nuits: 2,
    etat,
    chambre: "4",
    total: 90_000,
    paye_valide: 60_000,
    reste: 30_000,
    cree_le: "2026-09-01 08:30",
    ...plus,
  });
  const en_cours = ["DEMANDEE", "CONFIRMEE", "EN_SEJOUR"].map((etat) => reservation(etat));
  en_cours.splice(1, 0, reservation("DEMANDEE", { reference: "PAYEE", reste: 0 }));
  const passees = ["TERMINEE", "PASSEE", "ANNULEE", "PLUS_TARD"].map((etat) => reservation(etat));
  const sansDate = reservation("TERMINEE", { arrivee: "bientôt" });
  const compte = avecReservations(C, lireReservations({ en_cours, passees: [...passees, sansDate] }));
  const douze = synthetiser(compte, "12");
  expect(douze).toMatchObject({ reservations: 8, terminees: 1, annulees: 1, depenses: 60_000, nuits: 2 });
  expect(douze.parStatut).toHaveLength(8);
  expect(douze.aVenir.map(({ ref, arriveeLe, statut }) => [ref, arriveeLe, statut])).toEqual([
    ["DEMANDEE", "10/09/2026", "En attente de paiement"],
    ["PAYEE", "10/09/2026", "En attente de l’hôtel"],
    ["CONFIRMEE", "10/09/2026", "Confirmée"],
  ]);
  expect(tableau.hotelsFrequentes(compte)).toMatchObject([
    { nom: "Hôtel Du Port", commune: "", occupations: 1, montant: 60_000 },
  ]);
  expect(C.reservations).toHaveLength(10);
});

test("l’axe des mois n’en saute aucun, quel que soit le jour de référence", () => {
  const axe = (dateReference: string, periode: string) => calculer(periode, avec({ dateReference })).parMois;
  expect(axe("2026-03-31", "6").map(({ mois }) => mois)).toEqual([
    "2025-11",
    "2025-12",
    "2026-01",
    "2026-02",
    "2026-03",
  ]);
  expect(
    axe("2027-01-31", "12")
      .map(({ mois }) => mois)
      .slice(0, 2),
  ).toEqual(["2026-02", "2026-03"]);
});

test("une date hors de portée est comptée, sans allonger l’axe jusqu’à elle", () => {
  const [sejour] = C.reservations;
  if (!sejour) throw new Error("Aucun séjour.");
  const loin = ["9999-12-05", "1026-12-05"].map((arrivee) => ({ ...sejour, arrivee }));
  const { parMois, totalReservations } = calculer(
    "tout",
    avec({ reservations: [...C.reservations, ...loin] }),
  );
  expect(parMois).toEqual(calculer("tout").parMois);
  expect(totalReservations).toBe(C.reservations.length + 2);
});

test("le dernier palier n’a pas de suivant", () => {
  const points = (montant: number) => {
    const reservations = C.reservations.slice(0, 1).map((une) => ({ ...une, montant }));
    return calculer("tout", avec({ reservations })).fidelite;
  };
  expect(points(2_000_000)).toMatchObject({ palier: { nom: "Or" }, progression: 0 });
  expect(points(-400_000)).toMatchObject({ palier: { nom: "Découverte" }, progression: 0 });
  expect(points(5_000_999)).toMatchObject({ solde: 5000, suivant: null, restant: null, progression: 100 });
});

test("une réservation incohérente est nommée", () => {
  const [sejour] = C.reservations.filter(({ ref }) => ref === "DEMO-S-0870");
  if (!sejour) throw new Error("DEMO-S-0870 manque.");
  const erreur = (change: Partial<ReservationClient>, donnees: Partial<typeof C> = {}) => {
    try {
      calculer("tout", avec({ reservations: [{ ...sejour, ...change }], ...donnees }));
      return null;
    } catch (e) {
      return e instanceof Error ? e.message : e;
    }
  };
  expect(erreur({})).toBeNull();
  expect([
    erreur({ statut: "Confirmée" }),
    erreur({ chambre: "Suite" }),
    erreur({ hotel: "ailleurs" }),
    erreur({}, { hotels: C.hotels.map((hotel) => ({ ...hotel, heureDepart: null })) }),
  ]).toEqual([
    "Tableau client : chambre occupée sur un séjour non commencé DEMO-S-0870",
    "Tableau client : chambre 109 absente du plan ou d’un autre type DEMO-S-0870",
    "Tableau client : hôtel inconnu ailleurs",
    "Tableau client : heures d’arrivée et de départ absentes demo",
  ]);
});

test("ce qu’une réservation coûte et laisse à payer, aux tarifs du gérant", () => {
  const tarifs = tarifsNuitee(D);
  expect([...tarifs]).toEqual([
    ["Standard", 25_000],
    ["Confort", 40_000],
    ["Suite", 60_000],
  ]);
  const montants = (ref: string, tarif = tarifs) => {
    const une = resa(ref);
    return une && tableau.montantsResa(une, tarif);
  };
  expect(montants("DEMO-S-0880")).toEqual({
    total: 120_000,
    remise: 3_600,
    net: 116_400,
    paye: 40_000,
    creance: 76_400,
  });
  expect(montants("DEMO-R-0844")?.creance).toBe(0);
  expect(montants("DEMO-R-1045", new Map())?.total).toBe(0);
});

test("les repas du séjour : ceux de sa chambre, et ceux commandés d’ici", () => {
  delete window.QUORVEL_CUISINE;
  expect(servicesClient(C, D)).toMatchObject({ sejour: null, commandes: [], totalCommandes: 0 });
  expect(preferencesAlimentaires([])).toEqual([]);

  const cuisine = donneesCuisine();
  window.QUORVEL_CUISINE = cuisine;
  const { commandes } = cuisine;
  expect(prochaineRef(commandes, "DEMO-C-")).toBe("DEMO-C-304");
  expect(prochaineRef(commandes, "REC-DEMO-")).toBe("REC-DEMO-001");
  commandes.push({
    ref: "DEMO-C-304",
    heure: "13:00",
    lieu: { type: "Directe", mode: "À emporter" },
    lignes: [
      ["jus-orange", 5],
      ["retiré", 9],
    ],
    etat: "En attente",
    origine: "Client",
  });
  const services = servicesClient(C, D);
  expect([services.sejour?.ref, services.commandes.map(montantCommande), services.enCours]).toEqual([
    "DEMO-S-0880",
    [5000, 5000],
    1,
  ]);
  // When two dishes cost the same in total, the one ordered more often comes first.
  expect(preferencesAlimentaires(services.commandes)).toEqual([
    { libelle: "Jus d’orange", quantite: 5, montant: 5000 },
    { libelle: "Gâteau maison", quantite: 2, montant: 5000 },
    { libelle: "retiré", quantite: 9, montant: 0 },
  ]);
});
