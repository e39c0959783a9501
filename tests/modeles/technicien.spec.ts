import { expect, test } from "@playwright/test";
import type { Module } from "../../src/commun/espaces/catalogue.ts";
import type { PhotoJointe } from "../../src/commun/photos.ts";
import type { DonneesTechnicien, Intervention } from "../../src/espaces/technicien/demo-technicien/publie.ts";

const ouverture = new Date("2026-03-10T14:00");
Object.assign(globalThis, { window: globalThis });
await import("../../src/donnees/demo-donnees/index.ts");
await import("../../src/espaces/reception/demo-reception/index.ts");
await import("../../src/espaces/menage/demo-menage/index.ts");
await import("../../src/espaces/menage/tableau-menage/index.ts");
await import("../../src/espaces/technicien/demo-technicien/index.ts");
await import("../../src/espaces/technicien/tableau-technicien/index.ts");
const { donneesTechnicien } = await import("../../src/espaces/technicien/demo-technicien/donnees.ts");
const { QUORVEL_TABLEAU_TECHNICIEN: regles } = window;
if (!regles) throw new Error("Les règles du technicien ne sont pas publiées.");

/**
 * Publishes the repairs as they are when the page opens at `quand`, with fresh data for the cleaning and the rooms.
 */
async function debut(quand = ouverture): Promise<DonneesTechnicien> {
  const { journeeAgent } = await import("../../src/espaces/menage/demo-menage/agent.ts");
  const { chambres } = await import("../../src/espaces/reception/demo-reception/chambres.ts");
  const T = donneesTechnicien(quand);
  Object.assign(window, { QUORVEL_MENAGE: journeeAgent(), QUORVEL_TECHNICIEN: T });
  if (window.QUORVEL_RECEPTION) window.QUORVEL_RECEPTION.chambres = chambres();
  return T;
}

const PHOTO: PhotoJointe = {
  nom: "fuite.jpg",
  type: "image/jpeg",
  taille: 12,
  donnees: "data:image/jpeg;base64,AAAA",
};
const a = (heure: string) => new Date(`2026-03-10T${heure}`);

function demande(T: DonneesTechnicien, ref: string): Intervention {
  const trouvee = regles?.intervention(T, ref);
  if (!trouvee) throw new Error(`${ref} absente`);
  return trouvee;
}

test("les données de départ se tiennent, quelle que soit l’heure d’ouverture", async () => {
  for (const [heure, jour] of [
    ["2026-03-10T00:05", "2026-03-09"],
    ["2026-03-10T09:59", "2026-03-09"],
    ["2026-03-10T10:00", "2026-03-10"],
    ["2026-03-01T23:59", "2026-03-01"],
  ] as const) {
    const T = await debut(new Date(heure));
    expect(regles.verifier(T)).toBe(true);
    expect(demande(T, "INT-DEMO-004").demande).toMatchObject({ date: jour, heure: "07:45" });
  }
  const T = await debut();
  expect(["001", "004", "006"].map((n) => demande(T, `INT-DEMO-${n}`).confirmation?.heure)).toEqual([
    "08:37",
    "07:55",
    "00:10",
  ]);
  expect(regles.compter(T)).toMatchObject({
    horsService: 1,
    interventions: 14,
    ouvertes: 12,
    enAttenteValidation: 5,
    signalements: 0,
  });
  expect(Object.values(regles.compter(T).parPhase)).toEqual([2, 5, 4, 1, 1, 1]);
});

test("chaque étape revient au rôle qu’elle nomme, et à lui seul", () => {
  for (const [cle, { role }] of Object.entries(regles.ACTIONS)) {
    expect(window.QUORVEL_DROITS?.OPERATIONS[`depannage.${cle}`]?.roles, cle).toEqual([role]);
  }
});

