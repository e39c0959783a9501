import type { Espace } from "../../../commun/espaces/catalogue.ts";
import type { IdEspace } from "../../../commun/espaces/cles.ts";
import type { BlocSuivi } from "../../../commun/espaces/ecrans.ts";
import { signaler } from "../../../commun/signaler.ts";
import { pluriel } from "../../../commun/typographie.ts";
import type {} from "../../../espaces/caisse/tableau-caisse/publie.ts";
import type {} from "../../../espaces/client/demo-client/publie.ts";
import { ouvrirReclamationsGerant } from "../../../espaces/client/reclamations-gerant/fenetre.ts";
import type {} from "../../../espaces/reception/tableau-reception/publie.ts";
import { ouvrirStockGerant } from "../../../espaces/stock/demandes/gerant.ts";
import type {} from "../../../espaces/technicien/tableau-technicien/publie.ts";
import { contexteDepannage } from "../ecrans/contextes.ts";
import { present } from "../ecrans/espaces/ecran.ts";
import { etat } from "../etat.ts";
import { entreeFenetre, entreeLien, titreSection } from "./entrees.ts";

/** Menu entries that a workspace has besides its modules: other pages, and windows. */
type Rubriques = (page: string | null) => HTMLElement[];

const rubrique = (titre: string, entrees: readonly HTMLElement[]): HTMLElement[] =>
  entrees.length > 0 ? [titreSection(titre), ...entrees] : [];

/** Links to the pages that a workspace's script describes, such as `#/e/caisse/gestion-historique`. */
const pages = (
  espace: IdEspace,
  prefixe: "suivi" | "gestion",
  page: string | null,
  offertes: readonly BlocSuivi[] = [],
): HTMLElement[] =>
  offertes.map(({ id, libelle, icone }) =>
    entreeLien(libelle, `#/e/${espace}/${prefixe}-${id}`, icone, {
      marque: [`data-${prefixe}`, id],
      actif: page === `${prefixe}-${id}`,
    }),
  );

/** Entries for the repairs that the manager decides on. An error in their data doesn't break the rest of the menu. */
function depannages(): HTMLElement[] {
  try {
    const sections = window.QUORVEL_TABLEAU_TECHNICIEN?.sectionsGerant(contexteDepannage("gerant")) ?? [];
    return sections.map(({ id, titre, icone, ouvrir, nombre }) =>
      entreeFenetre(titre, icone, ["data-gerant-section", id], ouvrir, nombre),
    );
  } catch (erreur) {
    signaler("Menu des dépannages non affiché (gérant)", erreur);
    return [];
  }
}

function ravitaillements(): HTMLElement[] {
  if (!present("QUORVEL_TABLEAU_STOCK") || !present("QUORVEL_STOCK")) return [];
  const marque = ["data-gerant-section", "ravitaillement"] as const;
  return [entreeFenetre("Demandes de ravitaillement", "stock", marque, ouvrirStockGerant)];
}

function reclamations(): HTMLElement[] {
  const recues = window.QUORVEL_CLIENT?.reclamations ?? [];
  if (recues.length === 0 || !present("QUORVEL_TABLEAU_CLIENT")) return [];
  const nouvelles = recues.filter(({ statut }) => statut === "Nouvelle").length;
  const entree = entreeFenetre(
    "Réclamations clients",
    "client",
    ["data-gerant-section", "reclamations"],
    ouvrirReclamationsGerant,
    nouvelles,
    pluriel(nouvelles, "nouvelle"),
  );
  entree.id = "gerant-reclamations-bouton";
  return [entree];
}

function historiqueMenage(page: string | null): HTMLElement[] {
  if (!present("QUORVEL_TABLEAU_MENAGE")) return [];
  const entree = entreeLien("Historique de la journée", "#/e/menage/historique", "liste", {
    marque: ["data-page", "historique"],
    actif: page === "historique",
  });
  entree.id = "menage-histo-menu";
  return [entree];
}

const tableauClient = (): HTMLElement[] =>
  (etat.menuTableau ?? []).map(({ id, titre, icone, ouvrir }) =>
    entreeFenetre(titre, icone, ["data-section", id], ouvrir),
  );

const RUBRIQUES: Readonly<Partial<Record<IdEspace, Rubriques>>> = {
  reception: (page) =>
    rubrique(
      "Suivi de la réception",
      pages("reception", "suivi", page, window.QUORVEL_TABLEAU_RECEPTION?.blocs),
    ),
  // None of these entries is shown while the repairs' scripts are missing.
  gerant: () =>
    present("QUORVEL_TABLEAU_TECHNICIEN") && present("QUORVEL_TECHNICIEN")
      ? [
          ...rubrique("Dépannages", depannages()),
          ...rubrique("Stock", ravitaillements()),
          ...rubrique("Clients", reclamations()),
        ]
      : [],
  menage: (page) => rubrique("Suivi", historiqueMenage(page)),
  client: () => rubrique("Mon tableau de bord", tableauClient()),
  caisse: (page) =>
    rubrique("Gestion de la caisse", pages("caisse", "gestion", page, window.QUORVEL_TABLEAU_CAISSE?.pages)),
};

export const suiviEspace = ({ id }: Espace, page: string | null): HTMLElement[] =>
  RUBRIQUES[id]?.(page) ?? [];
