import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteReception } from "../../../../../commun/espaces/contexte.ts";
import { estArrivee, etatReservation } from "../../../../../commun/espaces/reservations.ts";
import { reserver } from "../../../../../commun/espaces/reserve.ts";
import { compteLie, joindre } from "../../../../../commun/typographie.ts";
import type { JourHistorique, SyntheseReception } from "../../modele/figures.ts";
import { chambreDe, dateLongue, duPaiement, jourCourt, SANS_CHAMBRE } from "../mots.ts";

export const mouvements = (S: SyntheseReception, { UI }: ContexteReception): HTMLElement =>
  UI.kpis([
    {
      libelle: "Arrivées attendues",
      valeur: S.arriveesAttendues.length,
      icone: "arrivee",
      etat: "succes",
      sous: S.arriveesAttendues.map(({ ref }) => ref).join(", ") || "Aucune",
    },
    {
      libelle: "Départs à traiter",
      valeur: S.departsATraiter.length,
      icone: "depart",
      ...(S.departsATraiter.length > 0 && { etat: "avert" as const }),
      sous: S.departsATraiter.map(({ chambre }) => `Chambre ${chambre}`).join(", ") || "Aucun",
    },
    {
      libelle: "Réservations à venir",
      valeur: S.aVenir.length,
      icone: "liste",
      etat: "info",
      sous: "À partir de demain",
    },
    {
      libelle: "À surveiller",
      valeur: S.aSurveiller.length,
      icone: "alerte",
      ...(S.aSurveiller.length > 0 && { etat: "avert" as const }),
      sous: `${duPaiement(S.aSurveiller)}, arrivée sous 2 jours`,
    },
  ]);

interface Tuile {
  /** Small word such as "Chambre", before `designation` in large letters. */
  mot: string;
  designation: string;
  statut: string;
  cle: "depart" | "arrivee";
  lignes: string[];
  action: string;
  /** Page that the button opens. Absent: it only asks for a confirmation. */
  adresse?: string;
}

function tuile(
  { mot, designation, statut, cle, lignes, action, adresse }: Tuile,
  { confirmer, consultation }: ContexteReception,
): HTMLElement {
  const agir = bouton(action, "bouton secondaire court", () => {
    if (adresse) location.hash = adresse;
    else confirmer(action);
  });
  const element = el(
    "li",
    `rc-tuile ${cle}`,
    el("p", "rc-tuile-nom", el("small", null, mot), " ", el("strong", null, designation)),
    el("p", "masque-visuel", joindre(statut, ...lignes)),
    consultation ? reserver(agir, consultation) : agir,
  );
  element.title = [statut, ...lignes].join(" — ");
  return element;
}

/** Panel of the urgent arrivals and departures: today's that aren't done yet, and tomorrow's departures. */
export function prioritaires(S: SyntheseReception, contexte: ContexteReception): HTMLElement {
  const reperes = [
    ["depart", "Départ à traiter", S.departsATraiter],
    ["arrivee", "Arrivée attendue", S.arriveesAttendues],
    ...(S.sansChambre.length > 0 ? [["arrivee", SANS_CHAMBRE, S.sansChambre] as const] : []),
    ["demain", "Départ demain", S.departsDemain],
  ] as const;
  const tuiles: Tuile[] = [
    ...S.departsATraiter.map(
      ({ chambre, client, categorie, depart }): Tuile => ({
        mot: "Chambre",
        designation: chambre,
        statut: "Départ à traiter",
        cle: "depart",
        lignes: [joindre(client, categorie), `Départ prévu le ${dateLongue(depart)}`],
        action: "Libérer la chambre",
      }),
    ),
    ...[...S.sansChambre, ...S.arriveesAttendues].map((reservation): Tuile => {
      const { ref, client, type, nuits } = reservation;
      const [etat] = etatReservation(reservation);
      const arrivee = estArrivee(reservation);
      const chambre = chambreDe(reservation);
      return {
        mot: chambre ? `Chambre ${chambre}` : "Réservation",
        designation: ref,
        statut: arrivee ? SANS_CHAMBRE : "Arrivée attendue",
        cle: "arrivee",
        lignes: [joindre(client, type), joindre("Aujourd’hui", compteLie(nuits, "nuit"), etat)],
        ...(arrivee
          ? { action: "Attribuer la chambre", adresse: "#/e/reception/reservations" }
          : { action: "Enregistrer l’arrivée" }),
      };
    }),
  ];
  const demain = S.departsDemain.map(({ chambre, client, categorie }) => {
    const element = el(
      "li",
      null,
      el("small", null, "Chambre"),
      " ",
      el("strong", null, chambre),
      el("span", "masque-visuel", ` · ${joindre(client, categorie)}`),
    );
    element.title = `${client} — ${categorie}`;
    return element;
  });
  return contexte.UI.panneau(
    { titre: "Arrivées et départs prioritaires", icone: "alerte", note: "Aujourd’hui et demain" },
    [
      el(
        "ul",
        "rc-legende",
        ...reperes.map(([cle, libelle, liste]) => el("li", cle, `${libelle} (${liste.length})`)),
      ),
      tuiles.length > 0 ? el("ul", "rc-tuiles", ...tuiles.map((une) => tuile(une, contexte))) : null,
      el("h4", "rc-sous-titre", `Départs prévus demain (${demain.length})`),
      el(
        "ul",
        "rc-demain",
        ...(demain.length > 0 ? demain : [el("li", "vide", "Aucun départ prévu demain.")]),
      ),
    ],
  );
}

function barre(valeur: number, maximum: number, serie: number): HTMLElement {
  const remplissage = el("i", `tb-barre-remplissage tb-serie-${serie}`);
  remplissage.classList.toggle("vide", valeur === 0);
  remplissage.style.width = `${maximum ? (valeur * 100) / maximum : 0}%`;
  return el("div", "rc-jour-barre", el("span", "tb-barre-piste", remplissage), el("b", null, valeur));
}

const jourLu = ({ jour, arrivees, departs }: JourHistorique): string =>
  `${jourCourt(jour)} ${arrivees} arrivées, ${departs} départs`;

export function historique(S: SyntheseReception, { UI }: ContexteReception): HTMLElement {
  const jours = S.historique;
  const maximum = Math.max(0, ...jours.flatMap(({ arrivees, departs }) => [arrivees, departs]));
  const graphique = el(
    "div",
    "rc-jours",
    ...jours.map(({ jour, arrivees, departs }) =>
      el(
        "div",
        "rc-jour",
        el("span", null, jourCourt(jour)),
        el("div", null, barre(arrivees, maximum, 1), barre(departs, maximum, 2)),
      ),
    ),
  );
  graphique.setAttribute("role", "img");
  graphique.ariaLabel = `Arrivées et départs par jour : ${jours.map(jourLu).join(" ; ")}`;
  const attendues = compteLie(S.arriveesAttendues.length, "arrivée attendue", "arrivées attendues");
  return UI.panneau(
    { titre: "Arrivées et départs", icone: "graphique", note: compteLie(jours.length, "jour") },
    [
      el("ul", "rc-jours-legende", el("li", "tb-serie-1", "Arrivées"), el("li", "tb-serie-2", "Départs")),
      graphique,
      UI.note(
        `Séjours de démonstration des ${jours.length} derniers jours. Aujourd’hui : arrivées déjà enregistrées (${attendues} en plus) et départs prévus.`,
      ),
    ],
  );
}
