import { el, phrase } from "../../../commun/elements.ts";
import { TRAITEMENTS, type Traitement } from "../../../commun/espaces/ravitaillement.ts";
import type { ResultatAction } from "../../../commun/espaces/resultat.ts";
import { type GroupeChamp, groupeChamp } from "../../../commun/formulaires/champ.ts";
import { INSECABLE } from "../../../commun/typographie.ts";
import { roleActeur } from "../../../systeme/demo/cadre/acces.ts";
import { executerOperation } from "../../../systeme/demo/cadre/executer.ts";
import { refuserConsultation } from "../../../systeme/demo/cadre/refus.ts";
import { etat } from "../../../systeme/demo/etat.ts";
import { boiteDialogue, corpsDialogue, ouvrir } from "../../../systeme/demo/fenetres/dialogue.ts";
import type {} from "../demo-stock/publie.ts";
import type {} from "../tableau-stock/publie.ts";

interface Etape {
  question: string;
  /** What the storekeeper has to say. */
  champ?: GroupeChamp<HTMLInputElement | HTMLTextAreaElement>;
  /** Does it, and tells what it did. */
  operer: () => ResultatAction<{ retour: string }>;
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

/** What each step asks, and what it does once confirmed. */
function preparer(ref: string, traitement: Traitement): Etape & { auteur: string } {
  const { QUORVEL_STOCK: S, QUORVEL_TABLEAU_STOCK: stock } = window;
  const demande = S?.transferts.find((une) => une.ref === ref);
  const article = S && stock?.article(S, demande?.lignes[0]?.[0] ?? "");
  if (!S || !stock || !demande || !article) throw new Error(`demande introuvable : ${ref}`);
  const { nom, unite } = article;
  const attendue = stock.reliquat(demande);
  const acteur = { role: roleActeur() };
  const auteur = S.gestionnaire || "GESTIONNAIRE DÉMO";

  switch (traitement) {
    case "en-cours":
      return {
        auteur,
        question: `Prendre en charge la demande ${ref} (${nom}, ${attendue} ${unite}) ? Elle passera « En cours ». Le stock n’est pas modifié.`,
        operer: () => {
          const resultat = stock.passerEnCours(S, ref, null, acteur);
          return resultat.ok ? { ok: true, retour: `Demande ${ref} en cours.` } : resultat;
        },
      };
    case "reception": {
      const champ = champQuantite(attendue, unite);
      return {
        auteur,
        question: `Enregistrer la quantité réellement reçue pour ${ref} (${nom}) : reliquat ${attendue} ${unite}. Un mouvement d’entrée sera créé et le stock augmenté de cette quantité.`,
        champ,
        operer: () => {
          const resultat = stock.recevoirDemande(S, ref, champ.controle.value, null, acteur);
          if (!resultat.ok) return resultat;
          const { mouvement, reliquat } = resultat;
          const reste =
            reliquat > 0 ? `reliquat ${reliquat} ${unite} à recevoir.` : "demande reçue en totalité.";
          return {
            ok: true,
            retour: `Réception de ${mouvement.quantite} ${unite} enregistrée pour ${ref} (mouvement ${mouvement.ref}) : ${reste}`,
          };
        },
      };
    }
    case "annulation": {
      const champ = champMotif();
      return {
        auteur,
        question: `Annuler la demande ${ref} (${nom}) ? Le reliquat (${attendue} ${unite}) ne sera plus attendu ; les quantités déjà reçues restent en stock.`,
        champ,
        operer: () => {
          const resultat = stock.annulerDemande(S, ref, champ.controle.value, null, acteur);
          return resultat.ok
            ? { ok: true, retour: `Demande ${ref} annulée (motif : ${resultat.transfert.motif}).` }
            : resultat;
        },
      };
    }
  }
}

/** The storekeeper takes a request in charge, records what came in, or gives it up. */
export function traiterDemandeStock({ ref }: { ref: string }, traitement: Traitement): void {
  const titre = TRAITEMENTS[traitement];
  if (etat.consultationCourante) return refuserConsultation(titre);
  const { question, champ, operer, auteur } = preparer(ref, traitement);
  const confirmer = () =>
    executerOperation(titre, () => {
      etat.retourStock = null;
      const resultat = operer();
      if (resultat.ok) etat.retourStock = `${resultat.retour} Modification locale de démonstration.`;
      return resultat;
    });
  const note = `Démonstration : opération locale en mémoire, au nom de ${auteur} ; rien n’est transmis.`;
  ouvrir(
    boiteDialogue(
      "confirmation",
      `${titre}${INSECABLE}?`,
      [
        ...corpsDialogue(question),
        ...(champ ? [champ.groupe] : []),
        el("p", "dialogue-note", ...phrase(note)),
      ],
      [
        { texte: "Annuler", classe: "bouton secondaire" },
        { texte: "Confirmer", action: confirmer },
      ],
    ),
  );
  champ?.controle.focus();
}
