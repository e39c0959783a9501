import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteConsommables } from "../../../../../commun/espaces/contexte.ts";
import { detail } from "../../../../../commun/espaces/elements.ts";
import type { ResultatAction } from "../../../../../commun/espaces/resultat.ts";
import {
  alerteErreur,
  focaliser,
  groupeChamp,
  listeChoix,
  retenirValeur,
} from "../../../../../commun/formulaires/champ.ts";
import type { DemandeConsommables, LigneDemande } from "../../../demo-menage/publie.ts";
import {
  articleFaible,
  type ChampDemande,
  controlerDemande,
  controlerLignes,
  creerDemande,
  prochaineRefDemande,
} from "../../modele/demandes.ts";
import { journee } from "../../modele/journee.ts";
import { QTE_MAX, STATUT_DEMANDE } from "../../modele/vocabulaire.ts";
import { titreBloc, uneSeuleFois, zoneResultat } from "../elements.ts";
import { noteBas } from "../kit.ts";
import { repartition } from "./niveaux.ts";

const TITRE = "Demander un réapprovisionnement";

const enClair = (lignes: readonly LigneDemande[]) =>
  lignes.map(({ quantite, unite, nom }) => `${quantite} ${unite} de « ${nom} »`).join(", ");

export interface BlocDemande {
  bloc: HTMLElement;
  /** Gives the focus to what comes next in the request. */
  reprendre: () => void;
  quantite: HTMLInputElement;
}

/**
 * A request for supplies: a basket filled article by article, summed up, then confirmed. `reouvrir` shows its window
 * again, which the confirmation has taken the place of.
 */
