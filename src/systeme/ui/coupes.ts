import { el, tenir } from "../../commun/elements.ts";

/** Of French and of the country's languages: `\p{L}` knows every script, and holds a slow phone for ten milliseconds. */
const LETTRE = "[A-Za-zÀ-ʯ]";

const LIEN = "\u2060";

/** The small words that lead to the next one. */
const PETITS = "[Dd]es?|[Dd]u|[Ll]es?|[Ll]a|[Àà]|[Aa]ux?|[Uu]ne?|[Ee]n|[Pp]ar";

/** Up to there a text is a title or a label, of which each line is read alone. */
const TITRE = 60;

interface Coupes {
  lies: RegExp;
  /** The same in a title, where no line ends on the small word that leads to the next one either ("à emporter"). */
  liesTitre: RegExp;
  entier: RegExp;
}

/** Made when a text is first cut: few are as the page opens. */
let coupes: Coupes | undefined;

/**
 * The spaces at which a French line never breaks ("Reste :", "« Oui »", "n° 12", "20 h 50", "samedi 3 juin 2026",
 * "2026-06-03 à 20:50", "2 à nettoyer", "chambre 113", "Table 4", "2 × 500", "7 jours", "12 derniers mois", "à moins
 * de 3 km", "≤ seuil", "Le Relais", "Tableau de bord"), then what stays whole, hyphenated names too.
 * The space comes first: looking back from every letter, a word too long would hold the phone for seconds.
 */
function preparerCoupes(): Coupes {
  const jour = String.raw`(?:lun|mar|mer|jeu|ven|sam|dim)(?:\.|[a-z]*(?:di|che))`;
  const mois = String.raw`(?:janv|févr|mars|avr|mai|juin|juil|août|sept|oct|nov|déc)${LETTRE}*\.?`;
  const petit = `(?<![^ (’'])(?:${PETITS})`;
  // Already whole: "5 dernières journées", a telephone number.
  const libre = String.raw`(?!\d+ derni|0\d{9})`;
  // "3 photos", "20 paquets", but neither "DÉMO 1 le …" nor "637 500 − …".
  const compte = String.raw` (?<=(?<![^\s(]|\d )\d{1,3} )(?=${LETTRE})(?!(?:${PETITS}|et|ou|sur) )`;
  const lies = [
    " (?=[:;!?»·×≤≥—–→]|d[’']Ivoire|de bord|moins de )",
    String.raw` (?<=[«°×≤≥] | de (?=bord)|moins (?=de \d)|derni[eè]re?s )`,
    String.raw` (?<=\d )(?=\d|%|(?:h|k[gm]|L|m²|FCFA|jours?|nuits?|enfants?|photos?)(?!${LETTRE})|à ${LETTRE}+[ei]r(?!${LETTRE})|derni[eè]re?s|${mois})`,
    String.raw` (?<=(?:\d h|1er|${jour}|\d ${mois}|DÉMO|[Cc]hambre|Table) )(?=\d|[A-Z]\b|${mois})`,
    // "07:00 – 15:00", "10 à 500".
    String.raw` (?=à \d)(?<=\d )| (?<=\d [–→à] )(?=\d)`,
    String.raw` (?<=${petit} )${libre}(?=\d|[A-ZÀ-Þ])`,
  ].join("|");
  // A long word needs the whole line of a narrow tile, and what stands in brackets goes with the word before.
  const mot = String.raw`(?!\(|la \S{11})\S{1,10}[.,]?(?!\S| \()`;
  const liesTitre = [
    lies,
    // Of two groups in a row ("à nettoyer et contrôle"), the last one only: held both, they would take a line each.
    ` (?<=${petit} )${libre}(?=${mot}(?! (?:${PETITS}|et|ou) ))`,
    String.raw` (?<=(?<!\S)(?:[Cc]e|[Ee]t|[Oo]u) )(?=${mot})`,
    `${compte}(?=${mot})`,
    // "Consommables (stock ménage)"
    String.raw` (?<=\([^()]{1,12} )(?=[^()]{1,12}\))`,
  ].join("|");
  const entier = String.raw`((?<![^ \n])(?:0\d{9}(?![^ \n.,])|[^ \n]*(?:${LIEN}|(?:\d|${LETTRE})-(?:\d|${LETTRE}))[^ \n]*))`;
  // What is kept whole loses the blank that it begins with: a text's own (" · Le Plateau") stays before it.
  return {
    lies: new RegExp(`(?!^)(?:${lies}|${compte}(?=[a-zà-ÿ]))`, "g"),
    liesTitre: new RegExp(`(?!^)(?:${liesTitre})`, "g"),
    entier: new RegExp(entier),
  };
}

/** A telephone number is read by pairs, and copied as it is. */
const parPaires = (numero: string): HTMLElement =>
  el(
    "span",
    "d-un-tenant par-paires",
    ...(numero.match(/../g) ?? []).map((paire) => el("span", null, paire)),
  );

/** Too long for its line, in large letters, a day goes on with its whole date, and a date with its whole hour. */
function tenirEnsemble(texte: string): string | HTMLElement {
  if (/^0\d{9}$/.test(texte)) return parPaires(texte);
  const [, debut, suite] =
    /^(\S*(?:di|che|-\d\d)) ((?:\d|à ).+)$/.exec(texte) ?? /^(.* \d{4}) (à \d.+)$/.exec(texte) ?? [];
  return debut && suite ? el("span", "d-un-tenant", tenir(debut), " ", tenirEnsemble(suite)) : tenir(texte);
}

/** Elements that hold words to read, on as many lines as they need. */
const PROSE = /^(h\d|p|d[td]|small|(fig)?caption|legend)$/;

/** A text to append, with its lines broken as French has it; hyphenated names stay whole. The text is unchanged. */
export function couperEnFrancais(texte: string, balise = "p"): (string | HTMLElement)[] {
  if (!PROSE.test(balise)) return [texte];
  coupes ??= preparerCoupes();
  // What stands on each side of a title's dash has its own line when both don't fit on one.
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
