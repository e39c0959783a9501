import { bouton, el } from "../../../../commun/elements.ts";
import { detail } from "../../../../commun/espaces/elements.ts";
import { alerteErreur, groupeChamp, listeChoix, surChoix } from "../../../../commun/formulaires/champ.ts";
import { parmi } from "../../../../commun/lecture.ts";
import type { PhotoJointe } from "../../../../commun/photos.ts";
import { compte, pluriel } from "../../../../commun/typographie.ts";
import type { Intervention, LigneDevis, VersionDevis } from "../../demo-technicien/publie.ts";
import { noterRetour } from "../memoire.ts";
import { lignesApercu } from "../modele/apercu-devis.ts";
import { enregistrerBrouillon, type SaisieDevis } from "../modele/brouillon-devis.ts";
import { LIB_MODE, lignesDevis, MODES, previsionDevis, sousTotaux, totalTropEleve } from "../modele/devis.ts";
import { LIGNES_MAX, PHOTOS_MAX } from "../modele/limites.ts";
import { devisCourant, donnees } from "../modele/registre.ts";
import { fcfa, lieuDe } from "../modele/textes.ts";
import { boutonSoumettre, formulaire, listerErreurs, titreFormulaire } from "./briques.ts";
import { type ContexteEcran, operer } from "./contexte.ts";
import { rangeeDevis } from "./ligne-devis.ts";
import { lignesMobiles } from "./lignes-mobiles.ts";
import { groupeNomme, zonePhotosDepannage } from "./photos.ts";

export const voirDevis = ({ consulter }: ContexteEcran, i: Intervention, version: VersionDevis): void =>
  consulter(
    `${version.soumis ? "Devis" : "Aperçu du devis"} ${version.ref}`,
    lignesDevis(i, version),
    `${i.ref} · ${lieuDe(i)}`,
  );

/** The form that edits a quote in preparation. It saves a draft, and never submits it. */
export function editeurDevis(ctx: ContexteEcran, hote: HTMLElement, i: Intervention): void {
  const version = devisCourant(i);
  if (!version) return;
  hote.querySelector(".technicien-devis-editeur")?.remove();
  const photos: PhotoJointe[] = [...version.photos];

  const titre = titreFormulaire(`Devis ${version.ref} — brouillon`);
  const choixMode = groupeChamp(
    listeChoix(
      "",
      MODES.map((mode) => [mode, LIB_MODE[mode]]),
      version.mode,
    ),
    {
      id: `technicien-devis-mode-${i.ref}`,
      libelle: "Type de devis (obligatoire)",
      aide: "Détaillé : lignes chiffrées, total calculé automatiquement. Photographié : photos du devis papier, sans ligne ni total calculé.",
    },
  );
  const lireMode = () => parmi(choixMode.controle.value, MODES, version.mode);
  const lireLignes = () => rangees.map((rangee) => rangee.lire());

  const tete = el(
    "div",
    "technicien-lignes-tete",
    ...["Désignation", "Qté", "Prix Unit.", "M. Total", "Action"].map((nom) => el("span", null, nom)),
  );
  tete.ariaHidden = "true";
  const corps = el("ol", "technicien-lignes");
  const totaux = el("div", "technicien-totaux");
  totaux.ariaLive = "polite";

  const actualiser = () => {
    const prevision = previsionDevis({ lignes: lireLignes() });
    const { invalides, total } = prevision;
    for (const [rang, rangee] of rangees.entries()) rangee.montrer(prevision.montants[rang] ?? null);
    tete.hidden = rangees.length === 0;
    totaux.replaceChildren(
      ...sousTotaux(prevision).map(([libelle, montant]) => el("p", null, `${libelle} : ${montant}`)),
      el("p", "technicien-total", el("span", null, "Total calculé"), " ", el("b", null, fcfa(total ?? 0))),
      ...(invalides > 0
        ? [
            el(
              "p",
              "aide-champ",
              `${compte(invalides, "ligne")} ${pluriel(invalides, "incomplète")} : non ${pluriel(invalides, "comptée")} dans le total.`,
            ),
          ]
        : []),
      ...(prevision.depasse ? [el("p", "message-erreur", totalTropEleve())] : []),
    );
  };
  const {
    lignes: rangees,
    ajouter,
    remplir,
  } = lignesMobiles(corps, {
    libelle: "Ajouter une ligne",
    max: LIGNES_MAX,
    creer: (ligne: LigneDevis | undefined, retirer) => rangeeDevis(i.ref, ligne, actualiser, retirer),
    premier: ({ premier }) => premier,
    surChange: actualiser,
  });
  const groupeLignes = groupeNomme("Lignes du devis", tete, corps, ajouter, totaux);
  const montrerLignes = () => {
    groupeLignes.hidden = lireMode() === "photographie";
  };
  surChoix(choixMode.controle, montrerLignes);

  const groupePhotos = groupeNomme(
    "Photos du devis papier",
    el(
      "p",
      "aide-champ",
      `JPEG, PNG ou WebP ; 5 Mo et ${PHOTOS_MAX} photos au plus. Obligatoires pour un devis photographié, facultatives (pièces jointes) pour un devis détaillé. Conservées en mémoire sur cet appareil, aucun envoi.`,
    ),
  );
  const { quandLues } = zonePhotosDepannage({
    parent: groupePhotos,
    base: "technicien-devis",
    sfx: `-${i.ref}`,
    photos,
    alt: "du devis",
  });
  const { ligne: erreurs } = alerteErreur(`technicien-devis-erreurs-${i.ref}`);

  /** Values typed. In a quote made of photos, the lines are hidden but still in the form: they are left out. */
  const lire = (): SaisieDevis => {
    const mode = lireMode();
    return { mode, lignes: mode === "detaille" ? lireLignes() : [], photos: [...photos] };
  };
  const form = formulaire(
    "technicien-devis-editeur",
    titre,
    detail([
      ["Dépannage", i.ref],
      ["Version", String(version.version)],
      ["Lieu", `${lieuDe(i)} · ${i.type}`, "large"],
      ["Statut", "Brouillon (non soumis)", "large"],
    ]),
    choixMode.groupe,
    groupeLignes,
    groupePhotos,
    erreurs,
    el(
      "div",
      "pile-boutons",
      boutonSoumettre("Enregistrer le brouillon"),
      bouton("Prévisualiser le devis", "bouton secondaire", () => {
        quandLues(() =>
          ctx.consulter(
            `Aperçu du devis ${version.ref}`,
            lignesApercu(version, lire()),
            `${i.ref} · ${lieuDe(i)}`,
          ),
        );
      }),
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
    quandLues(() => {
      const resultat = operer(
        () => enregistrerBrouillon(donnees(), i.ref, lire(), null, { role: ctx.acteur }),
        "Brouillon non enregistré : données de démonstration incohérentes.",
      );
      if (!resultat.ok) {
        return listerErreurs(erreurs, resultat.erreurs?.length ? resultat.erreurs : [resultat.erreur]);
      }
      noterRetour(resultat);
      ctx.rafraichir();
    });
  });
  hote.append(form);
  window.QUORVEL_A?.choixEnPastilles(choixMode.controle);
  remplir(version.lignes);
  montrerLignes();
  titre.focus();
}
