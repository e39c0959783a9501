import { el, phrase } from "../../../../../commun/elements.ts";
import type { LigneFiche } from "../../../../../commun/espaces/catalogue.ts";
import { badge, type Case, detail } from "../../../../../commun/espaces/elements.ts";
import type { Intervention } from "../../../demo-technicien/publie.ts";
import { ATTENTES } from "../../modele/actions.ts";
import { lignesDevis } from "../../modele/devis.ts";
import { lignesFin, lignesIntervention } from "../../modele/lignes.ts";
import { devisCourant, donnees, equipement, finCourante } from "../../modele/registre.ts";
import { VALIDEE } from "../../modele/statuts.ts";
import { lieuDe } from "../../modele/textes.ts";
import { themeDe } from "../../modele/themes.ts";
import { galerie } from "../briques.ts";
import type { ContexteEcran } from "../contexte.ts";
import { barreIntervention } from "./barre.ts";
import { image } from "./illustration.ts";
import { metasCarte, progression } from "./resume.ts";

const GROUPES: readonly (readonly [titre: string, libelles: readonly string[]])[] = [
  [
    "Identification",
    [
      "Référence",
      "Type",
      "Priorité",
      "Statut",
      "Étape",
      "Chambre",
      "Lieu",
      "Équipement",
      "Chambre hors service",
    ],
  ],
  ["Panne", ["Description de la panne", "Signalement d’origine", "Photos de la panne"]],
  [
    "Demande et validation",
    [
      "Demande",
      "Enregistrée par",
      "Modifiée",
      "Confirmation du gérant",
      "Validation de la demande",
      "Technicien",
    ],
  ],
  [
    "Devis et travaux",
    [
      "Devis",
      "Décisions sur le devis",
      "Début des travaux",
      "Motif de mise en attente",
      "Fin déclarée",
      "Décision du gérant sur la fin",
      "Rapport technique",
    ],
  ],
  ["Historique", ["Changements de statut"]],
];
const DEUX_PAR_LIGNE = [
  "Référence",
  "Type",
  "Priorité",
  "Statut",
  "Chambre",
  "Technicien",
  "Chambre hors service",
  "Rapport technique",
  "Début des travaux",
];

const groupe = (titre: string, cases: readonly Case[]): HTMLElement | null =>
  cases.length > 0 ? el("section", "technicien-detail", el("h3", null, titre), detail(cases)) : null;

const section = (titre: string, lignes: readonly LigneFiche[]): HTMLElement | null =>
  groupe(
    titre,
    lignes.flatMap(([libelle, valeur]): Case[] =>
      valeur ? [valeur.length > 24 ? [libelle, valeur, "large"] : [libelle, valeur]] : [],
    ),
  );

/** Opens the window of a repair: all its details, and what can be done with it. */
export function ficheIntervention(ctx: ContexteEcran, i: Intervention): void {
  const theme = themeDe(i.statut);
  const q = equipement(donnees(), i.equipement);
  const lignes = lignesIntervention(i);
  /** The rows that have these labels, in the labels' order. */
  const cases = (libelles: readonly string[]): Case[] =>
    libelles.flatMap((libelle): Case[] => {
      const valeur = lignes.find(([nom]) => nom === libelle)?.[1];
      if (!valeur) return [];
      return [DEUX_PAR_LIGNE.includes(libelle) ? [libelle, valeur] : [libelle, valeur, "large"]];
    });
  const nommees = GROUPES.flatMap(([, libelles]) => libelles);
  const autres = lignes.map(([libelle]) => libelle).filter((libelle) => !nommees.includes(libelle));
  const attendue = ATTENTES[i.statut];
  const devis = devisCourant(i);
  const fin = finCourante(i);
  const photos = galerie(
    `Photos de la panne de ${i.ref}`,
    i.demande.photos,
    (rang, nom) => `Photo ${rang} de la panne : ${nom}`,
  );
  const contenu = [
    el(
      "div",
      "technicien-tete",
      image(i),
      el(
        "div",
        null,
        theme ? badge(theme.onglet, theme.ton) : null,
        el("p", "technicien-statut", i.statut),
        el("p", "technicien-lieu", [lieuDe(i), q?.nom, i.type].filter(Boolean).join(" · ")),
      ),
    ),
    el("ul", "technicien-metas", ...metasCarte(i).map((meta) => el("li", null, ...phrase(meta)))),
    progression(i),
    attendue ? el("p", "technicien-attend", `En attente : ${attendue}`) : null,
    barreIntervention(ctx, i),
    ...GROUPES.flatMap(([titre, libelles]) => [
      groupe(titre, cases(libelles)),
      titre === "Panne" ? photos : null,
    ]),
    groupe("Autres informations", cases(autres)),
    section(
      "Devis",
      devis
        ? lignesDevis(i, devis)
        : [
            [
              "Devis",
              i.statut === VALIDEE
                ? "Non rédigé : « Devis » permet de le rédiger."
                : "Aucun devis à ce stade.",
            ],
          ],
    ),
    fin ? section("Déclaration de fin", lignesFin(i, fin)) : null,
    el(
      "p",
      "dialogue-note",
      "Démonstration locale : données fictives, décisions simulées sur cet appareil ; rien n’est transmis.",
    ),
  ];
  ctx.dialogue(
    `Dépannage ${i.ref}`,
    contenu.filter((noeud) => noeud !== null),
  );
}
