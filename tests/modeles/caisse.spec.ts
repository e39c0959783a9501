import { expect, test } from "@playwright/test";
import type { DonneesCaisse, SessionCaisse } from "../../src/espaces/caisse/demo-caisse/publie.ts";

const MAINTENANT = new Date(2026, 5, 15, 14, 0);
// The day of the invented records. Early in January, some of them would belong to the year before.
Object.assign(globalThis, { window: globalThis, QUORVEL_OUVERTURE: MAINTENANT.getTime() });
await import("../../src/donnees/demo-donnees/index.ts");
await import("../../src/espaces/caisse/demo-caisse/index.ts");
await import("../../src/espaces/caisse/tableau-caisse/index.ts");
const { QUORVEL_CAISSE: initiale, QUORVEL_TABLEAU_CAISSE: caisse, QUORVEL_DROITS: droits } = window;
if (!initiale || !caisse || !droits) throw new Error("Un objet de la caisse n’est pas publié.");

const NB = "\u00a0";
const LECTURE_SEULE =
  "Caisse en lecture seule sur QUORVEL Mobile : cette opération se fait uniquement sur QUORVEL PC. Aucune modification.";

let C: DonneesCaisse;
test.beforeEach(() => {
  C = structuredClone(initiale);
});

/** Lets everybody do every operation, even those that no role may do. */
function toutPermettre(): void {
  const operation = droits?.OPERATIONS["caisse.ouvrir-session"];
  if (!droits || !operation) throw new Error("La matrice n’a plus l’opération.");
  window.QUORVEL_DROITS = {
    ...droits,
    controler: () => ({ ok: true, role: "caissier", identite: "CAISSIER DÉMO", operation }),
  };
}
test.afterEach(() => {
  window.QUORVEL_DROITS = droits;
});

const restaurant = (): SessionCaisse => {
  const session = C.sessions?.[1];
  if (!session) throw new Error("La session du restaurant manque.");
  return session;
};

test("la journée donne la recette, le solde du tiroir et ce qui n’est pas compté", () => {
  const { valides, attente, hors, ...situation } = caisse.calculer(C);
  expect(valides).toHaveLength(5);
  expect(attente.map(({ ref }) => ref)).toEqual(["ENC-DEMO-0106", "ENC-DEMO-0107"]);
  expect(hors?.echoue).toEqual({ nb: 1, montant: 150_000 });
  expect(situation).toMatchObject({
    fondInitial: 50_000,
    encaisse: 410_000,
    enAttente: 43_000,
    especes: 165_000,
    soldeTheorique: 215_000,
    parMoyen: { especes: 165_000, orange: 40_000, wave: 135_000, carte: 70_000 },
  });
  // Without the list of statuses, no payment can be counted.
  expect(caisse.calculer({ ...C, statuts: [] })).toMatchObject({
    fondInitial: 50_000,
    encaisse: null,
    soldeTheorique: null,
  });
  expect(caisse.calculer({ ...C, moyens: [] })).toMatchObject({ parMoyen: null, soldeTheorique: 215_000 });
});

test("le chiffre d’affaires suit ce qui est facturé, et s’accorde avec les finances", () => {
  const lignes = caisse.listeCaisses(C).map(({ session, ca }) => [session.id, ca.recetteTotale, ca.marge]);
  expect(lignes).toEqual([
    ["SES-DEMO-001", 630_000, 618_500],
    ["SES-DEMO-0R04", 76_500, 70_500],
    ["SES-DEMO-0R01", 211_000, 206_000],
    ["SES-DEMO-0R02", 179_500, 176_500],
    ["SES-DEMO-0R03", 199_000, 187_000],
  ]);
  expect(caisse.recettesCaissier(C, "CAISSIER DÉMO")).toMatchObject({
    nombre: 4,
    cumul: 1_219_500,
    moyenne: 304_875,
    meilleure: 630_000,
    mauvaise: 179_500,
    premiere: 199_000,
    derniere: 630_000,
    restaurant: 82_500,
  });
  expect(caisse.journeesFinance(C).map(({ marge, solde }) => [marge, solde])).toEqual([
    [648_500, 1_358_500],
    [296_500, 710_000],
    [226_500, 413_500],
    [187_000, 187_000],
  ]);
  expect(caisse.analyseFinanciere(C)).toMatchObject({
    predMg: 309_875,
    tendance: null,
    tauxDecais: 2.7,
    recos: [
      ["info", "Tendance non calculable", expect.anything()],
      ["succes", "Décaissements maîtrisés (2.7 %)", expect.anything()],
      ["info", "Restauration à développer (12.2 %)", expect.anything()],
      ["succes", "Prévision J+1 : marge positive estimée", `Marge prévisionnelle ~309${NB}875 FCFA.`],
    ],
  });
  expect(caisse.operationsRecentes(C).map(({ montant, heure }) => `${heure} ${montant}`)).toEqual([
    "12:10 -4000",
    "10:00 -7500",
    "09:00 30000",
    "00:00 186000",
    "00:00 94500",
    "19:30 -6000",
    "19:20 20000",
    "16:30 -5000",
  ]);
  const nuit = { ...restaurant(), ouverture: "23:00", fermeture: "01:30" };
  expect(caisse.dureeTravail(nuit)).toBe("2 H 30 Min 0 s");
});

