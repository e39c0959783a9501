import { montant as argent } from "../../../../../commun/argent.ts";
import { jourCourt } from "../../../../../commun/dates.ts";
import { el } from "../../../../../commun/elements.ts";
import type { ContexteSynthese } from "../../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import type { DetailResume } from "../../../../../commun/formulaires/resume.ts";
import { INSECABLE, joindre, majuscule } from "../../../../../commun/typographie.ts";
import { planHotel } from "../../modele/plan.ts";
import { type EntreeRegistre, estPartielle, registreClients } from "../../modele/registre.ts";
import { type CalculSejour, calculSejour } from "../../modele/sejour.ts";

const A_COMPLETER = "À compléter";

/** "Mar. 22 déc." */
const dateCourte = (date: Date): string => majuscule(jourCourt(date));

/**
 * Initials of the first and last words that begin with a letter: "CLIENT DÉMO 90" gives "CD". A single word gives its
 * first two letters.
 */
function initiales(nom: string): string {
  const mots = nom.split(/\s+/).filter((mot) => /^\p{L}/u.test(mot));
  const [premier = "?"] = mots;
  const dernier = mots.at(-1);
  const lettres = mots.length > 1 && dernier ? premier.charAt(0) + dernier.charAt(0) : premier.slice(0, 2);
  return lettres.toLocaleUpperCase("fr");
}

const bloc = (titre: string, ...contenu: (Node | null)[]): HTMLElement =>
  el("div", "rc-synthese-bloc", el("h3", null, titre), ...contenu);

function blocClient(nom: string, entree: EntreeRegistre | undefined): HTMLElement {
  const avatar = el("span", "a-avatar", initiales(nom || "?"));
  avatar.ariaHidden = "true";
  const reconnu = entree && joindre(entree.ref, entree.telephone);
  return bloc(
    "Client",
    el(
      "div",
      "rc-synthese-ligne",
      avatar,
      el(
        "div",
        null,
        el("b", null, nom || A_COMPLETER),
        el("small", null, reconnu ?? "Client à choisir dans le tableau"),
      ),
    ),
    entree
      ? el(
          "div",
          "rc-synthese-piece",
          el("small", null, `${entree.piece.type} n° ${entree.piece.numero}`),
          estPartielle(entree)
            ? badge("Fiche à compléter à l’arrivée", "attente")
            : badge(entree.statut || "Fiche complète", "ok"),
        )
      : null,
  );
}

function blocPeriode(categorie: string, { arrivee, depart, n, unite }: CalculSejour): HTMLElement {
  const borne = (titre: string, date: Date | null, sous?: string | number) =>
    el(
      "div",
      null,
      el("small", null, titre),
      el("b", null, date ? dateCourte(date) : A_COMPLETER),
      date ? el("small", null, sous ?? date.getFullYear()) : null,
    );
  return bloc(
    joindre("Période", categorie),
    el(
      "div",
      "rc-synthese-periode",
      borne("Arrivée", arrivee),
      el("span", "rc-synthese-duree", n ? `${n}${INSECABLE}${unite}` : "—"),
      borne("Départ", depart, categorie === "Passage" ? "Même jour" : undefined),
    ),
  );
}

function blocChambre(type: string, numero: string | undefined): HTMLElement {
  const chambre = planHotel().chambres.find((une) => une.numero === numero);
  return bloc(
    "Chambre",
    el(
      "div",
      "rc-synthese-ligne",
      el("span", `rc-synthese-plaque tb-plan-${chambre ? "disponible" : "neutre"}`, numero ?? "—"),
      el(
        "div",
        null,
        el("b", null, type ? `Chambre ${type}` : A_COMPLETER),
        el("small", null, chambre ? `Étage ${chambre.etage} · libre et prête` : "Chambre à choisir"),
      ),
    ),
  );
}

function blocMontant(
  categorie: string,
  type: string,
  { n, unite, tarif, montant }: CalculSejour,
): HTMLElement {
  const duree = `${n}${INSECABLE}${unite}`;
  const calcul =
    montant === null || tarif === null
      ? "Catégorie, durée et type de chambre nécessaires au calcul."
      : categorie === "Passage"
        ? `Forfait passage ${type} (${duree})`
        : `${duree} × ${argent(tarif)} (tarif ${categorie.toLowerCase()} ${type})`;
  return bloc(
    "Montant estimé",
    el("p", "rc-synthese-montant", montant === null ? A_COMPLETER : argent(montant)),
    el("small", null, calcul),
    el("p", "rc-synthese-note", "Estimation aux tarifs en vigueur, hors consommations et remises."),
  );
}

/** Draws the summary of the new booking, which replaces the plain list of the form's fields. */
export function syntheseReservation(
  formulaire: HTMLFormElement,
  { liste, resume }: DetailResume,
  { tarifs }: ContexteSynthese,
): HTMLElement {
  const champ = (rang: number) =>
    formulaire.querySelector<HTMLInputElement | HTMLSelectElement>(`#champ-nouvelle-${rang}`);
  const valeur = (rang: number) => champ(rang)?.value.trim() ?? "";
  const [nom, categorie, type] = [valeur(0), valeur(1), valeur(4)];
  const calcul = calculSejour({ categorie, arrivee: valeur(2), duree: valeur(3), type }, tarifs);
  const ref = champ(0)?.dataset.refClient;
  const entree = registreClients(planHotel()).find((une) => une.ref === ref);

  resume.querySelector("#reception-synthese")?.remove();
  const synthese = el(
    "section",
    "rc-synthese",
    blocClient(nom, entree),
    blocPeriode(categorie, calcul),
    blocChambre(type, /^Chambre (\d+)$/.exec(valeur(5))?.[1]),
    blocMontant(categorie, type, calcul),
  );
  synthese.id = "reception-synthese";
  synthese.ariaLabel = "Synthèse de la réservation";
  liste.before(synthese);
  return synthese;
}
