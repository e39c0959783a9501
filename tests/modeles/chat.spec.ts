import { expect, test } from "@playwright/test";
import { repondre as accueillir } from "../../serveur/assistant/receptionniste.ts";
import { lireFiche } from "../../src/commun/serveur/fiche.ts";
import { lireAdresse } from "../../src/voyageur/chat-client/adresses.ts";
import { historique } from "../../src/voyageur/chat-client/assistant.ts";
import { lireEchanges } from "../../src/voyageur/chat-client/echange.ts";
import { repondre } from "../../src/voyageur/chat-client/reponses.ts";
import { typeEchange } from "../../src/voyageur/chat-client/sujets.ts";
import { heure, jour } from "../../src/voyageur/chat-client/temps.ts";
import { apercu, filtrer, parRecence } from "../../src/voyageur/chat-client/tri.ts";

const PAIX = lireFiche({
  nom: "HOTEL DE LA PAIX",
  adresse: "Rue 12",
  pays: "Côte d’Ivoire",
  equipements: ["Wifi", "Piscine"],
  presentation: "Annulation gratuite.",
  types_chambre: [
    {
      nom: "STANDARD",
      capacite: 2,
      surface: "18 m²",
      nombre_chambres: 1,
      tarifs: { nuit: 25000, passage: 8000 },
    },
    { nom: "Suite", nombre_chambres: 2 },
  ],
  carte_visite: {
    telephones: ["+225 27 20", "07 01"],
    formules: { sejour: true, nuitee: true, passage: true },
    horaires: { sejour: { arrivee: "14:00", depart: "12:00" }, nuitee: { arrivee: "20:00" } },
  },
});
const VIDE = lireFiche({ nom: "Chez Awa" });

const PRIX =
  "Voici nos tarifs :\n• Standard : nuit 25\u00a0000\u00a0FCFA, passage 8\u00a0000\u00a0FCFA\n• Suite : sur demande";
const DEFAUT =
  "\nJe peux vous renseigner sur : tarifs, chambres, horaires, adresse, contacts, équipements, restaurant, paiement.";

for (const [question, pleine, vide] of [
  ["Salut !", /^Bonjour ! Je suis l’assistant de Hotel De La Paix\. /, /assistant de Chez Awa/],
  ["Merci, et les prix ?", /^Avec plaisir/, /^Avec plaisir/],
  ["Bonjour, quel est le PRIX d’une chambre ?", PRIX, /^Les tarifs ne sont pas encore publiés/],
  [
    "Un grand lit ?",
    "Hotel De La Paix propose 2 types de chambre :\n• Standard — 2 pers., 18 m² (1 chambre)\n• Suite (2 chambres)\n" +
      "Les disponibilités se vérifient au moment de réserver (bouton « Réserver » de la fiche).",
    "Aucun type de chambre n’est encore publié.",
  ],
  [
    "À quelle heure ?",
    "Séjour : arrivée à partir de 14 h 00, départ avant 12 h 00.\nNuitée : arrivée à partir de 20 h 00, départ avant —.\n" +
      "Passage à l’heure possible.",
    "Les horaires ne sont pas renseignés : contactez la réception.",
  ],
  ["Où se trouve l’hôtel ?", /^Hotel De La Paix se trouve : Rue 12, Côte d’Ivoire\.\n/, /./],
  ["Votre téléphone", "Réception : +225 27 20 / 07 01", "Les coordonnées ne sont pas renseignées."],
  ["Jus d’orange au petit déjeuner ?", /^Vous pouvez commander au restaurant/, /^Vous pouvez commander/],
  ["Orange, c’est possible ?", /^Le paiement en ligne/, /^Le paiement en ligne/],
  ["Un jacuzzi ?", "Équipements disponibles : Wifi, Piscine.", /pas encore publiée/],
  ["Vous remboursez ?", /« Annulation gratuite\. »\./, "Pour une annulation, contactez la réception."],
  ["Je veux annuler ma réservation", /« Annulation gratuite\. »\./, /^Pour une annulation/],
  ["Puis-je payer la chambre par carte ?", /^Le paiement en ligne/, /^Le paiement en ligne/],
  ["Le parking est-il payant ?", /^Équipements/, /pas encore publiée/],
  ["Comment réserver ?", /^Pour réserver/, /^Pour réserver/],
  [
    "Je veux changer les dates de ma réservation",
    `Je n’ai pas cette information. Contactez la réception au +225 27 20.${DEFAUT}`,
    `Je n’ai pas cette information. Contactez la réception.${DEFAUT}`,
  ],
] as const) {
  test(`le téléphone répond seul à « ${question} »`, () => {
    expect(repondre(question, PAIX)).toEqual(
      typeof pleine === "string" ? pleine : expect.stringMatching(pleine),
    );
    expect(repondre(question, VIDE)).toEqual(typeof vide === "string" ? vide : expect.stringMatching(vide));
  });
}

