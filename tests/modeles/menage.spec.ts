import { expect, test } from "@playwright/test";
import type { PhotoJointe } from "../../src/commun/photos.ts";
import { journeeAgent } from "../../src/espaces/menage/demo-menage/agent.ts";
import type { DonneesMenage } from "../../src/espaces/menage/demo-menage/publie.ts";

Object.assign(globalThis, { window: globalThis });
await import("../../src/donnees/demo-donnees/index.ts");
await import("../../src/espaces/menage/demo-menage/index.ts");
await import("../../src/espaces/menage/tableau-menage/index.ts");
const { QUORVEL_TABLEAU_MENAGE: menage, QUORVEL_DEMO: catalogue } = window;
if (!menage || !catalogue) throw new Error("Un objet de l’entretien n’est pas publié.");

const AGENT = { role: "agent" };
const a = (heure: string) => new Date(`2026-10-15T${heure}`);
const PHOTO: PhotoJointe = {
  nom: "clé.jpg",
  type: "image/jpeg",
  taille: 12,
  donnees: "data:image/jpeg;base64,AAAA",
};

const elements = (id: string) => {
  const module = catalogue.espaces
    .find((espace) => espace.id === "menage")
    ?.modules.find((un) => un.id === id);
  return module && "elements" in module ? module.elements : [];
};

test("le catalogue montre les chambres et les consommables du jour, avec leurs gestes", () => {
  menage.synchroniser(catalogue, journeeAgent());
  expect(elements("chambres").map(({ titre, sous, actions }) => [titre, sous, actions])).toEqual([
    ["Chambre 207", "Zone Étage 2 · départ ce matin", ["Commencer", "Signaler une anomalie"]],
    ["Chambre 112", "Zone Étage 1 · recouche", ["Commencer", "Signaler une anomalie"]],
    [
      "Chambre 214",
      "Zone Étage 2",
      ["Terminer le nettoyage", "Rédiger le compte rendu", "Signaler une anomalie"],
    ],
  ]);
  expect(elements("consommables").map(({ titre, sous, etat }) => [titre, sous, etat])).toEqual([
    ["Savon liquide", "12 unités", "Disponible"],
    ["Draps", "3 lots", "Stock faible"],
  ]);
});

test("une chambre se commence, se termine, et ne revient jamais en arrière", () => {
  const M = journeeAgent();
  const agir = (action: string, chambre: string, role = "agent") =>
    menage.executer(M, action, `TCH-DEMO-${chambre}`, a("09:05"), { role });

  expect(agir("Commencer", "207", "gouvernante")).toMatchObject({ ok: false, refus: true });
  expect(agir("Terminer le nettoyage", "207")).toMatchObject({
    erreur: "Commencez d’abord le nettoyage de la chambre 207 : action non exécutée.",
  });
  expect(M).toEqual(journeeAgent());

  expect(agir("Commencer", "207")).toMatchObject({
    ok: true,
    message: "Nettoyage commencé : la chambre 207 est maintenant « En cours ».",
  });
  expect(M.historique).toMatchObject([
    { ref: "EVT-DEMO-001", action: "Démarrage de tâche", de: "À nettoyer", vers: "En cours", heure: "09:05" },
  ]);
  expect(agir("Commencer", "207")).toMatchObject({
    erreur: "La chambre 207 est déjà en cours de nettoyage : action non exécutée.",
  });
  expect(agir("Terminer le nettoyage", "214")).toMatchObject({
    ok: true,
    tache: { debut: null, fin: "09:05" },
  });
  expect(agir("Commencer", "214")).toMatchObject({
    erreur: "La tâche de la chambre 214 est terminée : elle ne peut pas être recommencée.",
  });
  expect(menage.compter(M)).toEqual({ total: 3, "À nettoyer": 1, "En cours": 1, Terminée: 1 });
});

