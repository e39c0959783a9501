import { unSeulAppui } from "../../../commun/double-appui.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { EtatVisite, estCopie, vivant } from "../../../commun/vivant.ts";
import { ic } from "../dessin/icones.ts";
import type { ChoixRecherche } from "../publie.ts";
import type { Position } from "./dessin.ts";
import { ETAPES } from "./etapes.ts";
import { aller, type Guide, montrer, montrerResume } from "./navigation.ts";
import { destinationsPopulaires } from "./populaires.ts";
import { taireSuggestions } from "./suggestions.ts";

/** What a refreshed form takes over: the current step, and the popular towns. */
const ETAT = new EtatVisite<Position & { villes: string[] }>(() => ({ etape: 0, sens: null, villes: [] }));

function entete(nombre: number): HTMLElement {
  const barres = el("div", "qp-as-barres", ...Array.from({ length: nombre }, () => el("i")));
  const numero = el("div", "qp-as-num");
  numero.ariaLive = "polite";
  const titre = el("h2", "qp-as-titre");
  titre.tabIndex = -1;
  return el("div", "qp-as-tete", barres, numero, titre, el("p", "qp-as-sous"));
}

/** Button that leads `pas` steps further. */
function fleche(guide: Guide, pas: number, classe: string, libelle: string): HTMLButtonElement {
  const element = bouton("", classe, (appui) => {
    unSeulAppui(appui);
    aller(guide, guide.position.etape + pas);
  });
  element.setAttribute("aria-label", libelle);
  element.append(ic("fleche", 20));
  return element;
}

/** Shows the counters of guests at once, without the button that opens them or "Terminé". */
function ouvrirClients(formulaire: HTMLFormElement): void {
  const panneau = formulaire.querySelector<HTMLElement>("#qc-panneau-clients");
  if (panneau) panneau.hidden = false;
  panneau?.querySelector(".qc-termine")?.remove();
  const clients = formulaire.querySelector<HTMLElement>("#qc-clients");
  if (clients) clients.hidden = true;
}

/** Adds to the form what the guide shows. `rechercher`: the button that sends the form. */
function poser(guide: Guide, rechercher: HTMLElement): void {
  const { formulaire, etapes } = guide;
  const scenes = etapes.map(({ champ }) =>
    el("div", "qp-as-etape", formulaire.querySelector<HTMLElement>(`#${champ}`)),
  );
  formulaire.prepend(entete(etapes.length), el("div", "qp-as-scene", ...scenes), el("div", "qp-as-resume"));
  rechercher.classList.add("qp-as-go");
  formulaire.append(
    el(
      "div",
      "qp-as-pied",
      el(
        "div",
        "qp-as-nav",
        fleche(guide, -1, "qp-as-prec", "Étape précédente"),
        fleche(guide, 1, "qp-as-suiv", "Étape suivante"),
        rechercher,
      ),
      bouton("Rechercher maintenant", "qp-as-passer", () => vivant(formulaire)?.requestSubmit()),
    ),
  );
}

/** Keeps the summary up to date with the form. */
function suivreChoix(guide: Guide): void {
  const { formulaire } = guide;
  const accorder = () => montrerResume(guide);
  formulaire.addEventListener("input", accorder);
  // Only the dates need "change". A typed destination fires this event when a finger comes down on the summary:
  // `montrerResume` would then replace the button under the finger, and the tap would be lost.
  formulaire.querySelector("#qc-champ-dates")?.addEventListener("change", accorder);
  formulaire.addEventListener("click", ({ target }) => {
    // Waits until the form's own listeners have handled the tap.
    if (target instanceof Element && target.closest(".qc-puce, .qc-compteur-bouton, .qc-effacer"))
      setTimeout(accorder);
  });
  // The chosen type can only be named once the server has sent the types.
  const types = formulaire.querySelector("#qc-types");
  if (types) new MutationObserver(accorder).observe(types, { childList: true });
}

/** Enter, in the destination's field, leads to the next step. */
function suivreEntree(guide: Guide): void {
  const destination = guide.formulaire.querySelector<HTMLInputElement>("#qc-destination");
  if (!destination) return;
  destination.enterKeyHint = "next";
  destination.addEventListener("keydown", (evenement) => {
    if (evenement.key !== "Enter") return;
    evenement.preventDefault();
    aller(guide, 1);
  });
}

/** Searches in a popular town: fills the field with its name and leads to the next step. */
function choisirVille(guide: Guide, nom: string): void {
  const forme = vivant(guide.formulaire);
  const champ = forme?.querySelector<HTMLInputElement>("#qc-destination");
  if (!forme || !champ) return;
  champ.value = nom;
  champ.dispatchEvent(new Event("input", { bubbles: true }));
  taireSuggestions(champ, forme);
  aller(guide, 1);
}

/** Turns the quick-search form into a guide that shows the blocks of `ETAPES` one at a time. */
export function assistantRecherche(formulaire: HTMLFormElement, choix: () => ChoixRecherche): void {
  const rechercher = formulaire.querySelector<HTMLElement>("#qc-rechercher");
  const etapes = ETAPES.filter(({ champ }) => formulaire.querySelector(`#${champ}`));
  if (!rechercher || etapes.length < 2) return;
  const etat = ETAT.de(formulaire);
  // Goes back to the first step when the traveller returns from the tab "Autour de moi". A refresh keeps the step.
  if (!estCopie(formulaire)) Object.assign(etat, { etape: 0, sens: null });
  const guide: Guide = { formulaire, etapes, position: etat, choix };
  formulaire.classList.add("qp-assistant");
  ouvrirClients(formulaire);
  poser(guide, rechercher);
  suivreChoix(guide);
  suivreEntree(guide);
  formulaire
    .querySelector(".qp-as-etape #qc-champ-destination")
    ?.after(destinationsPopulaires(formulaire, etat, (nom) => choisirVille(guide, nom)));
  montrer(guide);
}
