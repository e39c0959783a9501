import { bouton, el, marquerChoisi } from "../../../commun/elements.ts";
import type { CarteRestaurant } from "../donnees.ts";
import type { ChoixTable } from "../plan/choix.ts";
import type { Service } from "./commencee.ts";
import { type ModeService, modesOfferts } from "./modes.ts";

/** Shows the establishment and how the order is served. `mode` returns the chosen mode, which `service` keeps too. */
export function bande(
  { etablissement, modes }: CarteRestaurant,
  table: ChoixTable,
  service: Service,
  changer: () => void,
): { element: HTMLElement; mode: () => ModeService } {
  const offerts = modesOfferts(modes);
  let mode = offerts.find(({ code }) => code === service.mode) ?? offerts[0];
  const sousTitre = el("p");
  const segments = offerts.map((offert) => {
    const segment = bouton(offert.bouton, null, () => majMode(offert));
    segment.setAttribute("role", "radio");
    return segment;
  });
  const majMode = (choisi: ModeService) => {
    mode = choisi;
    service.mode = mode.code;
    sousTitre.textContent = mode.sousTitre;
    table.bouton.hidden = mode.code !== "TABLE";
    segments.forEach((segment, rang) => {
      marquerChoisi(segment, offerts[rang] === mode);
    });
  };
  const choix = el("div", "segments rc-modes", ...segments);
  choix.setAttribute("role", "radiogroup");
  choix.setAttribute("aria-label", "Mode de service");

  const boutonChanger = bouton("Changer", "demarrage-bouton secondaire court", changer);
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
  majMode(mode);
  return { element, mode: () => mode };
}
