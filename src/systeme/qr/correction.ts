/** For each size of code, from the smallest: the correcting bytes of a block, and its blocks. A sixth may be unreadable. */
const CORRECTEURS = [
  10, 16, 26, 18, 24, 16, 18, 22, 22, 26, 30, 22, 22, 24, 24, 28, 28, 26, 26, 26, 26, 28, 28, 28, 28, 28, 28,
  28, 28, 28, 28, 28, 28, 28, 28, 28, 28, 28, 28, 28,
];
const BLOCS = [
  1, 1, 1, 2, 2, 4, 4, 4, 5, 5, 5, 8, 9, 9, 10, 10, 11, 13, 14, 16, 17, 17, 18, 20, 21, 23, 25, 26, 28, 29,
  31, 33, 35, 37, 38, 40, 43, 45, 47, 49,
];

export const VERSIONS = BLOCS.length;

/** How many bytes a code of this version holds for its text, out of all those that it has. */
export const capacite = (version: number, total: number): number =>
  total - (CORRECTEURS[version - 1] ?? 0) * (BLOCS[version - 1] ?? 0);

/** The product of two bytes in the field that the codes reckon in. */
function produit(un: number, autre: number): number {
  let resultat = 0;
  for (let rang = 7; rang >= 0; rang--) {
    resultat = (resultat << 1) ^ ((resultat >> 7) * 0x11d) ^ (((autre >> rang) & 1) * un);
  }
  return resultat;
}

function diviseur(degre: number): number[] {
  const facteurs = [...new Array<number>(degre - 1).fill(0), 1];
  let racine = 1;
  for (let tour = 0; tour < degre; tour++) {
    for (const [rang, facteur] of facteurs.entries()) {
      facteurs[rang] = produit(facteur, racine) ^ (facteurs[rang + 1] ?? 0);
    }
    racine = produit(racine, 2);
  }
  return facteurs;
}

function correcteurs(bloc: readonly number[], facteurs: readonly number[]): number[] {
  let reste = facteurs.map(() => 0);
  for (const octet of bloc) {
    const tete = octet ^ (reste[0] ?? 0);
    reste = facteurs.map((facteur, rang) => (reste[rang + 1] ?? 0) ^ produit(facteur, tete));
  }
  return reste;
}

/** The bytes of all blocks in turn: what hides a corner of the code then harms each of them a little. */
const entrelacer = (blocs: readonly number[][]): number[] =>
  Array.from({ length: Math.max(...blocs.map(({ length }) => length)) }, (_, rang) =>
    blocs.flatMap((bloc) => bloc[rang] ?? []),
  ).flat();

/** The text's bytes in blocks, followed by what mends them. */
export function corriger(donnees: readonly number[], version: number): number[] {
  const nombre = BLOCS[version - 1] ?? 1;
  const facteurs = diviseur(CORRECTEURS[version - 1] ?? 0);
  const court = Math.floor(donnees.length / nombre);
  // The last blocks take a byte more when they don't divide evenly.
  const courts = nombre - (donnees.length % nombre);
  const debut = (rang: number) => rang * court + Math.max(0, rang - courts);
  const blocs = Array.from({ length: nombre }, (_, rang) => donnees.slice(debut(rang), debut(rang + 1)));
  return [...entrelacer(blocs), ...entrelacer(blocs.map((bloc) => correcteurs(bloc, facteurs)))];
}
