import { el } from "../../../commun/elements.ts";
import { TRAITEMENTS, type Traitement } from "../../../commun/espaces/ravitaillement.ts";
import type { ResultatAction } from "../../../commun/espaces/resultat.ts";
import { type GroupeChamp, groupeChamp } from "../../../commun/formulaires/champ.ts";
import { INSECABLE, qte } from "../../../commun/typographie.ts";
import { roleActeur } from "../../../systeme/demo/cadre/acces.ts";
import { executerOperation } from "../../../systeme/demo/cadre/executer.ts";
import { refuserConsultation } from "../../../systeme/demo/cadre/refus.ts";
import { etat } from "../../../systeme/demo/etat.ts";
import {
  boiteDialogue,
  corpsDialogue,
  noteDialogue,
  ouvrir,
} from "../../../systeme/demo/fenetres/dialogue.ts";
import type { ArticleStock, DonneesStock } from "../demo-stock/publie.ts";
import type {} from "../tableau-stock/publie.ts";

interface Dossier {
  S: DonneesStock;
  regles: NonNullable<Window["QUORVEL_TABLEAU_STOCK"]>;
  ref: string;
  article: ArticleStock;
  /** Quantity still to be received. */
  attendue: number;
}

/** A step in the processing of a request. */
interface Etape {
  question: string;
  /** Field that the storekeeper fills in: the quantity received, or the reason to cancel. */
  champ?: GroupeChamp<HTMLInputElement | HTMLTextAreaElement>;
  /** Runs the step once confirmed; the result's message says what was done. */
  operer: () => ResultatAction;
}

function champQuantite(attendue: number, unite: string): GroupeChamp<HTMLInputElement> {
  const champ = el("input");
  champ.type = "number";
  champ.inputMode = "numeric";
  champ.min = "1";
  champ.max = String(attendue);
  champ.step = "1";
  champ.value = String(attendue);
  return groupeChamp(champ, { id: "stock-reception-quantite", libelle: `Quantité reçue (${unite})` });
}

function champMotif(): GroupeChamp<HTMLTextAreaElement> {
  const champ = el("textarea");
  champ.rows = 3;
  return groupeChamp(champ, { id: "stock-annulation-motif", libelle: "Motif (obligatoire)" });
}

const acteur = () => ({ role: roleActeur() });

const fait = (texte: string): ResultatAction => ({
  ok: true,
  message: `${texte} Modification locale de démonstration.`,
});

function priseEnCharge({ S, regles, ref, article: { nom, unite }, attendue }: Dossier): Etape {
  return {
    question: `Prendre en charge la demande ${ref} (${nom}, ${qte(attendue, unite)}) ? Elle passera « En cours ». Le stock n’est pas modifié.`,
    operer: () => {
      const resultat = regles.passerEnCours(S, ref, null, acteur());
      return resultat.ok ? fait(`Demande ${ref} en cours.`) : resultat;
    },
  };
}

function reception({ S, regles, ref, article: { nom, unite }, attendue }: Dossier): Etape {
  const champ = champQuantite(attendue, unite);
  return {
    question: `Enregistrer la quantité réellement reçue pour ${ref} (${nom}) : reliquat ${qte(attendue, unite)}. Un mouvement d’entrée sera créé et le stock augmenté de cette quantité.`,
    champ,
    operer: () => {
      const resultat = regles.recevoirDemande(S, ref, champ.controle.value, null, acteur());
      if (!resultat.ok) return resultat;
      const { mouvement, reliquat } = resultat;
      const recue = `Réception de ${qte(mouvement.quantite, unite)} enregistrée pour ${ref} (mouvement ${mouvement.ref})`;
      const reste =
        reliquat > 0 ? `reliquat ${qte(reliquat, unite)} à recevoir` : "demande reçue en totalité";
      return fait(`${recue} : ${reste}.`);
    },
  };
}

function annulation({ S, regles, ref, article: { nom, unite }, attendue }: Dossier): Etape {
  const champ = champMotif();
  return {
    question: `Annuler la demande ${ref} (${nom}) ? Le reliquat (${qte(attendue, unite)}) ne sera plus attendu ; les quantités déjà reçues restent en stock.`,
    champ,
    operer: () => {
      const resultat = regles.annulerDemande(S, ref, champ.controle.value, null, acteur());
      return resultat.ok ? fait(`Demande ${ref} annulée (motif : ${resultat.transfert.motif}).`) : resultat;
    },
  };
}

const ETAPES: Readonly<Record<Traitement, (dossier: Dossier) => Etape>> = {
  "en-cours": priseEnCharge,
  reception,
  annulation,
};

function trouver(ref: string): Dossier {
  const { QUORVEL_STOCK: S, QUORVEL_TABLEAU_STOCK: regles } = window;
  const demande = S?.transferts.find((une) => une.ref === ref);
  const article = S && regles?.article(S, demande?.lignes[0]?.[0] ?? "");
  if (!S || !regles || !demande || !article) throw new Error(`demande introuvable : ${ref}`);
  return { S, regles, ref, article, attendue: regles.reliquat(demande) };
}

/** Asks to confirm, then takes a request in charge, records what was received, or cancels the request. */
export function traiterDemandeStock({ ref }: { ref: string }, traitement: Traitement): void {
  const titre = TRAITEMENTS[traitement];
  if (etat.consultationCourante) return refuserConsultation(titre);
  const dossier = trouver(ref);
  const { question, champ, operer } = ETAPES[traitement](dossier);
  const confirmer = () =>
    executerOperation(titre, () => {
      const resultat = operer();
      etat.retourStock.noter(resultat);
      return resultat;
    });
  const auteur = dossier.S.gestionnaire || "GESTIONNAIRE DÉMO";
  const note = `Démonstration : opération locale en mémoire, au nom de ${auteur} ; rien n’est transmis.`;
  ouvrir(
    boiteDialogue(
      "confirmation",
      `${titre}${INSECABLE}?`,
      [...corpsDialogue(question), ...(champ ? [champ.groupe] : []), noteDialogue(note)],
      [
        { texte: "Annuler", classe: "bouton secondaire" },
        { texte: "Confirmer", action: confirmer },
      ],
    ),
  );
  champ?.controle.focus();
}
