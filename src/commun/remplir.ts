import { outils } from "./coque.ts";
import { el } from "./elements.ts";
import { indisponible } from "./indisponible.ts";
import { reprise } from "./reprise.ts";
import { enPanne, type Raisons, raisonEchec } from "./serveur/reponse.ts";
import { vivant } from "./vivant.ts";

/** While a zone waits for its data. */
export function enAttente(texte = "Chargement…"): HTMLElement {
  const attente = el("div", "qc-chargement", texte);
  attente.setAttribute("role", "status");
  return attente;
}

/** A failure in a part of a screen: a line in its place. */
export const ligneVide = (message: string): HTMLElement => el("p", "qc-vide", message);

interface Lecture<T> extends Raisons {
  route: string;
  /** What the zone shows until the answer comes. */
  attente?: HTMLElement;
  /** Checks what came; what it keeps is kept even when the traveller has left meanwhile. */
  lire(data: unknown): T;
  /** Fills the zone, as it stands when the answer comes. */
  dessiner(zone: HTMLElement, lu: T): void;
  /** Said when the server knows of no such thing, whatever its own words. */
  absent?: string;
  /** Draws a failure; `reessayer` asks again, and is given when the server hasn't refused. */
  echec?(message: string, reessayer?: () => void): HTMLElement;
}

/**
 * Asks the server for what a zone shows, and draws it there, or says why not. What it failed to give is asked for again:
 * by whoever waits for it, and by itself, with the refresh of the screen or, where none comes, without one.
 */
export const remplir = <T>(zone: HTMLElement, lecture: Lecture<T>): void => demander(zone, lecture, false);

function demander<T>(zone: HTMLElement, lecture: Lecture<T>, enSilence: boolean): void {
  const { route, attente = enAttente(), absent, echec = indisponible } = lecture;
  const demandee = performance.now();
  const appel = outils().appeler("GET", route);
  if (!enSilence) (vivant(zone) ?? zone).replaceChildren(attente);
  /** The zone shown, unless it has been filled by what was asked for later: a refresh may have been faster. */
  const aRemplir = (): HTMLElement | null => {
    const montree = vivant(zone);
    if (!montree || (montree.quorvelDemandee ?? 0) > demandee) return null;
    montree.quorvelDemandee = demandee;
    return montree;
  };
  const redemander = async () => {
    const redessine = await reprise();
    // Someone may have touched "Réessayer" since.
    if (!redessine && vivant(zone)?.quorvelDemandee === demandee) demander(zone, lecture, true);
  };
  void appel
    .catch(() => null)
    .then((reponse) => {
      if (reponse?.success) {
        const lu = lecture.lire(reponse.data);
        const montree = aRemplir();
        if (!montree) return;
        montree.replaceChildren();
        lecture.dessiner(montree, lu);
        return;
      }
      const montree = aRemplir();
      if (!montree) return;
      const inconnu = reponse?.http === 404;
      // A refresh then leaves what is being read, unless it is there no more.
      montree.quorvelRefusee = !inconnu;
      const panne = enPanne(reponse);
      if (panne) void redemander();
      // Still the same: the button stays under the finger.
      if (panne && enSilence) return;
      const raison = (inconnu && absent) || raisonEchec(reponse, lecture);
      montree.replaceChildren(echec(raison, panne ? () => remplir(zone, lecture) : undefined));
    });
}
