import { dateEntiere } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { type LigneDonnees, tableauDonnees } from "../../../commun/espaces/tableau-donnees.ts";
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
  const ligne = (type: string, id: string, cellules: LigneDonnees["cellules"]) => ({
    cellules,
    attributs: { "data-cible": id },
    ouvrir: { action: () => ouvrirControle(ctx, type, id, afficher) },
  });
  const tableau = (
    id: string,
    titre: string,
    icone: string,
    note: string,
    colonnes: readonly string[],
    lignes: LigneDonnees[],
    enFiches = 3,
  ) =>
    UI.panneau({ titre, icone, note }, [
      tableauDonnees({
        id,
        libelle: titre,
        colonnes,
        lignes,
        outils: { rechercheSeule: true },
        enFiches,
      }),
    ]);
  const chambre = ({ numero, etage }: Chambre, fin: string | Node) =>
    ligne("chambre", numero, [numero, `Étage ${etage}`, puces(G.chambres[numero]), fin]);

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
      tableau(
        "gouvernante-a-nettoyer",
        "Chambres à nettoyer",
        "menage",
        compte(aNettoyer.length, "chambre"),
        ["Chambre", "Étage", "Filles de chambre", "Tâche"],
        aNettoyer.map((une) => {
          const tache = tacheDe(une.numero);
          return chambre(une, etiquetteTache(G, une.numero, tache?.etat ?? "À nettoyer", tache));
        }),
      ),
      tableau(
        "gouvernante-a-controler",
        "Chambres nettoyées à contrôler",
        "lit",
        compte(aControler.length, "chambre"),
        ["Chambre", "Étage", "Filles de chambre", "Dernière note"],
        aControler.map((une) => chambre(une, derniere("chambre", une.numero))),
      ),
      tableau(
        "gouvernante-espaces",
        "Environnement de l’hôtel",
        "gouvernante",
        `${espaces.length} espaces`,
        ["Espace", "État", "Filles de chambre", "Dernière note"],
        espaces.map(({ ref, nom, etat = "Propre", filles }) =>
          ligne("espace", ref, [
            nom,
            etat === "Propre" ? etat : etiquetteTache(G, ref, etat),
            puces(filles),
            derniere("espace", ref),
          ]),
        ),
      ),
      notees(G),
    );
  }
  const notees = ({ evaluations }: DonneesGouvernante) =>
    evaluations.length > 0
      ? tableau(
          "gouvernante-notes",
          "Prestations notées",
          "indicateurs",
          String(evaluations.length),
          ["Date", "Chambre ou espace", "Note", "Filles de chambre", "Commentaire"],
          [...evaluations].reverse().map((une) => ({
            cellules: [
              `${dateEntiere(une.date)} ${une.heure}`,
              lieuDemande(G, une),
              noteEcrite(une.note),
              une.filles.join(", "),
              une.commentaire,
            ],
          })),
          2,
        )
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