test("une journée qui se contredit ne donne aucun chiffre, et nomme la pièce en cause", () => {
  const [paiement] = C.encaissements;
  const mixte = caisse.encaissement(C, "ENC-DEMO-0104");
  const [depense] = C.depenses ?? [];
  const [prestation] = C.prestations ?? [];
  const [vente] = C.ventes ?? [];
  if (!paiement || !mixte?.parts || !depense || !prestation || !vente) throw new Error("Pièce absente.");
  const fautes: [object, object, string][] = [
    [C.journee, { etat: "Clôturée" }, "session ouverte dans une journée clôturée"],
    [paiement, { statut: "promis" }, "statut inconnu : ENC-DEMO-0101"],
    [paiement, { transaction: "X" }, "référence de transaction pour un moyen qui n’en a pas : ENC-DEMO-0101"],
    [paiement, { session: "SES-0" }, "encaissement rattaché à une session inconnue : ENC-DEMO-0101"],
    [mixte, { montant: 1 }, "répartition différente du montant : ENC-DEMO-0104"],
    [mixte, { parts: [mixte.parts[0]] }, "paiement mixte sans répartition : ENC-DEMO-0104"],
    [depense, { caisse: "BANQUE RESTAURANT" }, "décaissement incohérent : DEC-DEMO-000501"],
    [prestation, { remise: 1e6 }, "prestation incohérente : PRS-DEMO-0201"],
    [vente, { ref: "CMD-DEMO-0401" }, "vente sans référence ou en double : CMD-DEMO-0401"],
    [restaurant(), { etat: "Ouverte", fondInitial: 0 }, "plusieurs caisses ouvertes dans l’établissement"],
  ];
  for (const [piece, changement, message] of fautes) {
    const avant = { ...piece };
    Object.assign(piece, changement);
    expect(() => caisse.calculer(C)).toThrow(message);
    for (const cle of Object.keys(piece)) Reflect.deleteProperty(piece, cle);
    Object.assign(piece, avant);
  }
  expect(caisse.calculer(C).encaisse).toBe(410_000);
});

test("personne n’écrit en caisse depuis le téléphone", () => {
  const avant = JSON.stringify(C);
  for (const role of [null, ...Object.keys(droits.ROLES)]) {
    const options = { role };
    for (const refus of [
      caisse.ouvrirSession(C, "SES-DEMO-002", "", "15:00", options),
      caisse.enregistrerComptage(C, null, MAINTENANT, options),
      caisse.soumettreCloture(C, { attenteVue: true }, MAINTENANT, options),
      caisse.deciderCloture(C, "valider", "", MAINTENANT, options),
    ]) {
      expect(refus).toMatchObject({ ok: false, refus: true, erreur: LECTURE_SEULE });
    }
  }
  expect(JSON.stringify(C)).toBe(avant);
});

test("une clôture rejetée se recompte, et n’ouvre pas une seconde caisse", () => {
  toutPermettre();
  const compter = (especes: string, raison?: string) => {
    const controle = caisse.controlerComptage(C, { especes, cheque: "0" }, raison);
    return controle.ok ? caisse.enregistrerComptage(C, controle, MAINTENANT) : controle.erreurs;
  };
  expect(caisse.controlerComptage(C, {})).toMatchObject({
    ok: false,
    erreurs: { especes: "Saisissez le montant compté en espèces (0 s’il n’y en a pas)." },
  });
  expect(compter("212 500", "vol")).toEqual({
    justification: `Justification obligatoire pour un écart non nul (manquant de 2${NB}500${NB}FCFA) : 5 caractères au moins.`,
  });
  expect(compter(`212${NB}500`, "Rendu en trop")).toMatchObject({ ref: "CPT-DEMO-001", ecart: -2_500 });
  expect(caisse.soumettreCloture(C, {}, MAINTENANT)).toMatchObject({ ok: false, champ: "attente" });
  expect(caisse.soumettreCloture(C, { attenteVue: true }, MAINTENANT)).toMatchObject({ ok: true });

  // While the restaurant's register is open, the main one can't open again.
  Object.assign(restaurant(), { etat: "Ouverte", fondInitial: 0, programme: "Nuit", equipe: "Équipe B" });
  expect(caisse.deciderCloture(C, "rejeter", "À recompter", MAINTENANT)).toEqual({
    ok: false,
    erreur: "Une autre session est ouverte sur Caisse restaurant : rejet impossible.",
  });
  expect(C.session.etat).toBe("En attente de validation");

  restaurant().etat = "Non ouverte";
  expect(caisse.deciderCloture(C, "rejeter", "non", MAINTENANT)).toMatchObject({ champ: "motif" });
  expect(caisse.deciderCloture(C, "rejeter", "À recompter", MAINTENANT)).toMatchObject({ ok: true });
  expect(caisse.etatCloture(C).texte).toContain("motif : À recompter · nouveau comptage requis.");
  expect(compter("215000")).toMatchObject({ ref: "CPT-DEMO-002", ecart: 0 });
  expect(caisse.etatCloture(C)).toMatchObject({
    statut: "Non soumise",
    texte: "Comptage effectué à 14:00 · clôture à soumettre.",
  });
  expect(caisse.soumettreCloture(C, { attenteVue: true }, MAINTENANT)).toMatchObject({
    cloture: { ref: "CLO-DEMO-001-2" },
  });
  expect(caisse.deciderCloture(C, "valider", "", MAINTENANT)).toMatchObject({ ok: true });
  expect(caisse.deciderCloture(C, "rejeter", "Trop tard", MAINTENANT)).toMatchObject({
    erreur: "Clôture déjà validée : elle ne peut plus être modifiée en démonstration.",
  });
});

