import { montant } from "../argent.ts";
import { el, nomDePlat } from "../elements.ts";
import { dessinerIcone } from "../icone.ts";
import { cusine, lit, stock } from "../traces.ts";

const ICONES = { chambre: lit, table: cusine, emporter: stock };

const ETAPES = ["Reçue", "Cuisine", "Prête"];

/** An order, as `carteCommande` shows it. */
export interface CommandeMontree {
  reference: string;
  titre: string;
  /** Where the order is served. */
  mode: keyof typeof ICONES;
  etat: { libelle: string; classe: "attente" | "prepa" | "ok" | "neutre" };
  /** How many of the three steps are done; -1: no steps are shown. */
  etape: number;
  faits: string;
  articles: readonly { quantite: number; nom: string }[];
  total: number;
}

export function carteCommande(commande: CommandeMontree): HTMLElement {
  const { reference, mode, etat, etape, articles } = commande;
  const titre = el(
    "p",
    "qcmd-l1",
    el("b", null, commande.titre),
    el("span", `badge qcmd-etat ${etat.classe}`, etat.libelle),
  );
  titre.title = reference;
  const etapes = ETAPES.map((nom, rang) => el("li", rang < etape ? "fait" : null, nom));
  const carte = el(
    "article",
    "tb-client-resto-commande qcmd",
    el("span", `qcmd-ic ${mode}`, dessinerIcone(ICONES[mode], 22, { classe: "qc-ic" })),
    el(
      "div",
      "qcmd-corps",
      titre,
      el("p", "qcmd-meta", commande.faits),
      el(
        "ul",
        "qcmd-articles",
        ...articles.map(({ quantite, nom }) =>
          el("li", null, el("b", null, `${quantite}×`), " ", nomDePlat(nom)),
        ),
      ),
    ),
    el(
      "div",
      "qcmd-bas tb-client-resto-commande-bas",
      etape >= 0 ? el("ol", "qcmd-pas", ...etapes) : null,
      el("b", "qcmd-total", montant(commande.total)),
    ),
  );
  carte.dataset.ref = reference;
  return carte;
}
