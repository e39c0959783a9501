import { bouton, el, faits, phrase } from "../../../commun/elements.ts";
import type { ElementListe, Module, Ton } from "../../../commun/espaces/catalogue.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { insecables } from "../../../commun/typographie.ts";
import { ficheReservationR } from "../../../espaces/reception/reservations/detail.ts";
import { lireRoute } from "../cadre/adresses.ts";
import { titreComplet } from "../fenetres/actions.ts";
import { feuilleActions } from "../fenetres/feuille.ts";

const CHAMBRE = /^Chambre (\d+)(.*)$/s;

export const estChambre = ({ titre }: ElementListe): boolean => CHAMBRE.test(titre);

/** Colour of a room's card, by the tone of its state. */
const PLAQUE: Readonly<Record<Ton, string>> = {
  actif: "occupee",
  attente: "entretien",
  alerte: "hors-service",
  ok: "disponible",
  neutre: "neutre",
};

/** Title of a room's card, drawn as a door plate: in "Chambre 207", the number stands out. */
function titreChambre(titre: string): HTMLElement {
  const [, numero, suite] = CHAMBRE.exec(titre) ?? [];
  return el(
    "span",
    "carte-titre",
    el("span", "carte-chambre-mot", "Chambre "),
    el("span", "carte-chambre-num", numero),
    suite ? el("span", "carte-chambre-suite", suite) : null,
  );
}

interface Ouverture {
  annonce: string;
  ouvrir: () => void;
  /** Reference of the booking whose record the card opens. */
  ref?: string;
}

/**
 * Finds what a tap on a card opens: the record of a booking at the reception, else the list of actions. The record needs
 * the reception's script, which a poor network may have lost.
 */
function ouvertureDe(module: Module, element: ElementListe): Ouverture {
  const { titre, sous, actions = ("actions" in module && module.actions) || [] } = element;
  const deReception = module.id === "reservations" && lireRoute()[1] === "reception";
  const reservation =
    deReception &&
    window.QUORVEL_TABLEAU_RECEPTION &&
    window.QUORVEL_RECEPTION?.reservations.find(({ ref }) => titre.startsWith(`${ref} `));
  if (reservation) {
    const ouvrir = () => ficheReservationR(reservation);
    return { annonce: "Ouvrir le détail de la réservation", ouvrir, ref: reservation.ref };
  }
  return {
    annonce: "Ouvrir les actions",
    ouvrir: () => feuilleActions(titreComplet(element) ?? titre, insecables(sous), actions, element),
  };
}

/** Card of a list's element. `enPlaque`: drawn as a room's door plate. */
export function carte(module: Module, element: ElementListe, enPlaque: boolean): HTMLButtonElement {
  const { titre, sous, etat, ton, image } = element;
  const { annonce, ouvrir, ref } = ouvertureDe(module, element);
  const carte = bouton("", "carte", ouvrir);
  carte.ariaLabel = `${titre}, ${etat}, ${sous}. ${annonce}`;
  if (ref) {
    carte.dataset.ref = ref;
    carte.setAttribute("aria-haspopup", "dialog");
  }
  if (enPlaque) carte.classList.add("carte-chambre", `tb-plan-${PLAQUE[ton]}`);
  const corps = [
    el(
      "span",
      "carte-haut",
      enPlaque ? titreChambre(titre) : el("span", "carte-titre", ...phrase(titre)),
      badge(etat, ton),
    ),
    el("span", "carte-bas", el("span", "carte-sous", ...faits(insecables(sous))), icone("chevron", 18)),
  ];
  if (!image) carte.append(...corps);
  else {
    const illustration = el("img", "carte-image");
    illustration.alt = "";
    illustration.loading = "lazy";
    illustration.src = image;
    carte.classList.add("carte-avec-image");
    carte.append(illustration, el("span", "carte-corps", ...corps));
  }
  return carte;
}