test("une session ne s’ouvre que si l’établissement n’en a pas d’autre", () => {
  toutPermettre();
  const erreur = (id: string, saisie: object = {}) => {
    const controle = caisse.controlerOuverture(C, id, saisie);
    return controle.ok ? controle.montant : controle.erreur;
  };
  expect(erreur("SES-DEMO-001")).toContain("est déjà ouverte depuis 07:30");
  expect(erreur("SES-DEMO-002")).toContain("une seule caisse peut être ouverte dans l’établissement");
  Object.assign(C.session, { etat: "Clôturée" });
  const complete = { programme: "Nuit", equipe: "Équipe B" };
  expect(erreur("SES-DEMO-002", { fonds: "0", ...complete })).toContain("doit être supérieur à 0 FCFA");
  expect(erreur("SES-DEMO-002", { fonds: "10000001", ...complete })).toContain("Montant trop élevé");
  expect(erreur("SES-DEMO-002")).toBe("Choisissez le programme : Jour, Journée, Nuit.");
  expect(erreur("SES-DEMO-002", { fonds: `20${NB}000`, ...complete })).toBe(20_000);
  expect(caisse.ouvrirSession(C, "SES-DEMO-002", complete, "19:15")).toMatchObject({ ok: true });
  expect(restaurant()).toMatchObject({ etat: "Ouverte", fondInitial: 0, ouverture: "19:15" });
});

test("l’historique et les rapports se lisent dans les pièces, une clôture rejetée comprise", () => {
  const refs = (f: object) => caisse.filtrer(C, f).map(({ ref }) => ref.slice(-4));
  expect(refs({ mode: "mixte", journee: "toutes" })).toEqual(["0104"]);
  expect(refs({ tri: "montant-desc" }).slice(0, 3)).toEqual(["0108", "0104", "0105"]);

  toutPermettre();
  for (const especes of ["212500", "215000"]) {
    const controle = caisse.controlerComptage(C, { especes, cheque: "0" }, "Rendu en trop");
    caisse.enregistrerComptage(C, controle, MAINTENANT);
  }
  caisse.soumettreCloture(C, { attenteVue: true }, MAINTENANT);
  caisse.deciderCloture(C, "rejeter", "À recompter", MAINTENANT);

  const elements = caisse.historique(C);
  expect(elements.filter(({ type }) => type === "encaissement")).toHaveLength(C.encaissements.length);
  // The closing was submitted and rejected in the same minute: the later event comes first.
  expect(elements.filter(({ type }) => type === "cloture").map(({ statut }) => statut)).toEqual([
    "Rejetée",
    "Soumise",
  ]);
  const trouves = (f: object) => caisse.filtrerHistorique(C, f, elements).map(({ ref }) => ref);
  expect(trouves({ texte: "manquant de 2 500" })).toEqual(["CPT-DEMO-001"]);
  expect(trouves({ tranche: "matin", type: "session" })).toEqual(["SES-DEMO-001"]);

  expect(caisse.rapports(C)).toMatchObject({
    total: 410_000,
    enVigueur: 0,
    ecartRetenu: null,
    caissiers: [{ reconnus: 410_000 }, { caissier: "CAISSIER DÉMO 2", nb: 0, reconnus: null }],
    clotures: [{ statut: "Rejetée", decision: { motif: "À recompter" } }, { statut: "Non disponible" }],
  });
  expect(caisse.rapports(C, { session: "SES-DEMO-002" })).toMatchObject({ nb: 0, total: 0, comptages: [] });
  expect(caisse.rapports({ ...C, statuts: [] })).toMatchObject({ total: null, horsRecettes: [] });
});
