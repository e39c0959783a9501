import { somme } from "../../../../commun/argent.ts";
import { exiger, naturel, positif, references } from "../../../../commun/espaces/verification.ts";
import { possede } from "../../../../commun/lecture.ts";
import type {
  ClotureCaisse,
  ComptageCaisse,
  Decaissement,
  DonneesCaisse,
  Encaissement,
  EntreeFonds,
  IdentiteTiers,
  LigneComptage,
  SessionCaisse,
} from "../../demo-caisse/publie.ts";
import { moyenDe, sessionsDe, statutDe } from "./registre.ts";
import { ACTIVITES, ETAT_CLOTURE, PERIODES, STATUTS_COMPTAGE_ANTERIEUR } from "./vocabulaire.ts";

/** This file checks the cash desk's records, and throws at the first fault. */

const rempli = (texte: string | null | undefined): boolean => Boolean(texte?.trim());
const connu = <T>(liste: readonly T[] | undefined, valeur: T | null | undefined): boolean =>
  valeur !== null && valeur !== undefined && (liste ?? []).includes(valeur);

export function verifierPaiement(C: DonneesCaisse, paiement: Encaissement): void {
  const { ref, mode, transaction, montant, parts } = paiement;
  const moyen = moyenDe(C, mode);
  exiger(moyen, "moyen de paiement inconnu : ", ref);
  exiger(statutDe(C, paiement.statut), "statut inconnu : ", ref);
  exiger(!transaction || moyen.reference, "référence de transaction pour un moyen qui n’en a pas : ", ref);
  if (mode !== "mixte") return exiger(!parts, "répartition pour un paiement non mixte : ", ref);
  exiger(Array.isArray(parts) && parts.length >= 2, "paiement mixte sans répartition : ", ref);
  for (const part of parts) {
    const sien = moyenDe(C, part.mode);
    exiger(sien && part.mode !== "mixte", "part de paiement invalide : ", ref);
    exiger(part.montant > 0, "montant de part invalide : ", ref);
    exiger(
      !part.transaction || sien.reference,
      `référence de transaction pour une part en ${sien.libelle} : `,
      ref,
    );
  }
  exiger(somme(parts, (part) => part.montant) === montant, "répartition différente du montant : ", ref);
}

function verifierSessions(C: DonneesCaisse, sessions: readonly SessionCaisse[]): void {
  const { journee, session, etats } = C;
  exiger(etats.journee.includes(journee.etat), "état de journée inconnu : ", journee.etat);
  const suivie = sessions.find(({ id }) => id === session.id);
  exiger(suivie, "session suivie absente des sessions");
  exiger(etats.session.includes(session.etat), "état de session inconnu : ", session.etat);
  exiger(
    suivie === session ||
      (suivie.etat === session.etat &&
        suivie.fondInitial === session.fondInitial &&
        suivie.caisse === session.caisse),
    "session suivie différente de son entrée dans la liste",
  );
  const ouvertes = new Set<string>();
  for (const { id, etat, journee: sienne, fondInitial, caisse } of sessions) {
    exiger(etats.session.includes(etat), "état de session inconnu : ", etat);
    exiger(sienne === journee.id, "session rattachée à une autre journée");
    exiger(etat !== "Ouverte" || journee.etat === "Ouverte", "session ouverte dans une journée clôturée");
    exiger(
      etat === "Non ouverte" || (typeof fondInitial === "number" && fondInitial >= 0),
      "fonds initial absent : ",
      id,
    );
    if (etat !== "Ouverte") continue;
    exiger(!ouvertes.has(caisse), "deux sessions ouvertes sur la même caisse : ", caisse);
    ouvertes.add(caisse);
  }
}

function verifierCloture({ id, etat, cloture }: SessionCaisse): void {
  exiger(
    etat !== "En attente de validation" || cloture?.statut === "En attente de validation",
    "session en attente de validation sans clôture soumise : ",
    id,
  );
  if (!cloture) return;
  const { statut, soumission, recap, decision } = cloture;
  exiger(possede(ETAT_CLOTURE, statut), "statut de clôture inconnu : ", id);
  exiger(ETAT_CLOTURE[statut] === etat, "clôture incohérente avec l’état de la session : ", id);
  exiger(
    soumission && recap && (recap.ecart === 0 || rempli(recap.justification)),
    "clôture incomplète : ",
    id,
  );
  exiger(statut === "En attente de validation" || decision, "clôture sans décision : ", id);
  exiger(statut !== "Rejetée" || rempli(decision?.motif), "rejet sans motif : ", id);
}

/** Checks the countings and closings, replaced ones included: no two may have the same reference. */
function verifierTraces(C: DonneesCaisse, sessions: readonly SessionCaisse[]): void {
  const nouvelle = references();
  const tracer = (trace: ComptageCaisse | ClotureCaisse | null | undefined, genre: string) =>
    exiger(!trace?.ref || nouvelle(trace.ref), `${genre} en double : `, trace?.ref);
  for (const comptage of C.comptagesAnterieurs ?? []) {
    exiger(
      comptage.lignes?.length > 0 && STATUTS_COMPTAGE_ANTERIEUR.includes(comptage.statut),
      "comptage antérieur incohérent : ",
      comptage.ref || "?",
    );
    tracer(comptage, "comptage");
  }
  tracer(C.comptage, "comptage");
  for (const { id, cloturesAnterieures = [], cloture } of sessions) {
    for (const ancienne of cloturesAnterieures) {
      exiger(
        ancienne.statut === "Rejetée" && rempli(ancienne.decision?.motif),
        "clôture antérieure incohérente : ",
        id,
      );
      tracer(ancienne, "clôture");
    }
    tracer(cloture, "clôture");
  }
}

