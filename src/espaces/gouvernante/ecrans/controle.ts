import { dateEntiere } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { type OptionsTableDonnees, tableDonnees } from "../../../commun/espaces/table-donnees.ts";
import { compte } from "../../../commun/typographie.ts";
import { etoiles, noteEcrite } from "../../menage/tableau-menage/ecrans/recus/notes.ts";
import { lieuDemande, moyenne } from "../../menage/tableau-menage/modele/recus.ts";
import type { Chambre } from "../../reception/demo-reception/publie.ts";
import { derniereNote, tacheDe } from "../modele/controle.ts";
import type { DonneesGouvernante } from "../publie.ts";
import { puces } from "./elements.ts";
import { ouvrirControle } from "./fenetre-controle.ts";
import { animerMinuteurs, etiquetteTache } from "./minuteur.ts";
import { donnees } from "./page.ts";

/** What is being cleaned, what waits for her inspection, and what she thought of it. */
export function construireControle(ctx: ContexteGouvernante): HTMLElement {
  const { G, R } = donnees(ctx);
  const { UI } = ctx;
  const zone = el("div", "gouvernante-zone");

  const derniere = (type: string, id: string) => {
    const evaluation = derniereNote(G, type, id);
    return evaluation ? etoiles(evaluation.note) : "Non notée";
  };
  const panneau = <L, C extends string>(icone: string, note: string, table: OptionsTableDonnees<L, C>) =>
    UI.panneau({ titre: table.libelle, icone, note }, [tableDonnees({ ...table, rechercheSeule: true })]);
  const ouvrir = (type: string, id: string) => ({ action: () => ouvrirControle(ctx, type, id, afficher) });
  const chambre = {
    attrs: ({ numero }: Chambre) => ({ "data-cible": numero }),
    ouvrir: ({ numero }: Chambre) => ouvrir("chambre", numero),
  };
  const colonnesChambre = {
    Chambre: ({ numero }: Chambre) => numero,
    Étage: ({ etage }: Chambre) => `Étage ${etage}`,
    "Filles de chambre": ({ numero }: Chambre) => puces(G.chambres[numero]),
  };

  function afficher(): void {
    const chambres = R?.chambres ?? [];
    const aNettoyer = chambres.filter(({ etat }) => etat === "entretien");
    const aControler = chambres.filter(({ etat }) => etat === "disponible");
    const espaces = G.environnement;
    const note = moyenne(G.evaluations);
    zone.replaceChildren(
      UI.kpis([
        { libelle: "Chambres à nettoyer", valeur: aNettoyer.length, icone: "menage", etat: "avert" },
        {
          libelle: "Chambres à contrôler",
          valeur: aControler.length,
          icone: "lit",
          etat: "info",
          sous: "Disponibles (nettoyées)",
        },
        {
          libelle: "Espaces à nettoyer",
          valeur: espaces.filter(({ etat = "Propre" }) => etat !== "Propre").length,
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
      ]),
      panneau("menage", compte(aNettoyer.length, "chambre"), {
        id: "gouvernante-a-nettoyer",
        libelle: "Chambres à nettoyer",
        lignes: aNettoyer,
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
      panneau("lit", compte(aControler.length, "chambre"), {
        id: "gouvernante-a-controler",
        libelle: "Chambres nettoyées à contrôler",
        lignes: aControler,
        colonnes: { ...colonnesChambre, "Dernière note": ({ numero }) => derniere("chambre", numero) },
        essentiel: "Dernière note",
        ...chambre,
      }),
      panneau("gouvernante", `${espaces.length} espaces`, {
        id: "gouvernante-espaces",
        libelle: "Environnement de l’hôtel",
        lignes: espaces,
        colonnes: {
          Espace: ({ nom }) => nom,
          État: ({ ref, etat = "Propre" }) => (etat === "Propre" ? etat : etiquetteTache(G, ref, etat)),
          "Filles de chambre": ({ filles }) => puces(filles),
          "Dernière note": ({ ref }) => derniere("espace", ref),
        },
        essentiel: "Dernière note",
        attrs: ({ ref }) => ({ "data-cible": ref }),
        ouvrir: ({ ref }) => ouvrir("espace", ref),
      }),
      notees(G),
    );
  }
  const notees = ({ evaluations }: DonneesGouvernante) =>
    evaluations.length > 0
      ? panneau("indicateurs", String(evaluations.length), {
          id: "gouvernante-notes",
          libelle: "Prestations notées",
          lignes: [...evaluations].reverse(),
          colonnes: {
            Date: ({ date, heure }) => `${dateEntiere(date)} ${heure}`,
            "Chambre ou espace": (une) => lieuDemande(G, une),
            Note: ({ note }) => noteEcrite(note),
            "Filles de chambre": ({ filles }) => filles.join(", "),
            Commentaire: ({ commentaire }) => commentaire,
          },
          essentiel: "Note",
        })
      : UI.panneau({ titre: "Prestations notées", icone: "indicateurs", note: "0" }, [
          UI.note("Aucune prestation notée pendant cette démonstration."),
        ]);

  afficher();
  const page = UI.tableau("gouvernante-controle");
  page.append(
    zone,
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
