import { bouton, type el as creer } from "../../../../commun/elements.ts";
import { choixImages } from "../../../../commun/formulaires/fichier.ts";
import { normaliserRef } from "../modele/references.ts";

/** The browser's own QR code reader. Some phones don't have it. */
interface LecteurCodes {
  detect(image: ImageBitmap): Promise<readonly { rawValue: string }[]>;
}

declare global {
  interface Window {
    BarcodeDetector?: new (options: { formats: string[] }) => LecteurCodes;
  }
}

/** Reference found in a booking's QR code. For any other QR code, the whole text. */
export const referenceDepuisQr = (texte: string | null | undefined): string =>
  normaliserRef(/(?:^|\|)REF:([^|]+)/.exec(texte ?? "")?.[1] ?? texte);

export async function lireQrCode(fichier: Blob): Promise<string> {
  const { BarcodeDetector, createImageBitmap } = window;
  if (!BarcodeDetector || !createImageBitmap) {
    throw new Error("Lecture des QR codes non prise en charge par cet appareil : saisissez la référence.");
  }
  const image = await window.createImageBitmap(fichier);
  const [code] = await new BarcodeDetector({ formats: ["qr_code"] }).detect(image);
  if (!code) {
    throw new Error("Aucun QR code lisible sur cette photo : reprenez-la ou saisissez la référence.");
  }
  return referenceDepuisQr(code.rawValue);
}

/** Adds the buttons that read a booking's QR code, from a new photo or a saved one. */
export function zoneQr(
  zone: HTMLElement,
  _el: typeof creer,
  surReference: (reference: string) => void,
  surErreur: (message: string) => void,
): void {
  const lire = ([fichier]: readonly File[]) => {
    if (!fichier) return;
    lireQrCode(fichier).then(surReference, (erreur: unknown) =>
      surErreur(erreur instanceof Error ? erreur.message : String(erreur)),
    );
  };
  const camera = choixImages("rc-qr-camera", lire, true);
  const galerie = choixImages("rc-qr-galerie", lire);
  zone.append(
    camera,
    galerie,
    bouton("Scanner le QR code", "bouton", () => camera.click()),
    bouton("Choisir une image", "bouton secondaire", () => galerie.click()),
  );
}
