import { el, phrase } from "../elements.ts";
import { effacerSurPlace, marquerFaute, montrerLigne } from "../envoi.ts";

export type Controle = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

/** What the field holds counts as untouched: leaving the screen asks nothing until it changes again. */
export function retenirValeur(controle: Controle): void {
  controle.dataset.initiale = controle.value;
}

/** What it holds is whether it is ticked, not its value. */
export const estCase = (champ: Element): champ is HTMLInputElement =>
  champ instanceof HTMLInputElement && /^(checkbox|radio)$/.test(champ.type);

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
export function alerteErreur(
  id = `erreur-${Math.random().toString(36).slice(2)}`,
  ...champs: readonly Controle[]
): LigneErreur {
  const alerte = ligneErreur(id, champs);
  alerte.ligne.setAttribute("role", "alert");
  return alerte;
}

export interface GroupeChamp<C extends Controle = Controle> extends Omit<LigneErreur, "ligne" | "revoir"> {
  groupe: HTMLElement;
  controle: C;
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
  const { ligne, signaler, suivre } = ligneErreur(`${id}-erreur`, [controle]);
  return { groupe: el("div", "groupe", etiquette, controle, ligneAide, ligne), controle, signaler, suivre };
}
