import { montant } from "../../../../../commun/argent.ts";
import { el } from "../../../../../commun/elements.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import { tableDonnees } from "../../../../../commun/espaces/table-donnees.ts";
import { compte, milliers } from "../../../../../commun/typographie.ts";
import { listeCaisses } from "../../modele/caisses.ts";
import { dateCourte } from "../../modele/dates.ts";
import { tonSession } from "../../modele/tons.ts";
import { adressePage, type PageCaisse, TAILLE_PAGE } from "../../modele/vocabulaire.ts";
import { ouvrirCaisse } from "../kit/caisse.ts";
import { lienSecondaire, racine } from "../kit/elements.ts";
import { jeuCaisse } from "../kit/jeu.ts";

/** Links to the previous and next pages of the list. Each page has its own address, so Back and Forward work. */
function pagination(numero: number, pages: number, total: number): HTMLElement {
  const premiere = (numero - 1) * TAILLE_PAGE + 1;
  const derniere = Math.min(numero * TAILLE_PAGE, total);
  const aller = (texte: string, vers: number) => lienSecondaire(texte, adressePage("caisses", vers));
  const navigation = el(
    "nav",
    "tb-caisse-pagination",
    numero > 1 ? aller("Précédent", numero - 1) : null,
    el(
      "span",
      "tb-caisse-pagination-texte",
      total > 0 ? `${premiere} – ${derniere} sur ${total}` : "0 sur 0",
    ),
    numero < pages ? aller("Suivant", numero + 1) : null,
  );
  navigation.ariaLabel = "Pages de la liste des caisses";
  return navigation;
}

/** Page that lists every register opened today or before. */
export function construireCaisses(
  ctx: ContexteGestionCaisse,
  page: PageCaisse,
  parametre: string | null,
): HTMLElement {
  const { UI } = ctx;
  const C = jeuCaisse();
  const caisses = listeCaisses(C);
  const pages = Math.max(1, Math.ceil(caisses.length / TAILLE_PAGE));
  const numero = Math.min(pages, Math.max(1, Number.parseInt(parametre ?? "", 10) || 1));
  const table = tableDonnees({
    id: "caisse-caisses-liste",
    libelle: "Liste des caisses",
    lignes: caisses.slice((numero - 1) * TAILLE_PAGE, numero * TAILLE_PAGE),
    colonnes: {
      Journée: ({ date }) => dateCourte(date),
      État: ({ session: { etat } }) => badge(etat, tonSession(etat)),
      Caissier: ({ session }) => session.caissier,
      Caisse: ({ session }) => session.caisse,
      Programme: ({ session }) => session.programme,
      "Héberg.": ({ ca }) => milliers(ca.hebergement.brut),
      Resto: ({ ca }) => milliers(ca.restaurant.brut),
      Remise: ({ ca }) => milliers(ca.remises),
      Dépense: ({ ca }) => milliers(ca.depenses),
      "Total net": ({ ca }) => montant(ca.marge),
    },
    essentiel: "Total net",
    enTexte: true,
    nombres: ["Héberg.", "Resto", "Remise", "Dépense", "Total net"],
    attrs: ({ session }) => ({ "data-session": session.id }),
    ouvrir: ({ session }) => ({ action: () => ouvrirCaisse(ctx, C, session.id) }),
    // A table shows 5, 10, 25 or 50 rows at once: 25 is enough for our `TAILLE_PAGE` rows.
    taille: 25,
  });
  return racine(
    UI,
    page,
    el(
      "div",
      "tb-caisse-caisses-tete",
      UI.note(
        "Consultation seulement : l’ouverture, la reprise et la clôture des caisses se font sur QUORVEL PC.",
      ),
    ),
    UI.panneau({ titre: "Gestion des caisses", icone: page.icone, note: compte(caisses.length, "caisse") }, [
      table,
    ]),
    pagination(numero, pages, caisses.length),
    UI.note(
      "Total net = transactions − (dépenses + remises), comme dans QUORVEL PC. Données fictives de démonstration.",
    ),
  );
}
