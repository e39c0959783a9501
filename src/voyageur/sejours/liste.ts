import { adresseSejour } from "../../commun/adresse.ts";
import { montant } from "../../commun/argent.ts";
import { outils } from "../../commun/coque.ts";
import { dateCourte } from "../../commun/dates.ts";
import { bouton, el, faits, lien, photo, preciser } from "../../commun/elements.ts";
import { nommerJauge } from "../../commun/jauge.ts";
import { propre } from "../../commun/noms.ts";
import { marquerOnglet, rangeeOnglets } from "../../commun/onglets.ts";
import { remplir } from "../../commun/remplir.ts";
import {
  type ListesReservations,
  lireReservations,
  RESERVATIONS,
  type ResumeReservation,
} from "../../commun/serveur/reservation.ts";
import { compte, joindre } from "../../commun/typographie.ts";
import { EtatVisite, vivant } from "../../commun/vivant.ts";
import { chargement } from "./chargement.ts";
import { noterMontrees } from "./connus.ts";
import { ETATS_COURTS, libelleEtat, payable } from "./etats.ts";
import { jourEtMois } from "./formats.ts";

type Onglet = keyof ListesReservations;

const ETAT = new EtatVisite<{ onglet: Onglet; listes: ListesReservations | null }>(() => ({
  onglet: "en_cours",
  listes: null,
}));

const ONGLETS: readonly [Onglet, string][] = [
  ["en_cours", "En cours"],
  ["passees", "Historique"],
];

/** Widths of the payment bar, in per cent: payments validated, then payments being checked. */
export function parts({ total, paye_valide, paye_en_verification }: ResumeReservation): [number, number] {
  const part = (somme: number) => (total ? Math.min(100, Math.round((100 * somme) / total)) : 0);
  const valide = part(paye_valide);
  return [valide, part(paye_valide + paye_en_verification) - valide];
}

function ligneFinale(reservation: ResumeReservation): string {
  const { paye_en_verification, paye_valide } = reservation;
  if (paye_en_verification) return `${montant(paye_en_verification)} en vérification`;
  if (paye_valide) return `Payé ${montant(paye_valide)}`;
  return payable(reservation) ? "Rien payé pour l’instant" : "";
}

function barre(reservation: ResumeReservation): HTMLElement {
  const bloc = el("div", "qs-barre");
  const payees = parts(reservation);
  nommerJauge(bloc, "Paiement", payees[0], { texte: `${payees[0]} % payés` });
  payees.forEach((part, rang) => {
    const segment = el("i", rang === 0 ? "valide" : "declare");
    segment.style.width = `${part}%`;
    bloc.append(segment);
  });
  return bloc;
}

function montants({ total, total_restauration }: ResumeReservation): HTMLElement | null {
  const bloc = el("div", "qs-montants");
  for (const [pictogramme, titre, somme] of [
    ["\u{1F6CF}\uFE0F", "Hébergement", total],
    ["\u{1F6D2}", "Restauration", total_restauration],
  ] as const) {
    if (somme <= 0) continue;
    const element = el("span", null, `${pictogramme} ${montant(somme)}`);
    element.title = titre;
    bloc.append(element);
  }
  return bloc.firstChild ? bloc : null;
}

function jour(reservation: ResumeReservation, ton: string): HTMLElement {
  const { jour: numero, mois } = jourEtMois(reservation.arrivee);
  const bloc = el("div", ton === "fin" || ton === "ko" ? "qs-jour passe" : "qs-jour", el("b", null, numero));
  if (mois) bloc.append(el("span", null, mois));
  return bloc;
}

