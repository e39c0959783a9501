import { el } from "../../../commun/elements.ts";
import { defilerVers } from "../../../commun/mouvement.ts";
import { estCopie, vivant } from "../../../commun/vivant.ts";
import { vieAnnuler } from "../vie/rafraichissement.ts";
import type { EtatRecherche } from "./etat.ts";
import { inviter } from "./invitation.ts";
import { chercher } from "./resultats.ts";
import { critere } from "./textes.ts";

/** Typing and choosing are gathered before the list goes. */
const REPIT = 250;

/** What stands below the search form, and what makes it change. */
export interface ZoneResultats {
  elements: HTMLElement[];
  /** Launches the search, and brings its results into view. */
  lancer: () => void;
  /** A criterion has changed: the list no longer answers it. An invitation to launch the search takes its place. */
  retirer: () => void;
  /** The form has just been drawn: shows again where the search stands. */
  reprendre: () => void;
  /** Leaves the place to a form that shows its own results. */
  vider: () => void;
}

/** What the zone is to show. A refresh's copy doesn't decide: it shows the same as the screen. */
const decider = ({ lance }: EtatRecherche): EtatRecherche["affichage"] =>
  critere() ? (lance ? "resultats" : "attente") : undefined;

/** `relancer` searches for the destination touched in the invitation. */
export function zoneResultats(etat: EtatRecherche, relancer: () => void): ZoneResultats {
  const resultats = el("div", "qc-resultats");
  resultats.id = "qc-resultats";
  resultats.tabIndex = -1;
  const nombre = el("p", "qc-lu");
  nombre.setAttribute("role", "status");

  /** The number read out is that of the list shown: it comes with the list, and goes with it. */
  const taireNombre = () => vivant(nombre)?.replaceChildren();

  const montrer = () => {
    const zone = vivant(resultats);
    if (!zone) return;
    if (!estCopie(zone)) {
      vieAnnuler();
      etat.affichage = decider(etat);
    }
    taireNombre();
    if (etat.affichage === "resultats") void chercher(zone, true);
    else inviter(zone, relancer, etat.affichage);
  };

  /** Does it in a moment, in place of whatever was still to be done here. */
  const bientot = (action: () => void, delai = 0) => {
    clearTimeout(etat.minuteur);
    etat.minuteur = window.setTimeout(action, delai);
  };

  return {
    elements: [resultats, nombre],
    lancer: () => {
      etat.lance = true;
      bientot(() => {
        montrer();
        const zone = vivant(resultats);
        if (!zone) return;
        defilerVers(zone);
        zone.focus({ preventScroll: true });
      });
    },
    retirer: () => {
      etat.lance = false;
      bientot(montrer, REPIT);
    },
    reprendre: () => {
      const zone = vivant(resultats);
      // A refresh waits only for what its copy asks while it is drawn.
      if (zone && estCopie(zone)) montrer();
      else bientot(montrer);
    },
    vider: () => {
      clearTimeout(etat.minuteur);
      etat.affichage = undefined;
      vivant(resultats)?.replaceChildren();
      taireNombre();
    },
  };
}
