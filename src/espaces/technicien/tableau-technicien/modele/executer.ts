import { autorise, controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Echec } from "../../../../commun/espaces/resultat.ts";
import { possede } from "../../../../commun/lecture.ts";
import type { PhotoJointe } from "../../../../commun/photos.ts";
import type {} from "../../../../donnees/demo-donnees/publie.ts";
import type {
  DecisionDevis,
  DonneesTechnicien,
  Horodatage,
  Intervention,
  Statut,
  VersionDevis,
} from "../../demo-technicien/publie.ts";
import { ACTIONS, type ActionDepannage, type CleAction } from "./actions.ts";
import { erreursDevis } from "./devis.ts";
import { tracer } from "./historique.ts";
import { BORNES, erreurMotif, PHOTOS_MAX, texteValide } from "./limites.ts";
import { messageSucces } from "./messages.ts";
import { horodatage, maintenant, momentDe } from "./moments.ts";
import { PHOTO_REFUSEE, photoSaisieValide, retenirPhotos } from "./photos.ts";
import { devisCourant, intervention, referenceDevis } from "./registre.ts";
import { FINAUX, SUR_DEVIS } from "./statuts.ts";
import { texte } from "./textes.ts";
import { modifier } from "./transaction.ts";
import { figer } from "./verifier/devis.ts";
import { verifier } from "./verifier/verifier.ts";

/** Fields typed for an action, and the role that acts. */
export interface SaisieAction {
  role?: unknown;
  motif?: string;
  /** Summary and photos of the finished works, when their end is declared. */
  resume?: string;
  photos?: readonly PhotoJointe[];
}

const ENTREES = Object.entries(ACTIONS);
const estCle = (cle: string): cle is CleAction => possede(ACTIONS, cle);
/** The entry of `ACTIONS`, typed so that its optional members can be read. */
export const action = (cle: CleAction): ActionDepannage => ACTIONS[cle];

const permise = (T: DonneesTechnicien, { statut }: Intervention, { de, vers }: ActionDepannage): boolean =>
  statut === de && T.transitions[de].includes(vers);

/** Actions that a repair's status allows; with `role`, only those that this role may do. */
export function actionsPossibles(T: DonneesTechnicien, i: Intervention, role?: unknown): CleAction[] {
  return ENTREES.map(([cle]) => cle)
    .filter(estCle)
    .filter((cle) => permise(T, i, action(cle)) && (!role || autorise({ role }, `depannage.${cle}`)));
}

const sansMotif = (cle: CleAction): string =>
  cle === "mettre-en-attente"
    ? "Indiquez le motif de la mise en attente."
    : "Indiquez le motif (obligatoire).";

/** All that is wrong with a declaration of the end of the works. */
export function erreursFin({ resume, photos = [] }: SaisieAction): string[] {
  const [min, max] = BORNES.resume;
  return [
    ...(texteValide("resume", resume)
      ? []
      : [`Résumé des travaux obligatoire : ${min} à ${max} caractères.`]),
    ...(photos.length === 0 ? ["Au moins une photo du travail terminé est obligatoire."] : []),
    ...(photos.length > PHOTOS_MAX ? [`${PHOTOS_MAX} photos au plus.`] : []),
    ...photos.flatMap((photo, rang) =>
      photoSaisieValide(photo) ? [] : [`Photo ${rang + 1} invalide : ${PHOTO_REFUSEE}`],
    ),
  ];
}

/** The first thing wrong with what was typed for an action. null: nothing. */
export function controlerSaisie(cle: string, saisie: SaisieAction): string | null {
  if (!estCle(cle)) return null;
  const { saisie: demandee, fin } = action(cle);
  if (demandee) return erreurMotif(saisie.motif, sansMotif(cle));
  return fin ? (erreursFin(saisie)[0] ?? null) : null;
}

type EchecAction = Echec & {
  intervention?: Intervention;
  /** Set when the error is in what was typed. */
  saisie?: true;
};

/** Checks that an action can be done, without doing it. */
export function controlerAction(
  T: DonneesTechnicien,
  ref: string,
  cle: string,
  saisie: SaisieAction,
): { ok: true; intervention: Intervention; action: ActionDepannage; cle: CleAction } | EchecAction {
  verifier(T);
  if (!estCle(cle)) return { ok: false, erreur: "Action inconnue : aucune modification." };
  const i = intervention(T, ref);
  if (!i) return { ok: false, erreur: "Dépannage introuvable : aucune modification." };
  const refuser = (erreur: string): EchecAction => ({ ok: false, intervention: i, erreur });
  const droit = controlerDroit(saisie, `depannage.${cle}`);
  if (!droit.ok) return { ...refuser(droit.erreur), refus: true };
  const demandee = action(cle);
  if (!permise(T, i, demandee)) {
    return refuser(
      FINAUX.includes(i.statut)
        ? `Le dépannage ${ref} est « ${i.statut} » : aucune action n’est plus possible. Aucune modification.`
        : `Action « ${demandee.libelle} » impossible : le dépannage ${ref} est « ${i.statut} ». Aucune modification.`,
    );
  }
  const [incomplet] = cle === "soumettre-devis" ? erreursDevis(devisCourant(i)) : [];
  if (incomplet) return refuser(`${incomplet} Aucune modification.`);
  const erreur = controlerSaisie(cle, saisie);
  return erreur ? { ...refuser(erreur), saisie: true } : { ok: true, intervention: i, action: demandee, cle };
}

