import { enAttente, remplir } from "../../../commun/remplir.ts";
import { type FicheEtablissement, lireFiche, routeFiche } from "../../../commun/serveur/fiche.ts";
import { E } from "../etat.ts";

/** Loads an establishment and draws it in `corps`. `E.ficheCourante` keeps it for the next screen. */
export function chargerFiche(
  corps: HTMLElement,
  code: string,
  attente: string,
  dessiner: (corps: HTMLElement, fiche: FicheEtablissement) => void,
): void {
  remplir(corps, {
    route: routeFiche(code),
    attente: enAttente(attente),
    lire: (data) => {
      const fiche = lireFiche(data);
      E.ficheCourante = fiche;
      return fiche;
    },
    dessiner,
    refus: "Établissement introuvable.",
  });
}
