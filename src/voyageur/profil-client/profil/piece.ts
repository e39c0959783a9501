import { el } from "../../../commun/elements.ts";
import { objet } from "../../../commun/lecture.ts";
import { ligneVide, remplir } from "../../../commun/remplir.ts";
import { lirePiece, type PieceIdentite } from "../../../commun/serveur/profil.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { icone } from "../icones.ts";
import type { Avis } from "./avis.ts";
import type { Saisies } from "./commence.ts";
import { type Face, tuileFace } from "./face.ts";
import { formPiece, MANQUE } from "./formulaire-piece.ts";

const INDISPONIBLE = "Pièce d’identité indisponible.";

/** Tone and text of the section's badge. */
function etat({ type, expiree, complete }: PieceIdentite): [string, string] {
  if (type && expiree) return ["ko", "Expirée"];
  if (type && complete) return ["ok", "Complète"];
  return ["attente", "À compléter"];
}

function montrerBadge(badge: HTMLElement, ton: string, texte: string): void {
  badge.className = `badge ${ton}`;
  badge.textContent = texte;
  badge.hidden = false;
}

/** Section "Pièce d’identité". `puce`: its badge in the page's header. */
export function sectionPiece(saisies: Saisies, puce: HTMLElement, avis: Avis): HTMLElement {
  const badge = el("span", "badge");
  badge.hidden = true;
  const corps = el("div", "pc-corps");

  const majEtat = (piece: PieceIdentite) => {
    montrerBadge(badge, ...etat(piece));
    const [ton, texte] = piece.complete ? ["ok", "complète"] : ["attente", "à compléter"];
    montrerBadge(puce, ton, `Pièce d’identité ${texte}`);
  };
  const rendrePiece = (piece: PieceIdentite) => {
    majEtat(piece);
    const formulaire = formPiece(piece, saisies, avis, (enregistree) => {
      rendrePiece(enregistree);
      // The button has been drawn again: give it back the focus, unless the traveller has moved on.
      if (document.activeElement === document.body) {
        corps.querySelector<HTMLElement>("#pc-piece-enregistrer")?.focus({ preventScroll: true });
      }
    });
    const tuile = (face: Face) => tuileFace(face, piece[face], avis, majEtat);
    // Keep the buttons already drawn: they may be sending a picture.
    const faces = corps.querySelector(".pc-faces") ?? el("div", "pc-faces", tuile("recto"), tuile("verso"));
    corps.replaceChildren(formulaire, faces);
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
      if (saisies.size > 0) avis.rappeler(MANQUE);
    },
    indisponible: INDISPONIBLE,
    injoignable: INJOIGNABLE,
    echec: ligneVide,
  });

  const section = el(
    "section",
    "panneau",
    el("div", "pc-titre", icone("bouclier", 20), el("h3", null, "Pièce d’identité"), badge),
    el("p", "pc-presentation", "Présentée à l’établissement de votre séjour, qui peut la vérifier."),
    corps,
    el(
      "p",
      "qc-aide",
      "Confidentialité : seuls les établissements où vous avez une réservation peuvent consulter votre pièce ; chaque consultation est enregistrée.",
    ),
  );
  section.id = "client-profil-piece";
  return section;
}
