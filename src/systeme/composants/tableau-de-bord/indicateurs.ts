import { el, faits, phrase } from "../../../commun/elements.ts";
import type { CarteIndicateur } from "../../../commun/espaces/composants.ts";
import { INSECABLE } from "../../../commun/typographie.ts";
import { icone } from "../icones.ts";

const MARQUES: Partial<Record<string, string>> = { hausse: "▲ ", baisse: "▼ ", stable: "■ " };

/** Class that makes a value smaller: a word instead of a number, an amount with its unit, or more than six digits. */
function forme(valeur: string, unite?: string): string {
  const chiffres = valeur.match(/\d/g)?.length ?? 0;
  if (chiffres === 0) return " texte";
  return unite || chiffres > 6 ? " montant" : "";
}

export function kpi(carte: CarteIndicateur): HTMLElement {
  const valeur = String(carte.valeur);
  const carre = el(
    "div",
    carte.etat ? `tb-kpi ${carte.etat}` : "tb-kpi",
    el(
      "div",
      "tb-kpi-haut",
      el("span", "tb-kpi-libelle", ...phrase(carte.libelle)),
      carte.icone ? el("span", "tb-kpi-icone", icone(carte.icone, 18)) : null,
    ),
    el(
      "p",
      `tb-kpi-valeur${forme(valeur, carte.unite)}`,
      valeur,
      carte.unite ? el("span", "tb-kpi-unite", INSECABLE + carte.unite) : null,
    ),
    carte.sous ? el("p", "tb-kpi-sous", ...faits(carte.sous)) : null,
    evolution(carte.evolution),
  );
  carre.setAttribute("role", "group");
  carre.setAttribute("aria-label", `${carte.libelle} : ${valeur}${carte.unite ? ` ${carte.unite}` : ""}`);
  return carre;
}

function evolution(tendance: CarteIndicateur["evolution"]): HTMLElement | null {
  if (!tendance?.texte) return null;
  const { sens = "", texte } = tendance;
  return el("p", `tb-kpi-evolution ${sens || "stable"}`, (MARQUES[sens] ?? "") + texte);
}

export function kpis(cartes: CarteIndicateur[]): HTMLElement {
  return el("div", "tb-kpis", ...cartes.map(kpi));
}
