import { montant } from "../../commun/argent.ts";
import { enHeures } from "../../commun/dates.ts";
import { propre } from "../../commun/noms.ts";
import type { FicheEtablissement, TypeChambreCatalogue } from "../../commun/serveur/fiche.ts";
import { compte, sansAccent } from "../../commun/typographie.ts";

export const PHOTO_RECUE =
  "Merci pour l’image. Je ne sais pas encore analyser les photos : décrivez-moi votre demande, ou contactez la " +
  "réception.";

function tarifs({ tarifs: { nuit, sejour, passage } }: TypeChambreCatalogue): string {
  const offerts = [
    nuit && `nuit ${montant(nuit)}`,
    sejour && `séjour ${montant(sejour)}`,
    passage && `passage ${montant(passage)}`,
  ].filter(Boolean);
  return offerts.join(", ") || "sur demande";
}

function prix({ types_chambre: types }: FicheEtablissement): string {
  if (types.length === 0) {
    return "Les tarifs ne sont pas encore publiés. Contactez la réception pour un devis.";
  }
  return ["Voici nos tarifs :", ...types.map((type) => `• ${propre(type.nom)} : ${tarifs(type)}`)].join("\n");
}

function chambre({ nom, capacite, surface, nombre_chambres }: TypeChambreCatalogue): string {
  return (
    `• ${propre(nom)}` +
    (capacite ? ` — ${capacite} pers.` : "") +
    (surface ? `, ${surface}` : "") +
    (nombre_chambres ? ` (${compte(nombre_chambres, "chambre")})` : "")
  );
}

function chambres({ nom, types_chambre: types }: FicheEtablissement): string {
  if (types.length === 0) return "Aucun type de chambre n’est encore publié.";
  return [
    `${propre(nom)} propose ${compte(types.length, "type")} de chambre :`,
    ...types.map(chambre),
    "Les disponibilités se vérifient au moment de réserver (bouton « Réserver » de la fiche).",
  ].join("\n");
}

function horaires({ carte_visite: carte }: FicheEtablissement): string {
  const lignes: string[] = [];
  for (const [formule, libelle] of [
    ["sejour", "Séjour"],
    ["nuitee", "Nuitée"],
  ] as const) {
    const heures = carte?.horaires[formule];
    if (!carte?.formules[formule] || !heures?.arrivee) continue;
    lignes.push(
      `${libelle} : arrivée à partir de ${enHeures(heures.arrivee)}, départ avant ${enHeures(heures.depart)}.`,
    );
  }
  if (carte?.formules.passage) lignes.push("Passage à l’heure possible.");
  return lignes.join("\n") || "Les horaires ne sont pas renseignés : contactez la réception.";
}

function situation({ nom, adresse, commune, pays }: FicheEtablissement): string {
  const lieu = [adresse, commune, pays].filter(Boolean).join(", ");
  return `${propre(nom)} se trouve : ${lieu}.\nUtilisez le bouton « Itinéraire » de la fiche pour être guidé.`;
}

function contacts({ carte_visite: carte }: FicheEtablissement): string {
  const lignes: string[] = [];
  if (carte?.telephones.length) lignes.push(`Réception : ${carte.telephones.join(" / ")}`);
  if (carte?.email) lignes.push(`E-mail : ${carte.email}`);
  return lignes.join("\n") || "Les coordonnées ne sont pas renseignées.";
}

function defaut({ carte_visite: carte }: FicheEtablissement): string {
  const telephone = carte?.telephones[0];
  return (
    `Je n’ai pas cette information. Contactez la réception${telephone ? ` au ${telephone}` : ""}.\n` +
    "Je peux vous renseigner sur : tarifs, chambres, horaires, adresse, contacts, équipements, restaurant, paiement."
  );
}

const salut = ({ nom }: FicheEtablissement): string =>
  `Bonjour ! Je suis l’assistant de ${propre(nom)}. Je peux vous renseigner sur les chambres, les tarifs, les ` +
  "horaires, l’adresse et les contacts. Que souhaitez-vous savoir ?";

/** Whether the question is only a greeting: a longer text probably asks something too. */
const estSalut = (question: string): boolean =>
  question.length < 25 && /\b(bonjour|bonsoir|salut|hello|coucou)\b/.test(question);

const paiement = (): string =>
  "Le paiement en ligne se fait depuis votre réservation (Séjours › votre réservation › Payer), vers les " +
  "comptes Mobile Money de l’établissement. Le reste se règle à la réception.";

/**
 * Words to look for in the question, and the answer. The first match wins: "prix" stands before "chambre", so that
 * "prix d’une chambre" gets the prices.
 */
const REGLES: [RegExp, (fiche: FicheEtablissement) => string][] = [
  [/merci/, () => "Avec plaisir ! N’hésitez pas si vous avez une autre question."],
  [
    /annul|rembours/,
    ({ presentation }) =>
      presentation
        ? `Conditions indiquées par l’établissement : « ${presentation} ». Pour un cas particulier, contactez la réception.`
        : "Pour une annulation, contactez la réception.",
  ],
  [/prix|tarif|cout|combien|cher/, prix],
  [
    /\bpay(?!s|ant)|pai[em]|wave|orange money|mtn|moov|mobile money|espece|cartes? (bancaire|bleue|visa)|accept.*carte/,
    paiement,
  ],
  [/nuit|passage/, prix],
  [/chambre|type|dispo|capacit|personne|lit\b/, chambres],
  [/heure|horaire|arriv|depart|check|entree|sortie|quitter/, horaires],
  [/adresse|ou se trouve|situe|localisation|itineraire|venir|plan|carte|gps/, situation],
  [/telephone|appeler|numero|contact|joindre|mail|email|whatsapp/, contacts],
  [
    /wifi|clim|equipement|tele|tv|piscine|parking|eau chaude|frigo|jacuzzi/,
    ({ equipements }) =>
      equipements.length > 0
        ? `Équipements disponibles : ${equipements.join(", ")}.`
        : "La liste des équipements n’est pas encore publiée.",
  ],
  [
    /restau|manger|repas|petit[- ]dej|diner|dejeuner|menu|plat|boisson/,
    () =>
      "Vous pouvez commander au restaurant depuis l’application : Mon espace › Restaurant (à emporter, sur place " +
      "ou livré en chambre).",
  ],
  [
    // This rule leaves out questions about changing a booking: only the reception can do that.
    /^(?!.*(modifi|chang|report|decal)).*(reserv|booking|louer)/,
    () =>
      "Pour réserver : touchez « Réserver » sur la fiche de l’établissement, choisissez la chambre et vos dates. " +
      "L’établissement confirme ensuite votre demande.",
  ],
  [/orange/, paiement],
  [
    /fidelit|point|bonus|remise|reduction/,
    ({ fidelite }) =>
      fidelite
        ? `Programme de fidélité : ${fidelite.resume}`
        : "Cet établissement n’a pas de programme de fidélité actif pour le moment.",
  ],
];

/** Answers a question on the phone, from the establishment's public record. */
export function repondre(question: string, fiche: FicheEtablissement): string {
  const posee = sansAccent(question);
  if (estSalut(posee)) return salut(fiche);
  const regle = REGLES.find(([mots]) => mots.test(posee));
  return (regle?.[1] ?? defaut)(fiche);
}
