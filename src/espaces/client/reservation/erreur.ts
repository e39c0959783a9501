import { alerteErreur } from "../../../commun/formulaires/champ.ts";

/**
 * Error line of a step. `signaler` shows the message and returns it. The step's `valider` then returns it too, which
 * keeps the traveller on the step.
 */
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
