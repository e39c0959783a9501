import { jourIso } from "../../commun/dates.ts";
import { bouton, el } from "../../commun/elements.ts";
import type { MessageEchange } from "./echange.ts";
import { vignette } from "./photo.ts";
import { jour, minute } from "./temps.ts";
import { voixPresente } from "./voix.ts";

/** The thread counts as read to the end when less than this is left to scroll, in px. */
const MARGE = 40;

interface Fil {
  element: HTMLElement;
  /** Adds the messages that aren't shown yet. */
  montrer(messages: readonly MessageEchange[]): void;
  /** Shows or hides the sign that the assistant is writing. */
  attendre(oui: boolean): void;
}

function bulle(message: MessageEchange, ecouter: (texte: string) => void): HTMLElement {
  if (message.de === "systeme") return el("p", "qk-note", message.texte);
  const element = el("div", `qk-bulle ${message.de}`);
  if (message.de === "moi" && message.image) element.append(vignette(message.image));
  if (message.texte) element.append(el("p", null, message.texte));
  const pied = el("div", "qk-pied");
  if (message.de === "ia" && voixPresente()) {
    const ecoute = bouton("🔊", "qk-ecouter", () => ecouter(message.texte));
    ecoute.title = "Écouter";
    ecoute.setAttribute("aria-label", "Écouter");
    pied.append(ecoute);
  }
  const marque = message.de !== "moi" ? "" : message.etat === "local" ? " 🕓" : " ✓✓";
  pied.append(minute(message.le) + marque);
  element.append(pied);
  return element;
}

/** The thread of a conversation. New messages must come at the end, and no message may be removed. */
export function creerFil(ecouter: (texte: string) => void): Fil {
  const element = el("div", "qk-fil");
  element.setAttribute("role", "log");
  let places = 0;
  let locaux = 0;
  let dernierJour = "";
  let dessineLe = "";

  const auBas = () => {
    requestAnimationFrame(() => {
      element.scrollTop = element.scrollHeight;
    });
  };
  // The keyboard or a longer draft makes the thread shorter: if its end was in view, scroll back to it.
  let enBas = true;
  let hauteur = 0;
  element.addEventListener("scroll", () => {
    enBas = element.scrollHeight - element.scrollTop - hauteur < MARGE;
  });
  new ResizeObserver(() => {
    hauteur = element.clientHeight;
    if (enBas) auBas();
  }).observe(element);
  const attendre = (oui: boolean) => {
    element.querySelector(".qk-tape")?.remove();
    if (!oui) return;
    element.append(el("div", "qk-bulle ia qk-tape", "•••"));
    auBas();
  };
  return {
    element,
    attendre,
    montrer(messages) {
      const aujourdhui = jourIso(new Date());
      const restes = messages.filter((message) => message.de === "moi" && message.etat === "local").length;
      if (dessineLe !== aujourdhui || restes < locaux) {
        // Draw everything again: the day has changed, so "Aujourd’hui" is wrong, or a waiting question has been sent.
        element.replaceChildren();
        places = 0;
        dernierJour = "";
        dessineLe = aujourdhui;
      }
      locaux = restes;
      if (messages.length === places) return;
      attendre(false);
      for (const message of messages.slice(places)) {
        const nom = jour(message.le);
        if (nom !== dernierJour || places === 0) element.append(el("div", "qk-jour", nom));
        element.append(bulle(message, ecouter));
        dernierJour = nom;
        places++;
      }
      auBas();
    },
  };
}
