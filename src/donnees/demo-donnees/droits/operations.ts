import type { IdEspace } from "../../../commun/espaces/cles.ts";
import type { CodeEspace, CodeRole, Operation } from "../../../commun/espaces/droits.ts";
import { metier, type Regle } from "./metier.ts";
import { CODES_ROLES, ROLES } from "./roles.ts";
import { table } from "./table.ts";

/** Roles that may read a workspace, besides its own role and the manager. */
const LECTEURS: Partial<Record<IdEspace, CodeRole[]>> = { stock: ["cuisinier"] };

function operationsEspace(code: CodeRole): [CodeEspace, Regle][] {
  const { espace, libelle } = ROLES[code];
  const lecteurs = new Set([code, "gerant" as const, ...(LECTEURS[espace] ?? [])]);
  return [
    [`espace.${espace}.consulter`, ["consultation", `Consulter l’espace ${libelle}`, [...lecteurs]]],
    [`espace.${espace}.agir`, ["modification", `Agir dans l’espace ${libelle}`, [code]]],
  ];
}

export const operations = () =>
  table<string, Operation>(
    Object.fromEntries(
      [...CODES_ROLES.flatMap(operationsEspace), ...Object.entries(metier())].map(
        ([code, [nature, libelle, roles, refus = null]]) => [
          code,
          { code, nature, libelle, roles: Object.freeze(roles), refus },
        ],
      ),
    ),
  );
