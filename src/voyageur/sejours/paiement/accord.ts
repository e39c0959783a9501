import { outils } from "../../../commun/coque.ts";
import { phrase } from "../../../commun/elements.ts";
import { travailDe } from "../detail/travail.ts";
import { choisi } from "./comptes.ts";
import { conditionsLues } from "./conditions.ts";
import { aDeclarer, numeroPayeur, obstacle } from "./regles.ts";

const remplir = (zone: Element, id: string, valeur: string): void => {
  const element = zone.querySelector(`#${id}`);
  if (element instanceof HTMLInputElement && element.value !== valeur) element.value = valeur;
};

/** Updates the payment block from `Travail`. Returns whether the block is shown. */
export function accorderPaiement(zone: HTMLElement): boolean {
  const travail = travailDe(zone);
  const { detail, paiement } = travail;
  const bloc = zone.querySelector("#qs-payer");
  const encart = bloc?.querySelector("#qs-conditions");
  if (!detail || !bloc || !encart) return false;
  const lues = conditionsLues(travail);
  encart.classList.toggle("lues", lues);
  const marque = encart.querySelector("i");
  if (marque) marque.textContent = lues ? "✓" : "!";
  const coche = encart.querySelector("input");
  if (coche) {
    coche.checked = lues;
    // The consent is sent with the payment: it can't change meanwhile.
    coche.disabled = paiement.enRoute;
  }
  const refus = obstacle(detail, paiement, lues);
  const attendu = refus?.attendu;
  bloc.querySelectorAll(".qs-etape").forEach((pas, rang) => {
    pas.classList.toggle("bloquee", attendu === "conditions" || (attendu === "numero" && rang > 0));
  });
  for (const carte of bloc.querySelectorAll<HTMLElement>(".qs-compte")) {
    const actif = carte.dataset.code === choisi(detail, paiement)?.id;
    carte.classList.toggle("actif", actif);
    carte.querySelector("button")?.setAttribute("aria-expanded", String(actif));
    const corps = carte.querySelector<HTMLElement>(".qs-compte-corps");
    if (corps) corps.hidden = !actif;
  }
  for (const payeur of bloc.querySelectorAll(".qs-payeur")) {
    payeur.replaceChildren(...phrase(numeroPayeur(detail, paiement) || "numéro indiqué"));
  }
  remplir(bloc, "qs-numero", paiement.numero ?? detail.numero_paiement);
  remplir(bloc, "qs-montant", paiement.montant);
  remplir(bloc, "qs-reference", paiement.reference);
  const { enregistrement } = paiement;
  const erreur = paiement.erreur || (aDeclarer(paiement) && !enregistrement.erreur ? paiement.doublon : "");
  const ligne = bloc.querySelector(".ligne-erreur");
  // Field that the error is about; null: the whole form. Without an error in the payment, the number may have one.
  const fautif = erreur ? (erreur === refus?.message ? refus.attendu : null) : "numero";
  const champ = fautif && bloc.querySelector(`input[id^="qs-${fautif}"]`);
  outils().dire(ligne, erreur || enregistrement.erreur, champ);
  // The error stands under its field, or above the button if it concerns the whole form.
  if (ligne)
    (champ?.closest(".coche, .qs-duo") ?? champ ?? bloc.querySelector("#qs-reference"))?.after(ligne);
  outils().occuper(bloc.querySelector(".qs-declarer"), paiement.enRoute);
  outils().occuper(bloc.querySelector(".qs-enregistrer"), paiement.enregistrement.enRoute);
  return true;
}
