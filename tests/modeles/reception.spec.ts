import { expect, test } from "@playwright/test";
import { montant } from "../../src/commun/argent.ts";
import { jourDecale, jourIso } from "../../src/commun/dates.ts";
import { etatReservation } from "../../src/commun/espaces/reservations.ts";
import { tarifsNuitee } from "../../src/commun/espaces/tarifs.ts";
import { montantsResa } from "../../src/espaces/client/tableau-client/montants.ts";
import type { CotePiece, PhotoPiece, PlanHotel } from "../../src/espaces/reception/demo-reception/publie.ts";

Object.assign(globalThis, { window: globalThis });
await import("../../src/donnees/demo-donnees/index.ts");
await import("../../src/espaces/client/demo-client/index.ts");
await import("../../src/espaces/reception/demo-reception/index.ts");
await import("../../src/espaces/reception/tableau-reception/index.ts");
const { QUORVEL_TABLEAU_RECEPTION: reception, QUORVEL_RECEPTION: initial, QUORVEL_CLIENT: client } = window;
if (!reception || !initial || !client) throw new Error("Un objet de la réception n’est pas publié.");

const MAINTENANT = new Date(2026, 9, 15, 13, 5);
const photo = (cote: CotePiece, taille = 9): PhotoPiece => ({
  cote,
  nom: `${cote}.jpg`,
  type: "image/jpeg",
  taille,
  donnees: "data:image/jpeg;base64,AAAA",
});
const FACES = [photo("recto"), photo("verso")];

let plan: PlanHotel;
test.beforeEach(() => {
  plan = structuredClone(initial);
});

const reservation = (ref: string) => {
  const trouvee = reception.trouverReservation(plan, ref);
  if (!trouvee.ok) throw new Error(trouvee.erreur);
  return trouvee.reservation;
};
const etat = (numero: string) => plan.chambres.find((chambre) => chambre.numero === numero)?.etat;
const numeros = (liste: readonly { numero?: string; chambre?: string; ref?: string }[]) =>
  liste.map(({ numero, chambre, ref }) => numero ?? chambre ?? ref).join(" ");
const arriver = (ref: string, resultat: string, suite: object = {}, role = "receptionniste") =>
  reception.traiterArrivee(plan, ref, { resultat, ...suite }, { role }, MAINTENANT);
const decider = (ref: string, choix: string, motif?: string, role = "gerant") =>
  reception.deciderReservation(plan, ref, choix, motif, MAINTENANT, { role });
const attribuer = (ref: string, chambre: string, role = "receptionniste") =>
  reception.attribuerChambre(plan, ref, chambre, { role }, MAINTENANT);

test("les chiffres du jour viennent du plan seul", () => {
  const S = reception.calculer(plan);
  expect(S.parEtat).toEqual({ occupee: 24, entretien: 5, disponible: 18, "hors-service": 1 });
  expect([S.total, S.taux, S.arriveesJour, S.nbReservations]).toEqual([48, 50, 6, 9]);
  expect(
    [S.arriveesEnregistrees, S.arriveesAttendues, S.departsJour, S.departsATraiter, S.departsDemain].map(
      numeros,
    ),
  ).toEqual([
    "106 203 212 302 315",
    "DEMO-R-1042",
    "105 113 207 305",
    "207",
    "104 108 115 202 203 306 311 315",
  ]);
  expect([S.aVenir, S.aSurveiller, S.horsService].map(numeros)).toEqual([
    "DEMO-R-1043 DEMO-R-1046 DEMO-R-1044 DEMO-R-1047 DEMO-R-1048 DEMO-R-1051",
    "DEMO-R-1043",
    "309",
  ]);
  expect(S.parStatut.map(({ valeur }) => valeur)).toEqual([5, 2, 2]);
  expect(
    S.historique.map(({ occupees, taux, arrivees, departs }) => [occupees, taux, arrivees, departs]),
  ).toEqual([
    [26, 54, 14, 11],
    [25, 52, 11, 12],
    [25, 52, 12, 12],
    [24, 50, 10, 11],
    [23, 48, 4, 5],
    [23, 48, 4, 4],
    [24, 50, 5, 4],
  ]);
  expect(S.disponibilite.map((type) => Object.values(type))).toEqual([
    ["Standard", 10, 30],
    ["Confort", 5, 12],
    ["Suite", 3, 6],
  ]);
  expect(S.parEtage.map(({ occupee, entretien, disponible }) => [occupee, entretien, disponible])).toEqual([
    [9, 2, 5],
    [8, 2, 6],
    [7, 1, 7],
  ]);
  expect(S.evenements).toHaveLength(128);
  expect(S.evenements.slice(0, 10).map(({ texte }) => texte.replace(/.* (?=\S+\d)/, ""))).toEqual([
    "DEMO-R-1050 annulée",
    "DEMO-R-1051 enregistrée",
    ..."105 113 305 106 203 212 302 315".split(" "),
  ]);
});

