import { defineConfig } from "@playwright/test";
import { navigateur } from "./outils/navigateur.mjs";

const executable = navigateur();

// The tests and their server live where the page does, wherever the machine is.
const timezoneId = "Africa/Abidjan";
process.env.TZ = timezoneId;

/** Models and screens alike: a test opens a browser only when it asks for a page. */
export default defineConfig({
  testDir: "tests",
  testMatch: "**/*.spec.ts",
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: "75%",
  // A test is to fail for what it checks, not for what else the machine is doing.
  timeout: 60_000,
  // Nor is one mishap to hold back a delivery: what passes the second time is listed as flaky.
  retries: process.env.CI ? 1 : 0,
  expect: { timeout: 10_000 },
  reporter: process.env.CI ? "line" : "list",
  use: {
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: "fr-FR",
    timezoneId,
    launchOptions: { ...(executable ? { executablePath: executable } : {}) },
  },
});
