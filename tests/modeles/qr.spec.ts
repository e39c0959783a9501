import { expect, test } from "@playwright/test";
import jsQR from "jsqr";
import { encoder } from "../../src/systeme/qr/encoder.ts";

/** What a phone reads on a picture of the code, four points to a square. */
function lire(code: boolean[][]): string | undefined {
  const cote = (code.length + 8) * 4;
  const image = new Uint8ClampedArray(cote * cote * 4).fill(255);
  for (let point = 0; point < cote * cote; point++) {
    const x = Math.floor((point % cote) / 4) - 4;
    const y = Math.floor(point / cote / 4) - 4;
    if (code[y]?.[x]) image.fill(0, point * 4, point * 4 + 3);
  }
  return jsQR(image, cote, cote)?.data;
}

test("un code QR se lit, quelle que soit la longueur de son texte", () => {
  // The smallest code, those where its blocks or its version begin to count, and the largest.
  for (const longueur of [1, 14, 15, 122, 180, 181, 213, 600, 1500, 2331]) {
    const texte = "K26-7QXB ".repeat(300).slice(0, longueur);
    expect(lire(encoder(texte)), `${longueur}`).toBe(texte);
  }
  expect(lire(encoder("Séjour à Man · 2 nuits"))).toBe("Séjour à Man · 2 nuits");
  expect(() => encoder("a".repeat(2332))).toThrow(RangeError);
});

test("un code QR taché se lit encore", () => {
  const code = encoder("QUORVEL|RESERVATION|REF:A1|HOTEL:HP01");
  for (const ligne of code.slice(12, 16)) ligne.fill(true, 12, 16);
  expect(lire(code)).toBe("QUORVEL|RESERVATION|REF:A1|HOTEL:HP01");
});
