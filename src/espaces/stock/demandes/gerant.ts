import type { ArticleARavitailler } from "../../../commun/espaces/contexte.ts";
import { GERANT } from "../../../commun/espaces/droits.ts";
import { aDemander, DEMANDER } from "../../../commun/espaces/ravitaillement.ts";
import { signaler } from "../../../commun/signaler.ts";
import { qte } from "../../../commun/typographie.ts";
import { roleActeur } from "../../../systeme/demo/cadre/acces.ts";
import { executer } from "../../../systeme/demo/cadre/executer.ts";
import { redessiner } from "../../../systeme/demo/cadre/redessiner.ts";
import { FERMER_SECONDAIRE } from "../../../systeme/demo/ecrans/contextes.ts";
import { etat } from "../../../systeme/demo/etat.ts";
import { boiteDialogue, ouvrir, questionner } from "../../../systeme/demo/fenetres/dialogue.ts";
import type {} from "../demo-stock/publie.ts";
import type {} from "../tableau-stock/publie.ts";

function demander(article: ArticleARavitailler): void {
  const { ref, nom, unite } = article;
  questionner(
    {
      titre: DEMANDER,
      texte: `Créer, au nom de ${GERANT}, une demande de ravitaillement pour « ${nom} » (${qte(aDemander(article), unite)}) ? Le gestionnaire de stock la traitera ; le stock n’est pas modifié.`,
    },
    () =>
      executer(DEMANDER, () => {
        const { QUORVEL_STOCK: S, QUORVEL_TABLEAU_STOCK: stock } = window;
        if (!S || !stock) throw new Error("jeu du stock absent");
        const resultat = stock.demanderRavitaillement(S, ref, null, { role: roleActeur() });
        // A refusal is noted too: the window that opens again shows it.
        etat.retourStockGerant.noter(
          resultat.ok
            ? `Demande ${resultat.transfert.ref} créée par ${GERANT} pour « ${nom} » (en attente du gestionnaire de stock).`
            : (resultat.erreur ?? ""),
        );
        etat.stockGerantARouvrir = true;
        redessiner();
      }),
  );
}

/** Opens the window where the manager makes and follows supply requests. Only the storekeeper processes them. */
export function ouvrirStockGerant(): void {
  const { QUORVEL_STOCK, QUORVEL_TABLEAU_STOCK: stock } = window;
  if (!QUORVEL_STOCK || !stock) return;
  try {
    const panneau = stock.construireDemandesGerant({ demander });
    const annonce = etat.retourStockGerant.annoncer("", "stock-retour");
    if (annonce) annonce.id = "gerant-stock-retour";
    const contenu = [annonce, panneau].filter((noeud) => noeud !== null);
    ouvrir(boiteDialogue("consultation", "Demandes de ravitaillement", contenu, [FERMER_SECONDAIRE]));
  } catch (erreur) {
    signaler("Demandes de ravitaillement non affichées", erreur);
  }
}
