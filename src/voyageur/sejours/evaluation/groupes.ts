import { bouton, el } from "../../../commun/elements.ts";
import { blocEnvoi } from "../../../commun/formulaires/bloc-envoi.ts";
import { texte } from "../../../commun/lecture.ts";
import type { CategorieEvaluation, EvaluationSejour } from "../../../commun/serveur/dossier-reservation.ts";
import { pluriel } from "../../../commun/typographie.ts";
import { accorder, type Notation } from "../detail/travail.ts";
import { chiffre, moyennes, type Notes, satisfaction } from "./moyennes.ts";
import { majSynthese } from "./synthese.ts";

const VALEURS = [1, 2, 3, 4, 5];

function remplirTete(tete: Element, categorie: CategorieEvaluation, notes: Notes): void {
  const groupe = moyennes(notes, [categorie]).groupes.get(categorie.code);
  if (!groupe) return;
  const { libelle, niveau } = satisfaction(groupe.moyenne);
  const [court = ""] = libelle.split(" · ");
  const titres = el(
    "span",
    "qs-groupe-titres",
    el("b", null, categorie.libelle),
    el(
      "small",
      null,
      `${groupe.notes} / ${groupe.criteres} ${pluriel(groupe.notes, "noté")}${groupe.moyenne === null ? "" : ` · ${court}`}`,
    ),
  );
  const valeur = groupe.moyenne === null ? "—" : `★ ${chiffre(groupe.moyenne)}`;
  tete.replaceChildren(titres, el("em", `qs-niveau ${niveau}`, valeur), el("i", "chevron", "›"));
}

function allumer(rangee: Element, note: number): void {
  Array.from(rangee.querySelectorAll("button")).forEach((etoile, rang) => {
    etoile.classList.toggle("allumee", rang < note);
    etoile.setAttribute("aria-pressed", String(rang + 1 === note));
  });
}

/** Redraws only what new stars change: the scroll position and the open groups stay. */
function accorderCritere(categorie: CategorieEvaluation, cle: string, notes: Notes): void {
  accorder((zone) => {
    for (const panneau of zone.querySelectorAll<HTMLElement>(".qs-groupe")) {
      if (panneau.dataset.code !== categorie.code) continue;
      const tete = panneau.querySelector(".qs-groupe-tete");
      if (tete) remplirTete(tete, categorie, notes);
      for (const rangee of panneau.querySelectorAll<HTMLElement>(".qs-critere")) {
        if (rangee.dataset.code === cle) allumer(rangee, notes.get(cle) ?? 0);
      }
    }
    majSynthese(zone);
  });
}

function critere(
  categorie: CategorieEvaluation,
  { cle, libelle }: CategorieEvaluation["criteres"][number],
  { echelle }: EvaluationSejour,
  notes: Map<string, number>,
): HTMLElement {
  const rangee = el("div", "qs-critere");
  rangee.dataset.code = cle;
  const choix = el("div");
  for (const valeur of VALEURS) {
    const etoile = bouton("★", null, () => {
      if (notes.get(cle) === valeur) notes.delete(cle);
      else notes.set(cle, valeur);
      accorderCritere(categorie, cle, notes);
    });
    etoile.title = texte(echelle[valeur]) || String(valeur);
    etoile.setAttribute("aria-label", `${libelle} : ${valeur} sur 5`);
    choix.append(etoile);
  }
  rangee.append(el("span", null, libelle), choix);
  allumer(rangee, notes.get(cle) ?? 0);
  return rangee;
}

function critereLu(libelle: string, note: number): HTMLElement {
  const rangee = el("div", "qs-critere lu");
  const etoiles = el("b", null, "★".repeat(note) + "☆".repeat(5 - note));
  etoiles.setAttribute("role", "img");
  etoiles.setAttribute("aria-label", `${note} sur 5`);
  rangee.append(el("span", null, libelle), etoiles);
  return rangee;
}

const valable = (note: number | undefined): note is number => note !== undefined && VALEURS.includes(note);

function panneau(
  categorie: CategorieEvaluation,
  rangees: HTMLElement[],
  notes: Notes,
  ouvertDAbord: boolean,
  ouverts: Map<string, boolean>,
): HTMLElement {
  const { code } = categorie;
  const bloc = el("div", "qs-groupe");
  bloc.dataset.code = code;
  const ouvrir = (panneauVu: HTMLElement, ouvert: boolean) => {
    panneauVu.querySelector(".qs-groupe-tete")?.setAttribute("aria-expanded", String(ouvert));
    const corps = panneauVu.querySelector<HTMLElement>(".qs-groupe-corps");
    if (corps) corps.hidden = !ouvert;
  };
  const estOuvert = () => ouverts.get(code) ?? ouvertDAbord;
  const tete = bouton("", "qs-groupe-tete", () => {
    const ouvert = !estOuvert();
    ouverts.set(code, ouvert);
    accorder((zone) => {
      for (const autre of zone.querySelectorAll<HTMLElement>(".qs-groupe")) {
        if (autre.dataset.code === code) ouvrir(autre, ouvert);
      }
    });
  });
  remplirTete(tete, categorie, notes);
  const corps = el("div", "qs-groupe-corps", blocEnvoi(...rangees));
  bloc.append(tete, corps);
  ouvrir(bloc, estOuvert());
  return bloc;
}

/** The criteria to rate, in groups that open and close. */
export function groupesNotes(evaluation: EvaluationSejour, { notes, ouverts }: Notation): HTMLElement {
  return el(
    "div",
    "qs-groupes",
    ...evaluation.categories.map((categorie, rang) => {
      const rangees = categorie.criteres.map((element) => critere(categorie, element, evaluation, notes));
      return panneau(categorie, rangees, notes, rang === 0, ouverts);
    }),
  );
}

/** `groupesNotes` for a rating already sent: only the criteria that have stars, read-only. */
export function groupesLus(evaluation: EvaluationSejour, notes: Notes, { ouverts }: Notation): HTMLElement {
  const bloc = el("div", "qs-groupes");
  for (const categorie of evaluation.categories) {
    const rangees = categorie.criteres.flatMap(({ cle, libelle }) => {
      const note = notes.get(cle);
      return valable(note) ? [critereLu(libelle, note)] : [];
    });
    if (rangees.length > 0) bloc.append(panneau(categorie, rangees, notes, false, ouverts));
  }
  return bloc;
}
