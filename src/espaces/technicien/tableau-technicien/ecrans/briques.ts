import { bouton, el, phrase } from "../../../../commun/elements.ts";
import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import { badge } from "../../../../commun/espaces/elements.ts";
import { entree } from "../../../../commun/espaces/entree.ts";
import { effacerSurPlace, montrerLigne } from "../../../../commun/formulaires/erreurs.ts";
import { dessinerIcone } from "../../../../commun/icone.ts";
import type { PhotoJointe } from "../../../../commun/photos.ts";
import * as traces from "../../../../commun/traces.ts";
import { compte } from "../../../../commun/typographie.ts";

/** This file holds the elements that the pages of the repairs share. */

interface OptionsLigne {
  ref: string;
  etat: string;
  ton: Ton;
  titre: string;
  infos: readonly string[];
  ouvrir: () => void;
  /** Text that screen readers read instead of the texts above. */
  libelle: string;
}

/** A record in a list; a tap anywhere on the row opens it. */
export function ligne({ ref, etat, ton, titre, infos, ouvrir, libelle }: OptionsLigne): HTMLButtonElement {
  const carte = entree({
    titre: ref,
    marque: badge(etat, ton),
    lignes: [el("b", null, ...phrase(titre)), ...infos.map((info) => el("span", null, ...phrase(info)))],
    libelle,
    ouvrir,
  });
  carte.dataset.ref = ref;
  return carte;
}

/** Icon of each button, by its label. A button whose label isn't here has no icon. */
const PICTOS: readonly (readonly [trace: string, ...libelles: string[]])[] = [
  [traces.plus, "Créer un dépannage", "Nouvelle demande"],
  [traces.valide, "Confirmer la demande", "Valider la demande", "Confirmer la clôture", "Dépannage terminé"],
  [traces.croix, "Refuser la demande", "Refuser la clôture"],
  [
    traces.formulaire,
    "Reprendre le brouillon",
    "Modifier le devis",
    "Modifier la demande",
    "Corriger le devis",
    "Rédiger le rapport",
    "Compléter le rapport",
  ],
  [
    traces.oeil,
    "Voir la demande",
    "Prévisualiser le devis",
    "Voir le devis",
    "Voir le rapport",
    "Voir la déclaration de fin",
  ],
  [traces.feuille, "Devis", "Établir le devis"],
  [traces.avion, "Soumettre le devis"],
  [traces.lecture, "Commencer les travaux", "Reprendre les travaux"],
  [traces.pause, "Mettre en attente pour pièce"],
  [traces.lien, "Rattacher un équipement"],
];

export type Variante = "principal" | "secondaire";

export function boutonAction(
  libelle: string,
  variante: Variante,
  classe: string,
  agir?: (appui: MouseEvent) => void,
): HTMLButtonElement {
  const element = bouton("", `technicien-btn ${variante} ${classe}`.trim(), agir);
  const [trace] = PICTOS.find(([, ...libelles]) => libelles.includes(libelle)) ?? [];
  if (trace) element.append(dessinerIcone(trace, 20));
  element.append(el("span", null, libelle));
  return element;
}

interface ActionDepannage {
  /** Reference of the repair. With `cle`, it tells which button this is after a redraw: see `reprendreMotifs`. */
  ref: string;
  cle: string;
  libelle: string;
  variante: Variante;
  /** Text that screen readers read instead of `libelle`. */
  lu: string;
  agir: () => void;
}

/** A button for something that can be done with a repair. */
export function boutonDepannage({
  ref,
  cle,
  libelle,
  variante,
  lu,
  agir,
}: ActionDepannage): HTMLButtonElement {
  const element = boutonAction(libelle, variante, "technicien-action", agir);
  element.dataset.action = cle;
  element.dataset.ref = ref;
  element.ariaLabel = lu;
  return element;
}

/** A row of buttons. `sujet` names it for screen readers. */
export function barreActions(sujet: string, boutons: readonly HTMLButtonElement[]): HTMLElement {
  const barre = el("div", "technicien-actions", ...boutons);
  barre.setAttribute("role", "group");
  barre.ariaLabel = sujet;
  return barre;
}

