import { affiche } from "../../src/commun/mouvement.ts";
import type { Constat } from "./espaces.page.ts";
import { aUnePlace, trouverFautes } from "./fautes.page.ts";

/** A window comes with a movement, and a sheet of the traveller's with an answer of the server. */
const ARRIVEE = 250;

const BOUTONS = "#app :is(button:not([disabled]), [role=button])";

/** These leave the page, and what runs in it. */
const SORTIES = /^(Retour|Se déconnecter)$/;

const nommer = (bouton: Element): string =>
  (bouton.getAttribute("aria-label") ?? bouton.textContent ?? "").trim().replace(/\s+/g, " ");

const fenetre = (): Element | undefined =>
  [...document.querySelectorAll('[aria-modal="true"]')].filter(aUnePlace).pop();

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
    const bouton = [...document.querySelectorAll<HTMLElement>(BOUTONS)].find(
      (element) => aUnePlace(element) && !essayes.has(genre(element)) && !SORTIES.test(nommer(element)),
    );
    if (!bouton) return constats;
    essayes.add(genre(bouton));
    const nom = nommer(bouton).slice(0, 40);
    bouton.click();
    await affiche();
    await new Promise((fait) => setTimeout(fait, ARRIVEE));
    if (fenetre()) constats.push({ adresse: `${adresse} › ${nom}`, fautes: trouverFautes() });
    await revenir();
  }
}

/** The same in the traveller's application, where a button may lead elsewhere and a screen waits for the server. */
export function controlerFenetresVoyageur(): Promise<Constat[]> {
  const { hash } = location;
  return controlerFenetres(() => {
    // Most windows close when the address changes, the rest as the traveller would close them.
    document.body.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", bubbles: true }));
    if (location.hash === hash) dispatchEvent(new Event("hashchange"));
    else location.hash = hash;
    return new Promise((fait) => setTimeout(fait, ARRIVEE));
  });
}
