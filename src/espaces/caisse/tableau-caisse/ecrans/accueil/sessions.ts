import { montant } from "../../../../../commun/argent.ts";
import type { Ton } from "../../../../../commun/espaces/catalogue.ts";
import type { ContexteCaisse } from "../../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import { tableDonnees } from "../../../../../commun/espaces/table-donnees.ts";
import type { DonneesCaisse, EtatSession, SessionCaisse } from "../../../demo-caisse/publie.ts";
import { dateCourte } from "../../modele/dates.ts";
import { sessionsDe } from "../../modele/registre.ts";
import { tonSession } from "../../modele/tons.ts";
import { verifier } from "../../modele/verifier.ts";
import { ouvrirCaisse } from "../kit/caisse.ts";

/** Badge colour of a session. In this table, "Non ouverte" has the colour of a pending status. */
const ton = (etat: EtatSession): Ton => (etat === "Non ouverte" ? "attente" : tonSession(etat));

const nonOuverte = ({ etat }: SessionCaisse): boolean => etat === "Non ouverte";

export function sessionsDuJour(ctx: ContexteCaisse, C: DonneesCaisse): HTMLElement {
  verifier(C);
  const { UI } = ctx;
  const titre = "Sessions du jour";
  const note = `Journée ${C.journee.etat.toLowerCase()}`;
  const panneau = UI.panneau({ titre, icone: "cadenas", note }, [
    tableDonnees({
      id: "caisse-sessions",
      libelle: titre,
      lignes: sessionsDe(C),
      colonnes: {
        Journée: () => dateCourte(C.journee.date),
        Caisse: ({ caisse }) => caisse,
        État: ({ etat }) => badge(etat, ton(etat)),
        Caissier: ({ caissier }) => caissier,
        Programme: ({ programme, equipe }) => programme && (equipe ? `${programme}, ${equipe}` : programme),
        Ouverture: (session) => (nonOuverte(session) ? session.etat : session.ouverture),
        "Fonds initial": (session) =>
          nonOuverte(session)
            ? "fonds initial non déclaré"
            : `fonds initial ${montant(session.fondInitial ?? 0)}`,
        Clôture: ({ cloture }) => (cloture ? `clôture ${cloture.statut.toLowerCase()}` : "Non soumise"),
      },
      essentiel: "État",
      enTexte: true,
      nommees: ["Ouverture"],
      nombres: ["Fonds initial"],
      classe: "tb-caisse-sessions-ligne",
      attrs: ({ id }) => ({ "data-session": id }),
      ouvrir: ({ id }) => ({ action: () => ouvrirCaisse(ctx, C, id) }),
    }),
    UI.note(
      "Consultation seulement : l’ouverture et la clôture des caisses se font sur QUORVEL PC. Données de démonstration.",
    ),
  ]);
  panneau.classList.add("tb-caisse-sessions-panneau");
  return panneau;
}
