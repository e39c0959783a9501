import { el } from "../../../commun/elements.ts";
import { EtatCompte } from "../../../commun/etat-compte.ts";
import { retenirValeur } from "../../../commun/formulaires/champ.ts";
import { EtatVisite, estReprise } from "../../../commun/vivant.ts";

/** What is typed in a form and not saved yet, by the identifier of its field. */
export type Saisies = Map<string, string>;

/** What is under way on the page. */
export interface Commence {
  piece: Saisies;
  infos: Saisies;
  /** What didn't get through, until it has been read: the end of the session takes the page away at once. */
  manque: string;
  /** Whoever had left the page knows, or will, that it hasn't been saved. */
  annonce: boolean;
  /** How many of its forms are on their way. */
  enRoute: number;
  /** One of them has failed behind whoever had left the page. */
  aRevoir: boolean;
}

const VISITE = new EtatVisite<{ commence?: Commence }>(() => ({}));

/** That of the page drawn last: it outlives its visit while an answer is awaited, or a failure hasn't been seen. */
const DERNIER = new EtatCompte<{ commence?: Commence }>(() => ({}));

/** What the page drawn anew starts with: nothing, unless a session has ended there or a form is in suspense. */
export function reprendreCommence(): Commence {
  const ecran = document.getElementById("app") ?? document.body;
  const visite = VISITE.de(ecran);
  const reprise = estReprise(ecran);
  const dernier = DERNIER.courant.commence;
  const enSuspens = dernier && (dernier.enRoute > 0 || dernier.aRevoir) ? dernier : undefined;
  const repris = reprise ? visite.commence : enSuspens;
  const commence = repris ?? {
    piece: new Map(),
    infos: new Map(),
    manque: "",
    annonce: false,
    enRoute: 0,
    aRevoir: false,
  };
  commence.annonce = repris !== undefined && !reprise;
  commence.aRevoir = false;
  visite.commence = commence;
  DERNIER.courant.commence = commence;
  return commence;
}

/** Fields side by side. Leaving the page asks first when one was changed. */
export const grille = (...groupes: HTMLElement[]): HTMLElement =>
  el("div", "pc-champs formulaire", ...groupes);

/** A labelled field, with what `saisies` holds for it; `large` takes a full row of the form. */
export function groupe(
  libelle: string,
  champ: HTMLInputElement | HTMLSelectElement,
  id: string,
  saisies: Saisies,
  large = false,
): HTMLElement {
  const bloc = el("div", large ? "groupe large" : "groupe");
  const etiquette = el("label", "etiquette", libelle);
  etiquette.htmlFor = id;
  champ.id = id;
  champ.classList.add("champ");
  retenirValeur(champ);
  // It may have got through.
  if (saisies.get(id) === champ.value) saisies.delete(id);
  champ.value = saisies.get(id) ?? champ.value;
  champ.addEventListener("input", () => saisies.set(id, champ.value));
  bloc.append(etiquette, champ);
  return bloc;
}

export function saisie(
  valeur: string,
  attributs: Readonly<Record<string, string | number>>,
): HTMLInputElement {
  const champ = el("input");
  for (const [nom, texte] of Object.entries(attributs)) champ.setAttribute(nom, String(texte));
  champ.value = valeur;
  return champ;
}

export function liste(valeur: string, choix: readonly (readonly [string, string])[]): HTMLSelectElement {
  return el(
    "select",
    null,
    ...choix.map(([code, libelle]) => new Option(libelle, code, code === valeur, code === valeur)),
  );
}
