import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { NON_DISPONIBLE } from "../../../../../commun/textes.ts";
import { compte, joindre, pluriel } from "../../../../../commun/typographie.ts";
import { type RapportCaisse, rapports } from "../../modele/rapports.ts";
import type { PageCaisse } from "../../modele/vocabulaire.ts";
import { annonce, bandeau, enFcfaOuRien, racine } from "../kit/elements.ts";
import { barreFiltres, filtresEnFenetre } from "../kit/filtres.ts";
import { jeuCaisse } from "../kit/jeu.ts";
import { repliable } from "../kit/repliable.ts";
import {
  choixJournees,
  choixMoyens,
  choixServices,
  choixSessions,
  choixStatuts,
  moyenChoisi,
  statutChoisi,
} from "../paiements/choix.ts";
import { panneauxRapport } from "./panneaux.ts";

function phraseRapport({ nb, total, nbReconnus, horsRecettes }: RapportCaisse): string {
  const reconnues = total === null ? NON_DISPONIBLE : `${enFcfaOuRien(total)} (${nbReconnus})`;
  return joindre(
    `${compte(nb, "opération")} ${pluriel(nb, "sélectionnée")}`,
    `recettes reconnues (démo) : ${reconnues}`,
    `hors recettes : ${horsRecettes.length}`,
  );
}

const carte = ({ nb, total, nbReconnus, horsRecettes }: RapportCaisse): HTMLElement[] => [
  el(
    "p",
    "tb-caisse-rap-indic-l1",
    el("span", "tb-caisse-rap-indic-lib", "Recettes reconnues"),
    el("span", "tb-caisse-rap-indic-val", enFcfaOuRien(total)),
  ),
  el(
    "p",
    "tb-caisse-rap-indic-sous",
    joindre(
      compte(nb, "opération"),
      nbReconnus === null ? NON_DISPONIBLE : compte(nbReconnus, "reconnue"),
      `${horsRecettes.length} hors recettes`,
    ),
  ),
];

/** Reports page: the filtered payments, summed by day, session, service and means of payment. */
export function construireRapports(ctx: ContexteGestionCaisse, page: PageCaisse): HTMLElement {
  const C = jeuCaisse();
  const filtres = barreFiltres(
    "caisse-rap-filtres",
    "caisse-rap",
    {
      journee: { libelle: "Période", options: choixJournees(C) },
      session: { libelle: "Session", options: choixSessions(C) },
      statut: { libelle: "Statut", options: choixStatuts(C) },
      service: { libelle: "Service", options: choixServices(C) },
      mode: { libelle: "Moyen de paiement", options: choixMoyens(C) },
    },
    () => montrer(),
  );
  const { valeur } = filtres;
  const { zone, maj } = filtresEnFenetre(ctx, filtres, {
    id: "caisse-rap",
    titre: "Filtrer les rapports",
    resume: () => filtres.resume() || "Toutes les opérations",
  });
  const resume = annonce("tb-caisse-resume masque-visuel", "caisse-rap-resume");
  const indicateurs = el("div", "tb-caisse-rap-indicateurs");
  indicateurs.id = "caisse-rap-indicateurs";
  indicateurs.ariaHidden = "true";
  const panneaux = el("div", "tb-caisse-rapports");
  panneaux.id = "caisse-rap-zone";

  const montrer = () => {
    maj();
    const rapport = rapports(C, {
      journee: valeur("journee"),
      session: valeur("session"),
      statut: statutChoisi(C, valeur("statut")),
      service: valeur("service"),
      mode: moyenChoisi(C, valeur("mode")),
    });
    resume.textContent = phraseRapport(rapport);
    indicateurs.replaceChildren(...carte(rapport));
    // Panels that were open stay open when they are drawn again.
    const ouverts = new Set(Array.from(panneaux.querySelectorAll(":scope > .ouvert"), ({ id }) => id));
    panneaux.replaceChildren(
      ...panneauxRapport(ctx.UI, C, rapport).map((panneau) =>
        repliable(ctx, panneau, { ouvert: ouverts.has(panneau.id) }),
      ),
    );
  };
  montrer();
  const limite = el(
    "p",
    "tb-caisse-formule",
    "Impression et export : aucun mécanisme local d’impression ou d’export n’existe dans l’application ; fonction non disponible en démonstration.",
  );
  limite.id = "caisse-rap-limite";
  const transmettre = bouton("Transmettre le rapport à QUORVEL", "bouton secondaire", () =>
    ctx.confirmer("Transmettre le rapport de caisse à QUORVEL"),
  );
  transmettre.id = "caisse-rap-transmettre";
  return racine(
    ctx.UI,
    page,
    bandeau("Rapports de démonstration : données fictives et locales, ce n’est pas une comptabilité réelle."),
    zone,
    resume,
    indicateurs,
    panneaux,
    limite,
    transmettre,
  );
}
