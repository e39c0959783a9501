import { el } from "../../../commun/elements.ts";
import type { Fenetre } from "../../../commun/espaces/contexte.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import { tableDonnees } from "../../../commun/espaces/table-donnees.ts";
import { compte } from "../../../commun/typographie.ts";
import { chambresDe, espacesDe, nomComplet, noms } from "../modele/equipe.ts";
import { dateDe, lundiDe, nomJour } from "../modele/jours.ts";
import { MODES } from "../modele/programme.ts";
import type { DonneesGouvernante, JourProgramme, ProgrammeNettoyage } from "../publie.ts";
import { details, puces, section } from "./elements.ts";

/** "jeudi 15/10/2026". */
const enToutesLettres = ({ decalage }: JourProgramme) => `${nomJour(decalage)} ${dateDe(decalage)}`;

const horaireDe = (G: DonneesGouvernante, nom: string): string | null => {
  const fille = G.fillesDeChambre.find((une) => nomComplet(une) === nom);
  return fille ? `Service ${fille.service.toLowerCase()} · ${fille.horaire}` : null;
};

/** Opens the window of a day: who is on duty, and what each maid is in charge of now. */
function ouvrirJour(
  G: DonneesGouvernante,
  { mode }: ProgrammeNettoyage,
  jour: JourProgramme,
  fenetre: Fenetre,
): void {
  const { filles } = jour;
  const repos = noms(G).filter((nom) => !filles.includes(nom));
  const presentes = filles.map((nom) => {
    const chambres = chambresDe(G, nom);
    const espaces = espacesDe(G, nom);
    return el(
      "li",
      null,
      el("b", null, nom),
      el("span", null, horaireDe(G, nom) ?? "Horaire non renseigné"),
      el(
        "span",
        null,
        chambres.length > 0
          ? `${compte(chambres.length, "chambre")} : ${chambres.join(", ")}`
          : "Aucune chambre en charge",
      ),
      el(
        "span",
        null,
        espaces.length > 0
          ? `Espaces : ${espaces.map((espace) => espace.nom).join(", ")}`
          : "Aucun espace en charge",
      ),
    );
  });
  fenetre(`Programme du ${enToutesLettres(jour)}`, [
    details([
      ["Date", enToutesLettres(jour)],
      ["Programme", MODES[mode]],
      ["De service", `${compte(filles.length, "fille")} de chambre`],
      ["En repos", repos.join(", ") || "Aucune"],
    ]),
    section(
      "Filles de chambre de service",
      presentes.length > 0
        ? el("ul", "gouvernante-liste", ...presentes)
        : el("p", "tb-note", "Aucune fille de chambre de service."),
    ),
  ]);
}

export const vueParJour = (
  G: DonneesGouvernante,
  programme: ProgrammeNettoyage,
  fenetre: Fenetre,
): HTMLElement =>
  tableDonnees({
    id: "gouvernante-programme-jours",
    libelle: "Programme par jour",
    lignes: programme.jours,
    colonnes: {
      Date: ({ decalage }) => dateDe(decalage),
      Jour: ({ decalage }) => nomJour(decalage),
      "Filles de chambre de service": ({ filles }) => puces(filles),
      Nombre: ({ filles }) => filles.length,
    },
    essentiel: "Nombre",
    nommees: ["Nombre"],
    ouvrir: (jour) => ({
      libelle: `Programme du ${enToutesLettres(jour)} : voir le détail`,
      action: () => ouvrirJour(G, programme, jour, fenetre),
    }),
    rechercheSeule: true,
  });

/** Opens the window of a maid's week. `jours` holds the days of this week that the programme covers. */
function ouvrirSemaine(
  G: DonneesGouvernante,
  nom: string,
  lundi: number,
  jours: readonly JourProgramme[],
  fenetre: Fenetre,
): void {
  const enService = ({ filles }: JourProgramme) => filles.includes(nom);
  fenetre(`Semaine du ${dateDe(lundi)} · ${nom}`, [
    details([
      ["Fille de chambre", nom],
      ["Semaine du", dateDe(lundi)],
      ["Horaire", horaireDe(G, nom) ?? "Non renseigné"],
      ["Jours de service", `${jours.filter(enService).length} sur ${jours.length}`],
    ]),
    section(
      "Jours de la semaine",
      details(
        jours.map((jour) => [
          enToutesLettres(jour),
          enService(jour) ? badge("De service", "ok") : badge("Repos", "neutre"),
        ]),
      ),
    ),
  ]);
}

export function vueParSemaine(
  G: DonneesGouvernante,
  programme: ProgrammeNettoyage,
  fenetre: Fenetre,
): HTMLElement {
  const semaines = new Map<number, JourProgramme[]>();
  for (const jour of programme.jours) {
    const lundi = lundiDe(jour.decalage);
    semaines.set(lundi, [...(semaines.get(lundi) ?? []), jour]);
  }
  // "jeu. 15/10".
  const abrege = ({ decalage }: JourProgramme) =>
    `${nomJour(decalage).slice(0, 3)}. ${dateDe(decalage).slice(0, 5)}`;
  return tableDonnees({
    id: "gouvernante-programme-semaines",
    libelle: "Programme par semaine",
    lignes: [...semaines].flatMap(([lundi, jours]) =>
      noms(G).map((nom) => ({
        lundi,
        jours,
        nom,
        siens: jours.filter(({ filles }) => filles.includes(nom)),
      })),
    ),
    colonnes: {
      "Semaine du": ({ lundi }) => dateDe(lundi),
      "Fille de chambre": ({ nom }) => nom,
      "Jours de service": ({ siens }) => siens.map(abrege).join(", ") || "Repos",
      Nombre: ({ siens }) => siens.length,
    },
    essentiel: "Nombre",
    nommees: ["Nombre"],
    enTexte: true,
    ouvrir: ({ lundi, jours, nom }) => ({
      libelle: `Semaine du ${dateDe(lundi)}, ${nom} : voir le détail`,
      action: () => ouvrirSemaine(G, nom, lundi, jours, fenetre),
    }),
    rechercheSeule: true,
  });
}
