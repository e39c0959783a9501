import { adresseSejour } from "../../commun/adresse.ts";
import { blocErreur } from "../../commun/bloc-erreur.ts";
import { outils } from "../../commun/coque.ts";
import { bouton, el, marquerChoisi, phrase, tableau } from "../../commun/elements.ts";
import { propre } from "../../commun/noms.ts";
import { ligneVide, remplir } from "../../commun/remplir.ts";
import { parCode } from "../../commun/serveur/etat.ts";
import {
  type EtatReservation,
  type ListesReservations,
  lireReservations,
  RESERVATIONS,
  type ResumeReservation,
} from "../../commun/serveur/reservation.ts";
import { INJOIGNABLE } from "../../commun/textes.ts";
import { chargement } from "./chargement.ts";
import { noterMontrees } from "./connus.ts";
import { badge, ETATS_COURTS } from "./etats.ts";
import { dateTableau, fc } from "./formats.ts";

const FILTRES = ["Toutes", "En cours", "Terminées", "Annulées"] as const;
type Filtre = (typeof FILTRES)[number];

/** Filter that shows the bookings in each state. "Toutes" shows them all. */
const FILTRE = parCode<EtatReservation, Exclude<Filtre, "Toutes">>({
  DEMANDEE: "En cours",
  CONFIRMEE: "En cours",
  EN_SEJOUR: "En cours",
  TERMINEE: "Terminées",
  PASSEE: "Terminées",
  ANNULEE: "Annulées",
});

const COLONNES = ["Établissement", "État", "Arrivée", "Nuits", "Chambre", "Montant", "Payé", "Référence"];

function resume(reservations: ResumeReservation[]): HTMLElement[] {
  const tenues = reservations.filter(({ etat }) => etat !== "ANNULEE");
  const somme = (champ: "total" | "reste") =>
    fc(tenues.reduce((total, reservation) => total + reservation[champ], 0));
  return [
    ["Séjours", String(reservations.length), null] as const,
    ["Montant", somme("total"), null] as const,
    ["Reste", somme("reste"), "reste"] as const,
  ].map(([libelle, valeur, classe]) => {
    return el("span", classe, el("small", null, libelle), el("b", null, valeur));
  });
}

function ligne(c: ResumeReservation): HTMLTableRowElement {
  const ouvrir = () => outils().aller(adresseSejour(c.etablissement.code, c.reference));
  const element = el("tr");
  element.tabIndex = 0;
  element.setAttribute("role", "link");
  element.addEventListener("click", ouvrir);
  element.addEventListener("keydown", ({ key }) => {
    if (key === "Enter") ouvrir();
  });
  const nom = el("td");
  nom.append(
    el("b", null, ...phrase(propre(c.etablissement.nom))),
    el("small", null, propre(c.type_chambre)),
  );
  const etat = el("td");
  etat.append(badge(c.etat, ETATS_COURTS));
  element.append(
    nom,
    etat,
    ...[
      dateTableau(c.arrivee),
      c.nuits,
      c.chambre ? `N° ${c.chambre}` : "—",
      fc(c.total),
      fc(c.paye_valide + c.paye_en_verification),
    ].map((texte) => el("td", null, texte)),
    el("td", null, ...phrase(c.reference)),
  );
  return element;
}

function table(reservations: ResumeReservation[]): HTMLTableElement {
  const element = tableau(COLONNES);
  element.createTBody().append(...reservations.map(ligne));
  return element;
}

interface Historique {
  element: HTMLElement;
  /** Holds the table, or the text shown while there is none. */
  cadre: HTMLElement;
  montrer(listes: ListesReservations): void;
}

/** The table of a traveller's bookings, with its figures and its filters. */
export function historique(): Historique {
  const element = el("section", "qs-historique");
  element.id = "client-mes-reservations";
  const chiffres = el("div", "chiffres-3 argent");
  const puces = el("div", "qc-puces qs-historique-filtres");
  const cadre = el("div", "qs-historique-cadre");
  element.append(
    chiffres,
    puces,
    cadre,
    el("p", "qs-note", "Touchez une ligne pour voir le détail, le QR code et les paiements."),
  );

  const montrer = ({ en_cours, passees }: ListesReservations) => {
    const toutes = [...en_cours, ...passees].sort((un, autre) =>
      un.cree_le < autre.cree_le ? 1 : un.cree_le > autre.cree_le ? -1 : 0,
    );
    /** Returns the filter that shows a booking. If its state is unknown, the server's list `en_cours` decides. */
    const filtreDe = (c: ResumeReservation) =>
      FILTRE.get(c.etat) ?? (en_cours.includes(c) ? "En cours" : null);
    const retenues = (filtre: Filtre) =>
      filtre === "Toutes" ? toutes : toutes.filter((c) => filtreDe(c) === filtre);
    const filtrer = (filtre: Filtre, choisie: Element | undefined) => {
      for (const puce of puces.children) marquerChoisi(puce, puce === choisie);
      const retenue = retenues(filtre);
      const vide =
        toutes.length > 0
          ? "Aucune réservation dans ce filtre."
          : "Vous n’avez encore aucune réservation. Réservez depuis l’onglet « Réserver ».";
      cadre.replaceChildren(retenue.length > 0 ? table(retenue) : ligneVide(vide));
    };
    chiffres.replaceChildren(...resume(toutes));
    puces.replaceChildren(
      ...FILTRES.map((filtre) => {
        const puce = bouton(`${filtre} · ${retenues(filtre).length}`, "qc-puce", () => filtrer(filtre, puce));
        return puce;
      }),
    );
    filtrer("Toutes", puces.children[0]);
  };
  return { element, cadre, montrer };
}

/** Returns the `historique` of this account, filled when the server answers. */
export function tableauReservations(): HTMLElement {
  const { element, cadre, montrer } = historique();
  remplir(cadre, {
    route: RESERVATIONS,
    attente: chargement("Chargement de vos réservations…"),
    lire: lireReservations,
    dessiner: (zone, listes) => {
      noterMontrees(zone, listes.en_cours);
      montrer(listes);
    },
    indisponible: "Réservations indisponibles pour le moment.",
    injoignable: INJOIGNABLE,
    echec: (message, reessayer) => (reessayer ? blocErreur(message, reessayer) : ligneVide(message)),
  });
  return element;
}
