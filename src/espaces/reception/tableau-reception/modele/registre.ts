import { estJour, jourIso } from "../../../../commun/dates.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Acteur } from "../../../../commun/espaces/droits.ts";
import { reference } from "../../../../commun/espaces/references.ts";
import type { ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { sansAccent } from "../../../../commun/typographie.ts";
import type {
  CotePiece,
  FicheClient,
  PhotoPiece,
  PieceDeclaree,
  PlanHotel,
  Reservation,
} from "../../demo-reception/publie.ts";
import { signer } from "./signature.ts";
import { verifierClients } from "./verifier.ts";
import { TYPES_PIECE_ID } from "./vocabulaire.ts";

/** A person who booked but has no client record yet. */
interface FichePartielle {
  ref: string;
  nom: string;
  prenoms: string;
  piece: PieceDeclaree;
  telephone: string;
  email: string;
  partielle: true;
  origine: string;
}

export type EntreeRegistre = FicheClient | FichePartielle;

export const estPartielle = (entree: EntreeRegistre): entree is FichePartielle => "partielle" in entree;

export const nomComplet = ({ nom, prenoms }: EntreeRegistre): string => `${nom} ${prenoms}`.trim();

const numeroDe = ({ piece }: { piece: PieceDeclaree }): string => piece.numero.toUpperCase();

/** All client records, then the people who booked without having one. */
export function registreClients({ clients, reservations }: PlanHotel): EntreeRegistre[] {
  const noms = new Set(clients.map((client) => nomComplet(client).toUpperCase()));
  const numeros = new Set(clients.map(numeroDe));
  const entrees: EntreeRegistre[] = [...clients];
  for (const { ref, titulaire } of reservations) {
    const nom = titulaire.nom.toUpperCase();
    if (noms.has(nom) || numeros.has(numeroDe(titulaire))) continue;
    noms.add(nom);
    entrees.push({
      ref: titulaire.compte,
      nom: titulaire.nom,
      prenoms: "",
      piece: titulaire.piece,
      telephone: titulaire.telephone,
      email: titulaire.email,
      partielle: true,
      origine: `Titulaire de la réservation ${ref}`,
    });
  }
  return entrees;
}

/** Age in whole years. `naissance` is an ISO date. */
export function ageDe(naissance: string, aujourdhui = new Date()): number {
  const jour = jourIso(aujourdhui);
  const ans = Number(jour.slice(0, 4)) - Number(naissance.slice(0, 4));
  return jour.slice(5) < naissance.slice(5) ? ans - 1 : ans;
}

/** Whether the identity document has expired. It is still valid on its last day. */
export const pieceExpiree = ({ piece }: FicheClient, aujourdhui = new Date()): boolean =>
  piece.expiration < jourIso(aujourdhui);

export type ChampClient =
  | "nom"
  | "prenoms"
  | "sexe"
  | "naissance"
  | "lieuNaissance"
  | "nationalite"
  | "fonction"
  | "telephone"
  | "email"
  | "typePiece"
  | "numeroPiece"
  | "expiration";

/** Values as typed. An absent field counts as empty. */
export type SaisieClient = Partial<Record<ChampClient, string>>;
export type ErreursClient = Partial<Record<ChampClient, string>>;

const lecteur = (saisie: SaisieClient) => (champ: ChampClient) => (saisie[champ] ?? "").trim();

function fauteNaissance(naissance: string, aujourdhui: Date): string | null {
  if (!estJour(naissance)) return "Date de naissance obligatoire.";
  if (naissance >= jourIso(aujourdhui)) return "Date de naissance antérieure à aujourd’hui.";
  return ageDe(naissance, aujourdhui) < 18
    ? "Client mineur : la fiche doit être établie au nom d’un adulte."
    : null;
}

/** A name without accents, capitals or word order: "Aya Kouassi" and "KOUASSI Aya" give the same text. */
const identite = (nom: string): string =>
  sansAccent(nom)
    .trim()
    .split(/[\s-]+/)
    .sort()
    .join(" ");

const aSonNom = ({ reservations }: PlanHotel, client: string): Reservation[] =>
  reservations.filter(({ titulaire }) => identite(titulaire.nom) === identite(client));

/**
 * Error when the number of the identity document is too short, or already belongs to a client. Bookings under the
 * client's own name may have this number.
 */
function fauteNumero(plan: PlanHotel, saisie: string, client: string): string | null {
  if (saisie.length < 4) return "Numéro de la pièce obligatoire (4 caractères au moins).";
  const siennes = aSonNom(plan, client);
  const autres = plan.reservations.filter((une) => !siennes.includes(une));
  const pris = [...plan.clients, ...autres.map(({ titulaire }) => titulaire)].map(numeroDe);
  return pris.includes(saisie.toUpperCase()) ? "Ce numéro de pièce appartient déjà à un client." : null;
}

function fauteExpiration(expiration: string, aujourdhui: Date): string | null {
  if (!estJour(expiration)) return "Date d’expiration obligatoire.";
  return expiration < jourIso(aujourdhui) ? "Pièce expirée : demandez une pièce en cours de validité." : null;
}

/** Errors of a new client record, by field. Empty: the record can be added. */
export function controlerClient(
  plan: PlanHotel,
  saisie: SaisieClient,
  aujourdhui = new Date(),
): ErreursClient {
  const texte = lecteur(saisie);
  const { sexe, naissance = "", typePiece = "", expiration = "" } = saisie;
  const controles: [ChampClient, string | null | false][] = [
    ["nom", texte("nom").length < 2 && "Nom obligatoire (2 caractères au moins)."],
    ["prenoms", !texte("prenoms") && "Prénoms obligatoires."],
    ["sexe", sexe !== "M" && sexe !== "F" && "Sexe obligatoire."],
    ["naissance", fauteNaissance(naissance, aujourdhui)],
    ["nationalite", !texte("nationalite") && "Nationalité obligatoire."],
    [
      "telephone",
      !/^[+\d][\d\s]{7,19}$/.test(texte("telephone")) &&
        "Téléphone obligatoire (chiffres et espaces, 8 au moins).",
    ],
    ["email", !/^([^\s@]+@[^\s@]+\.[^\s@]+)?$/.test(texte("email")) && "Adresse e-mail invalide."],
    ["typePiece", !TYPES_PIECE_ID.includes(typePiece) && "Type de pièce obligatoire."],
    ["numeroPiece", fauteNumero(plan, texte("numeroPiece"), `${texte("nom")} ${texte("prenoms")}`)],
    ["expiration", fauteExpiration(expiration, aujourdhui)],
  ];
  const erreurs: ErreursClient = {};
  for (const [champ, message] of controles) if (message) erreurs[champ] = message;
  return erreurs;
}

function referenceSuivante({ clients }: PlanHotel): string {
  const numeros = clients.map(({ ref }) => Number(/^CLI-DEMO-(\d{4})$/.exec(ref)?.[1] ?? 0));
  return reference("CLI-DEMO-", Math.max(0, ...numeros) + 1, 4);
}

/** Adds a client record, with the photos of the identity document, if any. */
export function ajouterClient(
  plan: PlanHotel,
  saisie: SaisieClient,
  photos: readonly PhotoPiece[],
  acteur: Acteur,
  aujourdhui = new Date(),
): ResultatAction<{ client: FicheClient }, ChampClient> {
  const droit = controlerDroit(acteur, "client.creer-fiche");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  const erreurs = controlerClient(plan, saisie, aujourdhui);
  if (Object.keys(erreurs).length > 0) return { ok: false, erreurs };

  const texte = lecteur(saisie);
  const { sexe, naissance = "", typePiece = "", expiration = "" } = saisie;
  const numero = texte("numeroPiece").toUpperCase();
  // A missing e-mail address or photo is taken from the client's bookings. Bookings with another document number are
  // left out: they may be a namesake's.
  const siennes = aSonNom(plan, `${texte("nom")} ${texte("prenoms")}`).filter(
    ({ titulaire }) => numeroDe(titulaire) === numero,
  );
  const email = texte("email") || siennes.find(({ titulaire }) => titulaire.email)?.titulaire.email;
  const vues = siennes.flatMap(({ verification }) => verification?.pieces ?? []);
  const face = (cote: CotePiece) =>
    [...photos, ...vues].find((photo) => photo.cote === cote)?.donnees ?? null;
  const { par, role, date } = signer(droit, aujourdhui);
  const client: FicheClient = {
    ref: referenceSuivante(plan),
    nom: texte("nom").toUpperCase(),
    prenoms: texte("prenoms"),
    piece: {
      type: typePiece,
      numero,
      expiration,
      recto: face("recto"),
      verso: face("verso"),
    },
    naissance,
    lieuNaissance: texte("lieuNaissance"),
    nationalite: texte("nationalite"),
    sexe: sexe === "F" ? "F" : "M",
    fonction: texte("fonction"),
    telephone: texte("telephone"),
    email: email ?? "",
    visites: 0,
    statut: "Nouveau",
    ajout: { par, role, date },
  };
  const clients = [...plan.clients, client];
  // Check the record before saving it: one faulty record would make `verifierClients` refuse the whole list.
  verifierClients({ clients });
  plan.clients = clients;
  return { ok: true, client };
}
