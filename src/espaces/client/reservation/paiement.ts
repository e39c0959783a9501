import { montant } from "../../../commun/argent.ts";
import { bouton, el, phrase } from "../../../commun/elements.ts";
import { imageQr, texteQr } from "../../../commun/espaces/qr.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { confirmerPuisInformer } from "../../../systeme/demo/fenetres/confirmation.ts";
import { boiteDialogue, noteDialogue, ouvrir } from "../../../systeme/demo/fenetres/dialogue.ts";
import type { Demande } from "./demande.ts";
import type { Prix } from "./prix.ts";
import { terminerReservation } from "./terminer.ts";

interface MoyenPaiement {
  /** Identifier, and CSS class that gives the operator's colour. */
  id: string;
  nom: string;
  initiales: string;
  /** Telephone number to pay to. It is fictitious. */
  numero: string;
}

const MOYENS_PAIEMENT: readonly MoyenPaiement[] = [
  { id: "wave", nom: "Wave", initiales: "W", numero: "99 00 00 10 01" },
  { id: "orange", nom: "Orange Money", initiales: "OM", numero: "99 00 00 10 02" },
  { id: "mtn", nom: "MTN Mobile Money", initiales: "MTN", numero: "99 00 00 10 03" },
  { id: "moov", nom: "Moov Money", initiales: "MV", numero: "99 00 00 10 04" },
];

function boutonMoyen(
  id: string,
  logo: string | SVGSVGElement,
  nom: string,
  sous: string,
  choisir: () => void,
): HTMLButtonElement {
  const element = bouton("", id === "arrivee" ? "rs-arrivee" : `rs-moyen ${id}`, choisir);
  element.dataset.moyen = id;
  element.append(
    el("span", "rs-moyen-logo", logo),
    el("span", "rs-moyen-nom", nom),
    el("span", "rs-moyen-sous", sous),
    icone("chevron", 18),
  );
  return element;
}

export function choisirMoyenPaiement(demande: Demande, prix: Prix): void {
  const { reference } = demande;
  const total = montant(prix.total);
  const moyens = el(
    "ul",
    "rs-moyens",
    ...MOYENS_PAIEMENT.map((moyen) => {
      const payer = () => afficherPaiement(demande, prix, moyen);
      return el("li", null, boutonMoyen(moyen.id, moyen.initiales, moyen.nom, "Paiement mobile", payer));
    }),
  );
  const surPlace = () =>
    confirmerPuisInformer(`Payer à l’arrivée (réservation ${reference}, ${total})`, {
      titre: "À votre attention",
      texte:
        "Le paiement à l’arrivée ne garantit pas votre réservation. Sans prépaiement, l’hôtel se réserve le droit de l’annuler si la chambre est demandée par un autre client avant votre arrivée.",
    });
  ouvrir(
    boiteDialogue(
      "consultation",
      "Moyen de paiement",
      [
        el(
          "p",
          "dialogue-texte",
          `Réservation ${reference} · montant à régler : ${total}. Choisissez votre moyen de paiement mobile, ou le paiement à l’arrivée.`,
        ),
        moyens,
        el("p", "rs-moyens-ou", "ou"),
        boutonMoyen(
          "arrivee",
          icone("arrivee", 20),
          "Payer à l’arrivée",
          "Règlement à la réception de l’hôtel",
          surPlace,
        ),
        noteDialogue("Démonstration : aucun paiement n’est effectué, aucun numéro n’est demandé."),
      ],
      [{ texte: "Annuler", classe: "bouton secondaire" }],
    ),
  );
}

function qrPaiement({ reference }: Demande, { id, nom, numero }: MoyenPaiement, total: string): HTMLElement {
  const texte = texteQr("PAIEMENT", [
    nom,
    ["REF", reference],
    ["MONTANT", total.replace(/\s/g, " ")],
    ["NUM", numero],
  ]);
  return el(
    "figure",
    `rs-qr ${id}`,
    imageQr(texte, 196, `QR code de paiement ${nom} pour la réservation ${reference}`),
    el("figcaption", null, `Scannez ce code avec l’application ${nom}`),
  );
}

function lienPaiement({ reference }: Demande, { id, nom }: MoyenPaiement, total: string): HTMLElement {
  const action = `Ouvrir la page de paiement ${nom}`;
  const element = bouton("", `rs-pay-lien ${id}`, () =>
    confirmerPuisInformer(`${action} (réservation ${reference}, ${total})`),
  );
  element.append(
    icone("arrivee", 22),
    el(
      "span",
      null,
      el("strong", null, action),
      el("small", null, "Vous ne pouvez pas scanner le QR code ? Payez en ligne en un clic."),
    ),
    icone("chevron", 20),
  );
  return element;
}

/** Shows the ways to pay with this operator: a QR code, a number with the booking's reference, and a payment page. */
function afficherPaiement(demande: Demande, prix: Prix, moyen: MoyenPaiement): void {
  const { reference } = demande;
  const { id, nom, initiales, numero } = moyen;
  const total = montant(prix.total);
  ouvrir(
    boiteDialogue(
      "consultation",
      `Paiement ${nom}`,
      [
        el(
          "div",
          `rs-pay-entete ${id}`,
          el("span", "rs-moyen-logo", initiales),
          el("span", "rs-pay-libelle", "Montant à régler"),
          el("strong", "rs-pay-montant", total),
        ),
        el(
          "p",
          "rs-pay-ref",
          "Référence de la réservation ",
          el("strong", "rs-reference", ...phrase(reference)),
        ),
        qrPaiement(demande, moyen, total),
        el(
          "div",
          "rs-pay-numero",
          el("span", null, `Numéro marchand ${nom}`),
          el("strong", "rs-pay-numero-valeur", numero),
          noteDialogue(`Indiquez la référence ${reference} en motif du paiement.`),
        ),
        lienPaiement(demande, moyen, total),
        noteDialogue(
          "Démonstration : le QR code et le numéro sont fictifs ; aucun paiement n’est effectué, aucune page externe n’est ouverte.",
        ),
      ],
      [
        {
          texte: "Changer de moyen",
          classe: "bouton secondaire",
          action: () => choisirMoyenPaiement(demande, prix),
        },
        { texte: "Fermer", classe: "bouton secondaire" },
        { texte: "Terminer la réservation", action: () => terminerReservation(demande, prix, nom) },
      ],
    ),
  );
}
