import { outilsPresents } from "../../../commun/coque.ts";
import { fondImage, imageRecue } from "../../../commun/images.ts";
import { objet } from "../../../commun/lecture.ts";
import { initiales } from "../../../commun/noms.ts";
import { insister } from "../../../commun/reprise.ts";
import type { CompteClient } from "../../../commun/serveur/compte.ts";
import { CLE_PHOTO, ecrire, lire } from "../../../commun/stockage.ts";

/** Avatars that show the photo. The top bar's avatar is left as it is when it shows the emblem. */
const SELECTEURS = ".qc-avatar, .a-avatar, .tb-profil-avatar, #barre-avatar.initiales";

export const get = (): string => imageRecue(lire(CLE_PHOTO));

/** Photo shown by each avatar. An avatar that is already right isn't painted again. */
const peints = new WeakMap<HTMLElement, string>();

/** Shows the photo on an avatar. If `photo` is empty, shows the initials again. */
export function peindre(avatar: HTMLElement, photo: string): void {
  const peint = avatar.classList.contains("avec-photo");
  if (photo ? peint && peints.get(avatar) === photo : !peint) return;
  avatar.style.backgroundImage = fondImage(photo);
  avatar.classList.toggle("avec-photo", Boolean(photo));
  peints.set(avatar, photo);
}

export function appliquer(racine: ParentNode = document): void {
  const photo = get();
  for (const avatar of racine.querySelectorAll<HTMLElement>(SELECTEURS)) peindre(avatar, photo);
}

/** Gives every avatar shown the initials of a new name. */
export function nommer(nom: string): void {
  for (const avatar of document.querySelectorAll(SELECTEURS)) avatar.textContent = initiales(nom);
}

let apresChangement = () => {};

/** Sets what runs when the photo has changed: the page "Mon profil" paints its own avatar. */
export function surPhoto(suite: () => void): void {
  apresChangement = suite;
}

export function set(photo: string): void {
  ecrire(CLE_PHOTO, imageRecue(photo) || null);
  appliquer();
  apresChangement();
}

export function synchroniser(compte?: CompteClient | null): void {
  const outils = outilsPresents();
  if (!outils || !compte) return;
  if (!compte.photo) {
    set("");
    return;
  }
  // Stop asking when the session ends: the photo must not be stored for the next traveller.
  void insister("clients/moi/fichiers/photo", outils.connecte).then((reponse) => {
    // If the server has refused, keep the stored photo.
    if (reponse?.success) set(imageRecue(objet(reponse.data).image));
  });
}

/** Shows the photo on avatars that are added to the page later. */
export function surveiller(): void {
  appliquer();
  new MutationObserver((changements) => {
    if (changements.some(({ addedNodes }) => addedNodes.length > 0) && lire(CLE_PHOTO)) appliquer();
  }).observe(document.body, { childList: true, subtree: true });
}
