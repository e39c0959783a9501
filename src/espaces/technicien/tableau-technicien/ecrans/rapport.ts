import { bouton, el } from "../../../../commun/elements.ts";
import { detail } from "../../../../commun/espaces/elements.ts";
import { operer } from "../../../../commun/espaces/operer.ts";
import type { Intervention, RapportDepannage } from "../../demo-technicien/publie.ts";
import { enregistrerRapport, lignesRapport, recapRapport } from "../modele/rapport.ts";
import { donnees } from "../modele/registre.ts";
import { lieuDe } from "../modele/textes.ts";
import { boutonSoumettre, formulaire, titreFormulaire } from "./briques.ts";
import { champsRapport } from "./champs-rapport.ts";
import { type ContexteEcran, montrerIssue } from "./contexte.ts";

export const voirRapport = ({ consulter }: ContexteEcran, i: Intervention, rapport: RapportDepannage): void =>
  consulter("Rapport de dépannage", lignesRapport(rapport, i), `${i.ref} · ${lieuDe(i)}`);

/** The form that writes a repair's technical report, or completes it. */
export function formulaireRapport(ctx: ContexteEcran, hote: HTMLElement, i: Intervention): void {
  const { rapport } = i;
  const { noeuds, lire, verifier } = champsRapport(i);
  const titre = titreFormulaire(rapport ? `Compléter le rapport ${rapport.ref}` : "Rapport de dépannage");
  const form = formulaire(
    "technicien-rapport",
    titre,
    detail([
      ["Dépannage", i.ref],
      ["Statut actuel", i.statut],
      ["Lieu", `${lieuDe(i)} · ${i.type}`, "large"],
      ["Rapport", rapport?.ref ?? "Nouveau (référence attribuée à l’enregistrement)", "large"],
    ]),
    ...noeuds,
    el(
      "div",
      "pile-boutons",
      boutonSoumettre("Vérifier le rapport"),
      bouton("Annuler", "bouton secondaire", () => form.remove()),
    ),
    el("p", "note", "Rapport local de démonstration : il n’est pas transmis à QUORVEL PC."),
  );
  form.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    if (!verifier()) return;
    const saisie = lire();
    ctx.confirmer(
      rapport ? "Compléter le rapport" : "Enregistrer le rapport",
      recapRapport(i, saisie, rapport?.ref),
      () => {
        const resultat = operer(
          () => enregistrerRapport(donnees(), i.ref, saisie, null, { role: ctx.acteur }),
          "Rapport non enregistré : données de démonstration incohérentes.",
        );
        montrerIssue(ctx, resultat, "Rapport non enregistré");
      },
    );
  });
  hote.append(form);
}
