import { bouton, el } from "../../../commun/elements.ts";
import type { CodeRole } from "../../../commun/espaces/droits.ts";
import type { Echec } from "../../../commun/espaces/resultat.ts";
import { alerteErreur, groupeChamp } from "../../../commun/formulaires/champ.ts";
import { effacerSurPlace } from "../../../commun/formulaires/erreurs.ts";
import type { PhotoJointe } from "../../../commun/photos.ts";
import { compte } from "../../../commun/typographie.ts";
import type { PlanHotel } from "../../reception/demo-reception/publie.ts";
import { type CibleTrouvee, noterPrestation, remettreEnEntretien, responsables } from "../modele/controle.ts";
import { nomComplet } from "../modele/equipe.ts";
import { zonePhotosRemise } from "../photos.ts";
import type { DonneesGouvernante, TypeCible } from "../publie.ts";
import { caseACocher } from "./elements.ts";

/** Data for the forms of the inspection window. `annuler` and `reussir` lead back to its first view. */
export interface Controle {
  G: DonneesGouvernante;
  R: PlanHotel | undefined;
  cible: CibleTrouvee;
  type: TypeCible;
  id: string;
  titre: string;
  acteur: CodeRole | null;
  annuler: () => void;
  reussir: (texte: string) => void;
}

interface OptionsVue {
  /** Fields, from top to bottom. Their keys are the names that a refusal gives in `champ`. */
  champs: Readonly<Record<string, HTMLElement>>;
  texte: string;
  annuler: () => void;
  /** Makes the change, or returns the refusal. undefined: the change is made. */
  confirmer: () => Echec | undefined;
  /** Runs `suite` once the photos are read. Absent: at once. */
  attendre?: (suite: () => void) => void;
}

/** A form that changes something: its fields, then two buttons. A refusal is shown above the field at fault. */
function vue({
  champs,
  texte,
  annuler,
  confirmer,
  attendre = (suite) => suite(),
}: OptionsVue): HTMLFormElement {
  const { ligne, signaler } = alerteErreur("gouvernante-controle-erreur");
  const premier = Object.values(champs)[0];
  const refuser = ({ erreur, champ = "" }: Echec) => {
    const fautif = champs[champ] ?? premier;
    fautif?.before(ligne);
    signaler(erreur);
    fautif?.querySelector<HTMLElement>("input, textarea, button")?.focus({ preventScroll: true });
    ligne.scrollIntoView({ block: "center" });
  };
  const envoyer = bouton(texte, "bouton");
  envoyer.type = "submit";
  const actions = el(
    "div",
    "gouvernante-actions dialogue-suite",
    bouton("Annuler", "bouton secondaire", annuler),
    envoyer,
  );
  const formulaire = el("form", "formulaire", ligne, ...Object.values(champs), actions);
  formulaire.noValidate = true;
  formulaire.autocomplete = "off";
  formulaire.addEventListener("input", () => effacerSurPlace(ligne));
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    attendre(() => {
      const refus = confirmer();
      if (refus) refuser(refus);
    });
  });
  return formulaire;
}

const texteLibre = (id: string, libelle: string) => {
  const zone = el("textarea");
  zone.rows = 2;
  return groupeChamp(zone, { id, libelle });
};

const ensemble = (legende: string, contenu: Node) =>
  el("fieldset", "groupe", el("legend", "etiquette", legende), contenu);

/** Tick boxes of the maids. The maids in charge are ticked already. */
function choixFilles({ G, cible }: Controle, legende: string) {
  const coches = responsables(G, cible);
  const cases = G.fillesDeChambre.map((fille) => {
    const valeur = nomComplet(fille);
    return caseACocher({ valeur, titre: valeur, coche: coches.includes(valeur) });
  });
  const groupe = ensemble(legende, el("div", "gouvernante-cases", ...cases));
  const choisies = () =>
    Array.from(groupe.querySelectorAll<HTMLInputElement>("input:checked"), ({ value }) => value);
  return { groupe, choisies };
}

export interface VueControle {
  formulaire: HTMLFormElement;
  /** Takes the focus once the view is shown. */
  premier: HTMLElement | null;
}

/** The form that sends a room or a space back to cleaning: reason, photos, and maids to tell. */
export function vueRemise(controle: Controle): VueControle {
  const { G, R, type, id, titre, acteur, annuler, reussir } = controle;
  const motif = texteLibre("gouvernante-controle-motif", "Motif de la remise en entretien");
  const photos: PhotoJointe[] = [];
  const zone = el("div", "groupe");
  const prises = zonePhotosRemise(zone, photos);
  const { groupe, choisies } = choixFilles(controle, "Envoyer à (filles de chambre)");
  const envoyer = (): Echec | undefined => {
    const saisie = { type, id, motif: motif.controle.value, photos, filles: choisies() };
    const recu = remettreEnEntretien(G, R, saisie, acteur);
    if (!recu.ok) return recu;
    const { ref, photos: jointes, filles } = recu.remise;
    const combien = jointes.length > 0 ? `, ${compte(jointes.length, "photo")}` : "";
    reussir(`${titre} remise en entretien (${ref}${combien}), envoyée à ${filles.join(", ")}.`);
    return undefined;
  };
  return {
    formulaire: vue({
      champs: { motif: motif.groupe, photos: zone, filles: groupe },
      texte: "Confirmer la remise en entretien",
      annuler,
      confirmer: envoyer,
      attendre: prises.quandLues,
    }),
    premier: motif.controle,
  };
}

/** The form that rates a cleaning: rating, maids rated, and comment. */
export function vueNotation(controle: Controle): VueControle {
  const { G, R, type, id, acteur, annuler, reussir } = controle;
  const choix = [1, 2, 3, 4, 5].map((note) => {
    const bulle = el("input");
    bulle.type = "radio";
    bulle.name = "gouvernante-note";
    bulle.value = String(note);
    return el("label", "gouvernante-note", bulle, el("span", null, `${note} ★`));
  });
  const notes = ensemble("Note de la prestation", el("div", "gouvernante-notes", ...choix));
  const { groupe, choisies } = choixFilles(controle, "Filles de chambre notées");
  const commentaire = texteLibre(
    "gouvernante-controle-commentaire",
    "Commentaire (obligatoire pour une note de 2 ou moins)",
  );
  const enregistrer = (): Echec | undefined => {
    const note = notes.querySelector<HTMLInputElement>("input:checked")?.value ?? "";
    const saisie = { type, id, note, filles: choisies(), commentaire: commentaire.controle.value };
    const recu = noterPrestation(G, R, saisie, acteur);
    if (!recu.ok) return recu;
    reussir(`Note ${recu.evaluation.note}/5 enregistrée (${recu.evaluation.ref}).`);
    return undefined;
  };
  return {
    formulaire: vue({
      champs: { note: notes, filles: groupe, commentaire: commentaire.groupe },
      texte: "Enregistrer la note",
      annuler,
      confirmer: enregistrer,
    }),
    premier: notes.querySelector("input"),
  };
}
