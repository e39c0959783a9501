const calme = (): boolean => matchMedia("(prefers-reduced-motion: reduce)").matches;

/** Scrolls a row sideways. Smoothly, unless the phone is set to reduce motion. */
export function glisser(rangee: Element, gauche: number): void {
  rangee.scrollTo({ left: gauche, behavior: calme() ? "auto" : "smooth" });
}

/** Plays a short animation on an element, unless the phone is set to reduce motion. */
export function animer(element: Element, etapes: Keyframe[], duree: number): void {
  if (calme()) return;
  element.animate(etapes, { duration: duree, easing: "cubic-bezier(.2,.8,.2,1)" });
}

/** Animates the exit of something already closed: the class "sortant" keeps it visible meanwhile. */
export function partir(element: Element, vers: Keyframe): void {
  if (calme()) return;
  element.classList.add("sortant");
  const depart = element.animate([vers], { duration: 200, easing: "cubic-bezier(.4,0,1,1)" });
  depart.onfinish = () => element.classList.remove("sortant");
}

/** Value of `behavior` for a scroll: smooth, unless the phone is set to reduce motion. */
export const allure = (): ScrollBehavior => (calme() ? "auto" : "smooth");

/** Scrolls the page until an element is at the top, below the bar. */
export function defilerVers(element: Element): void {
  element.scrollIntoView({ behavior: allure(), block: "start" });
}

/** Resolves once what has just been drawn is visible. */
export const affiche = (): Promise<void> =>
  new Promise((fait) => requestAnimationFrame(() => setTimeout(fait)));
