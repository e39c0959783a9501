import { el, lien } from "../src/commun/elements.ts";
import { icone } from "../src/commun/icones-metier.ts";
import { UI } from "./outils/planche.ts";

/** The home of a workspace, put together as the engine does: whatever their order here, the work comes before the figures. */
const tableau = UI.tableau();
const principale = UI.heros({
  surtitre: "Réceptionniste · Lundi 21 décembre 2026",
  titre: "Tableau de bord Réception",
  niveau: "h2",
  texte: "Démonstration — données fictives.",
  badges: [{ texte: "Démonstration", accent: true }, { texte: "48 chambres" }],
});
principale.classList.add("a-principale");
const image = el("img");
image.src = "images/espaces/reception.svg";
image.alt = "";
principale.prepend(el("div", "a-carte-image a-principale-image", image));

const acces = UI.accesRapides([
  { libelle: "Nouvelle réservation", lien: "#/e/reception/nouvelle", icone: "formulaire", principal: true },
  { libelle: "Liste des réservations", lien: "#/e/reception/reservations", icone: "arrivee" },
  { libelle: "Occupations en cours", lien: "#/e/reception/occupations", icone: "depart" },
  { libelle: "Fiches clients", lien: "#/e/reception/clients", icone: "client" },
  { libelle: "Encaissement complémentaire", icone: "caisse", indisponible: true },
  { libelle: "Scanner un QR code", lien: "#/e/reception/scan", icone: "loupe" },
]);
acces.classList.add("a-raccourcis");

const module = (nom: string, nomIcone: string, disponible: boolean) => {
  const carte = lien("#/e/admin", disponible ? "carte-module" : "carte-module indisponible");
  carte.append(
    el("span", "carte-module-icone", icone(nomIcone, 20)),
    el(
      "span",
      "carte-module-texte",
      el("span", "carte-module-nom", nom),
      disponible
        ? el("span", "statut demo", "Démonstration")
        : el("span", "statut indispo", "Non disponible dans QUORVEL"),
    ),
    icone("chevron", 18),
  );
  return carte;
};

tableau.append(
  UI.sectionTitre("Aujourd’hui", "graphique"),
  UI.kpis([
    {
      libelle: "Arrivées du jour",
      valeur: 6,
      sous: "5 enregistrées · 1 attendue",
      icone: "arrivee",
      etat: "succes",
    },
    {
      libelle: "Départs du jour",
      valeur: 4,
      sous: "3 enregistrés · 1 à traiter",
      icone: "depart",
      etat: "avert",
    },
    {
      libelle: "Taux d’occupation",
      valeur: "50 %",
      sous: "24 chambres occupées sur 48",
      icone: "lit",
      etat: "info",
    },
    { libelle: "Disponibles", valeur: 18, sous: "5 en entretien", icone: "lit", etat: "accent" },
  ]),
  UI.panneau({ titre: "Occupation des chambres", icone: "lit", note: "48 chambres" }, [
    UI.anneau(
      [
        { libelle: "Occupées", valeur: 24 },
        { libelle: "Libres", valeur: 18, serie: 2 },
        { libelle: "En nettoyage", valeur: 5, serie: 1 },
        { libelle: "Hors service", valeur: 1, serie: 3 },
      ],
      { valeurCentre: "50 %", libelleCentre: "occupation" },
    ),
  ]),
  UI.note("Valeurs fictives de démonstration."),
  el(
    "div",
    null,
    module("Comptes utilisateurs", "liste", true),
    module("Checklist de nettoyage", "absent", false),
  ),
  el(
    "div",
    "etat-vide",
    el("span", "etat-vide-icone", icone("liste", 26)),
    el("span", "etat-vide-titre", "Aucun résultat"),
    "Aucun élément ne correspond à cette recherche.",
  ),
  acces,
  principale,
);
const ecran = el("section", "ecran a-accueil", tableau);
ecran.style.setProperty("--espace", "#1f7a5a");
document.getElementById("app")?.append(ecran);
