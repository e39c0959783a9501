import type { ElementListe } from "../../../commun/espaces/catalogue.ts";
import type {} from "../../../espaces/menage/demo-menage/publie.ts";
import type {} from "../../../espaces/menage/tableau-menage/publie.ts";
import { roleActeur } from "../cadre/acces.ts";
import { adresseCourante } from "../cadre/adresses.ts";
import { executerOperation } from "../cadre/executer.ts";
import { recommencer } from "../cadre/redessiner.ts";
import { catalogue } from "../etat.ts";
import { questionner } from "./dialogue.ts";
import { consulter } from "./fiche.ts";

/**
 * Opens a page of the cleaning workspace, or draws it again if it is already open. The page then shows what
 * `agirMenage` has prepared for it, such as a report.
 */
function montrer(page: "chambres" | "compte-rendu" | "consommables"): void {
  const adresse = `#/e/menage/${page}`;
  if (adresseCourante() === adresse) recommencer();
  else location.hash = adresse;
}

/** Asks to confirm, then starts or finishes a cleaning task. */
function changerTache(action: string, ref: string, titre: string): void {
  const etape = window.QUORVEL_TABLEAU_MENAGE?.parcours(action);
  if (!etape) return;
  questionner(
    {
      titre: etape.titre,
      texte: etape.question(titre.replace(/^Chambre /, "")),
      note: "Démonstration : la tâche change d’état dans les données locales, en mémoire uniquement ; rien n’est enregistré ni transmis.",
    },
    () =>
      executerOperation("Parcours d’entretien", () => {
        const { QUORVEL_TABLEAU_MENAGE: regles, QUORVEL_MENAGE: donnees } = window;
        if (!regles || !donnees) throw new Error("Les données d’entretien sont absentes.");
        const resultat = regles.executer(donnees, action, ref, undefined, { role: roleActeur() });
        regles.synchroniser(catalogue(), donnees);
        regles.noterRetour(resultat);
        return resultat;
      }),
  );
}

/**
 * Carries out an action on a cleaning task or on a supply of the cleaning staff. Returns false for any other action or
 * element.
 */
export function agirMenage(action: string, { ref = "", titre }: ElementListe): boolean {
  const regles = window.QUORVEL_TABLEAU_MENAGE;
  const tache = ref.startsWith("TCH-");
  if (!regles || !(tache || ref.startsWith("CSM-"))) return false;
  switch (regles.actionLocale(action)) {
    case "parcours":
      if (!tache) return false;
      changerTache(action, ref, titre);
      return true;
    case "reappro":
      if (tache) return false;
      regles.preparerDemande(ref);
      montrer("consommables");
      return true;
    case "rediger":
      regles.preparerCompteRendu(ref);
      montrer("compte-rendu");
      return true;
    case "signaler":
      regles.preparerSignalement(ref);
      montrer("chambres");
      return true;
    case "voir": {
      const compteRendu = regles.tache(window.QUORVEL_MENAGE, ref)?.compteRendu;
      if (!compteRendu) return false;
      consulter("Compte rendu d’entretien", regles.lignesCompteRendu(compteRendu), titre);
      return true;
    }
    default:
      return false;
  }
}
