import { availableParallelism } from "node:os";
import { defineConfig } from "@playwright/test";
import { navigateur } from "./outils/navigateur.mjs";

const executable = navigateur();

// Tests and their server run in the hotels' time zone, wherever the machine is.
const timezoneId = "Africa/Abidjan";
process.env.TZ = timezoneId;

/**
 * Runs the tests on the application that `npm test` has just built: without `npm test`, they would try an older one. A
 * browser opens only for the tests that ask for `page`.
 */
export default defineConfig({
  testDir: "tests",
  testMatch: "**/*.spec.ts",
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // Open six browsers at most: a container may show the 64 cores of its machine, and have the use of only one or two.
  workers: Math.min(Math.ceil(availableParallelism() * 0.75), 6),
  // Long, so that a busy machine doesn't make a test fail.
  timeout: 60_000,
  // In CI, a test that fails is tried once more. If it then passes, it is listed as "flaky".
  retries: process.env.CI ? 1 : 0,
  expect: { timeout: 10_000 },
  reporter: process.env.CI ? "line" : "list",
  use: {
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: "fr-FR",
    timezoneId,
    launchOptions: {
      // On a machine without a graphics card, an old Chromium that looks for one may never open its first page.
      args: ["--disable-gpu"],
      ...(executable ? { executablePath: executable } : {}),
    },
  },
});
