import { montant } from "../../../../commun/argent.ts";
import { borner } from "../../../../commun/bornes.ts";
import { dateLongue, estJour, jourDecale, joursEntre, minuit } from "../../../../commun/dates.ts";
import { bouton, el, phrase } from "../../../../commun/elements.ts";
import type { ContexteCuisine } from "../../../../commun/espaces/contexte.ts";
import { badge, noteEcran } from "../../../../commun/espaces/elements.ts";
import { tableDonnees } from "../../../../commun/espaces/table-donnees.ts";
import { joindre, milliers } from "../../../../commun/typographie.ts";
import type { Plat } from "../../demo-cuisine/publie.ts";
import { historique } from "../modele/historique.ts";
import { type BilanJournal, type JournalCuisine, journalJour, type LigneJournal } from "../modele/journal.ts";
import { fiche } from "./articles.ts";
import { champDate } from "./champs.ts";
import { composants, jeuCuisine, page } from "./jeu.ts";
import { memoire } from "./memoire.ts";

function resume(total: BilanJournal): HTMLElement {
  const equilibre = total.debut + total.ravit - total.vendu === total.fin;
  return composants().kpis([
    {
      libelle: "Stock en début de journée",
      valeur: milliers(total.debut),
      icone: "stock",
      sous: montant(total.debutMontant),
    },
    {
      libelle: "Vendu",
      valeur: milliers(total.vendu),
      icone: "billet",
      etat: "succes",
      sous: montant(total.venduMontant),
    },
    {
      libelle: "Ravitaillé",
      valeur: milliers(total.ravit),
      icone: "stock",
      etat: "info",
      sous: montant(total.ravitMontant),
    },
    {
      libelle: "Marge (FCFA)",
      valeur: milliers(total.marge),
      icone: "graphique",
      etat: "accent",
      sous: "Ventes − coût des portions vendues",
    },
    {
      libelle: "Stock en fin de période",
      valeur: milliers(total.fin),
      icone: "stock",
      sous: montant(total.finMontant),
    },
    {
      libelle: "Contrôle",
      valeur: equilibre ? "Équilibré" : "Écart",
      icone: "indicateurs",
      etat: equilibre ? "succes" : "erreur",
      sous: "Début + ravitaillé − vendu = fin",
    },
  ]);
}

/** A dish's picture and name. Its badge "Rupture" is about today: other days' journals don't show it. */
function nomPlat({ nom, image, rupture }: Plat, aujourdhui: boolean): HTMLElement {
  const dessin = el("img");
  dessin.alt = "";
  dessin.width = dessin.height = 28;
  dessin.src = image;
  return el(
    "span",
    "cui-plat",
    dessin,
    el("span", null, el("span", null, nom), rupture && aujourdhui ? badge("Rupture", "alerte") : null),
  );
}

const lignesFiche = (ligne: LigneJournal, date: string) => {
  const { plat, marge } = ligne;
  const valoriser = (portions: number, valeur: number) => joindre(milliers(portions), montant(valeur));
  return [
    ["Plat", plat.nom],
    ["Jour", date],
    ["Stock en début de journée", valoriser(ligne.debut, ligne.debutMontant)],
    ["Quantité vendue", valoriser(ligne.vendu, ligne.venduMontant)],
    ["Quantité ravitaillée", valoriser(ligne.ravit, ligne.ravitMontant)],
    ["Marge", montant(marge)],
    ["Stock en fin de période", valoriser(ligne.fin, ligne.finMontant)],
    ["Prix de vente / coût de revient", `${montant(plat.prix)} / ${montant(plat.cout)}`],
  ] as const;
};

function tableau({ lignes, date, offset }: JournalCuisine, ctx: ContexteCuisine): HTMLElement {
  const element = tableDonnees({
    id: "cui-journal-tableau",
    libelle: "Journal de vente par plat",
    lignes,
    colonnes: {
      Plat: ({ plat }) => nomPlat(plat, offset === 0),
      Début: ({ debut }) => milliers(debut),
      "Valeur début": ({ debutMontant }) => montant(debutMontant),
      Vendu: ({ vendu }) => milliers(vendu),
      "Montant vendu": ({ venduMontant }) => montant(venduMontant),
      Ravitaillé: ({ ravit }) => milliers(ravit),
      "Montant ravitaillé": ({ ravitMontant }) => montant(ravitMontant),
      Marge: ({ marge }) => montant(marge),
      Fin: ({ fin }) => milliers(fin),
      "Valeur en fin": ({ finMontant }) => montant(finMontant),
    },
    attrs: ({ plat }) => ({ "data-plat": plat.id }),
    ouvrir: (ligne) => {
      const { nom, image } = ligne.plat;
      return {
        action: () => ctx.fiche(nom, fiche(image, lignesFiche(ligne, date), `Illustration : ${nom}`), []),
      };
    },
    rechercheSeule: true,
  });
  element.id = "cui-journal-liste";
  return element;
}

/** The page of the journal: stock and sales of one day, dish by dish. */
export function construireJournal(ctx: ContexteCuisine): HTMLElement {
  const C = jeuCuisine();
  const premier = historique(C)[0] ?? { offset: 0, date: "" };

  const aller = (offset: number) => {
    memoire.jour = offset;
    dessiner();
  };
  const choisirDate = () => {
    const { value } = date.controle;
    const offset = estJour(value) ? joursEntre(jourDecale(0), minuit(value)) : Number.NaN;
    const valide = offset >= premier.offset && offset <= 0;
    date.signaler(valide ? null : `Choisissez un jour entre le ${premier.date} et aujourd’hui.`);
    if (valide) aller(offset);
  };
  const date = champDate(
    { id: "cui-journal-date", libelle: "Jour", valeur: "", min: premier.date },
    choisirDate,
  );
  const deplacer = (id: string, texte: string, pas: number) => {
    const element = bouton(texte, "bouton secondaire", () => aller(memoire.jour + pas));
    element.id = id;
    return element;
  };
  const precedent = deplacer("cui-journal-prec", "Jour précédent", -1);
  const suivant = deplacer("cui-journal-suiv", "Jour suivant", 1);
  const titre = el("h2", "tb-caisse-ouverture-titre");
  titre.id = "cui-journal-titre";
  const chiffres = el("div");
  chiffres.id = "cui-journal-resume";
  const detail = el("div");

  const dessiner = () => {
    const journal = journalJour(C, memoire.jour);
    if (!journal) return;
    const { offset } = journal;
    date.controle.value = journal.date;
    date.signaler(null);
    borner(precedent, suivant, offset <= premier.offset, offset >= 0);
    const jour = dateLongue(minuit(journal.date));
    titre.replaceChildren(...phrase(`Journal du ${jour}${offset === 0 ? " (aujourd’hui)" : ""}`));
    chiffres.replaceChildren(resume(journal.total));
    detail.replaceChildren(tableau(journal, ctx));
  };
  date.controle.max = journalJour(C, 0)?.date ?? "";
  dessiner();

  return page(
    "cui-journal",
    el("div", "tb-caisse-filtres cui-jour", date.groupe, precedent, suivant),
    titre,
    chiffres,
    detail,
    noteEcran(
      "Journal de démonstration : stocks valorisés au coût de revient, ventes au prix de vente ; aujourd’hui = commandes du jour. Faites défiler le tableau horizontalement pour voir toutes les colonnes.",
    ),
  );
}
