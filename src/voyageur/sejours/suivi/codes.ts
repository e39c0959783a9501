import { laisserVoir } from "../../../commun/appui.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { nombre, objet, texte } from "../../../commun/lecture.ts";
import { propre } from "../../../commun/noms.ts";
import { accorderBulles } from "./bulles.ts";
import { type Passe, surveiller } from "./passes.ts";

const TIC = 100;
const APRES = 4000;

/** A code that the traveller reads aloud to the establishment's cashier. */
export interface CodeConfirmation {
  id: string;
  code: string;
  etablissement: string;
  reference: string;
  expire_dans_s: number;
}

function lirePremier(data: unknown): CodeConfirmation | null {
  const { codes } = objet(data);
  if (!Array.isArray(codes) || codes.length === 0) return null;
  const lu = objet(codes[0]);
  return {
    id: texte(lu.id),
    code: texte(lu.code),
    etablissement: texte(lu.etablissement),
    reference: texte(lu.reference),
    expire_dans_s: nombre(lu.expire_dans_s) ?? 0,
  };
}

/**
 * Returns a function that counts the milliseconds from now. Two clocks: the phone's may be set back, and the page's
 * stops while the phone sleeps.
 */
function chronometrer(): () => number {
  const [heure, instant] = [Date.now(), performance.now()];
  return () => Math.max(Date.now() - heure, performance.now() - instant);
}

/** Identifiers of the codes already shown: each is shown only once. */
const vu = new Set<string>();
let fenetre: HTMLElement | null = null;

/** Shows a code in a window that isn't modal: the screen below still works. */
function afficherCode(code: CodeConfirmation): void {
  vu.add(code.id);
  window.QUORVEL_SON?.jouer("alerte");

  const voile = el("div", "qs-code-voile");
  const carte = el("section", "qs-code");
  carte.setAttribute("role", "alert");
  const cases = el("div", "qs-code-cases");
  cases.setAttribute("role", "img");
  cases.setAttribute("aria-label", Array.from(code.code).join(" "));
  cases.append(...Array.from(code.code, (signe) => el("span", null, signe)));
  const jauge = el("div", "qs-code-jauge");
  const pleine = el("span");
  jauge.append(pleine);
  const temps = el("p", "qs-code-temps");
  // Screen readers must not read every second, only the end.
  temps.setAttribute("aria-live", "off");

  const fermer = () => {
    clearInterval(minuteur);
    voile.remove();
    if (fenetre === voile) fenetre = null;
    accorderBulles();
  };
  const duree = Math.max(1, code.expire_dans_s) * 1000;
  const ecoule = chronometrer();
  const battre = () => {
    const reste = Math.max(0, duree - ecoule());
    pleine.style.width = `${(100 * reste) / duree}%`;
    if (reste > 0) {
      temps.textContent = `Valable encore ${Math.ceil(reste / 1000)} s`;
      return;
    }
    clearInterval(minuteur);
    temps.setAttribute("aria-live", "polite");
    temps.textContent = "Code expiré : la caissière peut en envoyer un nouveau.";
    carte.classList.add("expire");
    setTimeout(fermer, APRES);
  };
  const minuteur = setInterval(battre, TIC);

  carte.append(
    el("small", null, "Code de confirmation"),
    el("h2", null, propre(code.etablissement)),
    el("p", "qs-code-consigne", "Lisez ce code à voix haute à la caissière."),
    cases,
    jauge,
    temps,
    el("p", "qs-code-reference", `Réservation ${code.reference}`),
    bouton("Fermer", "demarrage-bouton secondaire", fermer),
  );
  voile.append(carte);
  battre();
  fenetre = voile;
  document.body.append(voile);
  laisserVoir(voile);
  accorderBulles();
}

const passeCodes = surveiller("clients/moi/codes", (data) => {
  const code = lirePremier(data);
  if (code && !fenetre && !vu.has(code.id)) afficherCode(code);
});

/** Asks once for the confirmation codes, unless one is on the screen. */
export const surveillerCodes: Passe = (retour) => {
  if (!fenetre) passeCodes(retour);
};
