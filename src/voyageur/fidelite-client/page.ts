import { francs } from "../../commun/argent.ts";
import { dateEntiere } from "../../commun/dates.ts";
import { el, faits, tableau } from "../../commun/elements.ts";
import { embleme } from "../../commun/embleme.ts";
import { propre } from "../../commun/noms.ts";
import { enAttente, remplir } from "../../commun/remplir.ts";
import {
  type FideliteCompte,
  type FideliteEtablissement,
  lireFidelite,
  type MouvementFidelite,
} from "../../commun/serveur/fidelite.ts";
import { INJOIGNABLE } from "../../commun/textes.ts";
import { compte, joindre } from "../../commun/typographie.ts";
import { paliers, presents, taux } from "./paliers.ts";

const AUCUN_PROGRAMME =
  "Les établissements que vous fréquentez n’ont pas encore de programme de fidélité. Réservez dans un établissement qui en propose (repérez l’étoile « Programme de fidélité » sur sa fiche).";
const AUCUN_CREDIT = "Aucun crédit pour le moment : il est versé automatiquement à la fin de chaque séjour.";

function heros({ total_solde, etablissements }: FideliteCompte): HTMLElement {
  return el(
    "section",
    "qf-carte",
    embleme(52, undefined, "marque"),
    el("small", null, "Crédit fidélité disponible"),
    el("strong", null, francs(total_solde)),
    el(
      "p",
      null,
      etablissements.length > 0
        ? `Dans ${compte(etablissements.length, "établissement")} · utilisable sur votre note à la réception`
        : "Aucun programme pour le moment",
    ),
  );
}

function phrase(...morceaux: (string | { fort: string })[]): HTMLElement {
  return el(
    "p",
    null,
    ...morceaux.map((morceau) => (typeof morceau === "string" ? morceau : el("b", null, morceau.fort))),
  );
}

function chiffre(libelle: string, somme: number): HTMLElement {
  return el("span", null, libelle, el("b", null, francs(somme)));
}

function ligneMouvement(mouvement: MouvementFidelite): HTMLTableRowElement {
  const ligne = el("tr");
  const jour = mouvement.le.slice(0, 10);
  const perte = mouvement.montant < 0;
  ligne.append(
    el("td", null, dateEntiere(jour)),
    el("td", null, ...faits(joindre(mouvement.libelle, mouvement.reference))),
    el("td", perte ? "perte" : "gain", `${perte ? "−" : "+"}${francs(Math.abs(mouvement.montant))}`),
    el("td", null, francs(mouvement.solde)),
  );
  return ligne;
}

function historique(mouvements: MouvementFidelite[]): HTMLElement[] {
  if (mouvements.length === 0) return [el("p", null, AUCUN_CREDIT)];
  const table = tableau(["Date", "Opération", "Montant", "Solde"]);
  table.createTBody().append(...mouvements.map(ligneMouvement));
  const cadre = el("div", "qf-histo");
  // The table scrolls sideways: with the focus, the arrow keys can scroll it.
  cadre.tabIndex = 0;
  cadre.setAttribute("role", "region");
  cadre.setAttribute("aria-label", "Historique du crédit");
  cadre.append(table);
  return [el("h4", "qf-histo-titre", "Historique du crédit"), cadre];
}

function carte(etablissement: FideliteEtablissement): HTMLElement {
  const { programme, prochain_palier: palier } = etablissement;
  const bloc = el("section", "panneau qf-etab");
  const tete = el("div", "qf-etab-tete");
  const noms = el("div", null, el("h3", null, propre(etablissement.nom)));
  if (etablissement.commune) noms.append(el("small", null, propre(etablissement.commune)));
  tete.append(
    noms,
    programme ? el("span", "badge ok", "Programme actif") : el("span", "badge neutre", "Programme suspendu"),
  );
  const chiffres = el(
    "div",
    "qf-chiffres",
    chiffre("Crédit disponible", etablissement.compte.solde),
    chiffre("Dépenses cumulées", etablissement.compte.ca_cumule),
  );
  bloc.append(tete, chiffres);
  if (palier) {
    bloc.append(
      phrase("Encore ", { fort: francs(palier.reste) }, " de dépenses pour gagner ", {
        fort: `+${francs(palier.bonus)}`,
      }),
    );
  }
  if (programme) {
    bloc.append(
      ...presents([
        paliers(programme, etablissement.compte.ca_cumule),
        programme.resume ? el("p", null, programme.resume) : null,
        taux(programme),
      ]),
    );
  }
  bloc.append(...historique(etablissement.mouvements));
  if (etablissement.utilisation) bloc.append(el("p", "qf-utilisation", etablissement.utilisation));
  return bloc;
}

/** The page "Ma fidélité". Throws if `client-app` hasn't loaded: travellers are then told that it can't be shown. */
export function page(): HTMLElement {
  const racine = el("div", "qf-page");
  racine.id = "client-fidelite";
  remplir(racine, {
    route: "clients/moi/fidelite",
    attente: enAttente("Chargement de votre fidélité…"),
    lire: lireFidelite,
    dessiner: (zone, fidelite) => {
      const { etablissements } = fidelite;
      zone.append(
        heros(fidelite),
        ...(etablissements.length > 0 ? etablissements.map(carte) : [el("p", "qc-vide", AUCUN_PROGRAMME)]),
      );
    },
    indisponible: "Fidélité indisponible pour le moment.",
    injoignable: INJOIGNABLE,
  });
  return racine;
}
