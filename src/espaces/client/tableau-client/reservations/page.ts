import { bouton, el } from "../../../../commun/elements.ts";
import type { ContexteReservationsClient } from "../../../../commun/espaces/contexte.ts";
import { tarifsNuitee } from "../../../../commun/espaces/tarifs.ts";
import { marquerOnglet, rangeeOnglets } from "../../../../commun/onglets.ts";
import { application } from "../application.ts";
import { calculer } from "../figures.ts";
import { jeuClient } from "../jeu.ts";
import { montantsResa } from "../montants.ts";
import type { GroupeReservations } from "../publie.ts";
import { GROUPES_RESA } from "../vocabulaire.ts";
import { carteReservation, type ResaChiffree } from "./carte.ts";
import { ouvrirDetail } from "./detail.ts";
import { terminees } from "./terminees.ts";

/** Pixels left between a tab that `amener` brings into view and the edge of the row. */
const MARGES = { gauche: 4, droite: 28 };

/** Scrolls the row of tabs to show one of them. `scrollIntoView` would move the page too. */
function amener(rangee: HTMLElement, onglet: HTMLElement): void {
  const gauche =
    onglet.getBoundingClientRect().left - rangee.getBoundingClientRect().left + rangee.scrollLeft;
  const droite = gauche + onglet.offsetWidth;
  if (rangee.scrollWidth <= rangee.clientWidth) return;
  if (gauche < rangee.scrollLeft) rangee.scrollLeft = gauche - MARGES.gauche;
  else if (droite > rangee.scrollLeft + rangee.clientWidth) {
    rangee.scrollLeft = droite - rangee.clientWidth + MARGES.droite;
  }
}

function chiffrer(ctx: ContexteReservationsClient): ResaChiffree[] {
  const tarifs = tarifsNuitee(ctx.D);
  return calculer(jeuClient(), ctx.D, "tout").historique.map((resa) => ({
    resa,
    montants: montantsResa(resa, tarifs),
  }));
}

export function construireReservations(ctx: ContexteReservationsClient): HTMLElement {
  const sejours = application("QUORVEL_SEJOURS");
  if (sejours) return sejours.tableau();

  const resas = chiffrer(ctx);
  const groupes = GROUPES_RESA.map((groupe) => ({
    ...groupe,
    resas: resas.filter(({ resa }) => groupe.statuts.includes(resa.statut)),
  }));
  type Groupe = (typeof groupes)[number];
  const etat = { filtre: "", page: 1 };

  const lister =
    ({ statuts }: GroupeReservations) =>
    (montrees: readonly ResaChiffree[]) => {
      const liste = el(
        "div",
        "tb-client-resas-liste",
        ...montrees.map((resa) => carteReservation(resa, statuts.length > 1, () => ouvrirDetail(ctx, resa))),
      );
      liste.id = "client-resas-liste";
      return liste;
    };

  const onglets = groupes.map((groupe) => {
    const onglet = bouton(groupe.libelle, "tb-client-onglet", () => montrer(groupe));
    onglet.id = `client-onglet-${groupe.id}`;
    onglet.dataset.groupe = groupe.id;
    onglet.append(el("span", "tb-client-onglet-nb", groupe.resas.length));
    return onglet;
  });
  const rangee = rangeeOnglets("tb-client-onglets", "Statut des réservations", onglets);
  const zone = el("div", "tb-client-resas-zone");
  zone.id = "client-resas-zone";

  const montrer = (groupe: Groupe) => {
    const rang = groupes.indexOf(groupe);
    marquerOnglet(rangee, rang, [zone]);
    const onglet = onglets[rang];
    if (onglet) amener(rangee, onglet);
    if (groupe.resas.length === 0) {
      const aucune = `Aucune réservation « ${groupe.libelle.toLowerCase()} ».`;
      zone.replaceChildren(el("p", "aide-champ", aucune));
    } else if (groupe.id === "terminees") {
      zone.replaceChildren(...terminees(groupe.resas, etat, lister(groupe)));
    } else zone.replaceChildren(lister(groupe)(groupe.resas));
  };
  const premier = groupes.find((groupe) => groupe.resas.length > 0) ?? groupes[0];
  if (premier) montrer(premier);

  const racine = el(
    "div",
    "tb tb-client-resas",
    rangee,
    zone,
    ctx.UI.note("Touchez une réservation pour voir tout son détail. Données fictives de démonstration."),
  );
  racine.id = "client-mes-reservations";
  return racine;
}
