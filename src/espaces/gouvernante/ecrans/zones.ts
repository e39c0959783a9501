import { el, lien } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { tableauDonnees } from "../../../commun/espaces/tableau-donnees.ts";
import { etatChambre, puces } from "./elements.ts";
import { boutonFilles } from "./filles.ts";
import { donnees } from "./page.ts";

/** Who is in charge of what, over the whole hotel. */
export function construireZones(ctx: ContexteGouvernante): HTMLElement {
  const { G, R } = donnees(ctx);
  const { UI } = ctx;
  const chambres = R?.chambres ?? [];
  const affectees = chambres.filter(({ numero }) => G.chambres[numero]?.length).length;
  const espaces = G.environnement.length;
  const enService = G.fillesDeChambre.filter(({ statut }) => statut === "En service").length;
  const page = UI.tableau("gouvernante-zones");
  page.append(
    UI.kpis([
      {
        libelle: "Chambres affectées",
        valeur: `${affectees} / ${chambres.length}`,
        icone: "lit",
        etat: "info",
      },
      {
        libelle: "Espaces affectés",
        valeur: `${G.environnement.filter(({ filles }) => filles.length > 0).length} / ${espaces}`,
        icone: "gouvernante",
        etat: "accent",
      },
      {
        libelle: "Filles de chambre",
        valeur: G.fillesDeChambre.length,
        icone: "client",
        etat: "succes",
        sous: `${enService} en service`,
      },
    ]),
    el(
      "div",
      "pile-boutons",
      boutonFilles(ctx, G),
      lien("#/e/gouvernante/attribution", "bouton", "Attribuer des chambres ou des espaces"),
    ),
    UI.panneau(
      { titre: "Chambres de l’hôtel", icone: "lit", note: `${affectees} / ${chambres.length} affectées` },
      [
        tableauDonnees({
          id: "gouvernante-zones-chambres",
          libelle: "Chambres de l’hôtel",
          colonnes: ["Chambre", "Étage", "Type", "État", "Filles de chambre"],
          lignes: chambres.map(({ numero, etage, type, etat }) => ({
            cellules: [numero, `Étage ${etage}`, type, etatChambre(etat), puces(G.chambres[numero])],
            attributs: { "data-chambre": numero },
          })),
          outils: { rechercheSeule: true },
          enFiches: 3,
        }),
      ],
    ),
    UI.panneau({ titre: "Environnement de l’hôtel", icone: "gouvernante", note: `${espaces} espaces` }, [
      tableauDonnees({
        id: "gouvernante-zones-espaces",
        libelle: "Environnement de l’hôtel",
        colonnes: ["Espace", "Filles de chambre"],
        lignes: G.environnement.map(({ ref, nom, filles }) => ({
          cellules: [nom, puces(filles)],
          attributs: { "data-espace": ref },
        })),
        outils: { rechercheSeule: true },
        enFiches: 1,
      }),
    ]),
    UI.note("Données fictives de démonstration : affectations en mémoire, aucune transmission."),
  );
  return page;
}
