import { allure, animer } from "../../../commun/mouvement.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { vivant } from "../../../commun/vivant.ts";
import { sansSaut } from "../detail/defilement.ts";
import { redessiner, relireDetail } from "../detail/dessin.ts";
import { tenter } from "../detail/envoi.ts";
import { accorder, type Travail, travailDe } from "../detail/travail.ts";
import { accorderPaiement } from "./accord.ts";
import { choisi } from "./comptes.ts";
import { conditionsLues } from "./conditions.ts";
import { montantTape, obstacle } from "./regles.ts";
import { dessinerSucces } from "./succes.ts";

/**
 * Says what was done, then reads the reservation again. The message neither waits for the reload nor hangs on it:
 * what the server accepted must not look undone, or it would be done twice.
 */
async function reussir(travail: Travail, zone: HTMLElement, message: string): Promise<void> {
  travail.succes = message;
  accorder(accorderPaiement, travail);
  accorder(dessinerSucces, travail);
  const lue = await relireDetail(travail);
  const z = vivant(zone);
  const { detail } = travail;
  if (lue && detail && z) sansSaut(z, () => redessiner(z, detail));
}

export async function enregistrerNumero(zone: HTMLElement): Promise<void> {
  const travail = travailDe(zone);
  const { paiement, detail, route } = travail;
  paiement.erreur = "";
  const telephone = paiement.numero ?? detail?.numero_paiement ?? "";
  const issue = await tenter(
    travail,
    paiement.enregistrement,
    {
      route: `${route}/numero`,
      corps: { telephone },
      injoignable: INJOIGNABLE,
    },
    accorderPaiement,
  );
  if (issue !== "acceptee") return;
  if (travail.detail) travail.detail.numero_paiement = telephone;
  // From now on the field shows the number as the server writes it.
  if (paiement.numero === telephone) paiement.numero = null;
  await reussir(travail, zone, "Numéro enregistré.");
}

const SECOUSSE = [0, -6, 6, -6, 6, -6, 6, 0].map((x) => ({ transform: `translateX(${x}px)` }));

function montrerConditions(zone: HTMLElement): void {
  const encart = vivant(zone)?.querySelector("#qs-conditions");
  encart?.scrollIntoView({ behavior: allure(), block: "center" });
  if (encart) animer(encart, SECOUSSE, 600);
}

export async function declarer(zone: HTMLElement): Promise<void> {
  const travail = travailDe(zone);
  const { paiement, detail, route } = travail;
  if (!detail) return;
  paiement.enregistrement.erreur = "";
  const somme = montantTape(paiement.montant);
  const refus = obstacle(detail, conditionsLues(travail), somme);
  if (refus) {
    paiement.erreur = refus.message;
    accorder(accorderPaiement);
    if (refus.attendu === "conditions") montrerConditions(zone);
    return;
  }
  const reference = paiement.reference.trim() || null;
  const issue = await tenter(
    travail,
    paiement,
    {
      route: `${route}/paiements`,
      corps: {
        compte: choisi(detail, paiement)?.id,
        montant: somme,
        reference,
        conditions_lues: true,
      },
      prefixe: "qs-p-",
      injoignable: "Serveur injoignable : rien n’a été envoyé.",
      suivi: {
        tenus: (corps) =>
          travail.detail?.paiements.filter(
            (declare) => declare.montant === corps.montant && declare.reference === (corps.reference ?? ""),
          ).length ?? 0,
        relire: () => relireDetail(travail),
      },
    },
    accorderPaiement,
  );
  if (issue === "refusee") return;
  // When it is the first version that got through, what was changed stays in the fields, to be sent or not.
  if (issue === "acceptee") {
    paiement.montant = "";
    paiement.reference = "";
  }
  await reussir(travail, zone, "Paiement déclaré : l’établissement le vérifie avant de le valider.");
}
