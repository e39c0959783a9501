import { el, phrase } from "../../../commun/elements.ts";

/** What keeps the traveller on a step. */
export function ligneErreur(id: string) {
  const ligne = el("p", "rs-etape-erreur message-erreur");
  ligne.id = id;
  ligne.setAttribute("role", "alert");
  ligne.hidden = true;
  const signaler = (message?: string): string | undefined => {
    ligne.replaceChildren(...phrase(message ?? ""));
    ligne.hidden = !message;
    return message;
  };
  return { ligne, signaler };
}
