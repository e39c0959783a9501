import { heureMinutes, jourIso } from "../../../commun/dates.ts";
import { GERANT } from "../../../commun/espaces/droits.ts";
import { photo as tracePhoto } from "../../../commun/traces.ts";
import type {
  DecisionDevis,
  DecisionFin,
  DeclarationFin,
  EtapePhoto,
  Horodatage,
  Intervention,
  LigneDevis,
  Moment,
  PhotoDepannage,
  TypeLigne,
  VersionDevis,
} from "./publie.ts";

/** Name with which each role signs its actions on repairs. */
export const IDENTITES = {
  technicien: "TECHNICIEN DÉMO 1",
  administrateur: "ADMINISTRATEUR DÉMO 1",
  gerant: GERANT,
} as const;

/** A moment: days since the demonstration was opened (negative: before), hour and minute. */
type Quand = readonly [jour: number, heure: number, minute: number];

/** A drawing in place of a photo. Its words are in the middle: cropping the drawing to a square doesn't cut them. */
export function photo(ref: string, nom: string, legende: string, etape: EtapePhoto): PhotoDepannage {
  const dessin =
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 200" width="320" height="200">' +
    '<defs><linearGradient id="f" x2="0" y2="1"><stop stop-color="#e6f3ec"/><stop offset="1" stop-color="#b6dccf"/></linearGradient></defs>' +
    '<rect width="320" height="200" rx="14" fill="url(#f)"/>' +
    `<path transform="translate(118 26) scale(3.5)" d="${tracePhoto}" fill="none" stroke="#0d4a43" stroke-width="1.5" stroke-linejoin="round"/>` +
    '<g fill="#0d4a43" font-family="sans-serif" text-anchor="middle">' +
    '<text x="160" y="142" font-size="15" font-weight="700" textLength="172" lengthAdjust="spacingAndGlyphs">Photo de démonstration</text>' +
    `<text x="160" y="166" font-size="11">${legende}</text></g></svg>`;
  const donnees = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(dessin)}`;
  return { ref, nom, type: "image/svg+xml", taille: donnees.length, donnees, etape };
}

export const ligne = (
  type: TypeLigne,
  designation: string,
  quantite: number,
  prixUnitaire: number,
): LigneDevis => ({ type, designation, quantite, prixUnitaire });

type Donnee = Partial<Intervention> &
  Pick<Intervention, "ref" | "type" | "priorite" | "description" | "statut"> & { demandeLe: Quand };

const instant = ({ date, heure }: Moment): number => new Date(`${date}T${heure}`).getTime();

/** Functions that make the first repair records, dated from the day on which the application was opened. */
export function constructeurs(ouverture: Date) {
  // Before 10:00, all records move back one day: the latest is at 09:30, and none may lie in the future.
  const recul = ouverture.getHours() < 10 ? 1 : 0;

  function moment([jour, heure, minute]: Quand): Moment {
    const date = new Date(
      ouverture.getFullYear(),
      ouverture.getMonth(),
      ouverture.getDate() + jour - recul,
      heure,
      minute,
    );
    return { date: jourIso(date), heure: heureMinutes(date) };
  }

  const signe = (quand: Quand, role: keyof typeof IDENTITES = "technicien"): Horodatage => ({
    ...moment(quand),
    par: IDENTITES[role],
  });

  /** The manager's confirmation: halfway between request and validation, else ten minutes after the request. */
  function confirmee(demande: Moment, validation: Moment | null): Intervention["confirmation"] {
    const debut = instant(demande);
    const minutes = validation ? Math.floor((instant(validation) - debut) / 120_000) : 10;
    const date = new Date(debut + minutes * 60_000);
    return {
      decision: "Confirmée",
      motif: null,
      date: jourIso(date),
      heure: heureMinutes(date),
      par: IDENTITES.gerant,
    };
  }

  const validee = (quand: Quand): Intervention["validation"] => ({
    decision: "Validée",
    motif: null,
    ...signe(quand, "administrateur"),
  });

  const decisionDevis = (
    role: DecisionDevis["role"],
    quand: Quand,
    motif: string | null = null,
  ): DecisionDevis => ({ role, decision: motif ? "Refusé" : "Approuvé", motif, ...signe(quand, role) });

  return {
    signe,
    moment,
    validee,
    decisionDevis,

    /** Both approvals of a quote: the administrator's at 09:30, the manager's at 11:00. */
    approbations: (jour: number): DecisionDevis[] => [
      decisionDevis("administrateur", [jour, 9, 30]),
      decisionDevis("gerant", [jour, 11, 0]),
    ],

    /** The first version of a repair's quote. */
    version: (
      numero: string,
      lignes: LigneDevis[],
      creee: Quand,
      soumis: Quand | null,
      decisions: DecisionDevis[] = [],
      photos: PhotoDepannage[] = [],
    ): VersionDevis => ({
      ref: `DEV-DEMO-${numero}-V1`,
      version: 1,
      mode: "detaille",
      lignes,
      photos,
      creee: signe(creee),
      soumis: soumis && signe(soumis),
      decisions,
    }),

    fin: (quand: Quand, resume: string, image: PhotoDepannage): DeclarationFin => ({
      resume,
      photos: [image],
      ...signe(quand),
    }),

    decisionFin: (quand: Quand, motif: string | null = null): DecisionFin => ({
      decision: motif ? "Refusée" : "Confirmée",
      motif,
      ...signe(quand, "gerant"),
    }),

    /**
     * Makes a repair from the given fields. By default, the manager has confirmed the request and nothing else is done.
     * A draft or a request to confirm has no confirmation.
     */
    intervention({ demandeLe, ...donnee }: Donnee): Intervention {
      const origine = donnee.origine ?? "Constat du technicien";
      const demande = {
        ...signe(demandeLe),
        demandeur: origine === "Demande de la réception" ? "RÉCEPTIONNISTE DÉMO 1" : IDENTITES.technicien,
        source: origine,
        role: "technicien" as const,
        identifiant: "technicien.demo",
        photos: [],
      };
      const attendue = donnee.statut === "Demande à confirmer" || donnee.statut === "Brouillon";
      return {
        chambre: null,
        endroit: null,
        origine,
        technicien: IDENTITES.technicien,
        signalement: null,
        horsService: false,
        equipement: null,
        demande,
        confirmation: attendue ? null : confirmee(demande, donnee.validation ?? null),
        validation: null,
        devis: [],
        debut: null,
        attente: null,
        fins: [],
        decisionsFin: [],
        rapport: null,
        suivi: [],
        ...donnee,
      };
    },
  };
}
