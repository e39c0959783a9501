import { el } from "../../../commun/elements.ts";
import type { Espace, Module } from "../../../commun/espaces/catalogue.ts";
import type { IdEspace } from "../../../commun/espaces/cles.ts";
import { espaceProfil } from "../cadre/acces.ts";
import { adresseModule, lireRoute } from "../cadre/adresses.ts";
import { changerProfil } from "../cadre/profil.ts";
import { iconeModule, pastille } from "../elements.ts";
import { espacesProposes, trouverEspace } from "../espaces.ts";
import { APP_CLIENT, etat } from "../etat.ts";
import { PAGE } from "../page.ts";
import { initialesProfil } from "./barres.ts";
import { entreeBouton, entreeLien, titreSection } from "./entrees.ts";
import { ouvrirChoixFond } from "./fonds.ts";
import { suiviEspace } from "./suivi.ts";

const NOMS_ACCUEIL: Partial<Record<IdEspace, string>> = {
  reception: "Tableau de bord Réception",
  caisse: "Tableau de bord Caisse",
};

function nomModule({ nom, type }: Module): HTMLElement {
  const texte = el("span", "tiroir-lien-texte", nom);
  if (type === "absent") texte.append(el("span", "tiroir-lien-note", "Non disponible dans QUORVEL"));
  return texte;
}

/** Menu entries for a workspace's modules. The reception has none: its dashboard leads to them. */
function modules({ id: espace, modules }: Espace, page: string | null): HTMLElement[] {
  if (espace === "reception") return [];
  const entrees = modules.map((module) => {
    const entree = entreeLien(nomModule(module), adresseModule(espace, module.id), iconeModule(module), {
      marque: ["data-module", module.id],
      actif: page === module.id,
    });
    if (module.type === "absent") entree.classList.add("indisponible");
    return entree;
  });
  return [titreSection("Modules"), ...entrees];
}

function blocProfil(espace: Espace): HTMLElement {
  return el(
    "div",
    "tiroir-profil",
    window.QUORVEL_A?.avatar(initialesProfil(), true) ?? pastille(espace),
    el(
      "div",
      "tiroir-profil-texte",
      el("span", "tiroir-profil-nom", espace.nom),
      el("span", "tiroir-profil-role", APP_CLIENT ? "Compte client" : "Profil de démonstration"),
    ),
  );
}

/** Last entries of every menu. */
function informations(apropos: boolean): HTMLElement[] {
  const propre = trouverEspace(espaceProfil());
  const entrees: HTMLElement[] = [titreSection("Informations")];
  if (!APP_CLIENT) {
    entrees.push(entreeLien("À propos de la démonstration", "#/apropos", "info", { actif: apropos }));
  }
  if (propre) {
    if (apropos)
      entrees.push(entreeLien(`Mon espace : ${propre.nom}`, `#/e/${propre.id}`, pastille(propre, true)));
    const changer = entreeBouton(
      APP_CLIENT ? "Se déconnecter" : "Changer de profil",
      "client",
      changerProfil,
    );
    changer.id = "changer-profil";
    entrees.push(changer);
  }
  const fond = entreeBouton("Fond d’écran", "image", ouvrirChoixFond);
  fond.id = "choisir-fond";
  return [...entrees, fond];
}

/** Fills the menu for a workspace, or for "apropos"; without `idEspace`, for the choice of a workspace. */
export function construireMenu(idEspace?: string | null): void {
  const espace = trouverEspace(idEspace);
  // No entry is highlighted when the current page belongs to another workspace.
  const [, ici, suite = ""] = lireRoute();
  const page = ici === idEspace ? suite : null;
  const apropos = idEspace === "apropos";
  const entrees: HTMLElement[] = [entreeLien("Accueil", "#/", "accueil", { actif: !idEspace })];
  if (espace) {
    const { id, nom } = espace;
    entrees.unshift(titreSection("Principal"));
    entrees.push(
      entreeLien(NOMS_ACCUEIL[id] ?? `Espace ${nom.toLowerCase()}`, `#/e/${id}`, "graphique", {
        marque: ["data-principal", id],
        actif: page === "",
      }),
      ...suiviEspace(espace, page),
      ...modules(espace, page),
    );
  } else if (!etat.profilActif) {
    entrees.push(
      titreSection("Espaces métier"),
      ...espacesProposes().map((propose) =>
        entreeLien(propose.nom, `#/e/${propose.id}`, pastille(propose, true)),
      ),
    );
  }
  entrees.push(...informations(apropos));
  if (espace) entrees.push(blocProfil(espace));
  PAGE.tiroirListe.replaceChildren(...entrees);
}
