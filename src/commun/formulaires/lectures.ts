import { illisible, lirePhoto, type PhotoJointe, refusPhoto } from "../photos.ts";

/** Makes a form wait for the files that the phone is still reading. */
export interface Lectures {
  /** Makes the form wait for one file. `lecture` resolves with false if the file can't be read. */
  suivre: (lecture: Promise<boolean>) => Promise<void>;
  /**
   * Runs `action` as soon as no file is being read. If several actions wait, only the last one runs. A waiting `action`
   * is dropped if a file can't be read, or if the form has been left.
   */
  quandLues: (action: () => void) => void;
}

/**
 * Creates the `Lectures` of a form. If a file that can't be read stops the form, `montrerFaute` scrolls to the error.
 */
export function attendreLectures(zone: Element, montrerFaute?: () => void): Lectures {
  let enCours = 0;
  let apres: (() => void) | null = null;
  return {
    suivre: async (lecture) => {
      enCours++;
      if (!(await lecture) && apres) {
        apres = null;
        montrerFaute?.();
      }
      enCours--;
      if (enCours > 0) return;
      const action = apres;
      apres = null;
      if (zone.isConnected) action?.();
    },
    quandLues: (action) => {
      if (enCours > 0) apres = action;
      else action();
    },
  };
}

interface ChoixPhoto {
  choisir: (fichier: File) => void;
  /** Ignores the file that is being read. */
  oublier: () => void;
}

/** Reads the photo of a field that takes only one. If another photo is chosen meanwhile, the first is ignored. */
export function lireSeulePhoto(
  suivre: Lectures["suivre"],
  signaler: (erreur: string | null) => void,
  recevoir: (photo: PhotoJointe) => void,
): ChoixPhoto {
  let choisi: File | null = null;
  const lire = async (fichier: File): Promise<boolean> => {
    try {
      const photo = await lirePhoto(fichier);
      if (choisi === fichier) recevoir(photo);
      return true;
    } catch {
      if (choisi !== fichier) return true;
      signaler(illisible(fichier.name));
      return false;
    }
  };
  return {
    choisir: (fichier) => {
      const refus = refusPhoto(fichier);
      signaler(refus);
      if (refus) return;
      choisi = fichier;
      void suivre(lire(fichier));
    },
    oublier: () => {
      choisi = null;
    },
  };
}
