import { aujourdhui, nuits } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import { listeDe, saisie } from "../../../commun/formulaires/champ.ts";
import { compte } from "../../../commun/typographie.ts";
import { demain } from "../recherche/criteres.ts";
import { etape, recapitulatif } from "./blocs.ts";
import { rangeeChambres } from "./chambres.ts";
import { type Choix, maxPers, type TypeReservable } from "./choix.ts";
import { tuile } from "./dates.ts";
import { champPersonnes, compteurPersonnes } from "./voyageurs.ts";

interface Formulaire {
  element: HTMLFormElement;
  lire(): Choix;
  /** Scrolls to the chosen room. Call it once the form is on the page. */
  cadrer(): void;
}

/** Moves nights that are past to today, when the day changes. A form that is being sent stays as it is. */
export function avancerNuits(): void {
  const arrivee = document.querySelector<HTMLInputElement>("#qc-res-arrivee");
  if (!arrivee || arrivee.matches(":disabled")) return;
  arrivee.min = aujourdhui();
  if (!arrivee.value || arrivee.value >= arrivee.min) return;
  arrivee.value = arrivee.min;
  // Corrects the departure too, and redraws the tiles and the summary.
  arrivee.dispatchEvent(new Event("change", { bubbles: true }));
}

/** Creates the booking form. Its four fields hold the choice; the cards, tiles and summary are drawn from them. */
export function formulaireReservation(types: TypeReservable[], depuis: Choix): Formulaire {
  const noms = types.map(({ nom }) => [nom, nom] as const);
  const liste = listeDe(noms, depuis.type?.nom);
  liste.id = "qc-res-type";
  liste.hidden = true;
  const date = (id: string, min: string, jour: string) => saisie({ type: "date", id, min }, jour);
  const arrivee = date("qc-res-arrivee", aujourdhui(), depuis.arrivee);
  const depart = date("qc-res-depart", demain(depuis.arrivee), depuis.depart);
  const personnes = champPersonnes(depuis.personnes);
  const lire = (): Choix => ({
    type: types.find(({ nom }) => nom === liste.value),
    arrivee: arrivee.value,
    depart: depart.value,
    personnes: Number(personnes.value),
  });

  const chambres = rangeeChambres(types, liste);
  const tuileArrivee = tuile("Arrivée", arrivee);
  const tuileDepart = tuile("Départ", depart);
  const duree = el("span", "qr-nuits");
  const dates = el("div", "qr-dates", tuileArrivee.element, duree, tuileDepart.element);
  const compteur = compteurPersonnes(personnes, () => maxPers(lire().type), Math.max(...types.map(maxPers)));
  const recap = el("section", "panneau qr-recap");
  recap.id = "qc-res-recap";

  const majRecap = () => {
    chambres.marquer();
    tuileArrivee.montrer();
    tuileDepart.montrer();
    compteur.montrer();
    const n = nuits(arrivee.value, depart.value);
    duree.textContent = n > 0 ? compte(n, "nuit") : "—";
    recap.replaceChildren(...recapitulatif(lire(), n));
  };
  arrivee.addEventListener("change", () => {
    const lendemain = demain(arrivee.value);
    depart.min = lendemain;
    // An empty departure stays empty: the traveller is about to choose it.
    if (depart.value && depart.value <= arrivee.value) depart.value = lendemain;
  });
  for (const champ of [liste, arrivee, depart, personnes]) champ.addEventListener("change", majRecap);
  majRecap();

  const element = el("form", "qr-form");
  element.noValidate = true;
  const aide = types.length > 1 ? "Touchez une chambre pour la choisir" : null;
  element.append(
    etape(1, "Votre chambre", aide, liste, chambres.element),
    etape(2, "Vos dates", "Arrivée et départ à 12 h", dates),
    etape(3, "Voyageurs", null, personnes, ...compteur.elements),
    recap,
  );
  return { element, lire, cadrer: chambres.cadrer };
}
