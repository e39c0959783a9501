/** Plays a short movement on an element, unless the system asks for reduced motion. It leaves no trace on it. */
export function animer(element: Element, etapes: Keyframe[], duree: number): void {
  if (matchMedia("(prefers-reduced-motion: reduce)").matches) return;
  element.animate(etapes, { duration: duree, easing: "cubic-bezier(.2,.8,.2,1)" });
}
