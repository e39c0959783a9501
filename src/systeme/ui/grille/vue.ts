import { bouton, el } from "../../../commun/elements.ts";
import { compte } from "../../../commun/typographie.ts";
import { type ChambreGrille, etatTuile, parEtage } from "./chambres.ts";

export interface VueGrille {
  boite: HTMLElement;
  titre: HTMLElement;
  fermer: HTMLButtonElement;
  tuiles: HTMLButtonElement[];
}

function libelle(liste: HTMLSelectElement): string {
  const etiquette = liste.id && document.querySelector(`label[for="${CSS.escape(liste.id)}"]`);
  if (!etiquette) return "Chambre";
  return (etiquette.textContent ?? "").trim().replace(/\s*\(obligatoire\)$/, "");
}

function tuile({ option, numero, details }: ChambreGrille, choisie: boolean): HTMLButtonElement {
  const element = bouton("", `grille-ch-tuile ${etatTuile(details)}`);
  element.dataset.valeur = option.value;
  element.disabled = option.disabled;
  element.setAttribute("aria-pressed", String(choisie));
  element.setAttribute("aria-label", option.text.trim() + (choisie ? " (choisie)" : ""));
  element.append(
    el("span", "grille-ch-num", numero),
    ...details.map((detail, rang) => el("span", rang === 0 ? "grille-ch-info" : "grille-ch-detail", detail)),
  );
  return element;
}

/** One button for each floor, which shows that floor alone; "Tous" shows them all. */
function filtres(etages: string[], sections: HTMLElement[]): HTMLElement {
  const boutons = ["", ...etages].map((etage) => {
    const filtre = bouton(etage ? `Étage ${etage}` : "Tous", "grille-ch-filtre", () => {
      for (const autre of boutons) autre.setAttribute("aria-pressed", String(autre === filtre));
      for (const section of sections) section.hidden = etage !== "" && section.dataset.etage !== etage;
    });
    filtre.dataset.etage = etage;
    filtre.setAttribute("aria-pressed", String(etage === ""));
    return filtre;
  });
  const groupe = el("div", "grille-ch-filtres", ...boutons);
  groupe.setAttribute("role", "group");
  groupe.setAttribute("aria-label", "Filtrer par étage");
  return groupe;
}

export function dessinerGrille(liste: HTMLSelectElement, chambres: ChambreGrille[]): VueGrille {
  const etages = parEtage(chambres);
  const plusieurs = etages.length > 1;
  const tuiles: HTMLButtonElement[] = [];
  const sections = etages.map(([etage, rangee]) => {
    const lignes = rangee.map((chambre) => tuile(chambre, chambre.option.value === liste.value));
    tuiles.push(...lignes);
    const section = el(
      "section",
      "grille-ch-etage",
      plusieurs ? el("h3", "grille-ch-etage-titre", `Étage ${etage}`) : null,
      el("ul", "grille-ch-liste", ...lignes.map((ligne) => el("li", null, ligne))),
    );
    section.dataset.etage = etage;
    return section;
  });

  const titre = el("h2", "grille-ch-titre", "Choisir une chambre");
  titre.id = "grille-ch-titre";
  const fermer = bouton("×", "grille-ch-fermer");
  fermer.setAttribute("aria-label", "Fermer sans choisir");
  const boite = el(
    "div",
    "grille-ch-boite feuille-bas",
    el(
      "div",
      "grille-ch-tete",
      el(
        "div",
        "grille-ch-titres",
        titre,
        el("p", "grille-ch-sous", `${libelle(liste)} · ${compte(chambres.length, "chambre")}`),
      ),
      fermer,
    ),
    plusieurs
      ? filtres(
          etages.map(([etage]) => etage),
          sections,
        )
      : null,
    el("div", "grille-ch-corps", ...sections),
  );
  return { boite, titre, fermer, tuiles };
}
