import { somme } from "../../../../commun/argent.ts";
import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type {
  CommandeCuisine,
  DonneesCuisine,
  EtatCommande,
  LieuLivraison,
  Plat,
} from "../../demo-cuisine/publie.ts";

export const TON_ETAT: Readonly<Record<EtatCommande, Ton>> = {
  "En attente": "attente",
  "Livré non soldé": "alerte",
  "Livré et soldé": "ok",
  Soldé: "actif",
};

/** Whether the guest still has to pay. */
export const nonSoldee = ({ etat }: CommandeCuisine): boolean =>
  etat === "En attente" || etat === "Livré non soldé";

export const plat = (C: DonneesCuisine, id: string): Plat | null =>
  C.plats.find((un) => un.id === id) ?? null;

export function exigerPlat(C: DonneesCuisine, id: string): Plat {
  const trouve = plat(C, id);
  if (!trouve) throw new Error(`plat inconnu : ${id}`);
  return trouve;
}

/** "Table 4", "Chambre 211", "Directe" */
export const libelleLieu = ({ type, numero }: LieuLivraison): string =>
  type === "Directe" ? type : `${type} ${numero}`;

export const montantCommande = (C: DonneesCuisine, { lignes }: CommandeCuisine): number =>
  somme(lignes, ([id, quantite]) => exigerPlat(C, id).prix * quantite);

/** Portions sold today, by dish identifier. */
export function ventesCommandes({ plats, commandes }: DonneesCuisine): Map<string, number> {
  const ventes = new Map(plats.map(({ id }) => [id, 0]));
  for (const [id, quantite] of commandes.flatMap(({ lignes }) => lignes)) {
    ventes.set(id, (ventes.get(id) ?? 0) + quantite);
  }
  return ventes;
}
