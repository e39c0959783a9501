import { adresseEtablissement, encoder } from "../../../commun/adresse.ts";
import { outils } from "../../../commun/coque.ts";
import { el, lien } from "../../../commun/elements.ts";
import { insister } from "../../../commun/reprise.ts";
import { attendre } from "../../../commun/reseau.ts";
import { lireSuggestions, type SuggestionPortail } from "../../../commun/serveur/portail.ts";
import { enPanne } from "../../../commun/serveur/reponse.ts";
import { compte } from "../../../commun/typographie.ts";
import { vivant } from "../../../commun/vivant.ts";
import { adressePage } from "../cartes/adresses.ts";
import { ic, type NomIcone } from "../dessin/icones.ts";
import { joli } from "../dessin/texte.ts";

const REPIT = 220;
const PATIENCE = 1500;
const SORTIE = 200;
const MINIMUM = 2;
const MAXIMUM = 7;

interface Genre {
  icone: NomIcone;
  libelle: string;
  adresse: (suggestion: SuggestionPortail) => string;
}

const GENRES = new Map<string, Genre>([
  ["ville", { icone: "boussole", libelle: "Destination", adresse: ({ slug }) => adressePage("ville", slug) }],
  ["pays", { icone: "pin", libelle: "Pays", adresse: ({ code }) => adressePage("pays", code) }],
  ["lieu", { icone: "pin", libelle: "Lieu à visiter", adresse: ({ slug }) => adressePage("lieu", slug) }],
  [
    "service",
    { icone: "etoile", libelle: "Expérience", adresse: ({ slug }) => adressePage("service", slug) },
  ],
  [
    "etablissement",
    { icone: "lit", libelle: "Hébergement", adresse: ({ code }) => adresseEtablissement(code) },
  ],
]);

const AUTRE: Genre = { icone: "pin", libelle: "", adresse: () => "#/catalogue" };

function entree(suggestion: SuggestionPortail, rang: number): HTMLElement {
  const { icone, libelle, adresse } = GENRES.get(suggestion.element) ?? AUTRE;
  const element = lien(adresse(suggestion), "qp-suggestion");
  element.setAttribute("role", "option");
  element.id = `qp-suggestion-${rang}`;
  element.tabIndex = -1;
  const textes = el(
    "span",
    "qp-suggestion-textes",
    el("b", null, joli(suggestion.nom)),
    el("small", null, [libelle, joli(suggestion.contexte)].filter(Boolean).join(" · ")),
  );
  element.append(ic(icone, 18), textes, ic("chevron", 16, false, "qp-suggestion-fl"));
  return element;
}

interface Recherche {
  /** Number of the last request: answers to older ones are dropped. */
  numero: number;
  /** The timer that waits for a pause in the typing. */
  minuteur?: ReturnType<typeof setTimeout>;
}

/** Search under way for each field. */
const recherches = new WeakMap<Element, Recherche>();

/** Marks a suggestion as chosen, while the field keeps the focus. Without `choisie`, no suggestion is marked. */
function designer(champ: Element, boite: Element, choisie?: Element | null): void {
  for (const une of boite.children) une.ariaSelected = String(une === choisie);
  champ.setAttribute("aria-activedescendant", choisie?.id ?? "");
  choisie?.scrollIntoView({ block: "nearest" });
}

/** Opens or closes the list under its field, and tells screen readers how many suggestions there are. */
function deplier(champ: Element, boite: HTMLElement, ouverte: boolean): void {
  boite.hidden = !ouverte;
  designer(champ, boite);
  champ.ariaExpanded = String(ouverte);
  // Turns off the browser's own list of communes, which would cover this one and take its arrow keys.
  champ.setAttribute("list", ouverte ? "" : "qc-communes");
  boite.nextElementSibling?.replaceChildren(ouverte ? compte(boite.childElementCount, "suggestion") : "");
}

