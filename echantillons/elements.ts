import { bouton, el } from "../src/commun/elements.ts";
import { embleme } from "../src/commun/embleme.ts";
import { dessinerIcone } from "../src/commun/icone.ts";
import * as traces from "../src/commun/traces.ts";

/** Sample page of the most common elements: buttons, fields, badges, icons. */
const zone = document.getElementById("app");

function groupe(titre: string, ...contenu: Node[]): HTMLElement {
  const section = el("section", "panneau");
  section.append(el("h2", null, titre), ...contenu);
  return section;
}

function rangee(classe: string, ...contenu: Node[]): HTMLElement {
  const bloc = el("div", classe);
  bloc.append(...contenu);
  return bloc;
}

const occupe = bouton("Envoi…", "demarrage-bouton principal");
occupe.disabled = true;
occupe.setAttribute("aria-busy", "true");
const eteint = bouton("Indisponible", "demarrage-bouton principal");
eteint.disabled = true;

const champ = el("input", "champ");
champ.placeholder = "Nom complet";
const faux = el("input", "champ");
faux.value = "07 07";
faux.setAttribute("aria-invalid", "true");

zone?.append(
  groupe("Emblème", rangee("qc-puces", embleme(56), embleme(56, undefined, "marque"))),
  groupe(
    "Boutons",
    bouton("Réserver", "demarrage-bouton principal"),
    bouton("Annuler", "demarrage-bouton secondaire"),
    occupe,
    eteint,
  ),
  groupe(
    "Champs",
    champ,
    faux,
    el("p", "qc-aide", "Au moins 8 caractères."),
    el("p", "ligne-erreur", "Numéro trop court."),
  ),
  groupe(
    "Choix",
    rangee(
      "qc-puces",
      bouton("Tous", "qc-puce actif"),
      bouton("Hôtel · 24", "qc-puce"),
      el("span", "qc-puce statique", "Wifi"),
    ),
    rangee("segments", bouton("Recherche", "actif"), bouton("Autour de moi")),
  ),
  groupe(
    "États",
    rangee(
      "qc-puces",
      ...["attente", "ok", "actif", "alerte", "neutre"].map((ton) => el("span", `badge ${ton}`, ton)),
    ),
    el("p", "qc-vide", "Aucun type de chambre publié pour le moment."),
    el("p", "qc-chargement", "Chargement…"),
  ),
  groupe(
    "Icônes",
    rangee(
      "qc-puces",
      ...Object.values(traces).map((trace) => dessinerIcone(trace, 24, { classe: "qc-ic" })),
    ),
  ),
);
