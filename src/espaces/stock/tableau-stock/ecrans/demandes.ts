import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import type { ActionFiche } from "../../../../commun/espaces/contexte.ts";
import { compte, joindre, qte } from "../../../../commun/typographie.ts";
import type { ArticleRecherche } from "../../../cuisine/tableau-cuisine/ecrans/liste.ts";
import type { DemandeConsommables } from "../../../menage/demo-menage/publie.ts";
import type { DemandeStock, DonneesStock } from "../../demo-stock/publie.ts";
import { article } from "../modele/articles.ts";
import { demandee, reliquat, suivie } from "../modele/demandes.ts";
import { auteur, lignesDemande } from "../modele/fiches.ts";
import { articlesMenage, lignesMenage, nomsMenage } from "../modele/menage.ts";
import { TON_TRANSFERT } from "../modele/vocabulaire.ts";
import { presentation } from "./jeu.ts";

function secondaires(demande: DemandeStock, articles: string): string[] {
  const { origine, destination, heure } = demande;
  const trajet = `${origine} → ${destination}`;
  if (!suivie(demande)) {
    return [
      joindre(trajet, compte(demandee(demande), "unité")),
      articles,
      `Créée à ${heure}${demande.alerte ? " depuis une alerte" : ""}`,
    ];
  }
  return [
    joindre(trajet, `demandé ${demandee(demande)}`, `reçu ${demande.recu}`, `reliquat ${reliquat(demande)}`),
    articles,
    joindre(`Par ${auteur(demande)}`, demande.service, `${demande.date} à ${heure}`),
  ];
}

function lignesTransfert(S: DonneesStock, demande: DemandeStock): LigneFiche[] {
  const { ref, type, origine, destination, heure, lignes } = demande;
  return [
    ["Demande", ref],
    ["Type", type],
    ["Origine", origine],
    ["Destination", destination],
    ["État", demande.etat],
    ["Heure", heure],
    ...lignes.map(([refArticle, quantite]): LigneFiche => {
      const { nom = refArticle, unite = "" } = article(S, refArticle) ?? {};
      return [nom, qte(quantite, unite)];
    }),
  ];
}

/** Row of a transfer or of a supply request. */
export function itemDemande(
  S: DonneesStock,
  demande: DemandeStock,
  actions: readonly ActionFiche[],
): ArticleRecherche {
  const { ref, type, origine, destination, lignes } = demande;
  const image = article(S, lignes[0]?.[0] ?? "")?.image;
  const articles = lignes
    .map(([refArticle, quantite]) => `${article(S, refArticle)?.nom} ×${quantite}`)
    .join(", ");
  return {
    texte: [ref, type, origine, destination, demande.etat, articles, suivie(demande) ? demande.par : ""].join(
      " ",
    ),
    o: {
      titre: joindre(ref, type),
      ...(image && { image }),
      icone: "T",
      etat: demande.etat,
      ton: TON_TRANSFERT[demande.etat],
      cle: ref,
      secondaires: secondaires(demande, articles),
      actions,
      detail: () =>
        presentation().fiche(
          image,
          suivie(demande) ? lignesDemande(S, demande) : lignesTransfert(S, demande),
        ),
    },
  };
}

/** All the details of a request of the cleaning workspace, with its history. */
export function lignesDemandeMenage(demande: DemandeConsommables): LigneFiche[] {
  const { ref, statut, par, date, heure } = demande;
  const evenements = (window.QUORVEL_MENAGE?.historique ?? []).filter(({ element }) => element === ref);
  return [
    ["Demande", ref],
    ["Origine", "Entretien (demande de consommables)"],
    [
      "Articles (consommables de l’entretien)",
      lignesMenage(demande)
        .map(({ nom, article: refArticle }) => (refArticle ? `${nom} (${refArticle})` : nom))
        .join(", "),
    ],
    ["Quantité", articlesMenage(demande)],
    ["Statut", statut],
    ["Demandée par", `${par} (agent d’entretien)`],
    ["Service", "Ménage"],
    ["Créée le", `${date} à ${heure}`],
    ...evenements.map(
      (un, rang): LigneFiche => [
        `Historique ${rang + 1}`,
        joindre(`${un.date} ${un.heure}`, un.action, un.resultat, un.par),
      ],
    ),
    [
      "Traitement",
      "Lecture seule : aucune correspondance validée entre consommables de l’entretien et articles du stock (aucune conversion d’unités).",
    ],
  ];
}

export const itemMenage = (demande: DemandeConsommables): ArticleRecherche => {
  const { ref, statut, par, date, heure } = demande;
  return {
    texte: [ref, nomsMenage(demande), statut, "ménage entretien", par].join(" "),
    o: {
      titre: joindre(ref, "Consommables (entretien)"),
      icone: "M",
      etat: statut,
      ton: "attente",
      cle: ref,
      secondaires: [
        joindre("Entretien", articlesMenage(demande)),
        joindre(`Par ${par} (agent d’entretien)`, "service Ménage", `${date} à ${heure}`),
        "Lecture seule : aucune correspondance validée avec le stock",
      ],
      detail: () => presentation().fiche(null, lignesDemandeMenage(demande)),
    },
  };
};
