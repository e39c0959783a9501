import { el } from "../../../commun/elements.ts";
import { defilerVers } from "../../../commun/mouvement.ts";
import { estCopie, vivant } from "../../../commun/vivant.ts";
import { vieAnnuler } from "../vie/rafraichissement.ts";
import type { EtatRecherche } from "./etat.ts";
import { inviter } from "./invitation.ts";
import { chercher } from "./resultats.ts";
import { critere } from "./textes.ts";

/** Milliseconds before the list is withdrawn, so that several changes in a row count as one. */
const REPIT = 250;

/** Elements below the search form, and functions that change what they show. */
interface ZoneResultats {
  elements: HTMLElement[];
  /** Launches the search, and brings its results into view. */
  lancer: () => void;
  /** Replaces the list with an invitation to launch the search again. Call it when the list no longer fits the form. */
  retirer: () => void;
  /** Call it when the form has just been drawn: shows the results or the invitation again. */
  reprendre: () => void;
  /** Empties the zone, for the tab "Autour de moi", which shows its own results. */
  vider: () => void;
}

/** Returns what the zone must show. Not used for the hidden copy of a refresh, which shows the same as the screen. */
const decider = ({ lance }: EtatRecherche): EtatRecherche["affichage"] =>
  critere() ? (lance ? "resultats" : "attente") : undefined;

/** Creates the zone of the results. Before a search, it proposes destinations: a tap on one calls `relancer`. */
export function zoneResultats(etat: EtatRecherche, relancer: () => void): ZoneResultats {
  const resultats = el("div", "qc-resultats");
  resultats.id = "qc-resultats";
  resultats.tabIndex = -1;
  const nombre = el("p", "qc-lu");
  nombre.setAttribute("role", "status");

  /** Empties the line that tells screen readers the number of results, because the list is about to go. */
  const viderNombre = () => vivant(nombre)?.replaceChildren();

  const montrer = () => {
    const zone = vivant(resultats);
    if (!zone) return;
    if (!estCopie(zone)) {
      vieAnnuler();
      etat.affichage = decider(etat);
    }
    viderNombre();
    if (etat.affichage === "resultats") void chercher(zone, true);
    else inviter(zone, relancer, etat.affichage);
  };

  /**
   * Runs `action` after `delai`, and cancels the action that was still waiting. So when `lancer` follows `reprendre`,
   * the server is asked only once.
   */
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
      // In the hidden copy of a refresh, asks at once: a refresh waits only for requests sent while its copy is drawn.
      if (zone && estCopie(zone)) montrer();
      else bientot(montrer);
    },
    vider: () => {
      clearTimeout(etat.minuteur);
      etat.affichage = undefined;
      vivant(resultats)?.replaceChildren();
      viderNombre();
    },
  };
}
