import type { ArticleARavitailler, ContexteStock } from "../../../../commun/espaces/contexte.ts";
import { aDemander, DEMANDER } from "../../../../commun/espaces/ravitaillement.ts";
import { qte } from "../../../../commun/typographie.ts";
import { traiterDemandeStock } from "../../../../espaces/stock/demandes/traitement.ts";
import type {} from "../../../../espaces/stock/demo-stock/publie.ts";
import type {} from "../../../../espaces/stock/tableau-stock/publie.ts";
import { roleActeur } from "../../cadre/acces.ts";
import { executerOperation } from "../../cadre/executer.ts";
import { refuserConsultation } from "../../cadre/refus.ts";
import { estConsultation } from "../../espaces.ts";
import { etat } from "../../etat.ts";
import { questionner } from "../../fenetres/dialogue.ts";
import { ouvrirFiche } from "../../fenetres/fiche-actions.ts";
import { base } from "../contextes.ts";
import { type EcransEspace, present } from "./ecran.ts";

function ravitailler(article: ArticleARavitailler): void {
  if (etat.consultationCourante) return refuserConsultation(DEMANDER);
  const { nom, ref, unite } = article;
  questionner(
    {
      titre: DEMANDER,
      texte: `Créer une demande de ravitaillement pour « ${nom} » (${qte(aDemander(article), unite)}) ?`,
      note: "Démonstration : la demande est créée localement, « En attente » ; aucun fournisseur n’est contacté.",
    },
    () =>
      executerOperation(DEMANDER, () => {
        const { QUORVEL_STOCK: S, QUORVEL_TABLEAU_STOCK: stock } = window;
        if (!S || !stock) throw new Error("jeu du stock absent");
        const resultat = stock.demanderRavitaillement(S, ref, null, { role: roleActeur() });
        if (!resultat.ok) return resultat;
        etat.retourStock.noter(
          `Demande ${resultat.transfert.ref} créée pour « ${nom} » (en attente). ` +
            "Modification locale de démonstration : aucun fournisseur contacté.",
        );
        return resultat;
      }),
  );
}

const contexte = (): ContexteStock => ({
  ...base(),
  retour: etat.retourStock.prendre(),
  estConsultation,
  fiche: ouvrirFiche,
  ravitailler,
  traiter: traiterDemandeStock,
});

export const stock: EcransEspace<"stock"> = {
  moduleAccueil: {
    id: "tableau",
    panne: "Tableau de bord du stock non affiché (accueil)",
    pret: () => present("QUORVEL_STOCK") && present("QUORVEL_TABLEAU_STOCK"),
  },
  modules: {
    tableau: {
      panne: "Tableau de bord du stock non affiché",
      // Needs the kitchen's script too: it draws the articles.
      dessiner: () =>
        present("QUORVEL_STOCK") && present("QUORVEL_TABLEAU_CUISINE")
          ? window.QUORVEL_TABLEAU_STOCK?.construire(contexte())
          : null,
    },
  },
};
