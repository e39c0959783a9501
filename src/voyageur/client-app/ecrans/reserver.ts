import { adresseEtablissement, adresseReserver, nuitsAdresse, vientDe } from "../../../commun/adresse.ts";
import { el } from "../../../commun/elements.ts";
import { propre } from "../../../commun/noms.ts";
import type { FicheEtablissement } from "../../../commun/serveur/fiche.ts";
import { guillemets } from "../../../commun/typographie.ts";
import { entete, page } from "../cadre.ts";
import { chargerFiche } from "../catalogue/fiche.ts";
import { E } from "../etat.ts";
import { remplacer, taire } from "../navigation/adresses.ts";
import { R } from "../recherche/criteres.ts";
import { heros } from "../reserver/blocs.ts";
import { datesProposees, typesReservables } from "../reserver/choix.ts";
import { choixCommence, retenirChoix } from "../reserver/commence.ts";
import {
  choixEnRoute,
  erreurReservation,
  personnesVoulues,
  poserConfirmation,
} from "../reserver/confirmation.ts";
import { estReservee } from "../reserver/envoyee.ts";
import { formulaireReservation } from "../reserver/formulaire.ts";
import { exigerConnexion } from "../session/session.ts";

const SANS_NUITEE =
  "Aucun tarif de nuitée n’est publié pour cet établissement : la réservation en ligne n’est pas possible.";

/** Said to whoever comes for a room that can't be booked here: the form opens on another one. */
function sansLaChambre({ types_chambre }: FicheEtablissement, voulue: string): HTMLElement {
  const raison = types_chambre.some(({ nom }) => nom === voulue)
    ? "n’a pas de tarif à la nuit"
    : "n’est plus proposée";
  const texte = `${guillemets(propre(voulue))} ${raison} : choisissez une autre chambre, ou contactez l’établissement.`;
  return el("p", "qc-note", texte);
}

function dessiner(corps: HTMLElement, fiche: FicheEtablissement, typeChoisi: string | null): void {
  const types = typesReservables(fiche);
  const enRoute = choixEnRoute(fiche.code, typeChoisi);
  const voulu = enRoute?.type?.nom ?? typeChoisi;
  const type = types.find(({ nom }) => nom === voulu);
  const propose = {
    type: type ?? types[0],
    ...datesProposees(enRoute ?? nuitsAdresse() ?? R),
    personnes: personnesVoulues(fiche.code),
  };
  const depuis = enRoute ? propose : choixCommence(fiche.code, types, propose, Boolean(voulu));
  const formulaire = formulaireReservation(types, depuis);
  formulaire.element.addEventListener("change", () => {
    const choix = formulaire.lire();
    retenirChoix(fiche.code, propose, choix);
    // Back leads to the room chosen since, and no longer to the one that they came for.
    if (voulu) taire(adresseReserver(fiche.code, choix.type?.nom));
  });
  corps.append(heros(fiche), formulaire.element);
  if (types.length === 0) {
    formulaire.element.append(erreurReservation(SANS_NUITEE));
    return;
  }
  if (voulu && !type) formulaire.element.before(sansLaChambre(fiche, voulu));
  poserConfirmation(formulaire.element, formulaire.lire, corps, fiche, enRoute);
  formulaire.cadrer();
}

let recule = false;

/** One step back, however often the screen is drawn before the page before has come. */
function reculerUneFois(): void {
  if (recule) return;
  recule = true;
  addEventListener("popstate", () => (recule = false), { once: true });
  history.back();
}

/** The booking screen; `typeChoisi` names the room type that the traveller comes for. */
export function ecranReserver(code: string, typeChoisi: string | null): void {
  const adresse = adresseEtablissement(code);
  if (estReservee()) return vientDe(adresse) ? reculerUneFois() : remplacer(adresse);
  if (!exigerConnexion(adresseReserver(code, typeChoisi), "reserver")) return;
  const ecran = page("explorer", "sable");
  const corps = el("div", "qc-fiche qr-corps");
  ecran.append(entete("Réserver", adresse), corps);
  const remplir = (zone: HTMLElement, fiche: FicheEtablissement) => dessiner(zone, fiche, typeChoisi);
  if (E.ficheCourante?.code === code) remplir(corps, E.ficheCourante);
  else chargerFiche(corps, code, "Préparation de la réservation…", remplir);
}
