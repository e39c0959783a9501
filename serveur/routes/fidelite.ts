import type { ProgrammeFidelite } from "../../src/commun/serveur/fidelite.ts";
import { accepter, privee, type Route } from "../http.ts";

interface MouvementSeme {
  le: string;
  libelle: string;
  reference?: string;
  montant: number;
}

export interface CompteFidelite {
  /** Code of the establishment. */
  etablissement: string;
  ca_cumule: number;
  suspendu?: boolean;
  mouvements: MouvementSeme[];
}

/** What the traveller has yet to spend before the next threshold, and its bonus. */
function prochainPalier(
  programme: ProgrammeFidelite | undefined,
  depense: number,
): { reste: number; bonus: number } | null {
  const suivante = programme?.tranches.find(({ seuil }) => seuil > depense);
  return suivante ? { reste: suivante.seuil - depense, bonus: suivante.bonus } : null;
}

export const fidelite: Route[] = [
  privee("GET clients/moi/fidelite", ({ monde, compte }) => {
    const comptes = (monde.fidelite.get(compte.id) ?? []).map((tenu) => {
      const fiche = monde.etablissements.get(tenu.etablissement);
      const programme = tenu.suspendu ? undefined : fiche?.fidelite;
      let solde = 0;
      // Add up the balances from the oldest movement on. The answer gives the newest first.
      const mouvements = tenu.mouvements.map((mouvement) => {
        solde += mouvement.montant;
        return { reference: null, ...mouvement, solde };
      });
      return {
        nom: fiche?.nom ?? tenu.etablissement,
        commune: fiche?.commune ?? null,
        programme: programme ?? null,
        compte: { solde, ca_cumule: tenu.ca_cumule },
        prochain_palier: prochainPalier(programme, tenu.ca_cumule),
        mouvements: mouvements.reverse(),
        utilisation: "Le crédit se déduit de votre note à la réception, sans minimum.",
      };
    });
    return accepter({
      total_solde: comptes.reduce((total, { compte: { solde } }) => total + solde, 0),
      etablissements: comptes,
    });
  }),
];
