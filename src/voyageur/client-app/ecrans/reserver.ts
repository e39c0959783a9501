import { adresseEtablissement, adresseReserver, nuitsAdresse, vientDe } from "../../../commun/adresse.ts";
import { el } from "../../../commun/elements.ts";
import { propre } from "../../../commun/noms.ts";
import type { FicheEtablissement } from "../../../commun/serveur/fiche.ts";
import { guillemets } from "../../../commun/typographie.ts";
import { entete, page } from "../cadre.ts";
import { chargerFiche } from "../catalogue/fiche.ts";
import { E } from "../etat.ts";
import { corrigerAdresse, remplacer } from "../navigation/adresses.ts";
import { R } from "../recherche/criteres.ts";
import { heros } from "../reserver/blocs.ts";
import { datesProposees, typesReservables } from "../reserver/choix.ts";
import { choixDeDepart, commenceeDe } from "../reserver/commencee.ts";
import { confirmer } from "../reserver/confirmation.ts";
import { estReservee } from "../reserver/envoyee.ts";
import { formulaireReservation } from "../reserver/formulaire.ts";
import { erreurReservation, montrerEnvoi, poserPied } from "../reserver/pied.ts";
import { exigerConnexion } from "../session/session.ts";

const SANS_NUITEE =
  "Aucun tarif de nuitée n’est publié pour cet établissement : la réservation en ligne n’est pas possible.";

/** Note shown when the room asked for can't be booked here: the form opens on another one. */
function sansLaChambre({ types_chambre }: FicheEtablissement, voulue: string): HTMLElement {
  const raison = types_chambre.some(({ nom }) => nom === voulue)
    ? "n’a pas de tarif à la nuit"
    : "n’est plus proposée";
  const texte = `${guillemets(propre(voulue))} ${raison} : choisissez une autre chambre, ou contactez l’établissement.`;
  return el("p", "qc-note", texte);
}

function dessiner(corps: HTMLElement, fiche: FicheEtablissement, typeVoulu: string | null): void {
  const types = typesReservables(fiche);
  const commencee = commenceeDe(fiche);
  // A choice that is being sent is shown as it was sent, unless the traveller comes for another room.
  const attendue = commencee.enRoute.find(({ type }) => typeVoulu === null || typeVoulu === type?.nom);
  const type = types.find(({ nom }) => nom === typeVoulu);
  const propose = {
    type: type ?? types[0],
    ...datesProposees(nuitsAdresse() ?? R),
    personnes: Math.max(1, R.adultes + R.enfants),
  };
  const depart = attendue ?? choixDeDepart(commencee, types, propose, typeVoulu);
  const { element, lire, cadrer } = formulaireReservation(types, depart);
  corps.append(heros(fiche), element);
  if (types.length === 0) {
    element.append(erreurReservation(SANS_NUITEE));
    return;
  }
  if (typeVoulu && !type) element.before(sansLaChambre(fiche, typeVoulu));
  poserPied(element, commencee.aDire);
  Object.assign(commencee, { corps, aDire: "", choix: attendue ?? lire() });
  montrerEnvoi(corps, attendue !== undefined);
  element.addEventListener("change", () => {
    const choix = lire();
    Object.assign(commencee, { choix, saisie: { choix, propose } });
    // Keeps the chosen room in the address: Back must lead to it, not to the room that the traveller first came for.
    if (typeVoulu) corrigerAdresse(adresseReserver(fiche.code, choix.type?.nom));
  });
  element.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    confirmer(commencee, lire());
  });
  cadrer();
}

let recule = false;

/** Goes back one page, even if this screen is drawn several times before the previous one opens. */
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
