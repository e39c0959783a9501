import { outils } from "../../../commun/coque.ts";
import { jourIso } from "../../../commun/dates.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { blocEnvoi } from "../../../commun/formulaires/bloc-envoi.ts";
import { type Attributs, listeDe } from "../../../commun/formulaires/champ.ts";
import { ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import { objet, parmi } from "../../../commun/lecture.ts";
import {
  CHAMPS,
  type ChampInfo,
  type Civilite,
  type InfosPersonnelles,
} from "../../../commun/serveur/profil.ts";
import { enPanne } from "../../../commun/serveur/reponse.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import type { Avis } from "./avis.ts";
import { grille, groupe } from "./champs.ts";
import type { Saisies } from "./commence.ts";

const CIVILITES: Record<Civilite | "", string> = {
  "": "—",
  M: "Monsieur",
  MME: "Madame",
  MLLE: "Mademoiselle",
};

const AGE_MINIMAL = 16;

/** Title of a failure to save the information. */
export const MANQUE = "Informations non enregistrées";

/** By field: its label, its attributes, and whether it takes a full row. */
const SAISIES: Record<ChampInfo, [string, Attributs, boolean?]> = {
  civilite: ["Civilité", {}],
  nom: ["Nom *", { maxlength: 60, autocapitalize: "characters", autocomplete: "family-name" }],
  prenoms: ["Prénoms *", { maxlength: 80, autocomplete: "given-name" }, true],
  date_naissance: ["Date de naissance", { type: "date", min: "1900-01-01", autocomplete: "bday" }],
  lieu_naissance: ["Lieu de naissance", { maxlength: 80 }],
  nationalite: ["Nationalité", { maxlength: 60, placeholder: "Ex. Ivoirienne" }],
  profession: ["Profession / fonction", { maxlength: 80, autocomplete: "organization-title" }],
  adresse: ["Adresse", { maxlength: 160, autocomplete: "street-address" }, true],
  ville: ["Ville", { maxlength: 80, autocomplete: "address-level2" }],
  pays: ["Pays", { maxlength: 60, autocomplete: "country-name" }],
};

function creerChamp(nom: ChampInfo, valeur: string): HTMLInputElement | HTMLSelectElement {
  if (nom === "civilite") return listeDe(Object.entries(CIVILITES), valeur);
  const champ = outils().saisie(SAISIES[nom][1], valeur);
  if (nom === "date_naissance") {
    const limite = new Date();
    limite.setFullYear(limite.getFullYear() - AGE_MINIMAL);
    champ.max = jourIso(limite);
  }
  return champ;
}

/** Fills `zone` with the form. `enregistrees` gets the server's answer once the information is saved. */
export function formInfos(
  zone: HTMLElement,
  infos: InfosPersonnelles,
  saisies: Saisies,
  { envoyer, manquer }: Avis,
  /** `incertain`: a save got no answer, so the server may have the new information all the same. */
  annuler: (incertain: boolean) => void,
  enregistrees: (data: unknown) => void,
): void {
  const champs = new Map(CHAMPS.map((nom) => [nom, creerChamp(nom, infos[nom])]));
  const groupes = Array.from(champs, ([nom, champ]) => {
    const [libelle, , large] = SAISIES[nom];
    return groupe(libelle, champ, `pc-info-${nom}`, saisies, large);
  });
  const aide = el(
    "p",
    "qc-aide",
    "Téléphone et e-mail servent à vous connecter : leur modification passera par une vérification par code (bientôt disponible).",
  );
  const erreur = ligneErreur();
  erreur.id = "pc-infos-erreur";
  const refuser = (message: string, fautif?: ChampInfo | null) => {
    if (!erreur.isConnected) return manquer(MANQUE, message);
    const champ = fautif && champs.get(fautif);
    outils().dire(erreur, message, champ);
    // Show the error beside its field: the end of the form may be off the screen.
    (champ?.closest(".groupe") ?? aide).after(erreur);
    if (champ) outils().menerAuChamp(champ);
  };

  let incertain = false;
  const enregistrer = bouton("Enregistrer", "demarrage-bouton principal", async () => {
    outils().dire(erreur, "");
    const corps = Object.fromEntries(Array.from(champs, ([nom, champ]) => [nom, champ.value.trim() || null]));
    if (!corps.nom || !corps.prenoms) {
      return refuser("Le nom et les prénoms sont obligatoires.", corps.nom ? "prenoms" : "nom");
    }
    outils().occuper(enregistrer, true);
    const reponse = await envoyer(saisies, "clients/moi/infos", corps);
    outils().occuper(enregistrer, false);
    incertain ||= enPanne(reponse);
    if (!reponse) return refuser(INJOIGNABLE);
    if (reponse.success) return enregistrees(reponse.data);
    refuser(reponse.message || `${MANQUE}.`, parmi(objet(reponse.data).champ, CHAMPS, null));
  });
  enregistrer.id = "pc-infos-enregistrer";
  const actions = el(
    "div",
    "pc-actions",
    bouton("Annuler", "demarrage-bouton secondaire", () => annuler(incertain)),
    enregistrer,
  );
  zone.replaceChildren(blocEnvoi(grille(...groupes), aide, erreur, actions));
  champs.get("nom")?.focus();
}
