import { trouverEspace } from "../espaces.ts";
import { APP_CLIENT } from "../etat.ts";

export const adresseCourante = (): string => location.hash || "#/";

/** Parts of an address between its slashes, not decoded. */
export const segments = (adresse: string): string[] =>
  adresse.replace(/^#\/?/, "").split("/").filter(Boolean);

export const lireRoute = (): string[] => segments(adresseCourante());

export const adresseEspace = (id: string | null): string => `#/e/${id ?? ""}`;

const RECHERCHE = "#/e/client/recherche";

/** Address of a module's page. In the traveller's application, the module "recherche" leads to the list of hotels. */
export function adresseModule(espace: string, module: string): string {
  const adresse = `${adresseEspace(espace)}/${module}`;
  return APP_CLIENT && adresse === RECHERCHE ? "#/catalogue" : adresse;
}

export const dansEspace = (adresse: string, id: string | null): boolean =>
  adresse === adresseEspace(id) || adresse.startsWith(`${adresseEspace(id)}/`);

/** For addresses of the cash desk that end with a record or a page number: the list that the back button opens. */
const LISTES_CAISSE = new Map([
  ["gestion-detail", "gestion-encaissements"],
  ["gestion-historique", "gestion-historique"],
  ["gestion-chiffre", "gestion-caisses"],
  ["gestion-caisses", "gestion-caisses"],
  ["gestion-entrees", "gestion-entrees"],
  ["gestion-decaissements", "gestion-decaissements"],
]);

/** The page above an address. `cibleParente` also knows about pages read in another workspace. */
export function cibleParenteHabituelle(adresse: string): string {
  const [premier, espace = "", page = "", ...suite] = segments(adresse);
  if (premier !== "e" || !page) return "#/";
  const liste = espace === "caisse" && suite.length === 1 ? LISTES_CAISSE.get(page) : undefined;
  if (liste) return `#/e/caisse/${liste}`;
  return suite.length === 0 && trouverEspace(espace) ? adresseEspace(espace) : "#/";
}
