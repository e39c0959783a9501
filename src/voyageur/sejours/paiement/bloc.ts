import { montant } from "../../../commun/argent.ts";
import { bouton, el, phrase } from "../../../commun/elements.ts";
import { blocEnvoi } from "../../../commun/formulaires/bloc-envoi.ts";
import { ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import type { DetailReservation, RegleAnnulation } from "../../../commun/serveur/detail-reservation.ts";
import { changerCle } from "../../../commun/tentative.ts";
import { note, panneau, rendreJoignable } from "../detail/elements.ts";
import { accorder, type Travail, travailDe } from "../detail/travail.ts";
import { accorderPaiement } from "./accord.ts";
import { comptes } from "./comptes.ts";
import { accepterConditions } from "./conditions.ts";
import { declarer, enregistrerNumero } from "./envois.ts";
import { montantsRapides, pourcentage } from "./regles.ts";
import { accorderSucces } from "./succes.ts";

/**
 * This file draws the payment block: accept the conditions, record the telephone number to pay from, pay the
 * establishment, declare the payment.
 */

function conditions(regle: RegleAnnulation | undefined, travail: Travail): HTMLElement {
  const bloc = el("div", "qs-conditions");
  bloc.id = "qs-conditions";
  const tete = el("div", "qs-conditions-tete");
  const titres = el(
    "div",
    null,
    el("b", null, "Conditions d’annulation"),
    el(
      "small",
      null,
      regle?.defini
        ? `Frais de remboursement : ${pourcentage(regle)} du montant payé`
        : "Selon les conditions de l’établissement",
    ),
  );
  tete.append(el("i"), titres);
  const information =
    regle?.information ||
    "En cas d’annulation après paiement, le remboursement suit les conditions de l’établissement.";
  const coche = el("label", "coche");
  const case_ = el("input");
  case_.type = "checkbox";
  case_.id = "qs-conditions-lues";
  case_.addEventListener("change", () => {
    accepterConditions(travail, case_.checked);
    accorder(accorderPaiement);
  });
  coche.append(
    case_,
    el("span", null, "J’ai lu et j’accepte les conditions d’annulation de l’établissement."),
  );
  bloc.append(
    tete,
    el("p", null, regle?.conditions ? `${information} ${regle.conditions}` : information),
    el("p", null, "Sans paiement, vous pouvez annuler vous-même, sans frais."),
    coche,
  );
  return bloc;
}

function etape(titre: string, ...contenu: HTMLElement[]): HTMLElement {
  return el("div", "qs-etape", el("h3", null, titre), ...contenu);
}

/** Stores what was entered with `retenir`, and removes the errors: they were about the old value. */
function saisir(z: Element, retenir: () => void): void {
  const { paiement } = travailDe(z);
  paiement.erreur = "";
  paiement.enregistrement.erreur = "";
  retenir();
  accorder(accorderPaiement);
}

/** A field of the payment block. `retenir` stores what is typed in `Travail`, from which the field is redrawn. */
function champ(
  id: string,
  type: "tel" | "number" | "text",
  invite: string,
  retenir: (valeur: string) => void,
  nom = invite,
): HTMLInputElement {
  const element = el("input", "champ");
  element.id = id;
  element.type = type;
  element.placeholder = invite;
  element.setAttribute("aria-label", nom);
  element.autocomplete = type === "tel" ? "tel" : "off";
  element.addEventListener("input", () => saisir(element, () => retenir(element.value)));
  return element;
}

function numeroPayeur(c: DetailReservation, z: HTMLElement): HTMLElement {
  if (c.numero_fige) {
    return etape(
      "1. Numéro qui va payer",
      el("b", "qs-numero-fige", ...phrase(c.numero_paiement)),
      note("Numéro fixé pour cette réservation : tous les paiements doivent venir de ce numéro."),
    );
  }
  const enregistrer = bouton(
    c.numero_paiement ? "Modifier" : "Enregistrer",
    "demarrage-bouton secondaire qs-enregistrer",
    () => void enregistrerNumero(z),
  );
  const retenir = (valeur: string) => {
    travailDe(z).paiement.numero = valeur;
    accorder(accorderSucces);
  };
  const numero = champ("qs-numero", "tel", "Ex. 07 07 07 07 07", retenir, "Numéro qui va payer");
  numero.enterKeyHint = "done";
  numero.addEventListener("keydown", ({ key }) => key === "Enter" && enregistrer.click());
  return etape(
    "1. Numéro qui va payer",
    note("Un seul numéro par réservation. La réception l’utilisera pour reconnaître votre paiement."),
    el("div", "qs-duo", numero, enregistrer),
  );
}

function declaration(c: DetailReservation, z: HTMLElement): HTMLElement {
  const { paiement } = travailDe(z);
  // Another amount or reference means another payment, so it needs a new idempotency key.
  const noter = (nom: "montant" | "reference") => (valeur: string) => {
    paiement[nom] = valeur;
    changerCle(paiement);
  };
  const rapides = el("div", "qs-rapides");
  for (const [nom, somme] of montantsRapides(c.reste)) {
    rapides.append(
      bouton(`${nom} · ${montant(somme)}`, "qc-puce", () => saisir(z, () => noter("montant")(String(somme)))),
    );
  }
  const somme = champ("qs-montant", "number", "Montant en FCFA", noter("montant"));
  somme.min = "100";
  somme.max = String(c.reste);
  somme.inputMode = "numeric";
  const reference = champ(
    "qs-reference",
    "text",
    "Référence de la transaction (facultatif)",
    noter("reference"),
  );
  reference.maxLength = 40;
  const erreur = ligneErreur();
  erreur.id = "qs-payer-erreur";
  return etape(
    "3. Déclarez votre paiement",
    rapides,
    somme,
    reference,
    erreur,
    bouton(
      "J’ai payé, déclarer ce paiement",
      "demarrage-bouton principal qs-declarer",
      () => void declarer(z),
    ),
    note(
      "Un paiement déclaré n’est pas encore validé : la caisse le vérifie sur son compte. À votre arrivée, elle peut vous demander de confirmer un code sur cette application.",
    ),
  );
}

export function blocPaiement(c: DetailReservation, z: HTMLElement): HTMLElement {
  const bloc = panneau("Payer ma réservation", "qs-payer");
  rendreJoignable(bloc);
  if (c.comptes_paiement.length === 0) {
    bloc.append(
      note("Cet établissement ne propose pas encore de paiement en ligne : vous réglerez sur place."),
    );
    return bloc;
  }
  const travail = travailDe(z);
  bloc.append(
    conditions(c.annulation?.regle, travail),
    blocEnvoi(numeroPayeur(c, z)),
    blocEnvoi(
      etape(
        "2. Payez sur le compte de l’établissement",
        ...comptes(c, (id) => {
          travail.paiement.compte = id;
          accorder(accorderPaiement);
        }),
      ),
      declaration(c, z),
    ),
  );
  return bloc;
}
