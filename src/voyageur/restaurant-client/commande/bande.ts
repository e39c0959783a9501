import { bouton, el, marquerChoisi } from "../../../commun/elements.ts";
import type { ContexteServicesClient } from "../../../commun/espaces/contexte.ts";
import type { CarteRestaurant } from "../donnees.ts";
import type { ChoixTable } from "../plan/choix.ts";
import type { Commencee } from "./commencee.ts";
import { type ModeService, modesOfferts } from "./modes.ts";

/** Lets the traveller choose another establishment. Asks first if their basket would be lost. */
function changer(
  contexte: ContexteServicesClient,
  { panier }: Commencee,
  choisirEtablissement: () => void,
): void {
  if (panier.lignes().length === 0) return choisirEtablissement();
  const texte = "Votre panier sera vidé : une commande est passée à un seul établissement.";
  contexte.confirmer("Changer d’établissement ?", [el("p", "dialogue-texte", texte)], "Changer", () => {
    panier.vider();
    choisirEtablissement();
  });
}

/** Shows the establishment and how the order is served. `commencee` keeps the chosen mode. */
export function bande(
  contexte: ContexteServicesClient,
  commencee: Commencee,
  { etablissement, modes }: CarteRestaurant,
  table: ChoixTable,
  choisirEtablissement: () => void,
): HTMLElement {
  const offerts = modesOfferts(modes);
  const sousTitre = el("p");
  const segments = offerts.map((offert) => {
    const segment = bouton(offert.bouton, null, () => majMode(offert));
    segment.setAttribute("role", "radio");
    return segment;
  });
  const majMode = (mode: ModeService) => {
    commencee.mode = mode;
    sousTitre.textContent = mode.sousTitre;
    table.bouton.hidden = mode.code !== "TABLE";
    segments.forEach((segment, rang) => {
      marquerChoisi(segment, offerts[rang] === mode);
    });
  };
  const choix = el("div", "segments rc-modes", ...segments);
  choix.setAttribute("role", "radiogroup");
  choix.setAttribute("aria-label", "Mode de service");

  const boutonChanger = bouton("Changer", "demarrage-bouton secondaire court", () =>
    changer(contexte, commencee, choisirEtablissement),
  );
  boutonChanger.id = "client-restaurant-changer";
  const element = el(
    "section",
    "panneau rc-bande",
    el("div", "rc-bande-tete", el("div", null, el("h2", null, etablissement.nom), sousTitre), boutonChanger),
    choix,
    table.liste,
    table.bouton,
  );
  element.id = "client-restaurant-livraison";
  majMode(offerts.find(({ code }) => code === commencee.mode.code) ?? offerts[0]);
  return element;
}
