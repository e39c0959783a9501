/** Makes a table that can't be changed, nor can its records. With a prototype, "constructor" would pass for a role. */
export function table<Cle extends string, Valeur>(
  entrees: Record<Cle, Valeur>,
): Readonly<Record<Cle, Valeur>> {
  for (const valeur of Object.values(entrees)) Object.freeze(valeur);
  return Object.freeze(Object.assign(Object.create(null), entrees));
}
