import { adresseSejour } from "../../../../commun/adresse.ts";
import { jourIso } from "../../../../commun/dates.ts";
import { el, lien } from "../../../../commun/elements.ts";
import { selonReponse } from "../../../../commun/selon.ts";
import type { DonneesClient } from "../../demo-client/publie.ts";
import { reservationsCompte } from "../compte.ts";
import type { DonneesCalculees } from "../publie.ts";

/**
 * Links to the stays: in the traveller's application, a claim is made from its stay. The current stay comes first, even
 * if the reception hasn't registered the arrival yet.
 */
export const versSejours = (C: DonneesClient): HTMLElement =>
  selonReponse<DonneesCalculees | null>(
    null,
    reservationsCompte(C),
  )((lues) => {
    const enCours =
      lues?.reservations.filter(
        ({ statut, arrivee }) =>
          statut === "Séjour en cours" || (statut === "Confirmée" && arrivee <= jourIso(new Date())),
      ) ?? [];
    return el(
      "div",
      null,
      ...enCours.map(({ hotel, ref, hotelNom }) =>
        lien(`${adresseSejour(hotel, ref)}?reclamer=1`, "bouton secondaire", `Réclamer pour ${hotelNom}`),
      ),
      lien("#/sejours", "lien-action", "Réclamer depuis mes réservations"),
    );
  });
