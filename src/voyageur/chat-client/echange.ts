import { liste, nombre, objet, texte } from "../../commun/lecture.ts";

interface MessageCommun {
  texte: string;
  /** ISO date-time, as every time of an exchange. */
  le: string;
}

interface MessageVoyageur extends MessageCommun {
  de: "moi";
  /** The joined photo, as a JPEG data address. */
  image: string | null;
  /** "local": the message stays on the phone. */
  etat: "envoye" | "local";
}

export type MessageEchange = MessageVoyageur | (MessageCommun & { de: "ia" | "systeme" });

export interface Echange {
  id: string;
  /** Code of the exchange's subject, from `TYPES`. */
  type: string;
  titre: string;
  cree: string;
  /** Time of the last message. */
  maj: string;
  nonLus: number;
  /** The assistant's greeting has been added to the messages. */
  accueilFait: boolean;
  /** The traveller was told that messages are not transmitted. */
  avertiNonTransmis?: boolean;
  /** The traveller was told of the assistant's hours. */
  avertiHoraires?: boolean;
  /** Oldest first. */
  messages: MessageEchange[];
}

/** Reads a stored message. Members that this version doesn't know are kept, since the message is stored again later. */
function lireMessage(valeur: unknown): MessageEchange {
  const lu = objet(valeur);
  const commun = { ...lu, texte: texte(lu.texte), le: texte(lu.le) };
  if (lu.de !== "moi") return { ...commun, de: lu.de === "systeme" ? "systeme" : "ia" };
  return {
    ...commun,
    de: "moi",
    image: texte(lu.image) || null,
    etat: lu.etat === "envoye" ? "envoye" : "local",
  };
}

function lireEchange(valeur: unknown): Echange {
  const lu = objet(valeur);
  return {
    ...lu,
    id: texte(lu.id),
    type: texte(lu.type),
    titre: texte(lu.titre),
    cree: texte(lu.cree),
    maj: texte(lu.maj),
    nonLus: nombre(lu.nonLus) ?? 0,
    accueilFait: lu.accueilFait === true,
    avertiNonTransmis: lu.avertiNonTransmis === true,
    avertiHoraires: lu.avertiHoraires === true,
    messages: liste(lu.messages, lireMessage),
  };
}

/** Reads stored exchanges. Incomplete ones are kept: otherwise the next write would delete them. */
export const lireEchanges = (valeur: unknown): Echange[] => liste(valeur, lireEchange);
