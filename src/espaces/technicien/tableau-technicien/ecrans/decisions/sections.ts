import { el } from "../../../../../commun/elements.ts";
import type { ContexteDepannage } from "../../../../../commun/espaces/contexte.ts";
import type { SectionGerant } from "../../../../../commun/espaces/ecrans.ts";
import type { NomIcone } from "../../../../../commun/icones-metier.ts";
import { bandeauRetour, prendre, retenir } from "../../memoire.ts";
import type { AuTourDe } from "../../modele/actions.ts";
import { brouillonsDe, donnees } from "../../modele/registre.ts";
import { A_CONFIRMER, A_VALIDER, DEVIS_ATTENTE, DEVIS_SOUMIS, TERMINE_TECH } from "../../modele/statuts.ts";
import { verifier } from "../../modele/verifier/verifier.ts";
import { reprendreMotifs } from "../action.ts";
import type { ContexteEcran } from "../contexte.ts";
import { CREER, panneauCreation } from "../creation/panneau.ts";
import { enFenetre } from "../fenetre.ts";
import { panneauConfirmation, panneauDevis, panneauFins, panneauValidation } from "./panneaux.ts";

const SUITE = "Décision locale de démonstration : rien n’est transmis.";

interface Section {
  id: string;
  titre: string;
  icone: NomIcone;
  nombre: () => number;
  dessiner: (ctx: ContexteEcran) => HTMLElement;
}

/**
 * The manager's panels, by the status of the repairs that they list. Each status in which `ACTIONS` expects the manager
 * to decide needs a panel: the compiler asks for it.
 */
const DECISIONS_GERANT: Readonly<Record<AuTourDe<"gerant">, Omit<Section, "nombre">>> = {
  [A_CONFIRMER]: {
    id: "demandes",
    titre: "Demandes à confirmer",
    icone: "liste",
    dessiner: panneauConfirmation,
  },
  [DEVIS_ATTENTE]: {
    id: "devis",
    titre: "Devis à approuver",
    icone: "billet",
    dessiner: (ctx) => panneauDevis(ctx, "gerant"),
  },
  [TERMINE_TECH]: {
    id: "fins",
    titre: "Fins de travaux à confirmer",
    icone: "info",
    dessiner: panneauFins,
  },
};

const SECTIONS_GERANT: readonly Section[] = [
  {
    id: "creation",
    titre: CREER,
    icone: "technicien",
    nombre: () => brouillonsDe(donnees(), "gerant").length,
    dessiner: (ctx) => panneauCreation(ctx, "gerant", "technicien-gerant-creation"),
  },
  ...Object.entries(DECISIONS_GERANT).map(([attendu, section]) => ({
    ...section,
    nombre: () => donnees().interventions.filter(({ statut }) => statut === attendu).length,
  })),
];

/** The administrator's panels, also by status. */
const DECISIONS_ADMIN: Readonly<Record<AuTourDe<"administrateur">, Section["dessiner"]>> = {
  [A_VALIDER]: panneauValidation,
  [DEVIS_SOUMIS]: (ctx) => panneauDevis(ctx, "administrateur"),
};

/**
 * Opens one of the manager's panels in a window. After each decision, the window opens again with what is left to
 * decide. `avant` is the window's former content: reasons being typed there are kept.
 */
export function ouvrirSectionGerant(ctx: ContexteDepannage, id: string, avant?: ParentNode): void {
  const section = SECTIONS_GERANT.find((une) => une.id === id);
  if (!section) return;
  verifier(donnees());
  const contenu = el("div", "technicien-section");
  const revenant = {
    ...ctx,
    rafraichir: () => {
      retenir("section", { id, contenu });
      ctx.rafraichir();
    },
  };
  enFenetre(revenant, section.titre, (hote) => {
    contenu.append(...[bandeauRetour(SUITE), section.dessiner(revenant)].filter((noeud) => noeud !== null));
    if (avant) reprendreMotifs(avant, contenu);
    hote.append(contenu);
  });
}

/** The manager's panels: how much waits in each, and how to open it. */
export function sectionsGerant(ctx: ContexteDepannage): SectionGerant[] {
  verifier(donnees());
  return SECTIONS_GERANT.map(({ id, titre, icone, nombre }) => ({
    id,
    titre,
    icone,
    nombre: nombre(),
    ouvrir: () => ouvrirSectionGerant(ctx, id),
  }));
}

export function reprendreSectionGerant(ctx: ContexteDepannage): void {
  const section = prendre("section");
  if (section) ouvrirSectionGerant(ctx, section.id, section.contenu);
}

const blocDecisions = (id: string, ...contenu: readonly (Node | null)[]): HTMLElement => {
  const bloc = el("section", "technicien-page", bandeauRetour(SUITE), ...contenu);
  bloc.id = id;
  // When the page is redrawn, `document` still holds its former drawing, where reasons may be half typed.
  reprendreMotifs(document, bloc);
  return bloc;
};

/** A page with all of the manager's panels. */
export function construireValidationGerant(ctx: ContexteDepannage): HTMLElement {
  verifier(donnees());
  return blocDecisions(
    "technicien-validation-gerant",
    ...SECTIONS_GERANT.map(({ dessiner }) => dessiner(ctx)),
  );
}

/** A page with all of the administrator's panels. */
export function construireValidationAdmin(ctx: ContexteDepannage): HTMLElement {
  verifier(donnees());
  return blocDecisions(
    "technicien-validation-admin",
    panneauCreation(ctx, "administrateur", "technicien-admin-creation"),
    ...Object.values(DECISIONS_ADMIN).map((dessiner) => dessiner(ctx)),
  );
}
