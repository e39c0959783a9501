import { outils } from "../../../commun/coque.ts";
import { bouton, el, faits } from "../../../commun/elements.ts";
import { blocEnvoi, ligneErreur } from "../../../commun/envoi.ts";
import {
  type DossierReservation,
  lireDossier,
  type ReclamationSejour,
  type StatutReclamation,
  type TypeReclamation,
} from "../../../commun/serveur/dossier-reservation.ts";
import { parCode } from "../../../commun/serveur/etat.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { recharger } from "../detail/dessin.ts";
import { rendreJoignable, zoneTexte } from "../detail/elements.ts";
import { direManque, montrerFaute, tenter } from "../detail/envoi.ts";
import { accorder, nouvelleReclamation, type SaisieReclamation, travailDe } from "../detail/travail.ts";
import { badge, type Libelle } from "../etats.ts";
import { dh } from "../formats.ts";

const TYPES: Record<TypeReclamation, string> = {
  HEBERGEMENT: "Hébergement (chambre)",
  RESTAURATION: "Restauration",
  SERVICE: "Service / accueil",
  HYGIENE: "Hygiène",
  SECURITE: "Sécurité",
  OBJET_PERDU: "Objet perdu",
  AUTRE: "Autre",
};

/** Names of the fields, in the form, in `SaisieReclamation` and in the request. */
const CHAMPS = ["type", "objet", "description"] as const;

const STATUTS = parCode<StatutReclamation, Libelle>({
  EN_ATTENTE: ["En attente", "attente"],
  EN_COURS: ["En cours", "attente"],
  RESOLUE: ["Résolue", "ok"],
  FERMEE: ["Fermée", "fin"],
});

function carte(reclamation: ReclamationSejour): HTMLElement {
  const { reference, type, objet, description, statut, le, reponse } = reclamation;
  const bloc = el("article", "qs-reclamation");
  const tete = el("div", "qs-reclamation-tete", el("h3", null, objet || type), badge(statut, STATUTS));
  bloc.append(tete, el("small", null, ...faits(`${reference} · ${dh(le)}`)));
  if (description) bloc.append(el("p", null, description));
  if (reponse) bloc.append(el("p", "qs-reponse", `Réponse de l’établissement : ${reponse}`));
  return bloc;
}

export const aReclamer = ({ objet, description }: SaisieReclamation): boolean =>
  Boolean(objet || description);

/** Returns the first field whose text is too short. */
function manque({ objet, description }: SaisieReclamation): "objet" | "description" | null {
  if (objet.trim().length < 3) return "objet";
  return description.trim().length < 5 ? "description" : null;
}

function envoyer(z: HTMLElement): void {
  const travail = travailDe(z);
  const { reclamation, route } = travail;
  const objet = reclamation.objet.trim();
  const description = reclamation.description.trim();
  reclamation.envoyee = false;
  reclamation.erreur = manque(reclamation) ? "Indiquez un objet et une description." : "";
  if (reclamation.erreur) {
    accorder(accorderReclamation);
    montrerFaute(z, "#qs-reclamer");
    return;
  }
  const connues = new Set(travail.dossier?.reclamations.map(({ reference }) => reference));
  tenter(
    travail,
    reclamation,
    {
      route: `${route}/reclamations`,
      corps: () => Object.fromEntries(CHAMPS.map((nom) => [nom, reclamation[nom].trim()])),
      prefixe: "qs-r-",
      injoignable: INJOIGNABLE,
      trace: {
        route: `${route}/complet`,
        trouver: (data) => {
          const trouvee = lireDossier(data).reclamations.some(
            (autre) =>
              !connues.has(autre.reference) && autre.objet === objet && autre.description === description,
          );
          return trouvee || null;
        },
      },
      reussir: ({ etat, changee }) => {
        if (changee && aReclamer(reclamation)) {
          direManque(
            travail,
            reclamation,
            "Votre première réclamation est déjà envoyée, sans vos changements. Envoyez celle-ci seulement si elle est utile en plus.",
            accorderReclamation,
            "doublon",
          );
        } else {
          Object.assign(reclamation, nouvelleReclamation(), { envoyee: true });
        }
        // If the answer was lost and the claim is found later, stay on the tab that the traveller is reading.
        void recharger(travail, etat === "acceptee" ? "reclamation" : travail.onglet);
      },
    },
    accorderReclamation,
  );
}

/** Updates the claim form from `Travail.reclamation`. Returns whether the form is shown. */
export function accorderReclamation(zone: HTMLElement): boolean {
  const { reclamation } = travailDe(zone);
  const formulaire = zone.querySelector("#qs-reclamer");
  if (!formulaire) return false;
  for (const nom of CHAMPS) {
    const champ = formulaire.querySelector<HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement>(
      `[name="${nom}"]`,
    );
    if (champ && champ.value !== reclamation[nom]) champ.value = reclamation[nom];
  }
  outils().dire(
    formulaire.querySelector(".ligne-erreur"),
    reclamation.erreur || (aReclamer(reclamation) ? reclamation.doublon : ""),
    reclamation.erreur ? formulaire.querySelector(`[name="${manque(reclamation)}"]`) : null,
  );
  outils().dire(formulaire.querySelector(".ligne-succes"), reclamation.envoyee ? "Réclamation envoyée." : "");
  reclamation.dite = reclamation.envoyee;
  outils().occuper(formulaire.querySelector(".demarrage-bouton"), reclamation.enCours);
  return true;
}

function formulaire(z: HTMLElement, saisie: SaisieReclamation): HTMLElement {
  const bloc = el("div", "qs-reclamer");
  bloc.id = "qs-reclamer";
  const type = el("select", "champ");
  for (const [code, libelle] of Object.entries(TYPES)) type.append(new Option(libelle, code));
  const objet = el("input", "champ");
  objet.maxLength = 150;
  objet.placeholder = "Objet (ex. : climatisation en panne)";
  const description = zoneTexte(3, 2000, "Décrivez le problème", "Description");
  const champs = { type, objet, description };
  const libelles = { type: "Type de réclamation", objet: "Objet", description: "Description" };
  for (const nom of CHAMPS) {
    const champ = champs[nom];
    champ.name = nom;
    champ.setAttribute("aria-label", libelles[nom]);
    champ.addEventListener("input", () => {
      saisie[nom] = champ.value;
      saisie.envoyee = false;
      saisie.erreur = "";
      accorder(accorderReclamation);
    });
  }
  const succes = el("p", "ligne-succes");
  succes.setAttribute("role", "status");
  succes.hidden = true;
  const erreur = ligneErreur();
  erreur.id = "qs-reclamer-erreur";
  bloc.append(
    el("h3", null, "Signaler un problème"),
    succes,
    type,
    objet,
    description,
    erreur,
    // The fields stay outside `blocEnvoi`, which would disable them: the traveller may go on typing while the claim is
    // being sent.
    blocEnvoi(bouton("Envoyer la réclamation", "demarrage-bouton principal", () => envoyer(z))),
  );
  rendreJoignable(bloc);
  return bloc;
}

export function ongletReclamation(dossier: DossierReservation, z: HTMLElement): HTMLElement[] {
  const { reclamations, reclamation_possible } = dossier;
  return [
    ...(reclamations.length > 0
      ? reclamations.map(carte)
      : [el("p", "qc-vide", "Aucune réclamation pour ce séjour.")]),
    ...(reclamation_possible ? [formulaire(z, travailDe(z).reclamation)] : []),
  ];
}
