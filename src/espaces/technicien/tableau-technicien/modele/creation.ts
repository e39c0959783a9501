import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Echec, OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { parmi } from "../../../../commun/lecture.ts";
import type { PhotoJointe } from "../../../../commun/photos.ts";
import type { Signalement } from "../../../menage/demo-menage/publie.ts";
import type {
  DecisionDemande,
  DemandeDepannage,
  DonneesTechnicien,
  Intervention,
  PhotoDepannage,
  RoleDepannage,
} from "../../demo-technicien/publie.ts";
import { CREATEURS, ORIGINE_SIGNALEMENT } from "./createurs.ts";
import { tracer } from "./historique.ts";
import { BORNES, PHOTOS_MAX, texteValide } from "./limites.ts";
import { horodatage, maintenant } from "./moments.ts";
import { estTenue, PHOTO_REFUSEE, photoSaisieValide, retenirPhotos } from "./photos.ts";
import {
  chambre,
  demandeDe,
  equipement,
  estRole,
  identite,
  intervention,
  menage,
  referenceSuivante,
  signalement,
} from "./registre.ts";
import { A_CONFIRMER, BROUILLON } from "./statuts.ts";
import { lieuMin, nombreMots, texte } from "./textes.ts";
import { modifier } from "./transaction.ts";
import { verifier } from "./verifier/verifier.ts";

/** What is typed of a request. */
export interface SaisieDepannage {
  /** Reference of the draft resumed or of the request changed. */
  ref?: string | null;
  /** Reference of the housekeeping's report taken over: what it says counts in place of the rest. */
  signalement?: string | null;
  type?: string | null;
  priorite?: string | null;
  description?: string | null;
  /** "chambre", or "autre" for another place of the hotel. */
  lieu?: string | null;
  chambre?: string | null;
  endroit?: string | null;
  equipement?: string | null;
  photos?: readonly (PhotoJointe | PhotoDepannage)[];
}

export type ChampCreation =
  "signalement" | "type" | "priorite" | "description" | "lieu" | "equipement" | "photos" | "vide";
type Erreurs = Partial<Record<ChampCreation, string>>;

interface OptionsCreation {
  photoObligatoire?: boolean;
}

const entre = (cle: keyof typeof BORNES) => `${BORNES[cle][0]} à ${BORNES[cle][1]} caractères.`;

function erreurSignalement(
  T: DonneesTechnicien,
  { ref, chambre: numero }: Signalement,
  pour: string,
): string | null {
  const porteuse = demandeDe(T, ref);
  if (porteuse && porteuse.ref !== pour) {
    return `Le signalement ${ref} est déjà lié à la demande ${porteuse.ref}.`;
  }
  return chambre(numero) ? null : `Chambre ${numero} inconnue du plan des chambres.`;
}

function erreurLieu({ lieu, chambre: numero, endroit }: SaisieDepannage, complete: boolean): string | null {
  if (lieu === "chambre") {
    if (!numero) return complete ? "Choisissez la chambre." : null;
    return chambre(numero) ? null : "Chambre inconnue du plan des chambres.";
  }
  if (lieu === "autre") {
    const admis = texte(endroit) ? texteValide("endroit", endroit) : !complete;
    return admis ? null : `Endroit précis : ${entre("endroit")}`;
  }
  return complete ? "Indiquez le lieu : une chambre ou un endroit précis de l’hôtel." : null;
}

/** Typed without a report: what is there must be right, and all of it must be there when the entry is complete. */
function erreursDirectes(saisie: SaisieDepannage, complete: boolean): Erreurs {
  const { TYPES_ANOMALIE, PRIORITES } = menage();
  const choisi = (valeur: string | null | undefined, admises: readonly string[]) =>
    valeur ? admises.includes(valeur) : !complete;
  const { type, priorite, description } = saisie;
  const lieu = erreurLieu(saisie, complete);
  return {
    ...(!choisi(type, TYPES_ANOMALIE) && { type: "Choisissez le type de panne." }),
    ...(!choisi(priorite, PRIORITES) && { priorite: "Choisissez la priorité." }),
    ...(!(texte(description) ? texteValide("description", description) : !complete) && {
      description: `Description de la panne : ${entre("description")}`,
    }),
    ...(lieu && { lieu }),
  };
}

function erreurEquipement(T: DonneesTechnicien, ref: string, numero: string | null): string | null {
  const choisi = equipement(T, ref);
  if (!choisi) return "Équipement inconnu du registre.";
  const { type, valeur } = choisi.localisation;
  return type === "Chambre" && numero && valeur !== numero
    ? `L’équipement ${ref} se trouve dans la chambre ${valeur}, pas dans la chambre ${numero}.`
    : null;
}

