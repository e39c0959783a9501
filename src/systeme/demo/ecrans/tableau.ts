import { dateJour, dateLongue } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import { compte as accorder, majuscule } from "../../../commun/typographie.ts";
import type {
  ConfigTableau,
  HerosTableau,
  SectionTableau,
  TexteSource,
} from "../../../donnees/demo-tableaux/publie.ts";
import { rendreCuisine } from "../../../espaces/cuisine/file/file.ts";
import { APP_CLIENT } from "../etat.ts";
import { composants } from "./contextes.ts";
import { rendreListe } from "./listes.ts";
import { acces, actions, nonDisponible, service } from "./tableau/fonctions.ts";
import { barres, barresListe, parts, repartitionListe } from "./tableau/graphiques.ts";
import { carteIndicateur } from "./tableau/indicateurs.ts";
import { ANCRE_FILE, ANCRE_LISTE, activite, pointAttention } from "./tableau/points.ts";
import type { Section } from "./tableau/section.ts";
import { champSource, compte, moduleSource, totalTuiles, tuileSource } from "./tableau/sources.ts";

function valeurBadge(texte: TexteSource): string {
  if ("compte" in texte) return String(compte(texte));
  if ("total" in texte) return String(totalTuiles({ source: texte.source, tuiles: texte.total }));
  return tuileSource(texte.source, texte.tuile).valeur;
}

function entete(config: HerosTableau): HTMLElement {
  const { surtitre, titre = "", titreSource, titreDate, texte, dateDansTexte, badges } = config;
  const deSource = titreSource?.modele.replace("{v}", champSource(titreSource.source, titreSource.champ));
  return composants().heros({
    surtitre,
    titre: titreDate ? dateJour(0) : (deSource ?? titre),
    niveau: "h2",
    // Only the home page of "Mon espace" has a date here: today's, even if the demonstration was opened on an earlier
    // day.
    texte: dateDansTexte ? `${majuscule(dateLongue(new Date()))} · ${texte}` : texte,
    badges: badges.map(({ accent = false, ...badge }) => ({
      texte:
        "texte" in badge
          ? badge.texte
          : badge.texteSource.modele.replace("{v}", valeurBadge(badge.texteSource)),
      accent,
    })),
  });
}

/** Panel with the kitchen's orders themselves, not only their number. */
function fileCuisine({ titre, icone, source }: Section<"fileCuisine">): HTMLElement {
  const { module } = moduleSource(source);
  const file = el("div", "tb-file");
  file.id = ANCRE_FILE;
  if (module.type === "cuisine") rendreCuisine(module, file);
  const panneau = composants().panneau({ titre, icone, note: `${compte({ source })} commandes` }, [
    file,
    composants().note("Chaque étape demande une confirmation ; aucune opération réelle."),
  ]);
  panneau.classList.add("cui-file");
  return panneau;
}

function listeModule({ titre, icone, source }: Section<"listeModule">): HTMLElement {
  const liste = el("div", "tb-file");
  liste.id = ANCRE_LISTE;
  rendreListe(moduleSource(source).module, liste);
  return composants().panneau({ titre, icone }, [liste]);
}

/** Draws a section. `sections`: the whole dashboard, so that alerts can lead to a list on the same page. */
function sectionTableau(section: SectionTableau, sections: readonly SectionTableau[]): HTMLElement[] {
  const { titre, icone } = section;
  const UI = composants();
  switch (section.type) {
    case "kpis":
      return [UI.sectionTitre(titre, icone), UI.kpis(section.elements.map(carteIndicateur))];
    case "acces":
      return [UI.sectionTitre(titre, icone), UI.accesRapides(section.elements.map(acces))];
    case "anneau":
    case "repartition":
      return [parts(section)];
    case "barres":
      return [barres(section)];
    case "barresListe":
      return [barresListe(section)];
    case "repartitionListe":
      return [repartitionListe(section)];
    case "listeModule":
      return [listeModule(section)];
    case "fileCuisine":
      return [fileCuisine(section)];
    case "alertes": {
      const points = section.elements.map((element) => pointAttention(element, sections));
      return [UI.panneau({ titre, icone, note: accorder(points.length, "élément") }, [UI.alertes(points)])];
    }
    case "activites":
      return [UI.panneau({ titre, icone }, [UI.activites(section.elements.map(activite))])];
    case "actions":
      return actions(section);
    case "service":
      return [service(section)];
    case "nonDisponible":
      return [nonDisponible(section)];
    default:
      throw new Error(
        `Tableau de bord : section inconnue ${(section satisfies never as SectionTableau).type}`,
      );
  }
}

/** Draws a dashboard from its description. When a section throws, `bloc` stays as it was. */
export function rendreTableau({ heros, sections }: ConfigTableau, bloc: HTMLElement): void {
  const tableau = composants().tableau();
  tableau.append(entete(heros), ...sections.flatMap((section) => sectionTableau(section, sections)));
  if (!APP_CLIENT) tableau.append(composants().note("Valeurs fictives de démonstration."));
  bloc.append(tableau);
}