/** Card of a booking, a link to its detail. If it is `payable`, a "Payer" button lies over the card. */
function carte(reservation: ResumeReservation): HTMLElement {
  const { reference, etablissement, type_chambre, nuits, depart, etat } = reservation;
  const adresse = adresseSejour(etablissement.code, reference);
  const [libelle, ton] = libelleEtat(etat, ETATS_COURTS);
  const element = lien(adresse, "qs-carte");
  const corps = el("div");
  const detail = el(
    "div",
    "qs-detail",
    el("span", `qs-badge qs-puce-etat ${ton}`, libelle),
    el(
      "span",
      null,
      ...faits(joindre(propre(type_chambre), compte(nuits, "nuit"), `départ ${dateCourte(depart)}`)),
    ),
  );
  corps.append(el("h3", null, propre(etablissement.nom)), detail, barre(reservation));
  const sommes = montants(reservation);
  if (sommes) corps.append(sommes);
  corps.append(el("div", "qs-paye", ligneFinale(reservation)));
  element.append(jour(reservation, ETATS_COURTS.has(etat) ? ton : ""), corps);
  if (!payable(reservation)) return element;
  element.classList.add("payable");
  const payer = bouton("Payer", "qs-payer", () => outils().aller(`${adresse}?payer=1`));
  preciser(payer, `${propre(etablissement.nom)}, ${reference}`);
  payer.title = `Reste ${montant(reservation.reste)}`;
  return el("div", "qs-payable", element, payer);
}

function vide(onglet: Onglet): HTMLElement {
  const bloc = el("div", "etat-ecran");
  const pastille = el("span", "pastille-ic", outils().icone("calendrier", 34));
  bloc.append(photo("images/etats/vide.svg"), pastille);
  if (onglet === "en_cours") {
    bloc.append(
      el("h2", null, "Aucune réservation en cours"),
      el("p", null, "Trouvez un établissement et réservez en quelques gestes."),
      lien("#/catalogue", "demarrage-bouton principal", "Explorer"),
    );
  } else {
    bloc.append(
      el("h2", null, "Aucun séjour passé"),
      el("p", null, "Vos séjours terminés et annulés apparaîtront ici."),
    );
  }
  return bloc;
}

function dessiner(zone: HTMLElement): void {
  const etat = ETAT.de(zone);
  const { listes, onglet } = etat;
  if (!listes) return;
  const onglets = ONGLETS.map(([cle, libelle]) => {
    const element = bouton(libelle, null, () => {
      etat.onglet = cle;
      const montree = vivant(zone);
      if (!montree) return;
      dessiner(montree);
      montree.querySelector<HTMLElement>(".segments .actif")?.focus({ preventScroll: true });
    });
    element.id = `qs-onglet-${cle}`;
    element.append(" ", el("span", "nb", listes[cle].length));
    return element;
  });
  const reservations = listes[onglet];
  noterMontrees(zone, reservations);
  const cartes = el(
    "div",
    "qs-cartes",
    ...(reservations.length > 0 ? reservations.map(carte) : [vide(onglet)]),
  );
  // Back shows "En cours" again, so the scroll position in "Historique" must not be restored.
  cartes.toggleAttribute("data-passager", onglet !== "en_cours");
  cartes.id = "qs-reservations";
  const rangee = rangeeOnglets("segments", "Mes réservations", onglets);
  const rang = ONGLETS.findIndex(([cle]) => cle === onglet);
  marquerOnglet(rangee, rang, [cartes]);
  zone.replaceChildren(rangee, cartes);
}

/** Screen "Mes réservations": current and coming stays in one tab, past and cancelled ones in the other. */
export function ecranListe(): void {
  const { exigerConnexion, page, entete } = outils();
  if (!exigerConnexion("#/sejours", "reserver")) return;
  const ecran = page("sejours", "sable");
  const zone = el("div", "qs-ecran");
  zone.id = "qs-liste";
  ecran.append(entete("Mes réservations"), zone);
  remplir(zone, {
    route: RESERVATIONS,
    attente: chargement(),
    lire: lireReservations,
    dessiner: (montree, listes) => {
      ETAT.de(montree).listes = listes;
      dessiner(montree);
    },
    indisponible: "Réservations indisponibles pour le moment.",
  });
}
