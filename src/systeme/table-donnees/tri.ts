/** Screens bind their numbers with U+00A0, the platform's French format with U+202F; a reader types a plain space. */
export function espacesOrdinaires(texte: string): string {
  return texte.replace(/[\u00a0\u202f]/g, " ");
}

/** A number when the whole text is an amount, a count or a percentage; else a text. */
type CleTri = number | string;

/** Dates sort by calendar order, with what follows them; the decimals of a number do not count. */
export function cleTri(texte: string): CleTri {
  const lu = espacesOrdinaires(texte).trim();
  const date = /^(\d{2})\/(\d{2})\/(\d{4})/.exec(lu);
  if (date) return `${date[3]}${date[2]}${date[1]}${lu.slice(10)}`;
  const nombre = /^([+\u2212-]?) *(\d[\d ]*)(?:[.,]\d+ *)?(?:FCFA|%)?$/.exec(lu);
  if (!nombre?.[2]) return lu.toLowerCase();
  const valeur = Number(nombre[2].replace(/ /g, ""));
  return nombre[1] === "-" || nombre[1] === "\u2212" ? -valeur : valeur;
}

/** Made at the first sort: a collator costs a slow phone forty milliseconds, and most pages never sort. */
let ordre: Intl.Collator | undefined;

export function comparer(une: CleTri, autre: CleTri): number {
  if (typeof une === "number" && typeof autre === "number") return une - autre;
  if (une === autre) return 0;
  ordre ??= new Intl.Collator("fr", { numeric: true });
  return ordre.compare(String(une), String(autre));
}
