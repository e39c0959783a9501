import { bouton } from "../../../commun/elements.ts";
import type { Espace } from "../../../commun/espaces/catalogue.ts";
import type { CleModule, IdEspace } from "../../../commun/espaces/cles.ts";
import { autorise } from "../../../commun/espaces/controle.ts";
import type { CodeRole } from "../../../commun/espaces/droits.ts";
import { reserver } from "../../../commun/espaces/reserve.ts";
import type { IdPage } from "../../../espaces/caisse/tableau-caisse/modele/vocabulaire.ts";
import type { IdBloc } from "../../../espaces/reception/tableau-reception/ecrans/suivi/blocs.ts";
import { estConsultation, trouverEspace } from "../espaces.ts";
import { etat } from "../etat.ts";
import { adresseCourante, adresseEspace, lireRoute, segments } from "./adresses.ts";

/** A page of another workspace that the user may only read. `origine`: the address to go back to. */
export interface Consultation {
  page: string;
  origine: string;
}

export interface Refus {
  mode: "refus";
  espace: Espace;
  page: string;
}

export type Acces = { mode: "normal" } | { mode: "consultation"; consultation: Consultation } | Refus;

type DecisionAcces = Acces | { mode: "redirection"; redirection: string; sansProfil: boolean };

/** Addresses that exist. With this type, the compiler refuses a misspelt one in `CONSULTABLES`. */
type PageEspace = `#/e/${CleModule | `reception/suivi-${IdBloc}` | `caisse/gestion-${IdPage}`}`;

/**
 * Pages of other workspaces that a role may read, with every address below them. `routeConsultable` adds a few more.
 */
const CONSULTABLES: Readonly<Partial<Record<CodeRole, readonly PageEspace[]>>> = {
  gerant: [
    "#/e/reception/occupations",
    "#/e/reception/tableau",
    "#/e/reception/suivi-reservations",
    "#/e/reception/suivi-prioritaires",
    "#/e/caisse/session",
    "#/e/caisse/gestion-historique",
    "#/e/caisse/creances",
    "#/e/menage/chambres",
    "#/e/gouvernante/rapport",
    "#/e/stock/tableau",
    "#/e/stock/articles",
    "#/e/technicien/interventions",
    "#/e/technicien/historique",
    "#/e/cuisine/kds",
    "#/e/cuisine/ruptures",
  ],
  cuisinier: ["#/e/stock/tableau", "#/e/stock/articles"],
};

/** A user who may read the page on the left may also read the one on the right. */
const SOUS_PAGES_CONSULTATION = new Map<string, PageEspace>([
  ["#/e/stock/tableau", "#/e/stock/articles"],
  ["#/e/technicien/interventions", "#/e/technicien/historique"],
  ["#/e/cuisine/kds", "#/e/cuisine/ruptures"],
]);

const SUIVI_RECEPTION = /^#\/e\/reception\/(suivi-.*|occupations|tableau)$/;

export function routeConsultable(consultation: Pick<Consultation, "page"> | null, adresse: string): boolean {
  if (!consultation) return false;
  const { page } = consultation;
  return (
    adresse === page ||
    adresse.startsWith(`${page}/`) ||
    SOUS_PAGES_CONSULTATION.get(page) === adresse ||
    (page.startsWith("#/e/reception/") && SUIVI_RECEPTION.test(adresse))
  );
}

/** Role of the user. Operations check the rights of this role, whatever workspace is shown. */
export const roleActeur = (): CodeRole | null => etat.profilActif;

export const espaceProfil = (): IdEspace | null =>
  (etat.profilActif && window.QUORVEL_DROITS?.ROLES[etat.profilActif].espace) ?? null;

export const accueilProfil = (): string => adresseEspace(espaceProfil());

export const nomProfil = (): string => trouverEspace(espaceProfil())?.nom ?? "";

const identite = (): string | null =>
  (etat.profilActif && window.QUORVEL_DROITS?.identite(etat.profilActif)) ?? null;

export const identiteProfil = (): string => (etat.profilActif ? (identite() ?? `Profil ${nomProfil()}`) : "");

export function libelleProfil(): string {
  const signe = identite();
  return signe ? `${nomProfil()} (${signe})` : nomProfil();
}

export const estRacineProfil = (): boolean =>
  etat.profilActif !== null && adresseCourante() === accueilProfil();

/** Decides whether the user may open this address, only read it, or is refused or sent elsewhere. */
export function controlerAcces(adresse: string): DecisionAcces {
  const [premier, second] = segments(adresse);
  const espace = premier === "e" ? trouverEspace(second) : undefined;
  const profil = etat.profilActif;
  if (premier === "apropos" || (!espace && !profil)) return { mode: "normal" };
  if (!profil) return { mode: "redirection", redirection: "#/", sansProfil: true };
  const origine = accueilProfil();
  if (!espace) return { mode: "redirection", redirection: origine, sansProfil: false };
  if (espace.id === espaceProfil()) return { mode: "normal" };
  if (profil === "gerant" && etat.retourGerant && routeConsultable(etat.retourGerant, adresse)) {
    return { mode: "consultation", consultation: etat.retourGerant };
  }
  const page = CONSULTABLES[profil]?.find((listee) => routeConsultable({ page: listee }, adresse));
  if (page && autorise(profil, `espace.${espace.id}.consulter`)) {
    return { mode: "consultation", consultation: { page, origine } };
  }
  return { mode: "refus", espace, page: adresse };
}

/** Role that the page shown belongs to, named after its workspace. */
export function roleConsultation(): string {
  const [, espace] = lireRoute();
  return trouverEspace(espace)?.nom ?? "autre rôle";
}

export const motifReserve = (): string => `Réservé : ${roleConsultation()}`;

/**
 * Whether the page shown reserves this action to another role. An action that only shows something is never reserved.
 */
export function actionReservee(action: string): boolean {
  const espace = trouverEspace(lireRoute()[1]);
  if (!espace || action.startsWith("Voir ") || estConsultation(action)) return false;
  return !autorise(roleActeur(), `espace.${espace.id}.agir`);
}

export const desactiverAction = (element: HTMLButtonElement): HTMLButtonElement =>
  reserver(element, motifReserve(), nomProfil());

/** A button for an action, disabled when the action is reserved to another role. */
export function boutonMetier(texte: string, classe: string, action: () => void): HTMLButtonElement {
  const element = bouton(texte, classe, action);
  return actionReservee(texte) ? desactiverAction(element) : element;
}
