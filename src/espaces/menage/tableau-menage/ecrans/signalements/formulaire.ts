import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteChambres } from "../../../../../commun/espaces/contexte.ts";
import { detail } from "../../../../../commun/espaces/elements.ts";
import { operer } from "../../../../../commun/espaces/operer.ts";
import { alerteErreur } from "../../../../../commun/formulaires/champ.ts";
import type { Signalement } from "../../../demo-menage/publie.ts";
import { journee } from "../../modele/journee.ts";
import { controlerSignalement, enregistrerSignalement } from "../../modele/signalements.ts";
import { tache } from "../../modele/taches.ts";
import { prendre } from "../../transmission.ts";
import { titreBloc, zoneResultat } from "../elements.ts";
import { noteBas } from "../kit.ts";
import { recapitulatif } from "../recapitulatif.ts";
import { champsSignalement } from "./champs.ts";
import { ouvrirSignalements } from "./page.ts";

/** Draws the form that reports an anomaly in a room, in place of the list of rooms. A summary and a question follow. */
export function construireSignalement(ctx: ContexteChambres): HTMLElement {
  const M = journee();
  const { noeuds, lire, signaler, retenir } = champsSignalement(M, prendre("signalement"));

  const resultat = zoneResultat("menage-sig-resultat");
  const montrerResultat = ({ ref, chambre, priorite }: Signalement) =>
    resultat.montrer(
      "Signalement enregistré",
      `Signalement ${ref} enregistré pour la chambre ${chambre} (priorité ${priorite.toLowerCase()}).`,
      noteBas("Enregistrement local de démonstration : aucun technicien ni responsable n’a été averti."),
      bouton("Voir mes signalements", "bouton secondaire", () => {
        ctx.retour();
        ouvrirSignalements(ctx);
      }),
    );

  const generale = alerteErreur("menage-sig-erreur");
  const verifier = bouton("Vérifier le signalement", "bouton");
  verifier.type = "submit";
  const titre = titreBloc("Signaler une anomalie");
  const formulaire = el(
    "form",
    "formulaire",
    titre,
    el(
      "p",
      "note",
      "Signalement de démonstration : il est enregistré localement et n’est transmis à personne.",
    ),
    ...noeuds,
    generale.ligne,
    el(
      "div",
      "pile-boutons",
      verifier,
      bouton("Retour à la liste des chambres", "bouton secondaire", ctx.retour),
    ),
  );
  formulaire.id = "menage-sig-form";
  formulaire.noValidate = true;
  formulaire.autocomplete = "off";

  const recap = recapitulatif(formulaire, {
    id: "menage-sig-recap",
    titre: "Récapitulatif du signalement",
    note: "Après confirmation, le signalement est enregistré localement (démonstration) ; aucun technicien n’est averti.",
    action: "Enregistrer le signalement",
    question: () =>
      `Enregistrer ce signalement pour la chambre ${tache(M, lire().tache)?.chambre} ? Il restera local à la démonstration : aucun technicien ne sera averti.`,
    confirmer: ctx.confirmer,
    modifier: () => verifier.focus(),
    enregistrer: () => {
      const recu = operer(
        () => enregistrerSignalement(M, lire(), null, { role: ctx.role }),
        "Signalement non enregistré : données de démonstration incohérentes.",
      );
      if (recu.ok) {
        retenir();
        recap.section.hidden = true;
        return montrerResultat(recu.signalement);
      }
      recap.fermer();
      verifier.focus();
      signaler(recu.erreurs ?? {});
      generale.signaler(recu.erreurs?.general ?? recu.erreur);
    },
  });
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    generale.signaler(null);
    const controle = controlerSignalement(M, lire());
    signaler(controle.erreurs);
    if (!controle.ok) return;
    const { tache: concernee, type, priorite, description } = controle;
    recap.montrer(
      detail([
        ["Chambre", `Chambre ${concernee.chambre} (tâche ${concernee.ref})`, "large"],
        ["Type", type],
        ["Priorité", priorite],
        ["Description", description, "large"],
      ]),
    );
  });
  return el("div", "menage-formulaire", formulaire, recap.section, resultat.zone);
}
