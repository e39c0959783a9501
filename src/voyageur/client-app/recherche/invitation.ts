import { el } from "../../../commun/elements.ts";
import { vivant } from "../../../commun/vivant.ts";
import { demanderFiltres, grilleVilles } from "../catalogue/villes.ts";
import { icone } from "../icones.ts";
import { R } from "./criteres.ts";

const TEXTES = {
  attente: {
    titre: "Terminez votre recherche",
    texte:
      "Les établissements s’afficheront dès que vous aurez lancé la recherche (dernière étape ou « Rechercher maintenant »).",
  },
  debut: {
    titre: "Commencez votre recherche",
    texte:
      "Tapez une ville, un quartier ou le nom d’un hôtel, ou choisissez une destination : les résultats s’affichent au fur et à mesure, les mieux notés en premier.",
  },
};

/**
 * Shows what to do next, in place of results. If no search has begun, proposes destinations: a tap on one launches the
 * search through `relancer`.
 */
export function inviter(zone: HTMLElement, relancer: () => void, etat?: "attente"): void {
  const { titre, texte } = TEXTES[etat ?? "debut"];
  const invitation = el(
    "div",
    "qc-invite",
    el(
      "div",
      "qc-invite-tete",
      el("span", "tuile-losange", icone("loupe", 28)),
      el("div", null, el("b", null, titre), el("p", null, texte)),
    ),
  );
  zone.replaceChildren(invitation);
  if (etat) return;
  void demanderFiltres().then((filtres) => {
    if (!filtres?.villes.length) return;
    const grille = grilleVilles(filtres.villes, (valeur) => {
      const ville = el("button");
      ville.type = "button";
      ville.addEventListener("click", () => {
        R.destination = valeur;
        relancer();
      });
      return ville;
    });
    vivant(invitation)?.append(grille);
  });
}
