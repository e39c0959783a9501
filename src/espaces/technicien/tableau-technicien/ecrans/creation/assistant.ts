import { el } from "../../../../../commun/elements.ts";
import { cheminer, repereEtapes } from "../../../../../commun/formulaires/parcours.ts";
import type { RoleDepannage } from "../../../demo-technicien/publie.ts";
import { momentDe } from "../../modele/moments.ts";
import { donnees, identite, intervention, modifiable, referenceSuivante } from "../../modele/registre.ts";
import { boutonAction, formulaire, titreFormulaire } from "../briques.ts";
import { type ContexteEcran, refusConsultation } from "../contexte.ts";
import { enregistrement } from "./enregistrement.ts";
import { CONFIRMATION, ETAPES_CREATION, RESUME } from "./etapes.ts";
import { identification, type Redaction, rappelDemande, resumeDemande, suites } from "./resume.ts";
import { saisieCreation } from "./saisie.ts";

/** Opens the six-step form of a request: a new one, a draft to resume, or a request to change (`modification`). */
export function assistantCreation(
  ctx: ContexteEcran,
  role: RoleDepannage,
  ref: string | null = null,
  modification = false,
): void {
  if (refusConsultation(ctx)) return;
  const T = donnees();
  const i = intervention(T, ref);
  if (modification && !modifiable(T, i, role)) {
    return ctx.informer(
      "Modification impossible",
      i
        ? `La demande ${i.ref} est « ${i.statut} » : seule une demande en attente peut être modifiée, et seulement par son émetteur.`
        : "Demande introuvable.",
    );
  }
  const titre = modification
    ? `Modifier la demande ${ref}`
    : i
      ? `Reprendre le brouillon ${ref}`
      : "Créer un dépannage";
  const redaction: Redaction = {
    i,
    modification,
    reference: i?.ref ?? referenceSuivante(T),
    role,
    par: identite(T, role) ?? "",
    ouverture: momentDe(new Date()),
  };
  ctx.dialogue(titre, construire(ctx, redaction));
}

function construire(ctx: ContexteEcran, redaction: Redaction): readonly Node[] {
  const saisie = saisieCreation(redaction);
  const { enregistrer, brouillon, erreurs } = enregistrement(ctx, redaction, saisie.lire);
  const contenus: readonly (readonly Node[])[] = [
    [identification(redaction)],
    saisie.panne,
    saisie.lieu,
    [saisie.photos],
    [],
    suites(redaction),
  ];
  /** Shown at the top of each step except the first: what was typed on the steps before. */
  const releves = ETAPES_CREATION.map((_, rang) =>
    rang === 0 ? null : el("div", rang === RESUME ? null : "technicien-rappel"),
  );
  const sections = ETAPES_CREATION.map((titre, rang) =>
    el("section", "technicien-etape", titreFormulaire(titre), releves[rang], ...(contenus[rang] ?? [])),
  );
  const form = formulaire("technicien-creation", ...sections);
  form.addEventListener("submit", (evenement) => evenement.preventDefault());

  const repere = repereEtapes(ETAPES_CREATION, " : ");
  const precedent = boutonAction("Précédent", "secondaire", "precedent");
  const suivant = boutonAction("Suivant", "principal", "");
  const chemin = cheminer(form, {
    repere,
    sections,
    precedent,
    suivant,
    attendre: saisie.quandLues,
    verifier: saisie.verifier,
    surEtape: (rang) => {
      enregistrer.hidden = rang !== CONFIRMATION;
      brouillon.hidden = rang !== CONFIRMATION || redaction.modification;
      const relever = rang === RESUME ? resumeDemande : rappelDemande;
      releves[rang]?.replaceChildren(...relever(redaction, saisie.lire(), rang));
      saisie.signaler({});
      erreurs.hidden = true;
    },
  });
  const navigation = el(
    "div",
    "technicien-actions technicien-navigation dialogue-suite",
    suivant,
    enregistrer,
    precedent,
    brouillon,
  );
  navigation.setAttribute("role", "group");
  navigation.ariaLabel = "Navigation de l’assistant";
  const note = "Démonstration locale : « Fermer » abandonne la saisie non enregistrée ; rien n’est transmis.";
  chemin.montrer(0);
  // The window takes the focus as it opens: the first step gets it afterwards.
  setTimeout(() => chemin.aller(0));
  return [repere.tete, form, erreurs, navigation, el("p", "dialogue-note", note)];
}
