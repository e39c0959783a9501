import { montant } from "../../../../commun/argent.ts";
import { bouton, el } from "../../../../commun/elements.ts";
import type { CarteIndicateur } from "../../../../commun/espaces/composants.ts";
import { compte, INSECABLE, milliers, pluriel, virgule } from "../../../../commun/typographie.ts";
import { sansChiffre } from "../elements.ts";
import type { PeriodeClient, SyntheseClient } from "../publie.ts";
import { PERIODES } from "../vocabulaire.ts";
import type { VueAccueil } from "../vue.ts";

function cartes(figures: SyntheseClient): CarteIndicateur[] {
  const { periode, terminees, annulees, tauxAnnulation, aVenir, dureeMoyenne, moyenneSejour } = figures;
  return [
    {
      libelle: "Réservations",
      valeur: figures.reservations,
      icone: "liste",
      etat: "info",
      sous: periode.libelle,
    },
    {
      libelle: "Séjours terminés",
      valeur: terminees,
      icone: "lit",
      etat: "succes",
      sous: periode.mois ? `${compte(terminees, "séjour")} en ${periode.mois} mois` : periode.libelle,
    },
    {
      libelle: "Annulées",
      valeur: annulees,
      icone: "absent",
      ...(annulees > 0 && { etat: "erreur" }),
      sous: tauxAnnulation === null ? "" : `Taux d’annulation : ${tauxAnnulation}${INSECABLE}%`,
    },
    {
      libelle: "Réservations à venir",
      valeur: aVenir.length,
      icone: "arrivee",
      etat: "accent",
      sous: [...new Set(aVenir.map(({ statut, autreStatut = statut.toLowerCase() }) => autreStatut))].join(
        " · ",
      ),
    },
    {
      libelle: "Nuits cumulées",
      valeur: figures.nuits,
      icone: "lit",
      sous:
        dureeMoyenne === null
          ? ""
          : `Durée moyenne : ${virgule(dureeMoyenne)} ${pluriel(dureeMoyenne, "nuit")}`,
    },
    {
      libelle: "Hôtels fréquentés",
      valeur: figures.hotelsFrequentes,
      icone: "reception",
      sous: "Séjours terminés",
    },
    {
      libelle: "Dépenses",
      valeur: milliers(figures.depenses),
      unite: "FCFA",
      icone: "billet",
      sous: moyenneSejour === null ? "" : `Moyenne : ${montant(moyenneSejour)} par séjour`,
    },
  ];
}

/** Cards of the traveller's figures, under three buttons that choose the period. */
export function activite(
  vue: VueAccueil,
  choisir: (periode: PeriodeClient) => void,
): { elements: HTMLElement[]; maj: () => void } {
  const { UI } = vue.ctx;
  const boutons = PERIODES.map((periode) => {
    const element = bouton(periode.court, "tb-filtre-bouton", () => choisir(periode));
    element.dataset.periode = periode.id;
    return element;
  });
  const filtre = el("div", "tb-filtre", ...boutons);
  filtre.setAttribute("role", "group");
  filtre.setAttribute("aria-label", "Période des indicateurs et des graphiques");
  const zone = el("div");
  return {
    elements: [UI.sectionTitre("Mon activité hôtelière", "graphique"), filtre, zone],
    maj: () => {
      for (const element of boutons) {
        const actif = element.dataset.periode === vue.periode.periode.id;
        element.classList.toggle("actif", actif);
        element.setAttribute("aria-pressed", String(actif));
      }
      const chiffrees = cartes(vue.periode);
      zone.replaceChildren(UI.kpis(vue.chiffree ? chiffrees : chiffrees.map(sansChiffre)));
    },
  };
}
