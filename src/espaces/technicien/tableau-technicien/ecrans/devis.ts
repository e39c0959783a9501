import { unSeulAppui } from "../../../../commun/appui.ts";
import { bouton, el, phrase } from "../../../../commun/elements.ts";
import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import { detail } from "../../../../commun/espaces/elements.ts";
import { alerteErreur, groupeChamp, listeChoix } from "../../../../commun/formulaires/champ.ts";
import { parmi } from "../../../../commun/lecture.ts";
import type { PhotoJointe } from "../../../../commun/photos.ts";
import { corbeille, formulaire as crayon } from "../../../../commun/traces.ts";
import type { Intervention, LigneDevis, VersionDevis } from "../../demo-technicien/publie.ts";
import { noterRetour } from "../memoire.ts";
import { enregistrerBrouillon, type SaisieDevis } from "../modele/brouillon-devis.ts";
import {
  erreurLigne,
  LIB_MODE,
  type LigneSaisie,
  lignesDevis,
  ligneValide,
  MODES,
  montantLigne,
  previsionDevis,
  sousTotaux,
  TOTAL_TROP_ELEVE,
  TYPES_LIGNE,
  texteLigne,
} from "../modele/devis.ts";
import { BORNES, LIGNES_MAX, PHOTOS_MAX, PRIX_MAX, QTE_MAX } from "../modele/limites.ts";
import { devisCourant, donnees } from "../modele/registre.ts";
import { fcfa, lieuDe, nombre, nombreMots, texte } from "../modele/textes.ts";
import {
  boutonIcone,
  boutonSoumettre,
  champNombre,
  champNumerote,
  champTexte,
  formulaire,
  type LigneMobile,
  lignesMobiles,
  lireEntier,
  listerErreurs,
  nommerIcone,
  titreFormulaire,
} from "./briques.ts";
import { type ContexteEcran, operer } from "./contexte.ts";
import { groupeNomme, zonePhotosDepannage } from "./photos.ts";

export const voirDevis = ({ consulter }: ContexteEcran, i: Intervention, version: VersionDevis): void =>
  consulter(
    `${version.soumis ? "Devis" : "Aperçu du devis"} ${version.ref}`,
    lignesDevis(i, version),
    `${i.ref} · ${lieuDe(i)}`,
  );

const chiffre = (valeur: number | null): string =>
  valeur !== null && Number.isInteger(valeur) ? nombre(valeur) : "—";

interface Rangee extends LigneMobile {
  premier: HTMLElement;
  lire: () => LigneSaisie;
  /** Draws what was typed, with its amount. */
  montrer: (montant: number | null) => void;
}

