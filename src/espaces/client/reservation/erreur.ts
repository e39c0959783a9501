import { alerteErreur } from "../../../commun/formulaires/champ.ts";

/** What keeps the traveller on a step: `signaler` gives it back, for the step to be held. */
export function ligneErreur(id: string) {
  const { ligne, signaler } = alerteErreur(id);
  ligne.classList.add("rs-etape-erreur");
  return {
    ligne,
    signaler: (message?: string): string | undefined => {
      signaler(message);
      return message;
    },
  };
}
