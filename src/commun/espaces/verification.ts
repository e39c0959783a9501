/** What every workspace's check of its own data is written with. */

/** Throws, naming the record at fault. */
export function exiger(coherent: unknown, message: string, ref = ""): asserts coherent {
  if (!coherent) throw new Error(message + ref);
}

/** Answers whether a reference is there and new, and remembers it. */
export function references(): (ref: string) => boolean {
  const vues = new Set<string>();
  return (ref) => Boolean(ref) && !vues.has(ref) && Boolean(vues.add(ref));
}

export const naturel = (nombre: number): boolean => Number.isInteger(nombre) && nombre >= 0;

export const positif = (nombre: number): boolean => Number.isInteger(nombre) && nombre > 0;
