import { dateJour } from "../../../commun/dates.ts";
import { bouton, el, faits, lien, phrase } from "../../../commun/elements.ts";
import type { Ton } from "../../../commun/espaces/catalogue.ts";
import type { EtatChambre } from "../../../commun/espaces/chambres.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import { icone, type NomIcone } from "../../../commun/icones-metier.ts";
import { insecables } from "../../../commun/typographie.ts";
import type { DepartChambre } from "../figures.ts";

/** A row of the manager's panels and windows; with an action it is a button. */
export function ligneG(
  titre: string,
  detail: string,
  etat = "",
  ton: Ton = "neutre",
  action?: () => void,
  lu?: string,
): HTMLElement {
  const element = action ? bouton("", "a-ligne", action) : el("div", "a-ligne");
  if (lu) element.ariaLabel = lu;
  const fin = el("span", "a-ligne-fin", etat ? badge(etat, ton) : null, action ? icone("chevron", 18) : null);
  element.append(
    el(
      "span",
      "a-ligne-texte",
      el("span", "a-ligne-titre", ...phrase(titre)),
      el("span", "a-ligne-detail", ...faits(insecables(detail))),
    ),
    ...(fin.hasChildNodes() ? [fin] : []),
  );
  return element;
}

const ETATS_CHAMBRE: Readonly<Record<EtatChambre, readonly [libelle: string, ton: Ton]>> = {
  occupee: ["Occupée", "actif"],
  disponible: ["Libre", "ok"],
  entretien: ["En entretien", "attente"],
  "hors-service": ["Hors service", "alerte"],
};

/** Tile of a room whose guest leaves on that day. */
export function ligneDepartG({ sejour, chambre }: DepartChambre, jour: number): HTMLElement {
  const { numero, type, etat } = chambre;
  const { client, categorie, aLiberer } = sejour;
  const [libelle, ton] = aLiberer ? (["À libérer", "alerte"] as const) : ETATS_CHAMBRE[etat];
  const element = el(
    "li",
    `tb-plan-tuile tb-plan-${etat}${aLiberer ? " liberer" : ""}`,
    el("b", "tb-plan-numero", numero),
    el("small", null, type),
    el("span", null, client),
    badge(libelle, ton),
  );
  element.dataset.chambre = numero;
  const date = dateJour(jour, false).toLowerCase();
  element.ariaLabel = `Chambre ${numero} (${type}), ${client}, ${categorie}, départ prévu le ${date}, ${libelle}`;
  return element;
}

export interface CarteGestion {
  id: string;
  libelle: string;
  icone: NomIcone;
  valeur: string;
  etat?: "avert" | "erreur" | undefined;
  sous: readonly string[];
  /** Address that the card leads to, or what a tap runs. */
  cible: string | (() => void);
}

/** Card with the main figures of a subject, such as the kitchen. A tap leads to its details. */
export function carteGestionG({
  id,
  libelle,
  icone: nom,
  valeur,
  etat,
  sous,
  cible,
}: CarteGestion): HTMLElement {
  const classe = ["tb-kpi", "tb-gerant-carte", etat].filter(Boolean).join(" ");
  const element = typeof cible === "string" ? lien(cible, classe) : bouton("", classe, cible);
  element.dataset.carte = id;
  element.append(
    el(
      "span",
      "tb-kpi-haut",
      el("span", "tb-kpi-libelle", libelle),
      el("span", "tb-kpi-icone", icone(nom, 18)),
    ),
    el("span", /\d/.test(valeur) ? "tb-kpi-valeur" : "tb-kpi-valeur texte", valeur),
    ...sous.filter(Boolean).map((ligne) => el("span", "tb-kpi-sous", ...faits(insecables(ligne)))),
  );
  return element;
}
