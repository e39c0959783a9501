import { compte, milliers } from "../../../../commun/typographie.ts";
import type { Equipement, Intervention, Localisation } from "../../demo-technicien/publie.ts";

/** A value as text, without the spaces around it. */
export const texte = (valeur: unknown): string =>
  valeur === null || valeur === undefined ? "" : String(valeur).trim();

/** "10 000 000", with plain spaces. */
export const nombre = (n: number): string => milliers(n, " ");

export const fcfa = (n: number): string => `${nombre(n)} FCFA`;

type Lieu = Pick<Intervention, "chambre" | "endroit">;

export const lieuDe = ({ chambre, endroit }: Lieu): string =>
  chambre ? `Chambre ${chambre}` : endroit || "Lieu non précisé";

/** `lieuDe` without its capital, for the middle of a sentence. */
export const lieuMin = ({ chambre, endroit }: Lieu): string =>
  chambre ? `chambre ${chambre}` : endroit || "lieu non précisé";

export const libelleLoc = ({ type, valeur }: Localisation): string =>
  type === "Chambre" ? `Chambre ${valeur}` : valeur;

export const libelleEquipement = (equipement: Equipement | null | undefined): string =>
  equipement ? [equipement.ref, equipement.nom, libelleLoc(equipement.localisation)].join(" · ") : "";

/** A draft in one line, for the lists of drafts. */
export const libelleBrouillon = (brouillon: Intervention): string =>
  [
    brouillon.type ?? "Type à préciser",
    brouillon.chambre || brouillon.endroit ? lieuDe(brouillon) : "lieu à préciser",
    compte(brouillon.demande.photos.length, "photo"),
  ].join(" · ");
