import { el } from "../../commun/elements.ts";
import type { ReponseApi } from "../../commun/serveur/reponse.ts";
import { NON_ABOUTIE } from "../../commun/textes.ts";

/** What a zone says while it waits, and when it can't be had. */

export const SANS_RESEAU = "Serveur injoignable : vérifiez votre connexion.";

export function chargement(zone: HTMLElement, texte = "Chargement…"): void {
  zone.replaceChildren(el("div", "qc-chargement-liste", texte));
}

/** A whole screen that could not be had; the live refresh brings it as soon as it can. */
export function echec(zone: HTMLElement, message: string): void {
  const bloc = el("div", "etat-ecran");
  const image = el("img");
  image.src = "images/etats/reseau.svg";
  image.alt = "";
  bloc.append(image, el("p", null, message));
  zone.replaceChildren(bloc);
}

/** Why the server refused a write, when it says nothing itself. */
export const motifRefus = ({ message }: ReponseApi): string => message || NON_ABOUTIE;
