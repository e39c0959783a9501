import { unSeulAppui } from "../../../../../commun/appui.ts";
import { el, phrase } from "../../../../../commun/elements.ts";
import { alerteErreur, focaliser } from "../../../../../commun/formulaires/champ.ts";
import { repereEtapes } from "../../../../../commun/formulaires/parcours.ts";
import type { Intervention, RoleDepannage } from "../../../demo-technicien/publie.ts";
import { noterRetour } from "../../memoire.ts";
import { enregistrerCreation, type ModeCreation } from "../../modele/creation.ts";
import { PHOTOS_MAX } from "../../modele/limites.ts";
import { momentDe } from "../../modele/moments.ts";
import {
  donnees,
  equipement,
  identite,
  intervention,
  modifiable,
  referenceSuivante,
  signalement,
} from "../../modele/registre.ts";
import {
  chambreVisee,
  erreursCreation,
  estSurPlace,
  type SaisieDepannage,
} from "../../modele/saisie-demande.ts";
import { boutonAction, formulaire, listerErreurs, titreFormulaire } from "../briques.ts";
import { type ContexteEcran, operer, refusConsultation } from "../contexte.ts";
import { zonePhotosDepannage } from "../photos.ts";
import { champsCreation } from "./champs.ts";
import { CONFIRMATION, CONTROLES, DESCRIPTION, ETAPES_CREATION, PHOTOS, RESUME } from "./etapes.ts";
import { identification, type Redaction, rappelDemande, resumeDemande, suites } from "./resume.ts";

/** Asks for a repair in six steps: a new one, a draft resumed, or one that still awaits its confirmation. */
export function assistantCreation(
  ctx: ContexteEcran,
  role: RoleDepannage,
  ref: string | null = null,
  modification = false,
): void {
  if (refusConsultation(ctx)) return;
  const T = donnees();
  const i = intervention(T, ref);
  if (modification && !modifiable(T, i, role)) {
    return ctx.informer(
      "Modification impossible",
      i
        ? `La demande ${i.ref} est « ${i.statut} » : seule une demande en attente peut être modifiée, et seulement par son émetteur.`
        : "Demande introuvable.",
    );
  }
  const titre = modification
    ? `Modifier la demande ${ref}`
    : i
      ? `Reprendre le brouillon ${ref}`
      : "Créer un dépannage";
  ctx.dialogue(titre, construire(ctx, role, i, modification));
}

