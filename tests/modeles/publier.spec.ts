import { expect, test } from "@playwright/test";
import type { Catalogue } from "../../src/commun/espaces/catalogue.ts";
import { completer, publier } from "../../src/commun/publier.ts";
import type {} from "../../src/donnees/demo-donnees/publie.ts";

test("un objet publié se construit à la première lecture, complété dans l’ordre, puis ne change plus de main", () => {
  // Use a new `window`, so that objects published by other files stay as they are.
  Object.assign(globalThis, { window: {} });
  const fait: string[] = [];
  const catalogue = (): Catalogue => ({ messageAttente: "", consultations: [], espaces: [] });
  publier("QUORVEL_DEMO", () => {
    fait.push("construit");
    return catalogue();
  });
  completer("QUORVEL_DEMO", () => fait.push("cuisine"));
  completer("QUORVEL_DEMO", (objet) => fait.push(objet === window.QUORVEL_DEMO ? "stock" : "un autre objet"));
  expect("QUORVEL_DEMO" in window).toBe(true);
  expect(fait).toEqual([]);
  expect(window.QUORVEL_DEMO).toBe(window.QUORVEL_DEMO);
  expect(fait).toEqual(["construit", "cuisine", "stock"]);
  completer("QUORVEL_DEMO", () => fait.push("en retard"));
  expect(fait.at(-1)).toBe("en retard");

  publier("QUORVEL_DEMO", () => {
    throw new Error("Remplacé avant d’avoir servi.");
  });
  const autre = catalogue();
  window.QUORVEL_DEMO = autre;
  expect(window.QUORVEL_DEMO).toBe(autre);
  delete window.QUORVEL_DEMO;
  expect(window.QUORVEL_DEMO).toBeUndefined();
});
