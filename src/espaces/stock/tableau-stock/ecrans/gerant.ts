import { bouton, el, faits } from "../../../../commun/elements.ts";
import type { ContexteDemandesGerant } from "../../../../commun/espaces/contexte.ts";
import { badge, noteEcran } from "../../../../commun/espaces/elements.ts";
import { DEMANDER } from "../../../../commun/espaces/ravitaillement.ts";
import { joindre, qte } from "../../../../commun/typographie.ts";
import type { DemandeConsommables } from "../../../menage/demo-menage/publie.ts";
import type { ArticleStock, DemandeRavitaillement, DonneesStock } from "../../demo-stock/publie.ts";
import { alertes, article } from "../modele/articles.ts";
import { demandeActive, demandee, reliquat, suivie } from "../modele/demandes.ts";
import { auteur } from "../modele/fiches.ts";
import { articlesMenage, demandesMenage, nomsMenage } from "../modele/menage.ts";
import { TON_TRANSFERT } from "../modele/vocabulaire.ts";
import { jeuStock } from "./jeu.ts";

function ligne(ref: string, titre: string, texte: string, fin: HTMLElement | null): HTMLElement {
  const element = el(
    "li",
    "stock-gerant-ligne",
    el("div", null, el("b", null, ...faits(titre)), el("p", null, ...faits(texte))),
    fin,
  );
  element.dataset.ref = ref;
  return element;
}

function ligneAlerte(S: DonneesStock, un: ArticleStock, demander: () => void): HTMLElement {
  const { ref, nom, stock, seuil, unite } = un;
  const active = demandeActive(S, un);
  const suite = active ? `demande ${active.ref} ${active.etat.toLowerCase()}` : "aucune demande en cours";
  const action = active ? null : bouton("Demander", "bouton court", demander);
  if (action) action.ariaLabel = `${DEMANDER} : ${nom}`;
  return ligne(ref, nom, joindre(`Stock ${qte(stock, unite)}`, `seuil ${qte(seuil, unite)}`, suite), action);
}

function ligneDemande(S: DonneesStock, demande: DemandeRavitaillement): HTMLElement {
  const { ref, etat, recu, lignes } = demande;
  const { nom = "", unite = "" } = article(S, lignes[0]?.[0] ?? "") ?? {};
  const texte = joindre(
    `Demandé ${qte(demandee(demande), unite)}`,
    `reçu ${recu}`,
    `reliquat ${reliquat(demande)}`,
    `par ${auteur(demande)}`,
  );
  return ligne(ref, joindre(ref, nom), texte, badge(etat, TON_TRANSFERT[etat]));
}

const ligneMenage = (demande: DemandeConsommables): HTMLElement =>
  ligne(
    demande.ref,
    joindre(demande.ref, `${nomsMenage(demande)} (entretien)`),
    joindre(articlesMenage(demande), `par ${demande.par}`, "service Ménage", "lecture seule"),
    badge(demande.statut, demande.statut === "Annulée" ? "neutre" : "attente"),
  );

const section = (titre: string, lignes: readonly HTMLElement[], aucune: string): HTMLElement =>
  el(
    "section",
    null,
    el("h3", null, titre),
    lignes.length > 0 ? el("ul", null, ...lignes) : noteEcran(aucune),
  );

/**
 * Content of the manager's window: the articles in alert, then the supply requests. An article that has no open request
 * has a button to make one.
 */
export function construireDemandesGerant({ demander }: ContexteDemandesGerant): HTMLElement {
  const S = jeuStock();
  return el(
    "div",
    "stock-gerant",
    section(
      "Articles en alerte",
      alertes(S).map((un) => ligneAlerte(S, un, () => demander(un))),
      "Aucun article en alerte.",
    ),
    section(
      "Suivi des demandes",
      [
        ...S.transferts
          .filter(suivie)
          .reverse()
          .map((demande) => ligneDemande(S, demande)),
        ...demandesMenage().map(ligneMenage),
      ],
      "Aucune demande de ravitaillement.",
    ),
    noteEcran(
      "Le traitement (prise en charge, réceptions, annulation) appartient au gestionnaire de stock. Une demande ne modifie jamais le stock.",
    ),
  );
}
