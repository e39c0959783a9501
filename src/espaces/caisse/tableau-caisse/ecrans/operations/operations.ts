import { montant, somme } from "../../../../../commun/argent.ts";
import { borner } from "../../../../../commun/bornes.ts";
import { dateEntiere, jourDecale, jourIso } from "../../../../../commun/dates.ts";
import { bouton, el } from "../../../../../commun/elements.ts";
import type { Ton } from "../../../../../commun/espaces/catalogue.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import { tableDonnees } from "../../../../../commun/espaces/table-donnees.ts";
import { compte, joindre } from "../../../../../commun/typographie.ts";
import { EtatVisite } from "../../../../../commun/vivant.ts";
import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import type { OperationRattachee } from "../../modele/caisses.ts";
import { dateCourte } from "../../modele/dates.ts";
import { adressePage, NOTE_LECTURE, type PageCaisse } from "../../modele/vocabulaire.ts";
import {
  annonce,
  ficheConsultation,
  type LigneConsultation,
  lienSecondaire,
  racine,
} from "../kit/elements.ts";
import { type BarreFiltres, barreFiltres, filtresEnFenetre } from "../kit/filtres.ts";
import { jeuCaisse } from "../kit/jeu.ts";

interface Operation {
  ref: string;
  heure: string;
  montant: number;
}

interface Filtre<Op> {
  libelle: string;
  de: (op: Op) => string | number | undefined;
  valeurs: (C: DonneesCaisse) => readonly (string | number)[];
}

/** What differs between the two pages that `pageOperations` draws: money paid out, and funds received. */
export interface ConfigOperations<Op extends Operation> {
  quoi: string;
  idListe: string;
  idFiche: string;
  ton: Ton;
  signe: string;
  lister: (C: DonneesCaisse) => OperationRattachee<Op>[];
  /** Whether the page has a date filter and a sort order. */
  tri?: boolean;
  /** Rows on a page. Absent: all the rows on one page. */
  parPage?: number;
  /** Filters. Each key is the name of the field that the filter reads. */
  filtres: Readonly<Record<string, Filtre<Op>>>;
  /** Columns added after the date, the time, the reference and the amount. */
  colonnes: Readonly<Record<string, (operation: OperationRattachee<Op>) => string | undefined>>;
  fiche: (operation: OperationRattachee<Op>) => LigneConsultation[];
}

/** Page of a single operation. */
function ficheOperation<Op extends Operation>(
  { UI }: ContexteGestionCaisse,
  page: PageCaisse,
  ref: string,
  cfg: ConfigOperations<Op>,
  operations: readonly OperationRattachee<Op>[],
): HTMLElement {
  const operation = operations.find(({ op }) => op.ref === ref);
  if (!operation) {
    const introuvable = `${cfg.quoi} « ${ref} » introuvable dans les données de démonstration.`;
    return racine(UI, page, UI.indisponible(introuvable));
  }
  return racine(
    UI,
    page,
    UI.panneau({ titre: `${cfg.quoi} ${ref}`, icone: page.icone, note: "Consultation" }, [
      ficheConsultation(cfg.fiche(operation), cfg.idFiche),
    ]),
    UI.note(NOTE_LECTURE),
    lienSecondaire("Retour à la liste", adressePage(page.id)),
  );
}

interface Pages {
  pied: HTMLElement;
  /** Returns the rows of the current page, and updates the position shown: "6 – 10 sur 12". */
  trancher: <T>(liste: readonly T[]) => readonly T[];
  recommencer: () => void;
}

const PAGES = new EtatVisite(() => ({ numero: 1 }));

function pages(idListe: string, parPage: number, montrer: () => void): Pages {
  const place = PAGES.courant;
  const tourner = (texte: string, nom: string, cle: string, pas: number) => {
    const element = bouton(texte, "bouton secondaire", () => {
      place.numero += pas;
      montrer();
    });
    element.id = `${idListe}-${cle}`;
    element.ariaLabel = nom;
    return element;
  };
  const precedente = tourner("‹ Précédent", "Page précédente", "precedent", -1);
  const suivante = tourner("Suivant ›", "Page suivante", "suivant", 1);
  const position = el("span", "tb-caisse-pagination-texte");
  position.ariaLive = "polite";
  const pied = el("nav", "tb-caisse-pagination", precedente, position, suivante);
  pied.id = `${idListe}-pages`;
  return {
    pied,
    recommencer: () => {
      place.numero = 1;
    },
    trancher: (liste) => {
      const dernier = Math.max(1, Math.ceil(liste.length / parPage));
      const numero = Math.min(dernier, Math.max(1, place.numero));
      place.numero = numero;
      const debut = (numero - 1) * parPage;
      const tranche = liste.slice(debut, debut + parPage);
      position.textContent =
        liste.length > 0 ? `${debut + 1} – ${debut + tranche.length} sur ${liste.length}` : "0 sur 0";
      borner(precedente, suivante, numero === 1, numero === dernier);
      return tranche;
    },
  };
}

