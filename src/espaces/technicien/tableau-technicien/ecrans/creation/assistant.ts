import { unSeulAppui } from "../../../../../commun/appui.ts";
import { el, phrase } from "../../../../../commun/elements.ts";
import { alerteErreur, focaliser } from "../../../../../commun/formulaires/champ.ts";
import { repereEtapes } from "../../../../../commun/formulaires/parcours.ts";
import type { Equipement, Intervention, RoleDepannage } from "../../../demo-technicien/publie.ts";
import { noterRetour } from "../../memoire.ts";
import { CREATEURS } from "../../modele/createurs.ts";
import {
  type ChampCreation,
  enregistrerCreation,
  erreursCreation,
  type ModeCreation,
  type SaisieDepannage,
} from "../../modele/creation.ts";
import { PHOTOS_MAX } from "../../modele/limites.ts";
import { aHeure, momentDe } from "../../modele/moments.ts";
import {
  donnees,
  equipement,
  identite,
  intervention,
  modifiable,
  referenceSuivante,
  signalement,
} from "../../modele/registre.ts";
import { libelleEquipement, texte } from "../../modele/textes.ts";
import { boutonAction, carrousel, formulaire, listerErreurs, titreFormulaire } from "../briques.ts";
import { type ContexteEcran, operer, refusConsultation } from "../contexte.ts";
import { zonePhotosDepannage } from "../photos.ts";
import { champsCreation } from "./champs.ts";

const ETAPES_CREATION = [
  "Identification",
  "Description de la panne",
  "Lieu",
  "Photos de la panne",
  "Résumé",
  "Confirmation",
] as const;
const [DESCRIPTION, LIEU, PHOTOS, RESUME, CONFIRMATION] = [1, 2, 3, 4, 5];

/** What each step answers for. */
const CONTROLES: readonly (readonly ChampCreation[])[] = [
  [],
  ["signalement", "type", "priorite", "description"],
  ["lieu"],
  ["photos"],
  [],
  [],
];

type Fait = readonly [libelle: string, valeur: string];

const faits = (classe: string, liste: readonly Fait[]): HTMLElement =>
  el(
    "dl",
    classe,
    ...liste.flatMap(([libelle, valeur]) =>
      valeur ? [el("div", null, el("dt", null, libelle), el("dd", null, ...phrase(valeur)))] : [],
    ),
  );

const sansVide = (...valeurs: string[]): string => valeurs.filter(Boolean).join(" · ");

/**
 * The request's equipment stays with it when the request is written again, unless it stands in another room than the one
 * now chosen.
 */
