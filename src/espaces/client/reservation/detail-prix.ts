import { montant } from "../../../commun/argent.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { INSECABLE } from "../../../commun/typographie.ts";
import { type Demande, denombrer } from "./demande.ts";
import { choisirMoyenPaiement } from "./paiement.ts";
import { calculerPrix, type Prix } from "./prix.ts";

function lignes(type: string, { nuits, tarif, sousTotal, palier, remise, total }: Prix): HTMLElement {
  const ligne = (libelle: string, valeur: string, classe = "") =>
    el("div", `rs-prix-ligne ${classe}`.trim(), el("dt", null, libelle), el("dd", null, valeur));
  return el(
    "dl",
    "rs-prix-lignes",
    ligne(`Nuitée ${type} × ${denombrer(nuits, "nuit")}`, `${montant(tarif)} × ${nuits}`),
    ligne("Sous-total", montant(sousTotal), "sous-total"),
    remise > 0 && palier
      ? ligne(
          `Réduction fidélité (niveau ${palier.nom}, ${palier.reduction}${INSECABLE}%)`,
          `−${INSECABLE}${montant(remise)}`,
          "reduction",
        )
      : null,
    ligne("Total indicatif", montant(total), "total"),
  );
}

/** Draws the price of the stay, line by line, and the payment button. */
export function dessinerPrix(demande: Demande, bloc: HTMLElement): void {
  const prix = calculerPrix(demande);
  const titre = el("h3", null, "Détail du prix");
  if (!prix) {
    bloc.replaceChildren(
      titre,
      el("p", "rs-prix-vide", "Choisissez vos dates pour afficher le détail du prix."),
    );
    return;
  }
  const payer = bouton("", "bouton rs-payer", () => choisirMoyenPaiement(demande, prix));
  payer.append(icone("billet", 20), `Procéder au paiement · ${montant(prix.total)}`);
  payer.setAttribute("aria-haspopup", "dialog");
  const fidelite = prix.remise > 0 ? " et réduction du programme de fidélité" : "";
  bloc.replaceChildren(
    titre,
    lignes(demande.champs.type.value, prix),
    payer,
    el(
      "p",
      "rs-prix-note",
      `Montants de démonstration : tarif de Gérant › Tarifs${fidelite}. Le paiement n’est pas raccordé : aucune somme n’est prélevée, aucune disponibilité n’est vérifiée.`,
    ),
  );
}
