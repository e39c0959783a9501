import { el, tenir } from "../../commun/elements.ts";

/** Letters of French and of the country's languages. `\p{L}` would cost a slow phone ten milliseconds. */
const LETTRE = "[A-Za-zÀ-ʯ]";

const LIEN = "\u2060";

/** Small words that a line shouldn't end with: they belong to the next word. */
const PETITS = "[Dd]es?|[Dd]u|[Ll]es?|[Ll]a|[Àà]|[Aa]ux?|[Uu]ne?|[Ee]n|[Pp]ar";

/** Longest title or label, in characters; a longer text is broken as a paragraph. */
const TITRE = 60;

interface Coupes {
  lies: RegExp;
  /** For titles, which break at fewer spaces: not after a small word either ("à emporter"). */
  liesTitre: RegExp;
  entier: RegExp;
}

/** The patterns, built when a text first needs them. */
let coupes: Coupes | undefined;

/**
 * Finds the spaces where a French line must not break: "Reste :", "« Oui »", "n° 12", "20 h 50", "samedi 3 juin 2026",
 * "2 × 500", "7 jours", "Le Relais", "Tableau de bord". `entier` finds what stays on one line, hyphenated names too.
 * The patterns of these spaces begin with the space itself, and look back only from there. Looking back from every
 * letter would freeze a phone on a very long word.
 */
function preparerCoupes(): Coupes {
  const jour = String.raw`(?:lun|mar|mer|jeu|ven|sam|dim)(?:\.|[a-z]*(?:di|che))`;
  const mois = String.raw`(?:janv|févr|mars|avr|mai|juin|juil|août|sept|oct|nov|déc)${LETTRE}*\.?`;
  const petit = `(?<![^ (’'])(?:${PETITS})`;
  // A small word isn't bound to "5 dernières journées" or to a telephone number: other rules keep these whole.
  const libre = String.raw`(?!\d+ derni|0\d{9})`;
  // Finds the space after a count: "3 photos", "20 paquets"; but not in "DÉMO 1 le …" or "637 500 − …".
  const compte = String.raw` (?<=(?<![^\s(]|\d )\d{1,3} )(?=${LETTRE})(?!(?:${PETITS}|et|ou|sur) )`;
  const lies = [
    " (?=[:;!?»·×≤≥—–→]|d[’']Ivoire|de bord|moins de )",
    String.raw` (?<=[«°×≤≥] | de (?=bord)|moins (?=de \d)|derni[eè]re?s )`,
    String.raw` (?<=\d )(?=\d|%|(?:h|k[gm]|L|m²|FCFA|jours?|nuits?|enfants?|photos?)(?!${LETTRE})|à ${LETTRE}+[ei]r(?!${LETTRE})|derni[eè]re?s|${mois})`,
    String.raw` (?<=(?:\d h|1er|${jour}|\d ${mois}|DÉMO|[Cc]hambre|Table) )(?=\d|[A-Z]\b|${mois})`,
    // Ranges: "07:00 – 15:00", "10 à 500".
    String.raw` (?=à \d)(?<=\d )| (?<=\d [–→à] )(?=\d)`,
    String.raw` (?<=${petit} )${libre}(?=\d|[A-ZÀ-Þ])`,
  ].join("|");
  // Next word to which a small word may be bound: short, for narrow tiles, and not next to brackets.
  const mot = String.raw`(?!\(|la \S{11})\S{1,10}[.,]?(?!\S| \()`;
  const liesTitre = [
    lies,
    // In "à nettoyer et contrôle", only "et contrôle" is bound: with both bound, each would take its own line.
    ` (?<=${petit} )${libre}(?=${mot}(?! (?:${PETITS}|et|ou) ))`,
    String.raw` (?<=(?<!\S)(?:[Cc]e|[Ee]t|[Oo]u) )(?=${mot})`,
    `${compte}(?=${mot})`,
    // Two short words in brackets: "Consommables (stock ménage)".
    String.raw` (?<=\([^()]{1,12} )(?=[^()]{1,12}\))`,
  ].join("|");
  const entier = String.raw`((?<![^ \n])(?:0\d{9}(?![^ \n.,])|[^ \n]*(?:${LIEN}|(?:\d|${LETTRE})-(?:\d|${LETTRE}))[^ \n]*))`;
  // Never binds a space that begins the text, as in " · Le Plateau": browsers drop a space at the start of the element
  // that keeps words on one line.
  return {
    lies: new RegExp(`(?!^)(?:${lies}|${compte}(?=[a-zà-ÿ]))`, "g"),
    liesTitre: new RegExp(`(?!^)(?:${liesTitre})`, "g"),
    entier: new RegExp(entier),
  };
}

/** A telephone number in pairs of digits. Margins separate the pairs, not spaces: copied, the number has no spaces. */
const parPaires = (numero: string): HTMLElement =>
  el(
    "span",
    "d-un-tenant par-paires",
    ...(numero.match(/../g) ?? []).map((paire) => el("span", null, paire)),
  );

/** Keeps a text on one line. A date too long for that breaks after the day's name, then before the hour. */
function tenirEnsemble(texte: string): string | HTMLElement {
  if (/^0\d{9}$/.test(texte)) return parPaires(texte);
  const [, debut, suite] =
    /^(\S*(?:di|che|-\d\d)) ((?:\d|à ).+)$/.exec(texte) ?? /^(.* \d{4}) (à \d.+)$/.exec(texte) ?? [];
  return debut && suite ? el("span", "d-un-tenant", tenir(debut), " ", tenirEnsemble(suite)) : tenir(texte);
}

/** Elements whose text gets French line breaks: titles, paragraphs, captions and the like. */
const PROSE = /^(h\d|p|d[td]|small|(fig)?caption|legend)$/;

/** Returns what to append for a text, with French line breaks. The text itself is unchanged when read out or copied. */
export function couperEnFrancais(texte: string, balise = "p"): (string | HTMLElement)[] {
  if (!PROSE.test(balise)) return [texte];
  coupes ??= preparerCoupes();
  // In a title with a dash, each side has its own line when both don't fit on one.
  const [avant, apres] = texte.length > TITRE ? [] : texte.split(/(?<= —) (.*)/s);
  if (avant && apres) {
    return [
      el("span", "d-un-tenant", ...couperEnFrancais(avant)),
      " ",
      el("span", "d-un-tenant", ...couperEnFrancais(apres)),
    ];
  }
  return texte
    .replace(texte.length > TITRE ? coupes.lies : coupes.liesTitre, LIEN)
    .split(coupes.entier)
    .map((partie, rang) => (rang % 2 === 1 ? tenirEnsemble(partie.replaceAll(LIEN, " ")) : partie));
}
