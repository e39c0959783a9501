import { bouton, el, faits } from "../../../../../commun/elements.ts";
import type { Fenetre } from "../../../../../commun/espaces/contexte.ts";
import { remonter } from "../../../../../commun/espaces/defilement.ts";
import {
  type Controle,
  champEtiquete,
  focaliser,
  listeDe,
  saisie,
  saisieRecherche,
  surChoix,
} from "../../../../../commun/formulaires/champ.ts";
import { joindre, pluriel } from "../../../../../commun/typographie.ts";
import { EtatVisite } from "../../../../../commun/vivant.ts";
import { annonce } from "./elements.ts";

type Choix = readonly [valeur: string, texte: string];

interface Critere {
  libelle: string;
  /** Choices of a list. The first one is the initial choice, and doesn't count as an active filter. */
  options?: readonly Choix[];
  /** Type of the field when there are no `options`. Absent: a search. */
  type?: "search" | "date";
  indication?: string;
}

/** The filters of a page, in the order given. */
export interface BarreFiltres<Cle extends string> {
  barre: HTMLElement;
  valeur: (cle: Cle) => string;
  /** Text of the choice, as the list shows it. */
  texte: (cle: Cle) => string;
  /** Whether the filter has been changed from its first choice. */
  actif: (cle: Cle) => boolean;
  nombreActifs: () => number;
  /**
   * The choice in words: `avant`, then the choice, as in "Service : Restaurant". For a search, always "Recherche : …".
   * null: the filter is on its first choice.
   */
  decrire: (cle: Cle, avant?: string) => string | null;
  /** All the active filters in words, on one line. */
  resume: () => string;
  vider: () => void;
}

function champ({ options, type = "search", indication = "" }: Critere, agir: () => void): Controle {
  if (type === "search" && !options) return saisieRecherche(indication, agir);
  return surChoix(options ? listeDe(options) : saisie({ type }), agir);
}

/**
 * Choices made on the page, by field identifier. They are still there when the user comes back from a page below, such
 * as the page of a payment.
 */
const CHOIX = new EtatVisite(() => new Map<string, string>());

export function barreFiltres<Cle extends string>(
  id: string,
  prefixe: string,
  criteres: Readonly<Record<Cle, Critere>>,
  changer: () => void,
): BarreFiltres<Cle> {
  const champs = new Map<Cle, Controle>();
  const choix = CHOIX.courant;
  const noter = () => {
    for (const controle of champs.values()) choix.set(controle.id, controle.value);
    changer();
  };
  const barre = el("div", "tb-caisse-filtres");
  barre.id = id;
  for (const cle in criteres) {
    const controle = champ(criteres[cle], noter);
    const groupe = champEtiquete(controle, `${prefixe}-${cle}`, criteres[cle].libelle);
    controle.value = choix.get(controle.id) ?? controle.value;
    // The remembered choice may no longer be in the list: select the first one instead.
    if (controle instanceof HTMLSelectElement && controle.selectedIndex < 0) controle.selectedIndex = 0;
    groupe.classList.toggle("de-recherche", controle.type === "search");
    champs.set(cle, controle);
    barre.append(groupe);
  }
  const valeur = (cle: Cle) => champs.get(cle)?.value.trim() ?? "";
  const change = (controle: Controle) => controle.value.trim() !== controle.dataset.initiale;
  const texte = (cle: Cle) => {
    const controle = champs.get(cle);
    return controle instanceof HTMLSelectElement ? (controle.selectedOptions[0]?.text ?? "") : valeur(cle);
  };
  const actif = (cle: Cle) => {
    const controle = champs.get(cle);
    return controle !== undefined && change(controle);
  };
  const decrire = (cle: Cle, avant = "") => {
    if (!actif(cle)) return null;
    return champs.get(cle)?.type === "search" ? `Recherche : « ${valeur(cle)} »` : avant + texte(cle);
  };
  return {
    barre,
    valeur,
    texte,
    actif,
    nombreActifs: () => Array.from(champs.values()).filter(change).length,
    decrire,
    resume: () => joindre(...Array.from(champs.keys(), (cle) => decrire(cle))),
    vider: () => {
      for (const controle of champs.values()) controle.value = controle.dataset.initiale ?? "";
      noter();
    },
  };
}

/**
 * Turns the short lists of the filter window into rows of buttons, and shows the number of active filters beside its
 * title.
 */
function pageFiltres(barre: HTMLElement, nombre: number): void {
  for (const liste of barre.querySelectorAll("select")) window.QUORVEL_A?.choixEnPastilles(liste);
  const boite = barre.closest(".dialogue-boite");
  boite?.classList.add("a-filtres");
  if (nombre === 0) return;
  const pastille = el("span", "a-filtres-nb", nombre);
  pastille.setAttribute("role", "img");
  pastille.ariaLabel = `${nombre} ${pluriel(nombre, "filtre actif", "filtres actifs")}`;
  boite?.querySelector(".dialogue-tete")?.append(pastille);
}

interface OptionsFenetre {
  /** Prefix of the identifiers of the button and of the summary beside it. */
  id: string;
  titre: string;
  verbe?: string;
  /** Describes the active filters, for the line beside the button. */
  resume: () => string;
  /** Number of active filters. Absent: the number of filters that have been changed. */
  nombreActifs?: () => number;
}

interface ZoneFiltres {
  zone: HTMLElement;
  /** Updates the button and the summary. Call it each time the list is drawn. */
  maj: () => void;
}

/** Moves a page's filters into a window. The page keeps a button that opens it, and a summary of the filters. */
export function filtresEnFenetre(
  { fenetre }: { fenetre: Fenetre },
  { barre, vider, nombreActifs: tous }: Pick<BarreFiltres<never>, "barre" | "vider" | "nombreActifs">,
  { id, titre, verbe = "Filtrer", resume, nombreActifs = tous }: OptionsFenetre,
): ZoneFiltres {
  const criteres = annonce("tb-caisse-criteres", `${id}-criteres`);
  const reserve = el("div", "tb-caisse-filtres-reserve", barre);
  reserve.hidden = true;

  /** Puts the filters back into the page when the window closes, however it is closed. */
  const rendre = () => {
    const hote = barre.closest(".dialogue-boite")?.parentElement;
    if (!hote) return;
    const guet = new MutationObserver(() => {
      if (hote.contains(barre)) return;
      guet.disconnect();
      reserve.append(barre);
    });
    guet.observe(hote, { childList: true });
  };
  const ouvrir = bouton(verbe, "bouton secondaire", () => {
    fenetre(
      titre,
      [barre],
      [
        { texte: "Réinitialiser", classe: "bouton secondaire", action: vider },
        { texte: "Afficher les résultats" },
      ],
    );
    rendre();
    pageFiltres(barre, nombreActifs());
    const premier = barre.querySelector<HTMLElement>("input, select");
    if (premier) focaliser(premier);
    remonter(barre);
  });
  ouvrir.id = `${id}-outils`;
  ouvrir.ariaHasPopup = "dialog";
  return {
    zone: el("div", "tb-caisse-outils", ouvrir, criteres, reserve),
    maj: () => {
      const combien = nombreActifs();
      ouvrir.textContent = combien > 0 ? `${verbe} (${combien})` : verbe;
      criteres.replaceChildren(...faits(resume()));
    },
  };
}
