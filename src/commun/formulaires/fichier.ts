import { el } from "../elements.ts";
import { TYPES_PHOTO } from "../photos.ts";

/** A chooser of pictures that a button opens, from the camera or the gallery. The same file can be chosen again. */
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
