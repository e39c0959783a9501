import type { CommandeRestaurant, ModeCommande } from "../src/commun/serveur/commande.ts";
import type { CompteClient } from "../src/commun/serveur/compte.ts";
import type { DetailReservation } from "../src/commun/serveur/detail-reservation.ts";
import type {
  DossierReservation,
  EvaluationSejour,
  TypeReclamation,
} from "../src/commun/serveur/dossier-reservation.ts";
import type {
  FiltresCatalogue,
  ResumeEtablissement,
  TypeEtablissement,
} from "../src/commun/serveur/etablissement.ts";
import type { FicheEtablissement } from "../src/commun/serveur/fiche.ts";
import type { FideliteCompte } from "../src/commun/serveur/fidelite.ts";
import type {
  AccueilPortail,
  FichePortail,
  PageVille,
  SectionPortail,
  SuggestionPortail,
} from "../src/commun/serveur/portail.ts";
import type { ChampInfo, InfosPersonnelles, PieceIdentite } from "../src/commun/serveur/profil.ts";
import type { ListesReservations } from "../src/commun/serveur/reservation.ts";
import type { ReservationCreee } from "../src/commun/serveur/reservation-creee.ts";
import type { CarteRestaurant, EtablissementRestaurant } from "../src/voyageur/restaurant-client/donnees.ts";
import type { CodeConfirmation } from "../src/voyageur/sejours/suivi/codes.ts";

/**
 * Lists the requests that the application sends, and what its server must answer. The server may be written in any
 * language.
 *
 * An application built with `SERVEUR=https://exemple.ci/ npm run build` calls the routes below under
 * `https://exemple.ci/api/mobile/index.php/`. Write the routes in this order: the first eight are enough to find a
 * hotel and book a room. `EXEMPLES`, at the end, shows the answers of these eight routes.
 *
 * - `demande`: what the application sends, as JSON. For a GET, the parameters after the "?" of the address.
 * - `reponse`: what the server answers, as `{ "success": true, "data": … }`. `Vide` is `{}`, never null.
 * - `refus`: what a refusal may add, as `{ "success": false, "message": "…", "data": … }`. The application shows the
 *   message to the traveller.
 *
 * **Statuses.** Refuse with a status from 400 to 499:
 * - 401 under `clients/moi`: the request has no valid session. The application then asks `GET clients/moi`. If the
 *   answer is 401 too, the traveller must sign in again.
 * - 404 with only `{ "success": false }`: the route isn't written yet. Send this JSON, not the usual "Not found" page.
 *
 * A status of 500 or more, or an answer that isn't JSON, is a failure: the application asks again later.
 *
 * **Headers.** `Authorization: Bearer …` holds the session of a signed-in traveller. `Idempotency-Key` names a request
 * that must be carried out only once. When a second request has the same key as a request that has succeeded or is
 * still running, send the first answer again. Keep each answer in your database, beside the booking or payment that the
 * request has made: a phone may repeat a key days later, or after your server has restarted.
 *
 * **Origin.** Give the pages the same origin as the server if you can. Otherwise, phones send an `OPTIONS` request
 * before each of the others. Answer `OPTIONS` with 204, and add these headers to every answer:
 *
 *     Access-Control-Allow-Origin: *
 *     Access-Control-Allow-Methods: GET, POST, PUT, DELETE
 *     Access-Control-Allow-Headers: Authorization, Content-Type, Accept, Idempotency-Key
 *
 * **Values.** Amounts are whole francs. A day is "2026-12-25", a time "2026-12-25 14:05:00" in Côte d'Ivoire. A picture
 * is its path under `SERVEUR`, such as "medias/hotel.webp". An unknown value is null, or its field is missing; in a
 * booking, an unknown amount counts as 0. A state or a status that isn't listed here needs a French name, sent beside
 * the code as `etat_libelle` or `statut_libelle`. Lists are shown in the server's order: put the newest payments,
 * orders and claims first.
 *
 * **Types.** `nom?` may be missing, `A | B` is one or the other, `A[]` is a list, `Record<string, A>` is an object that
 * holds A, `Partiel<A>` is A. The fields of a record, such as `CompteClient`, are listed below, or in the file from
 * which this file imports the record.
 */
