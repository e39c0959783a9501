import { outils } from "../../../commun/coque.ts";
import { dire, occuper } from "../../../commun/envoi.ts";
import { type DetailReservation, lireDetail } from "../../../commun/serveur/detail-reservation.ts";
import { nonParti } from "../../../commun/textes.ts";
import { vivant } from "../../../commun/vivant.ts";
import { redessiner } from "../detail/dessin.ts";
import { annoncer } from "../detail/envoi.ts";
import { type ActionAnnulation, accorder, type Travail, travailDe } from "../detail/travail.ts";
import { suivie } from "./etats.ts";

/** Whether a reservation shows that the action was carried out. */
const FAITES: Record<ActionAnnulation, (c: DetailReservation) => boolean> = {
  annulation: ({ etat }) => etat === "ANNULEE",
  "annulation/demande": ({ annulation }) => {
    const demande = annulation?.demande ?? null;
    return suivie(demande) && demande.statut !== "REFUSEE";
  },
  "annulation/retrait": ({ annulation }) => !suivie(annulation?.demande ?? null),
};

interface Envoi {
  corps: object;
  cle?: () => string;
  injoignable: string;
  /** What is said of it when it hasn't left. */
  manque: string;
  /** The sheet that sends it. */
  feuille?: {
    /** Its line for what is wrong. */
    erreur: HTMLElement;
    fermer(): void;
    /** Opens it again, with why it hasn't left, for who has closed it, gone on or has to sign in. */
    rouvrir(zone: HTMLElement, raison: string): void;
  };
}

/** Opens the sheet as it was filled in, with why it hasn't left if that wasn't read. */
export function ouvrirFeuille(zone: HTMLElement, neuve: (zone: HTMLElement) => void): void {
  const travail = travailDe(zone);
  const { rouvrir } = travail;
  travail.rouvrir = null;
  (rouvrir ?? neuve)(zone);
}

/** Draws into the cancellation block of a detail whether something is on its way: its sheet may be closed by then. */
export function accorderAnnulation(zone: HTMLElement): void {
  occuper(zone.querySelector("#qs-annulation .demarrage-bouton"), travailDe(zone).annulationEnCours);
}

/** Tells whether the traveller sees it. */
function annoncerEnvoi(travail: Travail, enCours: boolean): boolean {
  travail.annulationEnCours = enCours;
  return accorder(accorderAnnulation, travail);
}

/**
 * One write of the cancellation, answered by the reservation as it now is: the detail is drawn from it. Gives why it
 * failed, else nothing, and what the traveller must know of a first version that the server had kept.
 */
export async function envoyer(
  z: HTMLElement,
  action: ActionAnnulation,
  { manque, feuille, ...envoi }: Envoi,
): Promise<{ refus: string; premiere?: DetailReservation }> {
  const travail = travailDe(z);
  const { route } = travail;
  annoncerEnvoi(travail, true);
  const issue = await outils().envoyerUneFois(travail.annulation[action], {
    ...envoi,
    route: `${route}/${action}`,
    trace: {
      route,
      trouver: (data) => {
        const c = lireDetail(data);
        return FAITES[action](c) ? c : null;
      },
    },
  });
  const vue = annoncerEnvoi(travail, false);
  if (issue.etat === "refusee") {
    if (!feuille) return { refus: issue.message };
    const { erreur, rouvrir } = feuille;
    // One that closes is no longer modal, but still fading.
    const ouverte = erreur.closest('[aria-modal="true"]') !== null;
    if (ouverte) dire(erreur, issue.message);
    else annoncer(travail, manque, issue.message);
    if (issue.http === 401 || !ouverte) {
      const raison = issue.http === 401 ? nonParti(manque) : issue.message;
      travail.rouvrir = (zone) => {
        const { detail } = travailDe(zone);
        // An earlier try may have got through.
        if (detail && !FAITES[action](detail)) rouvrir(zone, raison);
      };
      travail.aRevoir ||= !vue;
    }
    return { refus: issue.message };
  }
  travail.annulation[action].saisies = [];
  feuille?.fermer();
  const c = issue.etat === "retrouvee" ? issue.trouvee : lireDetail(issue.data);
  const zone = vivant(z);
  if (zone) {
    // What was said of a payment is old news.
    travailDe(zone).succes = null;
    redessiner(zone, c);
  }
  return issue.etat === "retrouvee" && issue.changee ? { refus: "", premiere: c } : { refus: "" };
}
