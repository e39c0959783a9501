import { estJour } from "./dates.ts";
import { unSeulAppui } from "./double-appui.ts";
import { sansDemiSigne } from "./lecture.ts";

/** Percent-encoding that never throws, for what is typed. */
export const encoder = (texte: string): string => encodeURIComponent(sansDemiSigne(texte));

/** Percent-decoding that never throws: null where the text is malformed. */
export function decoder(texte: string): string | null {
  try {
    return decodeURIComponent(texte);
  } catch {
    return null;
  }
}

/** Whether a segment of an address is "." or "..": in a server's route it would climb to another one. */
export function remonte(adresse: string): boolean {
  const [chemin = ""] = adresse.split("?");
  return chemin.split("/").some((segment) => /^\.\.?$/.test(decoder(segment) ?? ""));
}

/** The address shown, as the router reads it. */
export function adresseCourante(): string {
  return location.hash || "#/accueil";
}

/** Whether an address, the one shown unless told otherwise, only makes sense without a session. */
export const estConnexion = (adresse = adresseCourante()): boolean =>
  /^#\/(connexion|inscription)/.test(adresse);

/** The parameters after the first "?" of an address; a malformed part is kept as it was typed. */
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

/** What an address asks for, the parameters without a value being left out. */
function avecParametres(adresse: string, valeurs: Record<string, string | null | undefined>): string {
  const dits = Object.entries(valeurs).flatMap(([nom, valeur]) =>
    valeur ? [`${nom}=${encodeURIComponent(valeur)}`] : [],
  );
  return dits.length > 0 ? `${adresse}?${dits.join("&")}` : adresse;
}

/** The nights that a link is about, as ISO calendar dates. */
export interface Nuits {
  arrivee: string;
  depart: string;
}

/** The nights that the address shown is about, if any. */
export function nuitsAdresse(): Nuits | null {
  const lus = parametres(adresseCourante());
  const [arrivee = "", depart = ""] = [lus.get("arrivee"), lus.get("depart")];
  return estJour(arrivee) && estJour(depart) ? { arrivee, depart } : null;
}

/** The page of an establishment, which may be opened for some nights or for one of its room types. */
export const adresseEtablissement = (code: string, pour?: Nuits | { type: string } | null): string =>
  avecParametres(`#/etablissement/${encodeURIComponent(code)}`, { ...pour });

/**
 * The booking screen of an establishment, one of its room types being chosen by its name. A page that was opened for some
 * nights leads to a booking for them.
 */
export function adresseReserver(code: string, type?: string | null, nuits = nuitsAdresse()): string {
  const { arrivee, depart } = nuits ?? {};
  return avecParametres(`#/reserver/${encodeURIComponent(code)}`, { type, arrivee, depart });
}

/** The conversations with an establishment's assistant. */
export const adresseChat = (code: string): string => `#/chat/${encodeURIComponent(code)}`;

/** A reservation's detail. */
export const adresseSejour = (code: string, reference: string): string =>
  `#/sejour/${encodeURIComponent(code)}/${encodeURIComponent(reference)}`;

/** An address to come back to is outside input: only an address of this application is followed. */
export function adresseInterne(adresse: string | undefined): string | null {
  return adresse?.startsWith("#/") ? adresse : null;
}

/**
 * Whether the history's entry before this one shows a screen, given by its address without parameters: what it was opened
 * for doesn't count. An old web view doesn't tell.
 */
export function vientDe(adresse: string): boolean {
  const { navigation } = window;
  const precedente = navigation?.entries()[(navigation.currentEntry?.index ?? 0) - 1];
  return /#[^?]*/.exec(precedente?.url ?? "")?.[0] === adresse;
}

/** How long a step back may take before the history counts as exhausted. */
const PAS = 600;

/**
 * One step back. An entry that shows the same address again (left by a sign-in that came back to where it was
 * asked) is stepped over; where the history has nothing before this screen, `repli` is opened.
 */
export function reculer(repli: string, aller: (adresse: string) => void): void {
  if (history.length <= 1) return aller(repli);
  // "Retour" stays until the page before has come: tapped twice, it would go two pages back.
  unSeulAppui(window.event);
  const depart = location.hash;
  const arriver = () => {
    clearTimeout(limite);
    if (location.hash === depart) reculer(repli, aller);
  };
  const limite = setTimeout(() => {
    removeEventListener("popstate", arriver);
    if (location.hash === depart) aller(repli);
  }, PAS);
  addEventListener("popstate", arriver, { once: true });
  history.back();
}
