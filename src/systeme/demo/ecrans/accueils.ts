import { el, lien } from "../../../commun/elements.ts";
import { embleme } from "../../../commun/embleme.ts";
import type { Espace, Module } from "../../../commun/espaces/catalogue.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { compte } from "../../../commun/typographie.ts";
import { adresseModule } from "../cadre/adresses.ts";
import { etiquetteStatut, iconeModule, pastille } from "../elements.ts";
import { espacesProposes } from "../espaces.ts";
import { etat } from "../etat.ts";
import { essayer, essayerPage } from "./espaces/ecran.ts";
import { ecransDe } from "./espaces/table.ts";
import { ecranModule } from "./module.ts";

const estAbsent = ({ type }: Module): boolean => type === "absent";

function carteEspace(espace: Espace): HTMLElement {
  const { id, nom, description, modules } = espace;
  const disponibles = modules.filter((module) => !estAbsent(module)).length;
  const carte = lien(`#/e/${id}`, "carte-espace");
  carte.append(
    pastille(espace),
    el("span", "carte-espace-nom", nom),
    el("span", "carte-espace-desc", description),
    el("span", "carte-espace-compte", `${compte(disponibles, "module")} en démonstration`),
  );
  return carte;
}

/** Message left by the last redirection; it is shown once. */
function messageProfil(): HTMLElement | null {
  const { messageProfil: texte } = etat;
  if (!texte) return null;
  etat.messageProfil = null;
  const message = el("p", "profil-message", texte);
  message.id = "profil-message";
  message.setAttribute("role", "status");
  return message;
}

/** Home page of the demonstration: the choice of a workspace. */
export const ecranAccueil = (): HTMLElement =>
  el(
    "section",
    "ecran",
    el(
      "div",
      "heros",
      el("p", "heros-identite", embleme(44), el("span", "heros-marque", "QUORVEL")),
      el("h1", "heros-titre", "Choisissez votre espace"),
      el("p", "heros-texte", "Démonstration mobile : données fictives, aucune connexion au serveur."),
    ),
    messageProfil(),
    el("div", "grille", ...espacesProposes().map(carteEspace)),
  );

function carteModule({ id }: Espace, module: Module): HTMLElement {
  const carte = lien(
    adresseModule(id, module.id),
    estAbsent(module) ? "carte-module indisponible" : "carte-module",
  );
  carte.append(
    el("span", "carte-module-icone", icone(iconeModule(module), 20)),
    el(
      "span",
      "carte-module-texte",
      el("span", "carte-module-nom", module.nom),
      etiquetteStatut(!estAbsent(module)),
    ),
    icone("chevron", 18),
  );
  return carte;
}

const section = (titre: string, espace: Espace, modules: readonly Module[]): HTMLElement[] =>
  modules.length > 0
    ? [
        el("h2", "titre-section", `${titre} (${modules.length})`),
        el("div", "liste-modules", ...modules.map((module) => carteModule(espace, module))),
      ]
    : [];

function enteteEspace(espace: Espace): HTMLElement {
  const entete = el(
    "header",
    "entete-espace",
    pastille(espace),
    el("h1", "entete-titre", `Espace ${espace.nom.toLowerCase()}`),
    el("p", "entete-desc", espace.description),
  );
  entete.style.borderLeftColor = espace.couleur;
  return entete;
}

/**
 * Home page of a workspace: the page of one of its modules, or its own dashboard. If neither can be drawn, lists its
 * modules.
 */
export function ecranEspace(espace: Espace): HTMLElement {
  const { accueil, moduleAccueil } = ecransDe(espace.id);
  if (moduleAccueil?.pret()) {
    const { id: accueilli, panne } = moduleAccueil;
    const module = espace.modules.find(({ id }) => id === accueilli);
    const ecran = module && essayer({ panne, dessiner: () => ecranModule(espace, module) }, undefined);
    if (ecran) return ecran;
  }

  const entete = enteteEspace(espace);
  const tableau = essayerPage(accueil, espace);
  const ecran = el("section", "ecran", entete, tableau);
  if (tableau) {
    // The dashboard has a header of its own: this one stays for screen readers only.
    entete.classList.add("masque-visuel");
    return ecran;
  }
  ecran.append(
    ...section(
      "Disponibles en démonstration",
      espace,
      espace.modules.filter((module) => !estAbsent(module)),
    ),
    ...section("Non disponibles dans QUORVEL", espace, espace.modules.filter(estAbsent)),
  );
  return ecran;
}
