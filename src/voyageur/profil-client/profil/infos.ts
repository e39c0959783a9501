import { jourIso } from "../../../commun/dates.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { objet, parmi, texte } from "../../../commun/lecture.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { pluriel } from "../../../commun/typographie.ts";
import type { Outils } from "../../client-app/publie.ts";
import { icone, type NomIcone } from "../icones.ts";
import type { SyntheseProfil } from "../publie.ts";
import type { Avertir } from "./avis.ts";
import { groupe, liste, saisie } from "./champs.ts";
import {
  CHAMPS,
  type ChampInfo,
  type InfosPersonnelles,
  lireInfos,
  manquantes,
  naissance,
  nomAvecCivilite,
} from "./donnees.ts";

const CIVILITES = [
  ["", "—"],
  ["M", "Monsieur"],
  ["MME", "Madame"],
  ["MLLE", "Mademoiselle"],
] as const;

const AGE_MINIMAL = 16;

/** Label, limits and hints of each field of the form; the wide ones take a full row. */
const SAISIES: Record<Exclude<ChampInfo, "civilite">, [string, Record<string, string | number>, boolean?]> = {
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

function lignes(infos: InfosPersonnelles, synthese: SyntheseProfil): [NomIcone, string, string][] {
  const { adresse, ville, pays } = infos;
  return [
    ["id", "Nom et prénoms", nomAvecCivilite(infos)],
    ["cal", "Date de naissance", infos.date_naissance && naissance(infos.date_naissance)],
    ["horloge", "Lieu de naissance", infos.lieu_naissance],
    ["bouclier", "Nationalité", infos.nationalite],
    ["lit", "Profession", infos.profession],
    ["mail", "Adresse", [adresse, ville, pays].filter(Boolean).join(", ")],
    ["tel", "Téléphone", infos.telephone],
    ["mail", "E-mail", infos.email],
    ["id", "Identifiant client", synthese.identifiant],
    ["cal", "Inscription", synthese.inscription],
    ["horloge", "Dernière visite", synthese.derniereVisite],
  ];
}

/** The personal information, shown then edited in place; `renommer` tells the page's header of a new name. */
export function sectionInfos(
  outils: Outils,
  synthese: SyntheseProfil,
  avertir: Avertir,
  renommer: (nom: string) => void,
): HTMLElement {
  const zone = el("div");
  zone.append(el("p", "qc-chargement", "Chargement…"));
  const modifier = bouton("Modifier", "lien-action");
  modifier.id = "pc-infos-modifier";
  modifier.hidden = true;
  let montrees: InfosPersonnelles | null = null;
  modifier.addEventListener("click", () => montrees && formInfos(montrees));

  const vueInfos = (infos: InfosPersonnelles) => {
    montrees = infos;
    modifier.hidden = false;
    const detail = el("dl", "pc-infos");
    for (const [dessin, libelle, valeur] of lignes(infos, synthese)) {
      const ligne = el("div");
      ligne.append(
        icone(dessin, 20),
        el("dt", null, libelle),
        valeur ? el("dd", null, valeur) : el("dd", "vide", "Non renseigné"),
      );
      detail.append(ligne);
    }
    zone.replaceChildren(detail);
    const nombre = manquantes(infos);
    if (nombre > 0) {
      zone.append(
        el(
          "p",
          "qc-vide",
          `${nombre} ${pluriel(nombre, "information")} à compléter : elles facilitent votre enregistrement à l’arrivée à l’hôtel.`,
        ),
      );
    }
  };

  const formInfos = (infos: InfosPersonnelles) => {
    modifier.hidden = true;
    const civilite = liste(infos.civilite, CIVILITES);
    const champs = new Map<ChampInfo, HTMLInputElement | HTMLSelectElement>([["civilite", civilite]]);
    const grille = el("div", "pc-champs");
    grille.append(groupe("Civilité", civilite, "pc-info-civilite"));
    for (const nom of CHAMPS) {
      if (nom === "civilite") continue;
      const [libelle, attributs, large] = SAISIES[nom];
      const champ = saisie(infos[nom], attributs);
      if (nom === "date_naissance") {
        const limite = new Date();
        limite.setFullYear(limite.getFullYear() - AGE_MINIMAL);
        champ.max = jourIso(limite);
      }
      champs.set(nom, champ);
      grille.append(groupe(libelle, champ, `pc-info-${nom}`, large));
    }
    const erreur = el("p", "ligne-erreur");
    erreur.setAttribute("role", "alert");
    erreur.hidden = true;
    const aide = el(
      "p",
      "qc-aide",
      "Téléphone et e-mail servent à vous connecter : leur modification passera par une vérification par code (bientôt disponible).",
    );
    const dire = (message: string, champ?: HTMLElement) => {
      erreur.textContent = message;
      erreur.hidden = false;
      // Beside its field: the foot of the form may be off the screen by then.
      (champ?.closest(".groupe") ?? aide).after(erreur);
      champ?.focus();
    };
    const enregistrer = bouton("Enregistrer", "demarrage-bouton principal", async () => {
      erreur.hidden = true;
      const corps = Object.fromEntries(
        Array.from(champs, ([nom, champ]) => [nom, champ.value.trim() || null]),
      );
      if (!corps.nom || !corps.prenoms) return dire("Le nom et les prénoms sont obligatoires.");
      enregistrer.disabled = true;
      const reponse = await outils.appeler("PUT", "clients/moi/infos", corps).catch(() => null);
      enregistrer.disabled = false;
      if (!reponse) return dire(INJOIGNABLE);
      if (!reponse.success) {
        const fautif = parmi(objet(reponse.data).champ, CHAMPS, null);
        return dire(
          reponse.message || "Informations non enregistrées.",
          fautif ? champs.get(fautif) : undefined,
        );
      }
      renommer(texte(objet(reponse.data).nom_complet));
      vueInfos(lireInfos(reponse.data));
      avertir("Informations personnelles enregistrées.");
    });
    enregistrer.id = "pc-infos-enregistrer";
    const actions = el("div", "pc-actions");
    actions.append(
      bouton("Annuler", "demarrage-bouton secondaire", () => vueInfos(infos)),
      enregistrer,
    );
    zone.replaceChildren(grille, aide, erreur, actions);
    champs.get("nom")?.focus();
  };

  outils.appeler("GET", "clients/moi/infos").then(
    (reponse) => {
      if (reponse.success) vueInfos(lireInfos(reponse.data));
      else zone.replaceChildren(el("p", "qc-vide", reponse.message || "Informations indisponibles."));
    },
    () => zone.replaceChildren(el("p", "qc-vide", INJOIGNABLE)),
  );

  const tete = el("div", "pc-titre");
  tete.append(el("h3", null, "Mes informations personnelles"), modifier);
  const section = el("section", "panneau");
  section.id = "client-profil-donnees";
  section.append(tete, zone);
  return section;
}
