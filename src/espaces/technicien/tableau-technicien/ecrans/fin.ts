import { bouton, el } from "../../../../commun/elements.ts";
import { alerteErreur, groupeChamp } from "../../../../commun/formulaires/champ.ts";
import type { PhotoJointe } from "../../../../commun/photos.ts";
import type { DeclarationFin, Intervention } from "../../demo-technicien/publie.ts";
import { erreursFin } from "../modele/executer.ts";
import { lignesFin } from "../modele/lignes.ts";
import { BORNES, PHOTOS_MAX, texteValide } from "../modele/limites.ts";
import { TERMINE_TECH } from "../modele/statuts.ts";
import { lieuDe } from "../modele/textes.ts";
import { demanderAction } from "./action.ts";
import { boutonSoumettre, formulaire, listerErreurs, titreFormulaire, zoneTexte } from "./briques.ts";
import type { ContexteEcran } from "./contexte.ts";
import { groupeNomme, zonePhotosDepannage } from "./photos.ts";

export const voirFin = ({ consulter }: ContexteEcran, i: Intervention, fin: DeclarationFin): void =>
  consulter("Déclaration de fin des travaux", lignesFin(i, fin), `${i.ref} · ${lieuDe(i)}`);

/** The form that declares the end of the works, with a summary and photos. */
export function formulaireFin(ctx: ContexteEcran, hote: HTMLElement, i: Intervention): void {
  const [min, max] = BORNES.resume;
  const titre = titreFormulaire(`Dépannage terminé — ${i.ref}`);
  const zone = zoneTexte(4, max);
  zone.required = true;
  const { groupe, signaler, suivre } = groupeChamp(zone, {
    id: `technicien-fin-resume-${i.ref}`,
    libelle: "Résumé des travaux réalisés (obligatoire)",
    aide: `Travaux effectués, pièces posées, essais : ${min} à ${max} caractères.`,
  });
  const photos: PhotoJointe[] = [];
  const groupePhotos = groupeNomme(
    "Photos du travail terminé (au moins une)",
    el(
      "p",
      "aide-champ",
      `JPEG, PNG ou WebP ; 5 Mo et ${PHOTOS_MAX} photos au plus. Conservées en mémoire sur cet appareil, aucun envoi.`,
    ),
  );
  const { quandLues } = zonePhotosDepannage({
    parent: groupePhotos,
    base: "technicien-fin",
    sfx: `-${i.ref}`,
    photos,
    alt: "du travail terminé",
  });
  const lire = () => ({ resume: zone.value, photos: [...photos] });
  /** The message about the summary, which `erreursFin` puts first. */
  const fauteResume = () => (texteValide("resume", zone.value) ? null : erreursFin(lire())[0]);
  suivre(fauteResume);
  const { ligne: erreurs } = alerteErreur(`technicien-fin-erreurs-${i.ref}`);
  const form = formulaire(
    "technicien-fin",
    titre,
    el(
      "p",
      "aide-champ",
      `Déclaration de fin des travaux : le dépannage passera à « ${TERMINE_TECH} », en attente de la décision du gérant.`,
    ),
    groupe,
    groupePhotos,
    erreurs,
    el(
      "div",
      "pile-boutons",
      boutonSoumettre("Vérifier et continuer"),
      bouton("Annuler", "bouton secondaire", () => form.remove()),
    ),
    el(
      "p",
      "note",
      "Démonstration locale : la déclaration et les photos restent en mémoire sur cet appareil jusqu’au rechargement ; rien n’est transmis.",
    ),
  );
  form.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    quandLues(() => {
      const saisie = lire();
      const trouvees = erreursFin(saisie);
      const faute = fauteResume();
      signaler(faute);
      listerErreurs(erreurs, trouvees);
      if (trouvees.length === 0) demanderAction(ctx, i, "depannage-termine", saisie);
      else if (faute) zone.focus();
    });
  });
  hote.append(form);
}
