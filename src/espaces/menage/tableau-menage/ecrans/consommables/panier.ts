import { bouton, el } from "../../../../../commun/elements.ts";
import { qte } from "../../../../../commun/typographie.ts";
import type { LigneDemande } from "../../../demo-menage/publie.ts";

interface Panier {
  noeuds: readonly HTMLElement[];
  lignes: () => readonly LigneDemande[];
  remplir: (lignes: readonly LigneDemande[]) => void;
}

/** Articles of the request being prepared. They are kept when another page is opened. */
let lignes: readonly LigneDemande[] = [];

/** List of the articles in the request, each with a button that removes it. */
export function panierDemande(surRetrait: () => void): Panier {
  const titre = el("p", "tb-caisse-legende-titre");
  const liste = el("ul", "menage-panier");
  const ecrire = (ligne: LigneDemande) => {
    const { nom, quantite, unite } = ligne;
    const retirer = bouton("Retirer", "etapes-modifier", () => {
      remplir(lignes.filter((autre) => autre !== ligne));
      surRetrait();
    });
    retirer.ariaLabel = `Retirer ${nom} de la demande`;
    return el("li", null, el("span", null, el("b", null, nom), ` ${qte(quantite, unite)}`), retirer);
  };
  const remplir = (nouvelles: readonly LigneDemande[]) => {
    lignes = nouvelles;
    titre.textContent =
      lignes.length > 0
        ? `Articles de la demande (${lignes.length})`
        : "Aucun article dans la demande pour le moment.";
    liste.replaceChildren(...lignes.map(ecrire));
  };
  remplir(lignes);
  return { noeuds: [titre, liste], lignes: () => lignes, remplir };
}