test("un plan qui se contredit n’est pas compté", () => {
  const fautes: [(plan: PlanHotel) => unknown, string][] = [
    [(P) => Object.assign(P.chambres[0] ?? {}, { etat: "x" }), "État de chambre inconnu : x"],
    [(P) => Object.assign(P.sejours[0] ?? {}, { chambre: "999" }), "Chambre inconnue dans un séjour : 999"],
    [(P) => Object.assign(P.sejours[0] ?? {}, { depart: -3 }), "Séjour incohérent : DEMO-S-1101"],
    [(P) => Object.assign(P.reservations[0] ?? {}, { statut: "y" }), "Statut inconnu : y"],
    [(P) => Reflect.deleteProperty(P, "sejours"), "Jeu de données de la réception absent"],
  ];
  for (const [fausser, message] of fautes) {
    const faux = structuredClone(initial);
    fausser(faux);
    expect(() => reception.calculer(faux)).toThrow(message);
  }
});

test("le gérant décide une fois, et dit pourquoi il refuse", () => {
  expect(plan.reservations.filter((une) => !reception.raisonSansDecision(une)).map(({ ref }) => ref)).toEqual(
    ["DEMO-R-1043", "DEMO-R-1047"],
  );
  expect(decider("DEMO-R-1047", "refuser", " abcd ")).toMatchObject({
    champ: "motif",
    erreur: "Motif du refus obligatoire : 5 caractères au moins. Aucune modification.",
  });
  expect(decider("DEMO-R-1047", "refuser", "abcde", "receptionniste")).toMatchObject({ refus: true });
  expect(decider("DEMO-R-104", "confirmer")).toMatchObject({
    erreur: /^Référence invalide : .* Aucune modification\.$/,
  });
  expect(plan).toEqual(initial);

  expect(decider(" demo-r- 1047", "refuser", " abcde ").ok).toBe(true);
  const suite = { motif: "abcde", par: "GÉRANT DÉMO 1", role: "gerant", date: "2026-10-15", heure: "13:05" };
  expect(reservation("DEMO-R-1047")).toMatchObject({
    statut: "Annulée",
    annuleLe: 0,
    decision: { decision: "Refusée par le gérant", ...suite },
    historique: [
      { action: "Refusée par le gérant", de: "En attente de paiement", vers: "Annulée", ...suite },
    ],
  });
  expect(decider("DEMO-R-1043", "confirmer", "sans objet")).toMatchObject({
    ok: true,
    decision: { motif: null },
  });
  expect(decider("DEMO-R-1043", "confirmer")).toMatchObject({
    erreur:
      "Décision déjà enregistrée : « Confirmée par le gérant » par GÉRANT DÉMO 1 le 2026-10-15 à 13:05. Aucune modification.",
  });
});

test("un client connu arrive, puis reçoit une chambre libre de son type", () => {
  expect(attribuer("DEMO-R-1043", "109")).toMatchObject({
    erreur:
      "Réservation « En attente de paiement » : attribution possible après confirmation seulement. Aucune chambre attribuée.",
  });
  expect(arriver("DEMO-R-1042", "confirmee", {}, "caissier")).toMatchObject({ refus: true });
  expect(arriver("DEMO-R-1042", "confirmee")).toMatchObject({
    ok: true,
    reservation: { statut: "Confirmée", verification: { par: "RÉCEPTIONNISTE DÉMO" }, historique: [{}] },
  });
  expect(arriver("DEMO-R-1042", "confirmee")).toMatchObject({
    erreur: /^Arrivée déjà traitée : « Identité confirmée » .* Aucune modification\.$/,
  });
  expect(numeros(reception.chambresDisponibles(plan, "Confort"))).toBe("111 114 213 313 314");
  const refus = [
    ["116", "Chambre 116 de type Suite : la réservation porte sur une chambre Confort."],
    ["113", "Chambre 113 non disponible (entretien)."],
    ["999", "Chambre 999 inconnue."],
  ] as const;
  for (const [numero, erreur] of refus) {
    expect(attribuer("DEMO-R-1042", numero)).toMatchObject({ erreur: `${erreur} Aucune chambre attribuée.` });
  }
  expect(attribuer("DEMO-R-1042", "111").ok).toBe(true);
  expect([etat("111"), plan.sejours.at(-1)]).toEqual([
    "occupee",
    {
      ref: "DEMO-S-1042",
      client: "CLIENT DÉMO A",
      chambre: "111",
      categorie: "Séjour",
      arrivee: 0,
      depart: 2,
      reservation: "DEMO-R-1042",
    },
  ]);
  expect(attribuer("DEMO-R-1042", "114")).toMatchObject({
    erreur: "Chambre 111 déjà attribuée par RÉCEPTIONNISTE DÉMO. Aucune chambre attribuée.",
  });
  expect(reception.calculer(plan)).toMatchObject({ arriveesJour: 6, arriveesAttendues: [], taux: 52 });
});

