import { outils } from "../../../commun/coque.ts";
import { animer } from "../../../commun/mouvement.ts";
import {
  type DetailReservation,
  lireDetail,
  lirePaiement,
} from "../../../commun/serveur/detail-reservation.ts";
import { INJOIGNABLE, RIEN_ENVOYE } from "../../../commun/textes.ts";
import { sansSaut } from "../detail/defilement.ts";
import { redessiner } from "../detail/dessin.ts";
import { direManque, montrerFaute, tenter } from "../detail/envoi.ts";
import { accorder, type PaiementDeclare, type Succes, type Travail, travailDe } from "../detail/travail.ts";
import { payable } from "../etats.ts";
import { accorderPaiement } from "./accord.ts";
import { choisi } from "./comptes.ts";
import { conditionsLues } from "./conditions.ts";
import { aDeclarer, dernier, memeNumero, montantTape, obstacle, pareils } from "./regles.ts";
import { dessinerSucces } from "./succes.ts";

function effacerSucces(travail: Travail): void {
  travail.succes = null;
  accorder(dessinerSucces, travail);
}

function dessiner(travail: Travail, c: DetailReservation): void {
  accorder((z) => {
    const place = z.querySelector("#qs-payer")?.getBoundingClientRect();
    sansSaut(z, () => redessiner(z, c));
    // The payment block has disappeared: scroll up to the booking's new state.
    if (!payable(c) && place && place.top < innerHeight && place.bottom > 0) scrollTo(0, 0);
  }, travail);
}

/**
 * Shows the success message at once, then reads the booking again. If the message came only afterwards, the traveller
 * might declare the payment twice. `trouvee`: the booking in which a lost payment was found. It is drawn first, since
 * the reading may fail, but the hotel may have changed it since.
 */
async function montrer(travail: Travail, succes: Succes, trouvee?: DetailReservation): Promise<void> {
  travail.succes = succes;
  accorder(accorderPaiement, travail);
  accorder(dessinerSucces, travail);
  if (trouvee) dessiner(travail, trouvee);
  const reponse = await outils()
    .appeler("GET", travail.route)
    .catch(() => null);
  if (reponse?.success) dessiner(travail, lireDetail(reponse.data));
}

export function enregistrerNumero(zone: HTMLElement): void {
  const travail = travailDe(zone);
  const { paiement, detail, route } = travail;
  effacerSucces(travail);
  paiement.erreur = "";
  const { enregistrement } = paiement;
  const saisi = () => paiement.numero ?? detail?.numero_paiement ?? "";
  const telephone = saisi();
  // Forget an earlier request whose answer was lost: only the number recorded last counts.
  enregistrement.perdue = null;
  tenter(
    travail,
    enregistrement,
    {
      route: `${route}/numero`,
      corps: () => ({ telephone: saisi() }),
      injoignable: INJOIGNABLE,
      trace: {
        route,
        trouver: (data) => memeNumero(lireDetail(data).numero_paiement, telephone) || null,
      },
      reussir: ({ changee }) => {
        if (travail.detail) travail.detail.numero_paiement = telephone;
        // Show the recorded number, as the server writes it.
        if (!changee) paiement.numero = null;
        // `tient`: the message stays until the traveller types another number.
        void montrer(travail, { texte: "Numéro enregistré.", tient: () => paiement.numero === null });
      },
      refuser: () => refuser(zone),
    },
    accorderPaiement,
  );
}

const SECOUSSE = [0, -6, 6, -6, 6, -6, 6, 0].map((x) => ({ transform: `translateX(${x}px)` }));

/** Moves the focus to the invalid field, and shakes the conditions if they aren't accepted. */
function refuser(zone: HTMLElement): void {
  const encart = montrerFaute(zone, "#qs-payer")?.closest("#qs-conditions");
  if (encart) animer(encart, SECOUSSE, 600);
}

/** Success message of a payment, shown until the establishment validates or refuses it. */
function declare({ montant, connus }: PaiementDeclare): Succes {
  let suivi: string | undefined;
  return {
    texte: "Paiement déclaré : l’établissement le vérifie avant de le valider.",
    tient: ({ detail }) => {
      const memes = detail ? pareils(detail, montant) : [];
      if (memes.length <= connus) return false;
      // Other payments may have the same amount: the time recorded by the server identifies this one.
      const lui = memes.find(({ le }) => le === suivi) ?? dernier(memes);
      suivi = lui.le;
      return lui.statut === "DECLARE";
    },
  };
}

export function declarer(zone: HTMLElement): void {
  const travail = travailDe(zone);
  const { paiement, detail, route } = travail;
  if (!detail) return;
  paiement.enregistrement.erreur = "";
  const refus = obstacle(detail, paiement, conditionsLues(travail));
  if (refus) {
    paiement.erreur = refus.message;
    accorder(accorderPaiement);
    return refuser(zone);
  }
  // Only now: after one more tap, the traveller must still see that the payment before is declared.
  effacerSucces(travail);
  const montant = montantTape(paiement.montant);
  const connus = pareils(detail, montant).length;
  tenter(
    travail,
    paiement,
    {
      route: `${route}/paiements`,
      corps: () => ({
        compte: choisi(detail, paiement)?.id,
        montant: montantTape(paiement.montant),
        reference: paiement.reference.trim() || null,
        conditions_lues: true,
      }),
      prefixe: "qs-p-",
      injoignable: RIEN_ENVOYE,
      trace: {
        route,
        trouver: (data) => {
          const lu = lireDetail(data);
          return pareils(lu, montant).length > connus ? { montant, connus, detail: lu } : null;
        },
      },
      reussir: (issue) => {
        // Add the payment now, since the reload may fail. If the same amount is declared again, this payment must not
        // be mistaken for the new one.
        const trouve = issue.etat === "retrouvee" ? issue.trouvee : null;
        if (trouve) travail.detail = trouve.detail;
        else travail.detail?.paiements.unshift(lirePaiement({ montant, statut: "DECLARE" }));
        if (issue.changee && aDeclarer(paiement)) {
          direManque(
            travail,
            paiement,
            "Votre premier paiement est déjà déclaré, sans vos changements. Déclarez celui-ci seulement si vous avez payé une autre fois.",
            accorderPaiement,
            "doublon",
          );
        } else {
          paiement.montant = "";
          paiement.reference = "";
        }
        void montrer(travail, declare(trouve ?? { montant, connus }), trouve?.detail);
      },
    },
    accorderPaiement,
  );
}
