/** Helpers with which several workspaces check their own data. */

/** Throws an error if `coherent` is false. `ref` is the reference of the wrong record. */
export function exiger(coherent: unknown, message: string, ref = ""): asserts coherent {
  if (!coherent) throw new Error(message + ref);
}

/** Returns a function that says whether a reference is new: not empty, and never passed to the function before. */
export function references(): (ref: string) => boolean {
  const vues = new Set<string>();
  return (ref) => Boolean(ref) && !vues.has(ref) && Boolean(vues.add(ref));
}

export const naturel = (nombre: number): boolean => Number.isInteger(nombre) && nombre >= 0;

export const positif = (nombre: number): boolean => Number.isInteger(nombre) && nombre > 0;
