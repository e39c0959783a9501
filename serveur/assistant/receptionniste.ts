import { montant } from "../../src/commun/argent.ts";
import { enHeures } from "../../src/commun/dates.ts";
import { propre } from "../../src/commun/noms.ts";
import type { FicheEtablissement, TypeChambreCatalogue } from "../../src/commun/serveur/fiche.ts";
import { compte, sansAccent } from "../../src/commun/typographie.ts";

/** A question, with the numbers and the room type found in it or in earlier ones. */
interface Demande {
  fiche: FicheEtablissement;
  question: string;
  nuits: number | null;
  personnes: number | null;
  /** The room type that the traveller named. */
  type: TypeChambreCatalogue | null;
}

const NOMBRES = ["zero", "un", "deux", "trois", "quatre", "cinq", "six", "sept", "huit", "neuf", "dix"];
const NOMBRE = `(\\d{1,2}|une|${NOMBRES.join("|")})`;
const NUITS = new RegExp(`\\b${NOMBRE} (?:nuit|jour)`);
const PERSONNES = new RegExp(
  `\\b${NOMBRE} (?:personne|adulte|voyageur)|(?:on est|nous sommes|on sera|nous serons) (?:a )?${NOMBRE}\\b`,
);

function compter(motif: RegExp, question: string): number | null {
  const [, un, autre] = motif.exec(question) ?? [];
  const mot = un ?? autre;
  if (!mot) return null;
  return mot === "une" ? 1 : NOMBRES.includes(mot) ? NOMBRES.indexOf(mot) : Number(mot);
}

const parPrix = (types: TypeChambreCatalogue[]): TypeChambreCatalogue[] =>
  types
    .filter(({ tarifs }) => tarifs.nuit)
    .sort((un, autre) => (un.tarifs.nuit ?? 0) - (autre.tarifs.nuit ?? 0));

function detail(
  { nom, surface, capacite, tarifs: { nuit } }: TypeChambreCatalogue,
  nuits: number | null,
): string {
  const precisions = [surface, capacite && `pour ${compte(capacite, "personne")}`].filter(Boolean).join(", ");
  const prix = nuit ? `${montant(nuit)} la nuit` : "tarif sur demande";
  const total = nuit && nuits && nuits > 1 ? `, soit ${montant(nuit * nuits)} les ${nuits} nuits` : "";
  return `${propre(nom)}${precisions && ` (${precisions})`} : ${prix}${total}.`;
}

function chambres({ fiche, type, personnes, nuits }: Demande): string {
  if (type) return detail(type, nuits);
  const offertes = parPrix(fiche.types_chambre);
  const assezGrandes = offertes.filter(({ capacite }) => (capacite ?? 0) >= (personnes ?? 1));
  const [conseillee] = assezGrandes;
  if (!conseillee) {
    return offertes.length > 0
      ? "Aucune de nos chambres ne vous loge tous ensemble : prenez-en plusieurs, et demandez-les voisines."
      : "Nos tarifs ne sont pas encore publiés, la réception vous les donnera.";
  }
  if (personnes)
    return `Pour ${compte(personnes, "personne")}, je vous conseille : ${detail(conseillee, nuits)}`;
  return [
    "Voici nos chambres, de la plus simple à la plus grande :",
    ...assezGrandes.map((chambre) => `• ${detail(chambre, nuits)}`),
    "Combien serez-vous ?",
  ].join("\n");
}

function horaires({ fiche: { carte_visite: carte } }: Demande): string {
  const { sejour, nuitee } = carte?.horaires ?? {};
  if (!sejour?.arrivee) return "La réception vous dira à partir de quelle heure votre chambre est prête.";
  return [
    `Pour un séjour, la chambre est prête à partir de ${enHeures(sejour.arrivee)}.`,
    sejour.depart && `Le départ se fait avant ${enHeures(sejour.depart)}.`,
    nuitee?.arrivee && `Pour une seule nuit, on vous attend dès ${enHeures(nuitee.arrivee)}.`,
    "Si vous arrivez plus tôt, prévenez la réception.",
  ]
    .filter(Boolean)
    .join(" ");
}

function equipements({ fiche, question }: Demande): string {
  const demande = fiche.equipements.find((nom) => question.includes(sansAccent(nom).slice(0, 4)));
  const autres = fiche.equipements.filter((nom) => nom !== demande).join(", ");
  if (demande) return `Oui, nous l’avons : ${demande}. Vous trouverez aussi : ${autres}.`;
  return autres ? `Voici ce que nous avons : ${autres}.` : "La réception vous dira ce que nous avons.";
}

function situation({ fiche }: Demande): string {
  const lieu = [fiche.adresse, propre(fiche.commune)].filter(Boolean).join(", ");
  return `Nous sommes ici : ${lieu || "demandez le chemin à la réception"}. Le bouton « Itinéraire » de notre fiche vous guide jusqu’à la porte.`;
}

function reception({ carte_visite: carte }: FicheEtablissement): string {
  const telephone = carte?.telephones[0];
  return telephone ? `la réception au ${telephone}` : "la réception";
}

/** Phrases such as "pas de problème", removed from a question so that they don't pass for a complaint. */
const RIEN =
  /(?:^plus de|\b(?:pas de|aucune?|sans|n.y a plus de)) (?:soucis?|problemes?|pannes?|fuites?|bruits?)\b/g;

