import { photo } from "../../../commun/elements.ts";

export function image({ src, alt = "" }: { src: string; alt?: string }, classe?: string): HTMLImageElement {
  const element = photo(src, classe);
  element.alt = alt;
  return element;
}
