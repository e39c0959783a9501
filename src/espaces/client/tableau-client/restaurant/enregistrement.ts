import { heureMinutes } from "../../../../commun/dates.ts";
import type { ContexteServicesClient } from "../../../../commun/espaces/contexte.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import { prochaineRef } from "../../../../commun/espaces/references.ts";
import type { LignePanier } from "../../../../commun/restaurant/panier.ts";
import type { DonneesCuisine } from "../../../cuisine/demo-cuisine/publie.ts";
import { fileCuisine, type ServicesSejour } from "../services.ts";
import type { PlatCuisine } from "./carte.ts";
import type { ModeService } from "./modes.ts";

/** Adds an order to the kitchen's screens. Returns its reference; null: a window says why it was refused. */
export function enregistrerCommande(
  { D, acteur, informer }: ContexteServicesClient,
  { commandes }: DonneesCuisine,
  lignes: readonly LignePanier<PlatCuisine>[],
  mode: ModeService,
  table: string,
  sejour: ServicesSejour["sejour"],
): string | null {
  const droit = controlerDroit(acteur, "client.commander-restaurant");
  if (!droit.ok) {
    informer("Commande non enregistrée", droit.erreur);
    return null;
  }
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
  return ref;
}
