import { unSeulAppui } from "../../../commun/appui.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { CodeRole } from "../../../commun/espaces/droits.ts";
import { alerteErreur, groupeChamp } from "../../../commun/formulaires/champ.ts";
import type { PhotoJointe } from "../../../commun/photos.ts";
import { compte } from "../../../commun/typographie.ts";
import type { PlanHotel } from "../../reception/demo-reception/publie.ts";
import { type CibleTrouvee, noterPrestation, remettreEnEntretien, responsables } from "../modele/controle.ts";
import { nomComplet } from "../modele/equipe.ts";
import { zonePhotosRemise } from "../photos.ts";
import type { DonneesGouvernante } from "../publie.ts";
import { caseACocher } from "./elements.ts";

/** The room or the space under inspection, and what its window does with an answer. */
export interface Controle {
  G: DonneesGouvernante;
  R: PlanHotel | undefined;
  cible: CibleTrouvee;
  type: string;
  id: string;
  titre: string;
  acteur: CodeRole | null;
  annuler: () => void;
  reussir: (texte: string) => void;
}

/** Says above the fields why it was refused, and shows it: the button stands well below. */
function ligneRefus() {
  const { ligne, signaler } = alerteErreur("gouvernante-controle-erreur");
  const refuser = (erreur: string | undefined) => {
    signaler(erreur);
    ligne.scrollIntoView({ block: "center" });
  };
  return { ligne, refuser };
}

/** A view that changes something: its fields, then its two buttons. */
function vue(
  champs: readonly Node[],
  texte: string,
  annuler: () => void,
  confirmer: () => void,
): HTMLFormElement {
  const envoyer = bouton(texte, "bouton", unSeulAppui);
  envoyer.type = "submit";
  const actions = el(
    "div",
    "gouvernante-actions dialogue-suite",
    bouton("Annuler", "bouton secondaire", annuler),
    envoyer,
  );
  const formulaire = el("form", "formulaire", ...champs, actions);
  formulaire.noValidate = true;
  formulaire.autocomplete = "off";
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    confirmer();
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

/** The maids to tick, those in charge being ticked already. */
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

/** Why it goes back to cleaning, with photos, and to whom that is sent. */
export function vueRemise(controle: Controle): VueControle {
  const { G, R, type, id, titre, acteur, annuler, reussir } = controle;
  const { ligne, refuser } = ligneRefus();
  const motif = texteLibre("gouvernante-controle-motif", "Motif de la remise en entretien");
  const photos: PhotoJointe[] = [];
  const zone = el("div", "groupe");
  const prises = zonePhotosRemise(zone, photos);
  const { groupe, choisies } = choixFilles(controle, "Envoyer à (filles de chambre)");
  const envoyer = () => {
    const saisie = { type, id, motif: motif.controle.value, photos, filles: choisies() };
    const recu = remettreEnEntretien(G, R, saisie, acteur);
    if (!recu.ok) return refuser(recu.erreur);
    const { ref, photos: jointes, filles } = recu.remise;
    const combien = jointes.length > 0 ? `, ${compte(jointes.length, "photo")}` : "";
    reussir(`${titre} remise en entretien (${ref}${combien}), envoyée à ${filles.join(", ")}.`);
  };
  return {
    formulaire: vue([ligne, motif.groupe, zone, groupe], "Confirmer la remise en entretien", annuler, () =>
      prises.quandLues(envoyer),
    ),
    premier: motif.controle,
  };
}

/** What the cleaning is worth, and whose it was. */
export function vueNotation(controle: Controle): VueControle {
  const { G, R, type, id, acteur, annuler, reussir } = controle;
  const { ligne, refuser } = ligneRefus();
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
  const enregistrer = () => {
    const note = notes.querySelector<HTMLInputElement>("input:checked")?.value ?? "";
    const saisie = { type, id, note, filles: choisies(), commentaire: commentaire.controle.value };
    const recu = noterPrestation(G, R, saisie, acteur);
    if (!recu.ok) return refuser(recu.erreur);
    reussir(`Note ${recu.evaluation.note}/5 enregistrée (${recu.evaluation.ref}).`);
  };
  return {
    formulaire: vue([ligne, notes, groupe, commentaire.groupe], "Enregistrer la note", annuler, enregistrer),
    premier: notes.querySelector("input"),
  };
}
