import { dateEntiere } from "../../../../../commun/dates.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import type { PageCaisse } from "../../../../../commun/espaces/ecrans.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import { compte, minuscule } from "../../../../../commun/typographie.ts";
import type { ComptageCaisse, DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { dureeTravail, fermetureDe, listeCaisses } from "../../modele/caisses.ts";
import { dateCourte, dateHeure } from "../../modele/dates.ts";
import { enFcfa } from "../../modele/montants.ts";
import { type CaisseDatee, comptagesDe } from "../../modele/registre.ts";
import { tonSession } from "../../modele/tons.ts";
import { ouvrirCaisse, texteCloture } from "../kit/caisse.ts";
import { panneauCloture } from "../kit/cloture.ts";
import { ficheConsultation, racine } from "../kit/elements.ts";
import { jeuCaisse } from "../kit/jeu.ts";
import { tableDonnees } from "../kit/tables.ts";

function clotureDite({ session }: CaisseDatee): string {
  const texte = texteCloture(session);
  return "cloture" in session && session.cloture ? `Clôture ${minuscule(texte)}` : texte;
}

const tableCaisses = (ctx: ContexteGestionCaisse, C: DonneesCaisse): HTMLElement =>
  tableDonnees({
    id: "caisse-clotures-liste",
    libelle: "Clôtures des caisses",
    colonnes: ["Journée", "Caisse", "État", "Caissier", "Ouverture", "Fermeture", "Durée", "Clôture"],
    essentiel: 2,
    nommees: [4, 5, 6],
    larges: [7],
    lignes: listeCaisses(C).map((caisse) => {
      const { session, date } = caisse;
      return {
        attrs: { "data-session": session.id },
        action: () => ouvrirCaisse(ctx, C, session.id),
        cellules: [
          dateCourte(date),
          session.caisse,
          badge(session.etat, tonSession(session.etat)),
          session.caissier,
          session.ouverture,
          fermetureDe(session) ?? "en cours",
          dureeTravail(session),
          clotureDite(caisse),
        ],
      };
    }),
  });

function ouvrirComptage({ fenetre }: ContexteGestionCaisse, comptage: ComptageCaisse): void {
  const { ref, session, date, heure, totalTheorique, totalCompte, ecart, justification, statut } = comptage;
  fenetre(`Comptage ${ref}`, [
    ficheConsultation([
      ["Référence du comptage", ref],
      ["Référence de la caisse", session],
      ["Date", `${dateEntiere(date)} à ${heure}`],
      ["Total théorique", enFcfa(totalTheorique)],
      ["Total compté", enFcfa(totalCompte)],
      ["Écart", enFcfa(ecart)],
      ["Justification", justification],
      ["Statut", statut],
    ]),
  ]);
}

const tableComptages = (ctx: ContexteGestionCaisse, comptages: readonly ComptageCaisse[]): HTMLElement =>
  tableDonnees({
    id: "caisse-comptages-liste",
    libelle: "Comptages enregistrés",
    colonnes: ["Date", "Total théorique", "Total compté", "Écart", "Justification", "Statut"],
    essentiel: 3,
    nombres: [1, 2, 3],
    larges: [4],
    lignes: comptages.map((comptage) => ({
      action: () => ouvrirComptage(ctx, comptage),
      cellules: [
        dateHeure(dateEntiere(comptage.date), comptage.heure),
        enFcfa(comptage.totalTheorique),
        enFcfa(comptage.totalCompte),
        enFcfa(comptage.ecart),
        comptage.justification || "Non renseigné",
        comptage.statut,
      ],
    })),
  });

/** The closings of every register, and the countings of the day. */
export function construireClotures(ctx: ContexteGestionCaisse, page: PageCaisse): HTMLElement {
  const { UI } = ctx;
  const C = jeuCaisse();
  const comptages = comptagesDe(C);
  return racine(
    UI,
    page,
    panneauCloture(UI, C, false),
    UI.panneau({ titre: "Clôtures des caisses", icone: "cadenas", note: "Consultation" }, [
      tableCaisses(ctx, C),
    ]),
    UI.panneau(
      {
        titre: "Comptages enregistrés",
        icone: "indicateurs",
        note: compte(comptages.length, "comptage"),
      },
      [
        comptages.length > 0
          ? tableComptages(ctx, comptages)
          : UI.note("Aucun comptage enregistré dans les données de démonstration."),
      ],
    ),
    UI.note("Consultation seulement : le comptage et la clôture se font sur QUORVEL PC."),
  );
}
