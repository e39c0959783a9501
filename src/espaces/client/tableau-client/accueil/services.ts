import { montant } from "../../../../commun/argent.ts";
import { pourVoyageur } from "../../../../commun/configuration.ts";
import type { CarteIndicateur, Composants } from "../../../../commun/espaces/composants.ts";
import { selonReponse } from "../../../../commun/selon.ts";
import { NON_DISPONIBLE } from "../../../../commun/textes.ts";
import { compte } from "../../../../commun/typographie.ts";
import { repasCompte } from "../compte.ts";
import { sansChiffre } from "../elements.ts";
import { type Repas, repasSejour, type ServicesSejour, servicesClient } from "../services.ts";
import type { VueAccueil } from "../vue.ts";
import { acces } from "./acces.ts";

const COMMANDES = { libelle: "Commandes au restaurant", icone: "cuisine" } as const;
const RECLAMATIONS = { libelle: "Réclamations", icone: "question" } as const;

const carteCommandes = ({ nombre, total, enCours }: Repas): CarteIndicateur => ({
  ...COMMANDES,
  valeur: nombre,
  sous: nombre > 0 ? `${montant(total)} · ${enCours} en cours` : "Aucune commande",
});

const carteReclamations = ({ reclamations, nouvelles }: ServicesSejour): CarteIndicateur => ({
  ...RECLAMATIONS,
  valeur: reclamations.length,
  ...(nouvelles > 0 && { etat: "avert" }),
  sous: reclamations.length > 0 ? compte(nouvelles, "nouvelle") : "Aucune réclamation",
});

function preferences(UI: Composants, repas: Repas | null): HTMLElement {
  const plats = repas?.plats ?? [];
  const panneau = UI.panneau(
    {
      titre: "Préférences alimentaires",
      icone: "graphique",
      ...(repas && { note: compte(plats.length, "article") }),
    },
    [
      plats.length > 0
        ? UI.barres(
            plats.map((plat) => ({ ...plat, serie: 2 })),
            {
              titre: pourVoyageur() ? "Quantité par article" : "Montant total par article",
              detaillees: true,
            },
          )
        : UI.indisponible(repas ? "Aucune commande au restaurant." : NON_DISPONIBLE),
      pourVoyageur()
        ? null
        : UI.note(
            "Montant total par article commandé (application et restaurant) pendant le séjour en cours.",
          ),
    ],
  );
  panneau.id = "client-preferences-alimentaires";
  return panneau;
}

/** Home page section on the services of a stay: restaurant orders and claims. */
export function services(vue: VueAccueil, ouvrirSection: (id: string) => void): HTMLElement[] {
  const { C, ctx } = vue;
  const { UI } = ctx;
  const sejour = servicesClient(C, ctx.D);
  const selonRepas = selonReponse(repasSejour(sejour), repasCompte());

  const cartes = selonRepas((repas) => {
    const grille = UI.kpis([
      repas ? carteCommandes(repas) : sansChiffre(COMMANDES),
      // The server lists claims one stay at a time: their total isn't known.
      pourVoyageur()
        ? { ...sansChiffre(RECLAMATIONS), sous: "Dans chaque réservation" }
        : carteReclamations(sejour),
    ]);
    grille.id = "client-services-kpis";
    return grille;
  });

  const tuiles = acces(
    vue,
    [
      { libelle: "Commander au restaurant", lien: "#/e/client/restaurant", icone: "cuisine" },
      { libelle: "Mes commandes au restaurant", section: "restaurant", icone: "liste" },
      { libelle: "Faire une réclamation", lien: "#/e/client/reclamation", icone: "question" },
      { libelle: "Mes réclamations", section: "reclamations", icone: "liste" },
    ],
    ouvrirSection,
  );
  tuiles.id = "client-services-acces";

  return [
    UI.sectionTitre("Services du séjour", "cuisine"),
    cartes,
    tuiles,
    selonRepas((repas) => preferences(UI, repas)),
  ];
}
