import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Echec, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { parmi } from "../../../../commun/lecture.ts";
import { compte } from "../../../../commun/typographie.ts";
import type {
  DecisionDemande,
  DemandeDepannage,
  DonneesTechnicien,
  Intervention,
  RoleDepannage,
} from "../../demo-technicien/publie.ts";
import { CREATEURS, ORIGINE_SIGNALEMENT } from "./createurs.ts";
import { tracer } from "./historique.ts";
import { horodatage, maintenant } from "./moments.ts";
import { retenirPhotos } from "./photos.ts";
import { estRole, identite, intervention, menage, referenceSuivante, signalement } from "./registre.ts";
import {
  type ChampCreation,
  chambreVisee,
  erreursCreation,
  type OptionsCreation,
  type SaisieDepannage,
} from "./saisie-demande.ts";
import { A_CONFIRMER, BROUILLON } from "./statuts.ts";
import { lieuMin, texte } from "./textes.ts";
import { modifier } from "./transaction.ts";
import { verifier } from "./verifier/verifier.ts";

const MODES_CREATION = ["brouillon", "enregistrer", "modifier"] as const;
export type ModeCreation = (typeof MODES_CREATION)[number];

/** Finds the draft or the request to change. null: a new request. An `Echec` says why nothing can be changed. */
function existante(
  T: DonneesTechnicien,
  ref: string,
  mode: ModeCreation,
  par: string,
): Intervention | null | Echec<ChampCreation> {
  const trouvee = intervention(T, ref);
  const refuser = (erreur: string): Echec<ChampCreation> => ({ ok: false, erreur });
  if (mode !== "modifier") {
    if (!ref || (trouvee?.statut === BROUILLON && trouvee.demande.par === par)) return trouvee;
    return refuser(
      `Brouillon ${ref} introuvable, déjà enregistré ou créé par un autre utilisateur : aucune modification.`,
    );
  }
  if (!trouvee) return refuser(`Demande ${ref} introuvable : aucune modification.`);
  if (trouvee.demande.par !== par) {
    return refuser(
      `Modification refusée : seul l’émetteur de la demande ${ref} (${trouvee.demande.par}) peut la modifier. Aucune modification.`,
    );
  }
  if (trouvee.statut !== A_CONFIRMER) {
    return refuser(
      `Modification impossible : la demande ${ref} est « ${trouvee.statut} » ; elle n’est modifiable que tant qu’elle est en attente de confirmation. Aucune modification.`,
    );
  }
  return trouvee;
}

/** The repair's fields, from what was typed or from the reported fault chosen. */
function contenu(
  saisie: SaisieDepannage,
  role: RoleDepannage,
): Pick<
  Intervention,
  "chambre" | "endroit" | "type" | "priorite" | "description" | "signalement" | "origine" | "equipement"
> {
  const repris = signalement(saisie.signalement ?? null);
  const rattache = saisie.equipement || null;
  if (repris) {
    const { ref, chambre: numero, type, priorite, description } = repris;
    return {
      chambre: numero,
      endroit: null,
      type,
      priorite,
      description,
      signalement: ref,
      origine: ORIGINE_SIGNALEMENT,
      equipement: rattache,
    };
  }
  const { TYPES_ANOMALIE, PRIORITES } = menage();
  return {
    chambre: chambreVisee(null, saisie),
    endroit: (saisie.lieu === "autre" && texte(saisie.endroit)) || null,
    type: parmi(saisie.type, TYPES_ANOMALIE, null),
    priorite: parmi(saisie.priorite, PRIORITES, null),
    description: texte(saisie.description),
    signalement: null,
    origine: CREATEURS[role].source,
    equipement: rattache,
  };
}

const nouvelle = (
  ref: string,
): Pick<
  Intervention,
  "ref" | "horsService" | "devis" | "debut" | "attente" | "fins" | "decisionsFin" | "rapport" | "suivi"
> => ({
  ref,
  horsService: false,
  devis: [],
  debut: null,
  attente: null,
  fins: [],
  decisionsFin: [],
  rapport: null,
  suivi: [],
});

/**
 * A new request's status and decisions. The manager's own request is confirmed at once; the administrator's is also
 * validated.
 */
function depart(
  T: DonneesTechnicien,
  role: RoleDepannage,
  mode: ModeCreation,
  quand: Date,
): Pick<Intervention, "statut" | "confirmation" | "validation" | "technicien"> {
  if (mode === "brouillon") {
    return { statut: BROUILLON, confirmation: null, validation: null, technicien: null };
  }
  const doffice = <C extends string>(decision: C): DecisionDemande<C> =>
    Object.freeze({ decision, motif: null, ...horodatage(quand, T[role]), auto: true });
  const administrateur = role === "administrateur";
  return {
    statut: CREATEURS[role].statut,
    confirmation: role === "technicien" ? null : doffice("Confirmée"),
    validation: administrateur ? doffice("Validée") : null,
    technicien: administrateur ? T.technicien : null,
  };
}

