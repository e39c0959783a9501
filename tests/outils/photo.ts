import type { Page } from "@playwright/test";

/** Taps "Choisir dans la galerie", then chooses a picture drawn by the browser in the phone's file picker. */
export async function choisirImage(page: Page, type: string): Promise<void> {
  const attendu = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "Choisir dans la galerie" }).click();
  const donnees = await page.evaluate((voulu) => {
    const surface = document.createElement("canvas");
    surface.width = 3000;
    surface.height = 2000;
    return surface.toDataURL(voulu === "image/gif" ? "image/png" : voulu);
  }, type);
  const buffer = Buffer.from(donnees.slice(donnees.indexOf(",") + 1), "base64");
  await (await attendu).setFiles({ name: "moi", mimeType: type, buffer });
}
