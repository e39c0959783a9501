import { bouton } from "../../commun/elements.ts";
import { ecrire, lire as lireStockage } from "../../commun/stockage.ts";
import { lire, taireAppareil, voixPresente } from "./voix.ts";

const CLE = "quorvel-client-chat-voix";
const TITRE = "Lecture automatique des réponses";

interface LectureAuto {
  interrupteur: HTMLButtonElement;
  /** Shows the switch as it was last set, if the phone can speak. */
  proposer(): void;
  /** Reads an answer aloud if the switch is on. */
  lire(reponse: string): void;
}

/** The switch that makes the phone read new answers aloud. It stands at the top of a conversation. */
export function lectureAuto(code: string): LectureAuto {
  let active = false;
  const interrupteur = bouton("", "qk-voix-auto", () => {
    regler(!active);
    ecrire(CLE, active ? "1" : "0");
    if (active) lire(`${TITRE} activée.`, code);
    else taireAppareil();
  });
  interrupteur.title = TITRE;
  interrupteur.setAttribute("aria-label", TITRE);
  interrupteur.hidden = true;
  const regler = (oui: boolean) => {
    active = oui;
    interrupteur.textContent = oui ? "🔊" : "🔈";
    interrupteur.classList.toggle("on", oui);
    interrupteur.setAttribute("aria-pressed", String(oui));
  };
  return {
    interrupteur,
    proposer() {
      if (!voixPresente()) return;
      regler(lireStockage(CLE) === "1");
      interrupteur.hidden = false;
    },
    lire(reponse) {
      if (active) lire(reponse, code);
    },
  };
}
