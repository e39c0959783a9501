import { outils } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { surServeur } from "../../../commun/images.ts";
import type { PhotoEtablissement } from "../../../commun/serveur/fiche.ts";
import { ic } from "../dessin/icones.ts";

const GLISSE = 40;

function commande(classe: string, texte: string, libelle: string, action: () => void): HTMLButtonElement {
  const element = bouton(texte, classe, action);
  element.setAttribute("aria-label", libelle);
  return element;
}

function legende(photo: PhotoEtablissement): string {
  return [photo.legende || photo.titre, photo.credit && `© ${photo.credit}`].filter(Boolean).join(" — ");
}

/** Calls `action` at the end of a one-finger swipe, with its horizontal distance. */
function surGlisse(zone: HTMLElement, action: (distance: number) => void): void {
  let depart: number | null = null;
  zone.addEventListener(
    "touchstart",
    ({ touches }) => {
      // Two fingers zoom, and don't count as a swipe.
      depart = touches.length === 1 ? (touches[0]?.clientX ?? null) : null;
    },
    { passive: true },
  );
  zone.addEventListener("touchend", ({ changedTouches }) => {
    const arrivee = changedTouches[0]?.clientX;
    if (depart !== null && arrivee !== undefined) action(arrivee - depart);
    depart = null;
  });
}

/** Opens the full-screen gallery on the photo at `depart`. */
export function visionneuse(photos: readonly PhotoEtablissement[], depart = 0): void {
  if (photos.length === 0) return;
  let position = 0;

  const dialogue = el("div", photos.length > 1 ? "qp-visionneuse" : "qp-visionneuse seule");
  const titre = el("h2", "masque-visuel", "Galerie photos");
  const compteur = el("div", "qp-visionneuse-compteur");
  compteur.setAttribute("aria-live", "polite");
  const image = el("img", "qp-visionneuse-photo");
  const texte = el("p", "qp-visionneuse-legende");
  const bande = el("div", "qp-visionneuse-vignettes");
  const vignettes = photos.map((photo, rang) => {
    const vignette = commande("qp-vignette", "", `Photo ${rang + 1}`, () => montrer(rang));
    const apercu = el("img");
    apercu.alt = "";
    apercu.loading = "lazy";
    apercu.src = surServeur(photo.miniature || photo.url);
    vignette.append(apercu);
    return vignette;
  });
  bande.append(...vignettes);

  const montrer = (rang: number) => {
    position = ((rang % photos.length) + photos.length) % photos.length;
    const photo = photos[position];
    if (!photo) return;
    const petite = surServeur(photo.miniature || photo.url);
    const grande = surServeur(photo.grande || photo.url);
    image.src = petite;
    image.alt = photo.legende || photo.titre;
    if (grande !== petite) {
      const chargee = new Image();
      chargee.addEventListener("load", () => {
        if (photos[position] === photo) image.src = grande;
      });
      chargee.src = grande;
    }
    texte.textContent = legende(photo);
    compteur.textContent = `${position + 1} / ${photos.length}`;
    vignettes.forEach((vignette, place) => {
      vignette.classList.toggle("actif", place === position);
    });
    vignettes[position]?.scrollIntoView({ inline: "center", block: "nearest" });
  };

  const gestes: Readonly<Record<string, () => void>> = {
    ArrowLeft: () => montrer(position - 1),
    ArrowRight: () => montrer(position + 1),
  };
  surGlisse(image, (distance) => {
    if (Math.abs(distance) > GLISSE) montrer(position - Math.sign(distance));
  });
  const croix = commande("qp-visionneuse-fermer", "", "Fermer", () => fermer());
  croix.append(ic("croix", 22));
  dialogue.append(
    titre,
    croix,
    compteur,
    commande("qp-visionneuse-fleche avant", "‹", "Photo précédente", () => montrer(position - 1)),
    image,
    commande("qp-visionneuse-fleche apres", "›", "Photo suivante", () => montrer(position + 1)),
    texte,
    bande,
  );
  document.documentElement.classList.add("qp-sans-defilement");
  const fermer = outils().ouvrirModale(el("div"), dialogue, titre, {
    surFermeture: () => document.documentElement.classList.remove("qp-sans-defilement"),
    surTouche: (evenement) => {
      const geste = gestes[evenement.key];
      if (!geste) return;
      // The page under the gallery must not react to the arrow keys.
      evenement.stopPropagation();
      geste();
    },
  });
  montrer(depart);
}
