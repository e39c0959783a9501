import type { Outils } from "../../../commun/coque.ts";
import { bouton, el, phrase } from "../../../commun/elements.ts";
import { blocEnvoi } from "../../../commun/envoi.ts";
import { listeDe } from "../../../commun/formulaires/champ.ts";
import { objet } from "../../../commun/lecture.ts";
import { ligneVide, remplir } from "../../../commun/remplir.ts";
import { lirePiece, type PieceIdentite } from "../../../commun/serveur/profil.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { icone } from "../icones.ts";
import type { Avis } from "./avis.ts";
import { grille, groupe } from "./champs.ts";
import type { Saisies } from "./commence.ts";
import { type Face, tuileFace } from "./face.ts";

const INDISPONIBLE = "Pièce d’identité indisponible.";
const MANQUE = "Pièce d’identité non enregistrée";

/** Tone and text of the section's badge. */
function etat({ type, expiree, complete }: PieceIdentite): [string, string] {
  if (type && expiree) return ["ko", "Expirée"];
  if (type && complete) return ["ok", "Complète"];
  return ["attente", "À compléter"];
}

/** Section "Pièce d’identité". `puce`: its badge in the page's header. */
export function sectionPiece(outils: Outils, saisies: Saisies, puce: HTMLElement, avis: Avis): HTMLElement {
  const { avertir, manquer, attendre, rappeler } = avis;
  const badge = el("span", "badge");
  badge.hidden = true;
  const corps = el("div", "pc-corps");

  const majEtat = (piece: PieceIdentite) => {
    const [ton, texte] = etat(piece);
    badge.className = `badge ${ton}`;
    badge.textContent = texte;
    puce.className = `badge ${piece.complete ? "ok" : "attente"}`;
    puce.textContent = `Pièce d’identité ${piece.complete ? "complète" : "à compléter"}`;
    badge.hidden = false;
    puce.hidden = false;
  };

  const tuile = (face: Face, presente: boolean): HTMLElement =>
    tuileFace(face, presente, avis, (piece) => {
      majEtat(piece);
      // Redraw only this button: the number may not be saved yet, and the other picture may be on its way.
      corps.querySelector(`#pc-face-${face}`)?.replaceWith(tuile(face, piece[face]));
    });

  const rendrePiece = (piece: PieceIdentite) => {
    majEtat(piece);
    const type = listeDe([["", "Type de pièce"], ...piece.types], piece.type);
    const numero = outils.saisie(
      {
        placeholder: "Numéro de la pièce",
        maxlength: 40,
        autocapitalize: "characters",
        autocomplete: "off",
      },
      piece.numero,
    );
    const expire = outils.saisie({ type: "date" }, piece.expire_le);
    const champs = grille(
      groupe("Type", type, "pc-type", saisies, true),
      groupe("Numéro", numero, "pc-numero", saisies),
      groupe("Expire le", expire, "pc-expire", saisies),
    );
    const enregistrer = bouton(
      piece.type ? "Mettre à jour" : "Enregistrer",
      "demarrage-bouton principal",
      async () => {
        if (!type.value || numero.value.trim().length < 4) {
          return avertir("Indiquez le type et le numéro de la pièce.", true);
        }
        outils.occuper(enregistrer, true);
        const reponse = await attendre(
          saisies,
          outils.appeler("PUT", "clients/moi/piece", {
            type: type.value,
            numero: numero.value.trim(),
            expire_le: expire.value || null,
          }),
        );
        outils.occuper(enregistrer, false);
        if (!reponse) return manquer(MANQUE, INJOIGNABLE);
        const enregistree = lirePiece(objet(reponse.data).piece);
        if (!reponse.success || !enregistree) return manquer(MANQUE, reponse.message);
        avertir("Pièce d’identité enregistrée.");
        saisies.clear();
        rendrePiece(enregistree);
        // The button has been drawn again: give it back the focus, unless the traveller has moved on.
        if (document.activeElement === document.body) {
          corps.querySelector<HTMLElement>(`#${enregistrer.id}`)?.focus({ preventScroll: true });
        }
      },
    );
    enregistrer.id = "pc-piece-enregistrer";
    // Keep the buttons already drawn: they may be sending a picture.
    const faces =
      corps.querySelector(".pc-faces") ??
      el("div", "pc-faces", tuile("recto", piece.recto), tuile("verso", piece.verso));
    corps.replaceChildren(blocEnvoi(champs, enregistrer), faces);
    if (piece.type === "PASSEPORT") {
      corps.append(el("p", "qc-aide", "Passeport : la page d’identité (recto) suffit."));
    }
  };

  remplir(corps, {
    route: "clients/moi/piece",
    lire: (data) => lirePiece(objet(data).piece),
    dessiner: (zone, piece) => {
      if (!piece) return zone.append(ligneVide(INDISPONIBLE));
      rendrePiece(piece);
      if (saisies.size > 0) rappeler(MANQUE);
    },
    indisponible: INDISPONIBLE,
    injoignable: INJOIGNABLE,
    echec: ligneVide,
  });

  const tete = el("div", "pc-titre", icone("bouclier", 20), el("h3", null, "Pièce d’identité"), badge);
  const section = el("section", "panneau");
  section.id = "client-profil-piece";
  section.append(
    tete,
    el("p", "pc-presentation", "Présentée à l’établissement de votre séjour, qui peut la vérifier."),
    corps,
    el(
      "p",
      "qc-aide",
      ...phrase(
        "Confidentialité : seuls les établissements où vous avez une réservation peuvent consulter votre pièce ; chaque consultation est enregistrée.",
      ),
    ),
  );
  return section;
}