test("ce qui est confirmé sans paiement reste dû, jusque dans les créances de la caisse", () => {
  const module = (id: string) =>
    window.QUORVEL_DEMO?.espaces.flatMap(({ modules }) => modules).find((un) => un.id === id);
  const dues = () => {
    const [creances, finances] = [module("creances"), module("finances")];
    if (creances?.type !== "liste" || finances?.type !== "indicateurs") throw new Error("Module absent.");
    return [...creances.elements.slice(2).map(({ sous }) => sous), finances.tuiles.at(-1)?.valeur];
  };
  reservation("DEMO-R-1047").remise = 2_000;
  expect(arriver("DEMO-R-1042", "confirmee").ok).toBe(true);
  expect(dues()).toEqual(["85 000 FCFA"]);
  expect(decider("DEMO-R-1043", "confirmer").ok).toBe(true);
  expect(arriver("DEMO-R-1047", "confirmee").ok).toBe(true);
  const remisee = "Reste à payer, remise déduite : 38 000 FCFA";
  expect(dues()).toEqual(["Reste à payer : 25 000 FCFA", remisee, "148 000 FCFA"]);
  expect(numeros(reception.calculer(plan).aSurveiller)).toBe("DEMO-R-1043");
  expect(arriver("DEMO-R-1043", "incertaine", { motif: "Photo différente" }).ok).toBe(true);
  expect(dues()).toEqual([remisee, "123 000 FCFA"]);
  expect(reception.calculer(plan).aSurveiller).toEqual([]);
});

test("une cliente est attendue jusqu’à ce qu’on l’ait fait entrer, avec ou sans chambre", () => {
  for (const ref of ["DEMO-R-1043", "DEMO-R-1046", "DEMO-R-1047", "DEMO-R-1048"])
    reservation(ref).arrivee = 0;
  const arrivees = () => {
    const S = reception.calculer(plan);
    const enregistrees = S.arriveesEnregistrees.length;
    expect(S.arriveesJour).toBe(enregistrees + S.arriveesAttendues.length);
    expect(S.historique.at(-1)?.arrivees).toBe(enregistrees);
    expect(S.evenements.filter(({ jour, ordre }) => jour === 0 && ordre === 3)).toHaveLength(enregistrees);
    return [enregistrees, numeros(S.arriveesAttendues), numeros(S.sansChambre)];
  };
  const gestes: [() => { ok: boolean }, ReturnType<typeof arrivees>][] = [
    // A guest refused at the desk, before she had a room, hasn't arrived.
    [
      () => arriver("DEMO-R-1048", "incertaine", { motif: "Autre visage" }),
      [5, "DEMO-R-1042 DEMO-R-1043 DEMO-R-1046 DEMO-R-1047", ""],
    ],
    [() => decider("DEMO-R-1043", "confirmer"), [5, "DEMO-R-1042 DEMO-R-1043 DEMO-R-1046 DEMO-R-1047", ""]],
    // A room given in advance doesn't mean that the guest has arrived.
    [() => attribuer("DEMO-R-1043", "109"), [5, "DEMO-R-1042 DEMO-R-1043 DEMO-R-1046 DEMO-R-1047", ""]],
    [
      () => arriver("DEMO-R-1043", "confirmee", { pieces: FACES }),
      [6, "DEMO-R-1042 DEMO-R-1046 DEMO-R-1047", ""],
    ],
    [() => arriver("DEMO-R-1042", "confirmee"), [7, "DEMO-R-1046 DEMO-R-1047", "DEMO-R-1042"]],
    [() => attribuer("DEMO-R-1042", "111"), [7, "DEMO-R-1046 DEMO-R-1047", ""]],
    [() => attribuer("DEMO-R-1046", "110"), [7, "DEMO-R-1046 DEMO-R-1047", ""]],
    [() => arriver("DEMO-R-1046", "incertaine", { motif: "Autre visage" }), [7, "DEMO-R-1047", ""]],
    [() => decider("DEMO-R-1047", "refuser", "Complet"), [7, "", ""]],
  ];
  for (const [geste, attendu] of gestes) {
    expect(geste()).toMatchObject({ ok: true });
    expect(arrivees()).toEqual(attendu);
  }
});