const ORDRES = [
  ["recent", "Plus récentes d’abord"],
  ["ancien", "Plus anciennes d’abord"],
] as const;

function criteres<Op extends Operation>(
  C: DonneesCaisse,
  { idListe, filtres, tri }: ConfigOperations<Op>,
  changer: () => void,
): BarreFiltres<string> {
  const choix = Object.entries(filtres).map(([champ, { libelle, valeurs }]) => [
    `filtre-${champ}`,
    {
      libelle,
      options: [["", "Tous"], ...valeurs(C).map((valeur) => [String(valeur), String(valeur)])] as const,
    },
  ]);
  return barreFiltres(
    `${idListe}-filtres`,
    idListe,
    {
      ...Object.fromEntries(choix),
      ...(tri && {
        date: { libelle: "Date", type: "date" },
        tri: { libelle: "Trier par date", options: ORDRES },
      }),
    },
    changer,
  );
}

/** Page that lists the money paid out, or the funds received. `parametre`: reference of one operation, shown alone. */
export function pageOperations<Op extends Operation>(
  ctx: ContexteGestionCaisse,
  page: PageCaisse,
  parametre: string | null,
  cfg: ConfigOperations<Op>,
): HTMLElement {
  const { UI } = ctx;
  const C = jeuCaisse();
  const toutes = cfg.lister(C);
  if (parametre) return ficheOperation(ctx, page, parametre, cfg, toutes);

  const { quoi, idListe, ton, signe, tri = false, parPage } = cfg;
  const filtres = criteres(C, cfg, () => {
    feuilles?.recommencer();
    montrer();
  });
  const { valeur, actif } = filtres;
  const champs = Object.entries(cfg.filtres);
  const jour = () => (tri ? valeur("date") : "");

  const dits = () =>
    [
      ...champs.map(([champ, { libelle }]) => filtres.decrire(`filtre-${champ}`, `${libelle} : `)),
      jour() && `Date : ${dateEntiere(jour())}`,
    ].filter(Boolean);
  const verbe = tri ? "Trier et filtrer" : "Filtrer";
  const { zone, maj } = filtresEnFenetre(ctx, filtres, {
    id: idListe,
    titre: `${verbe} les ${quoi.toLowerCase()}s`,
    verbe,
    resume: () =>
      joindre(...dits(), tri ? `Tri : ${filtres.texte("tri").toLowerCase()}` : null) || "Aucun filtre",
    // The sort order isn't counted: it hides nothing.
    nombreActifs: () => dits().length,
  });
  const total = annonce("tb-caisse-total", `${idListe}-total`);
  const liste = el("div", "tb-caisse-operations-zone");
  const feuilles = parPage ? pages(idListe, parPage, () => montrer()) : null;

  function montrer(): void {
    maj();
    const retenues = toutes.filter(
      ({ op, date }) =>
        champs.every(([champ, { de }]) => {
          const voulue = valeur(`filtre-${champ}`);
          return !voulue || String(de(op)) === voulue;
        }) &&
        (!jour() || jourIso(jourDecale(date)) === jour()),
    );
    if (tri && actif("tri")) retenues.reverse();
    total.textContent = joindre(
      compte(retenues.length, "opération"),
      `total ${montant(somme(retenues, ({ op }) => op.montant))}`,
    );
    liste.replaceChildren(
      // The type names only the columns common to both pages: `cfg.colonnes` adds others.
      tableDonnees<OperationRattachee<Op>, "Date" | "Heure" | "Référence" | "Montant">({
        id: idListe,
        libelle: page.titre,
        simple: true,
        vide: "Aucune opération pour ces filtres.",
        lignes: feuilles?.trancher(retenues) ?? retenues,
        colonnes: {
          Date: ({ date }) => dateCourte(date),
          Heure: ({ op }) => op.heure,
          Référence: ({ op }) => op.ref,
          Montant: ({ op }) => badge(signe + montant(op.montant), ton),
          ...cfg.colonnes,
        },
        essentiel: "Montant",
        enTexte: true,
        montant: "Montant",
        attrs: ({ op }) => ({ "data-ref": op.ref }),
        ouvrir: ({ op }) => ({ lien: adressePage(page.id, op.ref) }),
      }),
    );
  }
  montrer();
  return racine(
    UI,
    page,
    UI.panneau({ titre: page.titre, icone: page.icone, note: compte(toutes.length, "opération") }, [
      zone,
      total,
      liste,
      feuilles?.pied,
    ]),
    UI.note(NOTE_LECTURE),
  );
}
