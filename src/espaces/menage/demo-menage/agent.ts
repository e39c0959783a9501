import type { DonneesMenage, EtatTache, TacheNettoyage } from "./publie.ts";

export const ETATS_TACHE = ["À nettoyer", "En cours", "Terminée"] as const;

const tache = (
  chambre: string,
  zone: string,
  motif: string | null,
  etat: EtatTache = "À nettoyer",
): TacheNettoyage => ({
  ref: `TCH-DEMO-${chambre}`,
  chambre,
  zone,
  motif,
  etat,
  debut: null,
  fin: null,
  compteRendu: null,
  anomalies: [],
  checklist: null,
});

export const journeeAgent = (): DonneesMenage => ({
  agent: "AGENT DÉMO",
  fille: "AGENT DÉMO 3",
  etats: [...ETATS_TACHE],
  transitions: { "À nettoyer": ["En cours"], "En cours": ["Terminée"], Terminée: [] },
  taches: [
    tache("207", "Étage 2", "départ ce matin"),
    tache("112", "Étage 1", "recouche"),
    tache("214", "Étage 2", null, "En cours"),
  ],
  consommables: [
    {
      ref: "CSM-DEMO-001",
      nom: "Savon liquide",
      unite: "unités",
      stock: 12,
      seuil: 5,
      image: "images/articles/savon.svg",
    },
    {
      ref: "CSM-DEMO-002",
      nom: "Draps",
      unite: "lots",
      stock: 3,
      seuil: 5,
      image: "images/articles/draps.svg",
    },
  ],
  demandes: [],
  recusAnterieurs: [
    {
      type: "demande",
      ref: "RMS-DEMO-A01",
      lieu: "espace",
      cible: "ENV-DEMO-05",
      motif: "Traces de pas dans le couloir",
      jour: -2,
      heure: "09:30",
    },
    {
      type: "note",
      ref: "EVL-DEMO-A01",
      lieu: "espace",
      cible: "ENV-DEMO-02",
      note: 4,
      commentaire: "Parking propre ; poubelles à vider plus tôt",
      jour: -2,
      heure: "17:45",
    },
    {
      type: "demande",
      ref: "RMS-DEMO-A02",
      lieu: "espace",
      cible: "ENV-DEMO-02",
      motif: "Feuilles mortes à ramasser près de l’entrée",
      jour: -1,
      heure: "08:20",
    },
    {
      type: "note",
      ref: "EVL-DEMO-A02",
      lieu: "chambre",
      cible: "207",
      note: 5,
      commentaire: "",
      jour: -1,
      heure: "15:10",
    },
  ],
  lus: { "demande:RMS-DEMO-A01": true, "note:EVL-DEMO-A01": true },
  demandesAnterieures: [
    {
      ref: "RAP-DEMO-001",
      jour: -6,
      heure: "09:15",
      statut: "Réussie",
      lignes: [
        { article: "CSM-DEMO-001", quantite: 10 },
        { article: "CSM-DEMO-002", quantite: 4 },
      ],
    },
    {
      ref: "RAP-DEMO-002",
      jour: -4,
      heure: "14:40",
      statut: "Refusée",
      lignes: [{ article: "CSM-DEMO-002", quantite: 12 }],
    },
    {
      ref: "RAP-DEMO-003",
      jour: -2,
      heure: "08:05",
      statut: "Annulée",
      lignes: [{ article: "CSM-DEMO-001", quantite: 6 }],
    },
  ],
  objets: [],
  historique: [],
});
