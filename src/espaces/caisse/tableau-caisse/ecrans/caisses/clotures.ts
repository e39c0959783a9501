import { montant } from "../../../../../commun/argent.ts";
import { dateEntiere } from "../../../../../commun/dates.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import { tableDonnees } from "../../../../../commun/espaces/table-donnees.ts";
import { compte, minuscule } from "../../../../../commun/typographie.ts";
import type { ComptageCaisse, DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { dureeTravail, fermetureDe, listeCaisses } from "../../modele/caisses.ts";
import { dateCourte, dateHeure } from "../../modele/dates.ts";
import { ecartEnFcfa } from "../../modele/montants.ts";
import { type CaisseDatee, comptagesDe } from "../../modele/registre.ts";
import { tonSession } from "../../modele/tons.ts";
import type { PageCaisse } from "../../modele/vocabulaire.ts";
import { ouvrirCaisse, texteCloture } from "../kit/caisse.ts";
import { panneauCloture } from "../kit/cloture.ts";
import { ficheConsultation, racine } from "../kit/elements.ts";
import { jeuCaisse } from "../kit/jeu.ts";

function clotureDite({ session }: CaisseDatee): string {
  const texte = texteCloture(session);
  return "cloture" in session && session.cloture ? `Clôture ${minuscule(texte)}` : texte;
}

const tableCaisses = (ctx: ContexteGestionCaisse, C: DonneesCaisse): HTMLElement =>
  tableDonnees({
    id: "caisse-clotures-liste",
    libelle: "Clôtures des caisses",
    lignes: listeCaisses(C),
    colonnes: {
      Journée: ({ date }) => dateCourte(date),
      Caisse: ({ session }) => session.caisse,
      État: ({ session: { etat } }) => badge(etat, tonSession(etat)),
      Caissier: ({ session }) => session.caissier,
      Ouverture: ({ session }) => session.ouverture,
      Fermeture: ({ session }) => fermetureDe(session) ?? "en cours",
      Durée: ({ session }) => dureeTravail(session),
      Clôture: clotureDite,
    },
    essentiel: "État",
    enTexte: true,
    nommees: ["Ouverture", "Fermeture", "Durée"],
    larges: ["Clôture"],
    attrs: ({ session }) => ({ "data-session": session.id }),
    ouvrir: ({ session }) => ({ action: () => ouvrirCaisse(ctx, C, session.id) }),
  });

function ouvrirComptage({ fenetre }: ContexteGestionCaisse, comptage: ComptageCaisse): void {
  const { ref, session, date, heure, totalTheorique, totalCompte, ecart, justification, statut } = comptage;
  fenetre(`Comptage ${ref}`, [
    ficheConsultation([
      ["Référence du comptage", ref],
      ["Référence de la caisse", session],
      ["Date", `${dateEntiere(date)} à ${heure}`],
      ["Total théorique", montant(totalTheorique)],
      ["Total compté", montant(totalCompte)],
      ["Écart", ecartEnFcfa(ecart)],
      ["Justification", justification],
      ["Statut", statut],
    ]),
  ]);
}

const tableComptages = (ctx: ContexteGestionCaisse, comptages: readonly ComptageCaisse[]): HTMLElement =>
  tableDonnees({
    id: "caisse-comptages-liste",
    libelle: "Comptages enregistrés",
    lignes: comptages,
    colonnes: {
      Date: ({ date, heure }) => dateHeure(dateEntiere(date), heure),
      "Total théorique": ({ totalTheorique }) => montant(totalTheorique),
      "Total compté": ({ totalCompte }) => montant(totalCompte),
      Écart: ({ ecart }) => ecartEnFcfa(ecart),
      Justification: ({ justification }) => justification || "Non renseigné",
      Statut: ({ statut }) => statut,
    },
    essentiel: "Écart",
    enTexte: true,
    nombres: ["Total théorique", "Total compté", "Écart"],
    larges: ["Justification"],
    ouvrir: (comptage) => ({ action: () => ouvrirComptage(ctx, comptage) }),
  });

/** Page of the closings of every register, and of the countings of the day. */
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
