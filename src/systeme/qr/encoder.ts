import { capacite, corriger, VERSIONS } from "./correction.ts";

/** Dark, light, or still free for the text. */
type Grille = (boolean | null)[][];

const MASQUES: ((x: number, y: number) => number)[] = [
  (x, y) => (x + y) % 2,
  (_, y) => y % 2,
  (x) => x % 3,
  (x, y) => (x + y) % 3,
  (x, y) => (Math.floor(x / 3) + Math.floor(y / 2)) % 2,
  (x, y) => ((x * y) % 2) + ((x * y) % 3),
  (x, y) => (((x * y) % 2) + ((x * y) % 3)) % 2,
  (x, y) => (((x + y) % 2) + ((x * y) % 3)) % 2,
];

/** A value followed by the remainder that lets a reader check it. */
function avecReste(valeur: number, diviseur: number, bits: number): number {
  let reste = valeur;
  for (let tour = 0; tour < bits; tour++) reste = (reste << 1) ^ ((reste >> (bits - 1)) * diviseur);
  return (valeur << bits) | reste;
}

function poser(grille: Grille, x: number, y: number, sombre: boolean): void {
  const ligne = grille[y];
  if (ligne?.[x] !== undefined) ligne[x] = sombre;
}

const bit = (nombre: number, rang: number): boolean => ((nombre >> rang) & 1) === 1;

/** A square drawn in rings around its middle; what passes the edge is left out. */
function cible(grille: Grille, x: number, y: number, rayon: number, clairs: readonly number[]): void {
  for (let dy = -rayon; dy <= rayon; dy++) {
    for (let dx = -rayon; dx <= rayon; dx++) {
      poser(grille, x + dx, y + dy, !clairs.includes(Math.max(Math.abs(dx), Math.abs(dy))));
    }
  }
}

/** Where the small targets stand, across and down. */
function reperes(version: number): number[] {
  if (version === 1) return [];
  const nombre = Math.floor(version / 7) + 2;
  const pas = version === 32 ? 26 : Math.ceil((version * 4 + 4) / (nombre * 2 - 2)) * 2;
  return [6, ...Array.from({ length: nombre - 1 }, (_, rang) => version * 4 + 10 - rang * pas)];
}

/** Around the first corner, down then leftwards, stepping over the dotted lines. */
const TOUR = [0, 1, 2, 3, 4, 5, 7, 8, 7, 5, 4, 3, 2, 1, 0];

/** The mask's number, twice: around the first corner, and shared between the two others. */
function noterMasque(grille: Grille, masque: number): void {
  const cote = grille.length;
  const bits = avecReste(masque, 0x537, 10) ^ 0x5412;
  for (const [rang, place] of TOUR.entries()) {
    const sombre = bit(bits, rang);
    if (rang < 8) {
      poser(grille, 8, place, sombre);
      poser(grille, cote - 1 - rang, 8, sombre);
    } else {
      poser(grille, place, 8, sombre);
      poser(grille, 8, cote - 15 + rang, sombre);
    }
  }
  poser(grille, 8, cote - 8, true);
}

function noterVersion(grille: Grille, version: number): void {
  const bits = avecReste(version, 0x1f25, 12);
  for (let rang = 0; rang < 18; rang++) {
    const petit = Math.floor(rang / 3);
    const grand = grille.length - 11 + (rang % 3);
    poser(grille, petit, grand, bit(bits, rang));
    poser(grille, grand, petit, bit(bits, rang));
  }
}

/** All that a reader finds its way by; the rest is free. */
function cadre(version: number): Grille {
  const cote = version * 4 + 17;
  const grille: Grille = Array.from({ length: cote }, (_, y) =>
    Array.from({ length: cote }, (_, x) => (x === 6 ? y % 2 === 0 : y === 6 ? x % 2 === 0 : null)),
  );
  const places = reperes(version);
  for (const y of places) {
    for (const x of places) {
      // Three corners have a large one.
      const coin = Math.min(x, y) === 6 && [6, cote - 7].includes(Math.max(x, y));
      if (!coin) cible(grille, x, y, 2, [1]);
    }
  }
  cible(grille, 3, 3, 4, [2, 4]);
  cible(grille, cote - 4, 3, 4, [2, 4]);
  cible(grille, 3, cote - 4, 4, [2, 4]);
  noterMasque(grille, 0);
  if (version >= 7) noterVersion(grille, version);
  return grille;
}

