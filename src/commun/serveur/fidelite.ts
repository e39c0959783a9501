import { liste, nombre, type Objet, objet, siObjet, texte } from "../lecture.ts";

/** An establishment's loyalty programme; amounts are whole francs. */
export interface ProgrammeFidelite {
  /** "TRANCHES": credit at each threshold of spending. "UNIVERSELLE": a percentage of the spending. */
  methode: string;
  tranches: { seuil: number; bonus: number }[];
  taux: number;
  resume: string;
}

export function lireProgramme(lu: Objet): ProgrammeFidelite {
  return {
    methode: texte(lu.methode),
    tranches: liste(lu.tranches, (element) => {
      const tranche = objet(element);
      return { seuil: nombre(tranche.seuil) ?? 0, bonus: nombre(tranche.bonus) ?? 0 };
    }),
    taux: nombre(lu.taux) ?? 0,
    resume: texte(lu.resume),
  };
}

export interface MouvementFidelite {
  /** ISO date, possibly followed by a time. */
  le: string;
  libelle: string;
  reference: string;
  /** Positive for credit earned, negative for credit used. */
  montant: number;
  solde: number;
}

export interface FideliteEtablissement {
  nom: string;
  commune: string;
  /** null: the establishment has suspended its programme. */
  programme: ProgrammeFidelite | null;
  compte: { solde: number; ca_cumule: number };
  prochain_palier: { reste: number; bonus: number } | null;
  mouvements: MouvementFidelite[];
  utilisation: string;
}

/** The traveller's credit, in all establishments where they have a loyalty account. */
export interface FideliteCompte {
  total_solde: number;
  etablissements: FideliteEtablissement[];
}

function lireMouvement(valeur: unknown): MouvementFidelite {
  const lu = objet(valeur);
  return {
    le: texte(lu.le),
    libelle: texte(lu.libelle),
    reference: texte(lu.reference),
    montant: nombre(lu.montant) ?? 0,
    solde: nombre(lu.solde) ?? 0,
  };
}

export function lireFidelite(valeur: unknown): FideliteCompte {
  const lu = objet(valeur);
  return {
    total_solde: nombre(lu.total_solde) ?? 0,
    etablissements: liste(lu.etablissements, (element) => {
      const etablissement = objet(element);
      const compte = objet(etablissement.compte);
      return {
        nom: texte(etablissement.nom),
        commune: texte(etablissement.commune),
        programme: siObjet(etablissement.programme, lireProgramme),
        compte: { solde: nombre(compte.solde) ?? 0, ca_cumule: nombre(compte.ca_cumule) ?? 0 },
        prochain_palier: siObjet(etablissement.prochain_palier, (palier) => ({
          reste: nombre(palier.reste) ?? 0,
          bonus: nombre(palier.bonus) ?? 0,
        })),
        mouvements: liste(etablissement.mouvements, lireMouvement),
        utilisation: texte(etablissement.utilisation),
      };
    }),
  };
}