test("une réservation coûte la même somme au téléphone et à chaque bureau, et l’argent reçu reste dit", () => {
  const { QUORVEL_DEMO: D } = window;
  const [modele] = client.reservations.filter(({ ref }) => ref === "DEMO-R-1045");
  if (!D || !modele) throw new Error("Les données manquent.");
  const [arrivee = "", depart = ""] = [10, 12].map((jour) => jourIso(jourDecale(jour)));
  const sejour = { chambre: "Suite", arrivee, depart, remise: 3_600 };
  const cas = [
    ["En attente de paiement", 0, 116_400],
    ["En attente de paiement", 50_000, 66_400],
    ["En attente de paiement", 116_400, 0],
    ["Confirmée", 50_000, 66_400],
    ["Confirmée", 116_400, 0],
  ] as const;
  for (const [rang, [statut, paye, creance]] of cas.entries()) {
    const ref = `G26-R8F4-P00000002${rang}`;
    const enLigne = { ...modele, ...sejour, ref, statut, paye };
    client.reservations.push(enLigne);
    const montants = { total: 120_000, remise: 3_600, net: 116_400, paye, creance };
    const resa = { ...enLigne, nuits: 2, hotelNom: "", arriveeLe: "", departLe: "" };
    expect(montantsResa(resa, tarifsNuitee(D))).toEqual(montants);
    // The manager finds an online booking before the reception has opened it.
    if (statut !== "Confirmée") expect(decider(ref, "confirmer")).toMatchObject({ ok: true });
    expect(reception.montantsReservation(D, reservation(ref))).toMatchObject(montants);
    expect(etatReservation(reservation(ref))[0]).toBe(creance > 0 ? "Confirmée · à payer" : "Confirmée");
    expect(arriver(ref, "incertaine", { motif: "Autre visage" }).ok).toBe(true);
    expect(reception.montantsReservation(D, reservation(ref))).toMatchObject({ ...montants, creance: 0 });
  }
  // "Confirmée" already means paid. Once the booking is cancelled, a line "Réglé" says so.
  const resume = () => reception.resumerReservation(D, reservation("DEMO-R-1042")).montants;
  expect(resume()).toEqual([["Montant estimé", montant(80_000)]]);
  expect(arriver("DEMO-R-1042", "incertaine", { motif: "Autre visage" }).ok).toBe(true);
  expect(resume()).toEqual([
    ["Montant estimé", montant(80_000)],
    ["Réglé", montant(80_000)],
  ]);
});

test("une chambre en panne avant l’arrivée se remplace", () => {
  expect(attribuer("DEMO-R-1044", "116").ok).toBe(true);
  expect(attribuer("DEMO-R-1044", "216").ok).toBe(false);
  Object.assign(plan.chambres.find(({ numero }) => numero === "116") ?? {}, { etat: "hors-service" });
  expect(attribuer("DEMO-R-1044", "216").ok).toBe(true);
  expect(plan.sejours.filter(({ reservation }) => reservation === "DEMO-R-1044")).toMatchObject([
    { chambre: "216" },
  ]);
  expect(["116", "216"].map((numero) => reception.chambreAttribuee(plan, numero))).toEqual([false, true]);
});

test("un nouveau client montre les deux faces de sa pièce", () => {
  const refusees = [[], [photo("recto")], [photo("recto"), photo("recto")], [...FACES, photo("verso")]];
  for (const pieces of [...refusees, [photo("recto"), photo("verso", 5 * 1024 * 1024 + 1)]]) {
    expect(arriver("DEMO-R-1043", "confirmee", { pieces })).toMatchObject({ ok: false, champ: "pieces" });
  }
  expect(arriver("DEMO-R-1043", "confirmee", { pieces: [null, ...FACES] })).toMatchObject({
    ok: true,
    reservation: { verification: { pieces: FACES } },
  });
});

