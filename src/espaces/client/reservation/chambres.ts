import { adresseEtablissement } from "../../../commun/adresse.ts";
import { montant } from "../../../commun/argent.ts";
import { bouton, el, lien, phrase } from "../../../commun/elements.ts";
import { compte } from "../../../commun/typographie.ts";
import { APP_CLIENT } from "../../../systeme/demo/etat.ts";
import type { Demande } from "./demande.ts";
import { ligneErreur } from "./erreur.ts";

function boutonChambre({ tarifs, chambre }: Demande, type: string, ouvrir: () => void): HTMLButtonElement {
  const fiche = window.QUORVEL_CLIENT?.typesChambre[type];
  const choisie = type === chambre;
  const prix = tarifs.get(type);
  const element = bouton("", choisie ? "rs-chambre actif choix-actif" : "rs-chambre", ouvrir);
  element.id = `rs-chambre-${type}`;
  element.dataset.type = type;
  element.setAttribute("aria-haspopup", "dialog");
  if (fiche?.image) {
    const image = el("img");
    image.alt = "";
    image.width = image.height = 64;
    image.src = fiche.image;
    element.append(image);
  }
  const capacite = fiche?.capacite ? `${fiche.capacite} pers. · ` : "";
  element.append(
    el("span", "rs-chambre-nom", `Chambre ${type}`),
    el("span", "rs-chambre-info", ...phrase(`${capacite}${fiche?.superficie ?? ""}`)),
    el("span", "rs-chambre-prix", prix ? `${montant(prix)} / nuit` : "Tarif non renseigné"),
    el("span", "rs-chambre-etat", choisie ? "Choisie" : "Détail"),
  );
  return element;
}

/** Second step of the booking: the room. A tap on a room opens its window, where it can be chosen. */
export function blocChambres(demande: Demande, ouvrir: (type: string) => void) {
  const erreur = ligneErreur("rs-etape-erreur-chambre");
  const bloc = el("section", "rs-chambres");
  bloc.id = "rs-chambres";
  bloc.ariaLabel = "Chambres proposées par l’établissement";
  const dessiner = () => {
    const types = demande.hotel?.chambres ?? [];
    const liste = el(
      "ul",
      "rs-chambres-liste",
      ...types.map((type) =>
        el(
          "li",
          null,
          boutonChambre(demande, type, () => ouvrir(type)),
        ),
      ),
    );
    liste.id = "rs-chambres-liste";
    bloc.replaceChildren(
      el("h2", "rs-chambres-titre", `Chambres proposées par ${demande.hotel?.nom ?? "l’établissement"}`),
      el(
        "p",
        "rs-chambres-sous",
        `${compte(types.length, "type")} de chambre · touchez une chambre pour voir son détail`,
      ),
      liste,
      // In the traveller's application, an establishment's rooms are only on its public page: link to it.
      ...(APP_CLIENT && demande.hotel && types.length === 0
        ? [lien(adresseEtablissement(demande.hotel.id), "bouton", "Réserver dans cet établissement")]
        : []),
      erreur.ligne,
    );
  };
  return { bloc, dessiner, signaler: erreur.signaler };
}
