import type { Equipement, Intervention, Localisation } from "../../demo-technicien/publie.ts";

/** What was typed, without the spaces around it. */
export const texte = (valeur: unknown): string =>
  valeur === null || valeur === undefined ? "" : String(valeur).trim();

/** "10 000 000", with plain spaces. */
export const nombre = (n: number): string => String(n).replace(/\B(?=(\d{3})+$)/g, " ");

export const fcfa = (n: number): string => `${nombre(n)} FCFA`;

/** "1 photo", "2 photos" */
export const nombreMots = (n: number, mot: string): string => `${n} ${mot}${n > 1 ? "s" : ""}`;

type Lieu = Pick<Intervention, "chambre" | "endroit">;

export const lieuDe = ({ chambre, endroit }: Lieu): string =>
  chambre ? `Chambre ${chambre}` : endroit || "Lieu non précisé";

/** The same within a sentence. */
export const lieuMin = ({ chambre, endroit }: Lieu): string =>
  chambre ? `chambre ${chambre}` : endroit || "lieu non précisé";

export const libelleLoc = ({ type, valeur }: Localisation): string =>
  type === "Chambre" ? `Chambre ${valeur}` : valeur;

export const libelleEquipement = (equipement: Equipement | null | undefined): string =>
  equipement ? [equipement.ref, equipement.nom, libelleLoc(equipement.localisation)].join(" · ") : "";

/** In lower case and without accents, to be searched. */
export const sansAccent = (valeur: string): string =>
  valeur.normalize("NFD").replace(/\p{M}/gu, "").toLowerCase();

/** A draft, as its list shows it. */
export const libelleBrouillon = (brouillon: Intervention): string =>
  [
    brouillon.type ?? "Type à préciser",
    brouillon.chambre || brouillon.endroit ? lieuDe(brouillon) : "lieu à préciser",
    nombreMots(brouillon.demande.photos.length, "photo"),
  ].join(" · ");
