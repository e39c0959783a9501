import { EQUIPEMENTS, PRIORITES, TYPES_ANOMALIE } from "../../../../commun/espaces/entretien.ts";
import { reference } from "../../../../commun/espaces/references.ts";
import { exiger, naturel, positif, references } from "../../../../commun/espaces/verification.ts";
import { possede } from "../../../../commun/lecture.ts";
import type { DonneesMenage } from "../../demo-menage/publie.ts";
import {
  CONS_MIN,
  DESC_MIN,
  OBJ_DESC_MIN,
  OBS_MIN,
  STATUT_SIGNALEMENT,
  STATUTS_OBJET,
  TON_DEMANDE,
  TYPES_EVT,
  TYPES_LIEU,
} from "./vocabulaire.ts";

const assezLong = (texte: string | null | undefined, minimum: number) =>
  (texte ?? "").trim().length >= minimum;
function verifierTaches({ taches, etats }: DonneesMenage): void {
  const nouvelle = references();
  const nouveauSignalement = references();
  const ouvertes = references();
  for (const tache of taches) {
    const { ref, chambre, etat, remise, compteRendu } = tache;
    exiger(nouvelle(ref), "tâche en double ou sans référence : ", ref);
    exiger(chambre && (etat === "Terminée" || ouvertes(chambre)), "chambre en double ou absente : ", chambre);
    if (remise) {
      exiger(
        /^RMS-DEMO-\d{3}$/.test(remise.ref) &&
          assezLong(remise.motif, 5) &&
          Array.isArray(remise.photos) &&
          remise.date &&
          remise.heure,
        "demande de la gouvernante incomplète : ",
        ref,
      );
    }
    exiger(etats.includes(etat), "état de tâche inconnu : ", ref);
    exiger(tache.zone, "zone absente : ", ref);
    exiger(!tache.fin || etat === "Terminée", "heure de fin sur une tâche non terminée : ", ref);
    const aNettoyer = etat === "À nettoyer";
    exiger(!aNettoyer || !(tache.debut || tache.fin), "tâche à nettoyer déjà commencée : ", ref);
    if (compteRendu) {
      exiger(
        compteRendu.tache === ref && compteRendu.chambre === chambre,
        "compte rendu rattaché à une autre tâche : ",
        ref,
      );
      exiger(!aNettoyer, "compte rendu sur une tâche non commencée : ", ref);
      exiger(
        compteRendu.ref &&
          compteRendu.date &&
          compteRendu.heure &&
          EQUIPEMENTS.includes(compteRendu.equipements) &&
          assezLong(compteRendu.observations, OBS_MIN),
        "compte rendu incomplet : ",
        ref,
      );
    }
    for (const signalement of tache.anomalies ?? []) {
      exiger(
        nouveauSignalement(signalement.ref),
        "signalement en double ou sans référence : ",
        signalement.ref,
      );
      exiger(
        signalement.tache === ref && signalement.chambre === chambre,
        "signalement rattaché à une autre chambre : ",
        signalement.ref,
      );
      exiger(
        TYPES_ANOMALIE.includes(signalement.type) &&
          PRIORITES.includes(signalement.priorite) &&
          assezLong(signalement.description, DESC_MIN) &&
          signalement.date &&
          signalement.heure &&
          signalement.statut === STATUT_SIGNALEMENT,
        "signalement incomplet : ",
        signalement.ref,
      );
    }
  }
}

const cree = (
  type: "compte-rendu" | "signalement" | "objet" | "demande",
  ref: string,
  suivi?: readonly unknown[],
) => ({ type, ref, changements: (suivi?.length ?? 1) - 1 });

/**
 * Checks that each event belongs to a record. Each report, found object and request must have one event for its
 * creation, and one for each change of status.
 */
