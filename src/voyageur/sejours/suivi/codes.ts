import { laisserVoir } from "../../../commun/appui.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { nombre, objet, texte } from "../../../commun/lecture.ts";
import { propre } from "../../../commun/noms.ts";
import { accorderBulles } from "./bulles.ts";
import { type Passe, surveiller } from "./passes.ts";

const TIC = 100;
const APRES = 4000;

/** A code that an establishment's cash desk asks the traveller to read aloud. */
interface CodeConfirmation {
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

/** Tells the milliseconds since now. The phone's clock may be set back, and the page's own stops while the phone sleeps. */
function chronometrer(): () => number {
  const [heure, instant] = [Date.now(), performance.now()];
  return () => Math.max(Date.now() - heure, performance.now() - instant);
}

/** Codes already shown: a code comes up once in the life of the page. */
const vu = new Set<string>();
let fenetre: HTMLElement | null = null;

/** The window isn't a modal dialog: the screen beneath goes on living. */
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
  // Only the end is worth saying aloud, not every second.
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

/** One look at the codes that wait for this account; none leaves while a code is on screen. */
export const surveillerCodes: Passe = (retour) => {
  if (!fenetre) passeCodes(retour);
};
