import { el } from "../elements.ts";
import { TYPES_PHOTO } from "../photos.ts";

/**
 * Creates a hidden field that chooses pictures: a button opens it with `click()`. With `camera`, it opens the camera.
 * The same file can be chosen twice.
 */
export function choixImages(
  id: string,
  recevoir: (fichiers: readonly File[]) => void,
  camera = false,
): HTMLInputElement {
  const champ = el("input");
  champ.type = "file";
  champ.id = id;
  champ.accept = TYPES_PHOTO.join(",");
  champ.hidden = true;
  if (camera) champ.setAttribute("capture", "environment");
  champ.addEventListener("change", () => {
    const fichiers = Array.from(champ.files ?? []);
    champ.value = "";
    if (fichiers.length > 0) recevoir(fichiers);
  });
  return champ;
}
