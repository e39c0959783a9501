import { unSeulAppui } from "../double-appui.ts";
import { bouton, el } from "../elements.ts";
import { focaliser } from "./champ.ts";
import { rendrePlaces } from "./erreurs.ts";

export interface EtapeParcours {
  titre: string;
  contenu: readonly Node[];
}

export interface OptionsParcours {
  /** Delays the next step until `suite` is called, for example while photos are being read. */
  attendre?: (suite: () => void) => void;
  /** Checks a step before the next one opens. If it returns false, the step stays, and must show why. */
  verifier?: (rang: number) => boolean;
  /** Runs each time that a step is shown. */
  surEtape?: (rang: number) => void;
}

/** Moves between the steps of a form, counted from 0. */
interface Chemin {
  courant: () => number;
  /** Shows a step without moving the focus. */
  montrer: (rang: number) => void;
  /** Shows a step and moves the focus into it: to `champ`, or else to its title or first field. */
  aller: (rang: number, champ?: HTMLElement) => void;
  /** Goes to the next step, if `verifier` accepts this one. */
  avancer: () => void;
}

export interface Parcours extends Omit<Chemin, "avancer"> {
  sections: readonly HTMLElement[];
  precedent: HTMLButtonElement;
  suivant: HTMLButtonElement;
  /** Returns the step that contains an element; 0 if none does. */
  rangDe: (element: Element) => number;
}

/** Where the focus goes in a new step: the first of these that can be seen there. */
const CIBLES = [
  ":is(h2, h3)[tabindex]",
  ".champ",
  ".choix-actif",
  '.a-pastilles [aria-pressed="true"]',
  'button, [aria-checked="true"]',
  "a[href]",
];

/** Whether an element can be seen. A list replaced by pills can't, though it still has a size. */
const visible = (element: Element): boolean =>
  !element.matches(".a-choix-source") && element.getClientRects().length > 0;

function entrer(section: HTMLElement, champ?: HTMLElement): void {
  if (champ instanceof HTMLSelectElement && champ.aPastilles) return focaliser(champ);
  const cible =
    champ && visible(champ)
      ? champ
      : CIBLES.map((choix) => Array.from(section.querySelectorAll<HTMLElement>(choix)).find(visible)).find(
          Boolean,
        );
  if (!cible) return;
  cible.focus();
  // The field can't take the focus: this event gives it to whatever replaces the field on the screen.
  if (document.activeElement !== cible) {
    cible.dispatchEvent(new CustomEvent("quorvel-montrer-champ", { bubbles: true }));
  }
}

interface RepereEtapes {
  tete: HTMLElement;
  /** Shows which step is the current one. */
  marquer: (rang: number) => void;
}

/** Draws "Étape 2 sur 4 · Contact", above a bar with a segment for each step. */
export function repereEtapes(titres: readonly string[], separateur = " · "): RepereEtapes {
  const compteur = el("p", "etapes-compteur");
  compteur.ariaLive = "polite";
  const segments = titres.map(() => el("i", "etapes-segment"));
  const barre = el("div", "etapes-barre", ...segments);
  barre.ariaHidden = "true";
  const marquer = (rang: number) => {
    for (const [autre, segment] of segments.entries()) {
      segment.classList.toggle("fait", autre < rang);
      segment.classList.toggle("actif", autre === rang);
    }
    compteur.textContent = `Étape ${rang + 1} sur ${titres.length}${separateur}${titres[rang] ?? ""}`;
  };
  return { tete: el("div", "etapes-tete", compteur, barre), marquer };
}

interface OptionsChemin extends OptionsParcours {
  repere: RepereEtapes;
  sections: readonly HTMLElement[];
  precedent: HTMLButtonElement;
  suivant: HTMLButtonElement;
}

/**
 * Leads a form from step to step: counter, focus, "Précédent" and "Suivant". Draw the steps and the buttons yourself,
 * or use `parcours`, which draws them too.
 */
export function cheminer(formulaire: HTMLFormElement, options: OptionsChemin): Chemin {
  const { repere, sections, precedent, suivant, verifier, surEtape } = options;
  const { attendre = (suite) => suite() } = options;
  const dernier = sections.length - 1;
  let courant = 0;

  const montrer = (rang: number) => {
    courant = Math.min(Math.max(rang, 0), dernier);
    rendrePlaces(formulaire);
    for (const [autre, section] of sections.entries()) section.hidden = autre !== courant;
    repere.marquer(courant);
    formulaire.dataset.etape = String(courant + 1);
    precedent.hidden = courant === 0;
    suivant.hidden = courant === dernier;
    formulaire.classList.toggle("au-resume", suivant.hidden);
    surEtape?.(courant);
  };
  const aller = (rang: number, champ?: HTMLElement) => {
    formulaire.dataset.sens = rang < courant ? "arriere" : "avant";
    montrer(rang);
    // After a long step, the page is scrolled down: shows the next one from its top.
    repere.tete.scrollIntoView({ block: "nearest" });
    const section = sections[courant];
    if (section) entrer(section, champ);
  };
  const avancer = () => {
    const quittee = courant;
    attendre(() => {
      if (courant === quittee && (verifier?.(quittee) ?? true)) aller(quittee + 1);
    });
  };
  // The next step has its buttons at the same place: a double tap would skip it.
  precedent.addEventListener("click", (appui) => {
    unSeulAppui(appui);
    aller(courant - 1);
  });
  suivant.addEventListener("click", (appui) => {
    unSeulAppui(appui);
    avancer();
  });
  return { courant: () => courant, montrer, aller, avancer };
}

/**
 * Shows a form one step at a time. Adds the counter, the bar and the buttons "Précédent" and "Suivant", and moves the
 * focus. To draw the steps and buttons yourself, use `cheminer`.
 */
export function parcours(
  formulaire: HTMLFormElement,
  etapes: readonly EtapeParcours[],
  options: OptionsParcours = {},
): Parcours {
  const repere = repereEtapes(etapes.map(({ titre }) => titre));
  const sections = etapes.map(({ titre, contenu }, rang) => {
    const section = el("section", "etape", ...contenu);
    section.dataset.etape = String(rang + 1);
    section.ariaLabel = `Étape ${rang + 1} : ${titre}`;
    return section;
  });
  const precedent = bouton("Précédent", "bouton secondaire etapes-precedent");
  const suivant = bouton("Suivant", "bouton etapes-suivant");
  const { avancer, ...chemin } = cheminer(formulaire, { ...options, repere, sections, precedent, suivant });
  const { courant, montrer } = chemin;

  const rangDe = (element: Element) =>
    Math.max(
      sections.findIndex((section) => section.contains(element)),
      0,
    );
  formulaire.addEventListener("keydown", (evenement) => {
    const { key, target, defaultPrevented, isComposing } = evenement;
    if (key !== "Enter" || defaultPrevented || isComposing || suivant.hidden) return;
    if (!(target instanceof Element) || target.closest("textarea, button, a")) return;
    evenement.preventDefault();
    avancer();
  });
  formulaire.addEventListener("quorvel-montrer-champ", ({ target }) => {
    if (!(target instanceof Element)) return;
    const rang = sections.findIndex((section) => section.contains(target));
    if (rang >= 0 && rang !== courant()) montrer(rang);
  });

  formulaire.classList.add("formulaire-etapes", "a-parcours");
  formulaire.prepend(repere.tete);
  formulaire.append(...sections, el("div", "etapes-nav", precedent, suivant));
  montrer(0);
  return { ...chemin, sections, precedent, suivant, rangDe };
}
