import { decoder } from "../../commun/adresse.ts";

const segments = (code: string, reference: string): string =>
  `${encodeURIComponent(code)}/${encodeURIComponent(reference)}`;

/** Where a reservation's detail is shown. */
export const adresseDetail = (code: string, reference: string): string =>
  `#/sejour/${segments(code, reference)}`;

/** Its route on the server, which everything about it is built on. */
export const routeReservation = (code: string, reference: string): string =>
  `clients/moi/reservations/${segments(code, reference)}`;

export interface AdresseDetail {
  code: string;
  reference: string;
  /** The traveller comes to pay. */
  payer: boolean;
}

/** What a detail's address names, or null for any other address and for one that can't be decoded. */
export function lireAdresse(adresse: string): AdresseDetail | null {
  const [, code = "", reference = ""] = /^#\/sejour\/([^/]+)\/([^/?]+)/.exec(adresse) ?? [];
  const lu = { code: decoder(code), reference: decoder(reference) };
  return lu.code && lu.reference
    ? { code: lu.code, reference: lu.reference, payer: /[?&]payer=1/.test(adresse) }
    : null;
}
