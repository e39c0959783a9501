import { annonceRetour } from "../../../commun/espaces/elements.ts";
import { Retour } from "../../../commun/espaces/retour.ts";

/** Result of the last operation on a task, shown once, by the next page. */
interface RetourMenage {
  texte: string;
  ton: "ok";
}

const dernier = new Retour();

export const noterRetour = (resultat: { ok: boolean; message?: string }): void => dernier.noter(resultat);

export function retour(): RetourMenage | null {
  const texte = dernier.prendre();
  return texte ? { texte, ton: "ok" } : null;
}

export function bandeauRetour({ texte }: RetourMenage): HTMLElement {
  const bandeau = annonceRetour(
    `${texte} Modification locale de démonstration : rien n’est enregistré ni transmis.`,
  );
  bandeau.id = "menage-retour";
  return bandeau;
}
