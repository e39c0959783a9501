import { dateEntiere } from "../../../commun/dates.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { type OptionsTableDonnees, tableAGarnir } from "../../../commun/espaces/table-donnees.ts";
import type { NomIcone } from "../../../commun/icones-metier.ts";
import { compte } from "../../../commun/typographie.ts";
import { panneauNote } from "../../menage/tableau-menage/ecrans/kit.ts";
import { etoiles, noteEcrite } from "../../menage/tableau-menage/ecrans/recus/notes.ts";
import { lieuDemande } from "../../menage/tableau-menage/modele/recus.ts";
import type { Chambre, PlanHotel } from "../../reception/demo-reception/publie.ts";
import { derniereNote, tacheDe } from "../modele/controle.ts";
import type { DonneesGouvernante, TypeCible } from "../publie.ts";
import { plaque, puces } from "./elements.ts";
import { zoneJournal } from "./journal.ts";
import { etiquetteTache } from "./minuteur.ts";

/** A panel of the page. `actualiser` updates it after a change. */
export interface Suivi {
  panneau: HTMLElement;
  actualiser: () => void;
}

/** A panel with a table. `actualiser` changes the rows and their number, and keeps the search and the sorting. */
function suivre<L, C extends string>(
  icone: NomIcone,
  compter: (nombre: number) => string,
  lire: () => readonly L[],
  table: Omit<OptionsTableDonnees<L, C>, "lignes">,
): Suivi {
  const presentes = lire();
  const { racine, garnir } = tableAGarnir({ ...table, lignes: presentes, rechercheSeule: true });
  const entete = { titre: table.libelle, icone, note: compter(presentes.length) };
  const { panneau, noter } = panneauNote(entete, [racine]);
  const actualiser = () => {
    const lignes = lire();
    garnir(lignes);
    noter(compter(lignes.length));
  };
  return { panneau, actualiser };
}

export const chambresEn = (R: PlanHotel | undefined, voulu: Chambre["etat"]): Chambre[] =>
  R?.chambres.filter(({ etat }) => etat === voulu) ?? [];

/** The rooms to clean, the rooms to inspect and the other places of the hotel. A tap on a row calls `ouvrir`. */
export function suivisCibles(
  G: DonneesGouvernante,
  R: PlanHotel | undefined,
  ouvrir: (type: TypeCible, id: string) => void,
): Suivi[] {
  const derniere = (type: TypeCible, id: string) => {
    const evaluation = derniereNote(G, type, id);
    return evaluation ? etoiles(evaluation.note) : "Non notée";
  };
  const chambre = {
    attrs: ({ numero }: Chambre) => ({ "data-cible": numero }),
    ouvrir: ({ numero }: Chambre) => ({ action: () => ouvrir("chambre", numero) }),
  };
  const colonnes = {
    Chambre: ({ numero, etat }: Chambre) => plaque(numero, etat),
    Étage: ({ etage }: Chambre) => `Étage ${etage}`,
    "Filles de chambre": ({ numero }: Chambre) => puces(G.chambres[numero]),
  };
  const nombreChambres = (nombre: number) => compte(nombre, "chambre");
  return [
    suivre("menage", nombreChambres, () => chambresEn(R, "entretien"), {
      id: "gouvernante-a-nettoyer",
      libelle: "Chambres à nettoyer",
      colonnes: {
        ...colonnes,
        Tâche: ({ numero }) => {
          const tache = tacheDe(numero);
          return etiquetteTache(G, numero, tache?.etat ?? "À nettoyer", tache);
        },
      },
      essentiel: "Tâche",
      ...chambre,
    }),
    suivre("lit", nombreChambres, () => chambresEn(R, "disponible"), {
      id: "gouvernante-a-controler",
      libelle: "Chambres nettoyées à contrôler",
      colonnes: { ...colonnes, "Dernière note": ({ numero }) => derniere("chambre", numero) },
      essentiel: "Dernière note",
      ...chambre,
    }),
    suivre(
      "gouvernante",
      (nombre) => `${nombre} espaces`,
      () => G.environnement,
      {
        id: "gouvernante-espaces",
        libelle: "Environnement de l’hôtel",
        colonnes: {
          Espace: ({ nom }) => nom,
          État: ({ ref, etat = "Propre" }) => (etat === "Propre" ? etat : etiquetteTache(G, ref, etat)),
          "Filles de chambre": ({ filles }) => puces(filles),
          "Dernière note": ({ ref }) => derniere("espace", ref),
        },
        essentiel: "Dernière note",
        attrs: ({ ref }) => ({ "data-cible": ref }),
        ouvrir: ({ ref }) => ({ action: () => ouvrir("espace", ref) }),
      },
    ),
  ];
}

/** The ratings given, the latest first. */
export function suiviNotes({ UI }: ContexteGouvernante, G: DonneesGouvernante): Suivi {
  const { zone, actualiser } = zoneJournal(
    UI.note("Aucune prestation notée pendant cette démonstration."),
    () => [...G.evaluations].reverse(),
    {
      id: "gouvernante-notes",
      libelle: "Prestations notées",
      colonnes: {
        Date: ({ date, heure }) => `${dateEntiere(date)} ${heure}`,
        "Chambre ou espace": (une) => lieuDemande(G, une),
        Note: ({ note }) => noteEcrite(note),
        "Filles de chambre": ({ filles }) => filles.join(", "),
        Commentaire: ({ commentaire }) => commentaire,
      },
      essentiel: "Note",
    },
  );
  const nombre = () => String(G.evaluations.length);
  const { panneau, noter } = panneauNote(
    { titre: "Prestations notées", icone: "indicateurs", note: nombre() },
    [zone],
  );
  return {
    panneau,
    actualiser: () => {
      actualiser();
      noter(nombre());
    },
  };
}
