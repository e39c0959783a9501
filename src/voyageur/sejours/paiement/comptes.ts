import { bouton, el, lien } from "../../../commun/elements.ts";
import { surServeur } from "../../../commun/images.ts";
import { adresseApplication, versDehors } from "../../../commun/liens.ts";
import type { ComptePaiement, DetailReservation } from "../../../commun/serveur/detail-reservation.ts";
import { note } from "../detail/elements.ts";
import type { SaisiePaiement } from "../detail/travail.ts";

/** Returns the account that the traveller chose to pay on, or the first one. */
export function choisi(
  { comptes_paiement }: DetailReservation,
  { compte }: SaisiePaiement,
): ComptePaiement | undefined {
  return comptes_paiement.find(({ id }) => id === compte) ?? comptes_paiement[0];
}

/** Says how to begin a payment: not every account has a QR code (`qr`) and a link (`adresse`). */
function geste(libelle: string, qr: string, adresse: string | null): string {
  if (qr) return `Scannez le QR code avec ${libelle}${adresse ? " ou touchez le bouton" : ""}`;
  return adresse ? "Touchez le bouton" : `Ouvrez ${libelle}`;
}

function corps(compte: ComptePaiement): HTMLElement {
  const { libelle } = compte;
  const bloc = el("div", "qs-compte-corps");
  const adresseQr = surServeur(compte.qr);
  if (adresseQr) {
    const image = el("img");
    image.alt = `QR code ${libelle}`;
    image.src = adresseQr;
    bloc.append(image);
  }
  const adresse = adresseApplication(compte.lien);
  const consigne = note(`${geste(libelle, adresseQr, adresse)}, puis payez depuis le `);
  consigne.append(el("span", "qs-payeur"), ".");
  bloc.append(
    el("div", null, adresse && versDehors(lien(adresse, "qs-ouvrir", `Ouvrir ${libelle}`)), consigne),
  );
  return bloc;
}

/** Cards of the establishment's accounts. Only the chosen one is open. */
export function comptes(c: DetailReservation, choisir: (id: string) => void): HTMLElement[] {
  return c.comptes_paiement.map((compte) => {
    const carte = el("div", "qs-compte");
    carte.dataset.code = compte.id;
    if (CSS.supports("color", compte.couleur)) carte.style.setProperty("--accent", compte.couleur);
    const tete = bouton("", "qs-compte-tete", () => choisir(compte.id));
    tete.append(el("i"), el("b", null, compte.libelle), el("span", null, compte.numero));
    carte.append(tete, corps(compte));
    return carte;
  });
}
