import { outilsPresents } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { dessinerIcone } from "../../../commun/icone.ts";
import { croix } from "../../../commun/traces.ts";
import type { AnnonceSuivi } from "./annonces.ts";
import { type TexteBulle, type TonBulle, texteBulle } from "./textes.ts";

const DUREE = 6000;
const SORTIE = 300;
const PLACES = 3;

const SIGNES: Record<TonBulle, string> = { ok: "✓", ko: "!", info: "i" };

const ALERTES = new Set(["rejetee", "paie_ko", "ann_refusee", "resto_annulee"]);
const SUCCES = new Set(["confirmee", "paie_ok", "ann_remboursee", "resto_prete"]);

let fileFlash: AnnonceSuivi[] = [];
let pileBulles: HTMLElement | null = null;

/** The stack of bubbles: made with the first, and again whenever it has left the page. */
function pile(): HTMLElement {
  if (!pileBulles?.isConnected) {
    pileBulles = el("div", "qs-bulles");
    pileBulles.setAttribute("aria-live", "polite");
    document.body.append(pileBulles);
  }
  return pileBulles;
}

function vibrer(ton: TonBulle): void {
  try {
    navigator.vibrate?.(ton === "ko" ? 200 : [60, 40, 60]);
  } catch {
    // A phone that refuses stays still.
  }
}

function bulle(texte: TexteBulle): void {
  const element = el("div", `qs-bulle ${texte.ton}`);
  element.setAttribute("role", "status");
  const signe = el("i");
  signe.setAttribute("aria-hidden", "true");
  signe.append(el("span", null, texte.restaurant && texte.ton === "info" ? "🍽" : SIGNES[texte.ton]));
  const corps = el(
    "div",
    null,
    el("b", null, texte.titre),
    el("div", "qs-bulle-sujet", texte.sujet),
    el("div", "qs-bulle-message", texte.message),
    el("div", "qs-bulle-detail", texte.detail),
  );

  const fermer = () => {
    clearTimeout(minuteur);
    element.classList.add("part");
    setTimeout(() => element.remove(), SORTIE);
  };
  const minuteur = setTimeout(fermer, DUREE);
  const ouvrir = () => {
    fermer();
    outilsPresents()?.aller(texte.adresse);
  };
  const fermeture = bouton("", "qs-bulle-fermer", (evenement) => {
    evenement.stopPropagation();
    // The second half of a double tap may land beside the button, as the bubble slides away.
    element.removeEventListener("click", ouvrir);
    fermer();
  });
  fermeture.setAttribute("aria-label", "Fermer la notification");
  fermeture.append(dessinerIcone(croix, 18, { classe: "qc-ic" }));
  element.addEventListener("click", ouvrir, { once: true });

  element.append(signe, corps, fermeture, el("span", "qs-bulle-temps"));
  const place = pile();
  place.append(element);
  while (place.children.length > PLACES) place.firstElementChild?.remove();
  if (!texte.restaurant) vibrer(texte.ton);
}

export function annoncer(annonces: AnnonceSuivi[]): void {
  fileFlash.push(...annonces);
  montrerFlash();
}

/** One chime for the whole batch, then a bubble for each announcement. */
function montrerFlash(): void {
  if (!outilsPresents() || fileFlash.length === 0) return;
  const annonces = fileFlash;
  fileFlash = [];
  const types = annonces.map(({ type }) => type);
  window.QUORVEL_SON?.jouer(
    types.some((type) => ALERTES.has(type))
      ? "alerte"
      : types.some((type) => SUCCES.has(type))
        ? "succes"
        : "info",
  );
  for (const annonce of annonces) bulle(texteBulle(annonce));
}
