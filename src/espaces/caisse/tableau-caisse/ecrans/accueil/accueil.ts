import { dateJour } from "../../../../../commun/dates.ts";
import { el } from "../../../../../commun/elements.ts";
import type { Module } from "../../../../../commun/espaces/catalogue.ts";
import type { AccesRapide } from "../../../../../commun/espaces/composants.ts";
import type { ContexteCaisse } from "../../../../../commun/espaces/contexte.ts";
import { dessinerIcone } from "../../../../../commun/icone.ts";
import type { NomIcone } from "../../../../../commun/icones-metier.ts";
import * as traces from "../../../../../commun/traces.ts";
import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { adressePage, pages } from "../../modele/vocabulaire.ts";
import { blocChiffreJour } from "../caisses/jour.ts";
import { courbeRecettes } from "../graphes/courbe.ts";
import { blocGraphes } from "../graphes/onglets.ts";
import { panneauCloture } from "../kit/cloture.ts";
import { jeuCaisse } from "../kit/jeu.ts";
import { repliable } from "../kit/repliable.ts";
import { indicateurs } from "./indicateurs.ts";
import { sessionsDuJour } from "./sessions.ts";
import { soldes } from "./soldes.ts";

const ICONES_TYPES: Readonly<Partial<Record<Module["type"], NomIcone>>> = {
  indicateurs: "indicateurs",
  formulaire: "formulaire",
  liste: "liste",
};

const accesModule = ({ id, nom, type }: Module): AccesRapide =>
  type === "absent"
    ? { libelle: nom, icone: "absent", indisponible: true }
    : { libelle: nom, icone: ICONES_TYPES[type] ?? "chevron", lien: `#/e/caisse/${id}` };

function lectureSeule(): HTMLElement {
  const note = el(
    "p",
    "tb-caisse-lecture-seule",
    dessinerIcone(traces.oeil, 18),
    el("span", null, "Caisse en lecture seule : toute saisie se fait sur QUORVEL PC."),
  );
  note.id = "caisse-lecture-seule";
  note.setAttribute("role", "note");
  return note;
}

function details(ctx: ContexteCaisse, C: DonneesCaisse): HTMLElement[] {
  const { UI } = ctx;
  const recettes = {
    titre: "Ma recette journalière",
    icone: "graphique",
    note: "10 dernières journées",
  } as const;
  return [
    repliable(ctx, blocChiffreJour(UI, C), { type: "recette" }),
    repliable(ctx, UI.panneau(recettes, [courbeRecettes(C, C.session.caissier, "caisse-courbe-accueil")]), {
      type: "recette",
    }),
    repliable(ctx, soldes(UI, C), { type: "solde" }),
    repliable(ctx, panneauCloture(UI, C, true), { type: "attente" }),
    repliable(ctx, sessionsDuJour(ctx, C), { type: "info" }),
  ];
}

/** The cashier's home page. */
export function construire(ctx: ContexteCaisse): HTMLElement {
  const { D, UI } = ctx;
  const C = jeuCaisse();
  const espace = D.espaces.find(({ id }) => id === "caisse");
  if (!espace) throw new Error("espace caisse absent du catalogue");
  const { session, fonds, encaissements, solde, attente, ecart } = indicateurs(C);
  const graphes = blocGraphes(C, UI);
  const accueil = UI.tableau("tb-caisse");
  accueil.id = "tableau-caisse";
  accueil.append(
    UI.heros({
      surtitre: `Caissier · ${dateJour(0)}`,
      titre: "Tableau de bord Caisse",
      niveau: "h2",
      texte: `${C.caisse} · données de démonstration.`,
      badges: [
        { texte: "Démonstration", accent: true },
        { texte: `Session ${C.session.etat.toLowerCase()}` },
      ],
    }),
    lectureSeule(),
    ...(graphes ? [graphes] : []),
    UI.sectionTitre("Session du jour", "caisse"),
    UI.kpis([session, fonds, encaissements, solde, attente, ecart]),
    UI.note("Indicateurs de démonstration : jeu local fictif de la caisse, aucun montant réel."),
    UI.sectionTitre("Détails", "liste"),
    ...details(ctx, C),
    UI.sectionTitre("Gestion de la caisse", "chevron"),
    UI.accesRapides(
      pages.map(({ id, libelle, icone: dessin, principal = false }) => ({
        libelle,
        icone: dessin,
        principal,
        lien: adressePage(id),
      })),
    ),
    UI.sectionTitre("Modules de l’espace", "liste"),
    UI.accesRapides(espace.modules.filter(({ id }) => id !== "encaissement").map(accesModule)),
  );
  return accueil;
}