function erreurPhotos(
  photos: readonly (PhotoJointe | PhotoDepannage)[],
  anciennes: readonly string[],
  obligatoire: boolean,
): string | null {
  if (photos.length > PHOTOS_MAX) return `${PHOTOS_MAX} photos au plus.`;
  const admise = (photo: PhotoJointe | PhotoDepannage) =>
    estTenue(photo) ? anciennes.includes(photo.ref) : photoSaisieValide(photo);
  if (!photos.every(admise)) return `Photo invalide : ${PHOTO_REFUSEE}`;
  return obligatoire && photos.length === 0 ? "Ajoutez au moins une photo de la panne." : null;
}

/** The room that an entry is about, its report's first. */
const chambreVisee = (
  repris: Signalement | null,
  { lieu, chambre: numero }: SaisieDepannage,
): string | null => repris?.chambre ?? (lieu === "chambre" && numero ? numero : null);

/** The message of each field that can't be kept, in their order; a draft only has to be right in what it holds. */
export function erreursCreation(
  T: DonneesTechnicien,
  saisie: SaisieDepannage,
  complete: boolean,
  { anciennes = [], photoObligatoire = false }: OptionsCreation & { anciennes?: readonly string[] } = {},
): Erreurs {
  const { photos = [] } = saisie;
  const repris = signalement(saisie.signalement ?? null);
  const refusSignalement = repris
    ? erreurSignalement(T, repris, saisie.ref ?? "")
    : saisie.signalement
      ? "Signalement introuvable."
      : null;
  const refusEquipement = saisie.equipement
    ? erreurEquipement(T, saisie.equipement, chambreVisee(repris, saisie))
    : null;
  const refusPhotos = erreurPhotos(photos, anciennes, complete && photoObligatoire);
  const erreurs: Erreurs = {
    ...(refusSignalement && { signalement: refusSignalement }),
    ...(!repris && erreursDirectes(saisie, complete)),
    ...(refusEquipement && { equipement: refusEquipement }),
    ...(refusPhotos && { photos: refusPhotos }),
  };
  const contenu = [repris, saisie.type, saisie.priorite, saisie.chambre, photos.length];
  const textes = [texte(saisie.description), texte(saisie.endroit)];
  return !complete && Object.keys(erreurs).length === 0 && ![...contenu, ...textes].some(Boolean)
    ? { vide: "Brouillon vide : renseignez au moins un élément de la demande." }
    : erreurs;
}

export type ModeCreation = "brouillon" | "enregistrer" | "modifier";
const MODES_CREATION: readonly string[] = ["brouillon", "enregistrer", "modifier"];

/** The record that the entry is about, none for a new one; or why it can't be written. */
function existante(
  T: DonneesTechnicien,
  ref: string,
  mode: ModeCreation,
  par: string,
): Intervention | null | Echec<ChampCreation> {
  const trouvee = intervention(T, ref);
  const refuser = (erreur: string): Echec<ChampCreation> => ({ ok: false, erreur });
  if (mode !== "modifier") {
    if (!ref || (trouvee?.statut === BROUILLON && trouvee.demande.par === par)) return trouvee;
    return refuser(
      `Brouillon ${ref} introuvable, déjà enregistré ou créé par un autre utilisateur : aucune modification.`,
    );
  }
  if (!trouvee) return refuser(`Demande ${ref} introuvable : aucune modification.`);
  if (trouvee.demande.par !== par) {
    return refuser(
      `Modification refusée : seul l’émetteur de la demande ${ref} (${trouvee.demande.par}) peut la modifier. Aucune modification.`,
    );
  }
  if (trouvee.statut !== A_CONFIRMER) {
    return refuser(
      `Modification impossible : la demande ${ref} est « ${trouvee.statut} » ; elle n’est modifiable que tant qu’elle est en attente de confirmation. Aucune modification.`,
    );
  }
  return trouvee;
}

/** What was typed, as the record holds it. */
function contenu(
  saisie: SaisieDepannage,
  role: RoleDepannage,
): Pick<
  Intervention,
  "chambre" | "endroit" | "type" | "priorite" | "description" | "signalement" | "origine" | "equipement"