/** The free places in the order of the text: two columns at a time from the right, up then down. */
function chemin(grille: Grille): [x: number, y: number][] {
  const places: [number, number][] = [];
  let monte = true;
  for (let droite = grille.length - 1; droite > 0; droite -= 2) {
    if (droite === 6) droite = 5;
    for (let pas = 0; pas < grille.length; pas++) {
      const y = monte ? grille.length - 1 - pas : pas;
      for (const x of [droite, droite - 1]) if (grille[y]?.[x] === null) places.push([x, y]);
    }
    monte = !monte;
  }
  return places;
}

/** What makes a code hard to read: long runs, plain squares, false targets, too much of one colour. */
function defauts(grille: Grille): number {
  const lignes = grille.map((ligne) => ligne.map(Number).join(""));
  const colonnes = grille.map((_, x) => lignes.map((ligne) => ligne[x]).join(""));
  let total = 0;
  for (const suite of [...lignes, ...colonnes]) {
    for (const [serie] of suite.matchAll(/0{5,}|1{5,}/g)) total += serie.length - 2;
    total += 40 * [...suite.matchAll(/(?=10111010000|00001011101)/g)].length;
  }
  for (const [y, ligne] of lignes.entries()) {
    for (let x = 1; x < ligne.length; x++) {
      if (/^(0000|1111)$/.test(ligne.slice(x - 1, x + 1) + (lignes[y + 1] ?? "").slice(x - 1, x + 1)))
        total += 3;
    }
  }
  const sombres = lignes.join("").replaceAll("0", "").length / grille.length ** 2;
  return total + 10 * Math.floor(Math.abs(sombres - 0.5) * 20);
}

/** The text's length and bytes, then what fills the code. */
function remplir(octets: Uint8Array, version: number, place: number): number[] {
  const longueur = version < 10 ? [octets.length] : [octets.length >> 8, octets.length & 255];
  // The kind of text takes half a byte: all that follows is shifted by as much.
  const demis = [4, ...[...longueur, ...octets].flatMap((octet) => [octet >> 4, octet & 15]), 0];
  const donnees = Array.from({ length: demis.length >> 1 }, (_, rang) => {
    return ((demis[2 * rang] ?? 0) << 4) | (demis[2 * rang + 1] ?? 0);
  });
  for (let rang = 0; donnees.length < place; rang++) donnees.push(rang % 2 ? 0x11 : 0xec);
  return donnees;
}

/** The lines of a text's QR code, true where it is dark; the smallest that holds it. */
export function encoder(texte: string): boolean[][] {
  const octets = new TextEncoder().encode(texte);
  for (let version = 1; version <= VERSIONS; version++) {
    const vierge = cadre(version);
    const places = chemin(vierge);
    const place = capacite(version, places.length >> 3);
    if (octets.length + (version < 10 ? 2 : 3) > place) continue;
    const suite = corriger(remplir(octets, version, place), version);
    const essais = MASQUES.map((masque, numero) => {
      const grille = vierge.map((ligne) => [...ligne]);
      for (const [rang, [x, y]] of places.entries()) {
        const sombre = bit(suite[rang >> 3] ?? 0, 7 - (rang & 7));
        poser(grille, x, y, sombre !== (masque(x, y) === 0));
      }
      noterMasque(grille, numero);
      return { grille, defauts: defauts(grille) };
    });
    const [meilleur] = essais.sort((un, autre) => un.defauts - autre.defauts);
    return (meilleur?.grille ?? []).map((ligne) => ligne.map(Boolean));
  }
  throw new RangeError("Texte trop long pour un code QR.");
}