test("une règle rompue est nommée avec son dossier", async () => {
  const cas: [message: string, rompre: (T: DonneesTechnicien, i: Intervention) => void][] = [
    ["lieu double (chambre et endroit) : INT-DEMO-002", (_, i) => (i.endroit = "Hall")],
    ["devis incohérent avec le statut : INT-DEMO-002", (_, i) => (i.devis = [])],
    ["démarrage des travaux incohérent : INT-DEMO-002", (_, i) => (i.debut = null)],
    [
      "chronologie incohérente (début des travaux) : INT-DEMO-002",
      (T, i) => (i.debut = { date: "2026-03-09", heure: "10:59", par: T.technicien }),
    ],
    ["équipement rattaché inconnu : INT-DEMO-002", (_, i) => (i.equipement = "EQP-DEMO-999")],
    ["dépannage en double ou sans référence : INT-DEMO-002", (T, i) => T.interventions.push(i)],
    ["chambre hors service sans motif : 309", (T) => (T.misesHorsService = [])],
    [
      "déclaration de fin incomplète : INT-DEMO-005",
      (T) => Reflect.deleteProperty(demande(T, "INT-DEMO-005").fins[0] ?? {}, "photos"),
    ],
    [
      "photo de la panne invalide ou en double : INT-DEMO-014",
      (T) => {
        const { photos } = demande(T, "INT-DEMO-014").demande;
        photos[0] = Object.assign({}, photos[0], { donnees: null });
      },
    ],
  ];
  for (const [message, rompre] of cas) {
    const T = await debut();
    if (message.endsWith("309")) demande(T, "INT-DEMO-001").horsService = false;
    rompre(T, demande(T, "INT-DEMO-002"));
    expect(() => regles.verifier(T)).toThrow(message);
  }
});

test("d’une fuite signalée à la clôture, chacun agit à son tour", async () => {
  const T = await debut();
  const { QUORVEL_MENAGE: M, QUORVEL_TABLEAU_MENAGE: menage } = window;
  if (!M || !menage) throw new Error("entretien absent");
  menage.enregistrerSignalement(
    M,
    { tache: "TCH-DEMO-207", type: "Plomberie", priorite: "Urgente", description: "Fuite sous le lavabo." },
    a("14:00"),
    { role: "agent" },
  );
  const [signalement] = regles.signalementsEnAttente(T);
  if (!signalement) throw new Error("signalement absent");
  const saisie = { signalement: signalement.ref, type: "inventé", photos: [PHOTO] };
  expect(regles.enregistrerCreation(T, "technicien", saisie, "brouillon", a("14:01"))).toMatchObject({
    ok: true,
  });
  expect(regles.suiviSignalement(signalement).libelle).toBe("Nouveau : aucune demande de dépannage");
  const ref = "INT-DEMO-015";
  expect(
    regles.enregistrerCreation(
      T,
      "technicien",
      { ref, ...saisie, photos: demande(T, ref).demande.photos },
      "enregistrer",
      a("14:02"),
    ),
  ).toMatchObject({
    message:
      "Demande INT-DEMO-015 enregistrée (chambre 207, priorité urgente) : statut « Demande à confirmer » — confirmation du gérant, puis validation de l’administrateur.",
  });
  expect(regles.suiviSignalement(signalement).libelle).toBe(
    "Pris en charge : demande INT-DEMO-015 (demande à confirmer)",
  );

  const agir = (role: string, action: string, suite = {}) =>
    regles.executerAction(T, ref, action, { role, ...suite }, a("14:05"));
  expect(agir("technicien", "confirmer-demande")).toMatchObject({ ok: false, refus: true });
  expect(agir("gerant", "confirmer-demande")).toMatchObject({ ok: true, vers: "Demande à valider" });
  expect(agir("administrateur", "valider-demande")).toMatchObject({
    message:
      "Demande INT-DEMO-015 (chambre 207) validée par l’administrateur : devis à établir par TECHNICIEN DÉMO 1.",
  });
  expect(agir("technicien", "etablir-devis")).toMatchObject({ ok: true });
  expect(agir("technicien", "soumettre-devis")).toMatchObject({
    erreur:
      "Devis détaillé incomplet : ajoutez au moins une ligne (type, désignation, quantité et prix unitaire). Aucune modification.",
  });
  const ligne = { type: "Pièce" as const, designation: " Joint ", quantite: 1, prixUnitaire: 2500 };
  expect(
    regles.enregistrerBrouillon(T, ref, { mode: "detaille", lignes: [ligne] }, a("14:05"), {
      role: "technicien",
    }),
  ).toMatchObject({
    message: "Brouillon DEV-DEMO-015-V1 enregistré (devis détaillé, 1 ligne, total 2 500 FCFA).",
  });
  for (const [role, action] of [
    ["technicien", "soumettre-devis"],
    ["administrateur", "accepter-devis"],
    ["gerant", "autoriser-travaux"],
    ["technicien", "commencer-travaux"],
  ] as const) {
    expect(agir(role, action)).toMatchObject({ ok: true });
  }
  expect(agir("technicien", "depannage-termine", { resume: "Joint changé.", photos: [] })).toMatchObject({
    saisie: true,
    erreur: "Au moins une photo du travail terminé est obligatoire.",
  });
  expect(agir("technicien", "depannage-termine", { resume: "Joint changé.", photos: [PHOTO] })).toMatchObject(
    {
      message: expect.stringContaining("(1 photo : PHO-DEMO-007) : décision du gérant attendue."),
    },
  );
  expect(agir("gerant", "refuser-cloture", { motif: " non " })).toMatchObject({
    erreur: "Motif trop court : 5 caractères au moins.",
  });
  expect(agir("gerant", "refuser-cloture", { motif: " Fuite revenue " })).toMatchObject({ ok: true });
  expect(agir("technicien", "reprendre-travaux")).toMatchObject({ ok: true });
  expect(agir("technicien", "depannage-termine", { resume: "Joint repris.", photos: [PHOTO] })).toMatchObject(
    {
      ok: true,
    },
  );
  // The end of the works is declared again: the manager's earlier refusal no longer shows.
  expect(new Map(regles.lignesIntervention(demande(T, ref))).get("Décision du gérant sur la fin")).toBe("");
  expect(agir("gerant", "confirmer-fin")).toMatchObject({ ok: true, vers: "Clôturée" });
  expect(regles.suiviSignalement(signalement).statut).toBe("Résolu");
  expect(agir("gerant", "confirmer-fin")).toMatchObject({
    erreur: `Le dépannage ${ref} est « Clôturée » : aucune action n’est plus possible. Aucune modification.`,
  });
  expect(regles.evenements(T, { type: "refuser-cloture" })).toMatchObject([
    { par: "GÉRANT DÉMO 1", motif: "Fuite revenue", de: "Fin des travaux déclarée" },
  ]);
  expect(regles.evenements(T, { intervention: ref })).toHaveLength(16);
});

