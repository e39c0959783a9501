import { adresseChat } from "../../../../commun/adresse.ts";
import { outils } from "../../../../commun/coque.ts";
import { bouton, el, lien } from "../../../../commun/elements.ts";
import { adresseWeb, lienCourriel, lienTelephone, versDehors } from "../../../../commun/liens.ts";
import type { CarteVisite } from "../../../../commun/serveur/carte-visite.ts";
import type { FicheEtablissement } from "../../../../commun/serveur/fiche.ts";
import { icv, type NomIcv } from "./icones.ts";
import { itineraire } from "./itineraire.ts";

/** The row of tiles under the page's header: call, go, write, browse, chat. */
export function actionsRapides(fiche: FicheEtablissement, carte: CarteVisite): HTMLElement {
  const rangee = el("div", "qv-actions");
  const tuile = <T extends HTMLElement>(element: T, icone: NomIcv, libelle: string): T => {
    const carreau = el("i", null, icv(icone, 20));
    element.append(carreau, libelle);
    rangee.append(element);
    return element;
  };
  const [telephone] = carte.telephones;
  const site = adresseWeb(carte.liens.site);
  if (telephone) tuile(lien(lienTelephone(telephone)), "tel", "Appeler");
  tuile(versDehors(lien(itineraire(fiche))), "route", "Itinéraire");
  if (carte.email) tuile(lien(lienCourriel(carte.email)), "mail", "E-mail");
  if (site) tuile(versDehors(lien(site)), "web", "Site web");
  tuile(
    bouton("", "qv-chat", () => outils().aller(adresseChat(fiche.code))),
    "ia",
    "Chat IA",
  );
  return rangee;
}
