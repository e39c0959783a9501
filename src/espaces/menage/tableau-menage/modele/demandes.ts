import { dateEntiere, jourDecale } from "../../../../commun/dates.ts";
import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import { reference } from "../../../../commun/espaces/references.ts";
import type { Echec, OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { qte } from "../../../../commun/typographie.ts";
import type {
  ArticleConsommable,
  DemandeConsommables,
  DonneesMenage,
  LigneDemande,
} from "../../demo-menage/publie.ts";
import { refusDroit } from "./droit.ts";
import { tracer } from "./historique.ts";
import { horodater, type Moment, plusRecents } from "./ordre.ts";
import { messages, sansErreur } from "./saisie.ts";
import { verifier } from "./verifier.ts";
import { QTE_MAX, STATUT_DEMANDE } from "./vocabulaire.ts";

/** A line of the form, as typed. */
interface SaisieLigne {
  article?: string;
  quantite?: string | number;
}

export type ChampDemande = "article" | "quantite";
type Erreurs = Partial<Record<ChampDemande, string>>;

type ControleLigne =
  | { ok: true; erreurs: Erreurs; article: ArticleConsommable; quantite: number }
  | { ok: false; erreurs: Erreurs; article: ArticleConsommable | null; quantite: number | null };

type ControleLignes =
  | { ok: true; erreurs: Erreurs; lignes: [LigneDemande, ...LigneDemande[]] }
  | (Echec<ChampDemande> & { erreurs: Erreurs; lignes: LigneDemande[] });

const TROP = `Quantité trop élevée : ${QTE_MAX} au plus en démonstration.`;

export const articleFaible = ({ stock, seuil }: ArticleConsommable): boolean => stock <= seuil;

export function articlesFaibles(M: DonneesMenage): ArticleConsommable[] {
  verifier(M);
  return (M.consommables ?? []).filter(articleFaible);
}

/** Requests made since the application was opened, newest first. */
export function demandes(M: DonneesMenage): DemandeConsommables[] {
  verifier(M);
  return plusRecents(M.demandes ?? []);
}

function dater(jour: number, heure: string): Date {
  const [heures = 0, minutes = 0] = heure.split(":").map(Number);
  const date = jourDecale(jour);
  date.setHours(heures, minutes);
  return date;
}

export function demandesAnterieures(M: DonneesMenage): DemandeConsommables[] {
  return (M.demandesAnterieures ?? []).map(({ ref, jour, heure, statut, lignes }) => {
    const moment = horodater(dater(jour, heure));
    const detaillees = lignes.map(({ article, quantite }): LigneDemande => {
      const connu = M.consommables?.find((un) => un.ref === article);
      return { article, nom: connu?.nom ?? article, quantite, unite: connu?.unite ?? "" };
    });
    const etapes = statut === STATUT_DEMANDE ? [statut] : [STATUT_DEMANDE, statut];
    return {
      article: "",
      nom: "",
      quantite: 0,
      unite: "",
      ...detaillees[0],
      ref,
      lignes: detaillees,
      ...moment,
      par: M.agent,
      statut,
      suivi: etapes.map((etape) => ({ statut: etape, date: moment.date, heure: moment.heure })),
      anterieure: true,
    };
  });
}

export const historiqueDemandes = (M: DonneesMenage): DemandeConsommables[] => [
  ...demandes(M),
  ...plusRecents(demandesAnterieures(M)),
];

/** Reference that the next request will get, shown before it is created. */
export const prochaineRefDemande = ({ demandes = [], demandesAnterieures = [] }: DonneesMenage): string =>
  reference("RAP-DEMO-", demandes.length + demandesAnterieures.length + 1);

export const lignesDe = (demande: LigneDemande & { lignes?: LigneDemande[] }): LigneDemande[] => {
  if (demande.lignes?.length) return demande.lignes;
  const { article, nom, quantite, unite, stockAuMoment } = demande;
  return [{ article, nom, quantite, unite, ...(stockAuMoment !== undefined && { stockAuMoment }) }];
};

const resumeArticles = (lignes: readonly LigneDemande[]) =>
  lignes.map(({ nom, article }) => `${nom} (${article})`).join(", ");

/** Quantities of a request: "5 unités", or "2 unités de Savon liquide, 1 lot de Draps". */
export function resumeQuantites(demande: DemandeConsommables): string {
  const lignes = lignesDe(demande);
  const ecrire = ({ quantite, unite, nom }: LigneDemande) =>
    `${qte(quantite, unite)}${lignes.length > 1 ? ` de ${nom}` : ""}`;
  return lignes.map(ecrire).join(", ");
}

function erreurQuantite(tapee: string): string | null {
  if (!tapee) return "Saisissez la quantité demandée.";
  if (!/^\d+$/.test(tapee)) return "Quantité invalide : nombre entier, sans signe ni décimales.";
  const quantite = Number(tapee);
  if (quantite === 0) return "La quantité doit être strictement positive.";
  return quantite > QTE_MAX ? TROP : null;
}

export function controlerDemande(M: DonneesMenage, { article: ref, quantite }: SaisieLigne): ControleLigne {
  verifier(M);
  const article = M.consommables?.find((un) => un.ref === ref) ?? null;
  const tapee = String(quantite ?? "").replace(/\s/g, "");
  const erreurs = messages({
    article: !ref
      ? "Choisissez l’article à réapprovisionner."
      : article
        ? null
        : "Article inconnu : choisissez un article de la liste.",
    quantite: erreurQuantite(tapee),
  });
  const lue = /^\d+$/.test(tapee) ? Number(tapee) : null;
  return article && lue !== null && sansErreur(erreurs)
    ? { ok: true, erreurs, article, quantite: lue }
    : { ok: false, erreurs, article, quantite: lue };
}

/** Checks the lines, and adds up those of the same article. Stops at the first error. */
export function controlerLignes(M: DonneesMenage, saisies: readonly SaisieLigne[]): ControleLignes {
  const lignes = new Map<string, LigneDemande>();
  const refuser = (erreurs: Erreurs): ControleLignes => ({ ok: false, erreurs, lignes: [] });
  for (const saisie of Array.isArray(saisies) ? saisies : []) {
    const controle = controlerDemande(M, saisie);
    if (!controle.ok) return refuser(controle.erreurs);
    const { article, quantite } = controle;
    const { ref, nom, unite, stock } = article;
    const ligne = lignes.get(ref) ?? { article: ref, nom, quantite: 0, unite, stockAuMoment: stock };
    ligne.quantite += quantite;
    if (ligne.quantite > QTE_MAX) return refuser({ quantite: TROP });
    lignes.set(ref, ligne);
  }
  const [premiere, ...suite] = lignes.values();
  return premiere
    ? { ok: true, erreurs: {}, lignes: [premiere, ...suite] }
    : refuser({ article: "Ajoutez au moins un article à la demande." });
}

export function creerDemande(
  M: DonneesMenage,
  saisie: SaisieLigne & { lignes?: readonly SaisieLigne[] },
  maintenant?: Moment,
  options?: OptionsAction,
): ResultatAction<{ demande: DemandeConsommables }, ChampDemande> {
  const refus = refusDroit(options, "entretien.demande-consommables");
  if (refus) return refus;
  verifier(M);
  const controle = controlerLignes(M, saisie.lignes ?? [saisie]);
  if (!controle.ok) return controle;
  const { lignes } = controle;
  const moment = horodater(maintenant);
  const demande: DemandeConsommables = {
    ref: prochaineRefDemande(M),
    lignes,
    ...lignes[0],
    ...moment,
    par: M.agent,
    statut: STATUT_DEMANDE,
    suivi: [{ statut: STATUT_DEMANDE, date: moment.date, heure: moment.heure }],
  };
  M.demandes ??= [];
  M.demandes.push(demande);
  tracer(M, moment, {
    type: "demande",
    cible: resumeArticles(lignes),
    article: demande.article,
    element: demande.ref,
    resultat: `${STATUT_DEMANDE} · ${resumeQuantites(demande)}`,
  });
  verifier(M);
  return { ok: true, demande };
}

export function annulerDemande(
  M: DonneesMenage,
  ref: string,
  maintenant?: Moment,
  options?: OptionsAction,
): ResultatAction<{ demande: DemandeConsommables }> {
  const refus = refusDroit(options, "entretien.demande-consommables");
  if (refus) return refus;
  verifier(M);
  const demande = M.demandes?.find((une) => une.ref === ref);
  if (!demande) return { ok: false, erreur: `Demande introuvable : ${ref}.` };
  if (demande.statut !== STATUT_DEMANDE) {
    return { ok: false, erreur: `Seule une demande « ${STATUT_DEMANDE} » peut être annulée.` };
  }
  const moment = horodater(maintenant);
  const statut = "Annulée";
  demande.statut = statut;
  demande.suivi.push({ statut, date: moment.date, heure: moment.heure });
  tracer(M, moment, {
    type: "demande-statut",
    cible: resumeArticles(lignesDe(demande)),
    article: demande.article,
    element: ref,
    resultat: statut,
  });
  verifier(M);
  return { ok: true, demande };
}

export function lignesDemande(demande: DemandeConsommables): LigneFiche[] {
  const lignes = lignesDe(demande);
  const { ref, date, heure, par, statut, anterieure } = demande;
  const detail = lignes.flatMap(({ article, nom, quantite, unite, stockAuMoment }, rang): LigneFiche[] => {
    const [numero, duquel] = lignes.length > 1 ? [` ${rang + 1}`, ` (${nom})`] : ["", ""];
    return [
      [`Article${numero}`, `${nom} (${article})`],
      [`Quantité demandée${duquel}`, qte(quantite, unite)],
      ...(stockAuMoment === undefined
        ? []
        : [[`Stock au moment de la demande${duquel}`, qte(stockAuMoment, unite)] satisfies LigneFiche]),
    ];
  });
  const suite = anterieure
    ? "demande antérieure de démonstration"
    : statut === STATUT_DEMANDE
      ? "non transmise, aucune livraison"
      : "par l’agent";
  return [
    ["Référence", ref],
    ...detail,
    ["Créée", `${dateEntiere(date)} à ${heure} · par ${par}`],
    ["Statut", `${statut} — ${suite}`],
  ];
}
