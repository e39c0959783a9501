import { el } from "../../../commun/elements.ts";
import { parmi } from "../../../commun/lecture.ts";
import type { TypeEtablissement } from "../../../commun/serveur/etablissement.ts";
import { vivant } from "../../../commun/vivant.ts";
import { chargerTypes } from "../catalogue/types.ts";
import { E } from "../etat.ts";
import { champ } from "./champ.ts";
import { memoriserRecherche, NOTES, R, TRIS } from "./criteres.ts";
import { remplirPuces } from "./puces.ts";

const TOUS = { valeur: "", texte: "Tous" };

const TEXTES_TRI = {
  note: "Trier : meilleure note",
  prix: "Trier : prix croissant",
  nom: "Trier : nom",
};

function remplirTypes(groupe: HTMLElement, types: TypeEtablissement[]): void {
  const offerts = types.filter(({ nombre }) => nombre > 0);
  const choix = offerts.map(({ code, libelle, nombre }) => ({
    valeur: code,
    texte: `${libelle} · ${nombre}`,
  }));
  remplirPuces(groupe, [TOUS, ...choix], R.type, (valeur) => {
    R.type = valeur;
  });
}

export function champTypes(): HTMLElement {
  const groupe = el("div", "qc-puces");
  groupe.id = "qc-types";
  groupe.setAttribute("aria-label", "Type d’établissement");
  remplirTypes(groupe, E.types ?? []);
  if (!E.types) {
    void chargerTypes().then((types) => {
      const montre = vivant(groupe);
      if (montre) remplirTypes(montre, types);
    });
  }
  return champ("qc-champ-types", "lit", el("span", null, "Type d’établissement"), groupe);
}

/** Choice of the lowest rating and of the order. `changer` runs after each change. */
export function champAffiner(changer: () => void): HTMLElement {
  const notes = el("div", "qc-puces");
  notes.setAttribute("aria-label", "Note minimale");
  const choix = NOTES.map((valeur) => ({
    valeur,
    texte: valeur ? `${valeur.replace(".", ",")}+ ★` : "Toutes notes",
  }));
  remplirPuces(notes, choix, R.noteMin ?? "", (valeur) => {
    R.noteMin = valeur;
    memoriserRecherche();
    changer();
  });

  const tri = el("select", "qc-tri");
  tri.setAttribute("aria-label", "Ordre des résultats");
  for (const code of TRIS) {
    const option = el("option", null, TEXTES_TRI[code]);
    option.value = code;
    tri.append(option);
  }
  tri.value = R.tri ?? "note";
  tri.addEventListener("change", () => {
    R.tri = parmi(tri.value, TRIS, "note");
    memoriserRecherche();
    changer();
  });
  return champ("qc-champ-affiner", "cible", el("span", null, "Affiner"), notes, tri);
}
