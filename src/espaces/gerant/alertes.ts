import { montant } from "../../commun/argent.ts";
import { dateJour } from "../../commun/dates.ts";
import { bouton, el, lien, phrase } from "../../commun/elements.ts";
import type { PointAttention } from "../../commun/espaces/composants.ts";
import { icone } from "../../commun/icones-metier.ts";
import { compteLie, pluriel, qte } from "../../commun/typographie.ts";
import { boiteDialogue, noteDialogue, ouvrir } from "../../systeme/demo/fenetres/dialogue.ts";
import { ficheCompacte } from "../../systeme/demo/fenetres/fiche.ts";
import type { DonneesClient } from "../client/demo-client/publie.ts";
import { aDecider, type DonneesGerant } from "./figures.ts";

const GRAVITES = { erreur: "Critique", avert: "À surveiller", info: "Information" };

const alertesStock = ({ alertesStock: articles = [] }: DonneesGerant): PointAttention[] => {
  const etat = window.QUORVEL_TABLEAU_STOCK?.etat;
  const dansEtat = (voulu: string) => articles.filter((article) => etat?.(article) === voulu);
  const critiques = dansEtat("Critique");
  const commun = { icone: "stock", lien: "#/e/stock/articles", origine: "Stock" } as const;
  const ruptures = dansEtat("Rupture").map(
    ({ nom, stock, unite, seuil }): PointAttention => ({
      titre: `Rupture de stock · ${nom}`,
      texte: `${qte(stock, unite)} (seuil ${seuil})`,
      etat: "erreur",
      ...commun,
    }),
  );
  if (critiques.length === 0) return ruptures;
  return [
    ...ruptures,
    {
      titre: `${compteLie(critiques.length, "article")} en stock critique`,
      texte: critiques.map(({ nom }) => nom).join(", "),
      etat: "avert",
      ...commun,
    },
  ];
};

function alerteCaisse({ caisse }: DonneesGerant): PointAttention[] {
  const nombre = caisse?.attente.length ?? 0;
  if (!caisse || nombre === 0) return [];
  return [
    {
      titre: `${compteLie(nombre, "opération")} de caisse en attente`,
      texte: caisse.enAttente === null ? "" : `${montant(caisse.enAttente)} à confirmer`,
      etat: "avert",
      icone: "caisse",
      lien: "#/e/caisse/session",
      origine: "Caisse",
    },
  ];
}

function alerteReclamations(client: DonneesClient | undefined): PointAttention[] {
  const nombre = client?.reclamations?.filter(({ statut }) => statut === "Nouvelle").length ?? 0;
  if (nombre === 0) return [];
  return [
    {
      titre: `${compteLie(nombre, "réclamation")} ${pluriel(nombre, "client")} à traiter`,
      texte: "Menu › Réclamations clients",
      etat: "avert",
      icone: "client",
      origine: "Clients",
    },
  ];
}

/** Everything that needs the manager's attention, workspace by workspace. */
export function alertesOperationnelles(
  donnees: DonneesGerant,
  client: DonneesClient | undefined,
): PointAttention[] {
  const { reception, creances, cuisine, sections } = donnees;
  const decisions = sections ? aDecider(sections) : 0;
  return [
    ...reception.departsATraiter.map(
      ({ chambre, client: nom, depart }): PointAttention => ({
        titre: `Chambre ${chambre} à libérer`,
        texte: `${nom} · départ prévu le ${dateJour(depart, false).toLowerCase()}, dépassé`,
        etat: "avert",
        icone: "depart",
        lien: "#/e/reception/suivi-prioritaires",
        origine: "Réception",
      }),
    ),
    ...creances
      .filter(({ etat }) => etat === "Impayé")
      .map(
        ({ titre, montant: du }): PointAttention => ({
          titre: `Créance impayée · ${titre}`,
          texte: du === null ? "" : `Reste à payer : ${montant(du)}`,
          etat: "erreur",
          icone: "billet",
          lien: "#/e/caisse/creances",
          origine: "Caisse",
        }),
      ),
    ...alerteCaisse(donnees),
    ...(cuisine?.ruptures ?? []).map(
      ({ nom }): PointAttention => ({
        titre: `Rupture en cuisine · ${nom}`,
        etat: "erreur",
        icone: "cuisine",
        lien: "#/e/cuisine/ruptures",
        origine: "Cuisine",
      }),
    ),
    ...alertesStock(donnees),
    ...(decisions > 0
      ? [
          {
            titre: `${compteLie(decisions, "décision")} de dépannage en attente`,
            texte: "Menu › Dépannages",
            etat: "avert",
            icone: "technicien",
            origine: "Dépannages",
          } as const,
        ]
      : []),
    ...alerteReclamations(client),
  ];
}

/** Opens the details of an alert, with a link to the page that deals with it, if there is one. */
function ficheAlerteG({
  titre,
  texte = "",
  etat = "info",
  origine = "",
  lien: adresse,
}: PointAttention): void {
  const fiche = ficheCompacte([
    ["Alerte", titre],
    ["Détail", texte],
    ["Gravité", GRAVITES[etat]],
    ["Origine", origine],
  ]);
  const suite = adresse ? lien(adresse, "bouton", "Ouvrir la page concernée") : null;
  if (suite) suite.id = "gerant-alerte-ouvrir";
  const note = adresse
    ? "La page s’ouvre en consultation depuis l’espace Gérant (lecture seule)."
    : "Données de démonstration, calculées ; aucune opération n’est effectuée.";
  const corps = [fiche, suite, noteDialogue(note)];
  const boite = boiteDialogue(
    "consultation",
    "Alerte",
    corps.filter((noeud) => noeud !== null),
    [{ texte: "Fermer", classe: adresse ? "bouton secondaire" : "bouton" }],
  );
  boite.id = "gerant-fiche-alerte";
  ouvrir(boite);
}

function alerteCompacte(alerte: PointAttention): HTMLElement {
  const { titre, etat = "info", origine, icone: nom = "alerte" } = alerte;
  const element = bouton("", `tb-alerte-compacte ${etat}`, () => ficheAlerteG(alerte));
  element.title = titre;
  element.ariaHasPopup = "dialog";
  element.ariaLabel = `${titre}${origine ? ` — ${origine}` : ""}. Voir le détail`;
  element.append(
    icone(nom, 18),
    el("span", null, el("b", null, ...phrase(titre)), el("small", null, origine)),
    icone("chevron", 18),
  );
  return el("li", null, element);
}

export const alertesG = (alertes: readonly PointAttention[]): HTMLElement =>
  alertes.length > 0
    ? el("ul", "tb-gerant-alertes-compactes", ...alertes.map(alerteCompacte))
    : el("p", "tb-vide", "Aucun point d’attention.");
