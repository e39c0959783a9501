import { pourVoyageur } from "../../../../commun/configuration.ts";
import { el, phrase } from "../../../../commun/elements.ts";
import { badge } from "../../../../commun/espaces/elements.ts";
import { fiche } from "../../../../commun/fiche.ts";
import type { Reclamation } from "../../demo-client/publie.ts";
import { recentes } from "../formats.ts";

function carte({ ref, motif, sejour, hotel, statut, date }: Reclamation): HTMLElement {
  const element = el(
    "div",
    "tb-client-resto-commande",
    el("b", null, ...phrase(`${ref} · ${motif}`)),
    el("p", null, `${sejour} · ${hotel}`),
    el("p", "tb-client-resto-commande-bas", `${statut} · ${date}`),
  );
  element.dataset.ref = ref;
  return element;
}

/** Shown by the traveller's application instead of a list: the server lists claims one stay at a time. */
export const PAR_SEJOUR = "Vos réclamations et leurs réponses sont dans chaque réservation.";

/** The traveller's own claims. */
export const mesReclamations = (reclamations: readonly Reclamation[]): HTMLElement[] =>
  reclamations.length > 0
    ? recentes(reclamations).map(carte)
    : [el("p", "aide-champ", pourVoyageur() ? PAR_SEJOUR : "Aucune réclamation envoyée.")];

function section({ ref, motif, statut, client, date, sejour, hotel, description, photo }: Reclamation) {
  const image = photo && el("img", "tb-client-rec-photo-gerant");
  if (image) {
    image.src = photo.donnees;
    image.alt = `Photo jointe par le client : ${photo.nom}`;
  }
  const element = el(
    "section",
    "tb-client-resa-section",
    el(
      "div",
      "tb-client-resa-synthese-ligne",
      el("h3", "tb-client-resa-titre", `${ref} · ${motif}`),
      badge(statut, "attente"),
    ),
    fiche([
      ["Client", client],
      ["Reçue le", date],
      ["Séjour", `${sejour} · ${hotel}`],
      ["Description", description],
    ]),
    image,
  );
  element.dataset.ref = ref;
  return element;
}

/** Content of the manager's window: every claim, newest first. */
export function reclamationsGerant(): HTMLElement {
  const reclamations = recentes(window.QUORVEL_CLIENT?.reclamations ?? []);
  const element = el(
    "div",
    "tb-gerant-reclamations",
    ...(reclamations.length > 0
      ? reclamations.map(section)
      : [el("p", "aide-champ", "Aucune réclamation client.")]),
  );
  element.id = "gerant-reclamations";
  return element;
}
