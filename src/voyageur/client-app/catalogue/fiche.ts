import { indisponible } from "../../../commun/indisponible.ts";
import { type FicheEtablissement, lireFiche } from "../../../commun/serveur/fiche.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { SANS_RESEAU } from "../../../commun/textes.ts";
import { vivant } from "../../../commun/vivant.ts";
import { appeler } from "../api.ts";
import { enAttente } from "../ecrans/etats.ts";
import { E } from "../etat.ts";

/**
 * Asks for an establishment's sheet and fills the body of a screen with it, or tells there why it can't be had.
 * The sheet is kept even when the traveller has left meanwhile; nothing is drawn then.
 */
export async function chargerFiche(
  corps: HTMLElement,
  code: string,
  attente: string,
  dessiner: (corps: HTMLElement, fiche: FicheEtablissement) => void,
): Promise<void> {
  const montrer = (element: HTMLElement) => vivant(corps)?.replaceChildren(element);
  montrer(enAttente(attente));
  let reponse: ReponseApi;
  try {
    reponse = await appeler("GET", `catalogue/etablissements/${encodeURIComponent(code)}`);
  } catch {
    montrer(indisponible(SANS_RESEAU, () => void chargerFiche(corps, code, attente, dessiner)));
    return;
  }
  if (!reponse.success) {
    montrer(indisponible(reponse.message || "Établissement introuvable."));
    return;
  }
  const fiche = lireFiche(reponse.data);
  E.ficheCourante = fiche;
  const montre = vivant(corps);
  if (!montre) return;
  montre.replaceChildren();
  dessiner(montre, fiche);
}