> {
  const repris = signalement(saisie.signalement ?? null);
  const rattache = saisie.equipement || null;
  if (repris) {
    const { ref, chambre: numero, type, priorite, description } = repris;
    return {
      chambre: numero,
      endroit: null,
      type,
      priorite,
      description,
      signalement: ref,
      origine: ORIGINE_SIGNALEMENT,
      equipement: rattache,
    };
  }
  const { TYPES_ANOMALIE, PRIORITES } = menage();
  return {
    chambre: chambreVisee(null, saisie),
    endroit: (saisie.lieu === "autre" && texte(saisie.endroit)) || null,
    type: parmi(saisie.type, TYPES_ANOMALIE, null),
    priorite: parmi(saisie.priorite, PRIORITES, null),
    description: texte(saisie.description),
    signalement: null,
    origine: CREATEURS[role].source,
    equipement: rattache,
  };
}

const nouvelle = (
  ref: string,
): Pick<
  Intervention,
  "ref" | "horsService" | "devis" | "debut" | "attente" | "fins" | "decisionsFin" | "rapport" | "suivi"
> => ({
  ref,
  horsService: false,
  devis: [],
  debut: null,
  attente: null,
  fins: [],
  decisionsFin: [],
  rapport: null,
  suivi: [],
});

/** Where the recording puts a request: its creator's own decisions are taken with it. */
function depart(
  T: DonneesTechnicien,
  role: RoleDepannage,
  mode: ModeCreation,
  quand: Date,
): Pick<Intervention, "statut" | "confirmation" | "validation" | "technicien"> {
  if (mode === "brouillon") {
    return { statut: BROUILLON, confirmation: null, validation: null, technicien: null };
  }
  const doffice = <C extends string>(decision: C): DecisionDemande<C> =>
    Object.freeze({ decision, motif: null, ...horodatage(quand, T[role]), auto: true });
  const administrateur = role === "administrateur";
  return {
    statut: CREATEURS[role].statut,
    confirmation: role === "technicien" ? null : doffice("Confirmée"),
    validation: administrateur ? doffice("Validée") : null,
    technicien: administrateur ? T.technicien : null,
  };
}

const EVENEMENTS = {
  brouillon: "demande-brouillon",
  enregistrer: "demande-creee",
  modifier: "demande-modifiee",
} as const;

/** What the history keeps, and what the screen answers. */
function raconter(
  i: Intervention,
  role: RoleDepannage,
  mode: ModeCreation,
): [resultat: string, message: string] {
  const { ref, statut, demande } = i;
  const { circuit } = CREATEURS[role];
  const { par } = mode === "modifier" && demande.modification ? demande.modification : demande;
  if (mode === "brouillon") {
    return [
      `Brouillon ${ref} enregistré par ${par} : non transmis, aucune décision demandée.`,
      `Brouillon ${ref} enregistré : la demande n’est transmise à personne tant qu’elle n’est pas enregistrée.`,
    ];
  }
  const priorite = texte(i.priorite).toLowerCase();
  const faits = `${lieuMin(i)}, ${texte(i.type).toLowerCase()}, priorité ${priorite}, ${nombreMots(demande.photos.length, "photo")}`;
  return mode === "modifier"
    ? [
        `Demande ${ref} modifiée par ${par} (${faits}) : toujours en attente de confirmation du gérant.`,
        `Demande ${ref} modifiée : toujours « ${statut} » (confirmation du gérant attendue).`,
      ]
    : [
        `Demande ${ref} enregistrée par ${par} (${faits}) : ${circuit}.`,
        `Demande ${ref} enregistrée (${lieuMin(i)}, priorité ${priorite}) : statut « ${statut} » — ${circuit}.`,
      ];
}

