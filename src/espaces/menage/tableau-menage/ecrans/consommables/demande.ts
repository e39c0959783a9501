import { el } from "../../../../../commun/elements.ts";
import type { ContexteConsommables } from "../../../../../commun/espaces/contexte.ts";
import { detail } from "../../../../../commun/espaces/elements.ts";
import { operer } from "../../../../../commun/espaces/operer.ts";
import { repartition } from "../../../../../commun/espaces/repartition.ts";
import { qte } from "../../../../../commun/typographie.ts";
import type { DonneesMenage, LigneDemande } from "../../../demo-menage/publie.ts";
import { creerDemande, prochaineRefDemande } from "../../modele/demandes.ts";
import { journee } from "../../modele/journee.ts";
import { STATUT_DEMANDE } from "../../modele/vocabulaire.ts";
import { zoneResultat } from "../elements.ts";
import { noteBas } from "../kit.ts";
import { recapitulatif } from "../recapitulatif.ts";
import { formulaireDemande } from "./formulaire.ts";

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
  // The form already shown may still hold another article: put it into the basket first.
  if (preselection && precedent?.bloc.isConnected) precedent.completer();
  const saisie = formulaireDemande(M, preselection);
  const { formulaire, lignes, completer } = saisie;
  const resultat = zoneResultat("menage-dem-resultat");
  let creee = "";

  const recap = recapitulatif(formulaire, {
    id: "menage-dem-recap",
    titre: "Récapitulatif de la demande",
    note: "Le stock affiché ne change pas : une demande n’est pas une livraison.",
    action: "Créer la demande",
    question: () =>
      `Créer la demande ${prochaineRefDemande(M)} : ${enClair(lignes())} ? Elle restera locale à la démonstration : aucune livraison, le stock ne change pas.`,
    confirmer,
    modifier: saisie.choisir,
    enregistrer: () => {
      const recu = operer(
        () => creerDemande(M, { lignes: lignes() }, null, { role }),
        "Demande non créée : données de démonstration incohérentes.",
      );
      recap.fermer();
      if (!recu.ok) {
        saisie.refuser(recu);
        return reouvrir();
      }
      const { ref, lignes: demandees, statut } = recu.demande;
      creee = ref;
      saisie.vider();
      surCreation();
      reouvrir();
      resultat.montrer(
        "Demande créée",
        `Demande ${ref} : ${enClair(demandees)}, statut « ${statut} ».`,
        noteBas(
          "Enregistrement local de démonstration : la demande n’est pas transmise et le stock ne change pas.",
        ),
      );
    },
  });
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    if (!saisie.verifier()) return;
    resultat.cacher();
    recap.montrer(...releveDemande(M, lignes()));
  });

  // The result comes first: it is what to read once a request is created.
  const bloc = el("div", "menage-demande", resultat.zone, recap.section, formulaire);
  precedent = { bloc, completer };
  return {
    bloc,
    reprendre: () => (recap.section.hidden ? saisie.choisir() : recap.envoyer.focus()),
    quantite: saisie.quantite,
    oublier: (ref) => {
      if (ref === creee) resultat.cacher();
    },
  };
}
