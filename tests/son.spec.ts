import type { Page } from "@playwright/test";
import type {} from "../src/voyageur/son-notification/publie.ts";
import { expect, figerHeure, test } from "./outils/application.ts";

/**
 * Stops the clock, then records the frequencies played and the vibrations. Without `audio`, the phone can only vibrate.
 */
async function ecouter(page: Page, audio: boolean): Promise<void> {
  await figerHeure(page);
  await page.addInitScript((present) => {
    const entendu: unknown[] = [];
    Object.assign(window, { entendu });
    Object.defineProperty(navigator, "vibrate", { value: (motif: unknown) => entendu.push(motif) > 0 });
    if (!present) {
      Reflect.deleteProperty(window, "AudioContext");
      return;
    }
    const demarrer = OscillatorNode.prototype.start;
    OscillatorNode.prototype.start = function (quand) {
      if (this.type === "triangle") entendu.push(Math.round(this.frequency.value));
      demarrer.call(this, quand);
    };
  }, audio);
}

/** Plays a sound. Returns whether it was played, then what was recorded. */
const jouer = (page: Page, type: string) =>
  page.evaluate(`[window.QUORVEL_SON.jouer(${JSON.stringify(type)}), ...window.entendu.splice(0)]`);

test("chaque carillon a son motif, et deux ne se chevauchent pas", async ({ page, application }) => {
  await ecouter(page, true);
  await application.ouvrir("#/accueil");
  expect(await jouer(page, "alerte")).toEqual([true, [180, 90, 180], 1319, 988, 1319, 988]);
  await page.clock.runFor(500);
  expect(await jouer(page, "succes")).toEqual([false]);
  await page.clock.runFor(800);
  expect(await jouer(page, "succes")).toEqual([true, 140, 1047, 1319, 1568, 2093]);
  await page.clock.runFor(1300);
  expect(await jouer(page, "constructor")).toEqual([true, 140, 880, 1175, 1568]);

  await page.clock.runFor(1300);
  await page.evaluate(() => window.QUORVEL_SON?.activer(false));
  expect(await jouer(page, "alerte")).toEqual([false]);
  await page.evaluate(() => window.QUORVEL_SON?.activer(true));
  expect(await page.evaluate("window.entendu")).toEqual([140, 880, 1175, 1568]);
});

test("sans synthèse sonore, le téléphone vibre encore", async ({ page, application }) => {
  await ecouter(page, false);
  await application.ouvrir("#/accueil");
  expect(await jouer(page, "succes")).toEqual([false, 140]);
  expect(await jouer(page, "succes")).toEqual([false]);
});
