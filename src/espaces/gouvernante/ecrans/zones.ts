import { el, lien } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { tableDonnees } from "../../../commun/espaces/table-donnees.ts";
import { etatChambre, plaque, puces } from "./elements.ts";
import { boutonFilles } from "./filles.ts";
import { donnees } from "./page.ts";

/** The page of the zones: which maids are in charge of each room and space. */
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
        tableDonnees({
          id: "gouvernante-zones-chambres",
          libelle: "Chambres de l’hôtel",
          lignes: chambres,
          colonnes: {
            Chambre: ({ numero, etat }) => plaque(numero, etat),
            Étage: ({ etage }) => `Étage ${etage}`,
            Type: ({ type }) => type,
            État: ({ etat }) => etatChambre(etat),
            "Filles de chambre": ({ numero }) => puces(G.chambres[numero]),
          },
          essentiel: "État",
          enTexte: true,
          attrs: ({ numero }) => ({ "data-chambre": numero }),
          rechercheSeule: true,
        }),
      ],
    ),
    UI.panneau({ titre: "Environnement de l’hôtel", icone: "gouvernante", note: `${espaces} espaces` }, [
      tableDonnees({
        id: "gouvernante-zones-espaces",
        libelle: "Environnement de l’hôtel",
        lignes: G.environnement,
        colonnes: { Espace: ({ nom }) => nom, "Filles de chambre": ({ filles }) => puces(filles) },
        essentiel: "Filles de chambre",
        attrs: ({ ref }) => ({ "data-espace": ref }),
        rechercheSeule: true,
      }),
    ]),
    UI.note("Données fictives de démonstration : affectations en mémoire, aucune transmission."),
  );
  return page;
}
