import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type { CleModule } from "../../../../commun/espaces/cles.ts";
import type { SegmentGraphique } from "../../../../commun/espaces/composants.ts";
import { INSECABLE, insecables, joindre, milliers } from "../../../../commun/typographie.ts";
import { composants } from "../contextes.ts";
import { noteSource, type Section } from "./section.ts";
import {
  elementsDe,
  listeComplete,
  moduleSource,
  nombre,
  somme,
  totalTuiles,
  tuileSource,
} from "./sources.ts";

const total = (segments: readonly SegmentGraphique[]): number => somme(segments.map(({ valeur }) => valeur));

/** Chart that compares some figures of one module. */
export function parts(section: Section<"anneau" | "repartition">): HTMLElement {
  const { type, titre, icone, source, tuiles, series, unite, centre, libelleCentre } = section;
  const segments = tuiles.map((libelle, rang) => ({
    libelle,
    valeur: nombre(tuileSource(source, libelle).valeur),
    ...(series?.[rang] !== undefined && { serie: series[rang] }),
  }));
  const dessin =
    type === "repartition"
      ? composants().repartition(segments)
      : composants().anneau(segments, {
          valeurCentre: centre
            ? insecables(tuileSource(centre.source, centre.tuile).valeur)
            : String(total(segments)),
          libelleCentre: centre?.libelle ?? libelleCentre ?? "Total",
        });
  const note = unite ? `${total(segments)} ${unite}` : "";
  return composants().panneau({ titre, icone, note }, [dessin, noteSource(moduleSource(source))]);
}

export function barres({ titre, icone, elements }: Section<"barres">): HTMLElement {
  const [premier] = elements;
  if (!premier) throw new Error("Tableau de bord : barres sans élément");
  const segments = elements.map(({ source, tuile, serie }) => {
    const { libelle, valeur } = tuileSource(source, tuile);
    return { libelle, valeur: nombre(valeur), serie };
  });
  return composants().panneau({ titre, icone }, [
    composants().barres(segments),
    noteSource(moduleSource(premier.source)),
  ]);
}

/** Shown in place of a chart when the list is incomplete: the chart would be wrong. */
const incomplete = () =>
  composants().indisponible("Répartition non disponible : la liste ne couvre pas le total.");

const sourceListe = (cle: CleModule, total: string) =>
  noteSource(moduleSource(cle), ` (liste complète : sa somme égale le total ${total}).`);

/** Bar chart of a list. `motif` finds each value in the element's second line. */
export function barresListe(section: Section<"barresListe">): HTMLElement {
  const { titre, icone, liste, motif, motifDetail, unite, complete } = section;
  const segments = elementsDe(liste).map(({ titre: libelle, sous }) => {
    const lu = motif.exec(sous);
    const texte = joindre(lu?.[0], motifDetail?.exec(sous)?.[0]).replace(/(\d) /g, `$1${INSECABLE}`);
    return { libelle, valeur: Number(lu?.[1] ?? Number.NaN), texte, serie: 6 };
  });
  // A value that couldn't be read is NaN. The sum then differs from any total, and no chart is drawn.
  if (total(segments) !== totalTuiles(complete))
    return composants().panneau({ titre, icone }, [incomplete()]);
  return composants().panneau({ titre, icone, note: `${total(segments)} ${unite}` }, [
    composants().barres(segments, { detaillees: true }),
    sourceListe(liste, "du rapport"),
  ]);
}

const SERIE_TON: Readonly<Record<Ton, number>> = { alerte: 3, attente: 1, actif: 4, ok: 2, neutre: 6 };

/** Chart of a list's amounts, added up by the state of its elements. */
export function repartitionListe(section: Section<"repartitionListe">): HTMLElement {
  const { titre, icone, liste, unite, complete } = section;
  const elements = listeComplete(liste, complete);
  if (!elements) return composants().panneau({ titre, icone }, [incomplete()]);
  const groupes = new Map<string, { valeur: number; serie: number }>();
  for (const { etat, ton, sous } of elements) {
    const groupe = groupes.get(etat) ?? { valeur: 0, serie: SERIE_TON[ton] };
    groupes.set(etat, { ...groupe, valeur: groupe.valeur + nombre(sous) });
  }
  const texte = (valeur: number) => `${milliers(valeur)}${INSECABLE}${unite}`;
  const segments = Array.from(groupes, ([libelle, { valeur, serie }]) => ({
    libelle,
    valeur,
    serie,
    texte: texte(valeur),
  }));
  return composants().panneau({ titre, icone, note: texte(total(segments)) }, [
    composants().repartition(segments),
    sourceListe(liste, "des créances clients"),
  ]);
}
