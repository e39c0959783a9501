import { el } from "../../../commun/elements.ts";
import type { CodeRole } from "../../../commun/espaces/droits.ts";
import { possede } from "../../../commun/lecture.ts";
import type {} from "../../../voyageur/client-app/publie.ts";
import { APP_CLIENT, etat } from "../etat.ts";
import { questionner } from "../fenetres/dialogue.ts";
import { PAGE } from "../page.ts";
import { libelleProfil } from "./acces.ts";
import { quitterPuis } from "./depart.ts";

const estRole = (role: string): role is CodeRole => possede(window.QUORVEL_DROITS?.ROLES ?? {}, role);

/** Chooses the user's role, applied at the next drawing. Returns false for an unknown role, which changes nothing. */
export function choisirProfil(role: string | null): boolean {
  if (role !== null && !estRole(role)) return false;
  etat.profilActif = role;
  etat.retourGerant = null;
  etat.consultationCourante = null;
  return true;
}

/** When no profile is chosen yet, chooses the profile of the workspace at this address. */
export function choisirProfilDe(adresse: string): void {
  const role = window.QUORVEL_DROITS?.roleEspace(adresse.split("/")[2] ?? "");
  if (!etat.profilActif && role) choisirProfil(role);
}

/** Leads back to the choice of a workspace, after asking. Travellers are signed out instead. */
export function changerProfil(): void {
  const application = window.QUORVEL_APP_CLIENT;
  if (application) return quitterPuis(() => void application.deconnecter());
  questionner(
    {
      titre: "Changer de profil",
      texte: `Vous quittez le profil « ${libelleProfil()} » et revenez au choix des espaces.`,
      note: "Aucune donnée n’est modifiée ; le profil n’est conservé qu’en mémoire.",
      oui: "Changer de profil",
    },
    () =>
      quitterPuis(() => {
        choisirProfil(null);
        location.hash = "#/";
      }),
  );
}

let puce: HTMLElement | null = null;

/** Shows the current profile beside the subtitle. */
export function majPuceProfil(): void {
  if (!puce) {
    puce = el("span", "barre-profil");
    puce.id = "profil-actif";
    PAGE.sousTitre.after(puce);
  }
  puce.hidden = !etat.profilActif;
  document.documentElement.classList.toggle("avec-profil", !APP_CLIENT && !puce.hidden);
  puce.textContent = etat.profilActif ? `Profil : ${libelleProfil()}` : "";
}

declare global {
  interface Window {
    /** Role under which the workspaces are shown; a change applies at the next drawing. */
    QUORVEL_PROFIL?: Readonly<{
      actif(): CodeRole | null;
      /** Returns false for an unknown role, which changes nothing. */
      choisir(role: string | null): boolean;
      quitter(): void;
    }>;
  }
}

export const publierProfil = (): void => {
  window.QUORVEL_PROFIL = Object.freeze({
    actif: () => etat.profilActif,
    choisir: choisirProfil,
    quitter: () => void choisirProfil(null),
  });
};