test("l’historique envoyé s’arrête à douze messages qui ont un texte", () => {
  const echanges = lireEchanges([
    {
      messages: Array.from({ length: 20 }, (_, rang) => {
        const numero = rang + 1;
        if (numero % 5 === 0) return { de: "moi", texte: "", image: "data:," };
        return { de: numero % 7 === 0 ? "systeme" : numero % 2 ? "ia" : "moi", texte: String(numero) };
      }).concat({ de: "moi", texte: "Bonjour" }),
    },
  ]);
  const envoye = historique(echanges[0]?.messages ?? []);
  expect(envoye.map(({ content }) => content).join(" ")).toBe("4 6 8 9 11 12 13 16 17 18 19 Bonjour");
  expect(envoye.slice(-2).map(({ role }) => role)).toEqual(["assistant", "user"]);
});

test("un échange abîmé se lit, et rien de ce qu’il porte ne se perd", () => {
  expect([null, {}, "x", undefined].map(lireEchanges)).toEqual([[], [], [], []]);
  const [sansTitre, ...autres] = lireEchanges([
    { id: "c1", couleur: "bleu", messages: [null, { texte: "a", vu: 1 }] },
    3,
  ]);
  expect(autres).toEqual([]);
  expect(sansTitre).toMatchObject({
    id: "c1",
    couleur: "bleu",
    titre: "",
    maj: "",
    messages: [{ texte: "a", vu: 1 }],
  });
});

test("la liste range, filtre et résume les échanges", () => {
  const liste = lireEchanges([
    { id: "sans-date", type: "SEJOUR", titre: "Été", messages: [{ de: "moi", texte: "" }] },
    {
      id: "ancien",
      type: "INFOS",
      maj: "2025-12-01",
      messages: [{ de: "moi", etat: "envoye", texte: "La CLÉ" }],
    },
    { id: "recent", type: "INFOS", maj: "2025-12-02" },
  ]);
  const ids = (echanges: typeof liste) => echanges.map(({ id }) => id);
  expect(ids(parRecence(liste))).toEqual(["recent", "ancien", "sans-date"]);
  expect(ids(filtrer(liste, typeEchange("INFOS"), ""))).toEqual(["ancien", "recent"]);
  expect(ids(filtrer(liste, null, " clé "))).toEqual(["ancien"]);
  expect(ids(filtrer(liste, null, "cle"))).toEqual([]);
  expect(liste.map(({ messages }) => apercu(messages.at(-1)))).toEqual([
    "🕓 Nouvel échange",
    "✓ La CLÉ",
    "Nouvel échange",
  ]);
});

test("les heures se disent comme on en parle", () => {
  const maintenant = new Date(2025, 11, 5, 9, 30);
  const a = (jours: number, heures: number) => new Date(2025, 11, 5 - jours, heures, 5).toISOString();
  expect([a(0, 8), a(1, 23), a(2, 23), ""].map((iso) => heure(iso, maintenant))).toEqual([
    "08:05",
    "Hier",
    "03/12",
    "",
  ]);
  expect([a(0, 8), a(1, 23)].map((iso) => jour(iso, maintenant))).toEqual([
    "Aujourd’hui",
    "jeudi 4 décembre",
  ]);
});

test("une adresse qui n’est pas du chat, ou qui ne se décode pas, est laissée aux autres", () => {
  expect(
    ["#/chat/A%20B/c1?x", "#/chat/A/", "#/chat/constructor", "#/chat/", "#/chat/%", "#/chat/A/%E0"].map(
      lireAdresse,
    ),
  ).toEqual([
    { code: "A B", id: "c1" },
    { code: "A", id: null },
    { code: "constructor", id: null },
    null,
    null,
    null,
  ]);
});

test("la réceptionniste du serveur local suit le fil de la conversation", () => {
  const questions = ["Bonjour, combien coûte la standard ?", "Et pour trois nuits ?", "Et l’adresse ?"];
  const reponses = questions.map((_, rang) => accueillir(PAIX, questions.slice(0, rang + 1)));
  expect(reponses).toEqual([
    "Bonjour et bienvenue ! Standard (18 m², pour 2 personnes) : 25\u00a0000\u00a0FCFA la nuit.",
    "Standard (18 m², pour 2 personnes) : 25\u00a0000\u00a0FCFA la nuit, soit 75\u00a0000\u00a0FCFA les 3 nuits.",
    expect.stringContaining("Rue 12"),
  ]);
  expect(accueillir(PAIX, ["Je voudrais prolonger d’une nuit"])).toContain("si votre chambre reste libre");
  expect(accueillir(PAIX, ["Bonsoir, la clim ne marche pas"])).toContain("onglet « Réclamation »");
  expect(accueillir(PAIX, ["Pas de problème, merci"])).toMatch(/^Avec plaisir !/);
  expect(accueillir(PAIX, ["Il y a un problème, merci de passer"])).toContain("onglet « Réclamation »");
});
