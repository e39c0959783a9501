import { francs } from "../../commun/argent.ts";
import { el } from "../../commun/elements.ts";
import { nommerJauge } from "../../commun/jauge.ts";
import type { ProgrammeFidelite } from "../../commun/serveur/fidelite.ts";

/** Bar that shows which thresholds `depense` has reached. null: the programme has none. */
export function paliers(programme: ProgrammeFidelite, depense: number): HTMLElement | null {
  const fin = programme.tranches.at(-1)?.seuil ?? 0;
  if (programme.methode !== "TRANCHES" || fin <= 0) return null;
  const part = (somme: number) => Math.min(100, (100 * somme) / fin);
  const bloc = el("div", "qf-echelle");
  const barre = el("div", "qf-barre");
  const remplie = el("span", "qf-barre-pleine");
  const avance = Math.round(part(depense));
  remplie.style.width = `${avance}%`;
  barre.append(remplie);
  nommerJauge(barre, "Dépenses vers le dernier palier", avance);
  const cases = el("div", "qf-paliers");
  for (const { seuil, bonus } of programme.tranches) {
    const atteint = depense >= seuil;
    const classe = atteint ? "atteint" : null;
    const repere = el("i", classe);
    repere.style.left = `${part(seuil)}%`;
    barre.append(repere);
    const palier = el(
      "span",
      classe,
      el("b", null, `${atteint ? "✓ " : ""}+${francs(bonus)}`),
      `dès ${francs(seuil)} dépensés`,
    );
    cases.append(palier);
  }
  bloc.append(barre, cases);
  return bloc;
}

/** Share of the spending that is given back as credit. null: the programme works by thresholds. */
export function taux(programme: ProgrammeFidelite): HTMLElement | null {
  if (programme.methode !== "UNIVERSELLE") return null;
  return el(
    "p",
    "qf-taux",
    el("b", null, `${programme.taux} %`),
    el("span", null, "de vos dépenses en crédit"),
  );
}

export const presents = <T>(elements: (T | null)[]): T[] =>
  elements.filter((element): element is T => element !== null);
