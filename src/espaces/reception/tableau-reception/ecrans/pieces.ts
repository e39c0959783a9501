import { bouton, type el as creer } from "../../../../commun/elements.ts";
import { alerteErreur, champTemoin } from "../../../../commun/formulaires/champ.ts";
import { choixImages } from "../../../../commun/formulaires/fichier.ts";
import { attendreLectures, type Lectures, lireSeulePhoto } from "../../../../commun/formulaires/lectures.ts";
import type { CotePiece, PhotoPiece } from "../../demo-reception/publie.ts";

/** One side of the identity document: the button that takes its photo, then the photo. */
function face(
  cote: CotePiece,
  photos: PhotoPiece[],
  el: typeof creer,
  suivre: Lectures["suivre"],
  quandPrise: () => void,
): HTMLElement {
  const id = `rc-piece-${cote}`;
  const apercu = el("div", "rc-piece-apercu");
  apercu.id = `${id}-apercu`;
  const { ligne, signaler } = alerteErreur(`${id}-erreur`);

  const montrer = ({ nom, donnees }: PhotoPiece) => {
    const image = el("img");
    image.src = donnees;
    image.alt = `Pièce d’identité, ${cote} : ${nom}`;
    apercu.replaceChildren(image);
    prendre.textContent = `Reprendre le ${cote}`;
  };
  const { choisir } = lireSeulePhoto(suivre, signaler, (lue) => {
    const photo = { cote, ...lue };
    const autres = photos.filter((autre) => autre.cote !== cote);
    photos.splice(0, photos.length, ...autres, photo);
    montrer(photo);
    quandPrise();
  });

  const champ = choixImages(id, ([fichier]) => fichier && choisir(fichier), true);
  const etiquette = el("label", "etiquette", `${cote === "recto" ? "Recto" : "Verso"} de la pièce`);
  etiquette.htmlFor = champ.id;
  const prendre = bouton(`Photo du ${cote}`, "bouton secondaire", () => champ.click());
  prendre.id = `${id}-bouton`;
  apercu.addEventListener("click", () => {
    if (!apercu.hasChildNodes()) champ.click();
  });
  const deja = photos.find((photo) => photo.cote === cote);
  if (deja) montrer(deja);
  const bloc = el("div", "rc-piece", etiquette, champ, prendre, apercu, ligne);
  bloc.dataset.cote = cote;
  return bloc;
}

/**
 * Adds the two buttons that photograph an identity document. `photos` keeps one photo for each side; `quandPrise` runs
 * after each photo. Returns `quandLues`, which runs an action once the photos are read (see `Lectures`).
 */
export function zonePieces(
  zone: HTMLElement,
  photos: PhotoPiece[],
  el: typeof creer,
  quandPrise?: () => void,
): (action: () => void) => void {
  const { suivre, quandLues } = attendreLectures(zone);
  const temoin = champTemoin();
  const noter = () => {
    temoin.value = photos.map(({ nom }) => nom).join("/");
  };
  const prise = () => {
    noter();
    quandPrise?.();
  };
  const lire: Lectures["suivre"] = async (lecture) => {
    // A photo still being read counts as a change: the user is asked before leaving the form.
    temoin.value = "en lecture";
    await suivre(lecture);
    noter();
  };
  noter();
  zone.classList.add("rc-pieces");
  zone.append(temoin, face("recto", photos, el, lire, prise), face("verso", photos, el, lire, prise));
  return quandLues;
}
