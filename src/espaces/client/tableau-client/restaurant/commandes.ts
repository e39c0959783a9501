import type { Catalogue } from "../../../../commun/espaces/catalogue.ts";
import { type CommandeMontree, carteCommande } from "../../../../commun/restaurant/carte-commande.ts";
import { joindre } from "../../../../commun/typographie.ts";
import type { CommandeCuisine } from "../../../cuisine/demo-cuisine/publie.ts";
import { etatCommande, montantCommande, trouverPlat } from "../services.ts";

const MODES: Record<CommandeCuisine["lieu"]["type"], CommandeMontree["mode"]> = {
  Chambre: "chambre",
  Table: "table",
  Directe: "emporter",
};

/**
 * Badge colour and step of an order. They are guessed from the words of its state, which differ between the order's own
 * record and its ticket on the kitchen's screen.
 */
function avancee(etat: string): [classe: CommandeMontree["etat"]["classe"], etape: number] {
  if (/attente/i.test(etat)) return ["attente", 1];
  if (/prépar|contrôle/i.test(etat)) return ["prepa", 2];
  return [/prête|livr|soldé|servi/i.test(etat) ? "ok" : "neutre", 3];
}

/** Card of a restaurant order, with its current state. */
export function ligneCommande(D: Catalogue, commande: CommandeCuisine): HTMLElement {
  const { ref, heure, lieu, lignes, origine } = commande;
  const libelle = etatCommande(D, commande);
  const [classe, etape] = avancee(libelle);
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
