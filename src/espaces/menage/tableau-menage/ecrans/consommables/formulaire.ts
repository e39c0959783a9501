import { unSeulAppui } from "../../../../../commun/double-appui.ts";
import { bouton, el } from "../../../../../commun/elements.ts";
import type { Echec } from "../../../../../commun/espaces/resultat.ts";
import { alerteErreur } from "../../../../../commun/formulaires/champ.ts";
import type { DonneesMenage, LigneDemande } from "../../../demo-menage/publie.ts";
import type { ChampDemande } from "../../modele/demandes.ts";
import { REAPPRO } from "../../modele/vocabulaire.ts";
import { panierDemande } from "./panier.ts";
import { saisieLigne } from "./saisie.ts";

interface FormulaireDemande {
  formulaire: HTMLFormElement;
  quantite: HTMLInputElement;
  /** Articles in the basket. */
  lignes: () => readonly LigneDemande[];
  /** Gives the focus to the choice of an article. */
  choisir: () => void;
  /** Puts the article being typed into the basket, if there is one. Returns false if it has an error. */
  completer: () => boolean;
  /** Returns whether the request can be summed up. If not, shows why. */
  verifier: () => boolean;
  /** Shows why the request wasn't created. */
  refuser: (echec: Echec<ChampDemande>) => void;
  vider: () => void;
}

/** The form that fills the basket, article by article. */
export function formulaireDemande(M: DonneesMenage, preselection: string): FormulaireDemande {
  const saisie = saisieLigne(M, preselection);
  const panier = panierDemande(saisie.choisir);
  const generale = alerteErreur("menage-dem-erreur");
  const ajouter = (): boolean => {
    const lignes = saisie.ajouterA(panier.lignes());
    if (!lignes) return false;
    panier.remplir(lignes);
    saisie.vider();
    saisie.choisir();
    return true;
  };
  const completer = () => !saisie.remplie() || ajouter();

  const envoi = bouton("Vérifier la demande", "bouton");
  envoi.type = "submit";
  const formulaire = el(
    "form",
    "formulaire",
    el("h2", "masque-visuel", REAPPRO),
    el(
      "p",
      "note",
      "Demande de démonstration : enregistrée localement, elle ne déclenche aucune livraison et ne modifie pas le stock.",
    ),
    generale.ligne,
    ...saisie.noeuds,
    bouton("Ajouter à la demande", "bouton secondaire", (appui) => {
      // The second half of a double tap would find the fields empty, and report them as missing.
      unSeulAppui(appui);
      ajouter();
    }),
    ...panier.noeuds,
    el("div", "dialogue-suite", envoi),
  );
  formulaire.id = "menage-dem-form";
  formulaire.noValidate = true;
  formulaire.autocomplete = "off";
  formulaire.dataset.garde = "";
  return {
    formulaire,
    quantite: saisie.quantite,
    lignes: panier.lignes,
    choisir: saisie.choisir,
    completer,
    verifier: () => {
      generale.signaler(null);
      if (!completer()) return false;
      if (panier.lignes().length > 0) {
        saisie.signaler({});
        return true;
      }
      saisie.signaler({
        article: "Ajoutez au moins un article à la demande.",
        quantite: "Saisissez la quantité demandée.",
      });
      saisie.choisir();
      return false;
    },
    refuser: ({ erreur, erreurs = {} }) => {
      saisie.signaler(erreurs);
      generale.signaler(erreurs.general ?? erreur);
    },
    vider: () => {
      panier.remplir([]);
      saisie.vider();
    },
  };
}
