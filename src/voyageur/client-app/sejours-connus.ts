import { textes } from "../../commun/lecture.ts";
import { CLE_SUIVI, ecrire, lireObjet } from "../../commun/stockage.ts";

const CLE = "quorvel-client-sejours-connus";
/** How many stays are remembered. Older ones are forgotten. */
const GARDES = 100;

/**
 * References of the stays seen, kept here too: the phone's storage may be full. null: none was noted since the page
 * loaded.
 */
let notes: readonly string[] | null = null;

/** References noted since the page loaded, even if `fixerSejoursVus` has left them out since. */
const rencontres: string[] = [];

/** References of the stays that the traveller has already seen on this phone. */
export const sejoursVus = (): readonly string[] => notes ?? textes(lireObjet(CLE).references);

/**
 * References of all the stays that the phone knows of, even those that only the follow-up has met (`CLE_SUIVI`). They
 * are older than a booking request that leaves now.
 */
export const sejoursConnus = (): string[] => [
  ...rencontres,
  ...sejoursVus(),
  ...Object.keys(lireObjet(CLE_SUIVI)),
];

/** Runs `action` once the application is visible: Android may close it before the traveller looks. */
export function quandVisible(action: () => void): void {
  if (document.visibilityState === "visible") action();
  else document.addEventListener("visibilitychange", () => quandVisible(action), { once: true });
}

/** Makes these stays count as seen, and no other. */
export const fixerSejoursVus = (references: readonly string[]): void =>
  quandVisible(() => {
    notes = references.slice(-GARDES);
    ecrire(CLE, JSON.stringify({ references: notes }));
  });

/** Remembers that the traveller has seen these stays: see `Outils`. */
export const noterSejoursVus = (...references: readonly string[]): void =>
  quandVisible(() => {
    const vus = sejoursVus();
    const neufs = references.filter((reference) => reference && !vus.includes(reference));
    if (neufs.length === 0) return;
    rencontres.push(...neufs);
    fixerSejoursVus([...vus, ...neufs]);
  });
