import { outils } from "../../../commun/coque.ts";
import { bouton } from "../../../commun/elements.ts";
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
  cle?: () => string;
  injoignable: string;
  /** What is said of it when it hasn't left. */
  manque: string;
  /** The sheet that sends it. */
  feuille?: {
    bouton: HTMLButtonElement;
    /** Its line for what is wrong. */
    erreur: HTMLElement;
    /** Opens it again, with why it hasn't left, for who has closed it, gone on or has to sign in. */
    rouvrir(zone: HTMLElement, raison: string): void;
  };
  /** Once the detail shows it; `changee` tells that the server has kept a first version. */
  reussir?: (c: DetailReservation, changee: boolean) => void;
}

/** Opens the sheet as it was filled in, with why it hasn't left if that wasn't read. */
export function ouvrirFeuille(zone: HTMLElement, neuve: (zone: HTMLElement) => void): void {
  const travail = travailDe(zone);
  const { rouvrir } = travail;
  travail.rouvrir = null;
  (rouvrir ?? neuve)(zone);
}

/** Gives up what a sheet asks for: opened again, it starts anew. */
export const garder = (zone: HTMLElement, action: ActionAnnulation): HTMLElement =>
  bouton("Garder ma réservation", "demarrage-bouton secondaire", () => {
    const travail = travailDe(zone);
    travail.rouvrir = null;
    const envoi = travail.annulation[action];
    envoi.saisies = [];
    // Should a first one prove to have got through, it is no longer what is asked for.
    envoi.corps = () => ({});
    envoi.fermer();
  });

/** Draws into the cancellation block of a detail whether something is on its way: its sheet may be closed by then. */
export function accorderAnnulation(zone: HTMLElement): void {
  outils().occuper(zone.querySelector("#qs-annulation .demarrage-bouton"), travailDe(zone).annulationEnCours);
}

/** One that closes is no longer modal, but still fading. */
const estOuverte = (partie: Element): boolean => partie.closest('[aria-modal="true"]') !== null;

/** Tells whether the traveller sees it. */
function annoncerEnvoi(travail: Travail, enCours: boolean): boolean {
  travail.annulationEnCours = enCours;
  return accorder(accorderAnnulation, travail);
}

/** One write of the cancellation, answered by the reservation as it now is: the detail is drawn from it. */
export function envoyer(
  z: HTMLElement,
  action: ActionAnnulation,
  { manque, feuille, reussir, ...requete }: Envoi,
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
        const ouverte = feuille ? estOuverte(feuille.erreur) : vivant(z);
        if (feuille && (http === 401 || !ouverte)) {
          const raison = http === 401 ? nonParti(manque) : message;
          travail.rouvrir = (zone) => {
            const { detail } = travailDe(zone);
            // An earlier try may have got through.
            if (detail && !FAITES[action](detail)) feuille.rouvrir(zone, raison);
          };
          travail.aRevoir ||= !vue;
        }
        if (!ouverte) return annoncer(travail, manque, message);
        if (feuille) outils().dire(feuille.erreur, message);
        else alert(message);
        return;
      }
      const c = issue.etat === "retrouvee" ? issue.trouvee : lireDetail(issue.data);
      envoi.saisies = [];
      envoi.fermer();
      travail.rouvrir = null;
      // What was said of a payment is old news.
      travail.succes = null;
      accorder((zone) => redessiner(zone, c), travail);
      reussir?.(c, issue.changee);
    },
  });
}
