import type { PhotoJointe } from "../../../../commun/photos.ts";
import type { Signalement } from "../../../menage/demo-menage/publie.ts";
import type { DonneesTechnicien, Equipement, PhotoDepannage } from "../../demo-technicien/publie.ts";
import { BORNES, PHOTOS_MAX, texteValide } from "./limites.ts";
import { estTenue, PHOTO_REFUSEE, photoSaisieValide } from "./photos.ts";
import { chambre, demandeDe, equipement, menage, signalement } from "./registre.ts";
import { texte } from "./textes.ts";

/** Fields of the form of a request. */
export interface SaisieDepannage {
  /** Reference of the draft to resume or of the request to change. */
  ref?: string | null;
  /** Reference of the reported fault chosen: its details replace those typed here. */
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
export type ErreursCreation = Partial<Record<ChampCreation, string>>;

export interface OptionsCreation {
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

/** Messages about a request without a reported fault. Empty fields are wrong only when `complete`. */
function erreursDirectes(saisie: SaisieDepannage, complete: boolean): ErreursCreation {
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

/** Whether a request can be about this equipment: not when the equipment is in another room. */
export const estSurPlace = (
  { localisation: { type, valeur } }: Equipement,
  chambre: string | null,
): boolean => type !== "Chambre" || !chambre || valeur === chambre;

function erreurEquipement(T: DonneesTechnicien, ref: string, numero: string | null): string | null {
  const choisi = equipement(T, ref);
  if (!choisi) return "Équipement inconnu du registre.";
  return estSurPlace(choisi, numero)
    ? null
    : `L’équipement ${ref} se trouve dans la chambre ${choisi.localisation.valeur}, pas dans la chambre ${numero}.`;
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

/** The room that a request is about: the room of the reported fault, else the room chosen. */
export const chambreVisee = (
  repris: Signalement | null,
  { lieu, chambre: numero }: SaisieDepannage,
): string | null => repris?.chambre ?? (lieu === "chambre" && numero ? numero : null);

/** The message of each field at fault, in the form's order. Unless `complete`, fields may be empty. */
export function erreursCreation(
  T: DonneesTechnicien,
  saisie: SaisieDepannage,
  complete: boolean,
  { anciennes = [], photoObligatoire = false }: OptionsCreation & { anciennes?: readonly string[] } = {},
): ErreursCreation {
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
  const erreurs: ErreursCreation = {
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
