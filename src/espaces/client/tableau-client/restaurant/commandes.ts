import type { Catalogue } from "../../../../commun/espaces/catalogue.ts";
import { type CommandeMontree, carteCommande } from "../../../../commun/restaurant/carte-commande.ts";
import { joindre } from "../../../../commun/typographie.ts";
import type { CommandeCuisine } from "../../../cuisine/demo-cuisine/publie.ts";
import { type EtatMontre, etatCommande, montantCommande, trouverPlat } from "../services.ts";

const MODES: Record<CommandeCuisine["lieu"]["type"], CommandeMontree["mode"]> = {
  Chambre: "chambre",
  Table: "table",
  Directe: "emporter",
};

/** Badge colour and step of an order, by its state. */
const AVANCEE: Record<EtatMontre, [classe: CommandeMontree["etat"]["classe"], etape: number]> = {
  "En attente": ["attente", 1],
  "En préparation": ["prepa", 2],
  "Contrôle qualité": ["prepa", 2],
  Prête: ["ok", 3],
  Servie: ["ok", 3],
  Rupture: ["neutre", 3],
  "Livré non soldé": ["ok", 3],
  "Livré et soldé": ["ok", 3],
  Soldé: ["ok", 3],
};

/** Card of a restaurant order, with its current state. */
export function ligneCommande(D: Catalogue, commande: CommandeCuisine): HTMLElement {
  const { ref, heure, lieu, lignes, origine } = commande;
  const libelle = etatCommande(D, commande);
  const [classe, etape] = AVANCEE[libelle];
  return carteCommande({
    reference: ref,
    titre: ref,
    mode: MODES[lieu.type],
    etat: { libelle, classe },
    etape,
    faits: joindre(
      heure,
      lieu.type === "Directe" ? (lieu.mode ?? "À emporter") : `${lieu.type} ${lieu.numero}`,
      origine === "Client" ? "" : "restaurant",
    ),
    articles: lignes.map(([id, quantite]) => ({ quantite, nom: trouverPlat(id)?.nom ?? id })),
    total: montantCommande(commande),
  });
}
