import { bouton, el } from "../../../../../commun/elements.ts";
import type { EtatChambre } from "../../../../../commun/espaces/chambres.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { trouverModule } from "../../../../../commun/espaces/modules.ts";
import type { NomIcone } from "../../../../../commun/icones-metier.ts";
import { NON_DISPONIBLE } from "../../../../../commun/textes.ts";
import type {} from "../../../../reception/tableau-reception/publie.ts";
import type {} from "../../../../stock/demo-stock/publie.ts";
import {
  catalogueArticles,
  catalogueChambres,
  catalogueCreances,
  catalogueReservations,
} from "./catalogues.ts";

interface Indicateur {
  libelle: string;
  valeur: number | string;
  cle: string;
  /** Content of the window that a tap opens. Absent: no window. */
  liste?: () => HTMLElement[];
  /** Title of the window. Absent: `libelle`. */
  titre?: string;
}

function carte(
  { UI, fenetre }: ContexteGestionCaisse,
  titre: string,
  icone: NomIcone,
  indicateurs: readonly Indicateur[],
): HTMLElement {
  const lignes = indicateurs.map(({ libelle, valeur, cle, liste, titre: nom = libelle }) => {
    const textes = [el("span", null, libelle), el("b", null, valeur)];
    const ouvrir = () => fenetre(nom, liste?.() ?? []);
    const element = liste ? bouton("", "tb-caisse-indicateur", ouvrir) : el("span", "tb-caisse-indicateur");
    element.append(...textes);
    if (liste) element.ariaHasPopup = "dialog";
    element.id = `caisse-indicateur-${cle}`;
    return el("li", null, element);
  });
  const panneau = UI.panneau({ titre, icone, note: "Consultation" }, [el("ul", null, ...lignes)]);
  panneau.classList.add("tb-caisse-carte-etat");
  return panneau;
}

/** Cards on the state of the hotel: rooms, bookings, unpaid amounts and stock. */
export function cartesEtat(ctx: ContexteGestionCaisse): HTMLElement[] {
  const { QUORVEL_RECEPTION: plan, QUORVEL_TABLEAU_RECEPTION: reception, QUORVEL_STOCK: stock } = window;
  const creances = trouverModule(ctx.D, "caisse/creances");
  const cartes: HTMLElement[] = [];
  if (plan && reception) {
    const { parEtat } = reception.calculer(plan);
    const chambres = (libelle: string, etat: EtatChambre): Indicateur => ({
      libelle,
      valeur: parEtat[etat],
      cle: `chambres-${etat}`,
      titre: `Chambres ${libelle.toLowerCase()}`,
      liste: () => catalogueChambres(plan, etat),
    });
    cartes.push(
      carte(
        ctx,
        "État des chambres",
        "lit",
        Object.values({
          occupee: chambres("Occupées", "occupee"),
          disponible: chambres("Disponibles", "disponible"),
          entretien: chambres("En nettoyage", "entretien"),
          "hors-service": chambres("Hors service", "hors-service"),
        } satisfies Record<EtatChambre, Indicateur>),
      ),
    );
  }
  cartes.push(
    carte(ctx, "Clients et réservations", "client", [
      {
        libelle: "Réservations",
        cle: "reservations",
        ...(plan && reception
          ? { valeur: plan.reservations.length, liste: () => catalogueReservations(ctx, plan, reception) }
          : { valeur: NON_DISPONIBLE }),
      },
      {
        libelle: "Créances clients",
        cle: "creances",
        ...(creances?.type === "liste"
          ? { valeur: creances.elements.length, liste: () => catalogueCreances(creances.elements) }
          : { valeur: NON_DISPONIBLE }),
      },
    ]),
  );
  if (stock) {
    cartes.push(
      carte(ctx, "Stock", "stock", [
        {
          libelle: "Articles",
          valeur: stock.articles.length,
          cle: "articles",
          titre: "Articles en stock",
          liste: () => catalogueArticles(stock),
        },
      ]),
    );
  }
  return cartes;
}
