import { outils } from "../../../commun/coque.ts";
import { bouton } from "../../../commun/elements.ts";
import { blocEnvoi } from "../../../commun/envoi.ts";
import { listeDe } from "../../../commun/formulaires/champ.ts";
import { objet } from "../../../commun/lecture.ts";
import { lirePiece, type PieceIdentite } from "../../../commun/serveur/profil.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import type { Avis } from "./avis.ts";
import { grille, groupe } from "./champs.ts";
import type { Saisies } from "./commence.ts";

/** Title of a failure to save the document. */
export const MANQUE = "Pièce d’identité non enregistrée";

/** Saves what the form holds, and says whether it worked. `envoi`: the button that was tapped. */
async function enregistrer(
  envoi: HTMLButtonElement,
  corps: { type: string; numero: string; expire_le: string | null },
  saisies: Saisies,
  { avertir, manquer, attendre }: Avis,
  enregistree: (piece: PieceIdentite) => void,
): Promise<void> {
  if (!corps.type || corps.numero.length < 4) {
    return avertir("Indiquez le type et le numéro de la pièce.", true);
  }
  outils().occuper(envoi, true);
  const reponse = await attendre(saisies, outils().appeler("PUT", "clients/moi/piece", corps));
  outils().occuper(envoi, false);
  if (!reponse) return manquer(MANQUE, INJOIGNABLE);
  const piece = lirePiece(objet(reponse.data).piece);
  if (!reponse.success || !piece) return manquer(MANQUE, reponse.message);
  avertir("Pièce d’identité enregistrée.");
  saisies.clear();
  enregistree(piece);
}

/** Creates the form for the document's type, number and expiry date. `enregistree` gets the saved document. */
export function formulairePiece(
  piece: PieceIdentite,
  saisies: Saisies,
  avis: Avis,
  enregistree: (piece: PieceIdentite) => void,
): HTMLElement {
  const { saisie } = outils();
  const type = listeDe([["", "Type de pièce"], ...piece.types], piece.type);
  const numero = saisie(
    {
      placeholder: "Numéro de la pièce",
      maxlength: 40,
      autocapitalize: "characters",
      autocomplete: "off",
    },
    piece.numero,
  );
  const expire = saisie({ type: "date" }, piece.expire_le);
  const envoi = bouton(piece.type ? "Mettre à jour" : "Enregistrer", "demarrage-bouton principal", () => {
    const corps = { type: type.value, numero: numero.value.trim(), expire_le: expire.value || null };
    void enregistrer(envoi, corps, saisies, avis, enregistree);
  });
  envoi.id = "pc-piece-enregistrer";
  const champs = grille(
    groupe("Type", type, "pc-type", saisies, true),
    groupe("Numéro", numero, "pc-numero", saisies),
    groupe("Expire le", expire, "pc-expire", saisies),
  );
  return blocEnvoi(champs, envoi);
}
