import { adresseSejour } from "../../../commun/adresse.ts";
import { retenirAppuis } from "../../../commun/appui.ts";
import { outils } from "../../../commun/coque.ts";
import { nonParti } from "../../../commun/textes.ts";
import type { Requete, Retrait, Reussie } from "../../../commun/une-fois.ts";
import { vivant } from "../../../commun/vivant.ts";
import { accorder, type Envoi, type Travail } from "./travail.ts";

interface Ecriture<T> extends Omit<Requete<T>, "cle" | "conclure"> {
  /** Beginning of the idempotency key. Absent: sending twice does no harm. */
  prefixe?: string;
  reussir: (issue: Reussie<T>) => void;
  /** Called after a failure, once the error is shown. */
  refuser?: () => void;
}

/**
 * Moves the focus to the invalid field of `bloc`, unless the traveller is typing elsewhere. Returns the field if it got
 * the focus.
 */
export function montrerFaute(zone: HTMLElement, bloc: string): Element | undefined {
  const champ = vivant(zone)?.querySelector<HTMLElement>(`${bloc} [aria-invalid]`);
  return champ && outils().menerAuChamp(champ) ? champ : undefined;
}

/** Tells in a window what wasn't sent, with a button that leads back to the booking. */
export function annoncer({ detail }: Travail, titre: string, raison: string): Retrait {
  return (
    detail &&
    outils().annoncerManque({
      titre,
      raison,
      adresse: adresseSejour(detail.etablissement.code, detail.reference),
      retour: "Revenir à ma réservation",
    })
  );
}

/** Shows on the form why it wasn't sent. If the form isn't on the screen, `annoncer` tells the traveller. */
export function direManque(
  travail: Travail,
  envoi: Envoi<unknown>,
  raison: string,
  dessiner: (zone: HTMLElement) => boolean,
  sorte: "erreur" | "doublon" = "erreur",
): Retrait {
  envoi[sorte] = raison;
  if (accorder(dessiner, travail)) {
    // `doublon` may appear just as a finger reaches the button: this tap would send a second payment.
    if (sorte === "doublon") accorder(retenirAppuis);
    return;
  }
  travail.aRevoir = true;
  return annoncer(travail, envoi.titreEchec, raison);
}

/** Sends a form: disables its button meanwhile, then calls `reussir` or shows the error. */
export function tenter<T>(
  travail: Travail,
  envoi: Envoi<T>,
  { prefixe, reussir, refuser, ...requete }: Ecriture<T>,
  dessiner: (zone: HTMLElement) => boolean,
): void {
  envoi.erreur = "";
  envoi.doublon = "";
  envoi.enRoute = true;
  accorder(dessiner, travail);
  void outils().envoyerUneFois(envoi, {
    ...requete,
    ...(prefixe ? { cle: () => prefixe + outils().hasard() } : null),
    conclure: (issue) => {
      envoi.enRoute = false;
      if (issue.etat !== "refusee") {
        envoi.erreur = "";
        accorder(dessiner, travail);
        reussir(issue);
        return;
      }
      const retirer = direManque(travail, envoi, issue.message, dessiner);
      // The session has ended: the traveller reads this message after signing in again.
      if (issue.http === 401) {
        envoi.erreur = nonParti(envoi.titreEchec);
        accorder(dessiner, travail);
      }
      refuser?.();
      return retirer;
    },
  });
}
