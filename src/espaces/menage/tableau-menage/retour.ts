import { annonceRetour } from "../../../commun/espaces/elements.ts";

/** What the last step of a task answered, told once by the next screen that can. */
interface RetourMenage {
  texte: string;
  ton: "ok";
}

let garde: RetourMenage | null = null;

export function noterRetour(resultat: { ok: boolean; message?: string }): void {
  garde = resultat.ok ? { texte: resultat.message ?? "", ton: "ok" } : null;
}

export function retour(): RetourMenage | null {
  const donne = garde;
  garde = null;
  return donne;
}

export function bandeauRetour({ texte }: RetourMenage): HTMLElement {
  const bandeau = annonceRetour(
    `${texte} Modification locale de démonstration : rien n’est enregistré ni transmis.`,
  );
  bandeau.id = "menage-retour";
  return bandeau;
}
