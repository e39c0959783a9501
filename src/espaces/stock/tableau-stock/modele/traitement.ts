import { heureMinutes, jourIso } from "../../../../commun/dates.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { CodeOperation } from "../../../../commun/espaces/droits.ts";
import { aDemander } from "../../../../commun/espaces/ravitaillement.ts";
import { prochaineRef } from "../../../../commun/espaces/references.ts";
import type { Echec, OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import type {
  DemandeRavitaillement,
  DonneesStock,
  EtapeDemande,
  MouvementStock,
} from "../../demo-stock/publie.ts";
import { article, etat } from "./articles.ts";
import { demandeActive, reliquat, suivie } from "./demandes.ts";
import { verifier } from "./verifier.ts";
import { gestionnaire, MOTIF_MIN } from "./vocabulaire.ts";

/** Time of an operation; null or absent: now. */
type Moment = Date | null | undefined;

type Resultat<Change = object> = ResultatAction<{ transfert: DemandeRavitaillement } & Change>;

const echec = (erreur: string, champ?: "quantite" | "motif"): Echec => ({
  ok: false,
  erreur,
  ...(champ && { champ }),
});

const horodater = (moment: Moment) => {
  const date = moment ?? new Date();
  return { date: jourIso(date), heure: heureMinutes(date) };
};

/** Creates a supply request for an article that runs short. */
export function demanderRavitaillement(
  S: DonneesStock,
  ref: string,
  maintenant?: Moment,
  options?: OptionsAction,
): Resultat {
  verifier(S);
  const droit = controlerDroit(options, "stock.demander-ravitaillement");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  const trouve = article(S, ref);
  if (!trouve) return echec("Article inconnu : aucune demande créée.");
  if (etat(trouve) === "Disponible") {
    return echec(`Stock suffisant pour ${trouve.nom} : aucune demande nécessaire.`);
  }
  const active = demandeActive(S, trouve);
  if (active) {
    const ou = active.etat === "En cours" ? "en cours" : "en attente";
    return echec(`Une demande est déjà ${ou} pour ${trouve.nom} (${active.ref}) : aucune nouvelle demande.`);
  }
  const quantite = aDemander(trouve);
  const { date, heure } = horodater(maintenant);
  const role = droit.role === "gerant" ? "gerant" : "gestionnaire";
  const par = (role === "gerant" && droit.identite) || gestionnaire(S);
  const transfert: DemandeRavitaillement = {
    ref: prochaineRef(S.transferts, "DEMO-T-", 4),
    type: "Ravitaillement",
    origine: "Fournisseur",
    destination: trouve.emplacement,
    lignes: [[trouve.ref, quantite]],
    etat: "En attente",
    heure,
    alerte: true,
    date,
    par,
    role,
    service: trouve.service,
    recu: 0,
    historique: [{ date, heure, par, role, action: "Création", vers: "En attente", quantite }],
  };
  S.transferts.push(transfert);
  verifier(S);
  return { ok: true, transfert };
}

/** Finds a request that the user has the right to process; else returns the error. */
function aTraiter(
  S: DonneesStock,
  ref: string,
  code: CodeOperation,
  options: OptionsAction | undefined,
): DemandeRavitaillement | Echec {
  verifier(S);
  const demande = S.transferts.find((une) => une.ref === ref);
  if (!demande || !suivie(demande)) {
    return { ...echec("Demande de ravitaillement introuvable : aucune modification."), refus: false };
  }
  const droit = controlerDroit(options, code);
  return droit.ok ? demande : { ok: false, refus: true, erreur: droit.erreur };
}

const impossible = ({ ref, etat }: DemandeRavitaillement, quoi: string): Echec =>
  echec(`La demande ${ref} est « ${etat} » : ${quoi} Aucune modification.`);

/** Changes the state of a request, and adds this step to its history. */
function avancer(
  S: DonneesStock,
  demande: DemandeRavitaillement,
  maintenant: Moment,
  etape: Pick<EtapeDemande, "action" | "vers"> & Partial<EtapeDemande>,
): void {
  const { etat: de } = demande;
  demande.etat = etape.vers;
  demande.historique.push({
    ...horodater(maintenant),
    par: gestionnaire(S),
    role: "gestionnaire",
    de,
    ...etape,
  });
  verifier(S);
}

export function passerEnCours(
  S: DonneesStock,
  ref: string,
  maintenant?: Moment,
  options?: OptionsAction,
): Resultat {
  const transfert = aTraiter(S, ref, "stock.prendre-en-charge", options);
  if ("ok" in transfert) return transfert;
  if (transfert.etat !== "En attente") return impossible(transfert, "passage « En cours » impossible.");
  avancer(S, transfert, maintenant, { action: "Prise en charge", vers: "En cours" });
  return { ok: true, transfert };
}

/** Records a delivery, whole or in part. Nothing else changes a quantity in stock. */
export function recevoirDemande(
  S: DonneesStock,
  ref: string,
  quantite: number | string | null,
  maintenant?: Moment,
  options?: OptionsAction,
): Resultat<{ mouvement: MouvementStock; reliquat: number }> {
  const transfert = aTraiter(S, ref, "stock.receptionner", options);
  if ("ok" in transfert) return transfert;
  if (transfert.etat !== "En cours") {
    return impossible(transfert, "réception impossible (passez-la d’abord « En cours »).");
  }
  const attendue = reliquat(transfert);
  const recue = Number(quantite);
  if (!Number.isInteger(recue) || recue < 1 || recue > attendue) {
    return echec(
      `Quantité reçue : nombre entier de 1 à ${attendue} (reliquat). Aucune modification.`,
      "quantite",
    );
  }
  const [[refArticle] = [""]] = transfert.lignes;
  const recu = article(S, refArticle);
  if (!recu) throw new Error(`article inconnu : ${refArticle}`);
  const par = gestionnaire(S);
  const mouvement: MouvementStock = {
    ref: prochaineRef(S.mouvements, "MVT-DEMO-"),
    heure: horodater(maintenant).heure,
    type: "Entrée",
    article: refArticle,
    quantite: recue,
    detail: `Réception ${ref} (${par})`,
    demande: ref,
    par,
  };
  S.mouvements.push(mouvement);
  recu.stock += recue;
  transfert.recu += recue;
  const reste = attendue - recue;
  avancer(S, transfert, maintenant, {
    ...(reste === 0
      ? { action: "Réception", vers: "Reçue" }
      : { action: "Réception partielle", vers: "En cours" }),
    quantite: recue,
    mouvement: mouvement.ref,
    reliquat: reste,
  });
  return { ok: true, transfert, mouvement, reliquat: reste };
}

/** Cancels what is still expected. Quantities already received stay in stock. */
export function annulerDemande(
  S: DonneesStock,
  ref: string,
  raison: string | null | undefined,
  maintenant?: Moment,
  options?: OptionsAction,
): Resultat {
  const transfert = aTraiter(S, ref, "stock.annuler-demande", options);
  if ("ok" in transfert) return transfert;
  if (transfert.etat !== "En attente" && transfert.etat !== "En cours") {
    return impossible(transfert, "annulation impossible.");
  }
  const motif = String(raison ?? "").trim();
  if (motif.length < MOTIF_MIN) {
    return echec(
      `Motif obligatoire pour annuler la demande : ${MOTIF_MIN} caractères au moins. Aucune modification.`,
      "motif",
    );
  }
  const reliquatAnnule = reliquat(transfert);
  transfert.motif = motif;
  avancer(S, transfert, maintenant, { action: "Annulation", vers: "Annulée", motif, reliquatAnnule });
  return { ok: true, transfert };
}
