import { el } from "../../../commun/elements.ts";
import { badge, type Case } from "../../../commun/espaces/elements.ts";
import { joindre } from "../../../commun/typographie.ts";
import { insecables } from "../../../systeme/demo/elements.ts";
import type { Reservation } from "../../reception/demo-reception/publie.ts";
import { cases, dateJour, plurielG, TON_RESA_G } from "../outils.ts";

const enBref = (jour: number): string => dateJour(jour, false).toLowerCase();

/** "Confort · arrivée lundi 19 octobre · 1 nuit" */
export const detailResa = ({ type, arrivee, nuits }: Reservation): string =>
  joindre(type, `arrivée ${enBref(arrivee)}`, plurielG(nuits, "nuit"));

/** Who, how it stands, when: at the top of every window about a reservation. */
export function syntheseResaG({ ref, client, type, nuits, arrivee, statut }: Reservation): HTMLElement {
  const sejour = `du ${enBref(arrivee)} au ${enBref(arrivee + nuits)}`;
  return el(
    "div",
    "tb-gerant-synthese",
    el("strong", null, client),
    badge(statut, TON_RESA_G[statut] ?? "attente"),
    el("p", null, insecables(joindre(type, plurielG(nuits, "nuit"), sejour))),
    el("small", null, ref),
  );
}

/** The labels whose box takes the whole width of the sheet. */
const LARGES_RESA_G = ["Annulée le", "Décision du gérant", "Motif du refus", "Décidée par"];

/** What the summary above shows already: these boxes are only read out. */
const REPRIS_RESA_G = ["Référence", "Client", "Statut", "Statut actuel", "Réservation"];

export const fichesResaG = (lignes: readonly (readonly [libelle: string, valeur: string])[]): HTMLElement =>
  cases(
    lignes.map(([libelle, valeur]): Case => {
      if (REPRIS_RESA_G.includes(libelle)) return [libelle, valeur, "repris"];
      const large = LARGES_RESA_G.includes(libelle) || libelle.startsWith("Historique ");
      return large ? [libelle, valeur, "large"] : [libelle, valeur];
    }),
  );

/** What the manager is about to decide on. */
export function recapResaG(reservation: Reservation): HTMLElement {
  const { ref, client, type, nuits, arrivee, statut } = reservation;
  return el(
    "div",
    "tb-gerant-recap",
    syntheseResaG(reservation),
    fichesResaG([
      ["Référence", ref],
      ["Client", client],
      ["Type de chambre", type],
      ["Nuits", String(nuits)],
      ["Arrivée", dateJour(arrivee)],
      ["Départ prévu", dateJour(arrivee + nuits)],
      ["Statut actuel", statut],
    ]),
  );
}
