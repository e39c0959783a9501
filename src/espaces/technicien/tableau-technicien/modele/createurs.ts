import type { Origine, RoleDepannage, Statut } from "../../demo-technicien/publie.ts";
import { A_CONFIRMER, A_VALIDER, VALIDEE } from "./statuts.ts";

interface Createur {
  /** Origin of the requests that this role makes. */
  readonly source: Origine;
  readonly identifiant: string;
  /** First status of the role's requests; `circuit` says which approvals follow. */
  readonly statut: Statut;
  readonly circuit: string;
}

export const CREATEURS: Readonly<Record<RoleDepannage, Createur>> = {
  technicien: {
    source: "Constat du technicien",
    identifiant: "technicien.demo",
    statut: A_CONFIRMER,
    circuit: "confirmation du gérant, puis validation de l’administrateur",
  },
  gerant: {
    source: "Demande du gérant",
    identifiant: "gerant.demo",
    statut: A_VALIDER,
    circuit: "confirmée d’office (création par le gérant), puis validation de l’administrateur",
  },
  administrateur: {
    source: "Demande de l’administrateur",
    identifiant: "admin.demo",
    statut: VALIDEE,
    circuit:
      "confirmée et validée d’office (création par l’administrateur) : devis à établir par le technicien",
  },
};

export const ORIGINE_SIGNALEMENT = "Signalement de l’agent d’entretien";
