import { bouton, el } from "../../../../commun/elements.ts";
import type { ConfirmerQuestion } from "../../../../commun/espaces/contexte.ts";
import { titreBloc, uneSeuleFois } from "./elements.ts";
import { noteBas } from "./kit.ts";

interface OptionsRecapitulatif {
  id: string;
  titre: string;
  note: string;
  /** Label of the button that asks `question`, then runs `enregistrer`. */
  action: string;
  question: () => string;
  confirmer: ConfirmerQuestion;
  enregistrer: () => void;
  /** Runs after "Modifier", which shows the form again. */
  modifier: () => void;
}

interface Recapitulatif {
  section: HTMLElement;
  envoyer: HTMLButtonElement;
  /** Shows the summary in place of the form. */
  montrer: (...contenu: readonly HTMLElement[]) => void;
  /** Shows the form again. */
  fermer: () => void;
}

/** The summary of a form: it takes the form's place until the user confirms it or goes back to change something. */
export function recapitulatif(formulaire: HTMLElement, options: OptionsRecapitulatif): Recapitulatif {
  const { id, action, question, confirmer, enregistrer, modifier } = options;
  const resumer = (resume: boolean) => {
    section.hidden = !resume;
    formulaire.hidden = resume;
  };
  const fermer = () => resumer(false);
  const titre = titreBloc(options.titre);
  const releve = el("div");
  const demander = uneSeuleFois(confirmer);
  const envoyer = bouton(action, "bouton", () => demander(action, question(), enregistrer));
  const retour = bouton("Modifier", "bouton secondaire", () => {
    fermer();
    modifier();
  });
  const section = el(
    "section",
    "tb-caisse-recap",
    titre,
    releve,
    noteBas(options.note),
    el("div", "pile-boutons", envoyer, retour),
  );
  section.id = id;
  section.hidden = true;
  return {
    section,
    envoyer,
    montrer: (...contenu) => {
      releve.replaceChildren(...contenu);
      resumer(true);
      titre.focus();
    },
    fermer,
  };
}
