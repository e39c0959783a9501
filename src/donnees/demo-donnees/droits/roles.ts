import { type CodeRole, GERANT, type Nature, type Role } from "../../../commun/espaces/droits.ts";
import { table } from "./table.ts";

/** Roles, in the order in which `operations.ts` lists the operations on their workspaces. */
export const ROLES = table<CodeRole, Role>({
  gerant: { libelle: "gérant", au: "au gérant", identite: GERANT, espace: "gerant" },
  caissier: { libelle: "caissier", au: "au caissier", identite: "CAISSIER DÉMO", espace: "caisse" },
  gestionnaire: {
    libelle: "gestionnaire de stock",
    au: "au gestionnaire de stock",
    identite: "GESTIONNAIRE DÉMO",
    espace: "stock",
  },
  agent: {
    libelle: "agent d’entretien",
    au: "à l’agent d’entretien",
    identite: "AGENT DÉMO",
    espace: "menage",
  },
  gouvernante: { libelle: "gouvernante", au: "à la gouvernante", identite: null, espace: "gouvernante" },
  cuisinier: { libelle: "cuisinier", au: "au cuisinier", identite: null, espace: "cuisine" },
  receptionniste: { libelle: "réceptionniste", au: "au réceptionniste", identite: null, espace: "reception" },
  technicien: {
    libelle: "technicien",
    au: "au technicien",
    identite: "TECHNICIEN DÉMO 1",
    espace: "technicien",
  },
  administrateur: {
    libelle: "administrateur",
    au: "à l’administrateur",
    identite: "ADMINISTRATEUR DÉMO 1",
    espace: "admin",
  },
  client: { libelle: "client", au: "au client", identite: null, espace: "client" },
});

export const NATURES = table<Nature, string>({
  consultation: "Consultation",
  creation: "Création",
  modification: "Modification",
  validation: "Validation",
  cloture: "Clôture",
});

export function estRole(code: string): code is CodeRole {
  return code in ROLES;
}

export const CODES_ROLES = Object.keys(ROLES).filter(estRole);
