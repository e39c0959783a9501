import { expect, test } from "@playwright/test";
import { type CommandeRestaurant, lireCommande } from "../../src/commun/serveur/commande.ts";
import { lireResumeReservation } from "../../src/commun/serveur/reservation.ts";
import {
  annoncesCommandes,
  annoncesReservations,
  etapesVues,
  etatSuivi,
} from "../../src/voyageur/sejours/suivi/annonces.ts";
import type { EtatSuivi } from "../../src/voyageur/sejours/suivi/memoire.ts";
import { texteBulle } from "../../src/voyageur/sejours/suivi/textes.ts";

const MAINTENANT = new Date("2026-11-18T12:00:00").getTime();

const BASE = {
  reference: "A1",
  etablissement: { code: "HP01", nom: "HÔTEL DU PORT" },
  type_chambre: "SUITE JUNIOR",
  arrivee: "2026-11-20",
  depart: "2026-11-22",
  nuits: 2,
  total: 97_500,
  cree_le: "2026-11-18 09:30:00",
};

const VU: EtatSuivi = { e: "DEMANDEE", ch: null, p: {}, an: null };

const types = (reservation: object, vu: Partial<EtatSuivi> | null) =>
  annoncesReservations(
    [lireResumeReservation({ ...BASE, ...reservation })],
    new Map([[vu ? "A1" : "autre", { ...VU, ...vu }]]),
    MAINTENANT,
  ).map(({ type }) => type);

const paiement = (statut: string) => ({ paiements_suivi: [{ id: "p1", statut, montant: 30_000 }] });

for (const [nom, reservation, vu, attendus] of [
  ["rien de neuf", { etat: "DEMANDEE" }, {}, []],
  ["inconnue et récente", { etat: "CONFIRMEE" }, null, ["nouvelle"]],
  ["inconnue de plus d’un jour", { etat: "DEMANDEE", cree_le: "2026-11-17 11:00:00" }, null, []],
  ["inconnue et sans date", { etat: "DEMANDEE", cree_le: "" }, null, []],
  ["confirmée avec sa chambre", { etat: "CONFIRMEE", chambre: "207" }, {}, ["confirmee"]],
  ["chambre donnée plus tard", { etat: "CONFIRMEE", chambre: "207" }, { e: "CONFIRMEE" }, ["chambre"]],
  [
    "chambre changée",
    { etat: "CONFIRMEE", chambre: "301" },
    { e: "CONFIRMEE", ch: "207" },
    ["chambre_changee"],
  ],
  [
    "annulée par le voyageur",
    { etat: "ANNULEE", motif: "Annulée par le client : imprévu" },
    {},
    ["annulee_client"],
  ],
  [
    "annulée à sa demande",
    { etat: "ANNULEE", annulation_statut: "ANNULEE" },
    { an: "EN_ATTENTE" },
    ["ann_annulee"],
  ],
  ["annulée par l’hôtel", { etat: "ANNULEE" }, { e: "CONFIRMEE" }, ["rejetee"]],
  ["arrivée", { etat: "EN_SEJOUR", chambre: "207" }, { e: "CONFIRMEE" }, ["arrivee"]],
  ["paiement validé", { etat: "DEMANDEE", ...paiement("VALIDE") }, { p: { p1: "DECLARE" } }, ["paie_ok"]],
  ["état inconnu", { etat: "REPORTEE", ...paiement("RENDU_EN_PARTIE") }, { p: { p1: "DECLARE" } }, []],
  [
    "annulée, sur une réponse inconnue",
    { etat: "ANNULEE", annulation_statut: "AVOIR" },
    { an: "EN_ATTENTE" },
    [],
  ],
  ["paiement jamais vu en attente", { etat: "DEMANDEE", ...paiement("VALIDE") }, {}, []],
] as const) {
  test(`suivi d’une réservation : ${nom}`, () => {
    expect(types(reservation, vu)).toEqual(attendus);
  });
}

test("ce qui suit un état inconnu s’annonce comme s’il n’avait pas été là", () => {
  const lue = (etat: string, statut: string, annulation_statut: string) =>
    lireResumeReservation({ ...BASE, etat, annulation_statut, ...paiement(statut) });
  const vu = etatSuivi(lue("CONFIRMEE", "DECLARE", "REFUSEE"));
  const apres = etatSuivi(lue("REPORTEE", "RENDU_EN_PARTIE", "AVOIR"), vu);
  const suite = annoncesReservations(
    [lue("CONFIRMEE", "VALIDE", "REFUSEE")],
    new Map([["A1", apres]]),
    MAINTENANT,
  );
  expect(suite.map(({ type }) => type)).toEqual(["paie_ok"]);
});

test("un téléphone qui n’a rien vu n’annonce rien", () => {
  const liste = [lireResumeReservation({ ...BASE, etat: "CONFIRMEE" })];
  expect(annoncesReservations(liste, null, MAINTENANT)).toEqual([]);
  expect(annoncesReservations(liste, new Map(), MAINTENANT)).toEqual([]);
});

test("une commande s’annonce d’étape en étape, et se dit selon son lieu", () => {
  const commande = (statut: string, reste: Partial<CommandeRestaurant> = {}) => ({
    ...lireCommande({ reference: "CMD-000123", statut, mode: "CHAMBRE", lieu: "207", total: 8250 }),
    date: "2026-11-18",
    heure: "11:30",
    ...reste,
  });
  const annoncer = (r: CommandeRestaurant, vue?: string) =>
    annoncesCommandes([r], new Map(vue ? [["CMD-000123", vue]] : []), MAINTENANT);
  expect(annoncer(commande("ENVOYEE_CUISINE"), "recue")).toEqual([]);
  expect(annoncer(commande("ENREGISTREE", { heure: "05:00" }))).toEqual([]);
  const livree = commande("EN_LIVRAISON");
  expect(annoncer(livree, "prete")).toEqual([]);
  expect(etapesVues([livree], new Map([["CMD-000123", "prete"]])).get("CMD-000123")).toBe("prete");
  const [annonce] = annoncer(commande("SERVIE"), "prete");
  expect(annonce && texteBulle(annonce)).toMatchObject({
    titre: "Commande livrée",
    sujet: "Restaurant · commande n° 000123",
    detail: "8\u00a0250\u00a0FCFA",
  });
});