/** Subjects of a guest who is already in the hotel. They come first: the question's other subjects get no answer. */
const SUR_PLACE: typeof SUJETS = [
  [
    /prolong|rallonge|rester (encore|plus|une|un jour)/,
    ({ fiche }) =>
      `Avec plaisir, si votre chambre reste libre : appelez ${reception(fiche)}, qui vous le dit tout de suite.`,
  ],
  [
    /en panne|\bne? (marche|fonctionne|refroidit)|\bcasse|bouche|fuite|bruit|reclam|probleme|\bsale\b/,
    ({ fiche }) =>
      "J’en suis désolée. Signalez-le dans Séjours, votre réservation, onglet « Réclamation » : la réception le " +
      `reçoit aussitôt. Si c’est urgent, appelez ${reception(fiche)}.`,
  ],
];

/** Subjects of a question, the most useful first: at most two are answered. */
const SUJETS: [RegExp, (demande: Demande) => string][] = [
  [/prix|tarif|combien|cout|cher|nuit|chambre|suite|dispo|personne|on est|nous sommes|\blits?\b/, chambres],
  // Leaves out the hours of a meal: the restaurant's subject comes next.
  [/^(?!.*(dej|restau|repas|diner)).*(heure|horaire|arriv|depart|check|quitter|bagage)/, horaires],
  [
    /petit.dej|restau|mange|repas|diner|dejeuner|boire|plat/,
    ({ fiche }) =>
      fiche.equipements.includes("Restaurant")
        ? `Notre restaurant vous sert à table, en chambre ou à emporter : commandez depuis Mon espace › Restaurant. Pour ses heures, appelez ${reception(fiche)}.`
        : "Nous n’avons pas de restaurant, mais la réception connaît les bonnes tables du quartier.",
  ],
  [
    /wifi|internet|clim|piscine|parking|garer|tele|eau chaude|frigo|jacuzzi|equipement|bureau|reunion/,
    equipements,
  ],
  [/adresse|ou (se trouve|etes|est)|situe|chemin|itineraire|venir|quartier/, situation],
  [
    /telephone|appeler|numero|contact|joindre|mail|whatsapp/,
    ({ fiche }) => `Vous pouvez joindre ${reception(fiche)}.`,
  ],
  [
    /^(?!.*(annul|rembours)).*reserv/,
    () =>
      "Pour réserver, touchez « Réserver » sur notre fiche, choisissez la chambre et vos dates : nous confirmons ensuite votre demande.",
  ],
  [
    /pay|paie|wave|orange|mtn|moov|mobile money|espece|avance/,
    () =>
      "Vous payez par mobile money depuis votre réservation, dans Séjours. Le reste se règle à votre arrivée, à la réception.",
  ],
  [
    /fidel|point|remise|reduction|promo/,
    ({ fiche }) => fiche.fidelite?.resume ?? "Nous n’avons pas de programme de fidélité pour le moment.",
  ],
  [
    /annul|rembours/,
    ({ fiche }) =>
      `Une réservation s’annule depuis Séjours, où ses conditions sont écrites. Pour un cas particulier, appelez ${reception(fiche)}.`,
  ],
];

/** For each courtesy: its pattern, the reply, then what follows when nothing else was asked. */
const POLITESSES: [RegExp, string, string][] = [
  [/\bmerci\b/, "Avec plaisir !", "Je reste là si une autre question vous vient."],
  [
    /^\W*(ok|d.accord|entendu|parfait|tres bien|super)?\W*$/,
    "Très bien !",
    "Je reste là si une autre question vous vient.",
  ],
  [
    /\b(bonjour|bonsoir|salut|hello|coucou|akwaba)\b/,
    "Bonjour et bienvenue !",
    "Que puis-je pour vous : une chambre, nos horaires, le chemin ?",
  ],
];

/** Reads the questions in turn and returns the first value found. null: none. */
function premier<T>(questions: string[], lire: (question: string) => T | null | undefined): T | null {
  for (const question of questions) {
    const lu = lire(question);
    if (lu) return lu;
  }
  return null;
}

/**
 * Answers as a receptionist would, by fixed rules and from the establishment's record alone.
 * `questions` are the traveller's messages, oldest first: "Et pour trois nuits ?" needs the earlier messages.
 */
export function repondre(fiche: FicheEtablissement, questions: string[]): string {
  const posees = questions.map((question) => sansAccent(question).replace(RIEN, "")).reverse();
  const [question = ""] = posees;
  const contexte = /^(et|ou|alors)\b/.test(question) ? posees : [question];
  const [, politesse, invitation] = POLITESSES.find(([mots]) => mots.test(question)) ?? [];
  const urgent = SUR_PLACE.find(([mots]) => mots.test(question));
  const sujets = premier(contexte, (posee) => {
    if (urgent) return [urgent];
    const trouves = SUJETS.filter(([mots]) => mots.test(posee));
    return trouves.length > 0 ? trouves.slice(0, 2) : null;
  });
  if (!sujets) {
    return politesse
      ? `${politesse} ${invitation}`
      : `Je préfère ne pas vous répondre au hasard : appelez ${reception(fiche)}. Je connais bien nos chambres, ` +
          "nos tarifs, nos horaires et le chemin pour venir.";
  }
  const demande: Demande = {
    fiche,
    question,
    nuits: premier(contexte, (posee) => compter(NUITS, posee)),
    personnes: premier(contexte, (posee) => compter(PERSONNES, posee)),
    type: premier(contexte, (posee) =>
      fiche.types_chambre.find(({ nom }) => posee.includes(sansAccent(nom))),
    ),
  };
  const reponse = sujets.map(([, dire]) => dire(demande)).join("\n\n");
  return politesse ? `${politesse} ${reponse}` : reponse;
}
