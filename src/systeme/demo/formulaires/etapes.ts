import { estJour, jourLong, minuit } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import type { Champ } from "../../../commun/espaces/catalogue.ts";
import { qrReservation } from "../../../commun/espaces/qr.ts";
import type { Controle } from "../../../commun/formulaires/champ.ts";
import { type Parcours, parcours } from "../../../commun/formulaires/parcours.ts";
import { ligneResume, titreResume } from "../../../commun/formulaires/resume.ts";
import { insecables } from "../../../commun/typographie.ts";
import type { ModuleFormulaire } from "./champs.ts";
import { champDe } from "./champs.ts";
import { referenceReservation } from "./reference.ts";

export interface EtapeFormulaire {
  titre: string;
  noeuds: readonly Node[];
  /** Checks the step. Returns the error that the step shows, to keep the user there; undefined: the next step opens. */
  valider?: () => string | undefined;
}

export type NavigationEtapes = Pick<Parcours, "aller" | "courant">;

/** Steps and summary of a form that a workspace draws in its own way. */
export interface ParcoursDedie {
  etapes: EtapeFormulaire[];
  /** Shown at the top of the summary. */
  resume: HTMLElement;
  relier(navigation: NavigationEtapes): void;
}

function valeurAffichee({ type }: Champ, { value }: Controle): string {
  const valeur = value.trim();
  return type === "date" && estJour(valeur) ? jourLong(minuit(valeur)) : insecables(valeur);
}

/** Reference of the booking being typed, with its QR code. `redessiner` updates the code. */
function carteReference(module: ModuleFormulaire, formulaire: HTMLFormElement) {
  const reference = referenceReservation((window.QUORVEL_RECEPTION?.reservations.length ?? 0) + 1);
  formulaire.dataset.reference = reference;
  const qr = el("figure", "etapes-ref-qr");
  const carte = el(
    "div",
    "etapes-ref",
    el("span", "etapes-ref-libelle", "Référence de la réservation"),
    el("strong", "rs-reference etapes-ref-valeur", reference),
    el(
      "span",
      "etapes-ref-note",
      "Référence de démonstration : la référence définitive sera attribuée par le serveur. Le QR code reprend la référence et la saisie.",
    ),
    qr,
  );
  const redessiner = () => {
    const saisie = module.champs.map(({ nom }, rang): [string, string] => [
      (nom.split(" (")[0] ?? nom).toUpperCase(),
      champDe(module, formulaire, rang)?.value.trim() ?? "",
    ]);
    qr.replaceChildren(qrReservation(reference, saisie, 112));
  };
  return { carte, redessiner };
}

/** Shows a form one step at a time, then a summary with the form's buttons. The fields are moved, not copied. */
export function etapesFormulaire(
  module: ModuleFormulaire,
  formulaire: HTMLFormElement,
  definitions: readonly EtapeFormulaire[],
  tete?: Node,
): NavigationEtapes | undefined {
  if (definitions.length === 0) return undefined;
  const reference = module.reference === "reservation" ? carteReference(module, formulaire) : null;
  const liste = el("dl", "etapes-resume");
  const enfants = Array.from(formulaire.children);
  const resume = [
    titreResume("Résumé de votre saisie"),
    el(
      "p",
      "etapes-resume-texte",
      "Vérifiez les informations avant de valider. « Modifier » ramène à l’étape concernée.",
    ),
    tete,
    reference?.carte,
    liste,
    enfants.find((enfant) => enfant.matches(".note")),
    enfants.find((enfant) => enfant.matches(".pile-boutons")),
  ].filter((noeud) => noeud !== undefined);

  const remplirResume = () => {
    reference?.redessiner();
    liste.replaceChildren();
    for (const [rang, champ] of module.champs.entries()) {
      const controle = champDe(module, formulaire, rang);
      if (!controle) continue;
      const ligne = ligneResume(champ.nom, valeurAffichee(champ, controle), () =>
        chemin.aller(chemin.rangDe(controle), controle),
      );
      ligne.dataset.champ = String(rang);
      liste.append(ligne);
    }
    const section = chemin.sections.at(-1);
    if (section)
      formulaire.dispatchEvent(new CustomEvent("quorvel-resume", { detail: { liste, resume: section } }));
  };

  const chemin = parcours(
    formulaire,
    [
      ...definitions.map(({ titre, noeuds }) => ({ titre, contenu: noeuds })),
      { titre: "Résumé", contenu: resume },
    ],
    {
      verifier: (rang) => {
        if (!definitions[rang]?.valider?.()) return true;
        chemin.sections[rang]?.querySelector<HTMLElement>(".champ")?.focus();
        return false;
      },
      surEtape: (rang) => {
        if (rang === definitions.length) remplirResume();
      },
    },
  );
  chemin.sections.at(-1)?.classList.add("etape-resume");
  // Waits until the fields have their first values back, and the other listeners have run.
  formulaire.addEventListener("reset", () =>
    setTimeout(() => {
      chemin.montrer(0);
      // The page is still scrolled as it was for the summary: brings the step counter back into view.
      formulaire.firstElementChild?.scrollIntoView({ block: "nearest" });
    }),
  );
  return chemin;
}
