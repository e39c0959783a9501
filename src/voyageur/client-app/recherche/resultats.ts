import { blocErreur } from "../../../commun/bloc-erreur.ts";
import { bouton, el, faits, photo } from "../../../commun/elements.ts";
import { ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import { enAttente } from "../../../commun/remplir.ts";
import { lirePage, type ResumeEtablissement } from "../../../commun/serveur/etablissement.ts";
import { enPanne, raisonEchec } from "../../../commun/serveur/reponse.ts";
import { focaliserSuite } from "../../../commun/suite.ts";
import { compte, joindre } from "../../../commun/typographie.ts";
import { estCopie, vivant } from "../../../commun/vivant.ts";
import { appeler } from "../api.ts";
import { cartesListe } from "../catalogue/carte.ts";
import { chargerTypes } from "../catalogue/types.ts";
import { E } from "../etat.ts";
import { quandMontre, vieAnnuler } from "../vie/rafraichissement.ts";
import { type Criteres, R } from "./criteres.ts";
import { proposerCommunes } from "./destination.ts";
import { type EtatRecherche, RECHERCHE } from "./etat.ts";
import { clientsTexte, datesTexte, routeRecherche, typeTexte } from "./textes.ts";

/** Results of the pages loaded so far, in the server's order. */
interface Liste {
  resultats: ResumeEtablissement[];
  total: number;
  page: number;
}

function tete(criteres: Criteres, total: number): HTMLElement {
  const type = el("span", null, typeTexte(criteres));
  const autres = [datesTexte(criteres), ...clientsTexte(criteres).split(" · ")];
  const parties = [type, ...autres.map((texte) => el("span", null, texte))];
  const derniere = parties.pop();
  // Each part keeps the " ·" after it, so that no line begins with one.
  const suivies = parties.flatMap((partie) => [el("span", null, partie, " ·"), " "]);
  const ligne = el("p", "qc-resultats-criteres", ...suivies, derniere);
  if (criteres.type && !E.types) {
    // The type's code is shown until the server has sent its name.
    void chargerTypes().then(() => {
      const montre = vivant(type);
      if (montre) montre.textContent = typeTexte(criteres);
    });
  }
  const titre = joindre(compte(total, "établissement"), criteres.destination);
  return el("header", null, el("h2", "qc-resultats-titre", ...faits(titre)), ligne);
}

function aucun(): HTMLElement {
  const texte = "Aucun établissement ne correspond à cette recherche. Élargissez la destination ou le type.";
  return el("div", "etat-ecran", photo("images/etats/recherche.svg"), el("p", null, texte));
}

/** Draws the list. Cards already shown stay as they are, and new ones come after them. */
function montrer(zone: HTMLElement, criteres: Criteres, liste: Liste, erreur?: string): void {
  const { resultats, total } = liste;
  if (resultats.length === 0) {
    zone.replaceChildren(tete(criteres, total), aucun());
    return;
  }
  const grille = zone.querySelector("#qc-liste-etablissements") ?? el("div", "qc-grille");
  grille.id = "qc-liste-etablissements";
  grille.setAttribute("data-passager", "");
  const deja = grille.children.length;
  const nouvelles = cartesListe(zone, resultats.slice(deja), deja);
  grille.append(...nouvelles);
  zone.replaceChildren(tete(criteres, total), grille);
  if (erreur) zone.append(ligneErreur(erreur));
  if (resultats.length < total) {
    const suite = bouton("Afficher plus d’établissements", "demarrage-bouton secondaire", () => {
      suite.disabled = true;
      void chercher(zone, false);
    });
    zone.append(suite);
  }
  if (criteres.arrivee) {
    const note = "Les disponibilités aux dates choisies sont confirmées au moment de la réservation.";
    zone.append(el("p", "qc-note", note));
  }
  if (deja) focaliserSuite(nouvelles[0] ?? zone.querySelector("button.demarrage-bouton"));
}

/** Keeps the list that is now on the screen, and proposes its communes as destinations. */
function retenir(zone: HTMLElement, liste: Liste): void {
  E.resultats = liste.resultats;
  E.total = liste.total;
  E.page = liste.page;
  const communes = new Set([...E.communes, ...liste.resultats.map(({ commune }) => commune).filter(Boolean)]);
  if (communes.size === E.communes.length) return;
  E.communes = Array.from(communes);
  const proposees = vivant(zone)?.closest(".qc-page")?.querySelector("datalist");
  if (proposees) proposerCommunes(proposees);
}

/** Asks for pages of the search and draws them after the results of `avant`. */
async function demander(
  zone: HTMLElement,
  etat: EtatRecherche,
  pages: number[],
  avant: ResumeEtablissement[],
): Promise<void> {
  const { tour, criteres } = etat;
  const appels = pages.map((page) => appeler("GET", routeRecherche(criteres, page)));
  const reponses = await Promise.all(appels.map((appel) => appel.catch(() => null)));

  const montree = vivant(zone);
  if (!montree || etat.tour !== tour || etat.affichage !== "resultats") return;
  // Cancels the refresh under way: its hidden copy was drawn without these results.
  if (!estCopie(montree)) vieAnnuler();

  const manquee = reponses.find((reponse) => !reponse?.success);
  if (manquee === undefined) {
    const lues = reponses.map((reponse) => lirePage(reponse?.data));
    const liste = {
      resultats: [...avant, ...lues.flatMap(({ etablissements }) => etablissements)],
      total: lues[lues.length - 1]?.total ?? 0,
      page: pages[pages.length - 1] ?? 1,
    };
    montrer(montree, criteres, liste);
    // Screen readers read out this line, which follows the zone.
    montree.nextElementSibling?.replaceChildren(compte(liste.total, "établissement"));
    quandMontre(montree, () => retenir(montree, liste));
    return;
  }
  const raison = raisonEchec(manquee, { indisponible: "Catalogue indisponible." });
  // If the server fails, the results already shown stay, with the button that asks for more.
  if (avant.length && enPanne(manquee)) montrer(montree, criteres, E, raison);
  else
    montree.replaceChildren(blocErreur(raison, enPanne(manquee) ? () => chercher(montree, true) : undefined));
}

/**
 * Asks for one page of results and draws it: the first page of a new search (`nouvelle`), or the next page. When a
 * refresh draws its hidden copy of the screen, asks again for every page already shown.
 */
export async function chercher(zone: HTMLElement, nouvelle: boolean): Promise<void> {
  const montree = vivant(zone);
  if (!montree) return;
  const etat = RECHERCHE.de(montree);
  if (nouvelle) montree.replaceChildren(enAttente("Recherche des établissements…"));
  if (estCopie(montree)) {
    const pages = Array.from({ length: E.page }, (_, rang) => rang + 1);
    return demander(montree, etat, pages, []);
  }
  etat.tour++;
  if (!nouvelle) return demander(montree, etat, [E.page + 1], E.resultats);
  etat.criteres = { ...R };
  E.page = 1;
  E.resultats = [];
  return demander(montree, etat, [1], []);
}
