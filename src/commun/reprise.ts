import { outils } from "./coque.ts";
import { signalBref } from "./reseau.ts";
import { enPanne, type ReponseApi } from "./serveur/reponse.ts";

const REPRISE = "quorvel-reprise";

/**
 * Ends the wait of every `reprise`: it is time to ask again for what has failed. `redessine`: the whole screen is about
 * to be drawn again. Only `client-app` calls this.
 */
export function annoncerReprise(redessine: boolean): void {
  dispatchEvent(new CustomEvent(REPRISE, { detail: redessine }));
}

/**
 * Waits until it is time to ask again for what has failed, longer each time. Returns whether the whole screen is about
 * to be drawn again.
 */
export const reprise = (): Promise<boolean> =>
  new Promise((fait) => {
    const suite = (evenement: Event) => fait(evenement instanceof CustomEvent && evenement.detail === true);
    addEventListener(REPRISE, suite, { once: true });
  });

/**
 * Asks the server until it answers, even with a refusal. Use it for data that no refresh asks for again, such as a
 * figure in "Mon espace". null: `utile` has returned false, so nobody needs the answer any more.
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

/**
 * Returns the server's answer to a change, or what `route` now answers if the first answer was lost but the change was
 * made: `faite` recognises the change in the data of `route`. For a change that can be made twice without harm; send
 * any other with `envoyerUneFois`.
 */
export async function siPerdue(
  reponse: ReponseApi | null,
  route: string,
  faite: (data: unknown) => boolean,
): Promise<ReponseApi | null> {
  if (!enPanne(reponse)) return reponse;
  const relue = await outils()
    .appeler("GET", route, null, null, signalBref())
    .catch(() => null);
  return relue?.success && faite(relue.data) ? relue : reponse;
}
