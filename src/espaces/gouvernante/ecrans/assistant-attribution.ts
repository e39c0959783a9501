import { unSeulAppui } from "../../../commun/double-appui.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { remonter } from "../../../commun/espaces/defilement.ts";
import { champTemoin } from "../../../commun/formulaires/champ.ts";
import { effacerSurPlace } from "../../../commun/formulaires/erreurs.ts";
import { attribuer, nomsElements } from "../modele/attribution.ts";
import { etages, nomComplet } from "../modele/equipe.ts";
import type { AttributionZones, DonneesGouvernante } from "../publie.ts";
import { alerte, caseACocher, details, succes } from "./elements.ts";
import { avatar } from "./filles.ts";

const ETAPES = ["Zones", "Filles de chambre", "Résumé"];
const TYPES = [
  ["chambres", "Chambres de l’hôtel"],
  ["environnement", "Environnement de l’hôtel"],
] as const;

/** Selector of what takes the focus once a step is drawn: the first match in the step. */
const CIBLES = '.message-erreur, [aria-checked="true"], [type="checkbox"], .principal, [role="status"]';

interface Saisie {
  type: AttributionZones["type"];
  /** Room numbers or references of spaces, in the order in which they were ticked. */
  elements: string[];
  filles: string[];
}

function cocher(saisie: Saisie, liste: "elements" | "filles", valeur: string, coche: boolean): void {
  const autres = saisie[liste].filter((une) => une !== valeur);
  saisie[liste] = coche ? [...autres, valeur] : autres;
}

/** Names of the steps, with the current one marked. */
function reperes(etape: number): HTMLElement {
  const etapes = ETAPES.map((nom, rang) => {
    const element = el("li", rang < etape ? "fait" : rang === etape ? "actif" : null, `${rang + 1}. ${nom}`);
    if (rang === etape) element.ariaCurrent = "step";
    return element;
  });
  return el("ol", "gouvernante-etapes", ...etapes);
}

/** Chooses between rooms and spaces. Another type of zone clears what was ticked. */
function choixType(saisie: Saisie, surChoix: () => void): HTMLElement {
  const types = TYPES.map(([type, libelle]) => {
    const choisi = type === saisie.type;
    const choix = bouton(libelle, choisi ? "actif" : null, () => {
      if (!choisi) saisie.elements = [];
      saisie.type = type;
      surChoix();
    });
    choix.setAttribute("role", "radio");
    choix.ariaChecked = String(choisi);
    return choix;
  });
  const groupe = el("div", "segments", ...types);
  groupe.setAttribute("role", "radiogroup");
  groupe.ariaLabel = "Type de zone";
  return groupe;
}

function choixZones(G: DonneesGouvernante, saisie: Saisie): HTMLElement[] {
  const { type, elements } = saisie;
  const choix = (valeur: string, titre: string, detail: string) =>
    caseACocher({ valeur, titre, detail, coche: elements.includes(valeur) }, (coche) =>
      cocher(saisie, "elements", valeur, coche),
    );
  if (type === "environnement") {
    const espaces = G.environnement.map(({ ref, nom, filles }) =>
      choix(ref, nom, filles.length > 0 ? `En charge : ${filles.join(", ")}` : "Non affecté"),
    );
    return [el("div", "gouvernante-cases", ...espaces)];
  }
  return etages(window.QUORVEL_RECEPTION).flatMap(({ etage, chambres }) => [
    el("h3", "gouvernante-section-titre", `Étage ${etage}`),
    el(
      "div",
      "gouvernante-cases en-plaques",
      ...chambres.map(({ numero }) => {
        const filles = (G.chambres[numero] ?? []).map((fille) => fille.replace("AGENT DÉMO ", "A"));
        return choix(numero, numero, filles.join(", ") || "libre");
      }),
    ),
  ]);
}

const choixFilles = (G: DonneesGouvernante, saisie: Saisie): HTMLElement =>
  el(
    "div",
    "gouvernante-cases",
    ...G.fillesDeChambre.map((fille) => {
      const valeur = nomComplet(fille);
      return caseACocher(
        {
          valeur,
          titre: valeur,
          detail: `${fille.telephone} · ${fille.service} (${fille.horaire})`,
          tete: avatar(fille),
          coche: saisie.filles.includes(valeur),
        },
        (coche) => cocher(saisie, "filles", valeur, coche),
      );
    }),
  );

