import { dateEntiere } from "../../../../../commun/dates.ts";
import { bouton, el, faits } from "../../../../../commun/elements.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { badge, etatVide } from "../../../../../commun/espaces/elements.ts";
import { reserver } from "../../../../../commun/espaces/reserve.ts";
import { tableAGarnir, tableDonnees } from "../../../../../commun/espaces/table-donnees.ts";
import { compte, joindre } from "../../../../../commun/typographie.ts";
import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { DATE_INCONNUE, dateCourte, dateHeure } from "../../modele/dates.ts";
import {
  type ElementHistorique,
  filtrerHistorique,
  historique,
  TRANCHES,
  TYPES_HISTORIQUE,
} from "../../modele/historique.ts";
import { sessionsDe } from "../../modele/registre.ts";
import { tonSession } from "../../modele/tons.ts";
import type { PageCaisse } from "../../modele/vocabulaire.ts";
import { ouvrirCaisse } from "../kit/caisse.ts";
import { annonce, bandeau, racine } from "../kit/elements.ts";
import { barreFiltres, filtresEnFenetre } from "../kit/filtres.ts";
import { jeuCaisse } from "../kit/jeu.ts";
import { repliable } from "../kit/repliable.ts";
import { type Choix, choixJournees, choixSessions, TOUS } from "../paiements/choix.ts";
import { BANDEAU, construireHistoriqueDetail } from "./detail.ts";

const quand = ({ date, heure }: ElementHistorique): string =>
  date ? dateHeure(dateEntiere(date), heure) : joindre(DATE_INCONNUE, heure);

const table = (elements: readonly ElementHistorique[], vide: HTMLElement) =>
  tableAGarnir({
    id: "caisse-hist-liste",
    libelle: "Historique",
    lignes: elements,
    colonnes: {
      Date: quand,
      Type: ({ type }) => TYPES_HISTORIQUE[type],
      Élément: ({ titre }) => titre,
      Détail: ({ detail }) => detail,
      Auteur: ({ auteur }) => auteur,
      Statut: ({ statut, ton }) => badge(statut, ton),
    },
    essentiel: "Statut",
    enTexte: true,
    larges: ["Élément", "Détail"],
    attrs: ({ id, type }) => ({ "data-hist": id, "data-type": type }),
    ouvrir: ({ lien }) => ({ lien }),
    vide,
  });

function resume(elements: readonly ElementHistorique[], total: number): string {
  const parType = Object.entries(TYPES_HISTORIQUE).map(([type, libelle]) => {
    const nombre = elements.filter((un) => un.type === type).length;
    return nombre > 0 && `${libelle.toLowerCase()} : ${nombre}`;
  });
  return joindre(`${compte(elements.length, "élément")} sur ${total}`, ...parType.map((un) => un || null));
}

function sessions(ctx: ContexteGestionCaisse, C: DonneesCaisse): HTMLElement {
  const titre = "Sessions de la journée";
  const liste = sessionsDe(C);
  const panneau = ctx.UI.panneau({ titre, icone: "cadenas", note: `${liste.length} sessions` }, [
    tableDonnees({
      id: "caisse-hist-sessions",
      libelle: titre,
      lignes: liste,
      colonnes: {
        Journée: () => dateCourte(C.journee.date),
        Caisse: ({ caisse }) => caisse,
        Caissier: ({ caissier }) => caissier,
        État: ({ etat }) => badge(etat, tonSession(etat)),
      },
      essentiel: "État",
      enTexte: true,
      classe: "tb-caisse-sessions-ligne",
      attrs: ({ id }) => ({ "data-session": id }),
      ouvrir: ({ id }) => ({ action: () => ouvrirCaisse(ctx, C, id) }),
    }),
    ctx.UI.note(
      `États de session du modèle : ${C.etats.session.join(", ")}. Aucun état « suspendue » n’existe dans le modèle de démonstration.`,
    ),
  ]);
  return repliable(ctx, panneau, { type: "info" });
}

function exporter({ confirmer, consultation }: ContexteGestionCaisse): HTMLElement {
  const element = bouton("Exporter l’historique vers QUORVEL", "bouton secondaire", () =>
    confirmer("Exporter l’historique de caisse vers QUORVEL"),
  );
  element.id = "caisse-hist-exporter";
  return consultation ? reserver(element, consultation) : element;
}

function historiqueVide(): HTMLElement {
  const vide = etatVide(
    "Historique vide",
    "L’historique de démonstration ne contient aucun élément : aucune journée ouverte, aucune session, aucun encaissement, aucun comptage ni aucune clôture.",
  );
  vide.id = "caisse-hist-vide";
  return vide;
}

/** History page: sessions, payments, countings and closings. `parametre` names one session or closing to show alone. */
export function construireHistorique(
  ctx: ContexteGestionCaisse,
  page: PageCaisse,
  parametre: string | null,
): HTMLElement {
  const C = jeuCaisse();
  if (parametre) return construireHistoriqueDetail(ctx, page, parametre);
  const tout = historique(C);
  if (tout.length === 0) return racine(ctx.UI, page, bandeau(BANDEAU), historiqueVide());

  const statuts = [...new Set(tout.map(({ statut }) => statut))];
  const filtres = barreFiltres(
    "caisse-hist-filtres",
    "caisse-hist",
    {
      recherche: { libelle: "Rechercher", indication: "Référence, client, motif, auteur…" },
      journee: { libelle: "Période", options: choixJournees(C) },
      tranche: { libelle: "Moment de la journée", options: TRANCHES },
      session: { libelle: "Session", options: choixSessions(C) },
      statut: { libelle: "Statut", options: [TOUS, ...statuts.map((un): Choix => [un, un])] },
      type: { libelle: "Type d’opération", options: [TOUS, ...Object.entries(TYPES_HISTORIQUE)] },
    },
    () => garnir(retenus()),
  );
  const { valeur } = filtres;
  const { zone, maj } = filtresEnFenetre(ctx, filtres, {
    id: "caisse-hist",
    titre: "Filtrer l’historique",
    resume: () => filtres.resume() || "Tout l’historique",
  });
  const compteRendu = annonce("tb-caisse-resume", "caisse-hist-resume");
  /** Returns the elements that the filters keep, and updates the summary shown above the list. */
  const retenus = (): ElementHistorique[] => {
    maj();
    const elements = filtrerHistorique(
      C,
      {
        texte: valeur("recherche"),
        journee: valeur("journee"),
        tranche: valeur("tranche"),
        session: valeur("session"),
        statut: valeur("statut"),
        type: valeur("type"),
      },
      tout,
    );
    compteRendu.replaceChildren(...faits(resume(elements, tout.length)));
    return elements;
  };
  const aucun = etatVide("Aucun élément", "Aucun élément de l’historique ne correspond à ces critères.");
  aucun.id = "caisse-hist-aucun";
  const { racine: liste, garnir } = table(retenus(), aucun);
  return racine(
    ctx.UI,
    page,
    bandeau(BANDEAU),
    zone,
    compteRendu,
    el("div", "tb-caisse-hist-zone", liste),
    sessions(ctx, C),
    exporter(ctx),
    ctx.UI.note(
      "Les comptages remplacés ou écartés et les clôtures rejetées restent consultables : aucune correction n’efface l’information antérieure.",
    ),
  );
}
