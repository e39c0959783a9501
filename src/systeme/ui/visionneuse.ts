import { bouton, el } from "../../commun/elements.ts";
import { ouvrirModale } from "../../commun/modale.ts";
import { deverrouiller, verrouiller } from "./defilement/verrous.ts";

const GROUPES = ".technicien-devis-galerie, .technicien-carrousel, .consultation-image";
const VERROU = "visionneuse";
/** Shortest swipe that changes the photo, in pixels. */
const GLISSE = 40;

let fermerOuverte: (() => void) | null = null;

export function agrandissable(cible: EventTarget | null): cible is HTMLImageElement {
  return cible instanceof HTMLImageElement && cible.closest(GROUPES) !== null;
}

export function marquerPhoto(photo: HTMLImageElement): void {
  if (photo.dataset.agrandir) return;
  photo.dataset.agrandir = "1";
  photo.tabIndex = 0;
  photo.setAttribute("role", "button");
  photo.setAttribute("aria-label", `Agrandir : ${photo.alt || "photo"}`);
}

export function fermerVisionneuse(): boolean {
  if (!fermerOuverte) return false;
  fermerOuverte();
  return true;
}

function commande(signe: string, classe: string, lu: string, action: () => void): HTMLButtonElement {
  const element = bouton(signe, classe, action);
  element.setAttribute("aria-label", lu);
  return element;
}

export function ouvrirVisionneuse(photo: HTMLImageElement): void {
  fermerVisionneuse();
  const groupe = photo.closest(GROUPES);
  const photos = groupe ? Array.from(groupe.querySelectorAll("img")) : [photo];
  const plusieurs = photos.length > 1;
  let position = Math.max(0, photos.indexOf(photo));

  const grande = el("img", "visionneuse-image");
  const cadre = el("div", "visionneuse-cadre", grande);
  const numero = el("p", "visionneuse-num");
  numero.id = "visionneuse-num";
  const legende = el("p", "visionneuse-legende");
  const montrer = (voulue: number) => {
    position = (voulue + photos.length) % photos.length;
    const montree = photos[position] ?? photo;
    grande.src = montree.src;
    grande.alt = montree.alt;
    numero.textContent = `Photo ${position + 1} sur ${photos.length}`;
    legende.textContent = montree.alt;
  };
  const precedente = () => montrer(position - 1);
  const suivante = () => montrer(position + 1);
  montrer(position);
  if (plusieurs) glisser(cadre, precedente, suivante);

  const boite = el(
    "div",
    "visionneuse-boite",
    commande("×", "visionneuse-fermer", "Fermer la photo", fermerVisionneuse),
    cadre,
    plusieurs ? commande("‹", "visionneuse-nav visionneuse-prec", "Photo précédente", precedente) : null,
    plusieurs ? commande("›", "visionneuse-nav visionneuse-suiv", "Photo suivante", suivante) : null,
    el("div", "visionneuse-bas", numero, legende),
  );
  cadre.addEventListener("click", ({ target }) => {
    if (target === cadre) fermerVisionneuse();
  });
  fermerOuverte = ouvrirModale(el("div", "visionneuse-voile"), boite, numero, {
    retour: photo,
    surTouche: (evenement) => {
      const aller = { ArrowLeft: precedente, ArrowRight: suivante }[evenement.key];
      if (!aller || !plusieurs) return;
      evenement.preventDefault();
      aller();
    },
    surFermeture: () => {
      fermerOuverte = null;
      deverrouiller(VERROU);
    },
  });
  verrouiller(VERROU);
}

/** A swipe with one finger changes the photo; two fingers are left to the browser's zoom. */
function glisser(cadre: HTMLElement, precedente: () => void, suivante: () => void): void {
  let depart: number | null = null;
  cadre.addEventListener(
    "touchstart",
    ({ touches }) => {
      depart = touches.length === 1 ? (touches[0]?.clientX ?? null) : null;
    },
    { passive: true },
  );
  cadre.addEventListener("touchend", ({ changedTouches }) => {
    const arrivee = changedTouches[0]?.clientX;
    if (depart === null || arrivee === undefined) return;
    if (depart - arrivee > GLISSE) suivante();
    if (arrivee - depart > GLISSE) precedente();
    depart = null;
  });
}

/** Opens any photo of a gallery on a tap, Enter or Space, even one that was added later. */
export function ecouterPhotos(): void {
  document.addEventListener("click", (evenement) => {
    if (!agrandissable(evenement.target)) return;
    evenement.preventDefault();
    ouvrirVisionneuse(evenement.target);
  });
  document.addEventListener("keydown", (evenement) => {
    if (!agrandissable(evenement.target) || (evenement.key !== "Enter" && evenement.key !== " ")) return;
    evenement.preventDefault();
    ouvrirVisionneuse(evenement.target);
  });
}
