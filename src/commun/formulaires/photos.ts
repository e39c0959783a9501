import { bouton, el } from "../elements.ts";
import { dessinerIcone } from "../icone.ts";
import { illisible, lirePhoto, type PhotoJointe, refusPhoto } from "../photos.ts";
import { image as traceImage, photo as tracePhoto } from "../traces.ts";
import { compte } from "../typographie.ts";
import { alerteErreur, champTemoin, retenirValeur } from "./champ.ts";
import { choixImages } from "./fichier.ts";
import { attendreLectures, type Lectures } from "./lectures.ts";

interface OptionsPhotos {
  /** The form's own list of photos, which this zone changes. */
  photos: PhotoJointe[];
  max: number;
  /** Returns the `id` of one part of the zone, such as "prendre", "choisir" or "galerie". */
  id: (partie: string) => string;
  /** Text after "Photo 2" in a photo's description, such as "de la panne". */
  sujet: string;
  /** Text after the number of photos. */
  suite?: string;
  /** Returns why a file is refused; null: it is accepted. Absent: `refusPhoto`. */
  refuser?: (fichier: File) => string | null;
  /** Returns the text below a photo. */
  legende?: (photo: PhotoJointe) => string;
  /** Returns the content of the button that removes a photo. Absent: "×". */
  retirer?: () => Node | string;
}

export interface ZonePhotos extends Pick<Lectures, "quandLues"> {
  /** Elements to append to the form, in this order. */
  noeuds: readonly HTMLElement[];
  /** The button "Choisir dans la galerie". */
  choisir: HTMLButtonElement;
  /** Draws the photos again. Call it after you have changed the list. */
  afficher: () => void;
  /** Shows why photos are refused; without a reason, clears the line. */
  signaler: (erreur: string | null | undefined) => void;
  /** Removes all photos, and ignores those that are still being read. */
  vider: () => void;
}

interface Lecture extends Lectures {
  /** How many photos are being read. */
  attendues: number;
  /** Why files were refused. */
  refus: string[];
}

/** Creates a place for photos in a form, from the camera or the gallery. The photos stay on the phone. */
export function zonePhotos(options: OptionsPhotos): ZonePhotos {
  const { photos, max, id, sujet, suite = "", refuser = refusPhoto, legende } = options;
  const galerie = el("div", "photos-galerie technicien-devis-galerie");
  galerie.id = id("galerie");
  const nouvelleLecture = (): Lecture => ({
    ...attendreLectures(galerie, () => erreur.scrollIntoView({ block: "center" })),
    attendues: 0,
    refus: [],
  });
  let lecture = nouvelleLecture();

  const camera = choixImages(id("camera"), ajouter, true);
  const fichiers = choixImages(id("galerie-fichiers"), ajouter);
  fichiers.multiple = true;

  const ouvrir = (partie: string, texte: string, trace: string, champ: HTMLInputElement) => {
    const ouvreur = bouton("", "bouton secondaire", () => champ.click());
    ouvreur.id = id(partie);
    ouvreur.append(dessinerIcone(trace, 20), el("span", null, texte));
    return ouvreur;
  };
  const prendre = ouvrir("prendre", "Prendre une photo", tracePhoto, camera);
  const choisir = ouvrir("choisir", "Choisir dans la galerie", traceImage, fichiers);

  const temoin = champTemoin();
  const { ligne: erreur, signaler } = alerteErreur(id("photos-erreur"));
  const compteur = el("p", "aide-champ");
  compteur.ariaLive = "polite";

  const vignette = (photo: PhotoJointe, rang: number) => {
    const image = el("img");
    image.src = photo.donnees;
    image.alt = `Photo ${rang + 1} ${sujet} : ${photo.nom}`;
    const retirer = bouton("", "photos-retirer", () => {
      photos.splice(photos.indexOf(photo), 1);
      // Clears the refusals: there is room again.
      lecture.refus = [];
      signaler(null);
      afficher();
      choisir.focus();
    });
    retirer.append(options.retirer?.() ?? "×");
    retirer.title = `Retirer la photo ${rang + 1}`;
    retirer.ariaLabel = `${retirer.title} (${photo.nom})`;
    return el("figure", null, image, legende && el("figcaption", null, legende(photo)), retirer);
  };

  function afficher(): void {
    compteur.textContent = `${compte(photos.length, "photo")} sur ${max}${suite}`;
    galerie.replaceChildren(...photos.map(vignette));
    temoin.value = photos.map(({ nom }) => nom).join("/");
    prendre.disabled = choisir.disabled = photos.length >= max;
  }

  function ajouter(choisis: readonly File[]): void {
    // Forgets earlier refusals, unless files are still being read.
    if (lecture.attendues === 0) lecture.refus = [];
    const acceptes: File[] = [];
    for (const fichier of choisis) {
      const prises = photos.length + lecture.attendues + acceptes.length;
      const raison = refuser(fichier) ?? (prises >= max ? `${fichier.name} : ${max} photos au plus.` : null);
      if (raison) lecture.refus.push(raison);
      else acceptes.push(fichier);
    }
    signaler(lecture.refus.join(" "));
    if (acceptes.length > 0) void lecture.suivre(lire(lecture, acceptes));
  }

  /**
   * Reads files into the list. Returns false if one can't be read, or if `vider` was called meanwhile: the form must
   * not go on.
   */
  async function lire(cette: Lecture, acceptes: readonly File[]): Promise<boolean> {
    cette.attendues += acceptes.length;
    // Makes leaving the form ask first: the files being read would be lost.
    temoin.value = "en lecture";
    const lues = await Promise.all(
      acceptes.map((fichier) =>
        lirePhoto(fichier).catch(() => {
          cette.refus.push(illisible(fichier.name));
          if (cette === lecture) signaler(cette.refus.join(" "));
          return null;
        }),
      ),
    );
    cette.attendues -= acceptes.length;
    if (cette !== lecture) return false;
    photos.push(...lues.flatMap((photo) => photo ?? []).slice(0, max - photos.length));
    afficher();
    // Shows the new photo. Otherwise people believe that it is missing, and take it again.
    galerie.lastElementChild?.scrollIntoView({ block: "nearest" });
    return !lues.includes(null);
  }

  afficher();
  retenirValeur(temoin);
  return {
    noeuds: [
      temoin,
      camera,
      fichiers,
      el("div", "photos-sources", prendre, choisir),
      erreur,
      compteur,
      galerie,
    ],
    choisir,
    afficher,
    signaler,
    quandLues: (action) => lecture.quandLues(action),
    vider: () => {
      lecture = nouvelleLecture();
      photos.length = 0;
      signaler(null);
      afficher();
    },
  };
}
