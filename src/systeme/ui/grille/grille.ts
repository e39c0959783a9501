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
      // The page's checks and summaries see the new value before the grid goes.
      liste.dispatchEvent(new Event("input", { bubbles: true }));
      liste.dispatchEvent(new Event("change", { bubbles: true }));
      fermerGrille();
    });
  }
  vue.fermer.addEventListener("click", () => fermerGrille());

  // The browser rings what a script focuses, even after a tap: here the ring waits for the first key.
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

/** A list that names two rooms or more opens as a grid from then on; its native menu never shows again. */
export function ameliorerSelect(liste: HTMLSelectElement): void {
  if (liste.dataset.grilleChambres || chambres(liste).length < 2) return;
  liste.dataset.grilleChambres = "1";
  liste.setAttribute("aria-haspopup", "dialog");
  const ouvrir = (evenement: Event) => {
    evenement.preventDefault();
    ouvrirGrille(liste);
  };
  // The native menu opens on the press, before the click.
  for (const appui of ["pointerdown", "mousedown"]) {
    liste.addEventListener(appui, (evenement) => evenement.preventDefault());
  }
  liste.addEventListener("click", ouvrir);
  liste.addEventListener("keydown", (evenement) => {
    if (!evenement.altKey && OUVRENT.has(evenement.key)) ouvrir(evenement);
  });
}
