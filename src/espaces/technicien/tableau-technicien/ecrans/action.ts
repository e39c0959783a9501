import { bouton, el } from "../../../../commun/elements.ts";
import { operer } from "../../../../commun/espaces/operer.ts";
import { groupeChamp } from "../../../../commun/formulaires/champ.ts";
import type { Intervention } from "../../demo-technicien/publie.ts";
import { retenir } from "../memoire.ts";
import type { CleAction } from "../modele/actions.ts";
import {
  action,
  controlerAction,
  controlerSaisie,
  executerAction,
  type SaisieAction,
} from "../modele/executer.ts";
import { BORNES } from "../modele/limites.ts";
import { recapitulatif } from "../modele/messages.ts";
import { donnees } from "../modele/registre.ts";
import { ATTENTE } from "../modele/statuts.ts";
import { texte } from "../modele/textes.ts";
import { boutonSoumettre, formulaire, zoneTexte } from "./briques.ts";
import { type ContexteEcran, montrerIssue, prealable, refusConsultation } from "./contexte.ts";

/** Checks an action, asks for a confirmation, does it, then redraws the page. */
export function demanderAction(
  ctx: ContexteEcran,
  i: Intervention,
  cle: CleAction,
  saisie: SaisieAction = {},
): void {
  if (refusConsultation(ctx)) return;
  const complete = { ...saisie, role: ctx.acteur };
  const controle = prealable(ctx, () => controlerAction(donnees(), i.ref, cle, complete));
  if (!controle) return;
  if (!controle.ok) {
    const titre = cle === "soumettre-devis" ? "Devis incomplet" : "Action impossible";
    return ctx.informer(titre, controle.erreur ?? "");
  }
  ctx.confirmer(action(cle).libelle, recapitulatif(i, cle, complete), () => {
    const resultat = operer(() => executerAction(donnees(), i.ref, cle, complete));
    if (resultat.ok && (cle === "etablir-devis" || cle === "corriger-devis")) retenir("editeur", i.ref);
    montrerIssue(ctx, resultat);
  });
}

const SAISIE = ".technicien-saisie";

/** Copies the reasons being typed (of a refusal, say) from a zone to its new drawing. */
export function reprendreMotifs(ancienne: ParentNode, neuve: ParentNode): void {
  for (const saisie of ancienne.querySelectorAll<HTMLFormElement>(SAISIE)) {
    const { ref, action } = saisie.dataset;
    const meme = `[data-ref="${ref}"][data-action="${action}"]`;
    // Presses the action's button, which opens the field. The button is missing if the decision was taken meanwhile.
    neuve.querySelector<HTMLElement>(`.technicien-action${meme}`)?.click();
    const champ = neuve.querySelector<HTMLTextAreaElement>(`${SAISIE}${meme} textarea`);
    if (champ) champ.value = saisie.querySelector("textarea")?.value ?? "";
  }
}

/** Opens a field in `hote` for the action's reason. Sending the reason calls `demanderAction`. */
export function saisieMotif(ctx: ContexteEcran, hote: HTMLElement, i: Intervention, cle: CleAction): void {
  if (refusConsultation(ctx)) return;
  const ouverte = hote.querySelector<HTMLFormElement>(SAISIE);
  // A second tap on the action's button sends the reason: the keyboard may hide the form's own button.
  if (ouverte?.dataset.action === cle) {
    const champ = ouverte.querySelector("textarea");
    return texte(champ?.value) ? ouverte.requestSubmit() : champ?.focus();
  }
  ouverte?.remove();
  const attente = action(cle).vers === ATTENTE;
  const vide = attente ? "Indiquez le motif de la mise en attente." : "Indiquez le motif du refus.";
  const [min, max] = BORNES.motif;
  const zone = zoneTexte(3, max);
  zone.required = true;
  const { groupe, signaler, suivre } = groupeChamp(zone, {
    id: `technicien-motif-${i.ref}`,
    libelle: `Motif ${attente ? "de la mise en attente" : "du refus"} (obligatoire)`,
    aide: `${attente ? "Pièce nécessaire : désignation, fournisseur ou délai" : "Raison du refus, conservée dans le dossier"} (${min} à ${max} caractères).`,
  });
  const controler = () => (texte(zone.value) ? controlerSaisie(cle, { motif: zone.value }) : vide);
  suivre(controler);
  const annuler = bouton("Annuler", "bouton secondaire", () => {
    form.remove();
    hote.querySelector<HTMLElement>(`.technicien-action[data-action="${cle}"]`)?.focus();
  });
  const form = formulaire(
    "technicien-saisie",
    groupe,
    el("div", "pile-boutons", boutonSoumettre("Vérifier et continuer"), annuler),
  );
  form.dataset.action = cle;
  form.dataset.ref = i.ref;
  form.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    const erreur = controler();
    signaler(erreur);
    if (erreur) zone.focus();
    else demanderAction(ctx, i, cle, { motif: zone.value });
  });
  hote.append(form);
  zone.focus();
}