/** A line of the quote: what it says, and the fields to change it below. */
function rangeeDevis(
  ref: string,
  ligne: LigneDevis | undefined,
  surChange: () => void,
  supprimer: (appui: MouseEvent) => void,
): Rangee {
  const type = champNumerote(
    listeChoix(
      "Choisissez le type",
      TYPES_LIGNE.map((un) => [un, un]),
      ligne?.type,
    ),
  );
  const designation = champNumerote(champTexte(BORNES.designation[1], ligne?.designation));
  const quantite = champNumerote(champNombre(1, QTE_MAX, String(ligne?.quantite ?? 1)));
  const prix = champNumerote(champNombre(0, PRIX_MAX, ligne ? String(ligne.prixUnitaire) : ""));
  const montantSaisi = el("p", "technicien-montant");
  const { ligne: erreur, signaler } = alerteErreur("");
  let rang = 0;
  const terminer = bouton("", "bouton secondaire", (appui) => {
    const faute = erreurLigne(lire(), rang);
    signaler(faute);
    if (faute) return;
    unSeulAppui(appui);
    ouvrir(false);
    modifier.focus();
  });
  const saisie = el(
    "div",
    "technicien-ligne-saisie",
    type.groupe,
    designation.groupe,
    quantite.groupe,
    prix.groupe,
    montantSaisi,
    erreur,
    terminer,
  );
  const modifier = boutonIcone("modifier", "", crayon, () => {
    const ouverte = saisie.hidden === true;
    ouvrir(ouverte);
    if (ouverte) type.controle.focus();
  });
  const oter = boutonIcone("supprimer", "", corbeille, supprimer);
  const cases = ["designation", "quantite", "prix", "montant"].map((nom) =>
    el("span", `technicien-ligne-${nom}`),
  );
  const element = el(
    "li",
    "technicien-ligne",
    el("div", "technicien-ligne-affichee", ...cases, el("span", "technicien-ligne-actions", modifier, oter)),
    saisie,
  );
  saisie.addEventListener("input", surChange);
  saisie.addEventListener("change", surChange);

  const ouvrir = (ouverte: boolean) => {
    saisie.hidden = !ouverte;
    modifier.ariaExpanded = String(ouverte);
  };
  const lire = (): LigneSaisie => ({
    type: parmi(type.controle.value, TYPES_LIGNE, ""),
    designation: designation.controle.value,
    quantite: lireEntier(quantite.controle),
    prixUnitaire: lireEntier(prix.controle),
  });
  const rangee: Rangee = {
    element,
    premier: type.controle,
    lire,
    numeroter: (place) => {
      rang = place;
      const debut = `Ligne ${place + 1} : `;
      const id = (champ: string) => `technicien-devis-${champ}-${place + 1}-${ref}`;
      type.nommer(id("type"), `${debut}type`);
      designation.nommer(id("designation"), `${debut}désignation`);
      quantite.nommer(id("quantite"), `${debut}quantité`);
      prix.nommer(id("prix"), `${debut}prix unitaire (FCFA)`);
      nommerIcone(modifier, `Modifier la ligne ${place + 1}`);
      nommerIcone(oter, `Supprimer la ligne ${place + 1}`);
      terminer.textContent = `Enregistrer la ligne ${place + 1}`;
      erreur.id = id("erreur");
    },
    montrer: (montant) => {
      const lue = lire();
      const textes = [
        texte(lue.designation) || "Nouvelle ligne",
        chiffre(lue.quantite),
        chiffre(lue.prixUnitaire),
        chiffre(montant),
      ];
      for (const [place, contenu] of cases.entries()) contenu.textContent = textes[place] ?? "";
      if (lue.type) cases[0]?.append(" ", el("i", "technicien-ligne-type", lue.type));
      montantSaisi.textContent = `Montant : ${montant === null ? "—" : fcfa(montant)}`;
      element.classList.toggle("incomplete", montant === null);
    },
  };
  ouvrir(!ligne);
  return rangee;
}

const accorder = (nombreLignes: number, participe: string) => `${participe}${nombreLignes > 1 ? "s" : ""}`;

/** Writes the version of the quote in preparation. It saves a draft, and never submits it. */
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
              ...phrase(
                `${nombreMots(invalides, "ligne")} ${accorder(invalides, "incomplète")} : non ${accorder(invalides, "comptée")} dans le total.`,
              ),
            ),
          ]
        : []),
      ...(prevision.depasse ? [el("p", "message-erreur", TOTAL_TROP_ELEVE)] : []),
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
  choixMode.controle.addEventListener("change", montrerLignes);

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

  /** While only photos count, the lines stay on the screen but are not part of the quote. */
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

/** The quote as typed, nothing being saved. */
function lignesApercu(version: VersionDevis, { mode, lignes = [], photos = [] }: SaisieDevis): LigneFiche[] {
  const prevision = previsionDevis({ lignes });
  const chiffres: LigneFiche[] =
    mode === "photographie"
      ? [["Total", "Non calculé automatiquement : devis photographié"]]
      : [
          ...lignes.map((ligne, rang): LigneFiche => {
            const nettoyee = { ...ligne, designation: texte(ligne.designation) };
            return [
              `Ligne ${rang + 1}`,
              montantLigne(ligne) !== null && ligneValide(nettoyee)
                ? texteLigne(nettoyee)
                : "Incomplète (non comptée)",
            ];
          }),
          ...sousTotaux(prevision),
          ["Total calculé", fcfa(prevision.total ?? 0)],
        ];
  return [
    [
      "Devis",
      `${version.ref} · version ${version.version} (brouillon, modifications non enregistrées comprises)`,
    ],
    ["Type de devis", LIB_MODE[mode]],
    ...chiffres,
    ["Photos jointes", photos.map(({ nom }) => nom).join(" ; ") || "Aucune"],
  ];
}
