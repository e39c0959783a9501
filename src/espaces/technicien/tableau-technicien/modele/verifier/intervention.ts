import { exiger } from "../../../../../commun/espaces/verification.ts";
import type { Signalement } from "../../../../menage/demo-menage/publie.ts";
import type { DonneesTechnicien, Intervention } from "../../../demo-technicien/publie.ts";
import { ACTIONS } from "../actions.ts";
import { erreursRapport } from "../champs-rapport.ts";
import { ORIGINE_SIGNALEMENT } from "../createurs.ts";
import { PHOTOS_MAX, texteValide } from "../limites.ts";
import { estMoment, horodatageValide, jalons } from "../moments.ts";
import { photoValide } from "../photos.ts";
import { chambre, identite, menage, ROLES } from "../registre.ts";
import * as S from "../statuts.ts";
import { texte } from "../textes.ts";
import { verifierDevis } from "./devis.ts";

/** Known reported faults, and the references met so far: no two repairs may share a reference. */
interface Vus {
  signalements: ReadonlyMap<string, Signalement>;
  /** Functions that return whether a reference is new, and remember it. */
  repris: (ref: string) => boolean;
  rapports: (ref: string) => boolean;
  photos: (ref: string) => boolean;
}

function verifierDemande(T: DonneesTechnicien, i: Intervention, vus: Vus): void {
  const { ref, demande, chambre: numero, endroit } = i;
  exiger(T.statuts.includes(i.statut), "statut de dépannage inconnu : ", ref);
  exiger(
    demande &&
      ROLES.some((role) => demande.role === role && demande.par === identite(T, role)) &&
      estMoment(demande),
    "demande incomplète ou créateur inconnu : ",
    ref,
  );
  exiger(
    Array.isArray(demande.photos) && demande.photos.length <= PHOTOS_MAX,
    "photos de la panne invalides : ",
    ref,
  );
  exiger(
    demande.photos.every((photo) => photoValide(photo, "panne") && vus.photos(photo.ref)),
    "photo de la panne invalide ou en double : ",
    ref,
  );
  exiger(!(numero && endroit), "lieu double (chambre et endroit) : ", ref);
  exiger(!numero || chambre(numero), "chambre inconnue du plan de la réception : ", ref);
  exiger(!endroit || texteValide("endroit", endroit), "endroit invalide : ", ref);
}

/** A draft was sent to nobody, so it has no decision, quote or works. Its fields may be empty. */
function verifierBrouillon(i: Intervention, vus: Vus): void {
  const { ref, type, priorite, signalement } = i;
  const suites = [i.confirmation, i.validation, i.technicien, i.debut, i.attente, i.rapport, i.horsService];
  exiger(
    !suites.some(Boolean) && [i.devis, i.fins, i.decisionsFin, i.suivi].every((liste) => liste?.length === 0),
    "brouillon incohérent : ",
    ref,
  );
  const { TYPES_ANOMALIE, PRIORITES } = menage();
  exiger(
    (!type || TYPES_ANOMALIE.includes(type)) && (!priorite || PRIORITES.includes(priorite)),
    "brouillon invalide : ",
    ref,
  );
  exiger(
    !signalement || (vus.signalements.has(signalement) && vus.repris(signalement)),
    "signalement du brouillon invalide : ",
    ref,
  );
}

function verifierConfirmation(T: DonneesTechnicien, i: Intervention): void {
  const { ref, statut, demande, confirmation, validation } = i;
  if (statut === S.A_CONFIRMER) return exiger(!confirmation && !validation, "demande déjà décidée : ", ref);
  const refus = confirmation?.decision === "Refusée";
  exiger(
    confirmation &&
      horodatageValide(confirmation, confirmation.auto ? demande.par : T.gerant) &&
      !(confirmation.auto && demande.role === "technicien") &&
      (refus
        ? statut === S.REFUSEE && texteValide("motif", confirmation.motif) && !confirmation.auto
        : confirmation.decision === "Confirmée" && confirmation.motif === null),
    "confirmation de la demande incohérente : ",
    ref,
  );
}

