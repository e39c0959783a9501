import { el, tenir } from "../../commun/elements.ts";

/** Of French and of the country's languages: `\p{L}` knows every script, and holds a slow phone for ten milliseconds. */
const LETTRE = "[A-Za-zÀ-ʯ]";

const LIEN = "\u2060";

interface Coupes {
  lies: RegExp;
  entier: RegExp;
}

/** Made when a text is first cut: few are as the page opens. */
let coupes: Coupes | undefined;

/**
 * The spaces at which a French line never breaks ("Reste :", "« Oui »", "n° 12", "20 h 50", "samedi 3 juin 2026",
 * "2026-06-03 à 20:50", "chambre 113", "Table 4", "2 × 500", "7 jours"), then what stays whole, hyphenated names too.
 * The space comes first: looking back from every letter, a word too long would hold the phone for seconds.
 */
function preparerCoupes(): Coupes {
  const jour = String.raw`(?:lun|mar|mer|jeu|ven|sam|dim)(?:\.|[a-z]*(?:di|che))`;
  const mois = String.raw`(?:janv|févr|mars|avr|mai|juin|juil|août|sept|oct|nov|déc)${LETTRE}*\.?`;
  const lies = [
    " (?=[:;!?»·×]|d[’']Ivoire)",
    " (?<=[«°×] )",
    String.raw` (?<=\d )(?=\d|%|(?:h|k[gm]|L|m²|FCFA|jours?|nuits?|enfants?)(?!${LETTRE})|${mois})`,
    String.raw` (?<=(?:\d h|1er|${jour}|\d ${mois}|-\d\d à|DÉMO|[Cc]hambre|Table) )(?=\d|[A-Z]\b|${mois})`,
    String.raw` (?<=-\d\d )(?=à \d\d:)`,
  ];
  const entier = String.raw`((?<![^ \n])(?:0\d{9}(?![^ \n.,])|[^ \n]*(?:${LIEN}|(?:\d|${LETTRE})-(?:\d|${LETTRE}))[^ \n]*))`;
  return { lies: new RegExp(lies.join("|"), "g"), entier: new RegExp(entier) };
}

/** A telephone number is read by pairs, and copied as it is. */
const parPaires = (numero: string): HTMLElement =>
  el(
    "span",
    "d-un-tenant par-paires",
    ...(numero.match(/../g) ?? []).map((paire) => el("span", null, paire)),
  );

/** A day or a date too long for its line, in large letters, goes on with its whole date or hour. */
function tenirEnsemble(texte: string): string | HTMLElement {
  if (/^0\d{9}$/.test(texte)) return parPaires(texte);
  const [, debut, suite] = /^(\S*(?:di|che|-\d\d)) ((?:\d|à ).+)$/.exec(texte) ?? [];
  return debut && suite ? el("span", "d-un-tenant", tenir(debut), " ", tenir(suite)) : tenir(texte);
}

/** A text to append, with its lines broken as French has it; hyphenated names stay whole. The text is unchanged. */
export function couperEnFrancais(texte: string): (string | HTMLElement)[] {
  coupes ??= preparerCoupes();
  return texte
    .replace(coupes.lies, LIEN)
    .split(coupes.entier)
    .map((partie, rang) => (rang % 2 === 1 ? tenirEnsemble(partie.replaceAll(LIEN, " ")) : partie));
}
