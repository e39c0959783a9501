import { el } from "../../../../../commun/elements.ts";
import type { Catalogue } from "../../../../../commun/espaces/catalogue.ts";
import type { CarteIndicateur } from "../../../../../commun/espaces/composants.ts";
import type { ContexteCaisse } from "../../../../../commun/espaces/contexte.ts";
import { exigerModule } from "../../../../../commun/espaces/modules.ts";
import { NON_DISPONIBLE } from "../../../../../commun/textes.ts";
import { panneauCloture } from "../kit/cloture.ts";
import { jeuCaisse } from "../kit/jeu.ts";
import { repliable } from "../kit/repliable.ts";
import { indicateurs } from "./indicateurs.ts";
import { sessionsDuJour } from "./sessions.ts";
import { soldes } from "./soldes.ts";

/** Card of what clients still owe, read from the manager's finances. */
function creances(D: Catalogue): CarteIndicateur {
  const { tuiles } = exigerModule(D, "gerant/finances", "indicateurs");
  const { elements } = exigerModule(D, "caisse/creances", "liste");
  const libelle = "Créances clients";
  const tuile = tuiles.find((une) => une.libelle === libelle);
  if (!tuile) {
    return {
      libelle,
      icone: "billet",
      valeur: NON_DISPONIBLE,
      etat: "indisponible",
      sous: "Donnée absente",
    };
  }
  const valeur = tuile.valeur.replace(/\s*FCFA$/, "");
  return {
    libelle,
    icone: "billet",
    valeur,
    ...(valeur !== tuile.valeur && { unite: "FCFA" }),
    etat: "avert",
    sous: `${elements.length} dossiers`,
  };
}

/**
 * Figures and details at the top of the session's page. They replace the first section of the page's description in
 * `src/donnees/`.
 */
export function construireSession(ctx: ContexteCaisse): HTMLElement {
  const { D, UI } = ctx;
  const C = jeuCaisse();
  const { journee, session, fonds, encaissements, solde, attente, ecart } = indicateurs(C);
  const bloc = el(
    "div",
    "tb-caisse-session",
    UI.sectionTitre("Journée et session", "caisse"),
    UI.kpis([
      journee,
      session,
      fonds,
      encaissements,
      solde,
      attente,
      ecart,
      creances(D),
      {
        libelle: "Paiements du jour",
        icone: "liste",
        valeur: NON_DISPONIBLE,
        etat: "indisponible",
        sous: "Aucune opération dans les données",
      },
    ]),
    UI.note(
      "Indicateurs de démonstration : jeu local fictif de la caisse (mêmes valeurs que le tableau de bord Caisse), aucun montant réel.",
    ),
    UI.sectionTitre("Détails", "liste"),
    repliable(ctx, soldes(UI, C), { type: "solde" }),
    repliable(ctx, panneauCloture(UI, C, false), { type: "attente" }),
    repliable(ctx, sessionsDuJour(ctx, C), { type: "info" }),
  );
  bloc.id = "caisse-session-indicateurs";
  return bloc;
}