function verifierValidation(T: DonneesTechnicien, i: Intervention): void {
  const { ref, statut, demande, confirmation, validation } = i;
  const refuseeAvant = statut === S.REFUSEE && confirmation?.decision === "Refusée";
  if (statut === S.A_CONFIRMER || statut === S.A_VALIDER || refuseeAvant) {
    return exiger(!validation, "demande déjà validée : ", ref);
  }
  exiger(
    validation &&
      horodatageValide(validation, T.administrateur) &&
      !(validation.auto && demande.role !== "administrateur") &&
      (statut === S.REFUSEE
        ? validation.decision === "Refusée" && texteValide("motif", validation.motif)
        : validation.decision === "Validée" && validation.motif === null),
    "validation de la demande incohérente : ",
    ref,
  );
}

/** A refusal must have a reason; an agreement must not have any. */
const motifCoherent = (refusee: boolean, motif: string | null) =>
  refusee ? texteValide("motif", motif) : motif === null;

function verifierTravaux(T: DonneesTechnicien, i: Intervention, vus: Vus): void {
  const { ref, statut, fins, decisionsFin } = i;
  const demarre = S.DEMARRES.includes(statut);
  exiger(
    demarre ? horodatageValide(i.debut, T.technicien) : i.debut === null,
    "démarrage des travaux incohérent : ",
    ref,
  );
  exiger(
    statut === S.ATTENTE ? texteValide("motif", i.attente?.motif) : i.attente === null,
    "motif de mise en attente incohérent : ",
    ref,
  );
  exiger(Array.isArray(fins) && Array.isArray(decisionsFin), "fin des travaux absente : ", ref);
  for (const fin of fins) {
    exiger(
      horodatageValide(fin, T.technicien) &&
        texteValide("resume", fin.resume) &&
        Array.isArray(fin.photos) &&
        fin.photos.length > 0 &&
        fin.photos.length <= PHOTOS_MAX,
      "déclaration de fin incomplète : ",
      ref,
    );
    exiger(
      fin.photos.every((photo) => photoValide(photo, "fin") && vus.photos(photo.ref)),
      "photo de fin invalide ou en double : ",
      ref,
    );
  }
  for (const [rang, decision] of decisionsFin.entries()) {
    const refusee = decision.decision === "Refusée";
    exiger(
      horodatageValide(decision, T.gerant) &&
        (refusee || decision.decision === "Confirmée") &&
        motifCoherent(refusee, decision.motif),
      "décision de fin incohérente : ",
      ref,
    );
    exiger(refusee || rang === decisionsFin.length - 1, "décision de fin antérieure non refusée : ", ref);
  }
  exiger(finsCoherentes(i, demarre), "fin des travaux incohérente avec le statut : ", ref);
}

function finsCoherentes({ statut, fins, decisionsFin }: Intervention, demarre: boolean): boolean {
  if (!demarre) return fins.length === 0 && decisionsFin.length === 0;
  if (statut === S.TERMINE_TECH) return fins.length === decisionsFin.length + 1;
  const derniere = decisionsFin.at(-1)?.decision;
  if (fins.length !== decisionsFin.length) return false;
  if (statut === S.CLOTURE) return derniere === "Confirmée";
  return derniere === "Refusée" || (derniere === undefined && statut !== S.CLOTURE_REFUSEE);
}

