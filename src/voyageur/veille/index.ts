import { autreAdresse, PATIENCE } from "../../commun/pieces.ts";

/**
 * Asks for a style sheet again, at another address, if it hasn't come. Without it, the page stays white and the other
 * scripts wait.
 */
setTimeout(() => {
  const feuilles = document.querySelectorAll<HTMLLinkElement>('link[rel="stylesheet"]:not([disabled])');
  for (const feuille of feuilles) {
    if (!feuille.sheet) feuille.href = autreAdresse(feuille.href, "relance", 1);
  }
}, PATIENCE);
