import { montant } from "../../../commun/argent.ts";
import { suivreSaisies } from "../../../commun/brouillon.ts";
import { outils } from "../../../commun/coque.ts";
import { dateCourte } from "../../../commun/dates.ts";
import { bouton, el, lignes, marquerChoisi } from "../../../commun/elements.ts";
import { feuille } from "../../../commun/feuille.ts";
import { ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import { propre } from "../../../commun/noms.ts";
import type { AnnulationReservation } from "../../../commun/serveur/detail-reservation.ts";
import { oublierCle } from "../../../commun/tentative.ts";
import { RIEN_ENVOYE } from "../../../commun/textes.ts";
import { note, zoneTexte } from "../detail/elements.ts";
import { travailDe } from "../detail/travail.ts";
import { pourcentage } from "../paiement/regles.ts";
import { envoyer, garder } from "./envoi.ts";
import { chiffres, demandeComplete, MOTIFS } from "./regles.ts";

const AUTRE: (typeof MOTIFS)[number] = "Autre motif";

/** Buttons that write the reason into `motif`. "Autre motif" empties it, for the traveller's own words. */
function puces(motif: HTMLTextAreaElement): HTMLElement {
  const rangee = el("div", "qc-puces");
  const marquer = (choisi: string) => {
    for (const [rang, puce] of Array.from(rangee.children).entries()) {
      marquerChoisi(puce, MOTIFS[rang] === choisi);
    }
  };
  for (const texte of MOTIFS) {
    const puce = bouton(texte, "qc-puce", () => {
      marquer(texte);
      motif.value = texte === AUTRE ? "" : texte;
      if (texte === AUTRE) motif.focus();
      motif.dispatchEvent(new Event("input"));
    });
    rangee.append(puce);
  }
  marquer(motif.value);
  return rangee;
}

function sommes({ paye, frais, remboursement_estime, regle }: AnnulationReservation): HTMLElement {
  const taux = regle.defini
    ? `${pourcentage(regle)} fixés par l’établissement`
    : "non fixés par l’établissement";
  return lignes("qs-chiffres", [
    ["Déjà payé", montant(paye)],
    [`Frais (${taux})`, `− ${montant(frais)}`],
    ["Vous recevrez environ", montant(remboursement_estime), "fort"],
  ]);
}

/** Opens the window that asks to cancel a paid booking and refund it. `raison`: why the last try failed. */
export function ouvrirDemande(z: HTMLElement, raison = ""): void {
  const { detail: c, annulation } = travailDe(z);
  const demande = annulation["annulation/demande"];
  if (!c?.annulation) return;
  const regle = [c.annulation.regle.information, c.annulation.regle.conditions].filter(Boolean).join(" ");
  oublierCle(demande);
  const motif = zoneTexte(3, 500, "Précisez votre motif (5 caractères au moins)", "Motif");
  const champ = outils().saisie(
    { type: "tel", inputmode: "numeric", maxlength: 25, placeholder: "0700000000" },
    c.numero_paiement,
  );
  const accord = el("label", "coche");
  const frais = el("input");
  frais.type = "checkbox";
  accord.append(
    frais,
    el(
      "span",
      null,
      "J’accepte que les frais de remboursement soient à ma charge et que le montant final soit confirmé par l’établissement après vérification.",
    ),
  );
  demande.corps = () => ({
    motif: motif.value.trim(),
    numero: chiffres(champ.value),
    frais_acceptes: frais.checked,
  });
  const erreur = ligneErreur();
  const envoi = bouton("Envoyer ma demande", "demarrage-bouton danger", () => {
    // A payment accepted since the window opened has changed the fee: the traveller must see and accept the new one.
    if (travailDe(z).detail?.annulation?.frais !== demande.frais) {
      demande.fermer();
      return ouvrirDemande(z, "Les frais ont changé : vérifiez-les, puis acceptez-les.");
    }
    envoyer(z, "annulation/demande", {
      cle: () => `qs-ad-${outils().hasard()}`,
      injoignable: RIEN_ENVOYE,
      titreEchec: "Demande d’annulation non envoyée",
      feuille: { bouton: envoi, erreur, rouvrir: ouvrirDemande },
      reussir: (faite, changee) => {
        const retenu = faite.annulation?.demande?.numero_remboursement;
        if (changee && retenu) {
          alert(
            `Votre première demande d’annulation était déjà enregistrée, avec un remboursement sur le ${retenu}. Pour la changer, retirez-la puis faites-en une autre.`,
          );
        }
      },
    });
  });
  const complete = () => demandeComplete(motif.value, champ.value, frais.checked);
  // The button is disabled until the form is complete, and what is missing may be off the screen: a tap on the button
  // shows the box, or the reason and the number below it. A disabled button gets no "click", but still gets "pointerup".
  envoi.addEventListener(
    "pointerup",
    () => complete() || (frais.checked ? motif : accord).scrollIntoView({ block: "center" }),
  );
  const verifier = () => {
    envoi.disabled = !complete();
  };
  // The fee has changed: untick the box that accepted the old one.
  if (demande.frais !== c.annulation.frais) demande.saisies[2] = false;
  demande.frais = c.annulation.frais;
  suivreSaisies(demande.saisies, motif, champ, frais);
  for (const element of [motif, champ, frais]) element.addEventListener("input", verifier);
  const corps = [
    el("h3", null, "Motif"),
    puces(motif),
    motif,
    el("h3", null, "Remboursement"),
    outils().champEtiquete(
      champ,
      "qs-remboursement",
      "Numéro de remboursement (Mobile Money)",
      el(
        "p",
        "qc-aide",
        c.numero_paiement
          ? "Par défaut, le numéro qui a payé la réservation."
          : "Le numéro qui recevra le remboursement.",
      ),
    ),
    sommes(c.annulation),
    ...(regle ? [note(regle)] : []),
    accord,
    erreur,
  ];
  verifier();
  demande.fermer = feuille(
    "Demande d’annulation",
    `${propre(c.etablissement.nom)} · ${dateCourte(c.arrivee)} → ${dateCourte(c.depart)}`,
    corps,
    [envoi, garder(z, "annulation/demande")],
  );
  outils().dire(erreur, raison);
}
