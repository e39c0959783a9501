import type { Ton } from "../../../../../commun/espaces/catalogue.ts";
import type { ContexteCaisse } from "../../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import { hexadecimal } from "../../../../../commun/hasard.ts";
import type { DonneesCaisse, EtatSession, SessionCaisse } from "../../../demo-caisse/publie.ts";
import { dateCourte } from "../../modele/dates.ts";
import { enFcfa } from "../../modele/montants.ts";
import { sessionsDe } from "../../modele/registre.ts";
import { verifier } from "../../modele/verifier.ts";
import { ouvrirCaisse } from "../kit/caisse.ts";
import { type LigneTableDonnees, tableDonnees } from "../kit/tables.ts";

/** A session still to open waits for somebody, here. */
const TON: Readonly<Record<EtatSession, Ton>> = {
  "Non ouverte": "attente",
  Ouverte: "ok",
  "En attente de validation": "attente",
  Clôturée: "neutre",
};

function ligne(ctx: ContexteCaisse, C: DonneesCaisse, session: SessionCaisse): LigneTableDonnees {
  const { id, caisse, etat, caissier, programme, equipe, ouverture, fondInitial, cloture } = session;
  const fermee = etat === "Non ouverte";
  return {
    classe: "tb-caisse-sessions-ligne",
    attrs: { "data-session": id },
    action: () => ouvrirCaisse(ctx, C, id),
    cellules: [
      dateCourte(C.journee.date),
      caisse,
      badge(etat, TON[etat]),
      caissier,
      programme && (equipe ? `${programme}, ${equipe}` : programme),
      fermee ? etat : ouverture,
      fermee ? "fonds initial non déclaré" : `fonds initial ${enFcfa(fondInitial ?? 0)}`,
      cloture ? `clôture ${cloture.statut.toLowerCase()}` : "Non soumise",
    ],
  };
}

export function sessionsDuJour(ctx: ContexteCaisse, C: DonneesCaisse): HTMLElement {
  verifier(C);
  const { UI } = ctx;
  const titre = "Sessions du jour";
  const note = `Journée ${C.journee.etat.toLowerCase()}`;
  const panneau = UI.panneau({ titre, icone: "cadenas", note }, [
    tableDonnees({
      id: `caisse-sessions-${hexadecimal(3)}`,
      libelle: titre,
      colonnes: [
        "Journée",
        "Caisse",
        "État",
        "Caissier",
        "Programme",
        "Ouverture",
        "Fonds initial",
        "Clôture",
      ],
      essentiel: 2,
      nommees: [5],
      nombres: [6],
      lignes: sessionsDe(C).map((session) => ligne(ctx, C, session)),
    }),
    UI.note(
      "Consultation seulement : l’ouverture et la clôture des caisses se font sur QUORVEL PC. Données de démonstration.",
    ),
  ]);
  panneau.classList.add("tb-caisse-sessions-panneau");
  return panneau;
}
