import { bouton, el } from "../../../../../commun/elements.ts";
import { qte } from "../../../../../commun/typographie.ts";
import type { LigneDemande } from "../../../demo-menage/publie.ts";

interface Panier {
  noeuds: readonly HTMLElement[];
  lignes: () => readonly LigneDemande[];
  remplir: (lignes: readonly LigneDemande[]) => void;
}

/** They stay, whatever page is shown meanwhile, until the request is made or each is taken out. */
let lignes: readonly LigneDemande[] = [];

/** What a request asks for so far; each line can be taken out. */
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
