import { somme } from "../../../../commun/argent.ts";
import type {
  CodeMoyen,
  DonneesCaisse,
  Encaissement,
  PartPaiement,
  StatutHorsRecettes,
} from "../../demo-caisse/publie.ts";
import { statutDe } from "./registre.ts";

/** Payments that don't count as takings: number and total for each status. */
export type HorsRecettes = Record<StatutHorsRecettes, { nb: number; montant: number }>;

export interface AgregatEncaissements {
  nb: number;
  /** Payments that count as takings. */
  reconnus: Encaissement[];
  nbReconnus: number;
  total: number;
  especes: number;
  /** Total for each means of payment; a split payment counts by its parts. null: the list of means is missing. */
  parMoyen: Partial<Record<CodeMoyen, number>> | null;
  parService: Record<string, number>;
  hors: HorsRecettes;
}

/** Whether a payment counts as takings. Only its status decides. */
export const reconnu = (C: DonneesCaisse, { statut }: Encaissement): boolean =>
  statutDe(C, statut)?.compte === true;

const ventilation = (paiement: Encaissement): readonly PartPaiement[] =>
  paiement.mode === "mixte" && paiement.parts ? paiement.parts : [paiement];

const ajouter = <Cle extends string>(totaux: { [C in Cle]?: number }, cle: Cle, montant: number): void => {
  totaux[cle] = (totaux[cle] ?? 0) + montant;
};

export function agreger(C: DonneesCaisse, liste: readonly Encaissement[]): AgregatEncaissements {
  const reconnus = liste.filter((paiement) => reconnu(C, paiement));
  const parMoyen: Partial<Record<CodeMoyen, number>> = {};
  const parService: Record<string, number> = {};
  let total = 0;
  for (const paiement of reconnus) {
    total += paiement.montant;
    ajouter(parService, paiement.service, paiement.montant);
    for (const { mode, montant } of ventilation(paiement)) ajouter(parMoyen, mode, montant);
  }
  const horsDe = (statut: StatutHorsRecettes) => {
    const siens = liste.filter((paiement) => paiement.statut === statut);
    return { nb: siens.length, montant: somme(siens, ({ montant }) => montant) };
  };
  return {
    nb: liste.length,
    reconnus,
    nbReconnus: reconnus.length,
    total,
    especes: parMoyen.especes ?? 0,
    parMoyen: C.moyens?.length ? parMoyen : null,
    parService,
    hors: {
      attente: horsDe("attente"),
      echoue: horsDe("echoue"),
      annule: horsDe("annule"),
      rembourse: horsDe("rembourse"),
    },
  };
}
