import { ecrire, lireObjet } from "../../commun/stockage.ts";
import { type Echange, lireEchanges, type MessageEchange } from "./echange.ts";

const CLE = "quorvel-client-chats";

type Suivi = (code: string, liste: Echange[]) => void;

let suivi: Suivi = () => {};

/** Sets the function called after each change. The screen needs it: an answer may come long after the question. */
export function suivreEchanges(suite: Suivi): void {
  suivi = suite;
}

/** Reads the exchanges with an establishment from the phone's storage. */
export const chats = (code: string): Echange[] => lireEchanges(lireObjet(CLE)[code]);

export const trouverEchange = (code: string, id: string): Echange | undefined =>
  chats(code).find((echange) => echange.id === id);

/** Stores the exchanges. false: the phone has no room left, and still has the old ones. */
function enregistrer(code: string, liste: Echange[]): boolean {
  const pris = ecrire(CLE, JSON.stringify({ ...lireObjet(CLE), [code]: liste }));
  if (pris) suivi(code, liste);
  return pris;
}

/** Changes a stored exchange. It is read again first, since the screen's copy may be out of date. */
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

/** Marks as sent the question that has the time `le`. Returns false if the question was already sent. */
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

/** Returns the last questions that nobody has answered: the traveller left before the establishment's record came. */
export function questionsRestees({ messages, avertiNonTransmis }: Echange): MessageEchange[] {
  const restees: MessageEchange[] = [];
  for (const message of avertiNonTransmis ? [] : messages.slice().reverse()) {
    if (message.de !== "moi" || message.etat !== "local") break;
    restees.unshift(message);
  }
  return restees;
}

/** Sets a flag of an exchange. Returns false if it was already set. */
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

const CLE_RESERVE = "quorvel-client-place";
/**
 * Stored while a message is being stored, then removed. So messages never fill the phone's storage: some room is left
 * for the session.
 */
const RESERVE = " ".repeat(64 * 1024);

/** Runs `noter`, unless that would fill the phone's storage. Returns false if nothing was written. */
function siPlace(noter: () => boolean): boolean {
  const note = ecrire(CLE_RESERVE, RESERVE) && noter();
  ecrire(CLE_RESERVE, null);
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
