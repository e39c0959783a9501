import { el } from "../../../../../commun/elements.ts";
import { joindre } from "../../../../../commun/typographie.ts";
import type { Intervention, Moment, RoleDepannage } from "../../../demo-technicien/publie.ts";
import { CREATEURS } from "../../modele/createurs.ts";
import { aHeure } from "../../modele/moments.ts";
import { donnees, equipement, signalement } from "../../modele/registre.ts";
import type { SaisieDepannage } from "../../modele/saisie-demande.ts";
import { libelleEquipement, texte } from "../../modele/textes.ts";
import { carrousel } from "../briques.ts";
import { CONFIRMATION, LIEU, PHOTOS } from "./etapes.ts";

/** Facts known about a request when its form opens. */
export interface Redaction {
  /** The draft to resume or the request to change. null: a new request. */
  i: Intervention | null;
  modification: boolean;
  reference: string;
  role: RoleDepannage;
  /** Name with which the role signs the request. */
  par: string;
  ouverture: Moment;
}

type Fait = readonly [libelle: string, valeur: string];

const faits = (...liste: readonly Fait[]): HTMLElement =>
  el(
    "dl",
    "technicien-faits",
    ...liste.flatMap(([libelle, valeur]) =>
      valeur ? [el("div", null, el("dt", null, libelle), el("dd", null, valeur))] : [],
    ),
  );

const demandeur = ({ par, role }: Redaction): Fait => [
  "Demandeur",
  `${par} · identifiant ${CREATEURS[role].identifiant}`,
];

const emission = ({ i, modification }: Redaction, nouvelle: string): Fait =>
  modification
    ? ["Date et heure d’émission", `${aHeure(i?.demande)} (inchangées)`]
    : ["Date et heure d’enregistrement", nouvelle];

/** Content of the first step: the request's reference, its author and its date. */
export function identification(redaction: Redaction): HTMLElement {
  const { i, modification, reference, ouverture } = redaction;
  const suite = modification
    ? "demande en attente : modification"
    : i
      ? "brouillon repris"
      : "attribuée à l’enregistrement";
  return faits(
    ["Référence", `${reference} (${suite})`],
    demandeur(redaction),
    emission(redaction, `${aHeure(ouverture)} (fixées au moment de l’enregistrement)`),
  );
}

const lieu = ({ lieu: choix, chambre, endroit }: SaisieDepannage): string =>
  choix === "autre" ? texte(endroit) : chambre ? `Chambre ${chambre}` : "";

/** The equipment linked to the request, or why this equipment will no longer be linked. */
function equipementGarde({ i }: Redaction, saisie: SaisieDepannage): string {
  const attache = equipement(donnees(), i?.equipement ?? null);
  return attache && !saisie.equipement
    ? `${attache.ref} ne sera plus rattaché : il se trouve dans la chambre ${attache.localisation.valeur}.`
    : libelleEquipement(attache);
}

/** Content of the step "Résumé": everything typed, before it is saved. */
export function resumeDemande(redaction: Redaction, saisie: SaisieDepannage): HTMLElement[] {
  const { modification, reference, role, ouverture } = redaction;
  const { photos = [] } = saisie;
  const repris = signalement(saisie.signalement || null);
  const releve = faits(
    ["Référence", reference],
    demandeur(redaction),
    emission(redaction, `Au moment de l’enregistrement (ouverture : ${aHeure(ouverture)})`),
    ["Signalement repris", repris ? `${repris.ref} (${repris.par})` : ""],
    ["Type de panne", texte(saisie.type)],
    ["Priorité", texte(saisie.priorite)],
    ["Description de la panne", texte(saisie.description)],
    ["Lieu", lieu(saisie)],
    ["Équipement", equipementGarde(redaction, saisie)],
    [
      "Après l’enregistrement",
      modification ? "toujours en attente de confirmation du gérant" : CREATEURS[role].circuit,
    ],
  );
  return photos.length > 0
    ? [
        releve,
        el("h4", null, "Photos de la panne"),
        carrousel(photos, "de la panne", "technicien-cr-resume-photos"),
      ]
    : [releve];
}

/** Reminder of what was typed on the steps before `rang`. */
export function rappelDemande(redaction: Redaction, saisie: SaisieDepannage, rang: number): HTMLElement[] {
  const { i, modification, reference, par, ouverture } = redaction;
  const { type, priorite, photos = [] } = saisie;
  const description = texte(saisie.description);
  const panne = joindre(
    type,
    priorite && `priorité ${priorite.toLowerCase()}`,
    description && `« ${description} »`,
  );
  const releve = faits(
    ["Demande", joindre(reference, par, aHeure(modification ? i?.demande : ouverture))],
    ["Panne", rang >= LIEU ? panne : ""],
    ["Lieu", rang >= PHOTOS ? lieu(saisie) : ""],
  );
  const titre = el("p", "etiquette", "Déjà renseigné");
  return rang === CONFIRMATION && photos.length > 0
    ? [titre, releve, carrousel(photos, "de la panne", "technicien-cr-rappel-photos")]
    : [titre, releve];
}

/** Content of the last step: what happens once the request is saved. */
export function suites({ modification, role }: Redaction): HTMLElement[] {
  const [texte, aide] = modification
    ? [
        "La demande reste « En attente » : le gérant décidera sur la version modifiée.",
        "Modification possible tant que le gérant n’a pas confirmé la demande ; plus aucune modification après « Confirmé » puis « Validé ».",
      ]
    : [
        "Tant qu’elle n’est pas enregistrée, la demande n’est transmise à personne et n’est jamais considérée comme confirmée.",
        `Après l’enregistrement : ${CREATEURS[role].circuit}. « Mettre au brouillon » la conserve sans la transmettre ; vous pourrez la reprendre plus tard.`,
      ];
  return [el("p", null, texte), el("p", "aide-champ", aide)];
}
