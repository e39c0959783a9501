import { el, lien } from "../../../commun/elements.ts";
import { etat } from "../etat.ts";
import { PAGE } from "../page.ts";
import {
  type Consultation,
  controlerAcces,
  espaceProfil,
  identiteProfil,
  libelleProfil,
  motifReserve,
  nomProfil,
  roleConsultation,
  routeConsultable,
} from "./acces.ts";
import { adresseCourante, dansEspace } from "./adresses.ts";
import { lienTouche } from "./depart.ts";
import { choisirProfilDe } from "./profil.ts";
import { messageRefus, refuserPage } from "./refus.ts";

/**
 * Whether a user who reads another workspace may open this address: it is in their own workspace, or `routeConsultable`
 * allows it.
 */
const suitConsultation = (consultation: Consultation, adresse: string): boolean =>
  dansEspace(adresse, espaceProfil()) || routeConsultable(consultation, adresse);

/** Why a link is refused: `motif` and `precision` for its title, `message` for the window that a tap opens. */
interface LienRefuse {
  motif: string;
  precision: string;
  message: string;
}

/** Returns why this address can't be opened from here; null: it can be opened. */
function refusDe(adresse: string): LienRefuse | null {
  const { profilActif, consultationCourante } = etat;
  if (!profilActif) return null;
  if (consultationCourante) {
    if (suitConsultation(consultationCourante, adresse)) return null;
    return {
      motif: motifReserve(),
      precision: `consultation depuis l’espace ${nomProfil()}`,
      message:
        `Cette page appartient à l’espace « ${roleConsultation()} » : elle n’est pas accessible depuis ` +
        `l’espace ${nomProfil()} (${identiteProfil()}), qui ne consulte que la page atteinte.`,
    };
  }
  const acces = controlerAcces(adresse);
  if (acces.mode !== "refus") return null;
  return {
    motif: `Réservé : ${acces.espace.nom}`,
    precision: `profil ${libelleProfil()}`,
    message: messageRefus(acces),
  };
}

/** Marks the links that will be refused. */
export function marquerLiensRefuses(zone: Element): void {
  for (const element of zone.querySelectorAll<HTMLElement>('a[href^="#/e/"]:not(.lien-reserve)')) {
    const refus = refusDe(element.getAttribute("href") ?? "");
    if (!refus) continue;
    element.classList.add("lien-reserve");
    element.setAttribute("aria-disabled", "true");
    element.dataset.motif = refus.motif;
    element.title = `${refus.motif} — ${refus.precision}`;
  }
}

/** Runs `marquerLiensRefuses` on what is added later too, such as filtered rows and windows. */
export function suivreLiensRefuses(): void {
  for (const zone of [PAGE.contenu, PAGE.dialogue]) {
    new MutationObserver(() => marquerLiensRefuses(zone)).observe(zone, { childList: true, subtree: true });
  }
}

/** Adds the banner that says that the page is read-only, with the way back. */
export function annoncerConsultation(ecran: HTMLElement, { origine }: Consultation): void {
  const retour = lien(origine, "bouton secondaire", `Retour à l’espace ${nomProfil()}`);
  retour.id = "consultation-retour";
  const bandeau = el(
    "div",
    "bandeau-consultation",
    el("p", "bandeau-consultation-titre", `Consultation depuis l’espace ${nomProfil()}`),
    el(
      "p",
      "bandeau-consultation-texte",
      `${identiteProfil()} — lecture seule : les actions réservées au rôle « ${roleConsultation()} » sont désactivées.`,
    ),
    retour,
  );
  bandeau.id = "bandeau-consultation";
  bandeau.setAttribute("role", "note");
  ecran.prepend(bandeau);
}

const cible = (evenement: MouseEvent): string | null =>
  lienTouche(evenement, "#/e/")?.getAttribute("href") ?? null;

/** When no profile is chosen yet, a link to a workspace chooses the profile of that workspace. */
export function choisirParLien(evenement: MouseEvent): void {
  const adresse = cible(evenement);
  if (adresse) choisirProfilDe(adresse);
}

export function refuserLien(evenement: MouseEvent): void {
  const adresse = cible(evenement);
  const refus = adresse && refusDe(adresse);
  if (!refus) return;
  evenement.preventDefault();
  evenement.stopPropagation();
  refuserPage(refus.message);
}

/**
 * When the manager opens another workspace by a link of the dashboard or of a window, remembers the page that they
 * leave, for the way back.
 */
export function retenirRetourGerant(evenement: MouseEvent): void {
  const page = cible(evenement);
  const origine = adresseCourante();
  if (evenement.defaultPrevented || !page || !dansEspace(origine, "gerant") || dansEspace(page, "gerant"))
    return;
  if (lienTouche(evenement)?.closest("#tableau-gerant, #dialogue")) etat.retourGerant = { page, origine };
}
