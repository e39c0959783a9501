import type { Module } from "../../commun/espaces/catalogue.ts";
import type { Traitement } from "../../commun/espaces/ravitaillement.ts";
import type { Reservation } from "../../espaces/reception/demo-reception/publie.ts";
import type { ResultatDecision } from "../../espaces/reception/tableau-reception/modele/decision.ts";
import type { ModuleFormulaire } from "./formulaires/champs.ts";
import type { EtapeFormulaire, NavigationEtapes } from "./formulaires/etapes.ts";

/** A form that a space presents in its own way. */
export interface ParcoursDedie {
  etapes: EtapeFormulaire[];
  /** Heads the summary. */
  resume: HTMLElement;
  relier(navigation: NavigationEtapes): void;
}

/**
 * The screens of the spaces that stand in this script. `inscrits.ts` registers them; one that isn’t behaves like a
 * script that is missing.
 */
export const ECRANS: {
  presenterRechercheSejour?: (
    module: ModuleFormulaire,
    bloc: HTMLElement,
    formulaire: HTMLFormElement,
  ) => ParcoursDedie | undefined;
  /** The search of a client who arrives, by QR code or by reference. */
  rechercheArriveeR?: (mode: "qr" | "ref", reference?: string) => void;
  outilsArriveeR?: () => HTMLElement;
  tableauReservationsR?: () => HTMLElement;
  ficheReservationR?: (reservation: Reservation) => void;
  accueilGerant?: () => HTMLElement;
  afficherResultatResaG?: (resultat: ResultatDecision) => void;
  ouvrirReclamationsGerant?: () => void;
  rendreCuisine?: (module: Extract<Module, { type: "cuisine" }>, bloc: HTMLElement) => void;
  ouvrirStockGerant?: () => void;
  traiterDemandeStock?: (demande: { ref: string }, etape: Traitement) => void;
} = {};
