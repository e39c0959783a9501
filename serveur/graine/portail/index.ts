import type { GenrePage } from "../../contrat.ts";
import { CATALOGUES, type CatalogueSeme } from "./catalogues.ts";
import { DESTINATIONS, type DestinationSemee } from "./destinations.ts";
import { EXPERIENCES, type ExperienceSemee } from "./experiences.ts";
import { LIEUX, type LieuSeme } from "./lieux.ts";

/** What the platform's administrator has published. */
export interface PortailSeme {
  /** Whether the home page is published. */
  publie: boolean;
  /** Published lists that the home page shows, in their order. */
  accueil: string[];
  catalogues: Map<string, CatalogueSeme>;
  destinations: Map<string, DestinationSemee>;
  lieux: Map<string, LieuSeme>;
  experiences: Map<string, ExperienceSemee>;
  /** Previews by token: the kind and the key of what each shows. */
  apercus: Map<string, { objet: GenrePage; cle: string }>;
}

const parSlug = <T extends { slug: string }>(semes: readonly T[]): Map<string, T> =>
  new Map(structuredClone(semes).map((seme) => [seme.slug, seme]));

const APERCUS = [
  ["accueil", ""],
  ["catalogue", "a-voir"],
  ["ville", "man"],
  ["lieu", "dent-de-man"],
  ["service", "une-journee-de-tissage"],
  ["pays", "CI"],
] as const;

/**
 * Makes the portal's contents. `codes` names every establishment, the best rated first.
 * The tokens of the previews are 1 to 6, written with 64 digits.
 */
export function semerPortail(codes: string[]): PortailSeme {
  const catalogues = parSlug(CATALOGUES);
  const sures = catalogues.get("adresses-sures");
  if (sures) {
    // Puts the best rated hotel third: it already comes first in the sections further down the home page.
    const [meilleur = "", un = "", deux = "", ...autres] = codes.slice(0, 51);
    sures.elements = [un, deux, meilleur, ...autres].map((code) => ["etablissement", code]);
  }
  return {
    publie: true,
    accueil: CATALOGUES.map(({ slug }) => slug),
    catalogues,
    destinations: parSlug(DESTINATIONS),
    lieux: parSlug(LIEUX),
    experiences: parSlug(EXPERIENCES),
    apercus: new Map(
      APERCUS.map(([objet, cle], rang) => [String(rang + 1).padStart(64, "0"), { objet, cle }]),
    ),
  };
}