test("des travaux datés d’avant leur demande sont refusés, et rien n’a bougé", async () => {
  const T = await debut();
  const avant = structuredClone(T);
  const finir = () =>
    regles.executerAction(
      T,
      "INT-DEMO-002",
      "depannage-termine",
      { role: "technicien", resume: "Filtre changé et ventilateur nettoyé.", photos: [PHOTO] },
      new Date("2026-03-01T08:00"),
    );
  expect(finir).toThrow("chronologie incohérente (déclaration de fin) : INT-DEMO-002");
  expect(T).toEqual(avant);
  expect(() =>
    regles.executerAction(T, "INT-DEMO-007", "soumettre-devis", { role: "technicien" }, new Date(0)),
  ).toThrow("chronologie incohérente");
  expect(T).toEqual(avant);
});

test("l’horloge du téléphone reculée n’empêche pas d’agir", async () => {
  const T = await debut(new Date("2100-01-01T12:00"));
  expect(regles.executerAction(T, "INT-DEMO-014", "confirmer-demande", { role: "gerant" })).toMatchObject({
    ok: true,
  });
  expect(regles.rattacherEquipement(T, "INT-DEMO-002", "EQP-DEMO-001", { role: "technicien" })).toMatchObject(
    {
      ok: true,
    },
  );
});

test("une demande en attente se modifie, par son émetteur seulement", async () => {
  const T = await debut();
  const i = demande(T, "INT-DEMO-014");
  const saisie = {
    ref: i.ref,
    type: "Électricité",
    priorite: "Urgente",
    description: "Deux prises sans courant.",
    lieu: "autre",
    endroit: "Comptoir",
    photos: [...i.demande.photos, PHOTO, PHOTO],
  };
  expect(regles.enregistrerCreation(T, "gerant", saisie, "modifier", a("14:00"))).toMatchObject({
    ok: false,
  });
  expect(regles.enregistrerCreation(T, "technicien", saisie, "modifier", a("14:00"))).toMatchObject({
    message:
      "Demande INT-DEMO-014 modifiée : toujours « Demande à confirmer » (confirmation du gérant attendue).",
  });
  expect(i.demande).toMatchObject({ heure: "08:50", modification: { nombre: 1 } });
  expect(i.demande.photos.map(({ ref }) => ref)).toEqual(["PHO-DEMO-005", "PHO-DEMO-006", "PHO-DEMO-007"]);
  expect(
    regles.enregistrerCreation(T, "administrateur", { ...saisie, ref: null, photos: [PHOTO] }, "enregistrer"),
  ).toMatchObject({
    intervention: { statut: "Dépannage validé — devis à établir", technicien: "TECHNICIEN DÉMO 1" },
  });
});

