import { expect, test } from "@playwright/test";
import { journeeAgent } from "../../src/espaces/menage/demo-menage/agent.ts";
import type { DonneesStock } from "../../src/espaces/stock/demo-stock/publie.ts";

Object.assign(globalThis, { window: globalThis });
await import("../../src/donnees/demo-donnees/index.ts");
await import("../../src/espaces/menage/demo-menage/index.ts");
await import("../../src/espaces/menage/tableau-menage/index.ts");
await import("../../src/espaces/stock/demo-stock/index.ts");
await import("../../src/espaces/stock/tableau-stock/index.ts");
const {
  QUORVEL_TABLEAU_STOCK: stock,
  QUORVEL_STOCK: initial,
  QUORVEL_DEMO,
  QUORVEL_TABLEAU_MENAGE: menage,
} = window;
if (!stock || !initial || !QUORVEL_DEMO || !menage) throw new Error("Un objet du stock n’est pas publié.");

const MAINTENANT = new Date("2026-10-15T13:00:00");
const GESTIONNAIRE = { role: "gestionnaire" };
const GERANT = { role: "gerant" };
const SUCRE = "ART-DEMO-007";

let S: DonneesStock;
test.beforeEach(() => {
  S = structuredClone(initial);
});

const demander = (ref: string, qui: object = GESTIONNAIRE) =>
  stock.demanderRavitaillement(S, ref, MAINTENANT, qui);
const prendre = (ref: string, qui: object = GESTIONNAIRE) => stock.passerEnCours(S, ref, MAINTENANT, qui);
const recevoir = (ref: string, quantite: string | number, qui: object = GESTIONNAIRE) =>
  stock.recevoirDemande(S, ref, quantite, MAINTENANT, qui);
const annuler = (ref: string, motif: string, qui: object = GESTIONNAIRE) =>
  stock.annulerDemande(S, ref, motif, MAINTENANT, qui);

test("les compteurs et les alertes suivent le stock et toutes les demandes", () => {
  expect(stock.compter(S)).toEqual({ articles: 12, disponible: 7, critique: 4, rupture: 1, enAttente: 1 });
  expect(stock.alertes(S).map(({ nom }) => nom)).toEqual([
    "Sucre 1 kg",
    "Huile 5 L",
    "Eau minérale 1,5 L",
    "Lait 1 L",
    "Savon liquide 5 L",
  ]);
  expect([stock.etat({ stock: 0, seuil: 0 }), stock.etat({ stock: 5, seuil: 0 })]).toEqual([
    "Rupture",
    "Disponible",
  ]);
  const { entrees, quantiteEntree, sorties, quantiteSortie, articles } = stock.compteRendu(S);
  expect([entrees, quantiteEntree, sorties, quantiteSortie]).toEqual([3, 25, 5, 15]);
  expect(articles.map(({ debut, entree, sortie, fin }) => [debut, entree, sortie, fin])).toEqual([
    [16, 0, 2, 14],
    [3, 0, 1, 2],
    [8, 10, 0, 18],
    [4, 5, 0, 9],
    [6, 0, 6, 0],
    [6, 0, 2, 4],
    [10, 10, 0, 20],
    [19, 0, 4, 15],
  ]);
});

test("une demande est prise en charge, reçue en deux fois, et l’article quitte les alertes", () => {
  const creee = demander(SUCRE);
  const ref = "DEMO-T-0046";
  expect(creee).toMatchObject({
    ok: true,
    transfert: { ref, lignes: [[SUCRE, 20]], etat: "En attente", par: "GESTIONNAIRE DÉMO" },
  });
  expect(recevoir(ref, 3)).toMatchObject({ ok: false, erreur: expect.stringContaining("« En attente »") });
  expect(prendre(ref).ok).toBe(true);
  expect(stock.compter(S).enAttente).toBe(1);
  expect(recevoir(ref, "3")).toMatchObject({
    ok: true,
    reliquat: 17,
    mouvement: { ref: "MVT-DEMO-009", quantite: 3, demande: ref },
  });

  const avant = structuredClone(S);
  for (const fautive of [0, 18, 2.5, "", "trois"]) {
    expect(recevoir(ref, fautive)).toEqual({
      ok: false,
      champ: "quantite",
      erreur: "Quantité reçue : nombre entier de 1 à 17 (reliquat). Aucune modification.",
    });
  }
  expect(S).toEqual(avant);

  expect(recevoir(ref, 17)).toMatchObject({ ok: true, reliquat: 0, transfert: { etat: "Reçue", recu: 20 } });
  expect(stock.article(S, SUCRE)?.stock).toBe(20);
  expect(stock.alertes(S).map(({ ref: article }) => article)).not.toContain(SUCRE);
  expect(recevoir(ref, 1).ok).toBe(false);
  const demande = S.transferts.at(-1);
  expect(demande && stock.lignesDemande(S, demande).slice(-2)).toEqual([
    [
      "Historique 3",
      "2026-10-15 13:00 · Réception partielle · 3 paquets · « En cours » → « En cours » · GESTIONNAIRE DÉMO",
    ],
    [
      "Historique 4",
      "2026-10-15 13:00 · Réception · 17 paquets · « En cours » → « Reçue » · GESTIONNAIRE DÉMO",
    ],
  ]);
});

