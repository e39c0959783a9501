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
 * Every route of the server. Build them in this order: the first eight are enough to find a hotel and book a room.
 *
 * - `demande`: what the application sends, as JSON. For a GET, the parameters after the "?" of the address.
 * - `reponse`: what the server answers, as `{ "success": true, "data": … }`. If it is absent, `data` is `{}`.
 * - `refus`: what a refusal (status 400 to 499) may add, as `{ "success": false, "message": "…", "data": … }`.
 *
 * A name with a capital, such as `CompteClient`, is a record. Its fields are listed in the file that the lines above
 * name, or at the end of this one. Send them all, with null for what you don't know. `Partiel`: some may be left out.
 * For an example, run `npm start`, then open http://localhost:8090/api/mobile/index.php/catalogue/etablissements/HTL-01
 *
 * `nom?` may be missing, `A | B` is one or the other, `A[]` is a list, `Record<string, A>` is an object that holds A.
 *
 * Amounts are whole francs. A day is "2026-12-25", a time "2026-12-25 14:05:00" in Côte d'Ivoire. A picture is its path
 * on the server, such as "medias/hotel.webp". If you invent a state or a status, send its French name beside it, as
 * `etat_libelle` or `statut_libelle`.
 */
export interface Contrat {
  // Find a hotel, open an account and book a room.
  "GET catalogue/etablissements": {
    demande: {
      /** Name of a hotel, a town or a country. */
      q?: string;
      /** A `code` of `catalogue/types`. */
      type?: string;
      note_min?: number;
      tri?: "note" | "prix" | "nom" | "proximite";
      /** For "proximite": the centre, and the kilometres around it. */
      lat?: number;
      lng?: number;
      rayon?: number;
      page?: number;
      par_page?: number;
    };
    reponse: { etablissements: Partiel<ResumeEtablissement>[]; total: number };
  };
  "GET catalogue/etablissements/{code}": { reponse: Partiel<FicheEtablissement> };
  /** `jeton`: the new session. The application then sends it with every request, as `Authorization: Bearer …`. */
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
  /** `identifiant`: a telephone number or an e-mail address. */
  "POST clients/sessions": {
    demande: { identifiant: string; mot_de_passe: string; appareil: Appareil };
    reponse: { jeton: string };
  };
  /** Without this route, nobody can sign in. */
  "GET clients/moi": { reponse: CompteClient };
  /** `etablissement`: the hotel's `code`. `type_chambre`: the `id` of one of its `types_chambre`. */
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
  "GET clients/moi/reservations": { reponse: ListesReservations };
  "GET clients/moi/reservations/{code}/{reference}": { reponse: DetailReservation };

  // The account.
  "DELETE clients/sessions/courante": Vide;
  /** Where to send this phone's notifications. */
  "PUT clients/moi/appareil/push": { demande: { jeton: string; fournisseur: "FCM" } };
  "GET clients/moi/favoris": { reponse: Favoris };
  "PUT clients/moi/favoris/{code}": { reponse: Favoris };
  "DELETE clients/moi/favoris/{code}": { reponse: Favoris };
  "GET clients/moi/infos": { reponse: InfosPersonnelles };
  "PUT clients/moi/infos": {
    demande: Record<ChampInfo, string | null>;
    reponse: InfosPersonnelles & { nom_complet: string };
    refus: { champ: ChampInfo };
  };
  "GET clients/moi/piece": { reponse: { piece: Piece } };
  "PUT clients/moi/piece": {
    demande: { type: string; numero: string; expire_le: string | null };
    reponse: { piece: Piece };
  };
  /** `nature`: "photo" for the traveller's, "recto" or "verso" for the document's. `image`: "data:image/jpeg;base64,…" */
  "GET clients/moi/fichiers/{nature}": { reponse: { image: string } };
  /** The body is the JPEG picture itself, not JSON. */
  "PUT clients/moi/fichiers/{nature}": { reponse: { image: string; profil: { piece: Piece } } };
  "DELETE clients/moi/fichiers/photo": Vide;
  "GET clients/moi/fidelite": { reponse: FideliteCompte };

  // A stay, from its payment to its rating.
  /** In `restauration`, `statut` is shown as it is: send "Servie", not "SERVIE". */
  "GET clients/moi/reservations/{code}/{reference}/complet": { reponse: Dossier };
  /** The number that will pay. */
  "POST clients/moi/reservations/{code}/{reference}/numero": { demande: { telephone: string } };
  /** `compte`: the `id` of one of the hotel's payment accounts. `reference`: the operator's. */
  "POST clients/moi/reservations/{code}/{reference}/paiements": {
    demande: { compte: string; montant: number; reference: string | null; conditions_lues: true };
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
  };
  /** `notes`: 1 to 5 for each criterion, by its key. */
  "POST clients/moi/reservations/{code}/{reference}/evaluation": {
    demande: { notes: Record<string, number>; commentaire: string | null };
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

  // What the platform publishes: its home, lists, towns, places to visit, experiences and countries.
  "GET portail/accueil": { reponse: Partiel<AccueilPortail> };
  "GET portail/catalogues/{slug}": { demande: { page?: number }; reponse: Partiel<SectionPortail> };
  "GET portail/villes/{cle}": { reponse: Partiel<PageVille> };
  "GET portail/lieux/{cle}": { reponse: Partiel<FichePortail> };
  "GET portail/services/{cle}": { reponse: Partiel<FichePortail> };
  "GET portail/pays/{cle}": { reponse: Partiel<FichePortail> };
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

interface Appareil {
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
  /** As `{ "chambre": { "libelle": "Chambre", "criteres": { "calme": "Calme", … } }, … }`, in the order of the screen. */
  categories: Record<string, { libelle: string; criteres: Record<string, string> }>;
}

/** The assistant is absent, closed at this hour, not installed on the server, or out of credit. */
export interface AssistantAbsent {
  code: "IA_NON_ACTIVE" | "IA_HORS_HORAIRES" | "IA_SANS_FOURNISSEUR" | "IA_SANS_JETONS";
}

export type GenrePage = "accueil" | "catalogue" | "ville" | "lieu" | "service" | "pays";

type Vide = Record<never, never>;

export type Partiel<R> = R extends object ? { [champ in keyof R]?: Partiel<R[champ]> } : R;