function equipementGarde(q: Equipement | null, chambre: string | null): Equipement | null {
  if (q?.localisation.type !== "Chambre" || !chambre) return q;
  return q.localisation.valeur === chambre ? q : null;
}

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
  const { identifiant, circuit } = CREATEURS[role];
  const par = identite(T, role) ?? "";
  const ouverture = momentDe(new Date());
  const reference = i?.ref ?? referenceSuivante(T);
  const photos = [...(i?.demande.photos ?? [])];
  const champs = champsCreation(role, i);
  const attache = equipement(T, i?.equipement ?? null);

  const chambreVisee = () => {
    const { signalement: repris, lieu, chambre } = champs.lire();
    return signalement(repris || null)?.chambre ?? ((lieu === "chambre" && chambre) || null);
  };
  const lire = (): SaisieDepannage => ({
    ref: i?.ref ?? null,
    ...champs.lire(),
    equipement: equipementGarde(attache, chambreVisee())?.ref ?? null,
    photos: [...photos],
  });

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
  const emission: Fait = modification
    ? ["Date et heure d’émission", `${aHeure(i?.demande)} (inchangées)`]
    : ["Date et heure d’enregistrement", `${aHeure(ouverture)} (fixées au moment de l’enregistrement)`];
  const suiteRef = modification
    ? " (demande en attente : modification)"
    : i
      ? " (brouillon repris)"
      : " (attribuée à l’enregistrement)";
  const demandeur: Fait = ["Demandeur", `${par} · identifiant ${identifiant}`];
  const contenus: readonly (readonly Node[])[] = [
    [faits("technicien-faits", [["Référence", reference + suiteRef], demandeur, emission])],
    champs.panne,
    champs.lieu,
    [groupePhotos],
    [resume],
    modification
      ? [
          el("p", null, "La demande reste « En attente » : le gérant décidera sur la version modifiée."),
          el(
            "p",
            "aide-champ",
            "Modification possible tant que le gérant n’a pas confirmé la demande ; plus aucune modification après « Confirmé » puis « Validé ».",
          ),
        ]
      : [
          el(
            "p",
            null,
            "Tant qu’elle n’est pas enregistrée, la demande n’est transmise à personne et n’est jamais considérée comme confirmée.",
          ),
          el(
            "p",
            "aide-champ",
            ...phrase(
              `Après l’enregistrement : ${circuit}. « Mettre au brouillon » la conserve sans la transmettre ; vous pourrez la reprendre plus tard.`,
            ),
          ),
        ],
  ];
  const titres = ETAPES_CREATION.map(titreFormulaire);
  const rappels = ETAPES_CREATION.map(() => el("div"));
  const pages = ETAPES_CREATION.map((_, rang) =>
    page(titres[rang] ?? null, rappels[rang] ?? null, ...(contenus[rang] ?? [])),
  );

  const texteLieu = () => {
    const { lieu, chambre, endroit } = champs.lire();
    return lieu === "autre" ? texte(endroit) : chambre ? `Chambre ${chambre}` : "";
  };
  const remplirResume = () => {
    const saisie = champs.lire();
    const repris = signalement(saisie.signalement || null);
    const garde = equipementGarde(attache, chambreVisee());
    resume.replaceChildren(
      faits("technicien-faits", [
        ["Référence", reference],
        demandeur,
        modification
          ? emission
          : [
              "Date et heure d’enregistrement",
              `Au moment de l’enregistrement (ouverture : ${aHeure(ouverture)})`,
            ],
        ["Signalement repris", repris ? `${repris.ref} (${repris.par})` : ""],
        ["Type de panne", texte(saisie.type)],
        ["Priorité", texte(saisie.priorite)],
        ["Description de la panne", texte(saisie.description)],
        ["Lieu", texteLieu()],
        [
          "Équipement",
          attache && !garde
            ? `${attache.ref} ne sera plus rattaché : il se trouve dans la chambre ${attache.localisation.valeur}.`
            : libelleEquipement(garde),
        ],
        ["Après l’enregistrement", modification ? "toujours en attente de confirmation du gérant" : circuit],
      ]),
    );
    if (photos.length > 0) {
      resume.append(
        el("h4", null, "Photos de la panne"),
        carrousel(photos, "de la panne", "technicien-cr-resume-photos"),
      );
    }
  };
  /** What was typed on the steps before. */
  const rappeler = (rang: number): void => {
    const rappel = rappels[rang];
    if (!rappel || rang === 0 || rang === RESUME) return;
    const { type, priorite, description } = champs.lire();
    const quand = modification ? i?.demande : ouverture;
    const liste: Fait[] = [["Demande", sansVide(reference, par, aHeure(quand))]];
    if (rang >= LIEU) {
      liste.push([
        "Panne",
        sansVide(
          texte(type),
          priorite ? `priorité ${priorite.toLowerCase()}` : "",
          texte(description) && `« ${texte(description)} »`,
        ),
      ]);
    }
    if (rang >= PHOTOS) liste.push(["Lieu", texteLieu()]);
    rappel.className = "technicien-rappel";
    rappel.replaceChildren(el("p", "etiquette", "Déjà renseigné"), faits("technicien-faits", liste));
    if (rang === CONFIRMATION && photos.length > 0) {
      rappel.append(carrousel(photos, "de la panne", "technicien-cr-rappel-photos"));
    }
  };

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
    if (rang === RESUME) remplirResume();
    rappeler(rang);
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
