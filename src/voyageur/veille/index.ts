import { autreAdresse, PATIENCE } from "../../commun/pieces.ts";

/**
 * A sheet that keeps silent leaves the page white, and holds back every script but this one, which waits for none. Asked
 * for at another address it no longer does: the application comes, or the page's own words for who waits in vain.
 */
setTimeout(() => {
  const feuilles = document.querySelectorAll<HTMLLinkElement>('link[rel="stylesheet"]:not([disabled])');
  for (const feuille of feuilles) {
    if (!feuille.sheet) feuille.href = autreAdresse(feuille.href, "relance", 1);
  }
}, PATIENCE);
