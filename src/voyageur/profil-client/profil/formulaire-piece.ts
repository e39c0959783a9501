import { outils } from "../../../commun/coque.ts";
import { bouton } from "../../../commun/elements.ts";
import { blocEnvoi } from "../../../commun/formulaires/bloc-envoi.ts";
import { listeDe } from "../../../commun/formulaires/champ.ts";
import { objet } from "../../../commun/lecture.ts";
import { lirePiece, type PieceIdentite } from "../../../commun/serveur/profil.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import type { Avis } from "./avis.ts";
import { grille, groupe } from "./champs.ts";
import type { Saisies } from "./commence.ts";

/** Title of a failure to save the document. */
export const MANQUE = "Pièce d’identité non enregistrée";

/** Creates the form for the document's type, number and expiry date. `enregistree` gets the saved document. */
export function formPiece(
  piece: PieceIdentite,
  saisies: Saisies,
  { avertir, envoyer, manquer }: Avis,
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
  const libelle = piece.type ? "Mettre à jour" : "Enregistrer";
  const enregistrer = bouton(libelle, "demarrage-bouton principal", async () => {
    const corps = { type: type.value, numero: numero.value.trim(), expire_le: expire.value || null };
    if (!corps.type || corps.numero.length < 4) {
      return avertir("Indiquez le type et le numéro de la pièce.", true);
    }
    outils().occuper(enregistrer, true);
    const reponse = await envoyer(saisies, "clients/moi/piece", corps);
    outils().occuper(enregistrer, false);
    if (!reponse) return manquer(MANQUE, INJOIGNABLE);
    const recue = lirePiece(objet(reponse.data).piece);
    if (!reponse.success || !recue) return manquer(MANQUE, reponse.message);
    avertir("Pièce d’identité enregistrée.");
    saisies.clear();
    enregistree(recue);
  });
  enregistrer.id = "pc-piece-enregistrer";
  const champs = grille(
    groupe("Type", type, "pc-type", saisies, true),
    groupe("Numéro", numero, "pc-numero", saisies),
    groupe("Expire le", expire, "pc-expire", saisies),
  );
  return blocEnvoi(champs, enregistrer);
}
