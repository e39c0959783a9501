import { bouton, el } from "../../../../commun/elements.ts";
import { detail } from "../../../../commun/espaces/elements.ts";
import { operer } from "../../../../commun/espaces/operer.ts";
import { alerteErreur, groupeChamp, listeChoix } from "../../../../commun/formulaires/champ.ts";
import { parmi } from "../../../../commun/lecture.ts";
import type { PhotoJointe } from "../../../../commun/photos.ts";
import type { Intervention, ModeDevis, VersionDevis } from "../../demo-technicien/publie.ts";
import { noterRetour } from "../memoire.ts";
import { lignesApercu } from "../modele/apercu-devis.ts";
import { enregistrerBrouillon, type SaisieDevis } from "../modele/brouillon-devis.ts";
import { LIB_MODE, lignesDevis, MODES } from "../modele/devis.ts";
import { PHOTOS_MAX } from "../modele/limites.ts";
import { devisCourant, donnees } from "../modele/registre.ts";
import { lieuDe } from "../modele/textes.ts";
import { boutonSoumettre, formulaire, listerErreurs, titreFormulaire } from "./briques.ts";
import type { ContexteEcran } from "./contexte.ts";
import { lignesSaisies } from "./lignes-devis.ts";
import { groupeNomme, zonePhotosDepannage } from "./photos.ts";

export const voirDevis = ({ consulter }: ContexteEcran, i: Intervention, version: VersionDevis): void =>
  consulter(
    `${version.soumis ? "Devis" : "Aperçu du devis"} ${version.ref}`,
    lignesDevis(i, version),
    `${i.ref} · ${lieuDe(i)}`,
  );

const champMode = (ref: string, mode: ModeDevis) =>
  groupeChamp(
    listeChoix(
      "",
      MODES.map((un) => [un, LIB_MODE[un]]),
      mode,
    ),
    {
      id: `technicien-devis-mode-${ref}`,
      libelle: "Type de devis (obligatoire)",
      aide: "Détaillé : lignes chiffrées, total calculé automatiquement. Photographié : photos du devis papier, sans ligne ni total calculé.",
    },
  );

const AIDE_PHOTOS = `JPEG, PNG ou WebP ; 5 Mo et ${PHOTOS_MAX} photos au plus. Obligatoires pour un devis photographié, facultatives (pièces jointes) pour un devis détaillé. Conservées en mémoire sur cet appareil, aucun envoi.`;

/** The form that edits a quote in preparation. It saves a draft, and never submits it. */
export function editeurDevis(ctx: ContexteEcran, hote: HTMLElement, i: Intervention): void {
  const version = devisCourant(i);
  if (!version) return;
  hote.querySelector(".technicien-devis-editeur")?.remove();

  const { groupe: groupeMode, controle: choixMode } = champMode(i.ref, version.mode);
  const lignes = lignesSaisies(i.ref);
  const photos: PhotoJointe[] = [...version.photos];
  const groupePhotos = groupeNomme("Photos du devis papier", el("p", "aide-champ", AIDE_PHOTOS));
  const { quandLues } = zonePhotosDepannage({
    parent: groupePhotos,
    base: "technicien-devis",
    sfx: `-${i.ref}`,
    photos,
    alt: "du devis",
  });
  /** Values typed. In a quote made of photos, the lines are hidden but still in the form: they are left out. */
  const lire = (): SaisieDevis => {
    const mode = parmi(choixMode.value, MODES, version.mode);
    return { mode, lignes: mode === "detaille" ? lignes.lire() : [], photos: [...photos] };
  };
  const montrerLignes = () => {
    lignes.groupe.hidden = choixMode.value === "photographie";
  };
  choixMode.addEventListener("change", montrerLignes);

  const previsualiser = () =>
    ctx.consulter(`Aperçu du devis ${version.ref}`, lignesApercu(version, lire()), `${i.ref} · ${lieuDe(i)}`);
  const { ligne: erreurs } = alerteErreur(`technicien-devis-erreurs-${i.ref}`);
  const enregistrer = () => {
    const resultat = operer(
      () => enregistrerBrouillon(donnees(), i.ref, lire(), null, { role: ctx.acteur }),
      "Brouillon non enregistré : données de démonstration incohérentes.",
    );
    if (!resultat.ok) {
      return listerErreurs(erreurs, resultat.erreurs?.length ? resultat.erreurs : [resultat.erreur]);
    }
    noterRetour(resultat);
    ctx.rafraichir();
  };

  const titre = titreFormulaire(`Devis ${version.ref} — brouillon`);
  const form = formulaire(
    "technicien-devis-editeur",
    titre,
    detail([
      ["Dépannage", i.ref],
      ["Version", String(version.version)],
      ["Lieu", `${lieuDe(i)} · ${i.type}`, "large"],
      ["Statut", "Brouillon (non soumis)", "large"],
    ]),
    groupeMode,
    lignes.groupe,
    groupePhotos,
    erreurs,
    el(
      "div",
      "pile-boutons",
      boutonSoumettre("Enregistrer le brouillon"),
      bouton("Prévisualiser le devis", "bouton secondaire", () => quandLues(previsualiser)),
      bouton("Annuler", "bouton secondaire", () => form.remove()),
    ),
    el(
      "p",
      "note",
      "Démonstration locale : le brouillon reste en mémoire sur cet appareil jusqu’au rechargement ; rien n’est transmis.",
    ),
  );
  form.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    quandLues(enregistrer);
  });
  hote.append(form);
  window.QUORVEL_A?.choixEnPastilles(choixMode);
  lignes.remplir(version.lignes);
  montrerLignes();
}
