import { el, phrase } from "../elements.ts";
import { effacerSurPlace, marquerFaute, montrerLigne } from "../envoi.ts";

export type Controle = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

/** What it holds is whether it is ticked, not its value. */
export const estCase = (champ: Element): champ is HTMLInputElement =>
  champ instanceof HTMLInputElement && /^(checkbox|radio)$/.test(champ.type);

/** What the field holds counts as untouched: leaving the screen asks nothing until it changes again. */
export function retenirValeur(controle: Controle): void {
  controle.dataset.initiale = controle.value;
  if ("checked" in controle) controle.defaultChecked = controle.checked;
}

/** A field that acts as soon as it changes: it filters, or chooses a view, and leaving never asks for it. */
export function surChoix<C extends Controle>(controle: C, agir: () => void): C {
  controle.dataset.vue = "";
  controle.addEventListener("change", agir);
  return controle;
}

/** What a field takes, and what the phone may do for it. */
export type Attributs = Readonly<Record<string, string | number>>;

export function saisie(attributs: Attributs, valeur = ""): HTMLInputElement {
  const champ = el("input");
  for (const [nom, texte] of Object.entries(attributs)) champ.setAttribute(nom, String(texte));
  champ.value = valeur;
  return champ;
}

/** A field that only searches: what is found follows what is typed. */
export function saisieRecherche(indication: string, chercher: (saisie: string) => void): HTMLInputElement {
  const champ = el("input");
  champ.type = champ.enterKeyHint = "search";
  champ.placeholder = indication;
  champ.autocomplete = "off";
  champ.addEventListener("input", () => chercher(champ.value));
  return champ;
}

/**
 * Stands in a form for what no field of it holds, such as photos or the ticks of another step: leaving asks once its
 * value has changed.
 */
export function champTemoin(): HTMLInputElement {
  const temoin = el("input", "champ");
  temoin.type = "hidden";
  retenirValeur(temoin);
  return temoin;
}

type Choix = readonly (readonly [valeur: string, texte: string])[];

/** A drop-down list; a value that isn't offered leaves the first one. */
export function listeDe(options: Choix, valeur = ""): HTMLSelectElement {
  const liste = el("select", null, ...options.map(([code, texte]) => new Option(texte, code)));
  liste.value = valeur;
  if (liste.selectedIndex < 0) liste.selectedIndex = 0;
  return liste;
}

/** The same, with an invitation that stands until something is chosen, and can't be chosen itself. */
export function listeChoix(invitation: string, options: Choix, valeur = ""): HTMLSelectElement {
  const liste = listeDe([["", invitation], ...options], valeur);
  liste.options[0]?.setAttribute("hidden", "");
  return liste;
}

/** Gives the focus to a field, or to the pills that stand for it. */
export function focaliser(controle: HTMLElement): void {
  if (controle instanceof HTMLSelectElement && controle.aPastilles) controle.aPastilles.focaliser();
  else controle.focus();
}

type Erreur = string | null | undefined;

interface LigneErreur {
  ligne: HTMLElement;
  /** Shows what is wrong, or clears it. */
  signaler: (erreur: Erreur) => void;
  /** Tells what is still wrong when a field changes; without it, any change clears the message. */
  suivre: (controler: () => Erreur) => void;
  /** Checks again what it tells, as when a field changes. */
  revoir: () => void;
}

/** The line that tells what is wrong with these fields: it goes as soon as what it asks for is there. */
function ligneErreur(id: string, champs: readonly Controle[]): LigneErreur {
  const ligne = el("p", "message-erreur");
  ligne.id = id;
  ligne.hidden = true;
  const marquer = (fautif: boolean) => {
    for (const champ of champs) marquerFaute(champ, ligne, fautif);
  };
  let dite = false;
  const signaler = (erreur: Erreur) => {
    dite = Boolean(erreur);
    ligne.replaceChildren(...phrase(erreur ?? ""));
    montrerLigne(ligne, dite);
    marquer(dite);
  };
  let controler = (): Erreur => null;
  const revoir = () => {
    if (!dite) return;
    const erreur = controler();
    if (erreur) return signaler(erreur);
    dite = false;
    effacerSurPlace(ligne);
    marquer(false);
  };
  for (const champ of champs) champ.addEventListener("input", revoir);
  return {
    ligne,
    signaler,
    suivre: (autre) => {
      controler = autre;
    },
    revoir,
  };
}

/** The same for what is wrong with several fields or none: it is read out as soon as it shows. */
export function alerteErreur(id: string, ...champs: readonly Controle[]): LigneErreur {
  const alerte = ligneErreur(id, champs);
  alerte.ligne.setAttribute("role", "alert");
  return alerte;
}

export interface GroupeChamp<C extends Controle = Controle> extends Omit<LigneErreur, "ligne" | "revoir"> {
  groupe: HTMLElement;
  controle: C;
}

/** A field under its label, untouched so far, with the line that helps. */
export function champEtiquete(
  controle: Controle,
  id: string,
  libelle: string,
  aide?: HTMLElement | null,
): HTMLElement {
  controle.classList.add("champ");
  controle.id = id;
  retenirValeur(controle);
  const etiquette = el("label", "etiquette", libelle);
  etiquette.htmlFor = id;
  if (aide) {
    aide.id = `${id}-aide`;
    controle.setAttribute("aria-describedby", aide.id);
  }
  return el("div", "groupe", etiquette, controle, aide);
}

/** The same with a line of its own that tells what is wrong. */
export function groupeChamp<C extends Controle>(
  controle: C,
  { id, libelle, aide }: { id: string; libelle: string; aide?: string },
): GroupeChamp<C> {
  const groupe = champEtiquete(controle, id, libelle, aide ? el("p", "aide-champ", aide) : null);
  const { ligne, signaler, suivre } = ligneErreur(`${id}-erreur`, [controle]);
  groupe.append(ligne);
  return { groupe, controle, signaler, suivre };
}
