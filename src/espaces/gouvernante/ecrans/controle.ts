import { dateEntiere } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { type OptionsTableDonnees, tableAGarnir } from "../../../commun/espaces/table-donnees.ts";
import type { NomIcone } from "../../../commun/icones-metier.ts";
import { compte } from "../../../commun/typographie.ts";
import { panneauNote } from "../../menage/tableau-menage/ecrans/kit.ts";
import { etoiles, noteEcrite } from "../../menage/tableau-menage/ecrans/recus/notes.ts";
import { lieuDemande, moyenne } from "../../menage/tableau-menage/modele/recus.ts";
import type { Chambre } from "../../reception/demo-reception/publie.ts";
import { derniereNote, tacheDe } from "../modele/controle.ts";
import type { TypeCible } from "../publie.ts";
import { plaque, puces } from "./elements.ts";
import { ouvrirControle } from "./fenetre-controle.ts";
import { zoneJournal } from "./journal.ts";
import { animerMinuteurs, etiquetteTache } from "./minuteur.ts";
import { donnees } from "./page.ts";

/** A panel of the page. `actualiser` updates it after a change. */
interface Suivi {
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

/** The inspection page: what is to be cleaned, what is to be inspected, and the ratings given. */
export function construireControle(ctx: ContexteGouvernante): HTMLElement {
  const { G, R } = donnees(ctx);
  const { UI } = ctx;

  const derniere = (type: TypeCible, id: string) => {
    const evaluation = derniereNote(G, type, id);
    return evaluation ? etoiles(evaluation.note) : "Non notée";
  };
  const ouvrir = (type: TypeCible, id: string) => ({
    action: () => ouvrirControle(ctx, type, id, actualiser),
  });
  const chambre = {
    attrs: ({ numero }: Chambre) => ({ "data-cible": numero }),
    ouvrir: ({ numero }: Chambre) => ouvrir("chambre", numero),
  };
  const colonnesChambre = {
    Chambre: ({ numero, etat }: Chambre) => plaque(numero, etat),
    Étage: ({ etage }: Chambre) => `Étage ${etage}`,
    "Filles de chambre": ({ numero }: Chambre) => puces(G.chambres[numero]),
  };
  const chambres = (voulu: Chambre["etat"]) => R?.chambres.filter(({ etat }) => etat === voulu) ?? [];
  const nombreChambres = (nombre: number) => compte(nombre, "chambre");

  const indicateurs = () => {
    const note = moyenne(G.evaluations);
    return UI.kpis([
      {
        libelle: "Chambres à nettoyer",
        valeur: chambres("entretien").length,
        icone: "menage",
        etat: "avert",
      },
      {
        libelle: "Chambres à contrôler",
        valeur: chambres("disponible").length,
        icone: "lit",
        etat: "info",
        sous: "Disponibles (nettoyées)",
      },
      {
        libelle: "Espaces à nettoyer",
        valeur: G.environnement.filter(({ etat = "Propre" }) => etat !== "Propre").length,
        icone: "gouvernante",
        etat: "accent",
      },
      {
        libelle: "Prestations notées",
        valeur: G.evaluations.length,
        icone: "indicateurs",
        etat: "succes",
        sous: note === null ? "Aucune note" : `Moyenne ${note}/5`,
      },
    ]);
  };
  const notes = zoneJournal(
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
  const prestations = panneauNote(
    { titre: "Prestations notées", icone: "indicateurs", note: String(G.evaluations.length) },
    [notes.zone],
  );
  const suivis: readonly Suivi[] = [
    suivre("menage", nombreChambres, () => chambres("entretien"), {
      id: "gouvernante-a-nettoyer",
      libelle: "Chambres à nettoyer",
      colonnes: {
        ...colonnesChambre,
        Tâche: ({ numero }) => {
          const tache = tacheDe(numero);
          return etiquetteTache(G, numero, tache?.etat ?? "À nettoyer", tache);
        },
      },
      essentiel: "Tâche",
      ...chambre,
    }),
    suivre("lit", nombreChambres, () => chambres("disponible"), {
      id: "gouvernante-a-controler",
      libelle: "Chambres nettoyées à contrôler",
      colonnes: { ...colonnesChambre, "Dernière note": ({ numero }) => derniere("chambre", numero) },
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
        ouvrir: ({ ref }) => ouvrir("espace", ref),
      },
    ),
    {
      panneau: prestations.panneau,
      actualiser: () => {
        notes.actualiser();
        prestations.noter(String(G.evaluations.length));
      },
    },
  ];
  const tuiles = el("div", null, indicateurs());
  /** Updates the page without redrawing it: the next room to inspect stays where it was in the list. */
  function actualiser(): void {
    tuiles.replaceChildren(indicateurs());
    for (const suivi of suivis) suivi.actualiser();
  }

  const page = UI.tableau("gouvernante-controle");
  page.append(
    el("div", "gouvernante-zone", tuiles, ...suivis.map(({ panneau }) => panneau)),
    UI.note(
      "Minuteurs : rouge, en attente de nettoyage depuis la mise en entretien ; bleu, nettoyage en cours depuis son début (heures de départ fictives pour la situation initiale de la démonstration).",
    ),
    UI.note(
      "Touchez une chambre ou un espace pour le remettre en entretien ou noter la prestation. Démonstration : modifications en mémoire (état des chambres partagé avec la réception), rien n’est transmis.",
    ),
  );
  animerMinuteurs(page);
  return page;
}
