import { el } from "../../../commun/elements.ts";
import type { EtatTache, TacheNettoyage } from "../../menage/demo-menage/publie.ts";
import type { DonneesGouvernante } from "../publie.ts";

const SECONDE = 1000;

/** Time since `depuis`, as "01:35:00". A moment in the future gives zero. */
function duree(depuis: number): string {
  const secondes = Math.max(0, Math.floor((Date.now() - depuis) / SECONDE));
  return [secondes / 3600, (secondes / 60) % 60, secondes % 60]
    .map((partie) => String(Math.floor(partie)).padStart(2, "0"))
    .join(":");
}

/** Start of a task, from its hour ("14:05"): today, or yesterday if that hour is still to come. */
function depuisHeure(debut: string | null | undefined): number | null {
  const lue = /^(\d{1,2}):(\d{2})$/.exec(debut ?? "");
  if (!lue) return null;
  const depuis = new Date();
  depuis.setHours(Number(lue[1]), Number(lue[2]), 0, 0);
  if (depuis.getTime() > Date.now()) depuis.setDate(depuis.getDate() - 1);
  return depuis.getTime();
}

const STYLES: Readonly<Record<EtatTache, string>> = {
  "À nettoyer": "en-attente",
  "En cours": "en-cours",
  Terminée: "terminee",
};

/** The state of a room's or a space's cleaning, with a timer unless it is finished. */
export function etiquetteTache(
  G: DonneesGouvernante,
  id: string,
  etat: EtatTache,
  tache?: TacheNettoyage | null,
): HTMLElement {
  const enCours = etat === "En cours";
  const suivi = G.suivi[id];
  const depuis = enCours
    ? (depuisHeure(tache?.debut) ?? suivi?.nettoyageDepuis ?? null)
    : (suivi?.entretienDepuis ?? null);
  const etiquette = el("span", `gouvernante-tache ${STYLES[etat]}`, etat);
  if (etat === "Terminée") return etiquette;
  const minuteur = el("span", "gouvernante-minuteur", depuis === null ? "heure inconnue" : duree(depuis));
  if (depuis !== null) {
    minuteur.dataset.depuis = String(depuis);
    minuteur.setAttribute("role", "timer");
    minuteur.ariaLabel = `${enCours ? "Nettoyage commencé depuis" : "En attente de nettoyage depuis"} ${duree(depuis)}`;
  }
  etiquette.append(" ", minuteur);
  return etiquette;
}

/** Updates the page's timers every second, until the page is removed. */
export function animerMinuteurs(page: HTMLElement): void {
  const battement = setInterval(() => {
    if (!page.isConnected) return clearInterval(battement);
    for (const minuteur of page.querySelectorAll<HTMLElement>("[data-depuis]")) {
      minuteur.textContent = duree(Number(minuteur.dataset.depuis));
    }
  }, SECONDE);
}