/** An action being done: who does it and when, and why. */
interface Acte {
  T: DonneesTechnicien;
  i: Intervention;
  signe: Horodatage;
  motif: string | null;
  saisie: SaisieAction;
}

const decider = <C extends string>(decision: C, { motif, signe }: Acte) =>
  Object.freeze({ decision, motif, ...signe });

function nouveauDevis(
  { T, i, signe }: Acte,
  contenu: Pick<VersionDevis, "mode" | "lignes" | "photos">,
): void {
  const version = i.devis.length + 1;
  i.devis = [
    ...i.devis,
    {
      ref: referenceDevis(i, version),
      version,
      ...contenu,
      creee: { ...signe, par: T.technicien },
      soumis: null,
      decisions: [],
    },
  ];
}

function surDevis(role: DecisionDevis["role"], decision: DecisionDevis["decision"]) {
  return (acte: Acte) => {
    const version = devisCourant(acte.i);
    if (version)
      version.decisions = [...version.decisions, Object.freeze({ role, ...decider(decision, acte) })];
  };
}

function surFin(decision: "Confirmée" | "Refusée") {
  return (acte: Acte) => {
    acte.i.decisionsFin = [...acte.i.decisionsFin, decider(decision, acte)];
  };
}

/** Writes the fields that each action changes, besides the status. */
const ECRITURES: Readonly<Record<CleAction, (acte: Acte) => void>> = {
  "confirmer-demande": (acte) => {
    acte.i.confirmation = decider("Confirmée", acte);
  },
  "refuser-demande-gerant": (acte) => {
    acte.i.confirmation = decider("Refusée", acte);
  },
  "valider-demande": (acte) => {
    acte.i.validation = decider("Validée", acte);
    acte.i.technicien = acte.T.technicien;
  },
  "refuser-demande": (acte) => {
    acte.i.validation = decider("Refusée", acte);
  },
  "etablir-devis": (acte) => nouveauDevis(acte, { mode: "detaille", lignes: [], photos: [] }),
  "soumettre-devis": ({ i, signe }) => {
    const version = devisCourant(i);
    if (!version) return;
    version.soumis = signe;
    figer(version);
  },
  "accepter-devis": surDevis("administrateur", "Approuvé"),
  "refuser-devis-admin": surDevis("administrateur", "Refusé"),
  "autoriser-travaux": surDevis("gerant", "Approuvé"),
  "refuser-devis-gerant": surDevis("gerant", "Refusé"),
  "corriger-devis": (acte) => {
    const refuse = devisCourant(acte.i);
    if (!refuse) return;
    // Photos are copied, to get new references: each photo belongs to one version only.
    const copies = refuse.photos.map(({ nom, type, taille, donnees }) => ({ nom, type, taille, donnees }));
    nouveauDevis(acte, {
      mode: refuse.mode,
      lignes: refuse.lignes.map((ligne) => ({ ...ligne })),
      photos: retenirPhotos(acte.T, copies, "devis"),
    });
  },
  "commencer-travaux": ({ i, signe }) => {
    i.debut = signe;
  },
  "mettre-en-attente": ({ i, signe: { date, heure }, motif }) => {
    i.attente = { motif: motif ?? "", date, heure };
  },
  reprendre: ({ i }) => {
    i.attente = null;
  },
  "depannage-termine": ({ T, i, signe, saisie }) => {
    const photos = retenirPhotos(T, saisie.photos ?? [], "fin");
    Object.freeze(photos);
    i.fins = [...i.fins, Object.freeze({ resume: texte(saisie.resume), photos, ...signe })];
  },
  "confirmer-fin": surFin("Confirmée"),
  "refuser-cloture": surFin("Refusée"),
  "reprendre-travaux": () => {},
};

export function executerAction(
  T: DonneesTechnicien,
  ref: string,
  cle: string,
  saisie: SaisieAction,
  heure?: Date | null,
): { ok: true; intervention: Intervention; de: Statut; vers: Statut; message: string } | EchecAction {
  const controle = controlerAction(T, ref, cle, saisie);
  if (!controle.ok) return controle;
  const { intervention: i, action: faite, cle: connue } = controle;
  const quand = maintenant(T, heure, i);
  const signe = Object.freeze(horodatage(quand, T[faite.role]));
  const motif = faite.saisie ? texte(saisie.motif) : null;
  const { de, vers } = faite;
  return modifier(T, [i, ...i.devis.slice(-1)], () => {
    ECRITURES[connue]({ T, i, signe, motif, saisie });
    i.statut = vers;
    const message = messageSucces(i, connue, { ...signe, motif });
    const evenement = tracer(T, quand, {
      type: connue,
      par: signe.par,
      intervention: ref,
      chambre: i.chambre,
      equipement: i.equipement,
      devis: SUR_DEVIS.includes(vers) ? devisCourant(i)?.ref : null,
      motif,
      de,
      vers,
      resultat: motif ? `${message} Motif : « ${motif} ».` : message,
    });
    const etape = {
      de,
      vers,
      action: connue,
      ...momentDe(quand),
      instant: quand.getTime(),
      par: signe.par,
      evenement: evenement.ref,
      ...(motif && { motif }),
    };
    i.suivi = [...i.suivi, Object.freeze(etape)];
    return { ok: true, intervention: i, de, vers, message };
  });
}