/** Hides a field's suggestions, until the traveller types again. */
export function taireSuggestions(champ: Element, bloc: Element): void {
  const recherche = recherches.get(champ);
  if (recherche) {
    clearTimeout(recherche.minuteur);
    recherche.numero++;
  }
  const boite = bloc.querySelector<HTMLElement>(".qp-suggestions");
  if (boite) deplier(champ, boite, false);
}

/** Handles a key: arrows move through the suggestions, Enter opens the chosen one, Escape closes the list. */
function parcourir(champ: Element, boite: HTMLElement, evenement: KeyboardEvent): void {
  const { key } = evenement;
  const choisie = boite.querySelector<HTMLElement>('[aria-selected="true"]');
  if (key === "ArrowDown") designer(champ, boite, choisie?.nextElementSibling ?? boite.firstElementChild);
  else if (key === "ArrowUp")
    designer(champ, boite, choisie?.previousElementSibling ?? boite.lastElementChild);
  else if (key === "Escape") deplier(champ, boite, false);
  else if (key === "Enter" && choisie) choisie.click();
  else return;
  evenement.preventDefault();
  // Otherwise, Enter would also lead the guided search to its next step.
  evenement.stopImmediatePropagation();
}

/** Offers, under a destination field, the pages that match what is typed. Choosing one opens it. */
export function suggestions(champ: HTMLInputElement, bloc: HTMLElement): void {
  const boite = el("div", "qp-suggestions");
  boite.id = "qp-suggestions";
  boite.setAttribute("role", "listbox");
  boite.setAttribute("aria-label", "Suggestions");
  const nombre = el("p", "qc-lu");
  nombre.setAttribute("role", "status");
  bloc.append(boite, nombre);
  champ.setAttribute("role", "combobox");
  champ.setAttribute("aria-autocomplete", "list");
  champ.setAttribute("aria-controls", boite.id);
  deplier(champ, boite, false);
  const recherche: Recherche = { numero: 0 };
  recherches.set(champ, recherche);

  const montrer = (trouvees: SuggestionPortail[]) => {
    const montree = vivant(boite);
    if (!montree) return;
    // The field may have been emptied meanwhile. Its "×" button does so without an `input` event.
    const utiles = champ.value.trim().length < MINIMUM ? [] : trouvees.slice(0, MAXIMUM);
    montree.replaceChildren(...utiles.map(entree));
    deplier(champ, montree, utiles.length > 0);
  };

  const demander = async (texte: string) => {
    const numero = ++recherche.numero;
    const attendues = () => numero === recherche.numero;
    const route = `portail/recherche?q=${encoder(texte)}`;
    const premiere = outils()
      .appeler("GET", route)
      .catch(() => null);
    // Removes the suggestions for the earlier text if the new answer fails or is late.
    if (enPanne(await Promise.race([premiere, attendre(PATIENCE)])) && attendues()) montrer([]);
    const reponse = await insister(route, attendues, premiere);
    if (attendues()) montrer(reponse?.success ? lireSuggestions(reponse.data) : []);
  };

  champ.addEventListener("keydown", (evenement) => {
    const montree = vivant(boite);
    if (montree && !montree.hidden) parcourir(champ, montree, evenement);
  });
  champ.addEventListener("input", () => {
    clearTimeout(recherche.minuteur);
    const texte = champ.value.trim();
    if (texte.length < MINIMUM) {
      recherche.numero++;
      montrer([]);
      return;
    }
    recherche.minuteur = setTimeout(() => {
      // The field's "×" button may have emptied it meanwhile.
      if (champ.value.trim().length >= MINIMUM) void demander(texte);
    }, REPIT);
  });
  // Closes the list a little later, so that a tap on a suggestion still reaches it.
  champ.addEventListener("blur", () =>
    setTimeout(() => {
      const montree = vivant(boite);
      if (montree) deplier(champ, montree, false);
      // Without the focus, the traveller has left the field: drops later answers. The "×" button gives the focus back.
      if (document.activeElement !== vivant(champ)) taireSuggestions(champ, bloc);
    }, SORTIE),
  );
}
