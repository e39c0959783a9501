import { bouton, el } from "../../../commun/elements.ts";
import { embleme } from "../../../commun/embleme.ts";
import { aller } from "../cadre/depart.ts";
import { etat } from "../etat.ts";
import { PAGE } from "../page.ts";

const SORTIE = 220;
const VERROU = "demarrage";

/** Shows the opening screen of the demonstration, over the choice of a workspace. */
export function ouvrirDemarrage(): void {
  const image = el("img", "demarrage-image");
  image.src = "images/coque/demarrage.jpg";
  image.alt = "";
  const titre = el("h1", "demarrage-titre", "L’excellence dans la gestion hôtelière");
  titre.id = "demarrage-titre";
  const entrer = bouton("Choisir mon espace", "demarrage-bouton principal", () => fermerDemarrage());
  entrer.id = "demarrage-entrer";
  const apropos = bouton("À propos de la démonstration", "demarrage-bouton secondaire", () =>
    fermerDemarrage(() => aller("#/apropos")),
  );
  apropos.id = "demarrage-apropos";
  const noeud = el(
    "div",
    "demarrage",
    image,
    el("div", "demarrage-marque", embleme(56, undefined, "marque"), el("p", "demarrage-sous", "Mobile")),
    el(
      "div",
      "demarrage-bas",
      titre,
      el("p", "demarrage-texte", "Démonstration : données fictives, aucune connexion au serveur."),
      entrer,
      apropos,
    ),
  );
  noeud.id = "demarrage";
  noeud.setAttribute("role", "dialog");
  noeud.setAttribute("aria-modal", "true");
  noeud.setAttribute("aria-labelledby", titre.id);

  // Listens ahead of all others (`true` below), so that Escape doesn't act on the page underneath.
  const clavier = (evenement: KeyboardEvent) => {
    if (evenement.key !== "Escape") return;
    evenement.preventDefault();
    evenement.stopImmediatePropagation();
    fermerDemarrage();
  };
  document.addEventListener("keydown", clavier, true);
  etat.demarrage = { noeud, clavier };
  document.body.append(noeud);
  window.QUORVEL_UI_COMPORTEMENTS?.verrouiller(VERROU);
  // Without its ring, the focus doesn't look like a choice already made.
  entrer.focus({ focusVisible: false });
}

function fermerDemarrage(suite?: () => void): void {
  if (!etat.demarrage) return;
  const { noeud, clavier } = etat.demarrage;
  etat.demarrage = null;
  document.removeEventListener("keydown", clavier, true);
  window.QUORVEL_UI_COMPORTEMENTS?.deverrouiller(VERROU);
  noeud.removeAttribute("aria-modal");
  noeud.classList.add("sortie");
  if (matchMedia("(prefers-reduced-motion: reduce)").matches) noeud.remove();
  else setTimeout(() => noeud.remove(), SORTIE);
  if (suite) suite();
  else PAGE.contenu.focus({ preventScroll: true });
}