export interface Contrat {
  // Show the hotels.
  "GET catalogue/etablissements": {
    demande: {
      /** What the traveller types, often without accents: a hotel, a district, a town or a country. */
      q?: string;
      /** A `code` of `catalogue/types`. */
      type?: string;
      /** Out of 5. */
      note_min?: number;
      tri?: "note" | "prix" | "nom" | "proximite";
      /** For "proximite": the centre, and the kilometres around it. A hotel needs its `coordonnees`. */
      lat?: number;
      lng?: number;
      rayon?: number;
      /** From 1 on. */
      page?: number;
      par_page?: number;
    };
    /** `total`: how many hotels all pages hold. */
    reponse: { etablissements: Partiel<ResumeEtablissement>[]; total: number };
  };
  "GET catalogue/etablissements/{code}": { reponse: Partiel<FicheEtablissement> };

  // Open an account and sign in: without a session, nobody can book.
  /** `jeton`: the new session, as `Authorization` will hold it. */
  "POST clients/inscription": {
    demande: {
      nom_complet: string;
      telephone?: string;
      email?: string;
      mot_de_passe: string;
      appareil: Appareil;
    };
    reponse: { jeton: string };
    /** The field at fault: the message is shown beside it. */
    refus: { champ: "nom_complet" | "telephone" | "email" | "mot_de_passe" };
  };
  /**
   * `identifiant`: a telephone number or an e-mail address, as typed. "0707123456" must open the account of
   * "+225 07 07 12 34 56".
   */
  "POST clients/sessions": {
    demande: { identifiant: string; mot_de_passe: string; appareil: Appareil };
    reponse: { jeton: string };
  };
  /** Asked after each sign-in. Without this answer, the session doesn't open. */
  "GET clients/moi": { reponse: CompteClient };

  // Book a room, then follow the booking.
  /**
   * `etablissement`: the hotel's `code`. `type_chambre`: the `id` of one of its `types_chambre`. Refuse the booking if
   * no such room is free on these days: the application doesn't know which rooms are taken.
   */
  "POST clients/moi/reservations": {
    demande: {
      etablissement: string;
      type_chambre: string | number;
      arrivee: string;
      depart: string;
      personnes: number;
    };
    reponse: ReservationCreee;
  };
  /** `en_cours`: present and coming stays, the nearest first. `passees`: the others, the latest first. */
  "GET clients/moi/reservations": { reponse: ListesReservations };
  "GET clients/moi/reservations/{code}/{reference}": { reponse: DetailReservation };

  // The account.
  "DELETE clients/sessions/courante": { reponse: Vide };
  /** Where to send this phone's notifications. */
  "PUT clients/moi/appareil/push": { demande: { jeton: string; fournisseur: "FCM" }; reponse: Vide };
  "GET clients/moi/favoris": { reponse: Favoris };
  "PUT clients/moi/favoris/{code}": { reponse: Favoris };
  "DELETE clients/moi/favoris/{code}": { reponse: Favoris };
  "GET clients/moi/infos": { reponse: InfosPersonnelles };
  /** `civilite`: "M", "MME" or "MLLE". */
  "PUT clients/moi/infos": {
    demande: Record<ChampInfo, string | null>;
    reponse: InfosPersonnelles & { nom_complet: string };
    refus: { champ: ChampInfo };
  };
  "GET clients/moi/piece": { reponse: { piece: Piece } };
  /** `type`: a key of `types`. */
  "PUT clients/moi/piece": {
    demande: { type: string; numero: string; expire_le: string | null };
    reponse: { piece: Piece };
  };
  /**
   * `nature`: "photo" for the traveller's, "recto" or "verso" for the identity document's. `image`:
   * "data:image/jpeg;base64,…"
   */
  "GET clients/moi/fichiers/{nature}": { reponse: { image: string } };
  /** The body is the JPEG picture itself, not JSON. */
  "PUT clients/moi/fichiers/{nature}": { reponse: { image: string; profil: { piece: Piece } } };
  "DELETE clients/moi/fichiers/photo": { reponse: Vide };
  "GET clients/moi/fidelite": { reponse: FideliteCompte };

