import { outils } from "../../../commun/coque.ts";
import { occuper } from "../../../commun/envoi.ts";
import { type DetailReservation, lireDetail } from "../../../commun/serveur/detail-reservation.ts";
import { nonParti } from "../../../commun/textes.ts";
import { vivant } from "../../../commun/vivant.ts";
import { redessiner } from "../detail/dessin.ts";
import {
  type ActionAnnulation,
  accorder,
  garderTravail,
  type Travail,
  travailDe,
} from "../detail/travail.ts";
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
  avantDeRedessiner?: () => void;
  /** What is said of it when it hasn't left. */
  manque: string;
  /** Opens the sheet again as it is, with why it hasn't left, for who has gone on or has to sign in. */
  rouvrir?: (zone: HTMLElement, raison: string) => void;
}

/** Draws into the cancellation block of a detail whether something is on its way: its sheet may be closed by then. */
export function accorderAnnulation(zone: HTMLElement): void {
  for (const bouton of zone.querySelectorAll("#qs-annulation .demarrage-bouton")) {
    occuper(bouton, travailDe(zone).annulationEnCours);
  }
}

/** Tells whether the traveller sees it. */
function annoncerEnvoi(travail: Travail, enCours: boolean): boolean {
  travail.annulationEnCours = enCours;
  const vue = accorder(accorderAnnulation, travail);
  garderTravail(travail, vue);
  return vue;
}

/**
 * One write of the cancellation, answered by the reservation as it now is: the detail is drawn from it. Gives why it
 * failed, else nothing, and what the traveller must know of a first version that the server had kept.
 */
export async function envoyer(
  z: HTMLElement,
  action: ActionAnnulation,
  { avantDeRedessiner, manque, rouvrir, ...envoi }: Envoi,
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
    if (rouvrir && (issue.http === 401 || !vue)) {
      const raison = issue.http === 401 ? nonParti(manque) : issue.message;
      travail.rouvrir = (zone) => {
        const { detail } = travailDe(zone);
        // An earlier try may have got through.
        if (detail && !FAITES[action](detail)) rouvrir(zone, raison);
      };
      garderTravail(travail, vue);
    }
    return { refus: issue.message };
  }
  avantDeRedessiner?.();
  const c = issue.etat === "retrouvee" ? issue.trouvee : lireDetail(issue.data);
  const zone = vivant(z);
  if (zone) {
    // What was said of a payment is old news.
    travailDe(zone).succes = "";
    redessiner(zone, c);
  }
  return issue.etat === "retrouvee" && issue.changee ? { refus: "", premiere: c } : { refus: "" };
}
