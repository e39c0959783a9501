import { decoder } from "../../commun/adresse.ts";

interface AdresseSejour {
  code: string;
  reference: string;
  /** The traveller comes to pay. */
  payer: boolean;
  /** The traveller comes to report a fault. */
  reclamer: boolean;
}

/** What a detail's address names, or null for any other address and for one that can't be decoded. */
export function lireAdresse(adresse: string): AdresseSejour | null {
  const [, code = "", reference = ""] = /^#\/sejour\/([^/]+)\/([^/?]+)/.exec(adresse) ?? [];
  const lu = { code: decoder(code), reference: decoder(reference) };
  return lu.code && lu.reference
    ? {
        code: lu.code,
        reference: lu.reference,
        payer: /[?&]payer=1/.test(adresse),
        reclamer: /[?&]reclamer=1/.test(adresse),
      }
    : null;
}
