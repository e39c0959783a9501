import { dateEntiere } from "../../../commun/dates.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { alerteErreur, groupeChamp } from "../../../commun/formulaires/champ.ts";
import type { PhotoJointe } from "../../../commun/photos.ts";
import { compte } from "../../../commun/typographie.ts";
import { galerie } from "../../menage/tableau-menage/ecrans/galerie.ts";
import { noteEcrite } from "../../menage/tableau-menage/ecrans/recus/notes.ts";
import { lieuDemande } from "../../menage/tableau-menage/modele/recus.ts";
import {
  derniereNote,
  noterPrestation,
  remettreEnEntretien,
  responsables,
  tacheDe,
  trouverCible,
} from "../modele/controle.ts";
import { nomComplet } from "../modele/equipe.ts";
import { libelleEtat } from "../modele/etats.ts";
import { zonePhotosRemise } from "../photos.ts";
import type { DonneesGouvernante } from "../publie.ts";
import { caseACocher, details, type LigneDetail, section, succes } from "./elements.ts";
import { remonter } from "./page.ts";

type Outils = Pick<ContexteGouvernante, "fenetre" | "acteur" | "consultation">;
type Cible = NonNullable<ReturnType<typeof trouverCible>>;

/** Where a room or a space stands, and what was last asked of it. */
function situation(G: DonneesGouvernante, cible: Cible, type: string, id: string): (Node | null)[] {
  const tache = "chambre" in cible ? tacheDe(id) : null;
  const note = derniereNote(G, type, id);
  const lignes: LigneDetail[] =
    "chambre" in cible
      ? [
          ["Chambre", `${id} · ${cible.chambre.type} · étage ${cible.chambre.etage}`],
          ["État", libelleEtat(cible.chambre.etat)],
        ]
      : [
          ["Espace", cible.espace.nom],
          ["État", cible.espace.etat ?? "Propre"],
        ];
  const commentaire = note?.commentaire ? ` · « ${note.commentaire} »` : "";
  const remise = G.remises.filter((une) => une.type === type && une.cible === id).at(-1);
  return [
    details([
      ...lignes,
      ["Filles de chambre", responsables(G, cible).join(", ") || "Non affectée"],
      [
        "Tâche de nettoyage",
        tache ? `${tache.etat}${tache.motif ? ` (${tache.motif})` : ""}` : "Aucune tâche en cours",
      ],
      [
        "Dernière note",
        note ? `${noteEcrite(note.note)} · ${dateEntiere(note.date)} ${note.heure}${commentaire}` : "Aucune",
      ],
    ]),
    remise
      ? section(
          "Dernière remise en entretien",
          el(
            "p",
            "gouvernante-remise",
            `${dateEntiere(remise.date)} ${remise.heure} · ${remise.motif} · envoyée à ${remise.filles.join(", ")}`,
          ),
          remise.photos.length > 0
            ? galerie(remise.photos, (rang, nom) => `Zone à nettoyer, photo ${rang} : ${nom}`)
            : null,
        )
      : null,
  ];
}

/** The maids to tick, those in charge being ticked already. */
function choixFilles(G: DonneesGouvernante, cible: Cible, legende: string) {
  const coches = responsables(G, cible);
  const cases = G.fillesDeChambre.map((fille) => {
    const valeur = nomComplet(fille);
    return caseACocher({ valeur, titre: valeur, coche: coches.includes(valeur) });
  });
  const groupe = el(
    "fieldset",
    "groupe",
    el("legend", "etiquette", legende),
    el("div", "gouvernante-cases", ...cases),
  );
  const choisies = () =>
    Array.from(groupe.querySelectorAll<HTMLInputElement>("input:checked"), ({ value }) => value);
  return { groupe, choisies };
}

const texteLibre = (id: string, libelle: string) => {
  const zone = el("textarea");
  zone.rows = 2;
  return groupeChamp(zone, { id, libelle });
};

