import { aujourdhui } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import { saisie } from "../../../commun/formulaires/champ.ts";
import { dire, ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import { vivant } from "../../../commun/vivant.ts";
import { champ } from "./champ.ts";
import { demain, FLEXIBILITES, R } from "./criteres.ts";
import type { Saisie } from "./etat.ts";
import { remplirPuces } from "./puces.ts";

function date(id: string, libelle: string, valeur: string, min: string): [HTMLElement, HTMLInputElement] {
  const champ = saisie({ type: "date", id, min }, valeur);
  return [el("label", "qc-date", el("span", "qc-date-libelle", libelle), champ), champ];
}

function flexibilites(): HTMLElement {
  const groupe = el("div", "qc-puces");
  groupe.setAttribute("aria-label", "Options de dates flexibles");
  const choix = FLEXIBILITES.map((valeur) => ({
    valeur,
    texte: valeur === "0" ? "Dates exactes" : valeur === "1" ? "± 1 jour" : `± ${valeur} jours`,
  }));
  remplirPuces(groupe, choix, R.flexible, (valeur) => {
    R.flexible = valeur;
  });
  return groupe;
}

/** Returns what is wrong with the dates. Empty: nothing. */
export const fauteDates = ({ arrivee, depart }: Saisie): string =>
  arrivee && depart && depart <= arrivee ? "La date de départ doit suivre la date d’arrivée." : "";

/** Fields for the two dates. `tenue` keeps them until the form is submitted; they then become criteria. */
export function champDates(tenue: Saisie): HTMLElement {
  const [tuileArrivee, arrivee] = date("qc-arrivee", "Arrivée", tenue.arrivee, aujourdhui());
  const [tuileDepart, depart] = date("qc-depart", "Départ", tenue.depart, demain(tenue.arrivee));
  const erreur = ligneErreur();
  erreur.id = "qc-dates-erreur";
  const juger = () => dire(vivant(erreur) ?? erreur, fauteDates(tenue), vivant(depart) ?? depart);
  juger();
  arrivee.addEventListener("change", () => {
    tenue.arrivee = arrivee.value;
    const suivant = demain(arrivee.value);
    if (arrivee.value && tenue.depart && tenue.depart <= arrivee.value) tenue.depart = suivant;
    const montre = vivant(depart);
    if (!montre) return;
    montre.min = suivant;
    montre.value = tenue.depart;
    juger();
  });
  depart.addEventListener("change", () => {
    tenue.depart = depart.value;
    juger();
  });
  return champ(
    "qc-champ-dates",
    "calendrierCoche",
    el("span", null, "Dates"),
    el("div", "qc-dates", tuileArrivee, tuileDepart),
    erreur,
    flexibilites(),
  );
}