test("un compte rendu s’écrit une fois, sur une chambre commencée", () => {
  const M = journeeAgent();
  const saisie = {
    tache: "TCH-DEMO-214",
    observations: " RAS ",
    equipements: "Anomalie à signaler",
  };
  const refuses = {
    chambre: [
      ["", "Choisissez la chambre concernée."],
      ["TCH-DEMO-207", "Commencez le nettoyage de la chambre 207 avant de rédiger son compte rendu."],
    ],
    observations: [
      [" R ", "Observations trop courtes : 3 caractères au moins."],
      ["R".repeat(501), "Observations trop longues : 500 caractères au plus."],
    ],
    equipements: [["Peut-être", "Valeur inconnue : choisissez une valeur de la liste."]],
  };
  for (const [champ, cas] of Object.entries(refuses)) {
    for (const [valeur, message] of cas) {
      const cle = champ === "chambre" ? "tache" : champ;
      const { erreurs } = menage.controlerCompteRendu(M, { ...saisie, [cle]: valeur });
      expect(erreurs).toEqual({ [champ]: message });
    }
  }
  const resultat = menage.enregistrerCompteRendu(M, saisie, a("10:20"), AGENT);
  if (!resultat.ok) throw new Error("Le compte rendu est refusé.");
  expect(menage.lignesCompteRendu(resultat.compteRendu)).toEqual([
    ["Référence", "CR-DEMO-214"],
    ["Chambre", "Chambre 214"],
    ["Tâche", "TCH-DEMO-214 (en cours à l’enregistrement)"],
    ["Enregistré", "2026-10-15 à 10:20 · par AGENT DÉMO"],
    ["Observations", "RAS"],
    ["Eau, WC, courant", "Anomalie à signaler"],
    ["Statut", "Enregistré (démonstration)"],
  ]);
  expect(menage.enregistrerCompteRendu(M, saisie, a("10:21"), AGENT)).toMatchObject({
    erreurs: {
      chambre:
        "Un compte rendu est déjà enregistré pour la chambre 214 (CR-DEMO-214) : consultez-le depuis la liste des chambres.",
    },
  });
  expect(M.historique).toHaveLength(1);
});

test("les signalements se numérotent sur toutes les chambres et se lisent du plus récent au plus ancien", () => {
  const M = journeeAgent();
  const signaler = (tache: string, description: string) =>
    menage.enregistrerSignalement(
      M,
      { tache, type: "Plomberie", priorite: "Urgente", description },
      a("11:00"),
      AGENT,
    );
  expect(signaler("TCH-DEMO-207", "Fuite ici ")).toMatchObject({
    erreurs: {
      description: "Description trop courte : 10 caractères au moins, pour un signalement exploitable.",
    },
  });
  expect(signaler("TCH-DEMO-207", "Fuite au lavabo")).toMatchObject({ ok: true });
  expect(signaler("TCH-DEMO-214", "Fuite sous la douche")).toMatchObject({ ok: true });
  expect(menage.signalements(M).map(({ ref, chambre }) => [ref, chambre])).toEqual([
    ["SIG-DEMO-002", "214"],
    ["SIG-DEMO-001", "207"],
  ]);
  expect(M.historique?.at(-1)?.resultat).toBe("Enregistré localement — non transmis · priorité urgente");
});

test("un objet trouvé a un lieu complet, et avance d’un statut à la fois", () => {
  const M = journeeAgent();
  const saisie = { description: "Clé de voiture", conservation: "Local entretien", photos: [PHOTO] };
  const lieux = [
    [{}, { lieu: "Indiquez où l’objet a été trouvé." }],
    [{ typeLieu: "Chambre" }, { chambre: "Choisissez la chambre." }],
    [
      { typeLieu: "Espace commun", espace: "Toit" },
      { espace: "Espace commun inconnu : choisissez dans la liste." },
    ],
    [
      { typeLieu: "Autre lieu", precision: " ab " },
      { precision: "Précisez le lieu (3 caractères au moins)." },
    ],
    [
      { typeLieu: "Autre lieu", precision: "abc", photos: [{ ...PHOTO, type: "image/gif" }] },
      { photos: "Photos invalides : JPEG, PNG ou WebP, 5 Mo et 4 photos au plus." },
    ],
  ] as const;
  for (const [lieu, erreurs] of lieux) {
    expect(menage.controlerObjet(M, { ...saisie, ...lieu }).erreurs).toEqual(erreurs);
  }
  const lieu = { typeLieu: "Chambre", tache: "TCH-DEMO-207" };
  expect(menage.enregistrerObjet(M, { ...saisie, ...lieu }, a("09:12"), AGENT)).toMatchObject({
    ok: true,
    objet: { ref: "OBJ-DEMO-001", lieu: { libelle: "Chambre 207" } },
  });
  const passer = (statut: string, heure: string) =>
    menage.changerStatutObjet(M, "OBJ-DEMO-001", statut, a(heure), AGENT);
  expect(passer("Restitué (déclaré)", "10:00")).toMatchObject({
    erreur: "Changement de statut non autorisé pour OBJ-DEMO-001 : statut actuel « Déclaré ».",
  });
  passer("Remis au responsable (déclaré)", "10:05");
  passer("Restitué (déclaré)", "11:30");
  expect(passer("Déclaré", "12:00")).toMatchObject({
    erreur: "L’objet OBJ-DEMO-001 a déjà son statut final : aucune modification.",
  });
  const [objet] = menage.objets(M);
  if (!objet) throw new Error("L’objet n’est pas au registre.");
  expect(new Map(menage.lignesObjet(objet)).get("Suivi")).toBe(
    "Déclaré (09:12) → Remis au responsable (déclaré) (10:05) → Restitué (déclaré) (11:30)",
  );
});

