import { bouton, el } from "../elements.ts";
import { dessinerIcone } from "../icone.ts";
import { illisible, lirePhoto, type PhotoJointe, refusPhoto } from "../photos.ts";
import { image as traceImage, photo as tracePhoto } from "../traces.ts";
import { compte } from "../typographie.ts";
import { alerteErreur, champTemoin, retenirValeur } from "./champ.ts";
import { choixImages } from "./fichier.ts";

export interface OptionsPhotos {
  /** The form's own list, changed in place. */
  photos: PhotoJointe[];
  max: number;
  /** The identifier of a part of the zone: "prendre", "choisir", "galerie"… */
  id: (partie: string) => string;
  /** What the photos show, as it follows "Photo 2": "de la panne". */
  sujet: string;
  /** What follows the count of photos. */
  suite?: string;
  /** In place of the usual reasons. */
  refuser?: (fichier: File) => string | null;
  /** Written under each photo. */
  legende?: (photo: PhotoJointe) => string;
  /** What the button that removes a photo shows. */
  retirer?: () => Node | string;
}

export interface ZonePhotos {
  /** To put into the form, in this order. */
  noeuds: readonly HTMLElement[];
  /** "Choisir dans la galerie". */
  choisir: HTMLButtonElement;
  /** Draws the list again. */
  afficher: () => void;
  /** Shows why the photos are refused, or clears it. */
  signaler: (erreur: string | null | undefined) => void;
  /** Runs the action once every chosen file is read: at once when none is being read, and only the last one asked. */
  quandLues: (action: () => void) => void;
  /** Starts again without a photo; what is still being read is dropped. */
  vider: () => void;
}

interface Lecture {
  /** Choices whose files are being read, and how many photos they will give. */
  enCours: number;
  attendues: number;
  /** Why files were left out. */
  refus: string[];
  /** Waits for all of them. */
  apres?: () => void;
}

const nouvelleLecture = (): Lecture => ({ enCours: 0, attendues: 0, refus: [] });

/** Takes photos from the camera or the gallery into a form. They stay on the phone. */
export function zonePhotos(options: OptionsPhotos): ZonePhotos {
  const { photos, max, id, sujet, suite = "", refuser = refusPhoto, legende } = options;
  let lecture = nouvelleLecture();

  const camera = choixImages(id("camera"), (choisis) => void ajouter(choisis), true);
  const fichiers = choixImages(id("galerie-fichiers"), (choisis) => void ajouter(choisis));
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
  const galerie = el("div", "photos-galerie technicien-devis-galerie");
  galerie.id = id("galerie");

  const vignette = (photo: PhotoJointe, rang: number) => {
    const image = el("img");
    image.src = photo.donnees;
    image.alt = `Photo ${rang + 1} ${sujet} : ${photo.nom}`;
    const retirer = bouton("", "photos-retirer", () => {
      photos.splice(photos.indexOf(photo), 1);
      // There is room again for what was refused.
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

  async function ajouter(choisis: readonly File[]): Promise<void> {
    const cette = lecture;
    // What was said of files still being read stays beside what these ones bring.
    if (cette.enCours === 0) cette.refus = [];
    const acceptes: File[] = [];
    for (const fichier of choisis) {
      const prises = photos.length + cette.attendues + acceptes.length;
      const raison = refuser(fichier) ?? (prises >= max ? `${fichier.name} : ${max} photos au plus.` : null);
      if (raison) cette.refus.push(raison);
      else acceptes.push(fichier);
    }
    signaler(cette.refus.join(" "));
    if (acceptes.length === 0) return;

    cette.enCours++;
    cette.attendues += acceptes.length;
    const lues = await Promise.all(
      acceptes.map((fichier) =>
        lirePhoto(fichier).catch(() => {
          cette.refus.push(illisible(fichier.name));
          if (cette === lecture) signaler(cette.refus.join(" "));
          return null;
        }),
      ),
    );
    cette.enCours--;
    cette.attendues -= acceptes.length;
    if (cette !== lecture) return;
    photos.push(...lues.flatMap((photo) => photo ?? []).slice(0, max - photos.length));
    afficher();
    // Out of sight, the photo just taken would be taken again.
    galerie.lastElementChild?.scrollIntoView({ block: "nearest" });
    if (cette.enCours > 0 || !cette.apres) return;
    const { apres } = cette;
    delete cette.apres;
    // The form may have been left meanwhile.
    if (galerie.isConnected) apres();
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
    quandLues: (action) => {
      if (lecture.enCours > 0) lecture.apres = action;
      else action();
    },
    vider: () => {
      lecture = nouvelleLecture();
      photos.length = 0;
      signaler(null);
      afficher();
    },
  };
}
