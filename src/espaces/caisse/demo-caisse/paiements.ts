import type { Encaissement, MoyenPaiement, StatutPaiement } from "./publie.ts";
import { JOURNEE } from "./sessions.ts";

export const MOYENS = [
  { id: "especes", libelle: "Espèces", reference: false, comptage: true },
  { id: "carte", libelle: "Carte bancaire", reference: true },
  { id: "wave", libelle: "Wave", reference: true },
  { id: "orange", libelle: "Orange Money", reference: true },
  { id: "mtn", libelle: "MTN Money", reference: true },
  { id: "moov", libelle: "Moov Money", reference: true },
  { id: "virement", libelle: "Virement bancaire", reference: true },
  { id: "cheque", libelle: "Chèque", reference: true, comptage: true },
  { id: "mixte", libelle: "Paiement mixte", reference: false },
] as const;

export const STATUTS = [
  { id: "confirme", libelle: "Confirmé (démonstration)", court: "Confirmé (démo)", ton: "ok", compte: true },
  { id: "attente", libelle: "En attente", court: "En attente", ton: "attente", compte: false },
  { id: "echoue", libelle: "Échoué", court: "Échoué", ton: "alerte", compte: false },
  { id: "annule", libelle: "Annulé", court: "Annulé", ton: "neutre", compte: false },
  { id: "rembourse", libelle: "Remboursé", court: "Remboursé", ton: "neutre", compte: false },
] as const;

export const moyens = (): MoyenPaiement[] => MOYENS.map((moyen) => ({ ...moyen }));
export const statuts = (): StatutPaiement[] => STATUTS.map((statut) => ({ ...statut }));

type Donnee = Omit<Encaissement, "session" | "journee" | "service">;

export const encaissements = (): Encaissement[] =>
  (
    [
      {
        ref: "ENC-DEMO-0101",
        origine: "Séjour DEMO-S-0881",
        client: "CLIENT DÉMO F",
        objet: "Acompte sur séjour (créance partiellement payée)",
        mode: "especes",
        montant: 60_000,
        heure: "08:12",
        statut: "confirme",
      },
      {
        ref: "ENC-DEMO-0102",
        origine: "Nuitée DEMO-S-1139",
        client: "CLIENT DÉMO E",
        objet: "Nuitée · chambre 207",
        mode: "orange",
        transaction: "OM-DEMO-000102",
        montant: 40_000,
        heure: "09:05",
        statut: "confirme",
      },
      {
        ref: "ENC-DEMO-0103",
        origine: "Séjour DEMO-S-1101",
        client: "CLIENT DÉMO 100",
        objet: "Séjour · chambre 101",
        mode: "wave",
        transaction: "WV-DEMO-000103",
        montant: 85_000,
        heure: "10:20",
        statut: "confirme",
      },
      {
        ref: "ENC-DEMO-0104",
        origine: "Séjour DEMO-S-1103",
        client: "CLIENT DÉMO 102",
        objet: "Séjour · chambre 102",
        mode: "mixte",
        montant: 120_000,
        heure: "10:48",
        statut: "confirme",
        parts: [
          { mode: "carte", montant: 70_000, transaction: "CB-DEMO-000104" },
          { mode: "wave", montant: 50_000, transaction: "WV-DEMO-000104" },
        ],
      },
      {
        ref: "ENC-DEMO-0105",
        origine: "Passage DEMO-P-0412",
        client: "CLIENT DÉMO 131",
        objet: "Passage · chambre Confort",
        mode: "especes",
        montant: 105_000,
        heure: "11:15",
        statut: "confirme",
      },
      {
        ref: "ENC-DEMO-0106",
        origine: "Réservation DEMO-R-1043",
        client: "CLIENT DÉMO B",
        objet: "Acompte de réservation · chambre Standard",
        mode: "mtn",
        montant: 25_000,
        heure: "11:40",
        statut: "attente",
      },
      {
        ref: "ENC-DEMO-0107",
        origine: "Réservation DEMO-R-1044",
        client: "CLIENT DÉMO C",
        objet: "Acompte de réservation · Suite",
        mode: "moov",
        montant: 18_000,
        heure: "12:05",
        statut: "attente",
      },
      {
        ref: "ENC-DEMO-0108",
        origine: "Séjour DEMO-S-1105",
        client: "CLIENT DÉMO 104",
        objet: "Séjour · chambre 103 (virement rejeté)",
        mode: "virement",
        transaction: "VIR-DEMO-000108",
        montant: 150_000,
        heure: "12:30",
        statut: "echoue",
      },
      {
        ref: "ENC-DEMO-0109",
        origine: "Séjour DEMO-S-1110",
        client: "CLIENT DÉMO 108",
        objet: "Séjour · chambre 106 (chèque annulé)",
        mode: "cheque",
        transaction: "CHQ-DEMO-000109",
        montant: 90_000,
        heure: "12:50",
        statut: "annule",
      },
    ] satisfies Donnee[]
  ).map((paiement) => ({
    session: "SES-DEMO-001",
    journee: JOURNEE,
    service: "Hébergement",
    ...paiement,
  }));
