import { dateJour, derniersDAbord } from "../../../../commun/dates.ts";
import { el } from "../../../../commun/elements.ts";
import type { ActionFiche, ContexteStock } from "../../../../commun/espaces/contexte.ts";
import { annonceRetour, noteEcran } from "../../../../commun/espaces/elements.ts";
import { DEMANDER, TRAITEMENTS } from "../../../../commun/espaces/ravitaillement.ts";
import type { NomIcone } from "../../../../commun/icones-metier.ts";
import { compte, milliers } from "../../../../commun/typographie.ts";
import type { ArticleRecherche } from "../../../cuisine/tableau-cuisine/ecrans/liste.ts";
import type { DemandeStock, DonneesStock } from "../../demo-stock/publie.ts";
import { alertes, type CompteursStock, compter } from "../modele/articles.ts";
import { compteRendu } from "../modele/compte-rendu.ts";
import { suivie } from "../modele/demandes.ts";
import { demandesMenage } from "../modele/menage.ts";
import { projeter } from "../modele/projection.ts";
import { ACTIONS } from "../modele/vocabulaire.ts";
import { itemAlerte, itemArticle } from "./articles.ts";
import { itemDemande, itemMenage } from "./demandes.ts";
import { jeuStock, presentation } from "./jeu.ts";
import { bilanArticles, itemMouvement } from "./mouvements.ts";

/** A list with a search field. If there is nothing to list, the sentence `aucun` replaces it. */
const liste = (
  ctx: ContexteStock,
  id: string,
  items: readonly ArticleRecherche[],
  unite: string,
  aucun: string,
): HTMLElement =>
  items.length > 0 ? presentation().listeAvecRecherche(ctx, id, items, unite) : noteEcran(aucun);

function panneau(
  { UI }: ContexteStock,
  id: string,
  titre: string,
  icone: NomIcone,
  note: string,
  contenu: readonly Node[],
): HTMLElement {
  const element = UI.panneau({ titre, icone, note }, [...contenu]);
  element.id = `stock-panneau-${id}`;
  return element;
}

function panneauAlertes(S: DonneesStock, ctx: ContexteStock): HTMLElement {
  const enAlerte = alertes(S);
  const items = enAlerte.map((article) =>
    itemAlerte(S, article, { texte: DEMANDER, action: () => ctx.ravitailler(article) }),
  );
  const aucune = "Aucune alerte : tous les articles sont au-dessus de leur seuil.";
  return panneau(ctx, "alertes", "Alertes", "alerte", compte(enAlerte.length, "alerte"), [
    liste(ctx, "stock-alertes", items, "alerte", aucune),
  ]);
}

function panneauDemandes(S: DonneesStock, ctx: ContexteStock, enAttente: number): HTMLElement {
  const actions = (demande: DemandeStock): ActionFiche[] =>
    suivie(demande)
      ? ACTIONS[demande.etat].map((traitement) => ({
          texte: TRAITEMENTS[traitement],
          action: () => ctx.traiter(demande, traitement),
        }))
      : [];
  const items = [
    ...derniersDAbord(S.transferts).map((demande) => itemDemande(S, demande, actions(demande))),
    ...demandesMenage().map(itemMenage),
  ];
  return panneau(
    ctx,
    "demandes",
    "Suivi des demandes (transferts, ravitaillements, entretien)",
    "depart",
    `${enAttente} en attente`,
    [liste(ctx, "stock-demandes", items, "demande", "Aucune demande.")],
  );
}

function panneauCompteRendu(S: DonneesStock, ctx: ContexteStock): HTMLElement {
  const { entrees, quantiteEntree, sorties, quantiteSortie, articles } = compteRendu(S);
  const items = derniersDAbord(S.mouvements).flatMap((mouvement) => itemMouvement(S, mouvement));
  return panneau(ctx, "cr", "Compte rendu des entrées et sorties", "graphique", "Aujourd’hui", [
    ctx.UI.kpis([
      {
        libelle: "Entrées du jour",
        valeur: milliers(quantiteEntree),
        icone: "arrivee",
        etat: "succes",
        sous: compte(entrees, "mouvement"),
      },
      {
        libelle: "Sorties du jour",
        valeur: milliers(quantiteSortie),
        icone: "depart",
        etat: "info",
        sous: compte(sorties, "mouvement"),
      },
    ]),
    liste(ctx, "stock-mouvements", items, "mouvement", "Aucun mouvement aujourd’hui."),
    ...(articles.length > 0
      ? [el("h4", "tb-caisse-legende-titre", "Bilan par article"), bilanArticles(articles)]
      : []),
  ]);
}

const chiffres = ({ UI }: ContexteStock, compteurs: CompteursStock): HTMLElement =>
  UI.kpis([
    {
      libelle: "Articles",
      valeur: compteurs.articles,
      icone: "stock",
      etat: "info",
      sous: `${compteurs.disponible} disponibles`,
    },
    {
      libelle: "Stock critique",
      valeur: compteurs.critique,
      icone: "alerte",
      etat: "avert",
      sous: "Stock au seuil ou en dessous",
    },
    {
      libelle: "Rupture de stock",
      valeur: compteurs.rupture,
      icone: "absent",
      etat: "erreur",
      sous: "Stock épuisé",
    },
    {
      libelle: "Demandes en attente",
      valeur: compteurs.enAttente,
      icone: "liste",
      etat: "accent",
      sous: "Transferts et ravitaillements",
    },
  ]);

function annonce(texte: string | null): HTMLElement | null {
  if (!texte) return null;
  const element = annonceRetour(texte, "stock-retour");
  element.id = "stock-retour";
  return element;
}

/** Draws the storekeeper's home page: articles, alerts, requests, and the day's movements. */
export function construire(ctx: ContexteStock): HTMLElement {
  const { UI, D, retour } = ctx;
  const S = jeuStock();
  projeter(D, S);
  const compteurs = compter(S);
  const nombre = `${compteurs.articles} articles`;
  const tableau = UI.tableau("tb-stock");
  tableau.id = "tableau-stock";
  const contenu = [
    UI.heros({
      surtitre: "Gestionnaire de stock",
      titre: dateJour(0),
      niveau: "h2",
      texte: "Démonstration — données fictives.",
      badges: [{ texte: "Démonstration", accent: true }, { texte: nombre }],
    }),
    annonce(retour),
    UI.sectionTitre("État du stock", "stock"),
    chiffres(ctx, compteurs),
    panneau(ctx, "articles", "Articles", "stock", nombre, [
      liste(
        ctx,
        "stock-articles",
        S.articles.map((article) => itemArticle(S, article)),
        "article",
        "Aucun article.",
      ),
    ]),
    panneauAlertes(S, ctx),
    panneauDemandes(S, ctx, compteurs.enAttente),
    panneauCompteRendu(S, ctx),
    UI.note("Valeurs fictives de démonstration."),
  ];
  tableau.append(...contenu.filter((noeud) => noeud !== null));
  return tableau;
}
