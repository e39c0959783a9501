import { unSeulAppui } from "../../../../../commun/double-appui.ts";
import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteConsommables } from "../../../../../commun/espaces/contexte.ts";
import { detail } from "../../../../../commun/espaces/elements.ts";
import { repartition } from "../../../../../commun/espaces/repartition.ts";
import type { ResultatAction } from "../../../../../commun/espaces/resultat.ts";
import { alerteErreur } from "../../../../../commun/formulaires/champ.ts";
import { qte } from "../../../../../commun/typographie.ts";
import type { DemandeConsommables, DonneesMenage, LigneDemande } from "../../../demo-menage/publie.ts";
import { type ChampDemande, creerDemande, prochaineRefDemande } from "../../modele/demandes.ts";
import { journee } from "../../modele/journee.ts";
import { REAPPRO, STATUT_DEMANDE } from "../../modele/vocabulaire.ts";
import { titreBloc, uneSeuleFois, zoneResultat } from "../elements.ts";
import { noteBas } from "../kit.ts";
import { panierDemande } from "./panier.ts";
import { saisieLigne } from "./saisie.ts";

const enClair = (lignes: readonly LigneDemande[]) =>
  lignes.map(({ quantite, unite, nom }) => `${qte(quantite, unite)} de « ${nom} »`).join(", ");

const releveDemande = (M: DonneesMenage, lignes: readonly LigneDemande[]): HTMLElement[] => [
  detail([
    ["Référence", `${prochaineRefDemande(M)} (attribuée à la création)`, "large"],
    ["Articles", String(lignes.length)],
    ["Statut à la création", STATUT_DEMANDE],
  ]),
  repartition(
    "Articles demandés",
    ["Article", "Quantité", "Stock actuel"],
    lignes.map(({ article, nom, quantite, unite }) => {
      const { stock = 0, seuil = 0 } = M.consommables?.find(({ ref }) => ref === article) ?? {};
      return [`${nom} (${article})`, qte(quantite, unite), `${qte(stock, unite)} (seuil ${seuil})`];
    }),
  ),
];

interface BlocDemande {
  bloc: HTMLElement;
  /** Gives the focus to the next thing to fill in or press. */
  reprendre: () => void;
  quantite: HTMLInputElement;
  /** Removes the message "Demande créée" when that request has been cancelled. */
  oublier: (ref: string) => void;
}

/** The form built last. Its `completer` puts the article being typed into the basket. */
let precedent: { bloc: HTMLElement; completer: () => void } | null = null;

/**
 * Form of a request for supplies: a basket filled article by article, a summary, then a question. The question replaces
 * the form's window, which `reouvrir` opens again.
 */
export function blocDemande(
  { role, confirmer }: ContexteConsommables,
  preselection: string,
  reouvrir: () => void,
  surCreation: () => void,
): BlocDemande {
  const M = journee();
  // The form on the screen may still hold another article: put it into the basket first.
  if (preselection && precedent?.bloc.isConnected) precedent.completer();
  const saisie = saisieLigne(M, preselection);
  const panier = panierDemande(saisie.choisir);
  const ajouter = (): boolean => {
    const lignes = saisie.ajouterA(panier.lignes());
    if (!lignes) return false;
    panier.remplir(lignes);
    saisie.vider();
    saisie.choisir();
    return true;
  };

  const generale = alerteErreur("menage-dem-erreur");
  const verifier = bouton("Vérifier la demande", "bouton");
  verifier.type = "submit";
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
    el("div", "dialogue-suite", verifier),
  );
  formulaire.id = "menage-dem-form";
  formulaire.noValidate = true;
  formulaire.autocomplete = "off";
  formulaire.dataset.garde = "";

  const titreRecap = titreBloc("Récapitulatif de la demande");
  const releve = el("div");
  const creer = bouton("Créer la demande", "bouton", () => demanderCreation());
  const modifier = bouton("Modifier", "bouton secondaire", () => {
    resumer(false);
    saisie.choisir();
  });
  const recap = el(
    "section",
    "tb-caisse-recap",
    titreRecap,
    releve,
    noteBas("Le stock affiché ne change pas : une demande n’est pas une livraison."),
    el("div", "pile-boutons", creer, modifier),
  );
  recap.id = "menage-dem-recap";
  /** Shows the summary in place of the form, or the form again. */
  const resumer = (resume: boolean) => {
    recap.hidden = !resume;
    formulaire.hidden = resume;
  };
  resumer(false);
  const resultat = zoneResultat("menage-dem-resultat");
  let creee = "";

  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    generale.signaler(null);
    if (saisie.remplie() && !ajouter()) return;
    if (panier.lignes().length === 0) {
      saisie.signaler({
        article: "Ajoutez au moins un article à la demande.",
        quantite: "Saisissez la quantité demandée.",
      });
      return saisie.choisir();
    }
    saisie.signaler({});
    releve.replaceChildren(...releveDemande(M, panier.lignes()));
    resultat.cacher();
    resumer(true);
    titreRecap.focus();
  });

  const demander = uneSeuleFois(confirmer);
  const demanderCreation = () =>
    demander(
      "Créer la demande",
      `Créer la demande ${prochaineRefDemande(M)} : ${enClair(panier.lignes())} ? Elle restera locale à la démonstration : aucune livraison, le stock ne change pas.`,
      enregistrer,
    );
  const enregistrer = () => {
    let recu: ResultatAction<{ demande: DemandeConsommables }, ChampDemande>;
    try {
      recu = creerDemande(M, { lignes: panier.lignes() }, null, { role });
    } catch (cause) {
      console.error(cause);
      recu = { ok: false, erreur: "Demande non créée : données de démonstration incohérentes." };
    }
    resumer(false);
    if (!recu.ok) {
      saisie.signaler(recu.erreurs ?? {});
      generale.signaler(recu.erreurs?.general ?? recu.erreur);
      return reouvrir();
    }
    const { ref, lignes, statut } = recu.demande;
    creee = ref;
    panier.remplir([]);
    saisie.vider();
    surCreation();
    reouvrir();
    resultat.montrer(
      "Demande créée",
      `Demande ${ref} : ${enClair(lignes)}, statut « ${statut} ».`,
      noteBas(
        "Enregistrement local de démonstration : la demande n’est pas transmise et le stock ne change pas.",
      ),
    );
  };

  // The result comes first: it is what to read once a request is created.
  const bloc = el("div", "menage-demande", resultat.zone, recap, formulaire);
  precedent = { bloc, completer: () => saisie.remplie() && ajouter() };
  return {
    bloc,
    reprendre: () => (recap.hidden ? saisie.choisir() : creer.focus()),
    quantite: saisie.quantite,
    oublier: (ref) => {
      if (ref === creee) resultat.cacher();
    },
  };
}
