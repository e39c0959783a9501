import { dateEntiere } from "../../../../../commun/dates.ts";
import { bouton, el, faits } from "../../../../../commun/elements.ts";
import type { BoutonDialogue, ContexteConsommables } from "../../../../../commun/espaces/contexte.ts";
import { badge, etatVide } from "../../../../../commun/espaces/elements.ts";
import { operer } from "../../../../../commun/espaces/operer.ts";
import { fiche } from "../../../../../commun/fiche.ts";
import * as traces from "../../../../../commun/traces.ts";
import { compte, qte } from "../../../../../commun/typographie.ts";
import type { DemandeConsommables } from "../../../demo-menage/publie.ts";
import {
  annulerDemande,
  demandes,
  historiqueDemandes,
  lignesDe,
  lignesDemande,
  resumeQuantites,
} from "../../modele/demandes.ts";
import { journee } from "../../modele/journee.ts";
import { STATUT_DEMANDE, TON_DEMANDE } from "../../modele/vocabulaire.ts";
import { uneSeuleFois } from "../elements.ts";
import { noteBas, panneauNote } from "../kit.ts";

const TRANSMETTRE = "Transmettre les demandes de réapprovisionnement au magasin";

const enAttente = ({ statut, anterieure }: DemandeConsommables) => !anterieure && statut === STATUT_DEMANDE;

/** Panel with all the requests for supplies. A request that still waits can be cancelled from its window. */
export function panneauDemandes(
  ctx: ContexteConsommables,
  surAnnulation: (ref: string) => void,
): {
  panneau: HTMLElement;
  actualiser: () => void;
} {
  const liste = el("div");
  liste.id = "menage-dem-historique";
  const { panneau, noter } = panneauNote(
    { titre: "Historique des demandes", icone: "liste", note: "Aucune" },
    [
      liste,
      noteBas(
        "Demandes de démonstration locales : aucun approvisionnement réel, aucune livraison. Les demandes antérieures (réussies, refusées, annulées) sont fictives.",
      ),
    ],
  );
  const demander = uneSeuleFois(ctx.confirmer);

  const annuler = (demande: DemandeConsommables) =>
    demander(
      "Annuler la demande",
      `Annuler la demande ${demande.ref} (${resumeQuantites(demande)}) ? Elle passera au statut « Annulée » ; rien n’est transmis.`,
      () => {
        const recu = operer(
          () => annulerDemande(journee(), demande.ref, null, { role: ctx.role }),
          "Demande non annulée : données de démonstration incohérentes.",
        );
        actualiser();
        if (recu.ok) surAnnulation(demande.ref);
        consulter(demande, recu.ok ? null : recu.erreur);
      },
    );
  const consulter = (demande: DemandeConsommables, erreur?: string | null) => {
    const lignes = lignesDemande(demande);
    const refus = erreur ? el("p", "message-erreur", erreur) : null;
    refus?.setAttribute("role", "alert");
    const annulation: BoutonDialogue = {
      texte: "Annuler la demande",
      classe: "bouton secondaire",
      action: () => annuler(demande),
    };
    const boutons = enAttente(demande)
      ? [annulation, { texte: "Fermer", classe: "bouton secondaire" }]
      : [{ texte: "Fermer" }];
    ctx.fenetre(`Demande ${demande.ref}`, refus ? [refus, fiche(lignes)] : [fiche(lignes)], boutons);
  };
  const rangee = (demande: DemandeConsommables) => {
    const { ref, statut, date, heure } = demande;
    const numero = bouton(ref, "menage-demande-ref");
    numero.ariaLabel = `Demande ${ref}, statut ${statut}. Voir le détail`;
    const detail = lignesDe(demande).map(({ nom, quantite, unite }) => `${nom} × ${qte(quantite, unite)}`);
    const ligne = el(
      "tr",
      "cliquable",
      el(
        "td",
        null,
        el("div", "menage-demande-haut", numero, badge(statut, TON_DEMANDE[statut])),
        el("p", "carte-sous", ...faits([`${dateEntiere(date)} à ${heure}`, ...detail].join(" · "))),
      ),
    );
    ligne.addEventListener("click", () => {
      numero.focus({ preventScroll: true });
      consulter(demande);
    });
    return ligne;
  };

  function actualiser(): void {
    const M = journee();
    const toutes = historiqueDemandes(M);
    noter(toutes.length > 0 ? compte(toutes.length, "demande") : "Aucune");
    if (toutes.length === 0) {
      const vide = etatVide("Aucune demande", "Vous n’avez demandé aucun réapprovisionnement.", traces.stock);
      return liste.replaceChildren(vide);
    }
    const legende = el(
      "caption",
      "masque-visuel",
      "Historique des demandes de réapprovisionnement : référence, statut, date et articles",
    );
    liste.replaceChildren(el("table", "menage-demandes", legende, el("tbody", null, ...toutes.map(rangee))));
    if (demandes(M).some(enAttente)) {
      liste.append(
        bouton("Transmettre les demandes au magasin", "bouton secondaire", () =>
          ctx.confirmerServeur(TRANSMETTRE),
        ),
      );
    }
  }
  actualiser();
  return { panneau, actualiser };
}
