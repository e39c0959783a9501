import { montant } from "../../../../commun/argent.ts";
import type { Catalogue } from "../../../../commun/espaces/catalogue.ts";
import type { ContexteProfilClient } from "../../../../commun/espaces/contexte.ts";
import { initiales } from "../../../../commun/noms.ts";
import { milliers } from "../../../../commun/typographie.ts";
import type { SyntheseProfil } from "../../../../voyageur/profil-client/publie.ts";
import type { DonneesClient } from "../../demo-client/publie.ts";
import { application } from "../application.ts";
import { champProfil } from "../champs.ts";
import { reservationsCompte } from "../compte.ts";
import { preparer, synthetiser } from "../figures.ts";
import { dateLongue } from "../formats.ts";
import { jeuClient } from "../jeu.ts";
import type { DonneesCalculees, HotelFrequente, SyntheseClient } from "../publie.ts";
import { hotelsFrequentes } from "./hotels.ts";
import { page } from "./page.ts";

/** The traveller, their figures over all their stays, and their hotels. */
export interface Profil {
  C: DonneesClient;
  nom: string;
  /** A real account has a telephone number, an e-mail address, or both. */
  telephone: string;
  email: string;
  figures: SyntheseClient;
  hotels: HotelFrequente[];
}

function lire(D: Catalogue, C: DonneesCalculees): Profil {
  const { sourceNom, sourceTelephone } = C.profil;
  const figures = synthetiser(C, "tout");
  return {
    C,
    nom: champProfil(D, sourceNom),
    telephone: champProfil(D, sourceTelephone),
    email: champProfil(D, { module: "client/profil", champ: "E-mail" }),
    figures,
    hotels: hotelsFrequentes(C),
  };
}

/** Turns a `Profil` into the texts and numbers that the traveller's application shows on its own profile page. */
function synthese({ C, nom, telephone, email, figures, hotels }: Profil): SyntheseProfil {
  const { palier, solde, suivant, restant, progression } = figures.fidelite;
  return {
    nom,
    initiales: initiales(nom),
    telephone,
    email,
    identifiant: C.profil.identifiant,
    inscription: dateLongue(C.profil.inscription),
    statut: C.profil.statutCompte,
    derniereVisite: figures.derniereVisite ? dateLongue(figures.derniereVisite) : "Aucune pour le moment",
    niveau: palier.nom,
    points: milliers(solde),
    terminees: figures.termineesTout.length,
    suivant: suivant?.nom ?? null,
    restant: restant === null ? 0 : milliers(restant),
    progression,
    reservations: figures.totalReservations,
    hotels: hotels.length,
    hotelsListe: hotels.map((hotel) => ({
      nom: hotel.nom,
      commune: hotel.commune,
      occupations: hotel.occupations,
      montant: montant(hotel.montant),
    })),
  };
}

export function construireProfil(ctx: ContexteProfilClient): HTMLElement {
  const C = jeuClient();
  const profil = lire(ctx.D, preparer(C));
  if (profil.hotels.some(({ commune }) => !commune)) {
    throw new Error("Tableau client : commune d’hôtel absente");
  }
  const compte = application("QUORVEL_PROFIL_CLIENT");
  if (!compte) return page(ctx, profil);
  const chiffree = reservationsCompte(C)?.then((recues) => recues && synthese(lire(ctx.D, recues)));
  return compte.construire(ctx, synthese(profil), chiffree);
}
