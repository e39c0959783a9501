import { el } from "../../../../../commun/elements.ts";
import { compte } from "../../../../../commun/typographie.ts";
import type { Intervention } from "../../../demo-technicien/publie.ts";
import { auteurDecision, totauxDevis } from "../../modele/devis.ts";
import { texteEtape } from "../../modele/lignes.ts";
import { aHeure } from "../../modele/moments.ts";
import { decisionFinCourante, devisCourant, finCourante } from "../../modele/registre.ts";
import {
  ATTENTE,
  CLOTURE_REFUSEE,
  DEVIS_REFUSE,
  ETAPES,
  etapeDe,
  TERMINE_TECH,
} from "../../modele/statuts.ts";
import { fcfa, texte } from "../../modele/textes.ts";

/** Main facts about a repair in its present status, one per line. */
export function metasCarte(i: Intervention): string[] {
  const { statut, attente, debut } = i;
  const devis = devisCourant(i);
  const refus = statut === DEVIS_REFUSE ? devis?.decisions.at(-1) : null;
  const refusFin = statut === CLOTURE_REFUSEE ? decisionFinCourante(i) : null;
  const fin = statut === TERMINE_TECH ? finCourante(i) : null;
  const total = devis && totauxDevis(devis).total;
  const signalement = i.signalement ? ` · signalement ${i.signalement}` : "";
  return [
    `Priorité ${texte(i.priorite).toLowerCase()} · ${i.technicien ?? "non attribuée"}${signalement}`,
    devis &&
      `Devis ${devis.ref} · ${total === null ? `photographié, ${compte(devis.photos.length, "photo")}` : fcfa(total)}${devis.soumis ? "" : " (brouillon)"}`,
    refus && `Refusé par ${auteurDecision(refus)} (${refus.par}, le ${aHeure(refus)}) : « ${refus.motif} »`,
    statut === ATTENTE &&
      attente &&
      `En attente de pièce depuis le ${aHeure(attente)} : « ${attente.motif} »`,
    refusFin && `Clôture refusée par ${refusFin.par} le ${aHeure(refusFin)} : « ${refusFin.motif} »`,
    debut && `Travaux commencés le ${aHeure(debut)} par ${debut.par}`,
    fin && `Fin déclarée le ${aHeure(fin)} par ${fin.par} · ${compte(fin.photos.length, "photo")}`,
  ].filter((ligne) => typeof ligne === "string");
}

/** The six steps of a repair, with those done and the current one marked. */
export function progression(i: Intervention): HTMLElement {
  const ici = etapeDe(i.statut);
  const etapes = ETAPES.map((nom, rang) => {
    const [classe, dit] =
      rang < ici ? ["fait", "faite"] : rang === ici ? ["ici", "étape actuelle"] : ["", "à venir"];
    const coche = rang < ici ? el("i", null, "✓") : null;
    if (coche) coche.ariaHidden = "true";
    const etape = el("li", classe, coche, el("span", "masque-visuel", `${nom} : ${dit}`));
    if (rang === ici) etape.setAttribute("aria-current", "step");
    return etape;
  });
  const liste = el("ol", "technicien-progression", ...etapes);
  liste.ariaLabel = "Progression du dépannage";
  const lue = el("p", "technicien-progression-texte", texteEtape(i));
  lue.ariaHidden = "true";
  return el("div", null, liste, lue);
}