/** A button that shows only an icon. `libelle` names it for screen readers. */
export function boutonIcone(
  classe: string,
  libelle: string,
  trace: string,
  agir: (appui: MouseEvent) => void,
): HTMLButtonElement {
  const element = bouton("", `technicien-icone ${classe}`, agir);
  element.append(dessinerIcone(trace, 20));
  nommerIcone(element, libelle);
  return element;
}

export function nommerIcone(element: HTMLButtonElement, libelle: string): void {
  element.ariaLabel = libelle;
  element.title = libelle;
}

/** Photos to swipe through. A tap opens one in full size. */
export function carrousel(photos: readonly PhotoJointe[], sujet: string, id = ""): HTMLElement {
  const vues = photos.map(({ donnees, nom }, rang) => {
    const image = el("img");
    image.src = donnees;
    image.alt = `Photo ${rang + 1} ${sujet} : ${nom}`;
    const vue = el("li", null, image, el("span", null, `${rang + 1} / ${photos.length}`));
    vue.setAttribute("role", "group");
    vue.setAttribute("aria-roledescription", "diapositive");
    vue.ariaLabel = `${rang + 1} sur ${photos.length}`;
    return vue;
  });
  const liste = el("ul", null, ...vues);
  liste.tabIndex = 0;
  const region = el("section", "technicien-carrousel", liste);
  region.setAttribute("aria-roledescription", "carrousel");
  region.ariaLabel = `${compte(photos.length, "photo")} ${sujet}`;
  if (id) region.id = id;
  return region;
}

/** Photos side by side, named below. */
export function galerie(
  libelle: string,
  photos: readonly { ref: string; nom: string; donnees: string }[],
  decrire: (rang: number, nom: string) => string,
): HTMLElement | null {
  if (photos.length === 0) return null;
  const element = el(
    "div",
    "photos-galerie technicien-devis-galerie",
    ...photos.map(({ ref, nom, donnees }, rang) => {
      const image = el("img");
      image.src = donnees;
      image.alt = decrire(rang + 1, nom);
      return el("figure", null, image, el("figcaption", null, `${ref} · ${nom}`));
    }),
  );
  element.setAttribute("role", "group");
  element.ariaLabel = libelle;
  return element;
}

/** A form that shows its own messages: the browser's checks are off. */
export function formulaire(classe: string, ...contenu: readonly (Node | null)[]): HTMLFormElement {
  const element = el("form", `formulaire ${classe}`, ...contenu);
  element.noValidate = true;
  element.autocomplete = "off";
  return element;
}

/** The heading of a form or of a step. The focus can move there, so that screen readers read the heading. */
export function titreFormulaire(texte: string): HTMLHeadingElement {
  const titre = el("h3", "technicien-titre", texte);
  titre.tabIndex = -1;
  return titre;
}

export const boutonSoumettre = (texte: string): HTMLButtonElement => {
  const element = bouton(texte, "bouton");
  element.type = "submit";
  return element;
};

export function zoneTexte(rows: number, maxLength: number, valeur = ""): HTMLTextAreaElement {
  const zone = el("textarea");
  zone.rows = rows;
  zone.maxLength = maxLength;
  zone.value = valeur;
  return zone;
}

export function champTexte(maxLength: number, valeur = ""): HTMLInputElement {
  const champ = el("input");
  champ.type = "text";
  champ.maxLength = maxLength;
  champ.value = valeur;
  return champ;
}

/** Shows what is wrong, one line each, and moves the focus there. An empty list clears the messages. */
export function listerErreurs(zone: HTMLElement, erreurs: readonly string[]): void {
  zone.replaceChildren(...erreurs.map((erreur) => el("p", null, erreur)));
  montrerLigne(zone, erreurs.length > 0);
  zone.tabIndex = -1;
  if (erreurs.length === 0) return;
  zone.focus();
  // The messages disappear at the first change in the form.
  zone.closest("form")?.addEventListener("input", () => effacerSurPlace(zone), { once: true });
}