test("une demande additionne les lignes d’un même article, jusqu’à mille", () => {
  const M = journeeAgent();
  const draps = (quantite: string | number) => ({ article: "CSM-DEMO-002", quantite });
  const invalide = "Quantité invalide : nombre entier, sans signe ni décimales.";
  const trop = "Quantité trop élevée : 1000 au plus en démonstration.";
  const saisies = [
    [" 12 ", 12],
    ["1 000", 1000],
    ["007", 7],
    ["1001", trop],
    ["0", "La quantité doit être strictement positive."],
    ["-3", invalide],
    ["2,5", invalide],
    ["", "Saisissez la quantité demandée."],
  ] as const;
  for (const [tapee, attendu] of saisies) {
    const { ok, quantite, erreurs } = menage.controlerDemande(M, draps(tapee));
    expect(ok ? quantite : erreurs.quantite).toBe(attendu);
  }
  expect(menage.controlerLignes(M, [draps(600), draps("400")])).toMatchObject({
    lignes: [{ nom: "Draps", quantite: 1000, stockAuMoment: 3 }],
  });
  expect(menage.controlerLignes(M, [draps(600), draps(400), draps(1)]).erreurs).toEqual({ quantite: trop });

  const lignes = [{ article: "CSM-DEMO-001", quantite: 2 }, draps(1)];
  expect(menage.creerDemande(M, { lignes }, a("08:00"), { role: "gerant" })).toMatchObject({ refus: true });
  expect(M).toEqual(journeeAgent());
  expect(menage.creerDemande(M, { lignes }, a("08:00"), AGENT)).toMatchObject({
    demande: { ref: "RAP-DEMO-004", article: "CSM-DEMO-001", quantite: 2 },
  });
  expect(M.historique?.[0]?.resultat).toBe("En attente · 2 unités de Savon liquide, 1 lot de Draps");
  const annuler = (ref: string) => menage.annulerDemande(M, ref, a("08:30"), AGENT);
  expect(annuler("RAP-DEMO-003")).toMatchObject({ erreur: "Demande introuvable : RAP-DEMO-003." });
  expect(annuler("RAP-DEMO-004")).toMatchObject({ ok: true });
  expect(annuler("RAP-DEMO-004")).toMatchObject({
    erreur: "Seule une demande « En attente » peut être annulée.",
  });
  menage.creerDemande(M, draps(5), a("09:00"), AGENT);
  expect(menage.historiqueDemandes(M).map(({ ref }) => ref)).toEqual([
    "RAP-DEMO-005",
    "RAP-DEMO-004",
    "RAP-DEMO-003",
    "RAP-DEMO-002",
    "RAP-DEMO-001",
  ]);
});

test("une journée incohérente est refusée, en nommant ce qui ne va pas", () => {
  const defauts: [string, (M: DonneesMenage) => void][] = [
    ["modèle d’entretien incomplet", (M) => Object.assign(M, { taches: null })],
    [
      "chambre en double ou absente : 207",
      (M) => M.taches.push(...M.taches.slice(0, 1).map((tache) => ({ ...tache, ref: "TCH-DEMO-207-R001" }))),
    ],
    ["historique : référence inattendue ou réécrite : EVT-DEMO-003", (M) => M.historique?.splice(1, 1)],
    ["historique : action sans événement unique : SIG-DEMO-001", (M) => M.historique?.splice(2)],
    ["demande incomplète : RAP-DEMO-004", (M) => Object.assign(M.demandes?.[0] ?? {}, { quantite: 9 })],
    [
      "image d’article non locale : CSM-DEMO-001",
      (M) => Object.assign(M.consommables?.[0] ?? {}, { image: "https://ailleurs/savon.svg" }),
    ],
  ];
  for (const [message, abimer] of defauts) {
    const M = journeeAgent();
    menage.executer(M, "Commencer", "TCH-DEMO-207", null, AGENT);
    menage.creerDemande(M, { article: "CSM-DEMO-002", quantite: 5 }, null, AGENT);
    const signalement = {
      tache: "TCH-DEMO-207",
      type: "Autre",
      priorite: "Faible",
      description: "Ampoule grillée",
    };
    menage.enregistrerSignalement(M, signalement, null, AGENT);
    expect(() => menage.verifier(M)).not.toThrow();
    abimer(M);
    expect(() => menage.verifier(M)).toThrow(message);
  }
});