export function blocDemande(
  { role, confirmer }: ContexteConsommables,
  preselection: string,
  reouvrir: () => void,
  surCreation: () => void,
): BlocDemande {
  const M = journee();
  let panier: LigneDemande[] = [];

  const saisieQuantite = el("input");
  saisieQuantite.type = "text";
  saisieQuantite.inputMode = "numeric";
  const champs = {
    article: groupeChamp(
      listeChoix(
        "Choisissez un article",
        (M.consommables ?? []).map((article) => [
          article.ref,
          `${article.nom} · ${article.stock} ${article.unite}${articleFaible(article) ? " · stock faible" : ""}`,
        ]),
        preselection,
      ),
      { id: "menage-dem-article", libelle: "Article (obligatoire)" },
    ),
    quantite: groupeChamp(saisieQuantite, {
      id: "menage-dem-quantite",
      libelle: "Quantité demandée (obligatoire)",
      aide: `Nombre entier strictement positif (1 à ${QTE_MAX}), dans l’unité de l’article.`,
    }),
  };
  const { article, quantite } = champs;
  for (const { controle } of [article, quantite]) controle.required = true;
  window.QUORVEL_A?.choixEnPastilles(article.controle);
  const choisir = () => focaliser(article.controle);
  const signaler = (erreurs: Partial<Record<ChampDemande, string>>) => {
    article.signaler(erreurs.article);
    quantite.signaler(erreurs.quantite);
  };
  const viderChamps = () => {
    article.controle.value = "";
    article.controle.aPastilles?.synchroniser();
    saisieQuantite.value = "";
  };

  const titrePanier = el("p", "tb-caisse-legende-titre");
  const listePanier = el("ul", "menage-panier");
  const afficherPanier = () => {
    titrePanier.textContent =
      panier.length > 0
        ? `Articles de la demande (${panier.length})`
        : "Aucun article dans la demande pour le moment.";
    listePanier.replaceChildren(
      ...panier.map((ligne) => {
        const retirer = bouton("Retirer", "etapes-modifier", () => {
          panier = panier.filter((autre) => autre !== ligne);
          afficherPanier();
          choisir();
        });
        retirer.ariaLabel = `Retirer ${ligne.nom} de la demande`;
        return el(
          "li",
          null,
          el("span", null, el("b", null, ligne.nom), ` ${ligne.quantite} ${ligne.unite}`),
          retirer,
        );
      }),
    );
  };

  /** Puts what is typed into the basket, or says what is wrong with it. */
  const ajouter = (): boolean => {
    const saisie = { article: article.controle.value, quantite: saisieQuantite.value };
    const controle = controlerDemande(M, saisie);
    signaler(controle.erreurs);
    if (!controle.ok) {
      if (controle.erreurs.article) choisir();
      else saisieQuantite.focus();
      return false;
    }
    const ensemble = controlerLignes(M, [...panier, saisie]);
    signaler(ensemble.erreurs);
    if (!ensemble.ok) {
      saisieQuantite.focus();
      return false;
    }
    panier = ensemble.lignes;
    viderChamps();
    afficherPanier();
    choisir();
    return true;
  };

  const titreForme = el("h2", "masque-visuel", TITRE);
  const generale = alerteErreur("menage-dem-erreur");
  const verifier = bouton("Vérifier la demande", "bouton");
  verifier.type = "submit";
  const formulaire = el(
    "form",
    "formulaire",
    titreForme,
    el(
      "p",
      "note",
      "Demande de démonstration : enregistrée localement, elle ne déclenche aucune livraison et ne modifie pas le stock.",
    ),
    generale.ligne,
    article.groupe,
    quantite.groupe,
    bouton("Ajouter à la demande", "bouton secondaire", ajouter),
    titrePanier,
    listePanier,
    verifier,
  );
  formulaire.id = "menage-dem-form";
  formulaire.noValidate = true;
  formulaire.autocomplete = "off";

  const titreRecap = titreBloc("Récapitulatif de la demande");
  const releve = el("div");
  const creer = bouton("Créer la demande", "bouton", () => demanderCreation());
  const recap = el(
    "section",
    "tb-caisse-recap",
    titreRecap,
    releve,
    noteBas("Le stock affiché ne change pas : une demande n’est pas une livraison."),
    el(
      "div",
      "pile-boutons",
      creer,
      bouton("Modifier", "bouton secondaire", () => {
        montrerFormulaire();
        choisir();
      }),
    ),
  );
  recap.id = "menage-dem-recap";
  const resultat = zoneResultat("menage-dem-resultat");
  const montrerFormulaire = () => {
    recap.hidden = true;
    formulaire.hidden = false;
  };
  montrerFormulaire();

  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    generale.signaler(null);
    if ((article.controle.value || saisieQuantite.value) && !ajouter()) return;
    if (panier.length === 0) {
      signaler({
        article: "Ajoutez au moins un article à la demande.",
        quantite: "Saisissez la quantité demandée.",
      });
      return choisir();
    }
    signaler({});
    const connus = new Map(M.consommables?.map((un) => [un.ref, un]));
    releve.replaceChildren(
      detail([
        ["Référence", `${prochaineRefDemande(M)} (attribuée à la création)`, "large"],
        ["Articles", String(panier.length)],
        ["Statut à la création", STATUT_DEMANDE],
      ]),
      repartition(
        "Articles demandés",
        ["Article", "Quantité", "Stock actuel"],
        panier.map((ligne) => {
          const { stock, seuil } = connus.get(ligne.article) ?? {};
          return [
            `${ligne.nom} (${ligne.article})`,
            `${ligne.quantite} ${ligne.unite}`,
            `${stock} ${ligne.unite} (seuil ${seuil})`,
          ];
        }),
      ),
    );
    formulaire.hidden = true;
    resultat.cacher();
    recap.hidden = false;
    titreRecap.focus();
  });

  const demander = uneSeuleFois(confirmer);
  const demanderCreation = () =>
    demander(
      "Créer la demande",
      `Créer la demande ${prochaineRefDemande(M)} : ${enClair(panier)} ? Elle restera locale à la démonstration : aucune livraison, le stock ne change pas.`,
      enregistrer,
    );
  const enregistrer = () => {
    let recu: ResultatAction<{ demande: DemandeConsommables }, ChampDemande>;
    try {
      recu = creerDemande(M, { lignes: panier }, null, { role });
    } catch (cause) {
      console.error(cause);
      recu = { ok: false, erreur: "Demande non créée : données de démonstration incohérentes." };
    }
    montrerFormulaire();
    if (!recu.ok) {
      signaler(recu.erreurs ?? {});
      generale.signaler(recu.erreurs?.general ?? recu.erreur);
      return reouvrir();
    }
    const { demande } = recu;
    panier = [];
    afficherPanier();
    viderChamps();
    for (const { controle } of [article, quantite]) retenirValeur(controle);
    surCreation();
    reouvrir();
    resultat.montrer(
      "Demande créée",
      `Demande ${demande.ref} : ${enClair(demande.lignes)}, statut « ${demande.statut} ».`,
      noteBas(
        "Enregistrement local de démonstration : la demande n’est pas transmise et le stock ne change pas.",
      ),
    );
  };

  afficherPanier();
  return {
    // What was just created is read first.
    bloc: el("div", "menage-demande", resultat.zone, recap, formulaire),
    reprendre: () => (recap.hidden ? choisir() : creer.focus()),
    quantite: saisieQuantite,
  };
}
