import { objet, texte } from "../../commun/lecture.ts";
import { attendre } from "../../commun/reseau.ts";
import type { ReglagesIa } from "../../commun/serveur/carte-visite.ts";
import { solliciter } from "./appels.ts";
import type { MessageEchange } from "./echange.ts";
import { marquer, trouverEchange } from "./echanges.ts";
import { type FicheActive, nomIa } from "./identite.ts";
import { PHOTO_RECUE, repondre } from "./reponses.ts";

/** Milliseconds before an answer made on the phone is shown, as if the assistant had thought about it. */
const REFLEXION = 700;
const PATIENCE = 30_000;
const MEMOIRE = 12;

export type Question = Pick<MessageEchange, "texte" | "le">;

/** The last messages, as the server's language model expects them. Leaves out system notes and photos without text. */
export const historique = (messages: readonly MessageEchange[]): { role: string; content: string }[] =>
  messages
    .filter((message) => message.de !== "systeme" && message.texte !== "")
    .slice(-MEMOIRE)
    .map((message) => ({ role: message.de === "moi" ? "user" : "assistant", content: message.texte }));

/** Keeps the messages up to this question. Later questions may already be there: each gets its own answer. */
function jusqua(question: Question, messages: readonly MessageEchange[]): readonly MessageEchange[] {
  const rang = messages.findIndex(({ de, le }) => de === "moi" && le === question.le);
  return rang < 0 ? messages : messages.slice(0, rang + 1);
}

/**
 * Returns the server's answer, or an empty text. Changes `ia` when the server says that the assistant is closed, not
 * activated or out of credit: the phone itself then answers the next questions.
 */
async function interroger(question: Question, code: string, id: string, ia: ReglagesIa): Promise<string> {
  const messages = historique(jusqua(question, trouverEchange(code, id)?.messages ?? []));
  const reponse = await solliciter(code, "chat", { messages }, PATIENCE);
  const donnees = objet(reponse?.data);
  const dit = reponse?.success ? texte(donnees.texte) : "";
  if (dit) {
    if (donnees.credit_epuise === true) ia.mode = "INFOS_PUBLIQUES";
    return dit;
  }
  switch (donnees.code) {
    case "IA_HORS_HORAIRES":
      ia.ouvert = false;
      break;
    case "IA_NON_ACTIVE":
    case "IA_SANS_FOURNISSEUR":
    case "IA_SANS_JETONS":
      ia.mode = "INFOS_PUBLIQUES";
  }
  return "";
}

function horsHoraires(nom: string, { h24, debut, fin }: ReglagesIa["horaires"]): string {
  const heures = h24 ? "à tout moment" : `de ${debut || "—"} à ${fin || "—"}`;
  return (
    `${nom} est disponible ${heures}. En dehors de ces horaires, je vous donne les informations de base de ` +
    "l’établissement."
  );
}

/** Returns the server's answer, or an answer made on the phone. If `question.texte` is empty, only a photo was sent. */
export async function reponseIa(
  question: Question,
  fiche: FicheActive,
  code: string,
  id: string,
): Promise<string> {
  const { ia } = fiche.carte_visite;
  const { texte: posee } = question;
  const locale = posee ? repondre(posee, fiche) : PHOTO_RECUE;
  if (posee && ia.mode === "IA" && ia.ouvert) return (await interroger(question, code, id, ia)) || locale;
  const avertir = posee !== "" && !ia.ouvert && marquer(code, id, "avertiHoraires");
  await attendre(REFLEXION);
  return avertir ? `${horsHoraires(nomIa(fiche), ia.horaires)}\n\n${locale}` : locale;
}
