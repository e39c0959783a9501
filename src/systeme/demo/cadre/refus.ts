import { bouton, el, lien } from "../../../commun/elements.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { APP_CLIENT } from "../etat.ts";
import { informer } from "../fenetres/dialogue.ts";
import {
  accueilProfil,
  identiteProfil,
  libelleProfil,
  nomProfil,
  type Refus,
  roleConsultation,
} from "./acces.ts";
import { changerProfil } from "./profil.ts";

const INCHANGE = "Aucune donnée n’a été modifiée.";

export const messageRefus = ({ espace }: Refus): string =>
  `Cette page appartient à l’espace « ${espace.nom} » : elle n’est pas accessible avec le profil « ${libelleProfil()} ».`;

export const refuserPage = (message: string): void => informer("Page non accessible", message, INCHANGE);

export function ecranRefus(refus: Refus): HTMLElement {
  const retour = lien(accueilProfil(), "bouton", "Retour à mon espace");
  retour.id = "acces-retour";
  const changer = bouton(
    APP_CLIENT ? "Se déconnecter" : "Changer de profil",
    "bouton secondaire",
    changerProfil,
  );
  changer.id = "acces-changer-profil";
  const bloc = el(
    "div",
    "acces-refuse",
    el("div", "grand-losange", icone("cadenas", 32)),
    el("h1", "acces-refuse-titre", "Accès non autorisé"),
    el("p", "acces-refuse-texte", messageRefus(refus)),
    el("p", "dialogue-note", `${INCHANGE} Pour utiliser cet espace, changez de profil.`),
    el("div", "pile-boutons", retour, changer),
  );
  bloc.id = "acces-refuse";
  bloc.setAttribute("role", "alert");
  return el("section", "ecran", bloc);
}

/** Says that an action isn't available to a user who only reads another workspace. */
export function refuserConsultation(action: string): void {
  informer(
    "Action non disponible",
    `L’action « ${action} » est réservée au rôle « ${roleConsultation()} ». ` +
      `Depuis l’espace ${nomProfil()}, cette page est en consultation (${identiteProfil()}).`,
    INCHANGE,
  );
}
