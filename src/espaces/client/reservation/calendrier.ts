import { dateLongue, jourCourt, jourIso, minuit, nomMois, nuits } from "../../../commun/dates.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { Controle } from "../../../commun/formulaires/champ.ts";
import { majuscule } from "../../../commun/typographie.ts";
import { fermerDialogue, ouvrir } from "../../../systeme/demo/fenetres/dialogue.ts";
import { denombrer } from "./demande.ts";

const MOIS_OFFERTS = 12;
const INITIALES = ["L", "M", "M", "J", "V", "S", "D"];

function jour(date: Date, aujourdhui: string): HTMLButtonElement {
  const iso = jourIso(date);
  const element = bouton(String(date.getDate()), iso === aujourdhui ? "cal-jour aujourdhui" : "cal-jour");
  element.dataset.date = iso;
  element.ariaLabel = dateLongue(date);
  element.disabled = iso < aujourdhui;
  return element;
}

function mois(premier: Date, aujourdhui: string): HTMLElement {
  const titre = `${nomMois(premier)} ${premier.getFullYear()}`;
  const [annee, rang] = [premier.getFullYear(), premier.getMonth()];
  const jours = new Date(annee, rang + 1, 0).getDate();
  const grille = el(
    "div",
    "cal-grille",
    // Empty cells before the 1st: weeks begin on Monday.
    ...Array.from({ length: (premier.getDay() + 6) % 7 }, () => el("span", "cal-vide")),
    ...Array.from({ length: jours }, (_, un) => jour(new Date(annee, rang, un + 1), aujourdhui)),
  );
  grille.setAttribute("role", "group");
  grille.ariaLabel = titre;
  return el("section", "cal-mois", el("h3", "cal-mois-titre", majuscule(titre)), grille);
}

function ecrire(champ: Controle, valeur: string): void {
  champ.value = valeur;
  champ.dispatchEvent(new Event("input", { bubbles: true }));
  champ.dispatchEvent(new Event("change", { bubbles: true }));
}

/**
 * Opens a calendar of twelve months. The first tap chooses the arrival, the second the departure. "Valider" then fills
 * both fields.
 */
export function ouvrirCalendrier(arrivee: Controle, depart: Controle, origine: HTMLElement): void {
  const jourMeme = new Date();
  const aujourdhui = jourIso(jourMeme);
  let debut = arrivee.value;
  let fin = depart.value > debut ? depart.value : "";

  const consigne = el("p", "cal-consigne");
  consigne.ariaLive = "polite";
  const semaine = el("div", "cal-semaine", ...INITIALES.map((initiale) => el("span", null, initiale)));
  semaine.ariaHidden = "true";
  const liste = el(
    "div",
    "cal-mois-liste",
    ...Array.from({ length: MOIS_OFFERTS }, (_, rang) =>
      mois(new Date(jourMeme.getFullYear(), jourMeme.getMonth() + rang, 1), aujourdhui),
    ),
  );
  const jours = Array.from(liste.querySelectorAll<HTMLButtonElement>(".cal-jour"));
  const resume = el("p", "cal-resume");
  const fermer = () => {
    fermerDialogue();
    origine.focus();
  };
  const valider = bouton("", "bouton cal-valider", () => {
    if (!debut || !fin) return;
    ecrire(arrivee, debut);
    ecrire(depart, fin);
    fermer();
  });

  const marquer = () => {
    for (const element of jours) {
      const { date = "" } = element.dataset;
      element.classList.toggle("debut", date === debut);
      element.classList.toggle("fin", date === fin);
      element.classList.toggle("dans", fin !== "" && date > debut && date < fin);
      element.ariaPressed = String(date === debut || date === fin);
    }
    const nombre = debut && fin ? nuits(debut, fin) : 0;
    if (!debut) consigne.textContent = "Touchez la date d’arrivée.";
    else consigne.textContent = fin ? "Période sélectionnée." : "Touchez la date de départ.";
    resume.textContent = debut
      ? `${jourCourt(minuit(debut))} → ${fin ? jourCourt(minuit(fin)) : "…"}`
      : "Aucune date sélectionnée";
    valider.textContent = nombre > 0 ? `Valider · ${denombrer(nombre, "nuit")}` : "Valider les dates";
    valider.disabled = nombre === 0;
  };
  liste.addEventListener("click", ({ target }) => {
    const date = target instanceof HTMLElement ? target.dataset.date : undefined;
    if (!date) return;
    if (!debut || fin || date <= debut) [debut, fin] = [date, ""];
    else fin = date;
    marquer();
  });
  marquer();

  const boite = el(
    "div",
    "dialogue-boite calendrier",
    el("div", "cal-tete", el("h2", "dialogue-titre", "Choisissez vos dates"), consigne, semaine),
    liste,
    el(
      "div",
      "cal-pied",
      resume,
      el("div", "cal-actions", bouton("Annuler", "bouton secondaire cal-annuler", fermer), valider),
    ),
  );
  boite.setAttribute("role", "dialog");
  boite.ariaModal = "true";
  boite.ariaLabel = "Choisissez vos dates";
  ouvrir(boite);
  const premier =
    jours.find(({ dataset }) => dataset.date === debut) ?? jours.find(({ disabled }) => !disabled);
  premier?.focus({ preventScroll: true });
  const section = premier?.closest<HTMLElement>(".cal-mois");
  if (section) liste.scrollTop = section.offsetTop - liste.offsetTop;
}
