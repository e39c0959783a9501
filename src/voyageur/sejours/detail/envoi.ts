import { adresseSejour } from "../../../commun/adresse.ts";
import { outils } from "../../../commun/coque.ts";
import { nonParti } from "../../../commun/textes.ts";
import type { Requete, Retrait, Reussie } from "../../../commun/une-fois.ts";
import { vivant } from "../../../commun/vivant.ts";
import { accorder, type Envoi, type Travail } from "./travail.ts";

interface Ecriture<T> extends Omit<Requete<T>, "cle" | "conclure"> {
  /** How its idempotency key begins; without one, trying twice does no harm. */
  prefixe?: string;
  reussir: (issue: Reussie<T>) => void;
  /** Runs once its error is said. */
  refuser?: () => void;
}

/** Leads to the field of a block that its refusal speaks of, if any and if the traveller isn't writing elsewhere. */
export function montrerFaute(zone: HTMLElement, bloc: string): Element | undefined {
  const champ = vivant(zone)?.querySelector<HTMLElement>(`${bloc} [aria-invalid]`);
  return champ && outils().menerAuChamp(champ) ? champ : undefined;
}

/** To whoever has gone on to another screen. */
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

/** Says on the form what hasn't left. Whoever has gone on is told too, and finds the form again as it was. */
export function direManque(
  travail: Travail,
  envoi: Envoi<unknown>,
  raison: string,
  dessiner: (zone: HTMLElement) => boolean,
  sorte: "erreur" | "doublon" = "erreur",
): Retrait {
  envoi[sorte] = raison;
  if (accorder(dessiner, travail)) return;
  travail.aRevoir = true;
  return annoncer(travail, envoi.manque, raison);
}

/** One try of a write: its button waits, its error is said, its key lasts until the server has accepted. */
export function tenter<T>(
  travail: Travail,
  envoi: Envoi<T>,
  { prefixe, reussir, refuser, ...requete }: Ecriture<T>,
  dessiner: (zone: HTMLElement) => boolean,
): void {
  envoi.erreur = "";
  envoi.doublon = "";
  envoi.enCours = true;
  accorder(dessiner, travail);
  void outils().envoyerUneFois(envoi, {
    ...requete,
    ...(prefixe ? { cle: () => prefixe + outils().hasard() } : null),
    conclure: (issue) => {
      envoi.enCours = false;
      if (issue.etat !== "refusee") {
        envoi.erreur = "";
        accorder(dessiner, travail);
        reussir(issue);
        return;
      }
      const retirer = direManque(travail, envoi, issue.message, dessiner);
      // Read after the sign-in, which may have taken place already.
      if (issue.http === 401) {
        envoi.erreur = nonParti(envoi.manque);
        accorder(dessiner, travail);
      }
      refuser?.();
      return retirer;
    },
  });
}
