import { pourVoyageur } from "../../../../commun/configuration.ts";
import { el } from "../../../../commun/elements.ts";
import { compte, INSECABLE, milliers } from "../../../../commun/typographie.ts";
import { versNiveau } from "../elements.ts";
import type { VueAccueil } from "../vue.ts";

export function fidelite({ ctx: { UI }, C, tout }: VueAccueil): HTMLElement[] {
  const { palier, solde, acquis, utilises, restant } = tout.fidelite;
  const { noteUtilisation } = C.fidelite;
  const cartes = UI.kpis([
    { libelle: "Niveau", valeur: palier.nom, icone: "graphique", etat: "accent" },
    { libelle: "Solde de points", valeur: milliers(solde), icone: "graphique", etat: "info" },
    {
      libelle: "Points acquis",
      valeur: milliers(acquis),
      icone: "billet",
      etat: "succes",
      sous: `1 point par tranche de 1${INSECABLE}000${INSECABLE}FCFA payés`,
    },
    {
      libelle: "Points utilisés",
      valeur: milliers(utilises),
      icone: "billet",
      sous: "Aucun échange de points prévu",
    },
  ]);
  const avantage = `Avantage du niveau ${palier.nom} : réduction de ${palier.reduction}${INSECABLE}% sur le montant d’une réservation.`;
  return [
    UI.panneau({ titre: "Ma fidélité", icone: "graphique", note: `Niveau ${palier.nom}` }, [
      el(
        "div",
        "tb-fidelite",
        cartes,
        versNiveau(UI, tout.fidelite, { texte: `${compte(restant ?? 0, "point")} restants`, etat: "succes" }),
        el("p", "tb-fidelite-avantage", avantage),
        UI.note(
          pourVoyageur()
            ? noteUtilisation
            : `Illustration de démonstration, selon les règles du programme de fidélité de QUORVEL web. ${noteUtilisation}`,
        ),
      ),
    ]),
  ];
}
