import { affiche } from "../../src/commun/mouvement.ts";
import type { Constat } from "./espaces.page.ts";
import { trouverFautes } from "./fautes.page.ts";

/** A window comes with a movement, and a sheet of the traveller's with an answer of the server. */
const ARRIVEE = 250;

const fenetre = (): Element | undefined =>
  [...document.querySelectorAll('[aria-modal="true"]')].filter((boite) => boite.checkVisibility()).pop();

/** Two rows of a list open the same window: what tells buttons apart is where they stand, and their words in a row. */
function genre(bouton: Element): string {
  const liste = bouton.closest("li, tr, .tb-caisse-dt-ligne") ?? bouton;
  const place = `${liste.parentElement?.className} ${liste.className} ${bouton.className}`;
  return liste === bouton || liste.tagName === "TR" ? place : `${place} ${bouton.textContent}`;
}

/**
 * Runs in the page: opens each window that the buttons of the screen shown open, one of a kind, and looks at it. `revenir`
 * draws the screen again.
 */
export async function controlerFenetres(revenir: () => Promise<unknown>): Promise<Constat[]> {
  const constats: Constat[] = [];
  const essayes = new Set<string>();
  const adresse = location.hash;
  for (;;) {
    const bouton = [
      ...document.querySelectorAll<HTMLElement>("#app :is(button:not([disabled]), [role=button])"),
    ].find((element) => element.checkVisibility() && !essayes.has(genre(element)));
    if (!bouton) return constats;
    essayes.add(genre(bouton));
    const nom = (bouton.getAttribute("aria-label") ?? bouton.textContent ?? "").trim().slice(0, 40);
    bouton.click();
    await affiche();
    await new Promise((fait) => setTimeout(fait, ARRIVEE));
    if (fenetre()) constats.push({ adresse: `${adresse} › ${nom}`, fautes: trouverFautes() });
    await revenir();
  }
}