test("un client refusé à l’accueil rend la chambre que le gérant lui avait fait donner", () => {
  reservation("DEMO-R-1047").arrivee = 0;
  for (const [ref, chambre, rendue] of [
    ["DEMO-R-1043", "109", "disponible"],
    ["DEMO-R-1047", "111", "entretien"],
  ] as const) {
    expect(decider(ref, "confirmer").ok).toBe(true);
    expect(attribuer(ref, chambre, "gerant").ok).toBe(true);
    expect(attribuer(ref === "DEMO-R-1043" ? "DEMO-R-1046" : "DEMO-R-1042", chambre).ok).toBe(false);
    expect(arriver(ref, "incertaine", { motif: "abcd " })).toMatchObject({ champ: "motif" });
    expect(arriver(ref, "incertaine", { motif: "Photo différente" }).ok).toBe(true);
    expect(reservation(ref)).toMatchObject({
      statut: "Annulée",
      annuleLe: 0,
      transmission: null,
      attribution: { chambre },
    });
    expect([etat(chambre), reception.chambreAttribuee(plan, chambre)]).toEqual([rendue, false]);
  }
  expect(plan.sejours).toEqual(initial.sejours);
  // `calculer` accepts bookings cancelled at the desk that still carry the manager's decision.
  expect(reception.calculer(plan).parEtat.entretien).toBe(6);
});

test("une réservation de l’espace client rejoint le plan une seule fois", () => {
  const [modele] = client.reservations.filter(({ ref }) => ref === "DEMO-R-1045");
  if (!modele) throw new Error("DEMO-R-1045 manque.");
  client.reservations.push({ ...modele, ref: "G26-R8F4-P000000010", personnes: undefined });
  const chercher = (ref: string) => reception.rechercherAccueil(plan, ref);
  expect(chercher("g26-r8f4-p000000010")).toMatchObject({ importee: true, reservation: { personnes: null } });
  expect(chercher(" demo-r-1045")).toMatchObject({
    importee: true,
    reservation: {
      client: "CLIENT DÉMO",
      type: "Confort",
      personnes: 2,
      titulaire: { compte: "CLI-DEMO-0001" },
    },
  });
  expect(chercher("DEMO-R-1045")).not.toHaveProperty("importee");
  expect(plan.reservations).toHaveLength(11);
  const refus = [
    ["", "Saisissez la référence de la réservation (exemple : DEMO-R-1043)."],
    [
      "DEMO-R-1052",
      "La réservation DEMO-R-1052 concerne un autre établissement : elle ne peut pas être traitée ici.",
    ],
    ["DEMO-S-0880", "La réservation DEMO-S-0880 est « Séjour en cours » : aucune arrivée à traiter."],
    ["DEMO-R-9999", "Aucune réservation ne correspond à la référence DEMO-R-9999."],
  ];
  for (const [ref = "", erreur] of refus) expect(chercher(ref)).toEqual({ ok: false, erreur });
});

test("un QR code donne la référence de sa réservation, ou tout son texte", () => {
  const codes = [
    ["QUORVEL DEMO|RESERVATION|REF:DEMO-R-1043|CLIENT:A|NUITS:1", "DEMO-R-1043"],
    ["REF:|REF: g26-r8f4-p000000010 ", "G26-R8F4-P000000010"],
    [" demo-r-1043\n", "DEMO-R-1043"],
    ["CLIENT:REF:A", "CLIENT:REF:A"],
    [undefined, ""],
  ] as const;
  for (const [texte, reference] of codes) expect(reception.referenceDepuisQr(texte)).toBe(reference);
});

const SAISIE = {
  nom: " Éhouman",
  prenoms: "Aya",
  sexe: "F",
  naissance: "2008-10-15",
  lieuNaissance: "",
  nationalite: "Ivoirienne",
  fonction: "",
  telephone: "+2250102",
  email: "",
  typePiece: "Passeport",
  numeroPiece: "psp-77",
  expiration: "2026-10-15",
};

