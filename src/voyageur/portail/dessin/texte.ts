import { compte, milliers, sansAccent } from "../../../commun/typographie.ts";

const PETITS = new Set("de du des la le les et à au aux en d l sur".split(" "));

const nombreDe = (texte: string, lettres: RegExp): number => texte.match(lettres)?.length ?? 0;

/** Writes in title case a name that was typed in capitals. Any other name stays as it was typed. */
export function joli(texte: string | null | undefined): string {
  const nom = (texte ?? "").trim();
  const capitales = nombreDe(nom, /[A-ZÀ-Ý]/g);
  if (capitales < 3 || nombreDe(nom, /[a-zà-ÿ]/g) > capitales / 4) return nom;
  return nom
    .toLocaleLowerCase("fr")
    .split(/(\s+|[-’'])/)
    .map((mot, rang) =>
      rang > 0 && PETITS.has(mot) ? mot : mot.charAt(0).toLocaleUpperCase("fr") + mot.slice(1),
    )
    .join("");
}

/** Returns "de Man", "d’Abidjan" or "du Plateau". */
export function deVille(nom: string): string {
  if (nom.startsWith("Le ")) return `du ${nom.slice(3)}`;
  return /^[aeiou]/.test(sansAccent(nom)) ? `d’${nom}` : `de ${nom}`;
}

/** Writes "Chambre" before the name of a room type, unless it already begins with this word. */
export function nomChambre(nom: string): string {
  return /^chambre\b/i.test(nom.trim()) ? joli(nom) : `Chambre ${joli(nom)}`;
}

/** A rating with its one decimal: "4,0"; an exact half rounds up. */
export function chiffre(note: number): string {
  return (Math.round(note * 10) / 10).toFixed(1).replace(".", ",");
}

/** A whole amount, without its unit: "1 250 000". */
export function prix(somme: number): string {
  return milliers(somme, " ");
}

const IRREGULIERS: Readonly<Record<string, string>> = { avis: "avis", lieu: "lieux" };

/** "2 avis", "3 lieux", "1 commentaire". */
export function pluriel(nombre: number, mot: string): string {
  return compte(nombre, mot, IRREGULIERS[mot]);
}
