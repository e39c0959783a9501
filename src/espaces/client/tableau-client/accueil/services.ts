import { montant } from "../../../../commun/argent.ts";
import { compte } from "../../../../commun/typographie.ts";
import { preferencesAlimentaires, servicesClient } from "../services.ts";
import type { VueAccueil } from "../vue.ts";
import { acces } from "./acces.ts";

/** What the traveller asks for during the stay: meals, and claims. */
export function services(vue: VueAccueil, ouvrirSection: (id: string) => void): HTMLElement[] {
  const { C, ctx } = vue;
  const { UI } = ctx;
  const { commandes, totalCommandes, enCours, reclamations, nouvelles } = servicesClient(C, ctx.D);

  const cartes = UI.kpis([
    {
      libelle: "Commandes au restaurant",
      valeur: commandes.length,
      icone: "cuisine",
      sous: commandes.length > 0 ? `${montant(totalCommandes)} · ${enCours} en cours` : "Aucune commande",
    },
    {
      libelle: "Réclamations",
      valeur: reclamations.length,
      icone: "question",
      ...(nouvelles > 0 && { etat: "avert" }),
      sous: reclamations.length > 0 ? compte(nouvelles, "nouvelle") : "Aucune réclamation",
    },
  ]);
  cartes.id = "client-services-kpis";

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

  const plats = preferencesAlimentaires(commandes);
  const preferences = UI.panneau(
    { titre: "Préférences alimentaires", icone: "graphique", note: compte(plats.length, "article") },
    [
      plats.length > 0
        ? UI.barres(
            plats.map(({ libelle, montant: total, quantite }) => ({
              libelle,
              valeur: total,
              texte: `${montant(total)} · × ${quantite}`,
              serie: 2,
            })),
            { titre: "Montant total par article", detaillees: true },
          )
        : UI.indisponible("Aucune commande au restaurant."),
      UI.note("Montant total par article commandé (application et restaurant) pendant le séjour en cours."),
    ],
  );
  preferences.id = "client-preferences-alimentaires";
  return [UI.sectionTitre("Services du séjour", "cuisine"), cartes, tuiles, preferences];
}
