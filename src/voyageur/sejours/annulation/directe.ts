import { suivreSaisies } from "../../../commun/brouillon.ts";
import { outils } from "../../../commun/coque.ts";
import { dateCourte } from "../../../commun/dates.ts";
import { bouton, el, faits } from "../../../commun/elements.ts";
import { feuille } from "../../../commun/feuille.ts";
import { ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import { propre } from "../../../commun/noms.ts";
import { oublierCle } from "../../../commun/tentative.ts";
import { joindre } from "../../../commun/typographie.ts";
import { vivant } from "../../../commun/vivant.ts";
import { zoneTexte } from "../detail/elements.ts";
import { travailDe } from "../detail/travail.ts";
import { envoyer, garder } from "./envoi.ts";

/** Opens the window that cancels an unpaid booking at once. `raison`: why the last try failed. */
export function ouvrirAnnulationDirecte(z: HTMLElement, raison = ""): void {
  const {
    detail: c,
    annulation: { annulation },
  } = travailDe(z);
  if (!c) return;
  oublierCle(annulation);
  const rappel = el(
    "div",
    "qs-rappel",
    el("b", null, propre(c.etablissement.nom)),
    el(
      "span",
      null,
      ...faits(joindre(propre(c.type_chambre), `${dateCourte(c.arrivee)} → ${dateCourte(c.depart)}`)),
    ),
  );
  const motif = zoneTexte(3, 300, "Motif (facultatif) : changement de dates, imprévu…", "Motif (facultatif)");
  suivreSaisies(annulation.saisies, motif);
  annulation.corps = () => ({ motif: motif.value.trim() || null });
  const erreur = ligneErreur();
  const confirmer = bouton("Confirmer l’annulation", "demarrage-bouton danger", () =>
    envoyer(z, "annulation", {
      cle: () => `qs-an-${outils().hasard()}`,
      injoignable: "Serveur injoignable : rien n’a été annulé.",
      titreEchec: "Réservation non annulée",
      feuille: { bouton: confirmer, erreur, rouvrir: ouvrirAnnulationDirecte },
      // The detail of a cancelled stay is much shorter: its new state stands at the top.
      reussir: () => vivant(z) && scrollTo(0, 0),
    }),
  );
  annulation.fermer = feuille(
    "Annuler la réservation ?",
    "Action définitive : la chambre est rendue disponible.",
    [rappel, motif, erreur],
    [confirmer, garder(z, "annulation")],
  );
  outils().dire(erreur, raison);
}
