import { el } from "../../../../../commun/elements.ts";
import type { TypeAnomalie } from "../../../../../commun/espaces/entretien.ts";
import * as traces from "../../../../../commun/traces.ts";
import type { Intervention } from "../../../demo-technicien/publie.ts";
import { donnees, equipement } from "../../modele/registre.ts";
import { lieuMin, texte } from "../../modele/textes.ts";

const PICTOGRAMMES: Readonly<Record<TypeAnomalie, string>> = {
  Plomberie: traces.eau_chaud,
  Électricité: traces.eclair,
  Climatisation: traces.clim,
  Équipement: traces.tv,
  Mobilier: traces.meuble,
  Propreté: traces.menage,
  Autre: traces.formulaire,
};

interface Lettres {
  taille: number;
  /** Greatest width of the name: the letters of a longer name are squeezed. */
  largeur: number;
  /** How far the icon moves up to make room for the name. */
  remonte: number;
}

const GRANDE: Lettres = { taille: 17, largeur: 140, remonte: 0 };
/** In lists, the picture is smaller: bigger letters keep its name readable. */
const PETITE: Lettres = { taille: 25, largeur: 148, remonte: 14 };

/** An SVG shown as an image can't use the page's fonts, only the phone's. */
const POLICE = { famille: "sans-serif", graisse: 600 };

let regle: CanvasRenderingContext2D | null = null;

function mesurer(nom: string, taille: number): number {
  regle ??= document.createElement("canvas").getContext("2d");
  if (!regle) return Number.POSITIVE_INFINITY;
  regle.font = `${POLICE.graisse} ${taille}px ${POLICE.famille}`;
  return regle.measureText(nom).width;
}

function dessin(trace: string, nom: string, { taille, largeur, remonte }: Lettres): string {
  const serre = mesurer(nom, taille) > largeur ? ` textLength="${largeur}"` : "";
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" width="160" height="160" viewBox="0 0 160 160">' +
    '<defs><linearGradient id="f" x2="0" y2="1"><stop stop-color="#e6f3ec"/><stop offset="1" stop-color="#b6dccf"/></linearGradient></defs>' +
    '<rect width="160" height="160" rx="26" fill="url(#f)"/>' +
    `<path transform="translate(48 ${30 - remonte}) scale(2.667)" d="${trace}" fill="none" stroke="#0d4a43" stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round"/>` +
    `<text x="80" y="126" text-anchor="middle" font-family="${POLICE.famille}" font-size="${taille}" font-weight="${POLICE.graisse}" fill="#0d4a43"${serre} lengthAdjust="spacingAndGlyphs">${nom}</text></svg>`
  );
}

/** The first photo of the fault. Without a photo, a drawing with the name of the equipment or the type of fault. */
function illustration(i: Intervention, petite: boolean): { src: string; alt: string } {
  const [photo] = i.demande.photos;
  const lieu = lieuMin(i);
  if (photo) return { src: photo.donnees, alt: `Photo de la panne : ${photo.nom}, ${lieu}` };
  const objet = equipement(donnees(), i.equipement)?.nom ?? texte(i.type);
  const trace = PICTOGRAMMES[i.type ?? "Autre"];
  const nom = objet.replace(/[<>&"]/g, "").slice(0, 22);
  return {
    src: `data:image/svg+xml;charset=utf-8,${encodeURIComponent(dessin(trace, nom, petite ? PETITE : GRANDE))}`,
    alt: `Illustration : ${objet} (${texte(i.type).toLowerCase()}), ${lieu}`,
  };
}

/** A repair's picture. `decorative` is for lists: bigger letters, and hidden from screen readers. */
export function image(i: Intervention, decorative = false): HTMLImageElement {
  const { src, alt } = illustration(i, decorative);
  const element = el("img", "technicien-image");
  element.src = src;
  element.alt = decorative ? "" : alt;
  return element;
}
