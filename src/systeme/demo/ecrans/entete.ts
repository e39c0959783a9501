import { el, lien } from "../../../commun/elements.ts";
import type { Espace } from "../../../commun/espaces/catalogue.ts";
import { etiquetteStatut, pastille } from "../elements.ts";

interface Entete {
  espace: Espace;
  titre: string;
  /** Kind of page, such as "Liste", shown under the title. */
  type: string;
  disponible?: boolean;
}

/** Header of a page inside a workspace, with a link back to the workspace's home page. */
export function enteteModule({ espace, titre, type, disponible = true }: Entete): HTMLElement {
  const fil = lien(`#/e/${espace.id}`, "fil");
  fil.append(pastille(espace, true), `Espace ${espace.nom.toLowerCase()}`);
  return el(
    "header",
    "entete-module",
    fil,
    el("h1", "entete-titre", titre),
    el("p", "entete-meta", etiquetteStatut(disponible), disponible ? el("span", "type-ecran", type) : null),
  );
}

/**
 * Hides the header, except for screen readers: the top bar shows the same title. Only "Non disponible dans QUORVEL"
 * stays in sight.
 */
export function compacterEntete(entete: HTMLElement, indisponible: boolean): void {
  entete.classList.add("entete-compacte");
  const caches = [".entete-titre", ".fil", ".type-ecran", ...(indisponible ? [] : [".statut"])];
  for (const element of entete.querySelectorAll<HTMLElement>(caches.join())) {
    element.classList.add("masque-visuel");
  }
  entete.querySelector(".fil")?.setAttribute("tabindex", "-1");
}

/** Message shown in place of what couldn't be drawn. */
export const contenuIndisponible = (explication: string): HTMLElement =>
  el(
    "div",
    "etat-vide indisponible",
    el("p", "etat-vide-titre", "Contenu indisponible"),
    el("p", null, explication),
  );
