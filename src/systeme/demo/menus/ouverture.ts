import { partir } from "../../../commun/mouvement.ts";
import { PAGE } from "../page.ts";

/**
 * Name under which the open menu stops the page from scrolling. On a large screen, the menu always stands beside the
 * page.
 */
const VERROU = "menu";
const LARGE = matchMedia("(min-width: 1024px)");

export const menuOuvert = (): boolean => PAGE.tiroir.classList.contains("ouvert");

const menuPermanent = (): boolean => document.documentElement.dataset.charte === "prestige" && LARGE.matches;

export function ouvrirMenu(): void {
  const { tiroir, tiroirListe, voile, menu } = PAGE;
  window.QUORVEL_UI_COMPORTEMENTS?.verrouiller(VERROU);
  tiroir.classList.add("ouvert");
  tiroir.setAttribute("aria-hidden", "false");
  voile.hidden = false;
  menu.setAttribute("aria-expanded", "true");
  tiroirListe.scrollTop = 0;
  const premier =
    tiroirListe.querySelector<HTMLElement>(".tiroir-lien.actif") ??
    tiroirListe.querySelector<HTMLElement>(".tiroir-lien");
  premier?.focus({ preventScroll: true });
}

export function fermerMenu(): void {
  const { tiroir, voile, menu } = PAGE;
  const ouvert = menuOuvert();
  tiroir.classList.remove("ouvert");
  tiroir.setAttribute("aria-hidden", String(!menuPermanent()));
  voile.hidden = true;
  window.QUORVEL_UI_COMPORTEMENTS?.deverrouiller(VERROU);
  menu.setAttribute("aria-expanded", "false");
  if (!ouvert) return;
  partir(tiroir, { transform: "translateY(100%)" });
  partir(voile, { opacity: 0 });
  menu.focus({ preventScroll: true });
}

export function majMenuPermanent(): void {
  const permanent = menuPermanent();
  const { tiroir } = PAGE;
  if (permanent && menuOuvert()) fermerMenu();
  tiroir.classList.toggle("permanent", permanent);
  document.documentElement.classList.toggle("menu-permanent", permanent);
  tiroir.setAttribute("aria-hidden", String(!permanent && !menuOuvert()));
  tiroir.setAttribute("aria-label", permanent ? "Navigation de l’espace" : "Espaces métier");
}
