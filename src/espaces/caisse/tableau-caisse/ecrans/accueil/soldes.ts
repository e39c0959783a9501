import { montant } from "../../../../../commun/argent.ts";
import { el } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../commun/espaces/composants.ts";
import { repartition } from "../../../../../commun/espaces/repartition.ts";
import { NON_DISPONIBLE } from "../../../../../commun/textes.ts";
import { milliers } from "../../../../../commun/typographie.ts";
import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import type { HorsRecettes } from "../../modele/paiements.ts";
import { statutDe } from "../../modele/registre.ts";
import { calculer, type SituationCaisse } from "../../modele/situation.ts";
import { enFcfaOuRien } from "../kit/elements.ts";

function formule({ soldeTheorique, fondInitial, especes }: SituationCaisse): HTMLElement {
  const texte =
    soldeTheorique === null
      ? `Solde théorique : ${NON_DISPONIBLE} (session non ouverte ou fonds initial absent).`
      : `Solde théorique = fonds initial ${milliers(fondInitial ?? 0)} + espèces reconnues ${milliers(especes ?? 0)} = ${montant(soldeTheorique)}`;
  return el("p", "tb-caisse-formule", texte);
}

const horsRecettes = (C: DonneesCaisse, hors: HorsRecettes): HTMLElement =>
  repartition(
    "Hors recettes (non comptées)",
    [],
    Object.entries(hors)
      .filter(([statut, { nb }]) => statut !== "rembourse" || nb > 0)
      .map(([statut, total]) => [
        `${statutDe(C, statut)?.libelle ?? statut} (${total.nb})`,
        montant(total.montant),
      ]),
    { classe: "tb-caisse-hors" },
  );

function tables(C: DonneesCaisse, UI: Composants, situation: SituationCaisse): HTMLElement[] {
  const { active, encaisse, parMoyen, parService, hors } = situation;
  if (!parService || !hors) {
    const raison = active ? "statuts des encaissements non déterminables" : "session non ouverte";
    return [UI.indisponible(`Totaux par moyen et par service : ${NON_DISPONIBLE} (${raison}).`)];
  }
  const total = { libelle: "Total reconnu", valeur: enFcfaOuRien(encaisse) };
  const moyens = (C.moyens ?? [])
    .filter(({ id }) => parMoyen?.[id])
    .map(({ id, libelle }) => [libelle, montant(parMoyen?.[id] ?? 0)]);
  const services = Object.entries(parService).map(([service, recu]) => [service, montant(recu)]);
  return [
    parMoyen
      ? repartition("Encaissements reconnus par moyen de paiement", [], moyens, {
          classe: "tb-caisse-par-moyen",
          total,
        })
      : UI.indisponible(`Totaux par moyen de paiement : ${NON_DISPONIBLE} (catalogue des moyens absent).`),
    repartition("Encaissements reconnus par service d’origine", [], services, {
      classe: "tb-caisse-par-service",
      total,
    }),
    horsRecettes(C, hors),
  ];
}

/** Panel that shows what the drawer should hold, and where the takings come from. */
export function soldes(UI: Composants, C: DonneesCaisse): HTMLElement {
  const situation = calculer(C);
  const { encaisse } = situation;
  const note = encaisse === null ? NON_DISPONIBLE : `${montant(encaisse)} reconnus`;
  const panneau = UI.panneau({ titre: "Soldes de démonstration", icone: "caisse", note }, [
    formule(situation),
    ...tables(C, UI, situation),
    UI.note(
      "Calculs de démonstration sur des données fictives : ce n’est pas une comptabilité réelle. Un paiement mixte est compté une seule fois ; ses parts sont réparties par moyen.",
    ),
  ]);
  panneau.classList.add("tb-caisse-soldes");
  return panneau;
}
