import { unSeulAppui } from "../../../commun/double-appui.ts";
import { bouton, el, phrase } from "../../../commun/elements.ts";
import { allure } from "../../../commun/mouvement.ts";
import { EtatVisite, estCopie, vivant } from "../../../commun/vivant.ts";
import { ic } from "../dessin/icones.ts";
import type { ChoixRecherche } from "../publie.ts";
import { ETAPES, type Etape, resumer } from "./etapes.ts";
import { destinationsPopulaires } from "./populaires.ts";
import { taireSuggestions } from "./suggestions.ts";

const FOCUS = 200;

/** Current step of the guide, and the side that it slides in from. A refreshed form opens on the same step. */
const GUIDE = new EtatVisite<{ etape: number; sens: "droite" | "gauche" | null; villes: string[] }>(() => ({
  etape: 0,
  sens: null,
  villes: [],
}));

interface Pas {
  etape: Etape;
  champ: HTMLElement;
}

function entete(nombre: number): HTMLElement {
  const barres = el("div", "qp-as-barres", ...Array.from({ length: nombre }, () => el("i")));
  const numero = el("div", "qp-as-num");
  numero.ariaLive = "polite";
  const titre = el("h2", "qp-as-titre");
  titre.tabIndex = -1;
  return el("div", "qp-as-tete", barres, numero, titre, el("p", "qp-as-sous"));
}

function fleche(classe: string, libelle: string, action: () => void): HTMLButtonElement {
  const element = bouton("", classe, (appui) => {
    unSeulAppui(appui);
    action();
  });
  element.setAttribute("aria-label", libelle);
  element.append(ic("fleche", 20));
  return element;
}

/**
 * Turns the quick-search form into a guide that shows the blocks of `ETAPES` one at a time. A refresh may replace any
 * element, so each function looks it up in the form shown at that moment.
 */