test("ce qui manque à une demande est dit champ par champ", async () => {
  const T = await debut();
  const complete = {
    type: "Plomberie",
    priorite: "Normale",
    description: "Robinet qui goutte.",
    lieu: "chambre",
    chambre: "214",
    photos: [PHOTO],
  };
  const options = { photoObligatoire: true };
  for (const [change, erreurs] of [
    [{}, {}],
    [{ type: "" }, { type: "Choisissez le type de panne." }],
    [{ chambre: "999" }, { lieu: "Chambre inconnue du plan des chambres." }],
    [{ lieu: "autre", endroit: "x" }, { lieu: "Endroit précis : 2 à 80 caractères." }],
    [{ photos: [] }, { photos: "Ajoutez au moins une photo de la panne." }],
    [{ photos: Array(7).fill(PHOTO) }, { photos: "6 photos au plus." }],
    [
      { photos: [{ ...PHOTO, type: "image/gif" }] },
      { photos: "Photo invalide : JPEG, PNG ou WebP de 5 Mo au plus." },
    ],
    [{ signalement: "SIG-DEMO-001" }, { signalement: "Signalement introuvable." }],
    [
      { equipement: "EQP-DEMO-002" },
      { equipement: "L’équipement EQP-DEMO-002 se trouve dans la chambre 309, pas dans la chambre 214." },
    ],
  ] as const) {
    expect(regles.erreursCreation(T, { ...complete, ...change }, true, options)).toEqual(erreurs);
  }
  expect(regles.erreursCreation(T, {}, false)).toEqual({
    vide: "Brouillon vide : renseignez au moins un élément de la demande.",
  });
});

test("un brouillon de devis raconte chaque sorte de changement", async () => {
  const T = await debut();
  const enregistrer = (saisie: Parameters<typeof regles.enregistrerBrouillon>[2]) =>
    regles.enregistrerBrouillon(T, "INT-DEMO-007", saisie, a("14:00"), { role: "technicien" });
  const { lignes = [] } = regles.devisCourant(demande(T, "INT-DEMO-007")) ?? {};
  expect(enregistrer({ mode: "detaille", lignes })).toMatchObject({ change: false });
  expect(T.historique).toHaveLength(0);
  const chere = { type: "Autre" as const, designation: "Groupe", quantite: 100, prixUnitaire: 10_000_000 };
  expect(enregistrer({ mode: "detaille", lignes: [chere] })).toMatchObject({ ok: true });
  expect(enregistrer({ mode: "detaille", lignes: [chere, ...lignes] })).toMatchObject({
    erreur: "Total trop élevé : 1 000 000 000 FCFA au plus.",
  });
  expect(enregistrer({ mode: "photographie", photos: [PHOTO] })).toMatchObject({ ok: true });
  expect(T.historique.map(({ resultat }) => resultat)).toEqual([
    "DEV-DEMO-007-V1 : 0 ligne ajoutée, 1 modifiée, 0 supprimée (1 ligne).",
    "DEV-DEMO-007-V1 : total 7 500 FCFA → 1 000 000 000 FCFA, calculé par le modèle.",
    "DEV-DEMO-007-V1 : Devis détaillé → Devis photographié.",
    "DEV-DEMO-007-V1 : 0 ligne ajoutée, 0 modifiée, 1 supprimée (0 ligne).",
    "DEV-DEMO-007-V1 : 1 photo ajoutée, 0 retirée (1 photo).",
    "DEV-DEMO-007-V1 : total 1 000 000 000 FCFA → non calculé (devis photographié).",
  ]);
});

test("un devis additionne ses lignes par type, et tait les types qu’il n’a pas", async () => {
  const i = demande(await debut(), "INT-DEMO-007");
  const version = regles.devisCourant(i);
  if (!version) throw new Error("Devis absent");
  const ligne = (type: "Pièce" | "Main-d’œuvre", quantite: number, prixUnitaire: number) => ({
    type,
    designation: "Essai",
    quantite,
    prixUnitaire,
  });
  const lignes = [ligne("Pièce", 2, 1000), ligne("Main-d’œuvre", 1, 3000), ligne("Pièce", 1, 500)];
  const montres = regles.lignesDevis(i, { ...version, mode: "detaille", lignes });
  expect(montres.filter(([libelle]) => /otal/.test(libelle))).toEqual([
    ["Sous-total pièce", "2 500 FCFA"],
    ["Sous-total main-d’œuvre", "3 000 FCFA"],
    ["Total calculé", "5 500 FCFA"],
  ]);
});

