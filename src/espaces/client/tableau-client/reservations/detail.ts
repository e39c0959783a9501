import { montant } from "../../../../commun/argent.ts";
import { el } from "../../../../commun/elements.ts";
import type { ContexteReservationsClient } from "../../../../commun/espaces/contexte.ts";
import { qrAPresenter } from "../../../../commun/espaces/qr.ts";
import { fiche } from "../../../../commun/fiche.ts";
import { compte } from "../../../../commun/typographie.ts";
import { badgeStatut } from "../elements.ts";
import { dateLongue, heureEffective } from "../formats.ts";
import type { ReservationCalculee } from "../publie.ts";
import { photoChambre, type ResaChiffree } from "./carte.ts";

function figureQr(resa: ReservationCalculee): HTMLElement {
  const { ref, hotelNom, chambre, numeroChambre, arrivee, depart, personnes, statut } = resa;
  const champs = [
    ["HOTEL", hotelNom],
    ["CHAMBRE", numeroChambre ? `${chambre} ${numeroChambre}` : chambre],
    ["ARRIVEE", arrivee],
    ["DEPART", depart],
    ["PERSONNES", personnes ? String(personnes) : ""],
    ["STATUT", statut],
  ] as const;
  return el("figure", "rs-recap-qr tb-client-resa-qr", ...qrAPresenter(ref, champs, 132));
}

function solde({ resa, montants }: ResaChiffree): HTMLElement | null {
  if (resa.statut === "Annulée") return null;
  const { creance } = montants;
  return creance > 0
    ? el("p", "tb-client-resa-synthese-solde creance", `Reste à payer : ${montant(creance)}`)
    : el("p", "tb-client-resa-synthese-solde", "Entièrement payé");
}

function synthese(chiffree: ResaChiffree): HTMLElement {
  const { resa, montants } = chiffree;
  const bande: [string, string | number][] = [
    ["Nuits", resa.nuits],
    ["Personnes", resa.personnes ?? "—"],
    ["Arrivée", resa.arriveeLe.slice(0, 5)],
    ["Départ", resa.departLe.slice(0, 5)],
  ];
  const element = el(
    "section",
    "tb-client-resa-synthese",
    photoChambre(resa.chambre, "tb-client-resa-synthese-image"),
    el(
      "div",
      "tb-client-resa-synthese-ligne",
      el("b", "tb-client-resa-synthese-hotel", resa.hotelNom),
      badgeStatut(resa),
    ),
    el(
      "p",
      "tb-client-resa-synthese-chambre",
      `Chambre ${resa.chambre}${resa.numeroChambre ? ` · n° ${resa.numeroChambre}` : ""}`,
    ),
    el(
      "p",
      "tb-client-resa-synthese-montant",
      el("span", "tb-client-resa-synthese-valeur", montant(montants.net)),
      el("span", "tb-client-resa-synthese-unite", " net à payer"),
    ),
    solde(chiffree),
    el(
      "dl",
      "tb-client-resa-bande",
      ...bande.map(([libelle, valeur]) => el("div", null, el("dt", null, libelle), el("dd", null, valeur))),
    ),
  );
  element.setAttribute("aria-label", "Synthèse de la réservation");
  return element;
}

type LigneDetail = [libelle: string, valeur: string | null | undefined, classe?: string];

function section(id: string, titre: string, lignes: readonly LigneDetail[], avant?: Element): HTMLElement {
  const entete = el("h3", "tb-client-resa-titre", titre);
  entete.id = `${id}-titre`;
  const liste = fiche(
    lignes.map(([libelle, valeur, classe]) => [libelle, valeur || "Non renseigné", classe]),
  );
  liste.id = id;
  const element = el("section", "tb-client-resa-section", entete, avant, liste);
  element.setAttribute("aria-labelledby", entete.id);
  return element;
}

function sections({ resa, montants }: ResaChiffree): HTMLElement[] {
  const { total, remise, net, paye, creance } = montants;
  const annulee = resa.statut === "Annulée";
  const effective = (moment: string | null | undefined) =>
    heureEffective(moment) ?? (annulee ? "Aucune" : "Pas encore");
  const attribution = annulee ? "Aucune (annulée)" : "Attribuée à l’arrivée";
  const etape = (nom: string) => (annulee ? `Annulée avant ${nom}` : `En attente de ${nom}`);
  return [
    section(
      "client-resa-reservation",
      "Réservation",
      [
        ["Référence", resa.ref],
        ["Statut", resa.statut],
        ["Réservée le", dateLongue(resa.reserveLe)],
        ...(resa.annuleLe ? ([["Annulée le", dateLongue(resa.annuleLe)]] satisfies LigneDetail[]) : []),
      ],
      figureQr(resa),
    ),
    section("client-resa-montants", "Montants", [
      ["Montant total", montant(total)],
      ["Remise", remise > 0 ? `− ${montant(remise)}` : montant(0)],
      ["Net à payer", montant(net), "net"],
      ["Montant payé", montant(paye)],
      ["Créance client", montant(creance), creance > 0 ? "creance" : undefined],
    ]),
    section("client-resa-suivi", "Suivi", [
      ["Confirmée par (gérant)", resa.confirmePar || etape("confirmation")],
      ["Validée par (caissière)", resa.validePar || etape("validation")],
    ]),
    section("client-resa-sejour", "Séjour", [
      ["Établissement", resa.hotelNom],
      ["Type de chambre", resa.chambre],
      ["Chambre occupée", resa.numeroChambre ? `Chambre ${resa.numeroChambre}` : attribution],
      ["Personnes", resa.personnes ? compte(resa.personnes, "personne") : ""],
      ["Check-in prévu", resa.arriveeLe],
      ["Check-out prévu", resa.departLe],
      ["Entrée effective", effective(resa.entreeEffective)],
      ["Sortie effective", effective(resa.sortieEffective)],
      ["Durée", compte(resa.nuits, "nuit")],
    ]),
  ];
}

export function ouvrirDetail({ fenetre }: ContexteReservationsClient, chiffree: ResaChiffree): void {
  const note = "Démonstration : données fictives ; montant total = nuits × nuitée (Gérant › Tarifs).";
  const detail = el(
    "div",
    "tb-client-resa-detail",
    synthese(chiffree),
    ...sections(chiffree),
    el("p", "dialogue-note", note),
  );
  detail.id = "client-resa-detail";
  fenetre(`Réservation ${chiffree.resa.ref}`, [detail]);
}
