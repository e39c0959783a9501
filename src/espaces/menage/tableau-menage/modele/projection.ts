import type { Catalogue, ElementListe } from "../../../../commun/espaces/catalogue.ts";
import type { CleModule } from "../../../../commun/espaces/cles.ts";
import { trouverModule } from "../../../../commun/espaces/modules.ts";
import { signaler } from "../../../../commun/signaler.ts";
import { compte, qte } from "../../../../commun/typographie.ts";
import type { ArticleConsommable, DonneesMenage, TacheNettoyage } from "../../demo-menage/publie.ts";
import { articleFaible } from "./demandes.ts";
import { verifier } from "./verifier.ts";
import { ACTIONS, REAPPRO, REDIGER, SIGNALER, TON, VOIR } from "./vocabulaire.ts";

function actions({ etat, compteRendu }: TacheNettoyage): string[] {
  const proposees = [...ACTIONS[etat]];
  const rapport = compteRendu ? VOIR : etat !== "À nettoyer" && REDIGER;
  if (rapport) proposees.splice(proposees.indexOf(SIGNALER), 0, rapport);
  return proposees;
}

/** Turns a cleaning task into a line of the list that the page shows. */
export function element(tache: TacheNettoyage): ElementListe {
  const { ref, chambre, zone, motif, etat, remise } = tache;
  const photos = remise?.photos.length ? ` (${compte(remise.photos.length, "photo")})` : "";
  const demande = remise ? ` · Gouvernante : « ${remise.motif} »${photos}` : "";
  return {
    titre: `Chambre ${chambre}`,
    sous: `Zone ${zone}${motif ? ` · ${motif}` : ""}${demande}`,
    etat,
    ton: TON[etat],
    ref,
    actions: actions(tache),
  };
}

function elementConsommable(article: ArticleConsommable): ElementListe {
  const { ref, nom, stock, unite, image } = article;
  const faible = articleFaible(article);
  return {
    titre: nom,
    sous: qte(stock, unite),
    etat: faible ? "Stock faible" : "Disponible",
    ton: faible ? "alerte" : "actif",
    ref,
    actions: [REAPPRO],
    ...(image && { image }),
  };
}

/**
 * Copies the day's rooms and supplies into the catalogue's lists, which the pages read. Throws when the data are
 * inconsistent.
 */
export function synchroniser(
  D: Catalogue | null | undefined = window.QUORVEL_DEMO,
  M: DonneesMenage | null | undefined = window.QUORVEL_MENAGE,
): ElementListe[] {
  verifier(M);
  const liste = (cle: CleModule<"menage">) => {
    const module = D && trouverModule(D, cle);
    return module && "elements" in module ? module : null;
  };
  const chambres = liste("menage/chambres");
  if (!chambres) throw new Error("module « Chambres à nettoyer » introuvable");
  chambres.elements = M.taches.map(element);
  const consommables = liste("menage/consommables");
  if (consommables && M.consommables) consommables.elements = M.consommables.map(elementConsommable);
  return chambres.elements;
}

/** Like `synchroniser`, but if the data are inconsistent, logs the error and leaves the lists as they were. */
export function projeter(): void {
  try {
    synchroniser();
  } catch (cause) {
    signaler("Modèle d’entretien non synchronisé", cause);
  }
}