test("un rapport s’écrit pendant les travaux et se complète sous sa référence", async () => {
  const T = await debut();
  const saisie = { diagnostic: "Filtre encrassé.", travaux: "Filtre remplacé.", cause: "  ", pieces: [] };
  const ecrire = (ref: string, suite = {}) =>
    regles.enregistrerRapport(T, ref, { ...saisie, ...suite }, a("14:00"), { role: "technicien" });
  expect(ecrire("INT-DEMO-003")).toMatchObject({ ok: false });
  expect(ecrire("INT-DEMO-005")).toMatchObject({
    erreur: "Dépannage INT-DEMO-005 « Clôturée » : son rapport est verrouillé.",
  });
  expect(
    ecrire("INT-DEMO-002", { cause: "abcd", pieces: [{ designation: "", quantite: 1.5 }] }),
  ).toMatchObject({
    erreurs: {
      cause: "Cause probable trop court : 5 caractères au moins.",
      "piece-1": "Pièce 1 : désignation obligatoire (ou retirez la ligne).",
      "qte-1": "Pièce 1 : quantité entière de 1 à 999.",
    },
  });
  expect(ecrire("INT-DEMO-002")).toMatchObject({ cree: true, rapport: { ref: "RAP-DEMO-002", cause: null } });
  expect(ecrire("INT-DEMO-002")).toMatchObject({ ok: false });
  expect(ecrire("INT-DEMO-002", { rapport: "RAP-DEMO-002" })).toMatchObject({
    message: "Rapport RAP-DEMO-002 complété pour le dépannage INT-DEMO-002 (chambre 113).",
  });
});

test("une chambre sort du service et y revient à nettoyer, et l’équipement garde son état", async () => {
  const T = await debut();
  const role = { role: "technicien" };
  expect(regles.remettreEnService(T, "309", a("14:00"), role)).toMatchObject({
    erreur:
      "Dépannage INT-DEMO-001 non clôturé (« En attente de pièce ») : la chambre 309 ne peut pas être remise en service. Aucune modification.",
  });
  const fermer = (chambre: string) =>
    regles.mettreHorsService(T, { chambre, motif: "Plafond humide" }, a("14:00"), role);
  expect(fermer("101")).toMatchObject({ ok: false });
  expect(fermer("110")).toMatchObject({ periode: { ref: "HS-DEMO-002", etatAvant: "disponible" } });
  const tuiles = () =>
    window.QUORVEL_DEMO?.espaces
      .flatMap(({ modules }) => modules)
      .flatMap((module) => ("tuiles" in module ? module.tuiles : []))
      .find(({ libelle }) => libelle === "Hors service")?.valeur;
  expect(tuiles()).toBe("2");
  // When one dashboard can't show the closed room, nothing changes in the others either.
  const reception = window.QUORVEL_DEMO?.espaces.find(({ id }) => id === "reception");
  const modules = reception?.modules.splice(0) ?? [];
  expect(() => fermer("111")).toThrow("tableau de bord hébergement introuvable");
  reception?.modules.push(...modules);
  const liste = window.QUORVEL_DEMO?.espaces
    .flatMap((espace): readonly Module[] => espace.modules)
    .find(({ id }) => id === "hors-service");
  expect(JSON.stringify(liste)).toMatch(/Chambre 110(?!.*Chambre 111)/);
  expect(regles.remettreEnService(T, "110", a("14:30"), role)).toMatchObject({ ok: true });
  expect([tuiles(), regles.horsService().length]).toEqual(["1", 1]);

  const trouver = (filtre: Parameters<typeof regles.filtrerEquipements>[1]) =>
    regles.filtrerEquipements(T, filtre).map(({ ref }) => ref.slice(-3));
  expect([trouver({ texte: "climatiseur HALL" }), trouver({ texte: "etage" })]).toEqual([
    ["008"],
    ["006", "007"],
  ]);
  expect(regles.changerEtatEquipement(T, "EQP-DEMO-002", "En service", a("15:00"), role)).toMatchObject({
    ok: true,
  });
  expect(regles.rattacherEquipement(T, "INT-DEMO-005", "EQP-DEMO-002", role)).toMatchObject({
    erreur: "Dépannage INT-DEMO-005 « Clôturée » : aucun rattachement.",
  });
});
