import { heureMinutes } from "../../../../commun/dates.ts";
import type { Catalogue } from "../../../../commun/espaces/catalogue.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Acteur } from "../../../../commun/espaces/droits.ts";
import { prochaineRef } from "../../../../commun/espaces/references.ts";
import type { ResultatAction } from "../../../../commun/espaces/resultat.ts";
import type { LignePanier } from "../../../../commun/restaurant/panier.ts";
import type { DonneesCuisine } from "../../../cuisine/demo-cuisine/publie.ts";
import type { PlatCuisine } from "../restaurant/carte.ts";
import type { ModeService } from "../restaurant/modes.ts";
import { fileCuisine, type ServicesSejour } from "../services.ts";

/** What the traveller orders, and how the order is served. */
export interface SaisieCommande {
  lignes: readonly LignePanier<PlatCuisine>[];
  mode: ModeService;
  /** Table number. It counts only for an order served at a table. */
  table: string;
}

/** Adds an order to the kitchen's lists. Returns its reference. */
export function enregistrerCommande(
  D: Catalogue,
  { commandes }: DonneesCuisine,
  { lignes, mode, table }: SaisieCommande,
  sejour: ServicesSejour["sejour"],
  acteur: Acteur,
): ResultatAction<{ ref: string }> {
  const droit = controlerDroit(acteur, "client.commander-restaurant");
  if (!droit.ok) return droit;
  const lieu = mode.lieu(table);
  const ref = prochaineRef(commandes, "DEMO-C-");
  commandes.push({
    ref,
    heure: heureMinutes(new Date()),
    lieu,
    lignes: lignes.map(({ plat, quantite }) => [plat.id, quantite]),
    etat: "En attente",
    origine: "Client",
    sejour: (mode.code === "Chambre" && sejour?.ref) || null,
  });
  fileCuisine(D)?.push({
    ref: `${lieu.type === "Directe" ? lieu.mode : `${lieu.type} ${lieu.numero}`} · ${ref}`,
    plats: lignes.map(({ plat, quantite }) => `${plat.nom} ×${quantite}`),
    etat: "EN_ATTENTE",
  });
  return { ok: true, ref };
}
