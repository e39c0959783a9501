import { montant } from "../../../commun/argent.ts";
import { dateCourte } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import { type CommandeRestaurant, etatCommande } from "../../../commun/serveur/commande.ts";
import { icone } from "../icones.ts";

const ETAPES = ["Reçue", "Cuisine", "Prête"];

const MODES = {
  CHAMBRE: { classe: "chambre", lieu: (numero: string) => `Chambre ${numero}` },
  TABLE: { classe: "table", lieu: (numero: string) => `Table ${numero}` },
  EMPORTER: { classe: "emporter", lieu: () => "À emporter" },
} as const;

/** One order; `nommer` says in which establishment. */
export function carteCommande(commande: CommandeRestaurant, nommer = false): HTMLElement {
  const { reference, date, heure, lieu, lignes, total } = commande;
  const etat = etatCommande(commande.statut);
  const mode = MODES[commande.mode];
  const titre = el(
    "p",
    "qcmd-titre",
    el("b", null, `Commande n° ${reference.slice(-6)}`),
    el("span", `badge qcmd-etat ${etat.classe}`, etat.libelle),
  );
  titre.title = reference;
  const quand = [dateCourte(date), heure].filter(Boolean).join(" ");
  const faits = [nommer ? commande.etablissement.nom : "", quand, mode.lieu(lieu)];
  const articles = lignes.map(({ quantite, nom }) =>
    el("li", null, el("b", null, `${quantite}×`), ` ${nom}`),
  );
  const etapes = ETAPES.map((nom, rang) => el("li", rang <= etat.etape ? "fait" : null, nom));
  const carte = el(
    "article",
    "tb-client-resto-commande qcmd",
    el("span", `qcmd-ic ${mode.classe}`, icone(mode.classe, 22)),
    el(
      "div",
      null,
      titre,
      el("p", "qcmd-faits", faits.filter(Boolean).join(" · ")),
      el("ul", null, ...articles),
      etat.etape >= 0 ? el("ol", "qcmd-etapes", ...etapes) : null,
      el("p", "qcmd-total", montant(total)),
    ),
  );
  carte.dataset.ref = reference;
  return carte;
}
