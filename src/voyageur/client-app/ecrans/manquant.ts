import { adresseCourante } from "../../../commun/adresse.ts";
import type { Onglet } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { indisponible } from "../../../commun/indisponible.ts";
import { type ObjetPublie, quandVenus } from "../../../commun/pieces.ts";
import { enAttente } from "../../../commun/remplir.ts";
import { vivant } from "../../../commun/vivant.ts";
import { entete, page } from "../cadre.ts";
import { aller } from "../navigation/adresses.ts";
import { contenu } from "../vie/etat.ts";

/** In place of a screen whose script hasn't come: it is drawn if a new try brings it. */
export function ecranManquant(onglet: Onglet, script: ObjetPublie): void {
  const zone = el("div", null, enAttente());
  page(onglet).append(entete(), zone);
  quandVenus([script], (venu) => {
    const montree = vivant(zone);
    if (!montree) return;
    if (venu) {
      // An emptied page has nothing that the screen would be merged into.
      contenu().replaceChildren();
      aller(adresseCourante());
      return;
    }
    montree.replaceChildren(
      indisponible("Cet écran n’a pas pu être chargé : vérifiez votre connexion.", () => location.reload()),
    );
  });
}
