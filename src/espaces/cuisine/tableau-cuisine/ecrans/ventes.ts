import { montant } from "../../../../commun/argent.ts";
import { estJour, jourDecale, jourIso } from "../../../../commun/dates.ts";
import { el } from "../../../../commun/elements.ts";
import type { ContexteCuisine } from "../../../../commun/espaces/contexte.ts";
import { alerteErreur } from "../../../../commun/formulaires/champ.ts";
import { milliers, pluriel } from "../../../../commun/typographie.ts";
import { historique } from "../modele/historique.ts";
import { type VentePlat, type VentesCuisine, ventesIntervalle } from "../modele/ventes.ts";
import { fiche } from "./articles.ts";
import { champDate } from "./champs.ts";
import { composants, jeuCuisine, page } from "./jeu.ts";
import { type ArticleRecherche, listeAvecRecherche } from "./liste.ts";
import { type Intervalle, memoire } from "./memoire.ts";

function erreurDates({ du, au }: Intervalle, premier: string, jour: string): string | null {
  if (!estJour(du) || !estJour(au)) return "Saisissez une date de début et une date de fin.";
  if ([du, au].some((date) => date < premier || date > jour)) {
    return `Choisissez des dates entre le ${premier} et aujourd’hui (${jour}).`;
  }
  return du > au ? "La date de début doit précéder ou égaler la date de fin." : null;
}

const periode = ({ depuis, jusqua }: VentesCuisine): string =>
  depuis === jusqua ? `Le ${depuis}` : `Du ${depuis} au ${jusqua}`;

function item({ plat, quantite, montant: somme, marge }: VentePlat, quand: string): ArticleRecherche {
  const { id, nom, image, prix, cout, rupture } = plat;
  return {
    texte: nom,
    o: {
      titre: nom,
      image,
      principal: `${milliers(quantite)} ${pluriel(quantite, "vendu")}`,
      secondaires: [`Montant : ${montant(somme)}`, `Marge : ${montant(marge)}`],
      ...(rupture && { etat: "Rupture aujourd’hui", ton: "alerte" }),
      cle: id,
      detail: () =>
        fiche(
          image,
          [
            ["Plat", nom],
            ["Période", quand],
            ["Portions vendues", milliers(quantite)],
            ["Prix de vente", montant(prix)],
            ["Montant des ventes", montant(somme)],
            ["Coût de revient", montant(quantite * cout)],
            ["Marge", montant(marge)],
          ],
          `Illustration : ${nom}`,
        ),
    },
  };
}

function resume(ventes: VentesCuisine, quand: string): HTMLElement {
  const { quantite, montant: somme, marge, jours } = ventes;
  return composants().kpis([
    {
      libelle: "Portions vendues",
      valeur: milliers(quantite),
      icone: "cuisine",
      etat: "info",
      sous: quand,
    },
    {
      libelle: "Montant des ventes (FCFA)",
      valeur: milliers(somme),
      icone: "billet",
      etat: "succes",
      sous: quand,
    },
    {
      libelle: "Marge (FCFA)",
      valeur: milliers(marge),
      icone: "graphique",
      etat: "accent",
      sous: "Ventes − coût de revient",
    },
    { libelle: "Jours couverts", valeur: milliers(jours), icone: "calendrier", sous: quand },
  ]);
}

/** The page of the sales: what was sold of each dish between two dates. */
export function construireVentes(ctx: ContexteCuisine): HTMLElement {
  const C = jeuCuisine();
  const jour = jourIso(jourDecale(0));
  const premier = historique(C)[0]?.date ?? jour;
  const choisi = memoire.intervalle ?? { du: jour, au: jour };
  const bornes = { min: premier, max: jour };

  const du = champDate({ id: "cui-ventes-du", libelle: "Date de début", valeur: choisi.du, ...bornes }, () =>
    choisir(),
  );
  const au = champDate({ id: "cui-ventes-au", libelle: "Date de fin", valeur: choisi.au, ...bornes }, () =>
    choisir(),
  );
  const erreur = alerteErreur("cui-ventes-dates-erreur", du.controle, au.controle);
  const chiffres = el("div");
  chiffres.id = "cui-ventes-resume";
  const liste = el("div");

  const montrer = (intervalle: Intervalle) => {
    const ventes = ventesIntervalle(C, intervalle.du, intervalle.au);
    const quand = periode(ventes);
    chiffres.replaceChildren(resume(ventes, quand));
    liste.replaceChildren(
      listeAvecRecherche(
        ctx,
        "cui-ventes-liste",
        ventes.lignes.map((ligne) => item(ligne, quand)),
        "article",
        "Ventes de démonstration : aujourd’hui = commandes du jour ; jours précédents générés (données fictives).",
      ),
    );
  };

  const choisir = () => {
    const intervalle = { du: du.controle.value, au: au.controle.value };
    const message = erreurDates(intervalle, premier, jour);
    erreur.signaler(message);
    if (message) return;
    memoire.intervalle = intervalle;
    montrer(intervalle);
  };

  montrer(choisi);
  return page(
    "cui-ventes",
    el("div", "tb-caisse-filtres", du.groupe, au.groupe, erreur.ligne),
    chiffres,
    liste,
  );
}
