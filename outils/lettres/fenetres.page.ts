import { affiche } from "../../src/commun/mouvement.ts";
import type { Constat } from "./espaces.page.ts";
import { aUnePlace, trouverFautes } from "./fautes.page.ts";

/** Milliseconds to wait for a window: it slides in, and some of the traveller's windows need the server's answer. */
const ARRIVEE = 250;

const BOUTONS = "#app :is(button:not([disabled]), [role=button])";

/** Names of buttons not to press: they leave the page, which would stop this script. */
const SORTIES = /^(Retour|Se déconnecter)$/;

const nommer = (bouton: Element): string =>
  (bouton.getAttribute("aria-label") ?? bouton.textContent ?? "").trim().replace(/\s+/g, " ");

const fenetre = (): Element | undefined =>
  [...document.querySelectorAll('[aria-modal="true"]')].filter(aUnePlace).pop();

/** Kind of a button. Only one of each kind is pressed, since all rows of a table open the same window. */
function genre(bouton: Element): string {
  const liste = bouton.closest("li, tr, .tb-caisse-dt-ligne") ?? bouton;
  const place = `${liste.parentElement?.className} ${liste.className} ${bouton.className}`;
  return liste === bouton || liste.tagName === "TR" ? place : `${place} ${bouton.textContent}`;
}

/** Runs in the page: presses one button of each kind and checks the window. `revenir` draws the screen again. */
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

/** Runs `controlerFenetres` in the traveller's application, where a button may lead to another address. */
export function controlerFenetresVoyageur(): Promise<Constat[]> {
  const { hash } = location;
  return controlerFenetres(() => {
    // Escape closes the windows that stay open when the address changes.
    document.body.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", bubbles: true }));
    if (location.hash === hash) dispatchEvent(new Event("hashchange"));
    else location.hash = hash;
    return new Promise((fait) => setTimeout(fait, ARRIVEE));
  });
}
