import { ecrire, lireObjet } from "../../commun/stockage.ts";
import { type Echange, lireEchanges, type MessageEchange } from "./echange.ts";

const CLE = "quorvel-client-chats";

type Suivi = (code: string, liste: Echange[]) => void;

let suivi: Suivi = () => {};

/** The chat's screen on show hears of every change: an answer may come long after the screen that asked. */
export function suivreEchanges(suite: Suivi): void {
  suivi = suite;
}

/** The exchanges with an establishment, as they are stored at this moment. */
export const chats = (code: string): Echange[] => lireEchanges(lireObjet(CLE)[code]);

export const trouverEchange = (code: string, id: string): Echange | undefined =>
  chats(code).find((echange) => echange.id === id);

/** Answers whether the phone took them; if not, what was stored is still there. */
function enregistrer(code: string, liste: Echange[]): boolean {
  const pris = ecrire(CLE, JSON.stringify({ ...lireObjet(CLE), [code]: liste }));
  if (pris) suivi(code, liste);
  return pris;
}

/** Changes an exchange as it is stored now, never as a screen read it earlier, and writes it back at once. */
function modifier(code: string, id: string, changer: (echange: Echange) => void): boolean {
  const liste = chats(code);
  const echange = liste.find((autre) => autre.id === id);
  if (!echange) return false;
  changer(echange);
  return enregistrer(code, liste);
}

export function marquerLu(code: string, id: string): void {
  modifier(code, id, (echange) => {
    echange.nonLus = 0;
  });
}

/** A question that stayed on the phone, known by its time, leaves at last; answers whether it was still to leave. */
export function marquerEnvoye(code: string, id: string, le: string): boolean {
  let restait = false;
  modifier(code, id, ({ messages }) => {
    for (const message of messages) {
      if (message.de !== "moi" || message.le !== le || message.etat === "envoye") continue;
      message.etat = "envoye";
      restait = true;
    }
  });
  return restait;
}

/** The questions at the end of an exchange that was left before anyone could say whether they would be answered. */
export function questionsRestees({ messages, avertiNonTransmis }: Echange): MessageEchange[] {
  const restees: MessageEchange[] = [];
  for (const message of avertiNonTransmis ? [] : messages.slice().reverse()) {
    if (message.de !== "moi" || message.etat !== "local") break;
    restees.unshift(message);
  }
  return restees;
}

/** Sets a flag of an exchange; answers whether this is the first time. */
export function marquer(
  code: string,
  id: string,
  drapeau: "accueilFait" | "avertiNonTransmis" | "avertiHoraires",
): boolean {
  if (trouverEchange(code, id)?.[drapeau]) return false;
  modifier(code, id, (echange) => {
    echange[drapeau] = true;
  });
  return true;
}

/** Held while a message is written: without this room left, the phone could not even keep a session. */
const PLACE = "quorvel-client-place";
const RESERVE = " ".repeat(64 * 1024);

/** Answers false, and writes nothing, when the phone has no room left. */
function siPlace(noter: () => boolean): boolean {
  const note = ecrire(PLACE, RESERVE) && noter();
  ecrire(PLACE, null);
  return note;
}

export const ajouterEchange = (code: string, echange: Echange): boolean =>
  siPlace(() => enregistrer(code, [...chats(code), echange]));

export const ajouterMessage = (code: string, id: string, message: MessageEchange): boolean =>
  siPlace(() =>
    modifier(code, id, (echange) => {
      echange.messages.push(message);
      echange.maj = message.le;
    }),
  );
