import { lireChambre } from "../../../commun/chambres.ts";
import type { PastillesListe } from "../../../commun/espaces/composants.ts";
import { pastilles, presser } from "./choix.ts";

/** Options that can be chosen. The invitation shown before a choice is a hidden option. */
const offertes = (liste: HTMLSelectElement) => Array.from(liste.options).filter(({ hidden }) => !hidden);

/**
 * Whether pills can replace a list: it offers 2 to 5 options, and the user chooses only one. Lists of rooms stay lists:
 * they open as a grid, and may get more rooms later.
 */
function convient(liste: HTMLSelectElement): boolean {
  const options = offertes(liste);
  return !liste.multiple && options.length >= 2 && options.length <= 5 && !options.some(lireChambre);
}

function etiquette(liste: HTMLSelectElement): HTMLLabelElement | null {
  if (!liste.id) return null;
  const cherchee = `label[for="${CSS.escape(liste.id)}"]`;
  return liste.parentElement?.querySelector<HTMLLabelElement>(cherchee) ?? document.querySelector(cherchee);
}

export function choixEnPastilles(liste: Element | null | undefined): PastillesListe | null {
  if (!(liste instanceof HTMLSelectElement) || !convient(liste)) return null;
  if (liste.aPastilles) {
    liste.aPastilles.synchroniser();
    return liste.aPastilles;
  }
  const libelle = etiquette(liste);
  const groupe = pastilles({
    libelle: libelle?.textContent || liste.getAttribute("aria-label") || "",
    choix: offertes(liste).map(({ text, value }) => ({ libelle: text, valeur: value })),
    valeur: liste.value,
    surChoix: (valeur) => {
      if (liste.value === valeur) return;
      liste.value = valeur;
      liste.dispatchEvent(new Event("input", { bubbles: true }));
      liste.dispatchEvent(new Event("change", { bubbles: true }));
    },
  });
  groupe.classList.add("a-choix-pastilles");
  nommer(groupe, liste, libelle);

  const boutons = Array.from(groupe.querySelectorAll("button"));
  const pastillesListe = Object.assign(groupe, {
    synchroniser: () => {
      const options = offertes(liste);
      for (const [rang, pastille] of boutons.entries()) {
        presser(pastille, options[rang]?.value === liste.value);
        pastille.disabled = liste.disabled;
      }
    },
    focaliser: () => (boutons.find((pastille) => pastille.ariaPressed === "true") ?? boutons[0])?.focus(),
  });
  // Waits until the step that holds the field is shown: a hidden button takes no focus.
  liste.addEventListener("quorvel-montrer-champ", () => setTimeout(pastillesListe.focaliser));
  liste.addEventListener("change", pastillesListe.synchroniser);

  liste.classList.add("a-choix-source");
  liste.setAttribute("aria-hidden", "true");
  liste.tabIndex = -1;
  liste.after(groupe);
  liste.aPastilles = pastillesListe;
  pastillesListe.synchroniser();
  return pastillesListe;
}

/** Gives the pills the list's label and help text, for screen readers. */
function nommer(groupe: HTMLElement, liste: HTMLSelectElement, libelle: HTMLLabelElement | null): void {
  if (!liste.id) return;
  groupe.id = `${liste.id}-pastilles`;
  for (const [rang, pastille] of Array.from(groupe.children).entries()) pastille.id = `${liste.id}-p${rang}`;
  const aide = liste.getAttribute("aria-describedby");
  if (aide) groupe.setAttribute("aria-describedby", aide);
  if (!libelle) return;
  libelle.id ||= `${liste.id}-libelle`;
  groupe.removeAttribute("aria-label");
  groupe.setAttribute("aria-labelledby", libelle.id);
}
