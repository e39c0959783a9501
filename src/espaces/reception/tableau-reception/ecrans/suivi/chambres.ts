import { el } from "../../../../../commun/elements.ts";
import type { PointAttention } from "../../../../../commun/espaces/composants.ts";
import type { ContexteReception } from "../../../../../commun/espaces/contexte.ts";
import { estArrivee } from "../../../../../commun/espaces/reservations.ts";
import { compteLie } from "../../../../../commun/typographie.ts";
import type { SyntheseReception } from "../../modele/figures.ts";
import { ETATS } from "../../modele/vocabulaire.ts";
import { chambreDe, dateLongue, duPaiement, jourCourt, pourcent, SANS_CHAMBRE } from "../mots.ts";

const RESERVATIONS = { lien: "#/e/reception/reservations", origine: "Liste des réservations" };

const pointsAttention = (S: SyntheseReception): PointAttention[] => [
  ...S.horsService.map(
    ({ numero }): PointAttention => ({
      titre: `Chambre ${numero}`,
      texte: "Hors service : indisponible à la vente.",
      etat: "erreur",
      origine: "Technicien › Chambres hors service",
    }),
  ),
  ...S.departsATraiter.map(
    ({ chambre, client, depart }): PointAttention => ({
      titre: `Chambre ${chambre} · ${client}`,
      texte: `Départ prévu ${depart === 0 ? "aujourd’hui" : `le ${dateLongue(depart)}`}, chambre encore à libérer.`,
      etat: "avert",
      lien: "#/e/reception/suivi-prioritaires",
      origine: "Suivi › Prioritaires",
    }),
  ),
  ...S.aSurveiller.map((reservation): PointAttention => {
    const { ref, client, arrivee, type } = reservation;
    return {
      titre: `${ref} · ${client}`,
      texte: `${duPaiement([reservation])} · arrivée ${jourCourt(arrivee).toLowerCase()} (${type}).`,
      etat: "avert",
      ...RESERVATIONS,
    };
  }),
  ...[...S.sansChambre, ...S.arriveesAttendues].map((reservation): PointAttention => {
    const { ref, client, type, nuits } = reservation;
    const statut = estArrivee(reservation) ? SANS_CHAMBRE : "Arrivée attendue aujourd’hui";
    const chambre = chambreDe(reservation);
    return {
      titre: `${ref} · ${client}`,
      texte: `${statut} · ${type}, ${compteLie(nuits, "nuit")}${chambre && `, chambre ${chambre}`}.`,
      etat: "info",
      icone: "arrivee",
      ...RESERVATIONS,
    };
  }),
];

export function attention(S: SyntheseReception, { UI }: ContexteReception): HTMLElement {
  const points = pointsAttention(S);
  if (S.entretien.length > 0) {
    const numeros = S.entretien.map(({ numero }) => numero).join(", ");
    points.push({
      titre: `${compteLie(S.entretien.length, "chambre")} en entretien`,
      texte: `Chambres ${numeros} : non disponibles avant nettoyage.`,
      etat: "info",
      icone: "menage",
      lien: "#/e/reception/suivi-chambres",
      origine: "Suivi › État des chambres",
    });
  }
  const note = compteLie(points.length, "point");
  return UI.panneau({ titre: "Points d’attention", icone: "alerte", note }, [UI.alertes(points)]);
}

export const hebergement = (
  { total, parEtat, horsService }: SyntheseReception,
  { UI }: ContexteReception,
): HTMLElement =>
  UI.kpis([
    { libelle: "Chambres", valeur: total, icone: "lit", sous: "Parc de l’établissement" },
    { libelle: "Occupées", valeur: parEtat.occupee, icone: "client", etat: "info" },
    {
      libelle: "En entretien",
      valeur: parEtat.entretien,
      icone: "menage",
      etat: "avert",
      sous: "Nettoyage en attente ou en cours",
    },
    {
      libelle: "Hors service",
      valeur: parEtat["hors-service"],
      icone: "technicien",
      ...(horsService.length > 0 && {
        etat: "erreur" as const,
        sous: horsService.map(({ numero }) => `Chambre ${numero}`).join(", "),
      }),
    },
  ]);

export function chambres(S: SyntheseReception, { UI }: ContexteReception): HTMLElement {
  const titre = "État des chambres";
  const parts = ETATS.map(({ code, libelle, serie }) => ({ libelle, serie, valeur: S.parEtat[code] }));
  const presents = ETATS.filter(({ code }) => S.parEtage.some((etage) => etage[code] > 0));
  const etages = S.parEtage.map((etage) =>
    el(
      "li",
      null,
      el("span", null, `Étage ${etage.etage}`),
      ...presents.map(({ code, libelle }) => {
        // An empty cell keeps the columns aligned from one floor to the next.
        if (etage[code] === 0) return el("b", "rc-etage-etat");
        const point = el("b", `rc-etage-etat tb-plan-${code}`, etage[code]);
        point.title = libelle;
        point.setAttribute("role", "img");
        point.ariaLabel = `${libelle} : ${etage[code]}`;
        return point;
      }),
    ),
  );
  return UI.panneau({ titre, icone: "lit", note: compteLie(S.total, "chambre") }, [
    UI.anneau(parts, { titre, valeurCentre: pourcent(S.taux), libelleCentre: "Occupation" }),
    el("h4", "rc-sous-titre", "Par étage"),
    el("ul", "rc-etages", ...etages),
  ]);
}

export const disponibilite = (S: SyntheseReception, { UI }: ContexteReception): HTMLElement =>
  UI.panneau(
    {
      titre: "Disponibilité par type de chambre",
      icone: "lit",
      note: compteLie(S.parEtat.disponible, "disponible"),
    },
    [
      UI.barres(
        S.disponibilite.map(({ type, disponibles, total }) => ({
          libelle: type,
          valeur: disponibles,
          texte: `${disponibles} sur ${total}`,
          serie: 2,
        })),
        { titre: "Chambres disponibles par type", detaillees: true },
      ),
      UI.note(
        "Disponibilité de l’état des chambres de démonstration : aucune réservation n’est vérifiée auprès du serveur.",
      ),
    ],
  );

export const occupation = (
  { taux, total, historique }: SyntheseReception,
  { UI }: ContexteReception,
): HTMLElement =>
  UI.panneau(
    {
      titre: "Évolution du taux d’occupation",
      icone: "graphique",
      note: `Aujourd’hui ${pourcent(taux)}`,
    },
    [
      UI.barres(
        historique.map((jour) => ({
          libelle: jourCourt(jour.jour),
          valeur: jour.taux,
          texte: pourcent(jour.taux),
          serie: 4,
        })),
        { titre: "Taux d’occupation par nuit" },
      ),
      UI.note(`Chambres occupées chaque nuit / ${total} chambres, d’après les séjours de démonstration.`),
    ],
  );
