import { outils } from "./coque.ts";
import { el } from "./elements.ts";
import { indisponible } from "./indisponible.ts";
import { auRetourDuReseau } from "./reseau.ts";
import { SANS_RESEAU } from "./textes.ts";
import { vivant } from "./vivant.ts";

/** While a zone waits for its data. */
export function enAttente(texte = "Chargement…"): HTMLElement {
  const attente = el("div", "qc-chargement", texte);
  attente.setAttribute("role", "status");
  return attente;
}

/** A failure in a part of a screen: a line in its place. */
export const ligneVide = (message: string): HTMLElement => el("p", "qc-vide", message);

/** The same, for what is asked again by itself when the network is back. */
export function ligneReprise(message: string, reessayer?: () => void): HTMLElement {
  if (reessayer) auRetourDuReseau(reessayer);
  return ligneVide(message);
}

interface Lecture<T> {
  route: string;
  /** What the zone shows until the answer comes; null leaves it what it holds, for the answer to be added to. */
  attente?: HTMLElement | null;
  /** Checks what came; what it keeps is kept even when the traveller has left meanwhile. */
  lire(data: unknown): T;
  /** Fills the zone, as it stands when the answer comes. */
  dessiner(zone: HTMLElement, lu: T): void;
  /** Said when the server refuses without a reason of its own. */
  refus: string;
  /** Said when the server knows of no such thing, whatever its own words. */
  absent?: string;
  /** Said when no reply comes. */
  injoignable?: string;
  /** Draws a failure; `reessayer` asks again, and is given when no reply came, or none that can be read. */
  echec?(message: string, reessayer?: () => void): HTMLElement;
}

/** Asks the server for what a zone shows, and draws it there, or says why not. */
export function remplir<T>(zone: HTMLElement, lecture: Lecture<T>): void {
  const { route, attente = enAttente(), refus, absent, injoignable = SANS_RESEAU } = lecture;
  const { echec = indisponible } = lecture;
  const demandee = performance.now();
  const appel = outils().appeler("GET", route);
  if (attente) (vivant(zone) ?? zone).replaceChildren(attente);
  /** The zone shown, unless it has been filled by what was asked for later: a refresh may have been faster. */
  const aRemplir = (): HTMLElement | null => {
    const montree = vivant(zone);
    if (!montree || (attente && (montree.quorvelDemandee ?? 0) > demandee)) return null;
    montree.quorvelDemandee = demandee;
    return montree;
  };
  const reessayer = () => remplir(zone, lecture);
  appel.then(
    ({ success, data, message, http, illisible }) => {
      if (!success) {
        const raison = (http === 404 && absent) || message || refus;
        const montree = aRemplir();
        // A refresh then leaves what is being read, unless it is there no more.
        if (montree) montree.quorvelRefusee = http !== 404;
        montree?.replaceChildren(echec(raison, illisible && reessayer));
        return;
      }
      const lu = lecture.lire(data);
      const montree = aRemplir();
      if (!montree) return;
      if (attente) montree.replaceChildren();
      lecture.dessiner(montree, lu);
    },
    () => aRemplir()?.replaceChildren(echec(injoignable, reessayer)),
  );
}