function construire(
  ctx: ContexteEcran,
  role: RoleDepannage,
  i: Intervention | null,
  modification: boolean,
): readonly Node[] {
  const T = donnees();
  const redaction: Redaction = {
    i,
    modification,
    reference: i?.ref ?? referenceSuivante(T),
    role,
    par: identite(T, role) ?? "",
    ouverture: momentDe(new Date()),
  };
  const photos = [...(i?.demande.photos ?? [])];
  const champs = champsCreation(role, i);
  const attache = equipement(T, i?.equipement ?? null);

  const lire = (): SaisieDepannage => {
    const saisie = champs.lire();
    const chambre = chambreVisee(signalement(saisie.signalement || null), saisie);
    // The request keeps its equipment, unless it is now about another room.
    const garde = attache && estSurPlace(attache, chambre);
    return { ref: i?.ref ?? null, ...saisie, equipement: garde ? attache.ref : null, photos: [...photos] };
  };

  const page = (...contenu: readonly (Node | null)[]): HTMLElement =>
    el("section", "technicien-etape", ...contenu);
  const groupePhotos = el(
    "div",
    "groupe",
    el(
      "p",
      "aide-champ",
      `Au moins une photo · plusieurs à la fois depuis la galerie · JPEG, PNG ou WebP, 5 Mo et ${PHOTOS_MAX} photos au plus.`,
    ),
  );
  groupePhotos.setAttribute("role", "group");
  groupePhotos.ariaLabel = "Photos de la panne (au moins une)";
  const zone = zonePhotosDepannage({
    parent: groupePhotos,
    base: "technicien-cr",
    photos,
    alt: "de la panne",
  });
  const resume = el("div");
  const contenus: readonly (readonly Node[])[] = [
    [identification(redaction)],
    champs.panne,
    champs.lieu,
    [groupePhotos],
    [resume],
    suites(redaction),
  ];
  const titres = ETAPES_CREATION.map(titreFormulaire);
  const rappels = ETAPES_CREATION.map(() => el("div"));
  const pages = ETAPES_CREATION.map((_, rang) =>
    page(titres[rang] ?? null, rappels[rang] ?? null, ...(contenus[rang] ?? [])),
  );

  const { tete, marquer } = repereEtapes(ETAPES_CREATION, " : ");
  const { ligne: erreurs } = alerteErreur("technicien-cr-erreurs");
  let courante = 0;
  let fini = false;

  const afficher = (rang: number) => {
    courante = rang;
    for (const [autre, une] of pages.entries()) une.hidden = autre !== rang;
    marquer(rang);
    const derniere = rang === CONFIRMATION;
    suivant.hidden = derniere;
    enregistrer.hidden = !derniere;
    brouillon.hidden = !derniere || modification;
    precedent.hidden = rang === 0;
    const rappel = rappels[rang];
    if (rang === RESUME) resume.replaceChildren(...resumeDemande(redaction, lire()));
    else if (rappel && rang > 0) {
      rappel.className = "technicien-rappel";
      rappel.replaceChildren(...rappelDemande(redaction, rang, lire()));
    }
    erreurs.hidden = true;
    // The window takes the focus as it opens.
    setTimeout(() => {
      titres[rang]?.closest(".dialogue-boite")?.scrollTo(0, 0);
      titres[rang]?.focus({ preventScroll: true });
    });
  };
  const avancer = () => {
    const toutes = erreursCreation(donnees(), lire(), true, {
      anciennes: i?.demande.photos.map(({ ref }) => ref) ?? [],
      photoObligatoire: true,
    });
    const siennes = Object.fromEntries(
      (CONTROLES[courante] ?? []).flatMap((cle) => (toutes[cle] ? [[cle, toutes[cle]]] : [])),
    );
    champs.signaler(siennes);
    zone.signaler(siennes.photos);
    if (Object.keys(siennes).length === 0) return afficher(courante + 1);
    const fautif = champs.fautif(courante === DESCRIPTION ? champs.panne : champs.lieu);
    if (courante !== PHOTOS && fautif) focaliser(fautif);
    else zone.choisir.focus();
  };
  const finir = (mode: ModeCreation) => {
    if (fini) return;
    const resultat =
      ctx.acteur === role
        ? operer(
            () => enregistrerCreation(donnees(), role, lire(), mode, null, { photoObligatoire: true }),
            "Demande non enregistrée : données de démonstration incohérentes. Aucune modification n’a été effectuée.",
          )
        : {
            ok: false as const,
            erreur:
              "Enregistrement refusé : le profil actif n’est pas celui de l’émetteur de cette demande. Aucun dépannage enregistré.",
            erreurs: undefined,
          };
    if (!resultat.ok) {
      const messages = Object.values(resultat.erreurs ?? {});
      return listerErreurs(erreurs, messages.length > 0 ? messages : [resultat.erreur ?? ""]);
    }
    fini = true;
    noterRetour(resultat);
    ctx.fermer();
    ctx.rafraichir();
  };

  const suivant = boutonAction("Suivant", "principal", "", (appui) => {
    // What records the request takes this button's place.
    unSeulAppui(appui);
    const quittee = courante;
    zone.quandLues(() => courante === quittee && avancer());
  });
  const enregistrer = boutonAction(
    modification ? "Enregistrer les modifications" : "Enregistrer la demande",
    "principal",
    "",
    () => finir(modification ? "modifier" : "enregistrer"),
  );
  const precedent = boutonAction("Précédent", "secondaire", "precedent", () => {
    champs.signaler({});
    zone.signaler(null);
    afficher(courante - 1);
  });
  const brouillon = boutonAction("Mettre au brouillon", "secondaire", "", () => finir("brouillon"));
  const navigation = el(
    "div",
    "technicien-actions technicien-navigation",
    suivant,
    enregistrer,
    precedent,
    brouillon,
  );
  navigation.setAttribute("role", "group");
  navigation.ariaLabel = "Navigation de l’assistant";
  const form = formulaire("technicien-creation", ...pages);
  form.addEventListener("submit", (evenement) => evenement.preventDefault());
  afficher(0);
  return [
    tete,
    form,
    erreurs,
    navigation,
    el(
      "p",
      "dialogue-note",
      ...phrase(
        "Démonstration locale : « Fermer » abandonne la saisie non enregistrée ; rien n’est transmis.",
      ),
    ),
  ];
}
