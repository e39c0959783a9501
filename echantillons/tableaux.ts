import { bouton, el } from "../src/commun/elements.ts";
import type { OptionsTable } from "../src/commun/espaces/table-donnees.ts";
import { tableDonnees } from "../src/commun/espaces/table-donnees.ts";
import { cas, chapitre } from "./outils/planche.ts";
import { type LigneEchantillon, ligne, table } from "./outils/table.ts";

/**
 * Sample page of the data table and its options. The buttons replace the rows of the first table, as the workspaces do.
 */
const STATUTS = [
  ["Confirmée", "ok"],
  ["En attente de paiement", "attente"],
  ["Annulée", "neutre"],
] as const;

const reservation = (rang: number): LigneEchantillon => {
  const [statut, ton] = STATUTS[rang % 4] ?? STATUTS[0];
  return {
    bande: ton,
    cellules: [
      `DEMO-R-${1042 + rang}`,
      `CLIENT DÉMO ${String.fromCharCode(65 + ((rang * 7) % 26))}`,
      `${String(((rang * 11) % 28) + 1).padStart(2, "0")}/${rang % 3 ? "12/2026" : "01/2027"}`,
      String((rang % 3) + 1),
      `${45 + ((rang * 5) % 40)}\u00a0000\u00a0FCFA`,
      el("span", `badge ${ton}`, statut),
    ],
  };
};
const COLONNES = ["Référence", "Client", "Arrivée", "Nuits", "Montant", "Statut"];

function montrer(id: string, lignes: LigneEchantillon[], options?: OptionsTable): HTMLElement {
  const construite = table(id, COLONNES, lignes);
  return window.QUORVEL_DT?.activer(construite.enveloppe, construite.table, options) ?? construite.enveloppe;
}

const premieres = (combien: number) => Array.from({ length: combien }, (_, rang) => reservation(rang));
const statut = {
  id: "statut",
  libelle: "Statut",
  col: 5,
  exact: true,
  options: STATUTS.map(([nom]) => nom),
};

const remplacer = (combien: number) => () => {
  const neuves = Array.from({ length: combien }, (_, rang) => ligne(reservation(100 - rang)));
  const vide = el("td", "tb-caisse-dt-vide", "Aucune réservation.");
  vide.colSpan = COLONNES.length;
  document
    .querySelector("#reservations tbody")
    ?.replaceChildren(...(combien > 0 ? neuves : [el("tr", null, vide)]));
};

chapitre(
  "Réservations",
  el(
    "div",
    null,
    montrer("reservations", premieres(11), { filtres: [statut] }),
    el(
      "div",
      "legende-points",
      ...STATUTS.map(([nom, ton]) => {
        const repere = el("span", null, nom);
        repere.dataset.bande = ton;
        return repere;
      }),
    ),
  ),
  el(
    "div",
    "a-pastilles",
    ...[0, 3, 12].map((combien) => bouton(`${combien} lignes`, "a-pastille", remplacer(combien))),
  ),
);
chapitre(
  "Autres emplois",
  cas("Sans filtre", montrer("libre", premieres(11))),
  cas("Cinq lignes : sans outils", montrer("courte", premieres(5))),
  cas("« rechercheSeule »", montrer("registre", premieres(4), { rechercheSeule: true })),
  cas("« simple »", montrer("simple", premieres(3), { simple: true })),
  cas(
    "Chaque ligne mène à une page",
    tableDonnees({
      id: "liens",
      libelle: "Réservations à ouvrir",
      lignes: ["DEMO-R-1042", "DEMO-R-1043"],
      colonnes: { Référence: (ref) => ref, Statut: () => "Confirmée" },
      ouvrir: (ref) => ({ lien: `#/${ref}` }),
    }),
  ),
);
