import { montant } from "../../../../../commun/argent.ts";
import { dateEntiere, jourDecale, jourIso } from "../../../../../commun/dates.ts";
import { el } from "../../../../../commun/elements.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import { tableDonnees } from "../../../../../commun/espaces/table-donnees.ts";
import { groupeChamp, surChoix } from "../../../../../commun/formulaires/champ.ts";
import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { listeCaisses } from "../../modele/caisses.ts";
import { tonSession } from "../../modele/tons.ts";
import { adressePage } from "../../modele/vocabulaire.ts";
import { ouvrirCaisse } from "../kit/caisse.ts";

/** Date field that lists the registers of a day. If there is only one, its page opens at once. */
export function rechercheDateChiffre(
  ctx: ContexteGestionCaisse,
  C: DonneesCaisse,
  dateCourante: number | null,
): HTMLElement {
  const resultat = el("div", "tb-caisse-chiffre-date-resultat");
  resultat.ariaLive = "polite";

  const chercher = (iso: string) => {
    resultat.replaceChildren();
    if (!iso) return;
    const date = dateEntiere(iso);
    const caisses = listeCaisses(C).filter((une) => jourIso(jourDecale(une.date)) === iso);
    const [premiere] = caisses;
    if (!premiere) {
      resultat.append(ctx.UI.note(`Aucune caisse le ${date} dans les données de démonstration.`));
    } else if (caisses.length === 1) {
      location.hash = adressePage("chiffre", premiere.session.id);
    } else {
      resultat.append(
        ctx.UI.note(`${caisses.length} caisses le ${date} : choisissez une caisse.`),
        tableDonnees({
          id: "caisse-chiffre-date-liste",
          libelle: `Caisses du ${date}`,
          lignes: caisses,
          colonnes: {
            Date: () => date,
            Caissier: ({ session }) => session.caissier,
            Caisse: ({ session }) => session.caisse,
            État: ({ session: { etat } }) => badge(etat, tonSession(etat)),
            "Recette totale": ({ ca }) => montant(ca.recetteTotale),
          },
          essentiel: "Recette totale",
          enTexte: true,
          nombres: ["Recette totale"],
          ouvrir: ({ session }) => ({ action: () => ouvrirCaisse(ctx, C, session.id) }),
        }),
      );
    }
  };
  const champ = el("input");
  champ.type = "date";
  champ.value = dateCourante === null ? "" : jourIso(jourDecale(dateCourante));
  surChoix(champ, () => chercher(champ.value));
  const { groupe } = groupeChamp(champ, { id: "caisse-chiffre-date", libelle: "Date" });
  return el("div", "tb-caisse-chiffre-date", groupe, resultat);
}
