import { illisible, lirePhoto, type PhotoJointe, refusPhoto } from "../photos.ts";

/** What a form waits for: files that the phone is still reading. */
export interface Lectures {
  /** Counts a reading as under way until it ends; it answers whether the file could be read. */
  suivre: (lecture: Promise<boolean>) => Promise<void>;
  /**
   * Runs the action once everything is read: at once when nothing is being read, only the last one asked, and unless the
   * form was left meanwhile. A file that can't be read drops it: that is to be seen first.
   */
  quandLues: (action: () => void) => void;
}

/** `montrerFaute` brings what can't be read into sight, when it is what holds the form back. */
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
  /** Drops the file that is being read. */
  oublier: () => void;
}

/** Reads the one photo of a field. Another one may be chosen meanwhile: what was read of the first comes too late. */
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
