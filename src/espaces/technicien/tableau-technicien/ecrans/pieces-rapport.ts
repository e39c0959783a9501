import { bouton, el } from "../../../../commun/elements.ts";
import { alerteErreur } from "../../../../commun/formulaires/champ.ts";
import { marquerFaute } from "../../../../commun/formulaires/erreurs.ts";
import type { RapportDepannage } from "../../demo-technicien/publie.ts";
import { erreursPiece } from "../modele/champs-rapport.ts";
import { BORNES, PIECES_MAX, QTE_MAX } from "../modele/limites.ts";
import { champTexte } from "./briques.ts";
import {
  alerteLigne,
  champNombre,
  champNumerote,
  type LigneMobile,
  lignesMobiles,
  lireEntier,
} from "./lignes-mobiles.ts";
import { groupeNomme } from "./photos.ts";

type PieceRapport = RapportDepannage["pieces"][number];

interface LignePiece extends LigneMobile {
  controles: readonly [designation: HTMLInputElement, quantite: HTMLInputElement];
  lire: () => PieceRapport;
}

function lignePiece(
  ref: string,
  piece: PieceRapport | undefined,
  retirer: (appui: MouseEvent) => void,
): LignePiece {
  const designation = champNumerote(champTexte(BORNES.designation[1], piece?.designation));
  const quantite = champNumerote(champNombre(1, QTE_MAX, String(piece?.quantite ?? 1)));
  const { ligne: erreur, signaler, suivre, revoir } = alerteLigne();
  const oter = bouton("", "bouton secondaire", retirer);
  let numero = 1;
  const controler = () => {
    const erreurs = erreursPiece(ligne.lire(), numero);
    marquerFaute(designation.controle, erreur, Boolean(erreurs.designation));
    marquerFaute(quantite.controle, erreur, Boolean(erreurs.quantite));
    return Object.values(erreurs).join(" ");
  };
  suivre(controler);
  const ligne: LignePiece = {
    element: el("div", "technicien-piece", designation.groupe, quantite.groupe, erreur, oter),
    controles: [designation.controle, quantite.controle],
    numeroter: (rang) => {
      numero = rang + 1;
      designation.nommer(`technicien-rap-piece-${numero}-${ref}`, `Pièce ${numero} : désignation`);
      quantite.nommer(`technicien-rap-qte-${numero}-${ref}`, `Pièce ${numero} : quantité`);
      oter.textContent = `Retirer la pièce ${numero}`;
    },
    verifier: () => signaler(controler()),
    revoir,
    lire: () => ({ designation: designation.controle.value, quantite: lireEntier(quantite.controle) }),
  };
  return ligne;
}

interface PiecesSaisies {
  groupe: HTMLElement;
  lignes: readonly LignePiece[];
  /** Shows what is wrong with the list as a whole. */
  signaler: (erreur: string | undefined) => void;
}

/** The parts used in a repair, one row each. */
export function piecesSaisies(ref: string, pieces: readonly PieceRapport[]): PiecesSaisies {
  const corps = el("div", "technicien-pieces");
  const { ligne: erreur, signaler } = alerteErreur(`technicien-rap-pieces-${ref}-erreur`);
  const { lignes, ajouter, remplir } = lignesMobiles(corps, {
    libelle: "Ajouter une pièce",
    max: PIECES_MAX,
    creer: (piece: PieceRapport | undefined, retirer) => lignePiece(ref, piece, retirer),
    premier: ({ controles }) => controles[0],
  });
  remplir(pieces);
  const aide = `Déclaration seulement : aucun stock n’est diminué (aucun stock réel raccordé). ${PIECES_MAX} pièces au plus.`;
  return {
    groupe: groupeNomme("Pièces utilisées (facultatif)", corps, erreur, ajouter, el("p", "aide-champ", aide)),
    lignes,
    signaler,
  };
}