test("le gérant demande, le gestionnaire seul traite", () => {
  const reserve = "Traitement des demandes réservé au gestionnaire de stock : aucune modification.";
  expect(demander(SUCRE, { role: "cuisinier" })).toMatchObject({
    refus: true,
    erreur:
      "Demande de ravitaillement réservée au gestionnaire de stock et au gérant : aucune demande créée.",
  });
  expect(demander(SUCRE, GERANT)).toMatchObject({ transfert: { par: "GÉRANT DÉMO 1", role: "gerant" } });
  const avant = structuredClone(S);
  const refus = { ok: false, refus: true, erreur: reserve };
  expect(prendre("DEMO-T-0046", GERANT)).toEqual(refus);
  expect(recevoir("DEMO-T-0046", 1, GERANT)).toEqual(refus);
  expect(annuler("DEMO-T-0046", "Fournisseur fermé", GERANT)).toEqual(refus);
  // DEMO-T-0045 is a transfer: nobody can process it as a request.
  expect(prendre("DEMO-T-0045", GERANT)).toMatchObject({
    refus: false,
    erreur: "Demande de ravitaillement introuvable : aucune modification.",
  });
  expect(S).toEqual(avant);
});

test("une demande inutile est refusée, et dit pourquoi", () => {
  expect(demander("ART-DEMO-002")).toMatchObject({
    erreur: "Une demande est déjà en attente pour Huile 5 L (DEMO-T-0045) : aucune nouvelle demande.",
  });
  expect(demander("ART-DEMO-001")).toMatchObject({
    erreur: "Stock suffisant pour Riz 25 kg : aucune demande nécessaire.",
  });
  expect(demander("ART-DEMO-099")).toMatchObject({ erreur: "Article inconnu : aucune demande créée." });
  // The transfer for this article has already left: a new request is allowed.
  expect(demander("ART-DEMO-010")).toMatchObject({ transfert: { lignes: [["ART-DEMO-010", 4]] } });
});

test("une annulation veut un motif, et garde ce qui est reçu", () => {
  demander(SUCRE);
  prendre("DEMO-T-0046");
  recevoir("DEMO-T-0046", 5);
  expect(annuler("DEMO-T-0046", "  trop  ")).toMatchObject({ ok: false, champ: "motif" });
  expect(annuler("DEMO-T-0046", " Fournisseur fermé ")).toMatchObject({
    ok: true,
    transfert: { etat: "Annulée", motif: "Fournisseur fermé", recu: 5 },
  });
  expect(S.transferts.map(stock.reliquat).at(-1)).toBe(0);
  expect(S.transferts.at(-1)).toMatchObject({ historique: [{}, {}, {}, { reliquatAnnule: 15 }] });
  expect(demander(SUCRE)).toMatchObject({ transfert: { ref: "DEMO-T-0047", lignes: [[SUCRE, 15]] } });
});

test("un mouvement qui contredit le stock arrête tout", () => {
  S.mouvements.push({
    ref: "MVT-DEMO-009",
    heure: "12:30",
    type: "Entrée",
    article: "ART-DEMO-010",
    quantite: 5,
    detail: "",
  });
  const message = "mouvements incohérents avec le stock : ART-DEMO-010";
  expect(() => stock.compter(S)).toThrow(message);
  expect(() => demander(SUCRE)).toThrow(message);
});

test("le catalogue montre le stock du moment, les demandes nouvelles en tête", () => {
  const D = structuredClone(QUORVEL_DEMO);
  const module = (espace: string, id: string) =>
    D.espaces.find((un) => un.id === espace)?.modules.find((un) => un.id === id);
  const elements = (espace: string, id: string) => {
    const trouve = module(espace, id);
    return trouve && "elements" in trouve ? trouve.elements : [];
  };
  expect(module("stock", "tableau")).toMatchObject({
    tuiles: [{ valeur: "12" }, { valeur: "4" }, { valeur: "1" }],
  });
  expect(elements("cuisine", "articles").map(({ sous }) => sous)[0]).toBe(
    "ART-DEMO-001 · magasin central · 14 sacs",
  );
  expect(elements("stock", "articles")[1]?.fiche?.slice(-2)).toEqual([
    ["Mouvement de 12:10", "Sortie de 1 bidon · Vers la cuisine"],
    ["Transfert DEMO-T-0045", "2 bidons · Magasin central → Cuisine · en attente"],
  ]);

  demander(SUCRE);
  prendre("DEMO-T-0046");
  recevoir("DEMO-T-0046", 5);
  stock.projeter(D, S);
  stock.projeter(D, S);
  expect(elements("stock", "transferts").map(({ sous, actions }) => [sous, actions])).toEqual([
    ["Fournisseur → Magasin central · 20 unités · reçu 5 · GESTIONNAIRE DÉMO", ["Voir le détail"]],
    ["Central → Cuisine · 6 articles", ["Voir le détail", "Accepter", "Refuser", "Annuler"]],
    ["Central → Ménage · 3 articles · réception par le service ménage", ["Voir le détail"]],
  ]);
});

test("une demande de l’entretien compte tant qu’elle attend", () => {
  const M = journeeAgent();
  window.QUORVEL_MENAGE = M;
  const { compter } = stock;
  expect(compter(S).enAttente).toBe(1);
  const creee = menage.creerDemande(M, { article: "CSM-DEMO-002", quantite: 2 }, MAINTENANT, {
    role: "agent",
  });
  expect(creee.ok).toBe(true);
  expect(compter(S).enAttente).toBe(2);
  menage.annulerDemande(M, creee.ok ? creee.demande.ref : "", MAINTENANT, { role: "agent" });
  expect(compter(S).enAttente).toBe(1);
});
