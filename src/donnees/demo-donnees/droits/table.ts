/**
 * Makes a table that can't be changed, and freezes its records too. The table has no prototype: otherwise `in` would
 * find "constructor" there, and take it for a role.
 */
export function table<Cle extends string, Valeur>(
  entrees: Record<Cle, Valeur>,
): Readonly<Record<Cle, Valeur>> {
  for (const valeur of Object.values(entrees)) Object.freeze(valeur);
  return Object.freeze(Object.assign(Object.create(null), entrees));
}
