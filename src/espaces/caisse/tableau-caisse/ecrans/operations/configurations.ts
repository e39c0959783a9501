import { montant } from "../../../../../commun/argent.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import type { Decaissement, EntreeFonds, IdentiteTiers } from "../../../demo-caisse/publie.ts";
import { decaissements, entreesFonds, type OperationRattachee } from "../../modele/caisses.ts";
import { dateCourte } from "../../modele/dates.ts";
import type { PageCaisse } from "../../modele/vocabulaire.ts";
import type { LigneConsultation } from "../kit/elements.ts";
import { type ConfigOperations, pageOperations } from "./operations.ts";

const tiers = (piece: IdentiteTiers | null | undefined, role: string): LigneConsultation[] => [
  [`Type de pièce (${role})`, piece?.typePiece],
  ["Numéro de pièce", piece?.numPiece],
  [`Nom complet (${role})`, piece?.nom],
  ["Téléphone", piece?.telephone],
];

const quand = ({ op, date }: OperationRattachee<Decaissement | EntreeFonds>): string =>
  `${dateCourte(date)} à ${op.heure}`;

const caisseMobile = ({
  caissier,
  caisseMobile: { id, caisse },
}: OperationRattachee<Decaissement | EntreeFonds>): LigneConsultation[] => [
  ["Caissier", caissier],
  ["Session de caisse", `${id} · ${caisse}`],
];

const SANS_STATUT: LigneConsultation = ["Statut", "Aucun statut enregistré dans QUORVEL PC"];

const DECAISSEMENTS: ConfigOperations<Decaissement> = {
  quoi: "Décaissement",
  idListe: "caisse-decaissements-liste",
  idFiche: "caisse-decaissement-fiche",
  ton: "alerte",
  signe: "− ",
  lister: decaissements,
  tri: true,
  parPage: 5,
  filtres: {
    caisse: { libelle: "Caisse", de: (op) => op.caisse, valeurs: (C) => C.listesPC?.caisses ?? [] },
    journal: {
      libelle: "Journal (identifiant)",
      de: (op) => op.journal,
      valeurs: (C) =>
        [...new Set((C.depenses ?? []).flatMap(({ journal }) => journal ?? []))].sort((a, b) => a - b),
    },
    mode: {
      libelle: "Mode de paiement",
      de: (op) => op.mode,
      valeurs: (C) => C.listesPC?.modesPaiement ?? [],
    },
    source: { libelle: "Source", de: (op) => op.source, valeurs: (C) => C.listesPC?.sources ?? [] },
  },
  colonnes: {
    Intitulé: ({ op }) => op.libelle,
    Caisse: ({ op }) => op.caisse,
    Mode: ({ op }) => op.mode,
    Journal: ({ op }) => (op.journal ? `n° ${op.journal}` : undefined),
    Source: ({ op }) => op.source,
  },
  fiche: (operation) => {
    const { op } = operation;
    return [
      ["Référence", op.ref],
      ["Date", quand(operation)],
      ["Montant", montant(op.montant)],
      ["Journal", op.journal ? `Journal n° ${op.journal} (libellé non disponible dans QUORVEL PC)` : null],
      ["Caisse", op.caisse],
      ["Source", op.source],
      ["Mode de paiement", op.mode],
      ["Ordonnateur", op.ordonnateur],
      ...tiers(op.beneficiaire, "bénéficiaire"),
      ["Intitulé", op.libelle],
      ["Détails", op.details],
      ...caisseMobile(operation),
      ["Activité (chiffre d’affaires)", op.activite],
      SANS_STATUT,
    ];
  },
};

const ENTREES: ConfigOperations<EntreeFonds> = {
  quoi: "Encaissement",
  idListe: "caisse-entrees-liste",
  idFiche: "caisse-entree-fiche",
  ton: "ok",
  signe: "+ ",
  lister: entreesFonds,
  filtres: {
    caisse: { libelle: "Caisse", de: (op) => op.caisse, valeurs: (C) => C.listesPC?.caisses ?? [] },
    mode: {
      libelle: "Mode de réception",
      de: (op) => op.mode,
      valeurs: (C) => C.listesPC?.modesReception ?? [],
    },
  },
  colonnes: {
    Provenance: ({ op }) => op.provenance,
    Caisse: ({ op }) => op.caisse,
    Mode: ({ op }) => op.mode,
  },
  fiche: (operation) => {
    const { op } = operation;
    return [
      ["Référence", op.ref],
      ["Date", quand(operation)],
      ["Montant", montant(op.montant)],
      ["Caisse", op.caisse],
      ["Mode de réception", op.mode],
      ["Provenance", op.provenance],
      ["Ordonnateur", op.ordonnateur],
      ...tiers(op.mandataire, "mandataire"),
      ["Description", op.description],
      ...caisseMobile(operation),
      SANS_STATUT,
    ];
  },
};

export const construireDecaissements = (
  ctx: ContexteGestionCaisse,
  page: PageCaisse,
  ref: string | null,
): HTMLElement => pageOperations(ctx, page, ref, DECAISSEMENTS);

export const construireEntrees = (
  ctx: ContexteGestionCaisse,
  page: PageCaisse,
  ref: string | null,
): HTMLElement => pageOperations(ctx, page, ref, ENTREES);