/** A room or a space under inspection: it goes back to cleaning, or its cleaning is rated. */
export function ouvrirControle(ctx: Outils, type: string, id: string, apres?: () => void): HTMLElement {
  const { QUORVEL_GOUVERNANTE: G, QUORVEL_RECEPTION: R } = window;
  const corps = el("div", "gouvernante-controle-corps");
  const cible = G && trouverCible(G, R, type, id);
  if (!cible) return corps;
  const titre = lieuDemande(G, { type, cible: id });
  const afficher = (...contenu: readonly (Node | null)[]) => {
    const tous = [...situation(G, cible, type, id), ...contenu];
    corps.replaceChildren(...tous.filter((noeud) => noeud !== null));
  };
  /** A view that changes something: its fields, then its two buttons. */
  const vue = (erreur: HTMLElement, champs: readonly Node[], texte: string, confirmer: () => void) => {
    const envoyer = bouton(texte, "bouton");
    envoyer.type = "submit";
    const formulaire = el(
      "form",
      "formulaire",
      erreur,
      ...champs,
      el(
        "div",
        "gouvernante-actions",
        bouton("Annuler", "bouton secondaire", () => principale()),
        envoyer,
      ),
    );
    formulaire.noValidate = true;
    formulaire.autocomplete = "off";
    formulaire.addEventListener("submit", (evenement) => {
      evenement.preventDefault();
      confirmer();
    });
    afficher(formulaire);
  };

  const principale = (fait?: string) => {
    if (ctx.consultation) return afficher(el("p", "tb-note", ctx.consultation));
    const remettre = bouton("Remettre en entretien", "bouton secondaire", remise);
    const [propre, raison] =
      "chambre" in cible
        ? [
            cible.chambre.etat === "disponible",
            "Seule une chambre disponible (nettoyée) peut être remise en entretien.",
          ]
        : [(cible.espace.etat ?? "Propre") === "Propre", "Espace déjà à nettoyer."];
    remettre.disabled = !propre;
    if (!propre) remettre.title = raison;
    const noter = bouton("Noter la prestation", "bouton", notation);
    const dit = fait ? succes(fait) : null;
    afficher(dit, el("div", "pile-boutons", remettre, noter));
    (dit ?? noter).focus();
  };

  const remise = () => {
    const erreur = alerteErreur("gouvernante-controle-erreur");
    const motif = texteLibre("gouvernante-controle-motif", "Motif de la remise en entretien");
    const photos: PhotoJointe[] = [];
    const zone = el("div", "groupe");
    const prises = zonePhotosRemise(zone, photos);
    const { groupe, choisies } = choixFilles(G, cible, "Envoyer à (filles de chambre)");
    const envoyer = () => {
      const recu = remettreEnEntretien(
        G,
        R,
        type,
        id,
        motif.controle.value,
        ctx.acteur,
        null,
        photos,
        choisies(),
      );
      if (!recu.ok) return erreur.signaler(recu.erreur);
      const { ref, photos: jointes, filles } = recu.remise;
      const combien = jointes.length > 0 ? `, ${compte(jointes.length, "photo")}` : "";
      principale(`${titre} remise en entretien (${ref}${combien}), envoyée à ${filles.join(", ")}.`);
      apres?.();
    };
    vue(erreur.ligne, [motif.groupe, zone, groupe], "Confirmer la remise en entretien", () =>
      prises.quandLues(envoyer),
    );
    motif.controle.focus();
  };

  const notation = () => {
    const erreur = alerteErreur("gouvernante-controle-erreur");
    const choix = [1, 2, 3, 4, 5].map((note) => {
      const controle = el("input");
      controle.type = "radio";
      controle.name = "gouvernante-note";
      controle.value = String(note);
      return el("label", "gouvernante-note", controle, el("span", null, `${note} ★`));
    });
    const notes = el(
      "fieldset",
      "groupe",
      el("legend", "etiquette", "Note de la prestation"),
      el("div", "gouvernante-notes", ...choix),
    );
    const { groupe, choisies } = choixFilles(G, cible, "Filles de chambre notées");
    const commentaire = texteLibre(
      "gouvernante-controle-commentaire",
      "Commentaire (obligatoire pour une note de 2 ou moins)",
    );
    vue(erreur.ligne, [notes, groupe, commentaire.groupe], "Enregistrer la note", () => {
      const recu = noterPrestation(
        G,
        R,
        {
          type,
          id,
          note: notes.querySelector<HTMLInputElement>("input:checked")?.value ?? "",
          filles: choisies(),
          commentaire: commentaire.controle.value,
        },
        ctx.acteur,
      );
      if (!recu.ok) return erreur.signaler(recu.erreur);
      principale(`Note ${recu.evaluation.note}/5 enregistrée (${recu.evaluation.ref}).`);
      apres?.();
    });
    notes.querySelector("input")?.focus();
  };

  principale();
  ctx.fenetre(titre, [corps], [{ texte: "Fermer", classe: "bouton secondaire" }]);
  remonter(corps);
  return corps;
}
