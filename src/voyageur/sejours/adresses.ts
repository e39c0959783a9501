import { decoder } from "../../commun/adresse.ts";

interface AdresseSejour {
  code: string;
  reference: string;
  /** The address asks for the payment form (`?payer=1`). */
  payer: boolean;
  /** The address asks for the claim form (`?reclamer=1`). */
  reclamer: boolean;
}

/** Reads which booking an address shows. null: another kind of address, or one that can't be decoded. */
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
