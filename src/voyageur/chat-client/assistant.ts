import { objet, texte } from "../../commun/lecture.ts";
import { attendre } from "../../commun/reseau.ts";
import type { ReglagesIa } from "../../commun/serveur/carte-visite.ts";
import { solliciter } from "./appels.ts";
import type { MessageEchange } from "./echange.ts";
import { marquer, trouverEchange } from "./echanges.ts";
import { type FicheActive, nomIa } from "./identite.ts";
import { PHOTO_RECUE, repondre } from "./reponses.ts";

/** An answer made on the phone comes after a moment, as one that was thought about. */
const REFLEXION = 700;
const PATIENCE = 30_000;
const MEMOIRE = 12;

export type Question = Pick<MessageEchange, "texte" | "le">;

/** What the server's model is told: the last messages that have a text, notes left out. */
export const historique = (messages: readonly MessageEchange[]): { role: string; content: string }[] =>
  messages
    .filter((message) => message.de !== "systeme" && message.texte !== "")
    .slice(-MEMOIRE)
    .map((message) => ({ role: message.de === "moi" ? "user" : "assistant", content: message.texte }));

/** An exchange up to a question: several may have waited for the sheet, and each is answered in its turn. */
function jusqua(question: Question, messages: readonly MessageEchange[]): readonly MessageEchange[] {
  const rang = messages.findIndex(({ de, le }) => de === "moi" && le === question.le);
  return rang < 0 ? messages : messages.slice(0, rang + 1);
}

/** The server's answer, or the empty text. What a refusal says of the assistant holds for the next questions. */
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

/** The assistant's answer to a question of an exchange (empty: a photo alone), when it is time to place it. */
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
