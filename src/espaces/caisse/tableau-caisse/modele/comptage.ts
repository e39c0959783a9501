import { montant, somme } from "../../../../commun/argent.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import { reference } from "../../../../commun/espaces/references.ts";
import type { Echec, OptionsAction } from "../../../../commun/espaces/resultat.ts";
import { minuscule } from "../../../../commun/typographie.ts";
import type { CodeMoyen, ComptageCaisse, DonneesCaisse, LigneComptage } from "../../demo-caisse/publie.ts";
import { horodatage } from "./dates.ts";
import { chiffresSaisis, libelleEcart } from "./montants.ts";
import { calculer } from "./situation.ts";
import { verifier } from "./verifier.ts";
import { COMPTE_MAX } from "./vocabulaire.ts";

/** This file compares the money that the cashier counts with the money that the drawer should hold. */

interface MontantTheorique {
  mode: CodeMoyen;
  libelle: string;
  theorique: number;
}

/** Expected amount of each means of payment that is counted by hand. null: nothing can be counted now. */
export function theoriques(C: DonneesCaisse): MontantTheorique[] | null {
  const { calculable, soldeTheorique, parMoyen } = calculer(C);
  if (!calculable || soldeTheorique === null || !parMoyen || C.session.etat !== "Ouverte") return null;
  return (C.moyens ?? [])
    .filter(({ comptage }) => comptage)
    .map(({ id, libelle }) => ({
      mode: id,
      libelle,
      theorique: id === "especes" ? soldeTheorique : (parMoyen[id] ?? 0),
    }));
}

interface TotauxComptage {
  lignes: (LigneComptage & { libelle: string })[];
  totalTheorique: number;
  totalCompte: number;
  ecart: number;
}

/** The keys of `erreurs` are means of payment, "justification" or "general". */
type ControleComptage =
  | ({ ok: true; justification: string } & TotauxComptage)
  | ({ ok: false; erreurs: Record<string, string> } & Partial<TotauxComptage>);

function erreurCompte(compte: string, libelle: string): string | null {
  if (!compte) return `Saisissez le montant compté en ${libelle.toLowerCase()} (0 s’il n’y en a pas).`;
  if (!/^\d+$/.test(compte)) {
    return "Montant invalide : nombre entier positif ou nul en FCFA, sans signe ni décimales.";
  }
  return Number(compte) > COMPTE_MAX
    ? `Montant trop élevé : plafond de démonstration de ${montant(COMPTE_MAX)}.`
    : null;
}

export function controlerComptage(
  C: DonneesCaisse,
  saisies: Readonly<Record<string, unknown>> | null | undefined,
  justification?: string | null,
): ControleComptage {
  const attendus = theoriques(C);
  if (!attendus) {
    return {
      ok: false,
      erreurs: { general: "Comptage impossible : session non ouverte ou solde théorique non disponible." },
    };
  }
  const erreurs: Record<string, string> = {};
  const lignes = attendus.map(({ mode, libelle, theorique }) => {
    const compte = chiffresSaisis(saisies?.[mode]);
    const erreur = erreurCompte(compte, libelle);
    if (erreur) erreurs[mode] = erreur;
    return { mode, libelle, theorique, compte: Number(compte), ecart: Number(compte) - theorique };
  });
  if (Object.keys(erreurs).length > 0) return { ok: false, erreurs };
  const totalTheorique = somme(lignes, ({ theorique }) => theorique);
  const totalCompte = somme(lignes, ({ compte }) => compte);
  const totaux = { lignes, totalTheorique, totalCompte, ecart: totalCompte - totalTheorique };
  const raison = (justification ?? "").trim();
  if (totaux.ecart !== 0 && raison.length < 5) {
    const dit = minuscule(libelleEcart(totaux.ecart));
    return {
      ok: false,
      erreurs: {
        justification: `Justification obligatoire pour un écart non nul (${dit}) : 5 caractères au moins.`,
      },
      ...totaux,
    };
  }
  return { ok: true, ...totaux, justification: totaux.ecart === 0 ? "" : raison };
}

/** Saves a counting and returns it. The counting that it replaces is kept in `comptagesAnterieurs`. */
export function enregistrerComptage(
  C: DonneesCaisse,
  controle: ControleComptage | null | undefined,
  maintenant?: Date | null,
  options?: OptionsAction,
): ComptageCaisse | Echec {
  const droit = controlerDroit(options, "caisse.enregistrer-comptage");
  if (!droit.ok) return droit;
  if (!controle?.ok) throw new Error("comptage non contrôlé");
  C.comptagesAnterieurs ??= [];
  const ref = reference("CPT-DEMO-", C.comptagesAnterieurs.length + (C.comptage ? 2 : 1));
  if (C.comptage) {
    C.comptagesAnterieurs.push(
      Object.assign(C.comptage, { statut: "Remplacé (démonstration)", remplacePar: ref } as const),
    );
  }
  const { totalTheorique, totalCompte, ecart, justification } = controle;
  C.comptage = {
    ref,
    ...horodatage(maintenant ?? undefined),
    par: C.session.caissier,
    session: C.session.id,
    journee: C.journee.id,
    statut: "Compté (démonstration)",
    lignes: controle.lignes.map(({ libelle: _, ...ligne }) => ligne),
    totalTheorique,
    totalCompte,
    ecart,
    justification,
  };
  verifier(C);
  return C.comptage;
}
