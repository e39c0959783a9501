import { borner } from "../../../../commun/bornes.ts";
import { bouton, el } from "../../../../commun/elements.ts";
import { saisieRecherche } from "../../../../commun/formulaires/champ.ts";
import { compte, pluriel, sansAccent } from "../../../../commun/typographie.ts";
import type { ResaChiffree } from "./carte.ts";

const PAR_PAGE = 5;

/** Search and page number, kept while another tab is shown. */
interface EtatTerminees {
  filtre: string;
  page: number;
}

const texte = ({ resa }: ResaChiffree): string =>
  sansAccent(
    [
      resa.ref,
      resa.hotelNom,
      `Chambre ${resa.numeroChambre ?? ""} ${resa.chambre}`,
      resa.arriveeLe,
      resa.departLe,
    ].join(" "),
  );

function champFiltre(filtre: string, filtrer: (filtre: string) => void): HTMLElement {
  const id = "client-terminees-filtre";
  const libelle = "Filtrer les réservations terminées";
  const indication = "Référence, hôtel, chambre, date…";
  const pastille = window.QUORVEL_A?.recherche({ id, libelle, indication, surSaisie: filtrer });
  const champ = pastille?.querySelector("input") ?? saisieRecherche(indication, filtrer);
  champ.value = filtre;
  if (pastille) {
    pastille.classList.add("tb-client-filtre");
    return pastille;
  }
  champ.className = "champ";
  champ.id = id;
  champ.setAttribute("aria-label", libelle);
  return champ;
}

/** Finished stays, five on a page, with a search field. */
export function terminees(
  resas: readonly ResaChiffree[],
  etat: EtatTerminees,
  lister: (resas: readonly ResaChiffree[]) => HTMLElement,
): HTMLElement[] {
  const nombre = el("p", "tb-client-filtre-compte");
  nombre.id = "client-terminees-compte";
  nombre.setAttribute("aria-live", "polite");
  const liste = el("div");
  const tourner = (id: string, signe: string, libelle: string, pas: number) => {
    const element = bouton(signe, "bouton secondaire", () => {
      etat.page += pas;
      afficher();
    });
    element.id = `client-terminees-${id}`;
    element.setAttribute("aria-label", libelle);
    return element;
  };
  const precedent = tourner("precedent", "‹ Précédent", "Page précédente", -1);
  const suivant = tourner("suivant", "Suivant ›", "Page suivante", 1);
  const position = el("span", "tb-client-pagination-texte");
  const barre = el("nav", "tb-client-pagination", precedent, position, suivant);
  barre.id = "client-terminees-pages";
  barre.setAttribute("aria-label", "Pages des réservations terminées");

  function afficher(): void {
    const filtre = etat.filtre.trim();
    const trouvees = resas.filter((resa) => texte(resa).includes(sansAccent(filtre)));
    const pages = Math.max(1, Math.ceil(trouvees.length / PAR_PAGE));
    etat.page = Math.min(Math.max(etat.page, 1), pages);
    nombre.textContent = filtre
      ? `${compte(trouvees.length, "réservation")} sur ${resas.length}`
      : `${compte(resas.length, "réservation")} ${pluriel(resas.length, "terminée")}`;
    const debut = (etat.page - 1) * PAR_PAGE;
    liste.replaceChildren(
      trouvees.length > 0
        ? lister(trouvees.slice(debut, debut + PAR_PAGE))
        : el("p", "aide-champ", `Aucune réservation terminée ne correspond à « ${filtre} ».`),
    );
    barre.hidden = pages === 1;
    position.textContent = `Page ${etat.page} sur ${pages}`;
    borner(precedent, suivant, etat.page === 1, etat.page === pages);
  }
  afficher();
  const filtre = champFiltre(etat.filtre, (saisi) => {
    etat.filtre = saisi;
    etat.page = 1;
    afficher();
  });
  return [filtre, nombre, liste, barre];
}
