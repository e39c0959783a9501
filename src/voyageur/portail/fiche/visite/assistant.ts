import { adresseChat, adresseCourante, decoder } from "../../../../commun/adresse.ts";
import { laisserVoir } from "../../../../commun/appui.ts";
import { outils } from "../../../../commun/coque.ts";
import { bouton } from "../../../../commun/elements.ts";

const ID = "qv-ia-fab";

/** Whether the page of this establishment is the one shown. */
function surSaPage(code: string): boolean {
  const segment = /^#\/etablissement\/([^/?]+)/.exec(adresseCourante())?.[1];
  return segment !== undefined && (decoder(segment) ?? segment) === code;
}

/**
 * Elements that the floating button must not hide: the page's header, the tile "Chat IA", the booking bar and, when the
 * phone is held sideways, the arrow to the next photo.
 */
const DEGAGES = "#app .qp-ftete, #app .qv-chat, #app .qc-barre-reserver, #app .qp-car-fleche.apres";

/** Hides the floating button while one of `DEGAGES` is under it. */
function degager(element: HTMLElement): IntersectionObserver {
  const dessous = new Set<Element>();
  const { top, bottom } = element.getBoundingClientRect();
  const guet = new IntersectionObserver(
    (vus) => {
      for (const { target, isIntersecting } of vus) {
        if (isIntersecting) dessous.add(target);
        else dessous.delete(target);
      }
      if (dessous.size === 0 && element.matches(".ecarte")) laisserVoir(element);
      element.classList.toggle("ecarte", dessous.size > 0);
    },
    { rootMargin: `${-Math.max(0, top)}px 0px ${-Math.max(0, innerHeight - bottom)}px` },
  );
  for (const degage of document.querySelectorAll(DEGAGES)) guet.observe(degage);
  return guet;
}

/** Looks for the elements of `DEGAGES` again: a redraw of the page may have replaced them. */
let mesurer = () => {};

/**
 * Shows the floating button that opens an establishment's assistant. Call it whenever the establishment's page has been
 * drawn and is shown. The button goes when the traveller leaves that page.
 */
export function boutonAssistant(code: string): void {
  const present = document.getElementById(ID);
  if (present?.dataset.code === code) return mesurer();
  present?.remove();
  const element = bouton("🤖", ID, () => outils().aller(adresseChat(code)));
  element.id = ID;
  element.dataset.code = code;
  element.title = "Assistant IA";
  element.setAttribute("aria-label", "Discuter avec l’assistant IA de l’établissement");
  document.body.append(element);
  laisserVoir(element);
  let guet = degager(element);
  const regarder = () => {
    guet.disconnect();
    guet = degager(element);
  };
  mesurer = regarder;
  const surveiller = () => {
    if (element.isConnected && surSaPage(code)) return;
    element.remove();
    guet.disconnect();
    removeEventListener("hashchange", surveiller);
    removeEventListener("resize", regarder);
  };
  addEventListener("hashchange", surveiller);
  // The button moves when the phone is turned.
  addEventListener("resize", regarder);
}
