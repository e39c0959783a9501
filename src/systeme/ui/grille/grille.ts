import { el } from "../../../commun/elements.ts";
import { ouvrirModale } from "../../../commun/modale.ts";
import { deverrouiller, verrouiller } from "../defilement/verrous.ts";
import { chambres } from "./chambres.ts";
import { dessinerGrille, type VueGrille } from "./vue.ts";

const VERROU = "grille-chambres";

let fermerOuverte: ((rendreFocus?: boolean) => void) | null = null;

export function fermerGrille(rendreFocus = true): boolean {
  if (!fermerOuverte) return false;
  fermerOuverte(rendreFocus);
  return true;
}

export function ouvrirGrille(liste: HTMLSelectElement): void {
  if (liste.disabled) return;
  fermerGrille(false);
  const vue = dessinerGrille(liste, chambres(liste));
  for (const tuile of vue.tuiles) {
    tuile.addEventListener("click", () => {
      liste.value = tuile.dataset.valeur ?? "";
      // The list's own events tell the page's checks and summaries about the new value.
      liste.dispatchEvent(new Event("input", { bubbles: true }));
      liste.dispatchEvent(new Event("change", { bubbles: true }));
      fermerGrille();
    });
  }
  vue.fermer.addEventListener("click", () => fermerGrille());

  // Hides the focus ring until a key is pressed: browsers draw it around what a script focuses, even after a tap.
  const voile = el("div", "grille-ch-voile feuille-voile");
  voile.toggleAttribute("data-sans-anneau", !(window.event instanceof KeyboardEvent));
  voile.addEventListener("keydown", () => voile.removeAttribute("data-sans-anneau"), { once: true });

  const premier = premierFocus(vue, liste);
  fermerOuverte = ouvrirModale(voile, vue.boite, vue.titre, {
    premier,
    retour: liste,
    surFermeture: () => {
      fermerOuverte = null;
      deverrouiller(VERROU);
    },
  });
  verrouiller(VERROU);
  premier.scrollIntoView({ block: "center" });
}

function premierFocus({ tuiles, fermer }: VueGrille, liste: HTMLSelectElement): HTMLElement {
  const possibles = tuiles.filter((tuile) => !tuile.disabled);
  const choisie = possibles.find((tuile) => tuile.dataset.valeur === liste.value);
  return choisie ?? (liste.value ? undefined : possibles[0]) ?? fermer;
}

const OUVRENT = new Set(["Enter", " ", "ArrowDown", "ArrowUp", "F4"]);

/** Makes a list that names two rooms or more open as a grid, in place of the browser's own menu. */
export function ameliorerSelect(liste: HTMLSelectElement): void {
  if (liste.dataset.grilleChambres || chambres(liste).length < 2) return;
  liste.dataset.grilleChambres = "1";
  liste.setAttribute("aria-haspopup", "dialog");
  const ouvrir = (evenement: Event) => {
    evenement.preventDefault();
    ouvrirGrille(liste);
  };
  // The browser would open its own menu on the press, before the click.
  for (const appui of ["pointerdown", "mousedown"]) {
    liste.addEventListener(appui, (evenement) => evenement.preventDefault());
  }
  liste.addEventListener("click", ouvrir);
  liste.addEventListener("keydown", (evenement) => {
    if (!evenement.altKey && OUVRENT.has(evenement.key)) ouvrir(evenement);
  });
}
