import { bouton, el } from "../../../commun/elements.ts";
import { defilerVers } from "../../../commun/mouvement.ts";
import { compte, pluriel } from "../../../commun/typographie.ts";
import { montrerOnglet } from "../detail/dessin.ts";
import { travailDe } from "../detail/travail.ts";
import { dh } from "../formats.ts";
import { lireEvaluationEnvoyee } from "./appareil.ts";
import { etoiles } from "./etoiles.ts";
import { chiffre, moyennes, satisfaction } from "./moyennes.ts";

/** "3 points notés" */
export const pointsNotes = (nombre: number): string =>
  `${compte(nombre, "point")} ${pluriel(nombre, "noté")}`;

interface Contenu {
  niveau: string;
  figure: string;
  surCinq?: boolean;
  surtitre?: string;
  titre: string;
  texte?: string;
  etoiles?: HTMLElement;
  action?: HTMLElement;
}

function noterMonSejour(): HTMLElement {
  return bouton("Noter mon séjour", "demarrage-bouton secondaire court", () => {
    montrerOnglet("note");
    const bloc = document.querySelector("#app #qs-complet");
    if (bloc) defilerVers(bloc);
  });
}

function contenu(zone: HTMLElement): Contenu | null {
  const { dossier, route, notation } = travailDe(zone);
  if (!dossier) return null;
  const { evaluation } = dossier;
  const envoyee = lireEvaluationEnvoyee(route);
  const { generale, points } = moyennes(envoyee?.notes ?? notation.notes, evaluation.categories);
  // If the rating was sent from another phone, the stars given here don't count.
  if (generale !== null && (envoyee || !evaluation.deja)) {
    const { libelle, niveau } = satisfaction(generale);
    return {
      niveau,
      figure: chiffre(generale),
      surCinq: true,
      surtitre: envoyee ? "Votre note globale" : "Votre note globale · non envoyée",
      titre: libelle,
      texte: `${pointsNotes(points)} · moyenne des groupes notés`,
      etoiles: etoiles(generale),
    };
  }
  if (evaluation.deja || envoyee) {
    return {
      niveau: "n5",
      figure: "✓",
      titre: "Séjour évalué",
      texte: "Évaluation anonyme envoyée (le détail reste sur l’appareil qui l’a envoyée).",
    };
  }
  if (evaluation.disponible) {
    return {
      niveau: "n3",
      figure: "–",
      surCinq: true,
      titre: "Pas encore noté",
      texte: evaluation.limite
        ? `Donnez votre avis jusqu’au ${dh(evaluation.limite)}.`
        : "Donnez votre avis.",
      action: noterMonSejour(),
    };
  }
  if (evaluation.close) {
    return { niveau: "vide", figure: "🔒", titre: "Notation close", texte: evaluation.raison };
  }
  return null;
}

/** Fills the rating card under the header: the overall rating, or what can be said without one. */
export function majSynthese(zone: HTMLElement): void {
  const carte = zone.querySelector<HTMLElement>(".qs-synthese");
  if (!carte) return;
  const { dossier, lectures } = travailDe(zone);
  // Keep the card's place until `dossier` has been read.
  if (!dossier && !lectures.echec) return;
  const lu = contenu(zone);
  carte.hidden = !lu;
  if (!lu) return carte.replaceChildren();
  carte.className = `qs-synthese qs-niveau ${lu.niveau}`;
  const figure = el("div", "qs-synthese-figure", lu.figure);
  if (lu.surCinq) figure.append(el("small", null, "/ 5"));
  const texte = el("div", null, el("small", null, lu.surtitre ?? "Votre note globale"));
  if (lu.etoiles) texte.append(lu.etoiles);
  texte.append(el("b", null, lu.titre));
  if (lu.texte) texte.append(el("small", null, lu.texte));
  if (lu.action) texte.append(lu.action);
  carte.replaceChildren(figure, texte);
}
