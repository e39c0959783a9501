import type { Acteur, CodeRole, MatriceDroits, Operation } from "../../../commun/espaces/droits.ts";
import { operations } from "./operations.ts";
import { CODES_ROLES, estRole, NATURES, ROLES } from "./roles.ts";

function roleDe(acteur: Acteur): string | null {
  const role = typeof acteur === "string" ? acteur : acteur?.role;
  return typeof role === "string" ? role : null;
}

/** The role under which the actor may perform the operation. null: they may not. */
function roleAutorise(acteur: Acteur, operation: Operation | undefined): CodeRole | null {
  const code = roleDe(acteur);
  return operation?.roles.find((role) => role === code) ?? null;
}

function texteRefus({ libelle, roles, refus }: Operation): string {
  const reserve = roles.map((role) => ROLES[role].au).join(" et ");
  return refus ?? `Action « ${libelle} » réservée ${reserve} : aucune modification.`;
}

export function matriceDroits(): MatriceDroits {
  const OPERATIONS = operations();
  return Object.freeze<MatriceDroits>({
    ROLES,
    NATURES,
    OPERATIONS,
    autorise: (acteur, code) => roleAutorise(acteur, OPERATIONS[code]) !== null,
    controler(acteur, code) {
      const operation = OPERATIONS[code];
      if (!operation) {
        const erreur = "Opération inconnue de la matrice des droits : aucune modification.";
        return { ok: false, refus: true, erreur };
      }
      const role = roleAutorise(acteur, operation);
      return role
        ? { ok: true, role, identite: ROLES[role].identite, operation }
        : { ok: false, refus: true, erreur: texteRefus(operation), role: roleDe(acteur) };
    },
    roleEspace: (espace) => CODES_ROLES.find((code) => ROLES[code].espace === espace) ?? null,
    operations(filtre = {}) {
      const criteres = Object.entries(filtre);
      return Object.values(OPERATIONS).filter((operation) => {
        const membres = new Map<string, unknown>(Object.entries(operation));
        return criteres.every(([membre, valeur]) => membres.get(membre) === valeur);
      });
    },
    identite: (role) => (estRole(role) ? ROLES[role].identite : null),
  });
}
