import { montant, somme } from "../../../../commun/argent.ts";
import { derniersDAbord, jourDecale, jourIso } from "../../../../commun/dates.ts";
import { el } from "../../../../commun/elements.ts";
import type { ContexteCuisine } from "../../../../commun/espaces/contexte.ts";
import { joindre, milliers } from "../../../../commun/typographie.ts";
import type { CommandeCuisine, DonneesCuisine } from "../../demo-cuisine/publie.ts";
import { libelleLieu, montantCommande, nonSoldee, plat, TON_ETAT } from "../modele/commandes.ts";
import { verifier } from "../modele/verifier.ts";
import { champChoix, champDate } from "./champs.ts";
import { ficheCommande } from "./commande.ts";
import { composants, jeuCuisine, page } from "./jeu.ts";
import { type ArticleRecherche, listeAvecRecherche } from "./liste.ts";

const TOUS = "tous";

function resume(C: DonneesCuisine, commandes: readonly CommandeCuisine[]): HTMLElement {
  const vendu = (liste: readonly CommandeCuisine[]) =>
    somme(liste, (commande) => montantCommande(C, commande));
  const aSolder = vendu(commandes.filter(nonSoldee));
  return composants().kpis([
    {
      libelle: "Commandes",
      valeur: milliers(commandes.length),
      icone: "liste",
      etat: "info",
      sous: "Selon les filtres",
    },
    {
      libelle: "Montant total (FCFA)",
      valeur: milliers(vendu(commandes)),
      icone: "billet",
      etat: "succes",
      sous: "Commandes affichées",
    },
    {
      libelle: "Reste à solder (FCFA)",
      valeur: milliers(aSolder),
      icone: "alerte",
      etat: aSolder > 0 ? "avert" : "succes",
      sous: "En attente ou livré non soldé",
    },
    {
      libelle: "Livrées",
      valeur: milliers(commandes.filter(({ etat }) => etat.startsWith("Livré")).length),
      icone: "depart",
      sous: "Livré soldé ou non",
    },
  ]);
}

function item(C: DonneesCuisine, commande: CommandeCuisine): ArticleRecherche {
  const { ref, heure, lieu, lignes, etat } = commande;
  const plats = lignes.map(([id, quantite]) => `${plat(C, id)?.nom} ×${quantite}`).join(", ");
  const premier = plat(C, lignes[0]?.[0] ?? "");
  return {
    texte: [ref, libelleLieu(lieu), etat, plats].join(" "),
    o: {
      titre: ref,
      ...(premier && { image: premier.image }),
      principal: montant(montantCommande(C, commande)),
      secondaires: [plats, joindre(`Livraison : ${libelleLieu(lieu)}`, heure)],
      etat,
      ton: TON_ETAT[etat],
      cle: ref,
      detail: () => ficheCommande(C, commande, premier),
    },
  };
}

/** The page of the day's orders, filtered by state, place and date. */
export function construireCommandes(ctx: ContexteCuisine): HTMLElement {
  const C = jeuCuisine();
  verifier(C);
  const montrer = () => {
    const [etatVoulu, lieuVoulu, jour] = [etat, lieu, date].map(({ controle }) => controle.value);
    const commandes = derniersDAbord(
      C.commandes.filter(
        (commande) =>
          (etatVoulu === TOUS || commande.etat === etatVoulu) &&
          (lieuVoulu === TOUS || commande.lieu.type === lieuVoulu) &&
          (!jour || jourIso(jourDecale(commande.jour ?? 0)) === jour),
      ),
    );
    chiffres.replaceChildren(resume(C, commandes));
    liste.replaceChildren(
      listeAvecRecherche(
        ctx,
        "cui-commandes-liste",
        commandes.map((commande) => item(C, commande)),
        "commande",
        "Commandes de démonstration du jour : aucun encaissement ni aucune livraison réels.",
      ),
    );
  };
  const etat = champChoix(
    { id: "cui-commandes-etat", libelle: "État" },
    [[TOUS, "Tous les états"], ...C.etats.map((un) => [un, un] as const)],
    montrer,
  );
  const lieu = champChoix(
    { id: "cui-commandes-lieu", libelle: "Lieu de livraison" },
    [
      [TOUS, "Tous les lieux"],
      ["Table", "Tables"],
      ["Chambre", "Chambres"],
      ["Directe", "Directe (comptoir)"],
    ],
    montrer,
  );
  const date = champDate(
    { id: "cui-commandes-date", libelle: "Date", valeur: jourIso(jourDecale(0)) },
    montrer,
  );
  const chiffres = el("div");
  chiffres.id = "cui-commandes-resume";
  const liste = el("div");
  montrer();
  return page(
    "cui-commandes",
    el("div", "tb-caisse-filtres cui-filtres", etat.groupe, lieu.groupe, date.groupe),
    chiffres,
    liste,
  );
}
