import { el } from "../../../../../commun/elements.ts";
import {
  focaliser,
  groupeChamp,
  listeChoix,
  retenirValeur,
} from "../../../../../commun/formulaires/champ.ts";
import { qte } from "../../../../../commun/typographie.ts";
import type { DonneesMenage, LigneDemande } from "../../../demo-menage/publie.ts";
import {
  articleFaible,
  type ChampDemande,
  controlerDemande,
  controlerLignes,
} from "../../modele/demandes.ts";
import { QTE_MAX } from "../../modele/vocabulaire.ts";

/** Fields for one article and its quantity, before they go into the basket. */
export function saisieLigne(M: DonneesMenage, preselection: string) {
  const combien = el("input");
  combien.type = "text";
  combien.inputMode = "numeric";
  const article = groupeChamp(
    listeChoix(
      "Choisissez un article",
      (M.consommables ?? []).map((un) => [
        un.ref,
        `${un.nom} · ${qte(un.stock, un.unite)}${articleFaible(un) ? " · stock faible" : ""}`,
      ]),
      preselection,
    ),
    { id: "menage-dem-article", libelle: "Article (obligatoire)" },
  );
  const quantite = groupeChamp(combien, {
    id: "menage-dem-quantite",
    libelle: "Quantité demandée (obligatoire)",
    aide: `Nombre entier strictement positif (1 à ${QTE_MAX}), dans l’unité de l’article.`,
  });
  const liste = article.controle;
  liste.required = combien.required = true;
  window.QUORVEL_A?.choixEnPastilles(liste);
  const controler = () => controlerDemande(M, { article: liste.value, quantite: combien.value });
  article.suivre(() => controler().erreurs.article);
  quantite.suivre(() => controler().erreurs.quantite);

  const choisir = () => focaliser(liste);
  const signaler = (erreurs: Partial<Record<ChampDemande, string>>) => {
    article.signaler(erreurs.article);
    quantite.signaler(erreurs.quantite);
  };
  return {
    noeuds: [article.groupe, quantite.groupe],
    quantite: combien,
    choisir,
    signaler,
    remplie: () => Boolean(liste.value || combien.value),
    vider: () => {
      liste.value = "";
      liste.aPastilles?.synchroniser();
      combien.value = "";
      // The emptied fields count as untouched: what they held is in the basket.
      for (const champ of [liste, combien]) retenirValeur(champ);
    },
    /** Returns the basket with this article added; null: an error is shown instead. */
    ajouterA: (panier: readonly LigneDemande[]): readonly LigneDemande[] | null => {
      const saisie = { article: liste.value, quantite: combien.value };
      const seule = controler();
      const controle = seule.ok ? controlerLignes(M, [...panier, saisie]) : seule;
      signaler(controle.erreurs);
      if ("lignes" in controle && controle.ok) return controle.lignes;
      if (controle.erreurs.article) choisir();
      else combien.focus();
      return null;
    },
  };
}
