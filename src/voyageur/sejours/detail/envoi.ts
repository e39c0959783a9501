import { adresseSejour, estConnexion } from "../../../commun/adresse.ts";
import { outils } from "../../../commun/coque.ts";
import { bouton } from "../../../commun/elements.ts";
import { dire } from "../../../commun/envoi.ts";
import { feuille } from "../../../commun/feuille.ts";
import { allure } from "../../../commun/mouvement.ts";
import { nonParti } from "../../../commun/textes.ts";
import type { Issue, Requete } from "../../../commun/une-fois.ts";
import { vivant } from "../../../commun/vivant.ts";
import { accorder, type Envoi, garderTravail, type Travail } from "./travail.ts";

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

/** To whoever has gone on to another screen, and would believe that all is well. */
function annoncerManque({ detail }: Travail, manque: string, raison: string): void {
  // The sign-in leads back to it, and it is said there.
  if (!detail || estConnexion()) return;
  const fermer = feuille(
    manque,
    raison,
    [],
    [
      bouton("Revenir à ma réservation", "demarrage-bouton principal", () => {
        fermer();
        outils().aller(adresseSejour(detail.etablissement.code, detail.reference));
      }),
      bouton("Fermer", "demarrage-bouton secondaire", () => fermer()),
    ],
  );
}

/** Says on a sheet why it hasn't been sent, even if it was closed meanwhile. */
export function direRefus(travail: Travail, ligne: HTMLElement, manque: string, refus: string): void {
  if (refus && !ligne.isConnected) annoncerManque(travail, manque, refus);
  else dire(ligne, refus);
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
  garderTravail(travail, true);
  accorder(dessiner, travail);
  const issue = await outils().envoyerUneFois(envoi, {
    ...requete,
    ...(prefixe ? { cle: () => prefixe + outils().hasard() } : null),
  });
  envoi.enCours = false;
  if (issue.etat === "refusee") envoi.erreur = issue.message;
  const vue = accorder(dessiner, travail);
  garderTravail(travail, !vue && issue.etat === "refusee");
  if (!vue && issue.etat === "refusee") {
    annoncerManque(travail, envoi.manque, issue.message);
    // Read after the sign-in.
    if (issue.http === 401) envoi.erreur = nonParti(envoi.manque);
  }
  return issue;
}
