import { unSeulAppui } from "../../../../commun/appui.ts";
import { bouton, el, phrase } from "../../../../commun/elements.ts";
import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import { badge } from "../../../../commun/espaces/elements.ts";
import { entree } from "../../../../commun/espaces/entree.ts";
import { type Controle, retenirValeur } from "../../../../commun/formulaires/champ.ts";
import { dessinerIcone } from "../../../../commun/icone.ts";
import type { PhotoJointe } from "../../../../commun/photos.ts";
import * as traces from "../../../../commun/traces.ts";
import { compte } from "../../../../commun/typographie.ts";

/** What the screens of the repairs are made of. */

interface OptionsLigne {
  ref: string;
  etat: string;
  ton: Ton;
  titre: string;
  infos: readonly string[];
  ouvrir: () => void;
  /** Read out in place of all this. */
  libelle: string;
}

/** A record of a list: the whole row opens it. */
export function ligne({ ref, etat, ton, titre, infos, ouvrir, libelle }: OptionsLigne): HTMLButtonElement {
  const carte = entree({
    titre: ref,
    marque: badge(etat, ton),
    lignes: [el("b", null, ...phrase(titre)), ...infos.map((info) => el("span", null, ...phrase(info)))],
    libelle,
    ouvrir,
  });
  carte.classList.add("technicien-rangee");
  carte.dataset.ref = ref;
  return carte;
}

/** Each button's picture, by its label; a label without one gets its text alone. */
const PICTOS: ReadonlyMap<string, string> = new Map(
  (
    [
      [traces.plus, "Créer un dépannage", "Nouvelle demande"],
      [
        traces.valide,
        "Confirmer la demande",
        "Valider la demande",
        "Confirmer la clôture",
        "Dépannage terminé",
      ],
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
    ] as const
  ).flatMap(([trace, ...libelles]) => libelles.map((libelle) => [libelle, trace] as const)),
);

export type Variante = "principal" | "secondaire";

export function boutonAction(
  libelle: string,
  variante: Variante,
  classe: string,
  agir?: (appui: MouseEvent) => void,
): HTMLButtonElement {
  const element = bouton("", `technicien-btn ${variante} ${classe}`.trim(), agir);
  const trace = PICTOS.get(libelle);
  if (trace) element.append(dessinerIcone(trace, 20));
  element.append(el("span", null, libelle));
  return element;
}

/** A button that only shows its picture. */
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

/** Photos to leaf through, each of which opens large. */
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
      return el("figure", null, image, el("figcaption", null, ...phrase(`${ref} · ${nom}`)));
    }),
  );
  element.setAttribute("role", "group");
  element.ariaLabel = libelle;
  return element;
}

/** A form that checks itself. */
export function formulaire(classe: string, ...contenu: readonly (Node | null)[]): HTMLFormElement {
  const element = el("form", `formulaire ${classe}`, ...contenu);
  element.noValidate = true;
  element.autocomplete = "off";
  return element;
}

/** The heading of a form, which takes the focus as the form opens. */
export function titreFormulaire(texte: string): HTMLHeadingElement {
  const titre = el("h3", "technicien-titre", ...phrase(texte));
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

export function champNombre(min: number, max: number, valeur: string): HTMLInputElement {
  const champ = el("input");
  champ.type = "number";
  champ.inputMode = "numeric";
  champ.min = String(min);
  champ.max = String(max);
  champ.step = "1";
  champ.value = valeur;
  return champ;
}

/** Digits alone make a number. */
export const lireEntier = ({ value }: HTMLInputElement): number =>
  /^\d+$/.test(value.trim()) ? Number(value) : Number.NaN;

interface ChampNumerote<C extends Controle> {
  groupe: HTMLElement;
  controle: C;
  /** The label follows the row's place, and the identifier with it. */
  nommer: (id: string, libelle: string) => void;
}

/** A field of a row that can move among others. */
export function champNumerote<C extends Controle>(controle: C): ChampNumerote<C> {
  controle.classList.add("champ");
  retenirValeur(controle);
  const etiquette = el("label", "etiquette");
  return {
    groupe: el("div", "groupe", etiquette, controle),
    controle,
    nommer: (id, libelle) => {
      controle.id = id;
      etiquette.htmlFor = id;
      etiquette.textContent = libelle;
    },
  };
}

export interface LigneMobile {
  element: HTMLElement;
  /** Names its fields after its place, counted from 0. */
  numeroter: (rang: number) => void;
}

interface LignesMobiles<L, D> {
  /** In the order of the screen. */
  lignes: readonly L[];
  ajouter: HTMLButtonElement;
  remplir: (donnees: readonly D[]) => void;
}

/** Rows that are added below and removed anywhere; the others take their numbers. */
export function lignesMobiles<L extends LigneMobile, D>(
  corps: HTMLElement,
  {
    libelle,
    max,
    creer,
    premier,
    surChange,
  }: {
    /** Of the button that adds one. */
    libelle: string;
    max: number;
    creer: (donnee: D | undefined, retirer: (appui: MouseEvent) => void) => L;
    /** Takes the focus in a new row. */
    premier: (ligne: L) => HTMLElement;
    surChange?: () => void;
  },
): LignesMobiles<L, D> {
  const lignes: L[] = [];
  const numeroter = () => {
    for (const [rang, ligne] of lignes.entries()) ligne.numeroter(rang);
    ajouter.disabled = lignes.length >= max;
    surChange?.();
  };
  const poser = (donnee?: D) => {
    const ligne = creer(donnee, (appui) => {
      // The next row takes the place of this one.
      unSeulAppui(appui);
      lignes.splice(lignes.indexOf(ligne), 1);
      ligne.element.remove();
      numeroter();
      ajouter.focus();
    });
    lignes.push(ligne);
    corps.append(ligne.element);
    return ligne;
  };
  const ajouter = bouton(libelle, "bouton secondaire", (appui) => {
    unSeulAppui(appui);
    if (lignes.length >= max) return;
    const ligne = poser();
    numeroter();
    premier(ligne).focus();
    ligne.element.scrollIntoView({ block: "nearest" });
  });
  return {
    lignes,
    ajouter,
    remplir: (donnees) => {
      for (const donnee of donnees) poser(donnee);
      numeroter();
    },
  };
}

/** Lists what is wrong, one line each, and takes the focus; or clears it. */
export function listerErreurs(zone: HTMLElement, erreurs: readonly string[]): void {
  zone.replaceChildren(...erreurs.map((erreur) => el("p", null, erreur)));
  zone.hidden = erreurs.length === 0;
  zone.tabIndex = -1;
  if (erreurs.length > 0) zone.focus();
}