export function assistantRecherche(formulaire: HTMLFormElement, choix: () => ChoixRecherche): void {
  const rechercher = formulaire.querySelector<HTMLElement>("#qc-rechercher");
  const pas = ETAPES.flatMap((etape): Pas[] => {
    const champ = formulaire.querySelector<HTMLElement>(`#${etape.champ}`);
    return champ ? [{ etape, champ }] : [];
  });
  if (!rechercher || pas.length < 2) return;
  const guide = GUIDE.de(formulaire);
  // Goes back to the first step when the traveller returns from the tab "Autour de moi". A refresh keeps the step.
  if (!estCopie(formulaire)) Object.assign(guide, { etape: 0, sens: null });
  const derniere = pas.length - 1;

  const trouver = <K extends keyof HTMLElementTagNameMap>(balise: K, classe: string) =>
    vivant(formulaire)?.querySelector<HTMLElementTagNameMap[K]>(`${balise}.${classe}`) ?? null;

  const accorderResume = () => {
    const forme = vivant(formulaire);
    const ligne = trouver("div", "qp-as-resume");
    if (!forme || !ligne) return;
    const destination = forme.querySelector<HTMLInputElement>("#qc-destination")?.value.trim() ?? "";
    const puces = resumer(destination, choix())
      .slice(0, pas.length)
      .map(({ icone, texte }, rang) => {
        const puce = bouton("", rang === guide.etape ? "qp-as-puce actif" : "qp-as-puce", () => aller(rang));
        puce.append(ic(icone, 14), el("span", null, ...phrase(texte)));
        puce.ariaLabel = `Étape ${rang + 1} : ${texte}`;
        return puce;
      });
    ligne.replaceChildren(...puces);
  };

  /** Draws the step that `guide` holds. */
  const montrer = () => {
    const forme = vivant(formulaire);
    const courante = pas[guide.etape];
    if (!forme || !courante) return;
    forme.querySelectorAll(".qp-as-etape").forEach((scene, rang) => {
      const ici = rang === guide.etape;
      scene.className = `qp-as-etape${ici ? ` actif${guide.sens ? ` depuis-${guide.sens}` : ""}` : ""}`;
    });
    forme.querySelectorAll(".qp-as-barres i").forEach((barre, rang) => {
      barre.className = rang <= guide.etape ? "fait" : "";
    });
    const ecrire = (classe: string, texte: string) => {
      const element = forme.querySelector(`.${classe}`);
      element?.replaceChildren(...phrase(texte));
    };
    ecrire("qp-as-num", `Étape ${guide.etape + 1} sur ${pas.length}`);
    ecrire("qp-as-titre", courante.etape.titre);
    ecrire("qp-as-sous", courante.etape.aide);
    const fin = guide.etape === derniere;
    const precedent = trouver("button", "qp-as-prec");
    if (precedent) precedent.disabled = guide.etape === 0;
    for (const [classe, visible] of [
      ["qp-as-suiv", !fin],
      ["qp-as-passer", !fin],
      ["qp-as-go", fin],
    ] as const) {
      const element = trouver("button", classe);
      if (element) element.hidden = !visible;
    }
    accorderResume();
  };

  const aller = (voulue: number) => {
    const scene = trouver("div", "qp-as-etape.actif");
    // While the dates are wrong, the guide doesn't go on from their step: the form already shows the error there.
    if (voulue > guide.etape && scene?.querySelector("#qc-dates-erreur:not([hidden])")) {
      // The slide-in must not play again after the shake.
      guide.sens = null;
      scene.classList.remove("qp-secoue", "depuis-droite", "depuis-gauche");
      // Reading the width makes the browser restart the animation.
      void scene.offsetWidth;
      scene.classList.add("qp-secoue");
      // With the focus on this field, screen readers read out the error.
      scene.querySelector<HTMLElement>("#qc-depart")?.focus();
      return;
    }
    const avant = guide.etape;
    guide.etape = Math.min(derniere, Math.max(0, voulue));
    guide.sens = guide.etape > avant ? "droite" : guide.etape < avant ? "gauche" : null;
    montrer();
    // The next question may be above the visible part of the page, since the arrows are low on it.
    trouver("div", "qp-as-tete")?.scrollIntoView({ behavior: allure(), block: "nearest" });
    if (guide.etape === 0 && avant !== 0) {
      setTimeout(() => {
        if (guide.etape === 0) {
          // `preventScroll`, because the page is still scrolling to the question.
          vivant(formulaire)?.querySelector<HTMLElement>("#qc-destination")?.focus({ preventScroll: true });
        }
      }, FOCUS);
    } else {
      // The tapped button may have gone with its step, so the focus goes to the new title.
      trouver("h2", "qp-as-titre")?.focus({ preventScroll: true });
    }
  };

  const choisirVille = (nom: string) => {
    const forme = vivant(formulaire);
    const champ = forme?.querySelector<HTMLInputElement>("#qc-destination");
    if (!forme || !champ) return;
    champ.value = nom;
    champ.dispatchEvent(new Event("input", { bubbles: true }));
    taireSuggestions(champ, forme);
    aller(1);
  };

  // Shows the counters of guests at once, without the button that opens them or "Terminé".
  formulaire.classList.add("qp-assistant");
  const panneau = formulaire.querySelector<HTMLElement>("#qc-panneau-clients");
  if (panneau) panneau.hidden = false;
  panneau?.querySelector(".qc-termine")?.remove();
  const clients = formulaire.querySelector<HTMLElement>("#qc-clients");
  if (clients) clients.hidden = true;

  const scene = el("div", "qp-as-scene");
  for (const { champ } of pas) {
    const enveloppe = el("div", "qp-as-etape", champ);
    scene.append(enveloppe);
  }
  formulaire.prepend(entete(pas.length), scene, el("div", "qp-as-resume"));
  rechercher.classList.add("qp-as-go");
  const navigation = el(
    "div",
    "qp-as-nav",
    fleche("qp-as-prec", "Étape précédente", () => aller(guide.etape - 1)),
    fleche("qp-as-suiv", "Étape suivante", () => aller(guide.etape + 1)),
    rechercher,
  );
  formulaire.append(
    navigation,
    bouton("Rechercher maintenant", "qp-as-passer", () => vivant(formulaire)?.requestSubmit()),
  );

  formulaire.addEventListener("input", accorderResume);
  formulaire.addEventListener("change", accorderResume);
  formulaire.addEventListener("click", ({ target }) => {
    // Waits until the form's own listeners have handled the tap.
    if (target instanceof Element && target.closest(".qc-puce, .qc-compteur-bouton, .qc-effacer"))
      setTimeout(accorderResume);
  });
  const destination = formulaire.querySelector<HTMLInputElement>("#qc-destination");
  if (destination) destination.enterKeyHint = "next";
  destination?.addEventListener("keydown", (evenement) => {
    if (evenement.key !== "Enter") return;
    evenement.preventDefault();
    aller(1);
  });
  // The chosen type can only be named once the server has sent the types.
  const types = formulaire.querySelector("#qc-types");
  if (types) new MutationObserver(accorderResume).observe(types, { childList: true });

  if (pas[0]?.etape.champ === "qc-champ-destination") {
    scene.firstElementChild?.append(destinationsPopulaires(formulaire, guide, choisirVille));
  }
  montrer();
}
