import { outils } from "../../../commun/coque.ts";
import { allure } from "../../../commun/mouvement.ts";
import type { Issue, Requete } from "../../../commun/une-fois.ts";
import { vivant } from "../../../commun/vivant.ts";
import { accorder, type Envoi, type Travail } from "./travail.ts";

interface Ecriture<T> extends Omit<Requete<T>, "cle"> {
  /** How its idempotency key begins; without one, trying twice does no harm. */
  prefixe?: string;
}

/** Leads to the field of a block that its refusal speaks of, if any. */
export function montrerFaute(zone: HTMLElement, bloc: string): Element | undefined {
  const champ = vivant(zone)?.querySelector<HTMLElement>(`${bloc} [aria-invalid]`);
  champ?.focus({ preventScroll: true });
  champ?.scrollIntoView({ behavior: allure(), block: "center" });
  return champ ?? undefined;
}

/** One try of a write: its button waits, its error is said, its key lasts until the server has accepted. */
export async function tenter<T>(
  travail: Travail,
  envoi: Envoi<T>,
  { prefixe, ...requete }: Ecriture<T>,
  dessiner: (zone: HTMLElement) => void,
): Promise<Issue<T>> {
  envoi.erreur = "";
  envoi.enCours = true;
  accorder(dessiner, travail);
  const issue = await outils().envoyerUneFois(envoi, {
    ...requete,
    ...(prefixe ? { cle: () => prefixe + outils().hasard() } : null),
  });
  envoi.enCours = false;
  if (issue.etat === "refusee") envoi.erreur = issue.message;
  accorder(dessiner, travail);
  return issue;
}
