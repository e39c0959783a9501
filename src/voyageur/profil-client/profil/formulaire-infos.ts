import { outils } from "../../../commun/coque.ts";
import { jourIso } from "../../../commun/dates.ts";
import { bouton, el, phrase } from "../../../commun/elements.ts";
import { blocEnvoi, ligneErreur } from "../../../commun/envoi.ts";
import { type Attributs, listeDe } from "../../../commun/formulaires/champ.ts";
import { objet, parmi } from "../../../commun/lecture.ts";
import {
  CHAMPS,
  type ChampInfo,
  type Civilite,
  type InfosPersonnelles,
} from "../../../commun/serveur/profil.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { grille, groupe } from "./champs.ts";
import type { Saisies } from "./commence.ts";

const CIVILITES: Record<Civilite | "", string> = {
  "": "—",
  M: "Monsieur",
  MME: "Madame",
  MLLE: "Mademoiselle",
};

const AGE_MINIMAL = 16;

/** By field: its label, its attributes, and whether it takes a full row. */
const SAISIES: Record<Exclude<ChampInfo, "civilite">, [string, Attributs, boolean?]> = {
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

/**
 * Fills `zone` with the form. `enregistre` gets the server's answer. `manquer` is called if the save fails after the
 * form was closed.
 */
export function formInfos(
  zone: HTMLElement,
  infos: InfosPersonnelles,
  saisies: Saisies,
  envoyer: (corps: object) => Promise<ReponseApi | null>,
  annuler: () => void,
  enregistre: (data: unknown) => void,
  manquer: (raison: string) => void,
): void {
  const civilite = listeDe(Object.entries(CIVILITES), infos.civilite);
  const champs = new Map<ChampInfo, HTMLInputElement | HTMLSelectElement>([["civilite", civilite]]);
  const lignes = grille(groupe("Civilité", civilite, "pc-info-civilite", saisies));
  for (const nom of CHAMPS) {
    if (nom === "civilite") continue;
    const [libelle, attributs, large] = SAISIES[nom];
    const champ = outils().saisie(attributs, infos[nom]);
    if (nom === "date_naissance") {
      const limite = new Date();
      limite.setFullYear(limite.getFullYear() - AGE_MINIMAL);
      champ.max = jourIso(limite);
    }
    champs.set(nom, champ);
    lignes.append(groupe(libelle, champ, `pc-info-${nom}`, saisies, large));
  }
  const erreur = ligneErreur();
  erreur.id = "pc-infos-erreur";
  const aide = el(
    "p",
    "qc-aide",
    ...phrase(
      "Téléphone et e-mail servent à vous connecter : leur modification passera par une vérification par code (bientôt disponible).",
    ),
  );
  const refuser = (message: string, champ?: HTMLElement) => {
    if (!enregistrer.isConnected) return manquer(message);
    outils().dire(erreur, message, champ);
    // Show the error beside its field: the end of the form may be off the screen.
    (champ?.closest(".groupe") ?? aide).after(erreur);
    if (champ) outils().menerAuChamp(champ);
  };
  const enregistrer = bouton("Enregistrer", "demarrage-bouton principal", async () => {
    outils().dire(erreur, "");
    const corps = Object.fromEntries(Array.from(champs, ([nom, champ]) => [nom, champ.value.trim() || null]));
    if (!corps.nom || !corps.prenoms) {
      return refuser("Le nom et les prénoms sont obligatoires.", champs.get(corps.nom ? "prenoms" : "nom"));
    }
    outils().occuper(enregistrer, true);
    const reponse = await envoyer(corps);
    outils().occuper(enregistrer, false);
    if (!reponse) return refuser(INJOIGNABLE);
    if (!reponse.success) {
      const fautif = parmi(objet(reponse.data).champ, CHAMPS, null);
      return refuser(
        reponse.message || "Informations non enregistrées.",
        fautif ? champs.get(fautif) : undefined,
      );
    }
    enregistre(reponse.data);
  });
  enregistrer.id = "pc-infos-enregistrer";
  const actions = el(
    "div",
    "pc-actions",
    bouton("Annuler", "demarrage-bouton secondaire", annuler),
    enregistrer,
  );
  zone.replaceChildren(blocEnvoi(lignes, aide, erreur, actions));
  champs.get("nom")?.focus();
}
