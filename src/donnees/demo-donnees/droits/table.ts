/**
 * A table that nothing can change, its records included. It inherits nothing: "constructor" is no role and no
 * operation.
 */
export function table<Cle extends string, Valeur>(
  entrees: Record<Cle, Valeur>,
): Readonly<Record<Cle, Valeur>> {
  for (const valeur of Object.values(entrees)) Object.freeze(valeur);
  return Object.freeze(Object.assign(Object.create(null), entrees));
}
