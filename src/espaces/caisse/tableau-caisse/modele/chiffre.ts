import { somme } from "../../../../commun/argent.ts";
import type {
  Activite,
  Decaissement,
  DonneesCaisse,
  Periode,
  Prestation,
  VenteCaisse,
} from "../../demo-caisse/publie.ts";
import { verifier } from "./verifier.ts";

/** Amounts of one activity: `net` is `brut` minus discounts and expenses. */
export interface MontantsActivite {
  brut: number;
  nb: number;
  remise: number;
  depenses: number;
  net: number;
}

/** Turnover of a session: all that was billed, paid or not. */
export interface ChiffreAffairesCaisse {
  session: string;
  parPeriode: Record<Periode, { nb: number; montant: number }>;
  hebergement: MontantsActivite;
  boutique: MontantsActivite;
  restaurant: MontantsActivite;
  montantTransaction: number;
  remises: number;
  depenses: number;
  recetteTotale: number;
  marge: number;
  prestations: Prestation[];
  ventes: VenteCaisse[];
  commandes: VenteCaisse[];
  listeDepenses: Decaissement[];
}

const billee = ({ duree, pu }: Prestation): number => duree * pu;
const vendue = ({ montant }: VenteCaisse): number => montant;

export function chiffreAffaires(C: DonneesCaisse, session: string): ChiffreAffairesCaisse {
  verifier(C);
  const sienne = (operation: { session: string }) => operation.session === session;
  const prestations = (C.prestations ?? []).filter(sienne);
  const ventes = (C.ventes ?? []).filter(sienne);
  const commandes = (C.commandes ?? []).filter(sienne);
  const listeDepenses = (C.depenses ?? []).filter(sienne);
  function activite<T extends { remise: number }>(
    nom: Activite,
    liste: readonly T[],
    montant: (un: T) => number,
  ): MontantsActivite {
    const brut = somme(liste, montant);
    const remise = somme(liste, (un) => un.remise);
    const depenses = somme(
      listeDepenses.filter((depense) => depense.activite === nom),
      ({ montant }) => montant,
    );
    return { brut, nb: liste.length, remise, depenses, net: brut - (remise + depenses) };
  }
  const periode = (cle: Periode) => {
    const siennes = prestations.filter((prestation) => prestation.periode === cle);
    return { nb: siennes.length, montant: somme(siennes, billee) };
  };
  const activites: Record<Activite, MontantsActivite> = {
    Hébergement: activite("Hébergement", prestations, billee),
    Boutique: activite("Boutique", ventes, vendue),
    Restaurant: activite("Restaurant", commandes, vendue),
  };
  const total = (champ: "brut" | "remise" | "depenses") =>
    somme(Object.values(activites), (montants) => montants[champ]);
  const montantTransaction = total("brut");
  const remises = total("remise");
  const depenses = total("depenses");
  return {
    session,
    parPeriode: { PASSAGE: periode("PASSAGE"), SEJOUR: periode("SEJOUR"), NUITE: periode("NUITE") },
    hebergement: activites.Hébergement,
    boutique: activites.Boutique,
    restaurant: activites.Restaurant,
    montantTransaction,
    remises,
    depenses,
    recetteTotale: montantTransaction - remises,
    marge: montantTransaction - (depenses + remises),
    prestations,
    ventes,
    commandes,
    listeDepenses,
  };
}
