import { outils } from "./coque.ts";
import { enPanne, type ReponseApi } from "./serveur/reponse.ts";

const REPRISE = "quorvel-reprise";

/**
 * For the application alone: it is time to ask again for what has failed. `redessine` tells that the whole screen is about
 * to be, with all that it shows.
 */
export function annoncerReprise(redessine: boolean): void {
  dispatchEvent(new CustomEvent(REPRISE, { detail: redessine }));
}

/** The next time to ask again for what has failed: each comes later than the one before. */
export const reprise = (): Promise<boolean> =>
  new Promise((fait) => {
    const suite = (evenement: Event) => fait(evenement instanceof CustomEvent && evenement.detail === true);
    addEventListener(REPRISE, suite, { once: true });
  });

/**
 * For what nobody waits for, and no refresh brings: asks until the server answers, be it by a refusal. Gives null once
 * `utile` says that the answer would serve no one any more.
 */
export async function insister(
  route: string,
  utile: () => boolean,
  premiere?: Promise<ReponseApi | null>,
): Promise<ReponseApi | null> {
  const demander = () =>
    outils()
      .appeler("GET", route)
      .catch(() => null);
  let reponse = await (premiere ?? demander());
  while (utile() && enPanne(reponse)) {
    await reprise();
    if (utile()) reponse = await demander();
  }
  return utile() ? reponse : null;
}
