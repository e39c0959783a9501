import { montant, somme } from "../../../commun/argent.ts";
import { compteLie, joindre, pluriel } from "../../../commun/typographie.ts";
import { aDecider, type DonneesGerant, decisionsDepannage } from "../figures.ts";
import type { CarteGestion } from "./lignes.ts";

/** Shown in place of a figure whose data are missing. */
const INCONNU = "Non calculable";

function finances({ caisse, creances }: DonneesGerant): CarteGestion {
  const encaisse = caisse?.encaisse ?? null;
  const dus = creances.flatMap(({ montant }) => montant ?? []);
  const total = somme(dus, (montant) => montant);
  return {
    id: "finances",
    libelle: "Finances",
    icone: "billet",
    valeur: encaisse === null ? INCONNU : montant(encaisse),
    sous: [
      "Encaissements confirmés du jour (caisse)",
      dus.length === creances.length
        ? `Créances clients : ${joindre(montant(total), compteLie(creances.length, "dossier"))}`
        : "Créances : montant non lisible",
      "Recette et dépenses : non calculables (aucun modèle)",
    ],
    cible: "#/e/gerant/finances",
  };
}

function caisses({ caisse }: DonneesGerant): CarteGestion {
  const commun = { id: "caisses", libelle: "Caisses", icone: "caisse", cible: "#/e/caisse/session" } as const;
  if (!caisse) return { ...commun, valeur: INCONNU, sous: [] };
  const { session, valides, attente, enAttente } = caisse;
  const enSuspens = enAttente === null ? "" : ` (${montant(enAttente)})`;
  return {
    ...commun,
    valeur: `Session ${session.toLowerCase()}`,
    etat: attente.length > 0 ? "avert" : undefined,
    sous: [
      compteLie(valides.length, "encaissement confirmé", "encaissements confirmés"),
      attente.length > 0
        ? `${compteLie(attente.length, "opération")} en attente${enSuspens}`
        : "Aucune opération en attente",
    ],
  };
}

function cuisine({ cuisine: figures }: DonneesGerant): CarteGestion {
  const commun = { id: "cuisine", libelle: "Cuisine", icone: "cuisine", cible: "#/e/cuisine/kds" } as const;
  if (!figures) return { ...commun, valeur: INCONNU, sous: [] };
  const { ruptures, attente } = figures;
  return {
    ...commun,
    valeur: compteLie(ruptures.length, "rupture"),
    etat: ruptures.length > 0 ? "erreur" : undefined,
    sous: [ruptures.map(({ nom }) => nom).join(", "), `${compteLie(attente, "commande")} en attente`],
  };
}

function stocks({ stock }: DonneesGerant): CarteGestion {
  const commun = { id: "stocks", libelle: "Stocks", icone: "stock", cible: "#/e/stock/tableau" } as const;
  if (!stock) return { ...commun, valeur: INCONNU, sous: [] };
  const { critique, rupture, articles } = stock;
  return {
    ...commun,
    valeur: compteLie(critique, "article critique", "articles critiques"),
    etat: critique + rupture > 0 ? "avert" : undefined,
    sous: [`${compteLie(rupture, "article")} en rupture`, `${compteLie(articles, "article")} suivis`],
  };
}

function entretien({ reception, menage }: DonneesGerant): CarteGestion {
  const { "À nettoyer": aNettoyer = 0, "En cours": enCours = 0, Terminée: terminees = 0 } = menage ?? {};
  return {
    id: "entretien",
    libelle: "Entretien",
    icone: "menage",
    valeur: `${compteLie(reception.parEtat.entretien, "chambre")} en entretien`,
    sous: [
      menage
        ? `Tâches de l’agent : ${aNettoyer} à nettoyer · ${enCours} en cours · ${terminees} ${pluriel(terminees, "terminée")}`
        : "Tâches de l’agent : non calculables",
    ],
    cible: "#/e/menage/chambres",
  };
}

function depannages({ sections, depannage }: DonneesGerant): CarteGestion {
  const commun = { id: "depannages", libelle: "Dépannages", icone: "technicien" } as const;
  const interventions = () => {
    location.hash = "#/e/technicien/interventions";
  };
  if (!sections) return { ...commun, valeur: INCONNU, sous: [], cible: interventions };
  const decisions = decisionsDepannage(sections);
  const nombre = aDecider(sections);
  const premiere = decisions.find((section) => section.nombre > 0);
  return {
    ...commun,
    valeur: `${compteLie(nombre, "décision")} en attente`,
    etat: nombre > 0 ? "avert" : undefined,
    sous: [
      joindre(...decisions.map((section) => `${section.titre.split(" ")[0]} : ${section.nombre}`)),
      depannage ? compteLie(depannage.ouvertes, "dépannage ouvert", "dépannages ouverts") : "",
    ],
    cible: () => (premiere ? premiere.ouvrir() : interventions()),
  };
}

export const cartesGestion = (donnees: DonneesGerant): CarteGestion[] =>
  [finances, caisses, cuisine, stocks, entretien, depannages].map((carte) => carte(donnees));
