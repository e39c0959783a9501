import { el, phrase } from "../../../commun/elements.ts";
import { guillemets, INSECABLE } from "../../../commun/typographie.ts";
import { refuserConsultation } from "../cadre/refus.ts";
import { APP_CLIENT, catalogue, etat } from "../etat.ts";
import { boiteDialogue, corpsDialogue, noteDialogue, ouvrir } from "./dialogue.ts";

interface Avertissement {
  titre: string;
  texte: string;
}

function avertir({ titre, texte }: Avertissement): HTMLElement {
  const encart = el(
    "div",
    "dialogue-avertissement",
    el("p", "dialogue-avertissement-titre", titre),
    el("p", "dialogue-avertissement-texte", texte),
  );
  encart.setAttribute("role", "note");
  return encart;
}

/** Says, once an action is confirmed, that it isn't connected to the server. */
function informerAttente(action: string): void {
  const [titre, message] = APP_CLIENT
    ? [
        "Raccordement en cours",
        "Cette action n’est pas encore reliée au serveur QUORVEL : rien n’a été envoyé.",
      ]
    : ["Démonstration", catalogue().messageAttente];
  ouvrir(
    boiteDialogue("information", titre, corpsDialogue(message, `Action demandée : ${action}`), [
      { texte: "Compris" },
    ]),
  );
}

/** Asks to confirm an action that the application can't carry out, then says that nothing was done. */
export function confirmerPuisInformer(action: string, avertissement?: Avertissement): void {
  if (etat.consultationCourante) return refuserConsultation(action);
  ouvrir(
    boiteDialogue(
      "confirmation",
      "Confirmer l’action",
      [
        el(
          "p",
          "dialogue-texte",
          "Voulez-vous lancer l’action ",
          el("strong", null, ...phrase(guillemets(action))),
          `${INSECABLE}?`,
        ),
        ...(avertissement ? [avertir(avertissement)] : []),
        noteDialogue("En démonstration, rien n’est exécuté ni enregistré."),
      ],
      [
        { texte: "Annuler", classe: "bouton secondaire" },
        { texte: "Confirmer", action: () => informerAttente(action) },
      ],
    ),
  );
}