  // A stay, from its payment to its rating.
  /** `details.etat_libelle` and the `statut` of a `restauration` are shown as they are: send "Servie", not "SERVIE". */
  "GET clients/moi/reservations/{code}/{reference}/complet": { reponse: Dossier };
  /** The number that will pay. */
  "POST clients/moi/reservations/{code}/{reference}/numero": {
    demande: { telephone: string };
    reponse: Vide;
  };
  /** `compte`: the `id` of one of the booking's `comptes_paiement`. `reference`: the operator's. */
  "POST clients/moi/reservations/{code}/{reference}/paiements": {
    demande: { compte: string; montant: number; reference: string | null; conditions_lues: true };
    reponse: Vide;
  };
  /** Codes that the traveller reads aloud to the cashier, the newest first. */
  "GET clients/moi/codes": { reponse: { codes: CodeConfirmation[] } };
  "POST clients/moi/reservations/{code}/{reference}/annulation": {
    demande: { motif: string | null };
    reponse: DetailReservation;
  };
  /** `numero`: where to send the refund. */
  "POST clients/moi/reservations/{code}/{reference}/annulation/demande": {
    demande: { motif: string; numero: string; frais_acceptes: boolean };
    reponse: DetailReservation;
  };
  "POST clients/moi/reservations/{code}/{reference}/annulation/retrait": { reponse: DetailReservation };
  "POST clients/moi/reservations/{code}/{reference}/reclamations": {
    demande: { type: TypeReclamation; objet: string; description: string };
    reponse: Vide;
  };
  /** `notes`: 1 to 5 for each criterion, by its key. */
  "POST clients/moi/reservations/{code}/{reference}/evaluation": {
    demande: { notes: Record<string, number>; commentaire: string | null };
    reponse: Vide;
  };

  // The restaurant.
  "GET clients/moi/restaurant/etablissements": { reponse: { etablissements: EtablissementRestaurant[] } };
  "GET clients/moi/restaurant/{code}/carte": { reponse: CarteRestaurant };
  /** `article`: the `id` of a dish. */
  "POST clients/moi/restaurant/{code}/commandes": {
    demande: {
      mode: ModeCommande;
      table: string | null;
      lignes: { article: string | number; quantite: number }[];
    };
    reponse: { reference: string };
  };
  /** The orders of the last thirty days. `etab`: of this hotel only. */
  "GET clients/moi/restaurant/commandes": {
    demande: { etab?: string };
    reponse: { commandes: CommandeRestaurant[] };
  };

  // What the search offers, and the hotels' assistants.
  "GET catalogue/types": { reponse: { types: TypeEtablissement[] } };
  "GET catalogue/filtres": { reponse: FiltresCatalogue };
  /**
   * Asked if the hotel's `carte_visite.ia` holds `"disponible": true` and `"mode": "IA"`. `messages`: the last ones,
   * the assistant's greeting included. `texte`: plain text, since Markdown's signs would show. After thirty seconds
   * without an answer, the phone answers by itself.
   */
  "POST catalogue/etablissements/{code}/chat": {
    demande: { messages: { role: "user" | "assistant"; content: string }[] };
    reponse: { texte: string; credit_epuise: boolean };
    refus: AssistantAbsent;
  };
  /** Reads a text aloud. `audio`: the sound in base64; `format`: its type, such as "audio/wav". */
  "POST catalogue/etablissements/{code}/voix": {
    demande: { texte: string };
    reponse: { audio: string; format: string };
    refus: AssistantAbsent;
  };

  // What the platform publishes: its home page, lists, towns, places to visit, experiences and countries.
  "GET portail/accueil": { reponse: Partiel<AccueilPortail> };
  /** Fifty elements to a page. */
  "GET portail/catalogues/{slug}": { demande: { page?: number }; reponse: Partiel<SectionPortail> };
  /** `cle`: the `slug` of a town, of a place or of an experience; the `code` of a country. */
  "GET portail/villes/{cle}": { reponse: Partiel<PageVille> };
  "GET portail/lieux/{cle}": { reponse: Partiel<FichePortail> };
  "GET portail/services/{cle}": { reponse: Partiel<FichePortail> };
  "GET portail/pays/{cle}": { reponse: Partiel<FichePortail> };
  /** A suggestion: `{ "element": "etablissement", "code": "HTL-01", "nom": "Hôtel du Port" }`. */
  "GET portail/recherche": { demande: { q: string }; reponse: { suggestions: Partiel<SuggestionPortail>[] } };
  /** A page that isn't published yet: `contenu` is what the route of such a page answers. */
  "GET portail/apercu/{jeton}": {
    reponse: {
      objet: GenrePage;
      version: number;
      expire_le: string;
      contenu: object;
    };
  };
}

