import { montant } from "../../../../../commun/argent.ts";
import { dateEntiere } from "../../../../../commun/dates.ts";
import { el, faits, lien } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../commun/espaces/composants.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import { repartition } from "../../../../../commun/espaces/repartition.ts";
import { type OptionsTableDonnees, tableDonnees } from "../../../../../commun/espaces/table-donnees.ts";
import type { NomIcone } from "../../../../../commun/icones-metier.ts";
import { NON_DISPONIBLE } from "../../../../../commun/textes.ts";
import { joindre, milliers } from "../../../../../commun/typographie.ts";
import type { DecisionCloture, DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { dateCourte, dateHeure } from "../../modele/dates.ts";
import { ecartEnFcfa, libelleEcart } from "../../modele/montants.ts";
import type { HorsRecettes } from "../../modele/paiements.ts";
import type { RapportCaisse, Reconnus } from "../../modele/rapports.ts";
import { libMoyenOperation, statutDe } from "../../modele/registre.ts";
import { tonStatut } from "../../modele/tons.ts";
import { adressePage } from "../../modele/vocabulaire.ts";
import { enFcfaOuRien } from "../kit/elements.ts";

const vide = (texte = "Aucune donnée pour ces critères."): HTMLElement =>
  el("p", "tb-caisse-rap-vide", texte);

const fiches = <L, C extends string>(table: OptionsTableDonnees<L, C>): HTMLElement =>
  el(
    "div",
    "tb-caisse-rap-fiches",
    el("p", "tb-caisse-rap-legende", table.libelle),
    tableDonnees({ ...table, enTexte: true, classe: "tb-caisse-rap-fiche" }),
  );

/** "en attente 43 000 (2) · échoué 150 000 (1)" */
function horsDit(C: DonneesCaisse, hors: HorsRecettes | null): string {
  if (!hors) return NON_DISPONIBLE;
  return (
    joindre(
      ...Object.entries(hors)
        .filter(([, { nb }]) => nb > 0)
        .map(
          ([statut, { nb, montant }]) =>
            `${(statutDe(C, statut)?.court ?? statut).toLowerCase()} ${milliers(montant)} (${nb})`,
        ),
    ) || "Aucune"
  );
}

const reconnues = ({ reconnus, nbReconnus }: Reconnus): string =>
  reconnus === null ? NON_DISPONIBLE : `${montant(reconnus)} (${nbReconnus})`;

const journees = (C: DonneesCaisse, { journees: liste }: RapportCaisse): HTMLElement[] =>
  liste.length === 0
    ? [vide()]
    : [
        fiches({
          id: "caisse-rap-journees-table",
          libelle: "Synthèse par journée",
          lignes: liste,
          colonnes: {
            Date: ({ date }) => date,
            État: ({ etat }) => etat,
            Opérations: ({ nb }) => nb,
            Reconnues: reconnues,
            "Hors recettes": ({ hors }) => horsDit(C, hors),
          },
          essentiel: "Reconnues",
          nommees: ["Hors recettes"],
          nombres: ["Opérations", "Reconnues"],
          larges: ["Hors recettes"],
        }),
      ];

function sessions(UI: Composants, C: DonneesCaisse, { sessions: liste, caissiers }: RapportCaisse) {
  if (liste.length === 0) return [vide()];
  const jour = dateCourte(C.journee.date);
  return [
    fiches({
      id: "caisse-rap-sessions-table",
      libelle: "Synthèse par session",
      lignes: liste,
      colonnes: {
        Date: () => jour,
        Caisse: ({ caisse }) => caisse,
        Caissier: ({ caissier }) => caissier,
        État: ({ etat }) => etat,
        "Fonds initial": ({ fondInitial }) => enFcfaOuRien(fondInitial),
        Reconnues: reconnues,
        "Solde théorique": ({ soldeTheorique }) => enFcfaOuRien(soldeTheorique),
      },
      essentiel: "Reconnues",
      nombres: ["Fonds initial", "Reconnues", "Solde théorique"],
    }),
    fiches({
      id: "caisse-rap-caissiers-table",
      libelle: "Synthèse par caissier de démonstration",
      lignes: caissiers,
      colonnes: {
        Date: () => jour,
        Caissier: ({ caissier }) => caissier,
        Caisses: ({ sessions }) => sessions.length,
        Opérations: ({ nb }) => nb,
        Reconnues: ({ reconnus }) => enFcfaOuRien(reconnus),
      },
      essentiel: "Reconnues",
      nombres: ["Caisses", "Opérations", "Reconnues"],
    }),
    UI.note(
      "Fonds initial et solde théorique : session entière (calcul des soldes), indépendants des filtres ; solde = fonds initial + espèces reconnues.",
    ),
  ];
}

function ventilation(
  UI: Composants,
  id: string,
  titre: string,
  montants: Record<string, number> | null,
  total: number | null,
  libelle: (cle: string) => string,
): HTMLElement[] {
  if (!montants) {
    return [UI.indisponible(`${titre} : ${NON_DISPONIBLE} (statuts ou catalogue des moyens absents).`)];
  }
  const cles = Object.entries(montants);
  if (cles.length === 0) return [vide("Aucune recette reconnue pour ces critères.")];
  const table = repartition(
    `${titre} (recettes reconnues)`,
    ["Libellé", "Montant"],
    cles.map(([cle, recu]) => [libelle(cle), montant(recu)]),
    { classe: "tb-caisse-rap-table", total: { libelle: "Total reconnu", valeur: enFcfaOuRien(total) } },
  );
  table.id = `${id}-table`;
  return [table];
}

function decisionDite(decision: DecisionCloture | null): string {
  if (!decision) return "Aucune";
  const { type, heure, motif } = decision;
  return `${type} à ${heure}${type === "Rejetée" ? ` · motif : ${motif}` : ""}`;
}

function clotures(UI: Composants, C: DonneesCaisse, { clotures: liste }: RapportCaisse): HTMLElement[] {
  if (liste.length === 0) return [vide()];
  const rejetees = liste.filter(({ anterieures }) => anterieures > 0);
  const blocs = [
    fiches({
      id: "caisse-rap-clotures-table",
      libelle: "Sessions et clôtures",
      lignes: liste,
      colonnes: {
        Date: () => dateCourte(C.journee.date),
        Caisse: ({ caisse }) => caisse,
        État: ({ etat }) => etat,
        Clôture: ({ statut, ton }) =>
          badge(statut === "En attente de validation" ? `${statut} — non validée` : statut, ton),
        Soumission: ({ soumission }) => (soumission ? joindre(soumission.heure, soumission.par) : "Aucune"),
        Décision: ({ decision }) => decisionDite(decision),
      },
      essentiel: "Clôture",
      nommees: ["Soumission", "Décision"],
      larges: ["Décision"],
    }),
  ];
  if (rejetees.length > 0) {
    const dites = rejetees.map(({ id, anterieures }) => `${id} (${anterieures})`).join(", ");
    blocs.push(UI.note(`Clôtures rejetées antérieures : ${dites} — détail dans l’historique.`));
  }
  return blocs;
}

function comptages(UI: Composants, { comptages: liste, ecartRetenu }: RapportCaisse): HTMLElement[] {
  if (liste.length === 0) return [vide("Aucun comptage pour ces critères.")];
  const ecart = ecartRetenu === null ? NON_DISPONIBLE : libelleEcart(ecartRetenu);
  return [
    fiches({
      id: "caisse-rap-comptages-table",
      libelle: "Comptages de démonstration",
      lignes: liste,
      colonnes: {
        Date: ({ date, heure }) => dateHeure(dateEntiere(date), heure),
        Compté: ({ totalCompte }) => montant(totalCompte),
        Théorique: ({ totalTheorique }) => montant(totalTheorique),
        Écart: ({ ecart }) => ecartEnFcfa(ecart),
        Statut: ({ statut, justification }) =>
          statut + (justification ? ` — justification : ${justification}` : ""),
      },
      essentiel: "Écart",
      nombres: ["Compté", "Théorique", "Écart"],
      larges: ["Statut"],
    }),
    UI.note(
      `Écart retenu : ${ecart} (comptage en vigueur uniquement ; comptages remplacés ou écartés exclus).`,
    ),
  ];
}

function horsRecettes(UI: Composants, C: DonneesCaisse, rapport: RapportCaisse): HTMLElement[] {
  if (!rapport.statutsOk) {
    return [UI.indisponible(`Opérations hors recettes : ${NON_DISPONIBLE} (statuts non déterminables).`)];
  }
  if (rapport.horsRecettes.length === 0) {
    return [vide("Aucune opération en attente ou non rapprochée pour ces critères.")];
  }
  const liste = el(
    "ul",
    "tb-caisse-hist-liens",
    ...rapport.horsRecettes.map((paiement) => {
      const { ref, heure, client, statut } = paiement;
      const acces = lien(
        adressePage("detail", ref),
        null,
        el(
          "span",
          null,
          ...faits(joindre(ref, heure, client, libMoyenOperation(C, paiement), montant(paiement.montant))),
        ),
        badge(statutDe(C, statut)?.court ?? statut, tonStatut(C, statut)),
      );
      acces.dataset.ref = ref;
      return el("li", null, acces);
    }),
  );
  liste.id = "caisse-rap-hors-liste";
  return [
    liste,
    UI.note(
      `Hors recettes, non comptées : ${horsDit(C, rapport.horsTotaux)}. Aucune confirmation n’est simulée.`,
    ),
  ];
}

export function panneauxRapport(UI: Composants, C: DonneesCaisse, rapport: RapportCaisse): HTMLElement[] {
  const { total, services, moyens, ecartRetenu } = rapport;
  const panneau = (
    id: string,
    titre: string,
    icone: NomIcone,
    note: string | number,
    corps: HTMLElement[],
  ) => {
    const element = UI.panneau({ titre, icone, note: String(note) }, corps);
    element.id = `caisse-rap-${id}`;
    element.classList.add("tb-caisse-rapport");
    return element;
  };
  const parService = "Répartition par service d’origine";
  const parMoyen = "Répartition par moyen de paiement";
  const libelleMoyen = (code: string) => C.moyens?.find(({ id }) => id === code)?.libelle ?? code;
  const corpsMoyens = ventilation(UI, "caisse-rap-moyens", parMoyen, moyens, total, libelleMoyen);
  if (moyens && Object.keys(moyens).length > 0) {
    corpsMoyens.push(
      UI.note("Un paiement mixte est compté une seule fois ; ses parts sont réparties par moyen."),
    );
  }
  return [
    panneau(
      "journees",
      "Encaissements par journée",
      "calendrier",
      rapport.journees.length,
      journees(C, rapport),
    ),
    panneau(
      "sessions",
      "Sessions et caissiers",
      "cadenas",
      rapport.sessions.length,
      sessions(UI, C, rapport),
    ),
    panneau(
      "services",
      parService,
      "liste",
      services ? enFcfaOuRien(total) : NON_DISPONIBLE,
      ventilation(UI, "caisse-rap-services", parService, services, total, (service) => service),
    ),
    panneau("moyens", parMoyen, "billet", moyens ? enFcfaOuRien(total) : NON_DISPONIBLE, corpsMoyens),
    panneau(
      "clotures",
      "État des sessions et des clôtures",
      "cadenas",
      rapport.clotures.length,
      clotures(UI, C, rapport),
    ),
    panneau(
      "comptages",
      "Comptages et écarts",
      "indicateurs",
      ecartRetenu === null ? "Aucun comptage en vigueur" : libelleEcart(ecartRetenu),
      comptages(UI, rapport),
    ),
    panneau(
      "hors",
      "Opérations en attente ou non rapprochées",
      "alerte",
      rapport.horsRecettes.length,
      horsRecettes(UI, C, rapport),
    ),
  ];
}
