import { el, phrase } from "../elements.ts";
import { marquerFaute } from "../envoi.ts";

export type Controle = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

/** What the field holds counts as untouched: leaving the screen asks nothing until it changes again. */
export function retenirValeur(controle: Controle): void {
  controle.dataset.initiale = controle.value;
}

/** What only searches or filters holds nothing to lose: leaving never asks for it. */
export function sansPerte<C extends Controle>(controle: C): C {
  controle.dataset.sansPerte = "";
  return controle;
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

/** A drop-down list; the invitation stands until something is chosen, and can't be chosen itself. */
export function listeChoix(
  invitation: string,
  options: readonly (readonly [valeur: string, texte: string])[],
  valeur = "",
): HTMLSelectElement {
  const aucune = new Option(invitation, "");
  aucune.hidden = true;
  const liste = el("select", null, aucune, ...options.map(([code, texte]) => new Option(texte, code)));
  liste.value = valeur;
  // A value that is not offered is no choice.
  if (liste.selectedIndex < 0) liste.value = "";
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
}

/** What a message about a field asks for. */
interface Suivi {
  /** Tells what is still wrong when the field changes; without it, any change clears the message. */
  suivre: (controler: () => Erreur) => void;
}

/** The line that tells what is wrong, hidden while nothing is. */
function ligneErreur(id: string): LigneErreur {
  const ligne = el("p", "message-erreur");
  ligne.id = id;
  ligne.hidden = true;
  const signaler = (erreur: Erreur) => {
    ligne.replaceChildren(...phrase(erreur ?? ""));
    ligne.hidden = !erreur;
  };
  return { ligne, signaler };
}

/** A message goes as soon as what it asks for is there. */
function suivi({ ligne, signaler }: LigneErreur, champs: readonly Controle[]): Suivi {
  let controler = (): Erreur => null;
  for (const champ of champs) {
    champ.addEventListener("input", () => {
      if (!ligne.hidden) signaler(controler());
    });
  }
  return {
    suivre: (autre) => {
      controler = autre;
    },
  };
}

/** The same for what is wrong with several fields or none: it is read out as soon as it shows. */
export function alerteErreur(
  id = `erreur-${Math.random().toString(36).slice(2)}`,
  ...champs: readonly Controle[]
): LigneErreur & Suivi {
  const { ligne, signaler: ecrire } = ligneErreur(id);
  ligne.setAttribute("role", "alert");
  const signaler = (erreur: Erreur) => {
    ecrire(erreur);
    for (const champ of champs) marquerFaute(champ, ligne, Boolean(erreur));
  };
  return { ligne, signaler, ...suivi({ ligne, signaler }, champs) };
}

export interface GroupeChamp<C extends Controle = Controle> extends Suivi {
  groupe: HTMLElement;
  controle: C;
  /** Shows what is wrong under the field, or clears it. */
  signaler: (erreur: Erreur) => void;
}

/** A field under its label, with the line that helps and the one that tells what is wrong. */
export function groupeChamp<C extends Controle>(
  controle: C,
  { id, libelle, aide }: { id: string; libelle: string; aide?: string },
): GroupeChamp<C> {
  controle.classList.add("champ");
  controle.id = id;
  retenirValeur(controle);
  const etiquette = el("label", "etiquette", libelle);
  etiquette.htmlFor = id;
  const ligneAide = aide ? el("p", "aide-champ", ...phrase(aide)) : null;
  if (ligneAide) {
    ligneAide.id = `${id}-aide`;
    controle.setAttribute("aria-describedby", ligneAide.id);
  }
  const { ligne, signaler: ecrire } = ligneErreur(`${id}-erreur`);

  const signaler = (erreur: Erreur) => {
    ecrire(erreur);
    marquerFaute(controle, ligne, Boolean(erreur));
  };
  const groupe = el("div", "groupe", etiquette, controle, ligneAide, ligne);
  return { groupe, controle, signaler, ...suivi({ ligne, signaler }, [controle]) };
}
