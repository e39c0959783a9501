import { el, vider } from "../../../../commun/elements.ts";
import type { ContexteChambres } from "../../../../commun/espaces/contexte.ts";
import { etatVide } from "../../../../commun/espaces/elements.ts";
import { filtre } from "../../../../commun/espaces/filtre.ts";
import * as traces from "../../../../commun/traces.ts";
import { journee } from "../modele/journee.ts";
import { compter, filtrer } from "../modele/taches.ts";
import { bandeauRetour, retour } from "../retour.ts";
import { signalementEnAttente } from "../transmission.ts";
import { construireSignalement } from "./signalements/formulaire.ts";

const TOUTES = "toutes";

let dernierFiltre = TOUTES;

/** Draws the list of rooms to clean. After `preparerSignalement`, draws the form of an anomaly report instead. */
export function construireListe(ctx: ContexteChambres): HTMLElement {
  const M = journee();
  const compteurs = compter(M);
  if (signalementEnAttente()) return construireSignalement(ctx);

  const { module, liste } = ctx;
  const corps = el("div");
  corps.id = "menage-liste-corps";
  const afficher = (etat: string) => {
    dernierFiltre = etat;
    const refs = new Set(filtrer(M, etat).map(({ ref }) => ref));
    const elements = "elements" in module ? module.elements.filter(({ ref }) => ref && refs.has(ref)) : [];
    vider(corps);
    if ("elements" in module && elements.length > 0) return liste({ ...module, elements }, corps);
    const vide = etatVide(
      "Aucune chambre",
      etat === TOUTES
        ? "Aucune tâche de nettoyage dans votre liste."
        : `Aucune chambre « ${etat} » dans votre liste.`,
      traces.lit,
    );
    vide.id = "menage-liste-vide";
    corps.append(vide);
  };
  const etats = M.etats.map((etat) => [etat, `${etat} (${compteurs[etat]})`] as const);
  const valeur = etats.some(([etat]) => etat === dernierFiltre) ? dernierFiltre : TOUTES;
  const dit = retour();
  const bloc = el(
    "div",
    "menage-liste",
    dit && bandeauRetour(dit),
    filtre(
      {
        id: "menage-filtre-etat",
        libelle: "Afficher",
        options: [[TOUTES, `Toutes les chambres (${compteurs.total})`], ...etats],
        valeur,
      },
      afficher,
    ),
    corps,
  );
  afficher(valeur);
  return bloc;
}
