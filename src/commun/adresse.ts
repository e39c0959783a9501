import { estJour } from "./dates.ts";
import { unSeulAppui } from "./double-appui.ts";
import { sansDemiSigne } from "./lecture.ts";

/** Like `encodeURIComponent`, but never throws, even if a typed text was cut inside an emoji. */
export const encoder = (texte: string): string => encodeURIComponent(sansDemiSigne(texte));

/** Like `decodeURIComponent`, but returns null instead of throwing when the text is malformed. */
export function decoder(texte: string): string | null {
  try {
    return decodeURIComponent(texte);
  } catch {
    return null;
  }
}

/** Whether an address has a "." or ".." segment: on the server, it would lead to another route. */
export function remonte(adresse: string): boolean {
  const [chemin = ""] = adresse.split("?");
  return chemin.split("/").some((segment) => /^\.\.?$/.test(decoder(segment) ?? ""));
}

/** Address of the screen shown, such as "#/favoris". */
export function adresseCourante(): string {
  return location.hash || "#/accueil";
}

/** Whether an address is that of the sign-in or registration screen. Absent: the address shown. */
export const estConnexion = (adresse = adresseCourante()): boolean =>
  /^#\/(connexion|inscription)/.test(adresse);

/** Reads the parameters of an address. A parameter that can't be decoded stays as it was typed. */
export function parametres(adresse: string): Map<string, string> {
  const lus = new Map<string, string>();
  const debut = adresse.indexOf("?");
  if (debut < 0) return lus;
  for (const partie of adresse.slice(debut + 1).split("&")) {
    if (!partie) continue;
    const [nom = "", ...valeur] = partie.split("=");
    const brut = valeur.join("=");
    lus.set(decoder(nom) ?? nom, decoder(brut) ?? brut);
  }
  return lus;
}

/** Adds parameters to an address, without those that are empty. */
function avecParametres(adresse: string, valeurs: Record<string, string | null | undefined>): string {
  const dits = Object.entries(valeurs).flatMap(([nom, valeur]) =>
    valeur ? [`${nom}=${encodeURIComponent(valeur)}`] : [],
  );
  return dits.length > 0 ? `${adresse}?${dits.join("&")}` : adresse;
}

/** First and last day of a stay, as ISO calendar dates. */
export interface Nuits {
  arrivee: string;
  depart: string;
}

/** Reads the stay's dates from the address shown; null: it has none. */
export function nuitsAdresse(): Nuits | null {
  const lus = parametres(adresseCourante());
  const [arrivee = "", depart = ""] = [lus.get("arrivee"), lus.get("depart")];
  return estJour(arrivee) && estJour(depart) ? { arrivee, depart } : null;
}

/** Address of an establishment's page. `pour`: dates or a room type, to pass on to the booking form. */
export const adresseEtablissement = (code: string, pour?: Nuits | { type: string } | null): string =>
  avecParametres(`#/etablissement/${encodeURIComponent(code)}`, { ...pour });

/**
 * Address of an establishment's booking form, where the room type named `type` is chosen. By default, the dates are
 * those of the address shown.
 */
export function adresseReserver(code: string, type?: string | null, nuits = nuitsAdresse()): string {
  const { arrivee, depart } = nuits ?? {};
  return avecParametres(`#/reserver/${encodeURIComponent(code)}`, { type, arrivee, depart });
}

/** Address of the chat with an establishment's assistant. */
export const adresseChat = (code: string): string => `#/chat/${encodeURIComponent(code)}`;

/** Address of the page that shows one booking. */
export const adresseSejour = (code: string, reference: string): string =>
  `#/sejour/${encodeURIComponent(code)}/${encodeURIComponent(reference)}`;

/**
 * Returns an address only if it belongs to this application, else null. Use it to check any address that comes from a
 * link, such as where to go after the sign-in.
 */
export function adresseInterne(adresse: string | undefined): string | null {
  return adresse?.startsWith("#/") ? adresse : null;
}

/**
 * Whether the previous page of the history is `adresse`, whatever its parameters. Always false in old web views, which
 * can't tell.
 */
export function vientDe(adresse: string): boolean {
  const { navigation } = window;
  const precedente = navigation?.entries()[(navigation.currentEntry?.index ?? 0) - 1];
  return /#[^?]*/.exec(precedente?.url ?? "")?.[0] === adresse;
}

/** Milliseconds that `history.back()` has to change the address: after them, there is no earlier page. */
const ATTENTE_RECUL = 600;

/**
 * Goes back to the previous screen; if there is none, opens `repli`. Skips pages with the address of the screen shown,
 * which a sign-in may leave in the history.
 */
export function reculer(repli: string, aller: (adresse: string) => void): void {
  if (history.length <= 1) return aller(repli);
  // Ignores a second tap on "Retour", which stays until the earlier screen appears: a double tap would go back twice.
  unSeulAppui(window.event);
  const depart = location.hash;
  const arriver = () => {
    clearTimeout(limite);
    if (location.hash === depart) reculer(repli, aller);
  };
  const limite = setTimeout(() => {
    removeEventListener("popstate", arriver);
    if (location.hash === depart) aller(repli);
  }, ATTENTE_RECUL);
  addEventListener("popstate", arriver, { once: true });
  history.back();
}