/** What a phone says of itself. */
export interface Appareil {
  identifiant: string;
  libelle: string;
  plateforme: string;
  version_app: string;
}

/** The favourite hotels, the newest first. */
interface Favoris {
  favoris: Partiel<ResumeEtablissement>[];
}

interface Piece extends Omit<PieceIdentite, "types"> {
  /** The types of document, as `{ "CNI": "Carte nationale d’identité", … }`. */
  types: Record<string, string>;
}

interface Dossier extends Omit<DossierReservation, "evaluation"> {
  evaluation: Evaluation;
}

interface Evaluation extends Omit<EvaluationSejour, "categories"> {
  /** In the order of the screen: `{ "chambre": { "libelle": "Chambre", "criteres": { "calme": "Calme", … } }, … }`. */
  categories: Record<string, { libelle: string; criteres: Record<string, string> }>;
}

/** The assistant is absent, closed at this hour, not installed on the server, or out of credit. */
export interface AssistantAbsent {
  code: "IA_NON_ACTIVE" | "IA_HORS_HORAIRES" | "IA_SANS_FOURNISSEUR" | "IA_SANS_JETONS";
}

export type GenrePage = "accueil" | "catalogue" | "ville" | "lieu" | "service" | "pays";

type Vide = Record<never, never>;

/** Lets the local server leave out fields of a record. */
export type Partiel<R> = { [champ in keyof R]?: Partiel<R[champ]> };

const HOTEL = {
  code: "HTL-01",
  nom: "Hôtel du Port",
  type: { libelle: "Hôtel" },
  commune: "Grand-Bassam",
  coordonnees: { latitude: 5.2, longitude: -3.74 },
  photo: "medias/hotel.webp",
  avis: { note: 4.5, libelle: "Excellent", avis: 12, commentaires: 5 },
  prix_nuit_a_partir_de: 25000,
};

const SEJOUR = {
  // Never give two bookings the same reference, even after your server restarts: phones remember it.
  reference: "A26-0001",
  etablissement: { code: "HTL-01", nom: "Hôtel du Port" },
  type_chambre: "Chambre standard",
  arrivee: "2026-12-25",
  depart: "2026-12-27",
  nuits: 2,
  // Then "CONFIRMEE", "EN_SEJOUR" and "TERMINEE", or "ANNULEE". If the dates pass without a stay, send "PASSEE":
  // otherwise, the application still asks for the payment.
  etat: "DEMANDEE",
  // The total is what the hotel has received, what it still has to check, and what is left to pay.
  // A cancelled stay has nothing left to pay.
  total: 50000,
  paye_valide: 0,
  paye_en_verification: 0,
  reste: 50000,
};

/** What the first eight routes may answer in `data`. `...HOTEL` stands for all fields of `HOTEL`. */
export const EXEMPLES: { [N in keyof Contrat]?: Partiel<Contrat[N]["reponse"]> } = {
  "GET catalogue/etablissements": { etablissements: [HOTEL], total: 1 },
  "GET catalogue/etablissements/{code}": {
    ...HOTEL,
    types_chambre: [{ id: "standard", nom: "Chambre standard", capacite: 2, tarifs: { nuit: 25000 } }],
  },
  "POST clients/inscription": { jeton: "a1b2c3" },
  "POST clients/sessions": { jeton: "a1b2c3" },
  "GET clients/moi": {
    id: "1",
    nom_complet: "Awa Koné",
    telephone: "+225 07 07 12 34 56",
    inscription: "2026-12-20",
  },
  "POST clients/moi/reservations": {
    ...SEJOUR,
    // The text of a QR code, which the traveller shows at the reception.
    qr: "A26-0001",
    type_chambre: { nom: "Chambre standard" },
    personnes: 2,
    tarif_nuit: 25000,
  },
  "GET clients/moi/reservations": { en_cours: [SEJOUR], passees: [] },
  "GET clients/moi/reservations/{code}/{reference}": { ...SEJOUR, qr: "A26-0001" },
};
