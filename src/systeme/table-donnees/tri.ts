import { espacesOrdinaires } from "../../commun/typographie.ts";

/** What a cell is sorted by: a number for an amount, a count or a percentage; else its text. */
type CleTri = number | string;

/** Turns a cell's text into its sort key: "05/06/2026 14:30" gives "20260605 14:30"; a number loses its decimals. */
export function cleTri(texte: string): CleTri {
  const lu = espacesOrdinaires(texte).trim();
  const date = /^(\d{2})\/(\d{2})\/(\d{4})/.exec(lu);
  if (date) return `${date[3]}${date[2]}${date[1]}${lu.slice(10)}`;
  const nombre = /^([+\u2212-]?) *(\d[\d ]*)(?:[.,]\d+ *)?(?:FCFA|%)?$/.exec(lu);
  if (!nombre?.[2]) return lu.toLowerCase();
  const valeur = Number(nombre[2].replace(/ /g, ""));
  return nombre[1] === "-" || nombre[1] === "\u2212" ? -valeur : valeur;
}

/** Created at the first sort: it takes a slow phone 40 milliseconds, and most pages never sort. */
let ordre: Intl.Collator | undefined;

export function comparer(une: CleTri, autre: CleTri): number {
  if (typeof une === "number" && typeof autre === "number") return une - autre;
  if (une === autre) return 0;
  ordre ??= new Intl.Collator("fr", { numeric: true });
  return ordre.compare(String(une), String(autre));
}
