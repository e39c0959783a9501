import { expect, test } from "@playwright/test";
import type { PhotoJointe } from "../../src/commun/photos.ts";
import { equipeGouvernante } from "../../src/espaces/gouvernante/donnees.ts";
import type { TypeCible } from "../../src/espaces/gouvernante/publie.ts";
import { journeeAgent } from "../../src/espaces/menage/demo-menage/agent.ts";

Object.assign(globalThis, { window: globalThis });
await import("../../src/donnees/demo-donnees/index.ts");
await import("../../src/espaces/reception/demo-reception/index.ts");
await import("../../src/espaces/menage/demo-menage/index.ts");
await import("../../src/espaces/menage/tableau-menage/index.ts");
const {
  QUORVEL_TABLEAU_GOUVERNANTE: gouvernante,
  QUORVEL_TABLEAU_MENAGE: menage,
  QUORVEL_RECEPTION: hotel,
} = window;
if (!gouvernante || !menage || !hotel) throw new Error("Un objet de la gouvernante n’est pas publié.");

const [UNE, DEUX, TROIS] = ["AGENT DÉMO 1", "AGENT DÉMO 2", "AGENT DÉMO 3"];
const PHOTO: PhotoJointe = {
  nom: "sol.jpg",
  type: "image/jpeg",
  taille: 12,
  donnees: "data:image/jpeg;base64,AAAA",
};
const plan = () => structuredClone(hotel);

test.beforeEach(() => {
  window.QUORVEL_MENAGE = journeeAgent();
});

test("une chambre propre retourne en entretien, et la fille de chambre connectée en reçoit la tâche", () => {
  const G = equipeGouvernante(0);
  const R = plan();
  const remettre = (
    id: string,
    motif: string,
    filles?: string[],
    photos: PhotoJointe[] = [],
    type: TypeCible = "chambre",
  ) => gouvernante.remettreEnEntretien(G, R, type, id, motif, "gouvernante", 5000, photos, filles);
  const refus = [
    [remettre("999", "Traces au sol", [UNE]), "Chambre ou espace inconnu."],
    [remettre("109", " sol. ", [UNE]), "Motif obligatoire : 5 caractères au moins."],
    [
      remettre("109", "Traces au sol", [UNE], [PHOTO, PHOTO, PHOTO, PHOTO, PHOTO]),
      "Photos invalides : JPEG, PNG ou WebP, 5 Mo et 4 photos au plus.",
    ],
    [
      remettre("109", "Traces au sol"),
      "Choisissez au moins une fille de chambre à qui envoyer la remise en entretien.",
    ],
    [
      remettre("105", "Traces au sol"),
      "Seule une chambre disponible (nettoyée) peut être remise en entretien : chambre 105 en nettoyage.",
    ],
  ] as const;
  for (const [resultat, erreur] of refus) expect(resultat).toMatchObject({ ok: false, erreur });
  expect([G, R]).toEqual([equipeGouvernante(0), plan()]);

  expect(remettre("205", "Traces au sol", [UNE])).not.toHaveProperty("remise.tache");
  expect(remettre("109", "Traces au sol", [TROIS, TROIS], [PHOTO])).toMatchObject({
    remise: { ref: "RMS-DEMO-002", filles: [TROIS], tache: "TCH-DEMO-109-R002" },
  });
  expect(R.chambres.find(({ numero }) => numero === "109")?.etat).toBe("entretien");
  expect(G.suivi["109"]).toEqual({ entretienDepuis: 5000 });
  const tache = menage.tache(window.QUORVEL_MENAGE, "TCH-DEMO-109-R002");
  expect(tache && menage.element(tache).sous).toBe(
    "Zone Étage 1 · remise en entretien par la gouvernante · Gouvernante : « Traces au sol » (1 photo)",
  );

  expect(remettre("ENV-DEMO-02", "Feuilles mortes", undefined, [], "espace")).toMatchObject({
    remise: { filles: [TROIS] },
  });
  expect(remettre("ENV-DEMO-02", "Feuilles mortes", undefined, [], "espace")).toMatchObject({
    erreur: "Parking est déjà à nettoyer.",
  });
});

test("une remise que la liste de l’agent refuse ne change rien nulle part", () => {
  const G = equipeGouvernante(0);
  const R = plan();
  Object.assign(window.QUORVEL_MENAGE?.taches[0] ?? {}, { zone: "" });
  const avant = structuredClone(window.QUORVEL_MENAGE);
  const remettre = (fille: string) =>
    gouvernante.remettreEnEntretien(G, R, "chambre", "109", "Traces au sol", "gouvernante", 0, [], [fille]);
  expect(remettre(TROIS)).toMatchObject({
    erreur: "La liste de l’agent d’entretien est incohérente : aucune modification.",
  });
  expect([G, R, window.QUORVEL_MENAGE]).toEqual([equipeGouvernante(0), plan(), avant]);
  expect(remettre(UNE)).toMatchObject({ ok: true });
});

