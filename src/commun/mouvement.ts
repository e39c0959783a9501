const calme = (): boolean => matchMedia("(prefers-reduced-motion: reduce)").matches;

/** Slides a row sideways, or moves it at once when the system asks for reduced motion. */
export function glisser(rangee: Element, gauche: number): void {
  rangee.scrollTo({ left: gauche, behavior: calme() ? "auto" : "smooth" });
}

/** Plays a short movement on an element, unless the system asks for reduced motion. It leaves no trace on it. */
export function animer(element: Element, etapes: Keyframe[], duree: number): void {
  if (calme()) return;
  element.animate(etapes, { duration: duree, easing: "cubic-bezier(.2,.8,.2,1)" });
}

/** Shows the way out of what is already closed; the sheet keeps it in sight while it wears the class "sortant". */
export function partir(element: Element, vers: Keyframe): void {
  if (calme()) return;
  element.classList.add("sortant");
  const depart = element.animate([vers], { duration: 200, easing: "cubic-bezier(.4,0,1,1)" });
  depart.onfinish = () => element.classList.remove("sortant");
}

/** How a scroll that a script starts should go. */
export const allure = (): ScrollBehavior => (calme() ? "auto" : "smooth");

/** Brings an element to the top of the screen, below the bar. */
export function defilerVers(element: Element): void {
  element.scrollIntoView({ behavior: allure(), block: "start" });
}

/** Waits until what has just been drawn is on the screen. */
export const affiche = (): Promise<void> =>
  new Promise((fait) => requestAnimationFrame(() => setTimeout(fait)));
