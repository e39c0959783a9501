import { bouton, el, preciser } from "../../../../../commun/elements.ts";
import type { Ton } from "../../../../../commun/espaces/catalogue.ts";
import type { CarteIndicateur } from "../../../../../commun/espaces/composants.ts";
import type { ContexteReception } from "../../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import {
  confirmeeSansPaiement,
  etatReservation,
  NOMS_RESERVATIONS,
  type StatutReservation,
} from "../../../../../commun/espaces/reservations.ts";
import { compteLie, joindre } from "../../../../../commun/typographie.ts";
import type { Reservation } from "../../../demo-reception/publie.ts";
import type { SyntheseReception } from "../../modele/figures.ts";
import { chambreDe, dateLongue, jourCourt } from "../mots.ts";

interface Allure extends Required<Pick<CarteIndicateur, "icone" | "etat">> {
  serie: number;
}

/** Look of each status: colour number in charts, icon, and colour of its card. */
const ALLURES: Readonly<Record<StatutReservation, Allure>> = {
  Confirmée: { serie: 4, icone: "liste", etat: "info" },
  "En attente de paiement": { serie: 1, icone: "billet", etat: "avert" },
  Annulée: { serie: 3, icone: "absent", etat: "erreur" },
};

const TON_STATUT: Readonly<Record<StatutReservation, Ton>> = {
  Confirmée: "actif",
  "En attente de paiement": "attente",
  Annulée: "alerte",
};

export const reservations = ({ parStatut }: SyntheseReception, { UI }: ContexteReception): HTMLElement =>
  UI.kpis(
    parStatut.map(({ libelle, valeur }) => {
      const { icone, etat } = ALLURES[libelle];
      const sansAlerte = etat === "erreur" && valeur === 0;
      return { libelle: NOMS_RESERVATIONS[libelle], valeur, icone, ...(!sansAlerte && { etat }) };
    }),
  );

export function repartition(
  { parStatut, nbReservations }: SyntheseReception,
  { UI }: ContexteReception,
): HTMLElement {
  const titre = "Répartition des réservations";
  return UI.panneau({ titre, icone: "graphique", note: compteLie(nbReservations, "réservation") }, [
    UI.anneau(
      parStatut.map(({ libelle, valeur }) => ({ libelle, valeur, serie: ALLURES[libelle].serie })),
      { titre, valeurCentre: nbReservations, libelleCentre: "Réservations" },
    ),
    UI.note("Réservations de démonstration à partir d’aujourd’hui, annulées comprises."),
  ]);
}

function carte(reservation: Reservation, { consulter }: ContexteReception): HTMLElement {
  const { ref, client, type, arrivee, nuits } = reservation;
  const [etat, ton] = etatReservation(reservation, TON_STATUT);
  const duree = compteLie(nuits, "nuit");
  const voir = "Voir le détail";
  return el(
    "li",
    "rc-prochaine",
    el("strong", null, ref),
    badge(etat, ton),
    el("p", null, joindre(client, type)),
    el("p", null, joindre(`Arrivée ${arrivee === 1 ? "demain" : `le ${dateLongue(arrivee)}`}`, duree)),
    preciser(
      bouton(voir, "bouton secondaire court", () =>
        consulter(
          voir,
          [
            ["Client", client],
            ["Type de chambre", type],
            ["Arrivée", dateLongue(arrivee)],
            ["Durée", duree],
            ["Statut", etat],
          ],
          ref,
        ),
      ),
      ref,
    ),
  );
}

export function prochaines({ aVenir }: SyntheseReception, contexte: ContexteReception): HTMLElement {
  const { UI } = contexte;
  const premieres = aVenir.slice(0, 4);
  const note = `${compteLie(premieres.length, "réservation")} sur ${aVenir.length}`;
  return UI.panneau({ titre: "Prochaines arrivées", icone: "arrivee", note }, [
    premieres.length > 0
      ? el("ul", "rc-prochaines", ...premieres.map((une) => carte(une, contexte)))
      : UI.indisponible("Aucune réservation à venir."),
  ]);
}

const entreParentheses = (debut: string, suite: readonly string[]): string =>
  suite.length > 0 ? ` (${debut}${suite.join(", ")})` : "";

/** Puts each reference in a `span` that never wraps, so that it stays on one line. */
const references = (texte: string): (string | HTMLElement)[] =>
  texte
    .split(/(\(?\S+-\S+-\S+)/)
    .map((partie, rang) => (rang % 2 === 1 ? el("span", "d-un-tenant", partie) : partie));

/** Panel of what the next receptionist must know when taking over. */
export function passation(S: SyntheseReception, { UI }: ContexteReception): HTMLElement {
  const chambres = S.departsATraiter.map(({ chambre }) => chambre);
  const refs = S.arriveesAttendues.map((une) => {
    const chambre = chambreDe(une);
    return chambre ? `${une.ref} : chambre ${chambre}` : une.ref;
  });
  const sansChambre = S.sansChambre.map(({ ref }) => ref);
  const confirmees = S.aSurveiller.filter(confirmeeSansPaiement).length;
  const lignes = [
    `${compteLie(chambres.length, "départ")} à traiter${entreParentheses("chambre ", chambres)}`,
    `${compteLie(refs.length, "arrivée attendue", "arrivées attendues")} aujourd’hui${entreParentheses("", refs)}`,
    ...(sansChambre.length > 0
      ? [
          `${compteLie(sansChambre.length, "client arrivé", "clients arrivés")}, chambre à attribuer${entreParentheses("", sansChambre)}`,
        ]
      : []),
    `${compteLie(S.aSurveiller.length - confirmees, "réservation")} en attente de paiement avant l’arrivée${confirmees > 0 ? `, ${compteLie(confirmees, "confirmée")} à payer` : ""}`,
    `${compteLie(S.parEtat.entretien, "chambre")} en entretien, ${compteLie(S.parEtat["hors-service"], "chambre")} hors service`,
    `${compteLie(S.departsDemain.length, "départ prévu", "départs prévus")} demain`,
  ];
  return UI.panneau({ titre: "Pour la passation", icone: "reception", note: "Synthèse" }, [
    el("ul", "rc-passation", ...lignes.map((ligne) => el("li", null, ...references(ligne)))),
  ]);
}

export function activite({ evenements }: SyntheseReception, { UI }: ContexteReception): HTMLElement {
  const recents = evenements.slice(0, 6).map(({ jour, texte, meta, icone, etat }) => ({
    texte,
    meta: joindre(jour >= -1 ? jourCourt(jour) : dateLongue(jour), meta),
    icone,
    ...(etat && { etat }),
  }));
  return UI.panneau({ titre: "Activité récente", icone: "liste", note: "Démonstration" }, [
    UI.activites(recents),
  ]);
}
