import type { Activite, PointAttention } from "../../../../commun/espaces/composants.ts";
import { LIBELLES_CUISINE } from "../../../../commun/espaces/cuisine.ts";
import { insecables } from "../../../../commun/typographie.ts";
import type { AlerteTableau, SectionTableau } from "../../../../donnees/demo-tableaux/publie.ts";
import { elementSource, moduleSource, ticketSource } from "./sources.ts";

export const ANCRE_LISTE = "liste-module";
export const ANCRE_FILE = "file-commandes";

interface Point extends Required<Pick<PointAttention, "titre" | "texte" | "origine" | "lien">> {
  meta: string;
}

function lirePoint(alerte: AlerteTableau): Point {
  const { espace, module } = moduleSource(alerte.source);
  const origine = `${espace.nom} › ${module.nom}`;
  const lien = `#/e/${espace.id}/${module.id}`;
  if ("commande" in alerte) {
    const { ref, plats, etat } = ticketSource(alerte.source, alerte.commande);
    const texte = `${plats.join(", ")} · ${LIBELLES_CUISINE[etat]}`;
    return { titre: ref, texte, origine, lien, meta: module.nom };
  }
  const { titre, sous, etat } = elementSource(alerte.source, alerte.element);
  return {
    titre,
    texte: `${insecables(sous)} · ${etat}`,
    origine: alerte.origine ?? origine,
    lien: alerte.lien ?? lien,
    meta: `${module.nom} · ${etat}`,
  };
}

const apparence = ({ etat, icone }: AlerteTableau) => ({ etat, ...(icone && { icone }) });

/**
 * Identifier of the list to which an alert scrolls, if this list is on the same dashboard. undefined: the alert leads
 * to another page.
 */
function ancre(source: string, sections: readonly SectionTableau[]): string | undefined {
  let trouvee: string | undefined;
  for (const section of sections) {
    if (section.type === "listeModule" && section.source === source) trouvee = ANCRE_LISTE;
    if (section.type === "fileCuisine" && section.source === source) trouvee = ANCRE_FILE;
  }
  return trouvee;
}

export function pointAttention(alerte: AlerteTableau, sections: readonly SectionTableau[]): PointAttention {
  const { meta: _, ...point } = lirePoint(alerte);
  const surPlace = ancre(alerte.source, sections);
  return { ...point, ...apparence(alerte), ...(surPlace && { ancre: surPlace }) };
}

export function activite(alerte: AlerteTableau): Activite {
  const { titre, meta } = lirePoint(alerte);
  return { texte: titre, meta, ...apparence(alerte) };
}
