import { el } from "../../../commun/elements.ts";
import type { ContexteFichesClients, ContexteReception, Fenetre } from "../../../commun/espaces/contexte.ts";
import { icone } from "../../../commun/icones-metier.ts";
import type { Composants } from "../../composants/publie.ts";
import { motifReserve, roleActeur } from "../cadre/acces.ts";
import { catalogue, etat } from "../etat.ts";
import { confirmerPuisInformer } from "../fenetres/confirmation.ts";
import { boiteDialogue, fermerSiOuvert, informer, ouvrir } from "../fenetres/dialogue.ts";
import { consulter } from "../fenetres/fiche.ts";
import { ECRANS } from "../inscriptions.ts";

/** The widgets; a screen made of them can't do without. */
export function composants(): Composants {
  const { QUORVEL_UI } = window;
  if (!QUORVEL_UI) throw new Error("composants absents");
  return QUORVEL_UI;
}

export const base = () => ({ D: catalogue(), UI: composants() });

export const fenetre: Fenetre = (titre, contenu, boutons = [{ texte: "Fermer" }]) =>
  ouvrir(boiteDialogue("consultation", titre, contenu, boutons));

/** Why actions are disabled, during a read-only visit. */
export const motifConsultation = (): string | null => (etat.consultationCourante ? motifReserve() : null);

export const contexteReception = (bloc: string | null = null): ContexteReception => ({
  ...base(),
  icone,
  consulter,
  confirmer: confirmerPuisInformer,
  bloc,
  consultation: motifConsultation(),
  scannerQr: etat.consultationCourante ? null : () => ECRANS.rechercheArriveeR?.("qr"),
});

export const contexteClients = (): ContexteFichesClients => ({
  el,
  acteur: roleActeur(),
  consultation: motifConsultation(),
  fenetre,
  fermer: fermerSiOuvert,
  informer,
});
