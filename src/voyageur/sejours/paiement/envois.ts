import { outils } from "../../../commun/coque.ts";
import { animer } from "../../../commun/mouvement.ts";
import {
  type DetailReservation,
  lireDetail,
  lirePaiement,
} from "../../../commun/serveur/detail-reservation.ts";
import { INJOIGNABLE, RIEN_ENVOYE } from "../../../commun/textes.ts";
import { nouvelleTentative } from "../../../commun/une-fois.ts";
import { vivant } from "../../../commun/vivant.ts";
import { sansSaut } from "../detail/defilement.ts";
import { redessiner } from "../detail/dessin.ts";
import { direManque, montrerFaute, tenter } from "../detail/envoi.ts";
import { accorder, type PaiementDeclare, type Succes, type Travail, travailDe } from "../detail/travail.ts";
import { payable } from "../etats.ts";
import { accorderPaiement } from "./accord.ts";
import { choisi } from "./comptes.ts";
import { conditionsLues } from "./conditions.ts";
import { montantTape, obstacle, pareils } from "./regles.ts";
import { dessinerSucces } from "./succes.ts";

/** What was said of the last thing sent would pass for the next one's success. */
function taire(travail: Travail): void {
  travail.succes = null;
  accorder(dessinerSucces, travail);
}

/**
 * Says what was done, then reads the reservation again. The message neither waits for the reload nor hangs on it:
 * what the server accepted must not look undone, or it would be done twice.
 */
async function reussir(travail: Travail, zone: HTMLElement, succes: Succes): Promise<void> {
  travail.succes = succes;
  accorder(accorderPaiement, travail);
  accorder(dessinerSucces, travail);
  const reponse = await outils()
    .appeler("GET", travail.route)
    .catch(() => null);
  const z = vivant(zone);
  if (!reponse?.success || !z) return;
  const c = lireDetail(reponse.data);
  const place = z.querySelector("#qs-payer")?.getBoundingClientRect();
  sansSaut(z, () => redessiner(z, c));
  // The form that was being read is gone: the new state stands at the top.
  if (!payable(c) && place && place.top < innerHeight && place.bottom > 0) scrollTo(0, 0);
}

export async function enregistrerNumero(zone: HTMLElement): Promise<void> {
  const travail = travailDe(zone);
  const { paiement, detail, route } = travail;
  taire(travail);
  paiement.erreur = "";
  const telephone = paiement.numero ?? detail?.numero_paiement ?? "";
  const { etat } = await tenter(
    travail,
    paiement.enregistrement,
    {
      route: `${route}/numero`,
      corps: { telephone },
      injoignable: INJOIGNABLE,
    },
    accorderPaiement,
  );
  if (etat === "refusee") return refuser(zone);
  if (travail.detail) travail.detail.numero_paiement = telephone;
  // From now on the field shows the number as the server writes it.
  if (paiement.numero === telephone) paiement.numero = null;
  // Until another one is typed.
  await reussir(travail, zone, { texte: "Numéro enregistré.", tient: () => paiement.numero === null });
}

const SECOUSSE = [0, -6, 6, -6, 6, -6, 6, 0].map((x) => ({ transform: `translateX(${x}px)` }));

/** Leads to the field at fault; conditions that were not read are shaken too. */
function refuser(zone: HTMLElement): void {
  const encart = montrerFaute(zone, "#qs-payer")?.closest("#qs-conditions");
  if (encart) animer(encart, SECOUSSE, 600);
}

/** A payment is said to be declared until the establishment has decided on it. */
function declare(paiement: PaiementDeclare): Succes {
  const decides = (c: DetailReservation) =>
    pareils(c, paiement).filter(({ statut }) => statut !== "DECLARE").length;
  const avant = decides(paiement.detail);
  return {
    texte: "Paiement déclaré : l’établissement le vérifie avant de le valider.",
    tient: ({ detail: c }) => c !== null && decides(c) === avant && pareils(c, paiement).length > avant,
  };
}

/** A payment whose answer was lost may be in the record just read: what was typed for it has been sent. */
export function retrouverPaiement(travail: Travail): void {
  const { paiement, detail } = travail;
  // Without its key, what is typed has changed since.
  const trouve = paiement.enCours || !paiement.cle ? null : paiement.perdue?.trace.trouver(detail);
  if (!trouve) return;
  travail.succes = declare(trouve);
  Object.assign(paiement, nouvelleTentative(), { montant: "", reference: "", erreur: "" });
}

export async function declarer(zone: HTMLElement): Promise<void> {
  const travail = travailDe(zone);
  const { paiement, detail, route } = travail;
  if (!detail) return;
  taire(travail);
  paiement.enregistrement.erreur = "";
  const montant = montantTape(paiement.montant);
  const reference = paiement.reference.trim();
  const refus = obstacle(detail, conditionsLues(travail), montant);
  if (refus) {
    paiement.erreur = refus.message;
    accorder(accorderPaiement);
    return refuser(zone);
  }
  const connus = pareils(detail, { montant, reference }).length;
  const issue = await tenter(
    travail,
    paiement,
    {
      route: `${route}/paiements`,
      corps: {
        compte: choisi(detail, paiement)?.id,
        montant,
        reference: reference || null,
        conditions_lues: true,
      },
      prefixe: "qs-p-",
      injoignable: RIEN_ENVOYE,
      trace: {
        route,
        trouver: (data) => {
          const lu = { montant, reference, detail: lireDetail(data) };
          return pareils(lu.detail, lu).length > connus ? lu : null;
        },
      },
    },
    accorderPaiement,
  );
  if (issue.etat === "refusee") return;
  // Known already, should the reload fail: the same amount may be paid again, and its answer lost.
  if (issue.etat === "retrouvee") travail.detail = issue.trouvee.detail;
  else travail.detail?.paiements.push(lirePaiement({ montant, reference, statut: "DECLARE" }));
  if (issue.etat === "retrouvee" && issue.changee) {
    direManque(
      travail,
      paiement,
      "Votre premier paiement est déjà déclaré, sans vos changements. Déclarez celui-ci seulement si vous avez payé une autre fois.",
      accorderPaiement,
    );
  } else {
    paiement.montant = "";
    paiement.reference = "";
  }
  await reussir(
    travail,
    zone,
    declare(issue.etat === "retrouvee" ? issue.trouvee : { montant, reference, detail }),
  );
}
