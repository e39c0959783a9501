import { adresseCourante } from "../../../commun/adresse.ts";
import { blocErreur } from "../../../commun/bloc-erreur.ts";
import type { Onglet } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { type ObjetPublie, quandVenus } from "../../../commun/pieces.ts";
import { enAttente } from "../../../commun/remplir.ts";
import { vivant } from "../../../commun/vivant.ts";
import { entete, page } from "../cadre.ts";
import { aller } from "../navigation/adresses.ts";
import { contenu } from "../vie/etat.ts";

/** Shown in place of a screen whose script failed to load. If a new try loads it, the screen is drawn. */
export function ecranManquant(onglet: Onglet, script: ObjetPublie): void {
  const zone = el("div", null, enAttente());
  page(onglet).append(entete(), zone);
  quandVenus([script], (venu) => {
    const montree = vivant(zone);
    if (!montree) return;
    if (venu) {
      // Empties the page, so that the screen is drawn from nothing and not merged into this one.
      contenu().replaceChildren();
      aller(adresseCourante());
      return;
    }
    montree.replaceChildren(
      blocErreur("Cet écran n’a pas pu être chargé : vérifiez votre connexion.", () => location.reload()),
    );
  });
}
