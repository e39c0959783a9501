import { autreAdresse, PATIENCE } from "../../commun/pieces.ts";

/**
 * Asks again, at another address, for style sheets that haven't come. Until they do, the page stays white and every
 * other script waits.
 */
setTimeout(() => {
  const feuilles = document.querySelectorAll<HTMLLinkElement>('link[rel="stylesheet"]:not([disabled])');
  for (const feuille of feuilles) {
    if (!feuille.sheet) feuille.href = autreAdresse(feuille.href, "relance", 1);
  }
}, PATIENCE);
