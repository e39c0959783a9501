import { montant } from "../../../commun/argent.ts";
import { el, faits, phrase } from "../../../commun/elements.ts";
import { qrAPresenter } from "../../../commun/espaces/qr.ts";
import { joindre } from "../../../commun/typographie.ts";
import { type Demande, denombrer, nuitsDe, personnesDe } from "./demande.ts";

/** Draws the booking's QR code. A cheap phone needs 0.1 second: call this only when the code is about to be seen. */
export function dessinerQr(demande: Demande, figure: HTMLElement): void {
  const { champs, hotel, reference } = demande;
  const choix = [
    ["HOTEL", hotel?.nom ?? ""],
    ["CHAMBRE", champs.type.value],
    ["ARRIVEE", champs.arrivee.value],
    ["DEPART", champs.depart.value],
    ["PERSONNES", String(personnesDe(demande) ?? "")],
  ] as const;
  figure.replaceChildren(...qrAPresenter(reference, choix, 120));
}

/** Draws a short summary of the booking being prepared. */
export function dessinerRecapitulatif(demande: Demande, bloc: HTMLElement, qr: HTMLElement): void {
  const { champs, hotel, reference, tarifs } = demande;
  const nuits = nuitsDe(demande) ?? 0;
  const personnes = personnesDe(demande);
  const tarif = tarifs.get(champs.type.value);
  const ligneHotel = el(
    "p",
    "rs-recap-hotel",
    "Établissement ",
    el("strong", null, ...faits(hotel ? joindre(hotel.nom, hotel.commune) : "À choisir")),
  );
  ligneHotel.id = "rs-recap-hotel";
  bloc.replaceChildren(
    el("p", "rs-recap-titre", "Votre recherche"),
    el("p", "rs-recap-ref", "Référence ", el("strong", "rs-reference", ...phrase(reference))),
    ligneHotel,
    el(
      "p",
      "rs-recap-ligne",
      ...faits(
        joindre(
          nuits > 0 ? denombrer(nuits, "nuit") : "Dates à choisir",
          personnes ? denombrer(personnes, "personne") : "Personnes à préciser",
          `Chambre ${champs.type.value}`,
        ),
      ),
    ),
    ...(tarif && nuits > 0
      ? [
          el("p", "rs-recap-estimation", "Prix des nuits ", el("strong", null, montant(nuits * tarif))),
          el(
            "p",
            "rs-recap-note",
            `${denombrer(nuits, "nuit")} × ${montant(tarif)} · aucune disponibilité n’est vérifiée.`,
          ),
        ]
      : []),
    qr,
  );
}
