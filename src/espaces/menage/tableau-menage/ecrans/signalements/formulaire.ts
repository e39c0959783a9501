import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteChambres } from "../../../../../commun/espaces/contexte.ts";
import { detail } from "../../../../../commun/espaces/elements.ts";
import type { ResultatAction } from "../../../../../commun/espaces/resultat.ts";
import { alerteErreur } from "../../../../../commun/formulaires/champ.ts";
import { journee } from "../../modele/journee.ts";
import {
  type ChampSignalement,
  controlerSignalement,
  enregistrerSignalement,
} from "../../modele/signalements.ts";
import { tache } from "../../modele/taches.ts";
import { prendre } from "../../transmission.ts";
import { titreBloc, uneSeuleFois, zoneResultat } from "../elements.ts";
import { noteBas } from "../kit.ts";
import { champsSignalement } from "./champs.ts";
import { ouvrirSignalements } from "./page.ts";

/** Draws the form that reports an anomaly in a room, in place of the list of rooms. A summary and a question follow. */
export function construireSignalement(ctx: ContexteChambres): HTMLElement {
  const M = journee();
  const { groupes, saisie, signaler, retenir } = champsSignalement(M, prendre("signalement"));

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
    ...groupes,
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

  const titreRecap = titreBloc("Récapitulatif du signalement");
  const releve = el("div");
  const modifier = () => {
    recap.hidden = true;
    formulaire.hidden = false;
    verifier.focus();
  };
  const recap = el(
    "section",
    "tb-caisse-recap",
    titreRecap,
    releve,
    noteBas(
      "Après confirmation, le signalement est enregistré localement (démonstration) ; aucun technicien n’est averti.",
    ),
    el(
      "div",
      "pile-boutons",
      bouton("Enregistrer le signalement", "bouton", () => demanderEnregistrement()),
      bouton("Modifier", "bouton secondaire", modifier),
    ),
  );
  recap.id = "menage-sig-recap";
  recap.hidden = true;
  const resultat = zoneResultat("menage-sig-resultat");

  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    generale.signaler(null);
    const controle = controlerSignalement(M, saisie());
    signaler(controle.erreurs);
    if (!controle.ok) return;
    const { tache: concernee, type, priorite, description } = controle;
    releve.replaceChildren(
      detail([
        ["Chambre", `Chambre ${concernee.chambre} (tâche ${concernee.ref})`, "large"],
        ["Type", type],
        ["Priorité", priorite],
        ["Description", description, "large"],
      ]),
    );
    formulaire.hidden = true;
    recap.hidden = false;
    titreRecap.focus();
  });

  const demander = uneSeuleFois(ctx.confirmer);
  const demanderEnregistrement = () => {
    const chambre = tache(M, saisie().tache)?.chambre;
    demander(
      "Enregistrer le signalement",
      `Enregistrer ce signalement pour la chambre ${chambre} ? Il restera local à la démonstration : aucun technicien ne sera averti.`,
      () => {
        if (!recap.hidden) enregistrer();
      },
    );
  };
  const enregistrer = () => {
    let recu: ResultatAction<
      { signalement: { ref: string; chambre: string; priorite: string } },
      ChampSignalement
    >;
    try {
      recu = enregistrerSignalement(M, saisie(), null, { role: ctx.role });
    } catch (cause) {
      console.error(cause);
      recu = {
        ok: false,
        erreur: "Signalement non enregistré : données de démonstration incohérentes.",
      };
    }
    if (!recu.ok) {
      modifier();
      signaler(recu.erreurs ?? {});
      return generale.signaler(recu.erreurs?.general ?? recu.erreur);
    }
    retenir();
    recap.hidden = true;
    const { ref, chambre, priorite } = recu.signalement;
    resultat.montrer(
      "Signalement enregistré",
      `Signalement ${ref} enregistré pour la chambre ${chambre} (priorité ${priorite.toLowerCase()}).`,
      noteBas("Enregistrement local de démonstration : aucun technicien ni responsable n’a été averti."),
      bouton("Voir mes signalements", "bouton secondaire", () => {
        ctx.retour();
        ouvrirSignalements(ctx);
      }),
    );
  };
  return el("div", "menage-formulaire", formulaire, recap, resultat.zone);
}
