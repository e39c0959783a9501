import type { ElementListe, TicketCuisine, Tuile } from "../../../../commun/espaces/catalogue.ts";
import type { CleModule } from "../../../../commun/espaces/cles.ts";
import { type SourceModule, situerModule } from "../../../../commun/espaces/modules.ts";
import { insecables } from "../../../../commun/typographie.ts";
import type { TuileSource, TuilesSource } from "../../../../donnees/demo-tableaux/publie.ts";
import { catalogue } from "../../etat.ts";

/**
 * The dashboards repeat what the workspaces' other pages show: this file finds it there. Its functions throw when a
 * name isn't found: no half-built dashboard is shown.
 */

function introuvable(quoi: string, cle: CleModule, nom?: string): Error {
  return new Error(`Tableau de bord : ${quoi} introuvable ${cle}${nom === undefined ? "" : ` › ${nom}`}`);
}

export function moduleSource(cle: CleModule): SourceModule {
  const source = situerModule(catalogue(), cle);
  if (!source) throw introuvable("module source", cle);
  return source;
}

export function elementsDe(cle: CleModule): ElementListe[] {
  const { module } = moduleSource(cle);
  return "elements" in module ? module.elements : [];
}

export function tuileSource(cle: CleModule, libelle: string): Tuile {
  const { module } = moduleSource(cle);
  const tuile = "tuiles" in module && module.tuiles.find((une) => une.libelle === libelle);
  if (!tuile) throw introuvable("tuile", cle, libelle);
  return tuile;
}

export function elementSource(cle: CleModule, titre: string): ElementListe {
  const element = elementsDe(cle).find((un) => un.titre === titre);
  if (!element) throw introuvable("élément", cle, titre);
  return element;
}

function ticketsDe(cle: CleModule): TicketCuisine[] | null {
  const { module } = moduleSource(cle);
  return "commandes" in module ? module.commandes : null;
}

export function ticketSource(cle: CleModule, reference: string): TicketCuisine {
  const ticket = ticketsDe(cle)?.find(({ ref }) => ref === reference);
  if (!ticket) throw introuvable("commande", cle, reference);
  return ticket;
}

export function champSource(cle: CleModule, champ: string): string {
  const { module } = moduleSource(cle);
  const valeur = "champs" in module && module.champs?.find(({ nom }) => nom === champ)?.valeur;
  if (!valeur) throw introuvable("champ", cle, champ);
  return valeur;
}

/** Number of a module's entries; with `etat`, only those in this state. */
export function compte({ source, etat }: { source: CleModule; etat?: string }): number {
  const entrees = ticketsDe(source) ?? elementsDe(source);
  return entrees.filter((entree) => !etat || entree.etat === etat).length;
}

/** The digits of a text, as one number: "480 000 FCFA" gives 480000, and a text without any gives 0. */
export const nombre = (valeur: string): number => Number(valeur.replace(/\D/g, ""));

export const somme = (valeurs: readonly number[]): number =>
  valeurs.reduce((total, valeur) => total + valeur, 0);

export const totalTuiles = ({ source, tuiles }: TuilesSource): number =>
  somme(tuiles.map((libelle) => nombre(tuileSource(source, libelle).valeur)));

/** Elements of a list, if their amounts add up to the figure of this tile; null: the list is incomplete. */
export function listeComplete(cle: CleModule, { source, tuile }: TuileSource): ElementListe[] | null {
  const elements = elementsDe(cle);
  const total = somme(elements.map(({ sous }) => nombre(sous)));
  return total === nombre(tuileSource(source, tuile).valeur) ? elements : null;
}

export function valeurEtUnite(texte: string): { valeur: string; unite: string } {
  const [, valeur, unite] = /^(.*)\s(FCFA|%)$/s.exec(insecables(texte)) ?? [];
  return { valeur: valeur ?? insecables(texte), unite: unite ?? "" };
}