function verifierRapport(
  T: DonneesTechnicien,
  { ref, chambre: numero, statut, rapport }: Intervention,
  vus: Vus,
) {
  if (rapport === null || rapport === undefined) return;
  exiger(rapport, "rapport invalide : ", ref);
  exiger(
    vus.rapports(rapport.ref) && /^RAP-DEMO-\d{3}$/.test(rapport.ref),
    "rapport en double ou sans référence : ",
    ref,
  );
  exiger(
    rapport.intervention === ref && rapport.chambre === numero,
    "rapport rattaché à un autre dépannage : ",
    rapport.ref,
  );
  exiger(S.DEMARRES.includes(statut), "rapport sur un dépannage non démarré : ", ref);
  exiger(
    Object.keys(erreursRapport(rapport)).length === 0 && rapport.par === T.technicien,
    "rapport incomplet ou invalide : ",
    rapport.ref,
  );
}

function verifierSuivi(T: DonneesTechnicien, { ref, statut, suivi }: Intervention): void {
  exiger(Array.isArray(suivi), "suivi absent : ", ref);
  for (const [rang, etape] of suivi.entries()) {
    exiger(rang === 0 || suivi[rang - 1]?.vers === etape.de, "suivi discontinu : ", ref);
    const action = Object.entries(ACTIONS).find(([cle]) => cle === etape.action)?.[1];
    exiger(
      action?.de === etape.de && action.vers === etape.vers && T.transitions[etape.de].includes(etape.vers),
      "changement de statut interdit dans le suivi : ",
      ref,
    );
    exiger(
      etape.date && etape.heure && etape.par === identite(T, action.role),
      "changement de statut incomplet : ",
      ref,
    );
  }
  const dernier = suivi.at(-1);
  exiger(!dernier || dernier.vers === statut, "statut différent du dernier changement : ", ref);
}

function verifierChronologie(i: Intervention): void {
  let precedent = "";
  for (const [libelle, { date, heure }] of jalons(i)) {
    const moment = `${date} ${heure}`;
    exiger(moment >= precedent, `chronologie incohérente (${libelle}) : `, i.ref);
    precedent = moment;
  }
}

function verifierSignalement(i: Intervention, vus: Vus): void {
  const { ref, signalement } = i;
  exiger(
    (i.origine === ORIGINE_SIGNALEMENT) === Boolean(signalement),
    "origine incohérente avec le signalement : ",
    ref,
  );
  if (!signalement) return;
  const source = vus.signalements.get(signalement);
  exiger(source, "signalement inconnu : ", ref);
  exiger(vus.repris(signalement), "signalement converti deux fois : ", signalement);
  exiger(
    i.chambre === source.chambre &&
      i.type === source.type &&
      i.priorite === source.priorite &&
      i.description === source.description,
    "informations du signalement non conservées : ",
    ref,
  );
}

export function verifierIntervention(T: DonneesTechnicien, i: Intervention, vus: Vus): void {
  const { ref, statut, demande, type, priorite } = i;
  verifierDemande(T, i, vus);
  if (statut === S.BROUILLON) return verifierBrouillon(i, vus);
  const { TYPES_ANOMALIE, PRIORITES } = menage();
  exiger(
    type &&
      TYPES_ANOMALIE.includes(type) &&
      priorite &&
      PRIORITES.includes(priorite) &&
      texte(i.description) &&
      i.origine &&
      (i.chambre || i.endroit),
    "dépannage incomplet : ",
    ref,
  );
  exiger(texte(demande.source), "demande incomplète : ", ref);
  verifierConfirmation(T, i);
  verifierValidation(T, i);
  exiger(
    i.technicien === (S.SANS_TECHNICIEN.includes(statut) ? null : T.technicien),
    "technicien incohérent avec le statut : ",
    ref,
  );
  verifierDevis(T, i, vus.photos);
  verifierTravaux(T, i, vus);
  exiger(
    !i.horsService ||
      T.misesHorsService?.some((periode) => periode.intervention === ref && periode.chambre === i.chambre),
    "chambre hors service incohérente : ",
    ref,
  );
  verifierRapport(T, i, vus);
  verifierSuivi(T, i);
  verifierChronologie(i);
  verifierSignalement(i, vus);
}