test("une fiche client est vérifiée champ par champ, puis ajoutée", () => {
  expect(numeros(reception.registreClients(plan))).toBe(
    "CLI-DEMO-0011 CLI-DEMO-0012 CLI-DEMO-0013 CLI-DEMO-0090 CLI-DEMO-0091 CLI-DEMO-0092 CLI-DEMO-0093 CLI-DEMO-0094 CLI-DEMO-0095",
  );
  const fautes = [
    ["nom", "É ", "Nom obligatoire (2 caractères au moins)."],
    ["naissance", "2026-10-15", "Date de naissance antérieure à aujourd’hui."],
    ["naissance", "2008-10-16", "Client mineur : la fiche doit être établie au nom d’un adulte."],
    ["telephone", "+225010", "Téléphone obligatoire (chiffres et espaces, 8 au moins)."],
    ["telephone", "99-00-00-00", "Téléphone obligatoire (chiffres et espaces, 8 au moins)."],
    ["email", "aya@hotel", "Adresse e-mail invalide."],
    ["numeroPiece", "démo-cni-1046", "Ce numéro de pièce appartient déjà à un client."],
    ["expiration", "2026-10-14", "Pièce expirée : demandez une pièce en cours de validité."],
  ] as const;
  for (const [champ, valeur, message] of fautes) {
    const saisie = { ...SAISIE, [champ]: valeur };
    expect(reception.controlerClient(plan, saisie, MAINTENANT)).toEqual({ [champ]: message });
  }
  const ajouter = (photos = FACES, role = "receptionniste") =>
    reception.ajouterClient(plan, SAISIE, photos, { role }, MAINTENANT);
  expect(ajouter(FACES, "gerant")).toMatchObject({ refus: true });
  expect(() => ajouter([{ ...photo("recto"), donnees: "data:image/jpeg;base64," }])).toThrow(
    "Image de pièce",
  );
  expect(plan.clients).toEqual(initial.clients);
  expect(ajouter([photo("verso")])).toMatchObject({
    client: {
      ref: "CLI-DEMO-0014",
      nom: "ÉHOUMAN",
      piece: { numero: "PSP-77", recto: null },
      ajout: { par: "RÉCEPTIONNISTE DÉMO", date: "2026-10-15" },
    },
  });
  expect(() => reception.verifierClients(plan)).not.toThrow();

  // Under the same name and document number, a new record takes the e-mail and photos of the booking.
  const titulaire = { ...SAISIE, nom: "Démo 90", prenoms: "client", numeroPiece: "démo-cni-1046" };
  expect(arriver("DEMO-R-1046", "confirmee", { pieces: FACES }).ok).toBe(true);
  expect(reception.ajouterClient(plan, titulaire, [], { role: "receptionniste" }, MAINTENANT)).toMatchObject({
    client: { email: "client.90@hotel.test", piece: { recto: photo("recto").donnees } },
  });
  expect(numeros(reception.registreClients(plan))).toMatch(/0014 CLI-DEMO-0015 CLI-DEMO-0091/);

  const homonyme = { ...titulaire, numeroPiece: "PSP-9999" };
  expect(reception.ajouterClient(plan, homonyme, [], { role: "receptionniste" }, MAINTENANT)).toMatchObject({
    client: { email: "", piece: { recto: null } },
  });
});

test("une nouvelle réservation est chiffrée aux tarifs du gérant", () => {
  const tarifs = window.QUORVEL_DEMO?.espaces
    .flatMap(({ modules }) => modules)
    .flatMap((module) => (module.id === "tarifs" && "elements" in module ? module.elements : []));
  const cas = [
    ["Nuitée", "2", "Confort", 2, "nuits", 17, 80_000],
    ["Séjour", "3", "Suite", 3, "jours", 18, 165_000],
    ["Passage", "4", "Standard", 4, "heures", 15, 10_000],
    ["Séjour", "1", "", 1, "jour", 16, null],
    ["Nuitée", "2.5", "Standard", 2, "nuits", 17, 50_000],
    ["Nuitée", "0707123456", "Standard", null, "nuit", undefined, null],
    ["Nuitée", "-2", "Standard", null, "nuit", undefined, null],
    ["", "1", "Standard", 1, "", 16, null],
  ] as const;
  for (const [categorie, duree, type, n, unite, depart, montant] of cas) {
    const calcul = reception.calculSejour({ categorie, duree, type, arrivee: "2026-10-15" }, tarifs ?? []);
    expect([calcul.n, calcul.unite, calcul.depart?.getDate(), calcul.montant]).toEqual([
      n,
      unite,
      depart,
      montant,
    ]);
  }
});