test("une note basse s’explique, et compte dans la moyenne de la fille de chambre", () => {
  const G = equipeGouvernante(0);
  const noter = (note: string | number, commentaire = "") =>
    gouvernante.noterPrestation(
      G,
      plan(),
      { type: "chambre", id: "207", note, filles: [TROIS], commentaire },
      { role: "gouvernante" },
    );
  for (const note of ["", "5.0", "04", "6", 0]) expect(noter(note)).toMatchObject({ champ: "note" });
  expect(noter(2, "sale")).toMatchObject({
    erreur: "Commentaire obligatoire pour une note de 2 ou moins : 5 caractères au moins.",
  });
  expect(noter("2", "Lit mal fait")).toMatchObject({ evaluation: { ref: "NOT-DEMO-001", note: 2 } });
  expect(noter(3)).toMatchObject({ evaluation: { commentaire: "" } });
  expect(menage.moyenneFille(G, TROIS)).toBe(2.5);
  expect(menage.recus(G, window.QUORVEL_MENAGE).map(({ cle }) => cle)).toEqual([
    "demande:RMS-DEMO-A01",
    "note:EVL-DEMO-A01",
    "demande:RMS-DEMO-A02",
    "note:EVL-DEMO-A02",
    "note:NOT-DEMO-001",
    "note:NOT-DEMO-002",
  ]);
});

test("une attribution remplace les filles de chambre des zones cochées", () => {
  const G = equipeGouvernante(0);
  const attribuer = (type: string, elements: string[], filles: string[], role = "gouvernante") =>
    gouvernante.attribuer(G, plan(), { type, elements, filles }, { role });
  const refus = [
    [attribuer("chambres", ["101"], [UNE], "agent"), { refus: true }],
    [attribuer("", ["101"], [UNE]), { etape: 1 }],
    [attribuer("chambres", ["101", "999"], [UNE]), { etape: 1, erreur: "Élément inconnu : 999." }],
    [attribuer("environnement", [], [UNE]), { etape: 1, erreur: "Cochez au moins un espace." }],
    [attribuer("chambres", ["101"], ["INCONNUE"]), { etape: 2, erreur: "Fille de chambre inconnue." }],
  ] as const;
  for (const [resultat, attendu] of refus) expect(resultat).toMatchObject({ ok: false, ...attendu });
  expect(G).toEqual(equipeGouvernante(0));

  expect(attribuer("chambres", ["101", "101", "109"], [TROIS])).toMatchObject({
    attribution: { ref: "ATT-DEMO-001", elements: ["101", "109"] },
  });
  expect([G.chambres["101"], G.chambres["109"], G.chambres["102"]]).toEqual([[TROIS], [TROIS], [UNE, DEUX]]);
  expect(gouvernante.chambresDe(G, TROIS).slice(0, 3)).toEqual(["101", "109", "201"]);
});

test("le programme de la semaine repose chacune un jour, et un tirage se refait à l’identique", () => {
  const G = equipeGouvernante(0);
  const semaine = gouvernante.programmeInitial(G).jours.map(({ filles }) => filles);
  const toutes = [UNE, DEUX, TROIS];
  expect(semaine).toEqual([[DEUX, TROIS], [UNE, TROIS], [UNE, DEUX], toutes, toutes, toutes, toutes]);
  expect(gouvernante.genererJours(G, 0, 6, "aleatoire", 1).map(({ filles }) => filles)).toEqual([
    toutes,
    toutes,
    [DEUX, TROIS],
    toutes,
    [UNE, TROIS],
    [TROIS],
    toutes,
  ]);

  const programmer = (debut: string, fin: string, mode = "aleatoire", graine: unknown = 0) =>
    gouvernante.programmer(G, { debut, fin, mode, graine }, "gouvernante");
  const refus = [
    [programmer("", "2026-10-15"), "debut", "Date de début invalide."],
    [programmer("2026-10-15", "2026-10"), "fin", "Date de fin invalide."],
    [programmer("2026-10-15", "2026-10-14"), "fin", "La date de fin doit suivre la date de début."],
    [programmer("2026-10-01", "2026-12-02"), "fin", "Période trop longue : 62 jours au plus."],
    [programmer("2026-10-15", "2026-10-15", ""), "mode", "Choisissez un programme prédéfini ou aléatoire."],
  ];
  for (const [resultat, champ, erreur] of refus) expect(resultat).toMatchObject({ ok: false, champ, erreur });
  expect(programmer("2026-10-01", "2026-12-01", "aleatoire", 2 ** 32)).toMatchObject({
    programme: { graine: 1, par: "Gouvernante" },
  });
  expect(G.programme?.jours).toHaveLength(62);
});
