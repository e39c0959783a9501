import { el } from "../../../../../commun/elements.ts";
import { focaliser } from "../../../../../commun/formulaires/champ.ts";
import type { ZonePhotos } from "../../../../../commun/formulaires/photos.ts";
import { PHOTOS_MAX } from "../../modele/limites.ts";
import { donnees, equipement, signalement } from "../../modele/registre.ts";
import {
  chambreVisee,
  type ErreursCreation,
  erreursCreation,
  estSurPlace,
  type SaisieDepannage,
} from "../../modele/saisie-demande.ts";
import { zonePhotosDepannage } from "../photos.ts";
import { type ChampsCreation, champsCreation } from "./champs.ts";
import { CONTROLES } from "./etapes.ts";
import type { Redaction } from "./resume.ts";

interface SaisieCreation extends Pick<ChampsCreation, "panne" | "lieu">, Pick<ZonePhotos, "quandLues"> {
  photos: HTMLElement;
  lire: () => SaisieDepannage;
  /** Shows these messages and clears every other one. */
  signaler: (erreurs: ErreursCreation) => void;
  /** Whether a step can be left. If not, shows why and moves the focus to the field at fault. */
  verifier: (rang: number) => boolean;
}

/** The fields and photos of a request's form. */
export function saisieCreation({ i, role }: Redaction): SaisieCreation {
  const anciennes = i?.demande.photos ?? [];
  const photos = [...anciennes];
  const champs = champsCreation(role, i);
  const attache = equipement(donnees(), i?.equipement ?? null);

  const aide = `Au moins une photo · plusieurs à la fois depuis la galerie · JPEG, PNG ou WebP, 5 Mo et ${PHOTOS_MAX} photos au plus.`;
  const groupe = el("div", "groupe", el("p", "aide-champ", aide));
  groupe.setAttribute("role", "group");
  groupe.ariaLabel = "Photos de la panne (au moins une)";
  const zone = zonePhotosDepannage({ parent: groupe, base: "technicien-cr", photos, alt: "de la panne" });

  const lire = (): SaisieDepannage => {
    const saisie = champs.lire();
    const chambre = chambreVisee(signalement(saisie.signalement || null), saisie);
    // The request keeps its equipment, unless the equipment is in another room.
    const garde = attache && estSurPlace(attache, chambre);
    return { ref: i?.ref ?? null, ...saisie, equipement: garde ? attache.ref : null, photos: [...photos] };
  };
  const signaler = (erreurs: ErreursCreation) => {
    champs.signaler(erreurs);
    zone.signaler(erreurs.photos);
  };
  const controler = () =>
    erreursCreation(donnees(), lire(), true, {
      anciennes: anciennes.map(({ ref }) => ref),
      photoObligatoire: true,
    });
  champs.suivre(controler);
  const verifier = (rang: number) => {
    const toutes = controler();
    const siennes = (CONTROLES[rang] ?? []).flatMap((cle) => (toutes[cle] ? [[cle, toutes[cle]]] : []));
    signaler(Object.fromEntries(siennes));
    if (siennes.length > 0) focaliser(champs.fautif() ?? zone.choisir);
    return siennes.length === 0;
  };
  const { panne, lieu } = champs;
  return { panne, lieu, photos: groupe, lire, signaler, verifier, quandLues: zone.quandLues };
}