function verifierHistorique({ taches, objets = [], demandes = [], historique = [] }: DonneesMenage): void {
  for (const [rang, evenement] of historique.entries()) {
    exiger(
      evenement.ref === reference("EVT-DEMO-", rang + 1),
      "historique : référence inattendue ou réécrite : ",
      evenement.ref,
    );
    exiger(
      possede(TYPES_EVT, evenement.type) &&
        evenement.date &&
        evenement.heure &&
        evenement.resultat &&
        evenement.element,
      "historique : événement incomplet : ",
      evenement.ref,
    );
  }
  const chambres = new Map(taches.map(({ ref, chambre }) => [ref, chambre]));
  const crees = [
    ...taches.flatMap(({ compteRendu }) => compteRendu ?? []).map(({ ref }) => cree("compte-rendu", ref)),
    ...taches.flatMap(({ anomalies = [] }) => anomalies).map(({ ref }) => cree("signalement", ref)),
    ...objets.map((objet) => cree("objet", objet.ref, objet.suivi)),
    ...demandes.map((demande) => cree("demande", demande.ref, demande.suivi)),
  ];
  const connus = new Set(crees.flatMap(({ type, ref }) => [`${type} ${ref}`, `${type}-statut ${ref}`]));
  const racontes = new Map<string, number>();
  for (const { ref, type, element, chambre } of historique) {
    const cle = `${type} ${element}`;
    const trouve =
      type === "tache-debut" || type === "tache-fin"
        ? chambres.has(element) && (!chambre || chambres.get(element) === chambre)
        : connus.has(cle);
    exiger(trouve, "historique : événement sans action correspondante : ", ref);
    racontes.set(cle, (racontes.get(cle) ?? 0) + 1);
  }
  for (const { type, ref } of crees) {
    exiger(racontes.get(`${type} ${ref}`) === 1, "historique : action sans événement unique : ", ref);
  }
  for (const { type, ref, changements } of crees) {
    exiger(
      (racontes.get(`${type}-statut ${ref}`) ?? 0) === changements,
      "historique : changement de statut sans événement : ",
      ref,
    );
  }
}

function verifierConsommables({
  consommables = [],
  demandes = [],
  demandesAnterieures = [],
}: DonneesMenage): void {
  const articles = new Set<string>();
  const nouveau = references();
  for (const article of consommables) {
    exiger(nouveau(article.ref), "article en double ou sans référence : ", article.ref);
    exiger(
      article.nom && article.unite && naturel(article.stock) && naturel(article.seuil),
      "article incomplet : ",
      article.ref,
    );
    exiger(
      !article.image || /^images\/articles\/[a-z0-9-]+\.svg$/.test(article.image),
      "image d’article non locale : ",
      article.ref,
    );
    articles.add(article.ref);
  }
  const completes = (lignes: readonly { article: string; quantite: number }[] | undefined) =>
    lignes?.length && lignes.every(({ article, quantite }) => articles.has(article) && positif(quantite));

  const nouvelle = references();
  for (const { ref, statut, lignes } of demandesAnterieures) {
    exiger(nouvelle(ref), "demande en double ou sans référence : ", ref);
    exiger(possede(TON_DEMANDE, statut) && completes(lignes), "demande antérieure incomplète : ", ref);
  }
  for (const demande of demandes) {
    const { ref, lignes, statut } = demande;
    exiger(nouvelle(ref), "demande en double ou sans référence : ", ref);
    exiger(
      completes(lignes) &&
        lignes[0]?.article === demande.article &&
        lignes[0].quantite === demande.quantite &&
        (statut === "En attente" || statut === "Annulée") &&
        demande.suivi?.at(-1)?.statut === statut &&
        demande.date &&
        demande.heure,
      "demande incomplète : ",
      ref,
    );
  }
}

function verifierObjets({ taches, objets = [] }: DonneesMenage): void {
  const nouveau = references();
  for (const objet of objets) {
    const { ref, lieu, statut } = objet;
    exiger(nouveau(ref), "objet en double ou sans référence : ", ref);
    exiger(
      STATUTS_OBJET.includes(statut) && lieu && TYPES_LIEU.includes(lieu.type),
      "objet incomplet : ",
      ref,
    );
    exiger(
      lieu.type !== "Chambre" || taches.some(({ chambre }) => chambre === lieu.chambre),
      "objet trouvé dans une chambre inconnue : ",
      ref,
    );
    exiger(
      assezLong(objet.description, OBJ_DESC_MIN) &&
        assezLong(objet.conservation, CONS_MIN) &&
        objet.date &&
        objet.heure,
      "objet incomplet : ",
      ref,
    );
    exiger(objet.suivi?.at(-1)?.statut === statut, "suivi d’objet incohérent : ", ref);
  }
}

/** Checks the data of the maid's day. Throws an error that names the first faulty record. */
export function verifier(M: DonneesMenage | null | undefined): asserts M is DonneesMenage {
  exiger(M && Array.isArray(M.taches) && Array.isArray(M.etats), "modèle d’entretien incomplet");
  verifierTaches(M);
  verifierHistorique(M);
  verifierConsommables(M);
  verifierObjets(M);
  const plan = window.QUORVEL_RECEPTION?.chambres;
  if (!Array.isArray(plan)) return;
  const numeros = new Set(plan.map(({ numero }) => String(numero)));
  for (const { chambre } of M.taches) {
    exiger(numeros.has(String(chambre)), "chambre inconnue du plan : ", chambre);
  }
}