function resume(G: DonneesGouvernante, saisie: Saisie): HTMLElement[] {
  const { type, elements, filles } = saisie;
  const chambres = type === "chambres";
  const noms = nomsElements(G, saisie);
  return [
    details([
      ["Type de zone", TYPES.find(([code]) => code === type)?.[1] ?? ""],
      [
        `${chambres ? "Chambres" : "Espaces"} (${elements.length})`,
        chambres ? `Chambres ${[...noms].sort().join(", ")}` : noms.join(", "),
      ],
      [`Filles de chambre (${filles.length})`, filles.join(", ")],
    ]),
    el(
      "p",
      "tb-note",
      `La validation remplace les filles de chambre en charge de ces ${chambres ? "chambres" : "espaces"}. Démonstration : modification en mémoire, rien n’est transmis.`,
    ),
  ];
}

const boutonEtape = (texte: string, classe: string, action: () => void) =>
  bouton(texte, classe, (appui) => {
    // The next step has a button in the same place: a double tap must not press both.
    unSeulAppui(appui);
    action();
  });

/** Opens a window that puts maids in charge of zones, in three steps: zones, maids, summary. */
export function assistantAttribution(
  ctx: Pick<ContexteGouvernante, "fenetre" | "acteur">,
  apres?: () => void,
): HTMLElement {
  const G = window.QUORVEL_GOUVERNANTE;
  const corps = el("div", "gouvernante-assistant");
  const saisie: Saisie = { type: "chambres", elements: [], filles: [] };
  if (!G) return corps;

  const temoin = champTemoin();
  const noter = () => {
    temoin.value = [...saisie.elements, ...saisie.filles].join("/");
  };
  corps.addEventListener("change", noter);

  const afficher = (etape: number, contenu: readonly Node[], actions: readonly Node[]) => {
    corps.replaceChildren(
      reperes(etape),
      ...(etape < ETAPES.length ? [temoin] : []),
      ...contenu,
      el("div", "gouvernante-actions dialogue-suite", ...actions),
    );
    const cible = corps.querySelector<HTMLElement>(CIBLES);
    cible?.focus();
    remonter(corps);
  };
  const dire = (erreur?: string) => (erreur ? [alerte(erreur)] : []);
  // The message asks to tick something: any tick clears it.
  corps.addEventListener("input", () => {
    const dite = corps.querySelector<HTMLElement>(".message-erreur");
    if (dite) effacerSurPlace(dite);
  });
  const precedent = (action: () => void) => boutonEtape("Précédent", "bouton secondaire", action);
  const suivant = (texte: string, action: () => void) => boutonEtape(texte, "bouton principal", action);

  const zones = (erreur?: string) => {
    const types = choixType(saisie, () => {
      noter();
      zones();
    });
    const avancer = () => {
      if (saisie.elements.length > 0) return filles();
      zones(saisie.type === "chambres" ? "Cochez au moins une chambre." : "Cochez au moins un espace.");
    };
    afficher(0, [types, ...dire(erreur), ...choixZones(G, saisie)], [suivant("Suivant", avancer)]);
  };
  const filles = (erreur?: string) =>
    afficher(
      1,
      [...dire(erreur), choixFilles(G, saisie)],
      [
        precedent(() => zones()),
        suivant("Suivant", () =>
          saisie.filles.length > 0 ? synthese() : filles("Cochez au moins une fille de chambre."),
        ),
      ],
    );
  const synthese = (erreur?: string) =>
    afficher(
      2,
      [...resume(G, saisie), ...dire(erreur)],
      [precedent(() => filles()), suivant("Valider l’attribution", valider)],
    );
  const valider = () => {
    const recu = attribuer(G, window.QUORVEL_RECEPTION, saisie, ctx.acteur);
    if (!recu.ok) {
      const montrer = recu.etape === 1 ? zones : recu.etape === 2 ? filles : synthese;
      return montrer(recu.erreur);
    }
    const { ref, type, elements, filles: choisies } = recu.attribution;
    const quoi = type === "chambres" ? "chambre(s)" : "espace(s)";
    afficher(
      ETAPES.length,
      [succes(`Attribution ${ref} enregistrée : ${elements.length} ${quoi} → ${choisies.join(", ")}.`)],
      [],
    );
    const fermer = corps.closest(".dialogue-boite")?.querySelector(".dialogue-actions > button");
    if (fermer) fermer.textContent = "Fermer";
    apres?.();
  };

  ctx.fenetre(
    "Attribuer des chambres ou des espaces",
    [corps],
    [{ texte: "Annuler", classe: "bouton secondaire" }],
  );
  zones();
  return corps;
}
