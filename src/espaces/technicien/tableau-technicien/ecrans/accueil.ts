import { dateJour } from "../../../../commun/dates.ts";
import { el } from "../../../../commun/elements.ts";
import type { ContexteTechnicien } from "../../../../commun/espaces/contexte.ts";
import { compte } from "../../../../commun/typographie.ts";
import { bandeauRetour } from "../memoire.ts";
import { projeter } from "../modele/projection.ts";
import { donnees } from "../modele/registre.ts";
import { PHASES, TON } from "../modele/statuts.ts";
import { compter } from "../modele/suivi-signalements.ts";
import { lieuDe, lieuMin } from "../modele/textes.ts";
import { boutonAction, ligne } from "./briques.ts";
import { assistantCreation } from "./creation/assistant.ts";
import { CREER } from "./creation/panneau.ts";
import { voirRapport } from "./rapport.ts";

function panneauRapports(ctx: ContexteTechnicien): HTMLElement {
  const { UI } = ctx;
  const rapports = donnees().interventions.flatMap((i) => (i.rapport ? [{ i, rapport: i.rapport }] : []));
  const rangees = rapports.map(({ i, rapport }) =>
    ligne({
      ref: rapport.ref,
      etat: i.statut,
      ton: TON[i.statut],
      titre: `${i.ref} · ${lieuDe(i)} · ${i.type}`,
      infos: [`Diagnostic : ${rapport.diagnostic}`, `Résultat du test : ${rapport.test ?? "non renseigné"}`],
      libelle: `${rapport.ref}, dépannage ${i.ref}, ${lieuMin(i)}, ${i.statut}. Consulter le rapport`,
      ouvrir: () => voirRapport(ctx, i, rapport),
    }),
  );
  return UI.panneau(
    { titre: "Rapports de dépannage", icone: "formulaire", note: compte(rapports.length, "rapport") },
    [
      rangees.length > 0 ? el("div", "cartes", ...rangees) : UI.indisponible("Aucun rapport de dépannage."),
      UI.note(
        "Rapports locaux de démonstration : non transmis à QUORVEL PC ; les pièces déclarées ne modifient aucun stock.",
      ),
    ],
  );
}

/** The technician's home page. */
export function construire(ctx: ContexteTechnicien): HTMLElement {
  const { D, UI } = ctx;
  const T = donnees();
  projeter(D, T);
  const compteurs = compter(T);
  const tableau = UI.tableau("tb-technicien");
  tableau.id = "tableau-technicien";
  const barres = UI.barres(
    PHASES.map(([libelle], rang) => ({
      libelle,
      valeur: compteurs.parPhase[libelle] ?? 0,
      serie: rang + 1,
    })),
    { titre: "Dépannages par étape" },
  );
  const contenu = [
    UI.heros({
      surtitre: "Technicien",
      titre: dateJour(0),
      niveau: "h2",
      texte: "Démonstration — données fictives.",
      badges: [{ texte: "Démonstration", accent: true }, { texte: T.technicien }],
    }),
    bandeauRetour("Modification locale de démonstration : rien n’est transmis."),
    UI.sectionTitre("Chambres et dépannages", "technicien"),
    UI.kpis([
      {
        libelle: "Dépannages ouverts",
        valeur: String(compteurs.ouvertes),
        icone: "liste",
        etat: "accent",
        sous: "Hors clôturées et refusées",
      },
      {
        libelle: "En attente d’une validation",
        valeur: String(compteurs.enAttenteValidation),
        icone: "alerte",
        ...(compteurs.enAttenteValidation > 0 && { etat: "avert" }),
        sous: "Administrateur ou gérant",
      },
      {
        libelle: "Signalements en attente",
        valeur: String(compteurs.signalements),
        icone: "alerte",
        ...(compteurs.signalements > 0 && { etat: "avert" }),
        sous: "Agent d’entretien · sans demande",
      },
      {
        libelle: "Chambres hors service",
        valeur: String(compteurs.horsService),
        icone: "technicien",
        ...(compteurs.horsService > 0 && { etat: "erreur" }),
        sous: "Plan des chambres de la réception",
      },
    ]),
    el(
      "div",
      "technicien-actions",
      boutonAction(CREER, "principal", "", () => assistantCreation(ctx, "technicien")),
    ),
    UI.accesRapides([
      {
        libelle: "Demandes de dépannage",
        lien: "#/e/technicien/interventions",
        icone: "liste",
        principal: true,
      },
      { libelle: "Chambres hors service", lien: "#/e/technicien/hors-service", icone: "technicien" },
      { libelle: "Historique", lien: "#/e/technicien/historique", icone: "liste" },
    ]),
    UI.panneau(
      { titre: "Dépannages par étape", icone: "graphique", note: `${compteurs.interventions} dépannages` },
      [barres],
    ),
    panneauRapports(ctx),
  ];
  tableau.append(...contenu.filter((noeud) => noeud !== null));
  return tableau;
}
