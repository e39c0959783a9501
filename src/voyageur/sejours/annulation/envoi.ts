import { outils } from "../../../commun/coque.ts";
import { bouton } from "../../../commun/elements.ts";
import { type DetailReservation, lireDetail } from "../../../commun/serveur/detail-reservation.ts";
import { nonParti } from "../../../commun/textes.ts";
import { vivant } from "../../../commun/vivant.ts";
import { redessiner } from "../detail/dessin.ts";
import { annoncer } from "../detail/envoi.ts";
import { type ActionAnnulation, accorder, type Travail, travailDe } from "../detail/travail.ts";
import { suivie } from "./etats.ts";

/** By action: whether the booking shows that it was carried out. */
const FAITES: Record<ActionAnnulation, (c: DetailReservation) => boolean> = {
  annulation: ({ etat }) => etat === "ANNULEE",
  "annulation/demande": ({ annulation }) => {
    const demande = annulation?.demande ?? null;
    return suivie(demande) && demande.statut !== "REFUSEE";
  },
  "annulation/retrait": ({ annulation }) => !suivie(annulation?.demande ?? null),
};

interface Envoi {
  cle?: () => string;
  injoignable: string;
  titreEchec: string;
  /** The window that holds the form. Absent: the action has no form. */
  feuille?: {
    bouton: HTMLButtonElement;
    /** Error line of the window. */
    erreur: HTMLElement;
    /** Opens the window again with `raison`, if the traveller has closed it, left or must sign in. */
    rouvrir(zone: HTMLElement, raison: string): void;
  };
  /**
   * Called after a success, even if the traveller has left the screen. `changee`: the server has an earlier version of
   * the request.
   */
  reussir?: (c: DetailReservation, changee: boolean) => void;
}

/** Button that closes the window and forgets what was typed there. */
export const garder = (zone: HTMLElement, action: ActionAnnulation): HTMLElement =>
  bouton("Garder ma réservation", "demarrage-bouton secondaire", () => {
    const travail = travailDe(zone);
    travail.rouvrir = null;
    const envoi = travail.annulation[action];
    envoi.saisies = [];
    // The traveller gives up, but an earlier try may have reached the server. This empty body differs from the one that
    // was sent: if the server has carried out the request, `reussir` gets `changee`.
    envoi.corps = () => ({});
    envoi.fermer();
  });

/** Disables the button of the cancellation block while a request is being sent: its window may be closed. */
export function accorderAnnulation(zone: HTMLElement): void {
  outils().occuper(zone.querySelector("#qs-annulation .demarrage-bouton"), travailDe(zone).annulationEnCours);
}

/** Whether `partie` is in an open window. A window that is fading out doesn't count: it is no longer modal. */
const estOuverte = (partie: Element): boolean => partie.closest('[aria-modal="true"]') !== null;

/** Stores whether a request is being sent. Returns whether the detail is on the screen. */
function annoncerEnvoi(travail: Travail, enCours: boolean): boolean {
  travail.annulationEnCours = enCours;
  return accorder(accorderAnnulation, travail);
}

/** Sends a cancellation action, then draws the detail from the booking that the server returns. */
export function envoyer(
  z: HTMLElement,
  action: ActionAnnulation,
  { titreEchec, feuille, reussir, ...requete }: Envoi,
): void {
  const travail = travailDe(z);
  const { route } = travail;
  const envoi = travail.annulation[action];
  if (feuille) {
    outils().dire(feuille.erreur, "");
    outils().occuper(feuille.bouton, true);
  }
  annoncerEnvoi(travail, true);
  void outils().envoyerUneFois(envoi, {
    ...requete,
    corps: () => envoi.corps(),
    route: `${route}/${action}`,
    trace: {
      route,
      trouver: (data) => {
        const c = lireDetail(data);
        return FAITES[action](c) ? c : null;
      },
    },
    conclure: (issue) => {
      const vue = annoncerEnvoi(travail, false);
      if (feuille) outils().occuper(feuille.bouton, false);
      if (issue.etat === "refusee") {
        const { message, http } = issue;
        // The booking may have changed since it was drawn. Once the window is closed, show what it allows now.
        if (http !== 401) outils().rafraichir();
        const ouverte = feuille ? estOuverte(feuille.erreur) : vivant(z);
        if (feuille && (http === 401 || !ouverte)) {
          travail.rouvrir = {
            feuille: feuille.rouvrir,
            raison: http === 401 ? nonParti(titreEchec) : message,
          };
          travail.aRevoir ||= !vue;
        }
        if (!ouverte) return annoncer(travail, titreEchec, message);
        if (feuille) outils().dire(feuille.erreur, message);
        else alert(message);
        return;
      }
      const c = issue.etat === "retrouvee" ? issue.trouvee : lireDetail(issue.data);
      envoi.saisies = [];
      envoi.fermer();
      travail.rouvrir = null;
      // Remove the success message of the payment block: it is about something done before.
      travail.succes = null;
      accorder((zone) => redessiner(zone, c), travail);
      reussir?.(c, issue.changee);
    },
  });
}
