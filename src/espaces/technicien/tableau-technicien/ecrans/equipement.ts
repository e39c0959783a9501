import { bouton, el } from "../../../../commun/elements.ts";
import { operer } from "../../../../commun/espaces/operer.ts";
import type { ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { groupeChamp, listeChoix } from "../../../../commun/formulaires/champ.ts";
import type { Intervention } from "../../demo-technicien/publie.ts";
import { rattacherEquipement } from "../modele/equipements.ts";
import { donnees, equipement } from "../modele/registre.ts";
import { libelleEquipement, lieuMin, texte } from "../modele/textes.ts";
import { boutonSoumettre, formulaire } from "./briques.ts";
import { type ContexteEcran, montrerIssue, prealable } from "./contexte.ts";

export const RATTACHER = "Rattacher un équipement";

interface OptionsChoix {
  /** Start of every `id`. */
  id: string;
  libelle: string;
  /** Shown in the list until something is chosen. */
  vide: string;
  options: readonly (readonly [valeur: string, texte: string])[];
  verifier: string;
  erreurVide: string;
  titre: string;
  /** The question asked before the choice is applied; `executer` applies it. */
  recap: (valeur: string) => string;
  executer: (valeur: string) => ResultatAction;
  /** Takes the focus after "Annuler". */
  retourFocus?: HTMLElement;
}

/** A form with one list. The choice is confirmed before it is applied. */
function formulaireChoix(ctx: ContexteEcran, hote: HTMLElement, o: OptionsChoix): void {
  hote.querySelector(".technicien-choix")?.remove();
  const liste = listeChoix(o.vide, o.options);
  liste.required = true;
  const { groupe, signaler } = groupeChamp(liste, { id: o.id, libelle: `${o.libelle} (obligatoire)` });
  const form = formulaire(
    "technicien-choix",
    groupe,
    el(
      "div",
      "pile-boutons",
      boutonSoumettre(o.verifier),
      bouton("Annuler", "bouton secondaire", () => {
        form.remove();
        o.retourFocus?.focus();
      }),
    ),
  );
  form.id = `${o.id}-form`;
  form.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    const { value } = liste;
    signaler(value ? null : o.erreurVide);
    if (!value) return liste.focus();
    const recap = prealable(ctx, () => o.recap(value));
    if (recap === null) return;
    ctx.confirmer(o.titre, recap, () => {
      const resultat = operer(() => o.executer(value));
      montrerIssue(ctx, resultat);
    });
  });
  hote.append(form);
}

/** The form that links a piece of equipment to a repair. The list begins with the equipment of the repair's room. */
export function formulaireRattachement(
  ctx: ContexteEcran,
  hote: HTMLElement,
  i: Intervention,
  retourFocus?: HTMLElement,
): void {
  const { equipements } = donnees();
  const surPlace = equipements.filter(
    ({ localisation: { type, valeur } }) => type === "Chambre" && valeur === i.chambre,
  );
  const ordonnes = [...surPlace, ...equipements.filter((q) => !surPlace.includes(q))];
  formulaireChoix(ctx, hote, {
    id: `technicien-eq-choix-${i.ref}`,
    libelle: "Équipement concerné",
    vide: "Choisissez l’équipement",
    options: ordonnes.map((q) => [q.ref, `${libelleEquipement(q)} · ${q.etat}`]),
    verifier: "Vérifier le rattachement",
    erreurVide: "Choisissez l’équipement concerné.",
    titre: RATTACHER,
    recap: (ref) => {
      const q = equipement(donnees(), ref);
      return `Récapitulatif — rattacher ${libelleEquipement(q)} (« ${q?.etat} ») au dépannage ${i.ref} (${lieuMin(i)}, ${texte(i.type).toLowerCase()}). Aucun état n’est modifié. Confirmer ?`;
    },
    executer: (ref) => rattacherEquipement(donnees(), i.ref, ref, { role: ctx.acteur }),
    ...(retourFocus && { retourFocus }),
  });
}