function verifierComptage({ comptage }: DonneesCaisse): void {
  if (!comptage) return;
  const { lignes, totalCompte, totalTheorique, ecart, justification } = comptage;
  exiger(Array.isArray(lignes) && lignes.length > 0, "comptage sans lignes");
  const total = (champ: keyof Omit<LigneComptage, "mode">) => somme(lignes, (ligne) => ligne[champ]);
  exiger(
    total("compte") === totalCompte &&
      total("theorique") === totalTheorique &&
      totalCompte - totalTheorique === ecart,
    "comptage incohérent",
  );
  exiger(ecart === 0 || rempli(justification), "écart de comptage sans justification");
}

function verifierPaiements(C: DonneesCaisse, connues: ReadonlySet<string>): void {
  const vues = new Set<string>();
  for (const paiement of C.encaissements) {
    const { ref, session, montant } = paiement;
    exiger(!vues.has(ref), "encaissement en double : ", ref);
    vues.add(ref);
    if (C.moyens?.length && C.statuts?.length) verifierPaiement(C, paiement);
    exiger(connues.has(session), "encaissement rattaché à une session inconnue : ", ref);
    exiger(montant > 0, "montant invalide : ", ref);
  }
}

function verifierAnterieures(C: DonneesCaisse, connues: Set<string>): void {
  for (const ancienne of C.sessionsAnterieures ?? []) {
    const { id, etat, date, caissier, caisse, ouverture, fermeture, programme, equipe } = ancienne;
    exiger(!connues.has(id), "caisse en double : ", id);
    connues.add(id);
    exiger(
      etat === "Clôturée" &&
        typeof date === "number" &&
        date < 0 &&
        caissier &&
        caisse &&
        ouverture &&
        fermeture &&
        connu(C.programmes, programme) &&
        connu(C.equipes, equipe),
      "caisse antérieure incohérente : ",
      id,
    );
  }
}

const tiersValide = ({ listesPC }: DonneesCaisse, tiers: IdentiteTiers | null | undefined): boolean =>
  !tiers || (connu(listesPC?.typesPiece, tiers.typePiece) && Boolean(tiers.numPiece && tiers.nom));

const decaissementValide = (C: DonneesCaisse, depense: Decaissement): boolean =>
  connu(C.listesPC?.caisses, depense.caisse) &&
  connu(C.listesPC?.sources, depense.source) &&
  connu(C.listesPC?.modesPaiement, depense.mode) &&
  positif(depense.journal ?? 0) &&
  Boolean(depense.ordonnateur) &&
  tiersValide(C, depense.beneficiaire) &&
  (depense.activite === "Restaurant") === (depense.caisse === "BANQUE RESTAURANT");

const entreeValide = (C: DonneesCaisse, entree: EntreeFonds): boolean =>
  positif(entree.montant) &&
  connu(C.listesPC?.caisses, entree.caisse) &&
  connu(C.listesPC?.modesReception, entree.mode) &&
  Boolean(entree.provenance && entree.ordonnateur) &&
  tiersValide(C, entree.mandataire);

function verifierOperations(C: DonneesCaisse, connues: ReadonlySet<string>): void {
  const nouvelle = references();
  function parcourir<T extends { ref: string; session: string }>(
    liste: readonly T[] | undefined,
    genre: string,
    verifier: (operation: T) => void,
  ): void {
    for (const operation of liste ?? []) {
      const { ref, session } = operation;
      exiger(nouvelle(ref), `${genre} sans référence ou en double : `, ref || "?");
      exiger(connues.has(session), `${genre} rattachée à une caisse inconnue : `, ref);
      verifier(operation);
    }
  }
  parcourir(C.prestations, "prestation", ({ ref, periode, duree, pu, remise }) =>
    exiger(
      possede(PERIODES, periode) && positif(duree) && positif(pu) && naturel(remise) && remise <= duree * pu,
      "prestation incohérente : ",
      ref,
    ),
  );
  for (const liste of [C.ventes, C.commandes]) {
    parcourir(liste, "vente", ({ ref, montant, remise }) =>
      exiger(positif(montant) && naturel(remise) && remise <= montant, "vente incohérente : ", ref),
    );
  }
  parcourir(C.depenses, "dépense", (depense) => {
    const { ref, activite, montant, caisse } = depense;
    exiger(ACTIVITES.includes(activite) && positif(montant), "dépense incohérente : ", ref);
    exiger(caisse === undefined || decaissementValide(C, depense), "décaissement incohérent : ", ref);
  });
  parcourir(C.entreesFonds, "encaissement", (entree) =>
    exiger(entreeValide(C, entree), "encaissement incohérent : ", entree.ref),
  );
}

export function verifier(C: DonneesCaisse | null | undefined): asserts C is DonneesCaisse {
  exiger(C?.journee && C.session && C.etats && Array.isArray(C.encaissements), "modèle de caisse incomplet");
  const sessions = sessionsDe(C);
  verifierSessions(C, sessions);
  sessions.forEach(verifierCloture);
  verifierTraces(C, sessions);
  verifierComptage(C);
  const connues = new Set(sessions.map(({ id }) => id));
  verifierPaiements(C, connues);
  exiger(
    sessions.filter(({ etat }) => etat === "Ouverte").length <= 1,
    "plusieurs caisses ouvertes dans l’établissement",
  );
  for (const { id, etat, programme, equipe } of sessions) {
    if (etat === "Non ouverte") continue;
    exiger(programme === undefined || connu(C.programmes, programme), "programme inconnu : ", id);
    exiger(equipe === undefined || connu(C.equipes, equipe), "équipe inconnue : ", id);
  }
  verifierAnterieures(C, connues);
  verifierOperations(C, connues);
}