/** Records a request, keeps it as a draft, or changes one that still awaits the manager's confirmation. */
export function enregistrerCreation(
  T: DonneesTechnicien,
  role: unknown,
  saisie: SaisieDepannage,
  mode: ModeCreation,
  heure?: Date | null,
  { photoObligatoire = false }: OptionsCreation = {},
): ResultatAction<{ intervention: Intervention }, ChampCreation> {
  verifier(T);
  const droit = controlerDroit({ role }, "depannage.creer");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  const par = identite(T, role);
  if (!estRole(role) || !par) return { ok: false, erreur: "Créateur inconnu : aucun dépannage enregistré." };
  if (!MODES_CREATION.includes(mode)) {
    return { ok: false, erreur: "Mode inconnu : aucun dépannage enregistré." };
  }
  const ancienne = existante(T, saisie.ref ?? "", mode, par);
  if (ancienne && "ok" in ancienne) return ancienne;
  const erreurs = erreursCreation(T, saisie, mode !== "brouillon", {
    anciennes: ancienne?.demande.photos.map(({ ref }) => ref),
    photoObligatoire,
  });
  const [premiere] = Object.values(erreurs);
  if (premiere) return { ok: false, erreurs, erreur: `${premiere} Aucun dépannage enregistré.` };

  const quand = maintenant(T, heure);
  const ecrit = contenu(saisie, role);
  const repris = signalement(ecrit.signalement);
  const photos = retenirPhotos(T, saisie.photos ?? [], "panne", ancienne?.demande.photos);
  Object.freeze(photos);
  return modifier(T, ancienne ? [ancienne] : [], () => {
    const demande: DemandeDepannage =
      mode === "modifier" && ancienne
        ? {
            ...ancienne.demande,
            // Without the report that it answered, the request is the issuer's own.
            demandeur: repris?.par ?? (ancienne.signalement ? par : ancienne.demande.demandeur),
            source: ecrit.origine,
            photos,
            modification: Object.freeze({
              ...horodatage(quand, par),
              nombre: (ancienne.demande.modification?.nombre ?? 0) + 1,
            }),
          }
        : {
            ...horodatage(quand, par),
            instant: quand.getTime(),
            demandeur: repris?.par ?? par,
            source: ecrit.origine,
            role,
            identifiant: CREATEURS[role].identifiant,
            photos,
          };
    const i: Intervention = {
      ...(ancienne ?? nouvelle(referenceSuivante(T))),
      ...ecrit,
      demande,
      ...(mode === "modifier" && ancienne
        ? {
            statut: ancienne.statut,
            confirmation: ancienne.confirmation,
            validation: ancienne.validation,
            technicien: ancienne.technicien,
          }
        : depart(T, role, mode, quand)),
    };
    const tenue = ancienne ? Object.assign(ancienne, i) : i;
    if (!ancienne) T.interventions = [...T.interventions, tenue];
    const [resultat, message] = raconter(tenue, role, mode);
    tracer(T, quand, {
      type: EVENEMENTS[mode],
      par,
      intervention: tenue.ref,
      chambre: tenue.chambre,
      equipement: tenue.equipement,
      vers: tenue.statut,
      resultat,
    });
    return { ok: true, intervention: tenue, message };
  });
}

type Reprise = ResultatAction<{ signalement: Signalement }> & { signalement?: Signalement };

/** Whether a request can be made from a report. */
export function controlerDemande(T: DonneesTechnicien, ref: string): Reprise {
  verifier(T);
  const repris = signalement(ref);
  if (!repris) return { ok: false, erreur: "Signalement introuvable : aucune demande créée." };
  const porteuse = demandeDe(T, ref);
  if (porteuse) {
    return {
      ok: false,
      signalement: repris,
      erreur: `Le signalement ${ref} est déjà lié à la demande ${porteuse.ref} : aucune nouvelle demande.`,
    };
  }
  return chambre(repris.chambre)
    ? { ok: true, signalement: repris }
    : {
        ok: false,
        signalement: repris,
        erreur: `Chambre ${repris.chambre} inconnue du plan des chambres : aucune demande créée.`,
      };
}

/** Makes a request from a report as it stands. */
export function creerDemande(
  T: DonneesTechnicien,
  ref: string,
  heure?: Date | null,
  options?: OptionsAction,
): ResultatAction<{ intervention: Intervention; signalement: Signalement }, ChampCreation> {
  const droit = controlerDroit(options, "depannage.creer");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  const controle = controlerDemande(T, ref);
  if (!controle.ok) return controle;
  const resultat = enregistrerCreation(T, droit.role, { signalement: ref }, "enregistrer", heure);
  return resultat.ok ? { ...resultat, signalement: controle.signalement } : resultat;
}

type SaisieChambre = Pick<SaisieDepannage, "type" | "priorite" | "description" | "chambre" | "equipement">;

/** The same check for a request typed for a room, without photos. */
export function erreursNouvelleDemande(
  T: DonneesTechnicien,
  saisie: SaisieChambre,
): Partial<Record<ChampCreation | "chambre", string>> {
  const { lieu, ...erreurs } = erreursCreation(T, { ...saisie, lieu: "chambre" }, true);
  return lieu ? { ...erreurs, chambre: lieu } : erreurs;
}

export function creerDemandeTechnicien(
  T: DonneesTechnicien,
  saisie: SaisieChambre,
  heure?: Date | null,
  options?: OptionsAction,
): ResultatAction<{ intervention: Intervention }, ChampCreation | "chambre"> {
  const droit = controlerDroit(options, "depannage.creer");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  verifier(T);
  const erreurs = erreursNouvelleDemande(T, saisie);
  const [erreur] = Object.values(erreurs);
  if (erreur) return { ok: false, erreurs, erreur };
  return enregistrerCreation(T, droit.role, { ...saisie, lieu: "chambre" }, "enregistrer", heure);
}
