import { adresseEtablissement, adresseReserver } from "../../../commun/adresse.ts";
import { el } from "../../../commun/elements.ts";
import type { FicheEtablissement } from "../../../commun/serveur/fiche.ts";
import { entete, page } from "../cadre.ts";
import { chargerFiche } from "../catalogue/fiche.ts";
import { E } from "../etat.ts";
import { R } from "../recherche/criteres.ts";
import { heros } from "../reserver/blocs.ts";
import { datesProposees, typesReservables } from "../reserver/choix.ts";
import {
  choixEnRoute,
  erreurReservation,
  personnesVoulues,
  poserConfirmation,
} from "../reserver/confirmation.ts";
import { formulaireReservation } from "../reserver/formulaire.ts";
import { exigerConnexion } from "../session/session.ts";

const SANS_NUITEE =
  "Aucun tarif de nuitée n’est publié pour cet établissement : la réservation en ligne n’est pas possible.";

function dessiner(corps: HTMLElement, fiche: FicheEtablissement, typeChoisi: string | null): void {
  const types = typesReservables(fiche);
  const enRoute = choixEnRoute(fiche.code, typeChoisi);
  const voulu = enRoute?.type?.nom ?? typeChoisi;
  const formulaire = formulaireReservation(types, {
    type: types.find(({ nom }) => nom === voulu) ?? types[0],
    ...datesProposees(enRoute ?? R),
    personnes: personnesVoulues(corps, fiche.code),
  });
  corps.append(heros(fiche), formulaire.element);
  if (types.length === 0) {
    formulaire.element.append(erreurReservation(SANS_NUITEE));
    return;
  }
  poserConfirmation(formulaire.element, formulaire.lire, corps, fiche, enRoute);
  formulaire.cadrer();
}

/** The booking screen; `typeChoisi` names the room type that the traveller comes for. */
export function ecranReserver(code: string, typeChoisi: string | null): void {
  if (!exigerConnexion(adresseReserver(code, typeChoisi), "reserver")) return;
  const ecran = page("explorer", "sable");
  const corps = el("div", "qc-fiche qr-corps");
  ecran.append(entete("Réserver", adresseEtablissement(code)), corps);
  const remplir = (zone: HTMLElement, fiche: FicheEtablissement) => dessiner(zone, fiche, typeChoisi);
  if (E.ficheCourante?.code === code) remplir(corps, E.ficheCourante);
  else chargerFiche(corps, code, "Préparation de la réservation…", remplir);
}