const EVENEMENTS = {
  brouillon: "demande-brouillon",
  enregistrer: "demande-creee",
  modifier: "demande-modifiee",
} as const;

/** The sentence kept in the history, and the one shown to the user. */
function raconter(
  i: Intervention,
  role: RoleDepannage,
  mode: ModeCreation,
): [resultat: string, message: string] {
  const { ref, statut, demande } = i;
  const { circuit } = CREATEURS[role];
  const { par } = mode === "modifier" && demande.modification ? demande.modification : demande;
  if (mode === "brouillon") {
    return [
      `Brouillon ${ref} enregistré par ${par} : non transmis, aucune décision demandée.`,
      `Brouillon ${ref} enregistré : la demande n’est transmise à personne tant qu’elle n’est pas enregistrée.`,
    ];
  }
  const priorite = texte(i.priorite).toLowerCase();
  const faits = `${lieuMin(i)}, ${texte(i.type).toLowerCase()}, priorité ${priorite}, ${compte(demande.photos.length, "photo")}`;
  return mode === "modifier"
    ? [
        `Demande ${ref} modifiée par ${par} (${faits}) : toujours en attente de confirmation du gérant.`,
        `Demande ${ref} modifiée : toujours « ${statut} » (confirmation du gérant attendue).`,
      ]
    : [
        `Demande ${ref} enregistrée par ${par} (${faits}) : ${circuit}.`,
        `Demande ${ref} enregistrée (${lieuMin(i)}, priorité ${priorite}) : statut « ${statut} » — ${circuit}.`,
      ];
}

/** Saves a request, keeps it as a draft, or changes one that the manager hasn't confirmed yet. */
export function enregistrerCreation(
  T: DonneesTechnicien,
  role: unknown,
  saisie: SaisieDepannage,
  mode: ModeCreation,
  heure?: Date | null,
  { photoObligatoire = false }: OptionsCreation = {},
): ResultatAction<{ intervention: Intervention }, ChampCreation> {
  verifier(T);
  const droit = controlerDroit({ role }, "depannage.creer");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  const par = identite(T, role);
  if (!estRole(role) || !par) return { ok: false, erreur: "Créateur inconnu : aucun dépannage enregistré." };
  if (!MODES_CREATION.includes(mode)) {
    return { ok: false, erreur: "Mode inconnu : aucun dépannage enregistré." };
  }
  const ancienne = existante(T, saisie.ref ?? "", mode, par);
  if (ancienne && "ok" in ancienne) return ancienne;
  const erreurs = erreursCreation(T, saisie, mode !== "brouillon", {
    anciennes: ancienne?.demande.photos.map(({ ref }) => ref),
    photoObligatoire,
  });
  const [premiere] = Object.values(erreurs);
  if (premiere) return { ok: false, erreurs, erreur: `${premiere} Aucun dépannage enregistré.` };

  const quand = maintenant(T, heure);
  const ecrit = contenu(saisie, role);
  const repris = signalement(ecrit.signalement);
  const photos = retenirPhotos(T, saisie.photos ?? [], "panne", ancienne?.demande.photos);
  Object.freeze(photos);
  return modifier(T, ancienne ? [ancienne] : [], () => {
    const demande: DemandeDepannage =
      mode === "modifier" && ancienne
        ? {
            ...ancienne.demande,
            // When a change removes the reported fault, the request's author becomes the person who asks.
            demandeur: repris?.par ?? (ancienne.signalement ? par : ancienne.demande.demandeur),
            source: ecrit.origine,
            photos,
            modification: Object.freeze({
              ...horodatage(quand, par),
              nombre: (ancienne.demande.modification?.nombre ?? 0) + 1,
            }),
          }
        : {
            ...horodatage(quand, par),
            instant: quand.getTime(),
            demandeur: repris?.par ?? par,
            source: ecrit.origine,
            role,
            identifiant: CREATEURS[role].identifiant,
            photos,
          };
    const i: Intervention = {
      ...(ancienne ?? nouvelle(referenceSuivante(T))),
      ...ecrit,
      demande,
      ...(mode === "modifier" && ancienne
        ? {
            statut: ancienne.statut,
            confirmation: ancienne.confirmation,
            validation: ancienne.validation,
            technicien: ancienne.technicien,
          }
        : depart(T, role, mode, quand)),
    };
    const tenue = ancienne ? Object.assign(ancienne, i) : i;
    if (!ancienne) T.interventions = [...T.interventions, tenue];
    const [resultat, message] = raconter(tenue, role, mode);
    tracer(T, quand, {
      type: EVENEMENTS[mode],
      par,
      intervention: tenue.ref,
      chambre: tenue.chambre,
      equipement: tenue.equipement,
      vers: tenue.statut,
      resultat,
    });
    return { ok: true, intervention: tenue, message };
  });
}
