/** Shapes of the emblem, in a square of 64 units that starts at (22, 22). The build also writes them into the pages. */
export const CADRE_EMBLEME = "22 22 64 64";
export const ANNEAU = "M54 25.5a28.5 28.5 0 1 1 0 57 28.5 28.5 0 0 1 0-57z";
export const LETTRES = {
  marque: "M42 48.5h24l-2 4.9h-7.3v16L54 72l-2.7-2.6v-16H44z",
  produit:
    "M53.5 48a11.3 11.3 0 1 0 4.7 21.6l2.4 2.4 4.6-4.6-2.3-2.3A11.3 11.3 0 0 0 53.5 48zM53.5 52.6a6.7 6.7 0 0 1 6.3 9l-1.7-1.7-4.6 4.6 1.3 1.3a6.7 6.7 0 1 1-1.3-13.2z",
};
export const LOSANGES =
  "M45 37.5l2.5 2.5-2.5 2.5-2.5-2.5zM54 36l3 3-3 3-3-3zM63 37.5l2.5 2.5-2.5 2.5-2.5-2.5z";
