import { montant } from "../../../../../commun/argent.ts";
import { dateLongue, jourDecale } from "../../../../../commun/dates.ts";
import { el } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../commun/espaces/composants.ts";
import type { Fenetre } from "../../../../../commun/espaces/contexte.ts";
import type { DonneesCaisse, SessionAnterieure, SessionCaisse } from "../../../demo-caisse/publie.ts";
import { dureeTravail, fermetureDe } from "../../modele/caisses.ts";
import { chiffreAffaires } from "../../modele/chiffre.ts";
import { caisseDe } from "../../modele/registre.ts";
import { adressePage, type IdPage } from "../../modele/vocabulaire.ts";
import { enFcfaOuRien, ficheConsultation, lienSecondaire } from "./elements.ts";

type Session = SessionCaisse | SessionAnterieure;

/** "+" before a gain; a loss already has its minus sign. */
export const signe = (marge: number): string => (marge > 0 ? "+" : "");

export function texteCloture(session: Session): string {
  if ("cloture" in session && session.cloture) {
    const { statut, decision } = session.cloture;
    return statut + (decision ? ` par ${decision.par}` : "");
  }
  return session.etat === "Clôturée"
    ? "Clôture enregistrée (données de démonstration)"
    : "Aucune clôture enregistrée";
}

/** Content of a register's window, which opens from the lists of registers. */
function detailCaisse(UI: Composants, C: DonneesCaisse, id: string): HTMLElement[] {
  const trouvee = caisseDe(C, id);
  if (!trouvee) return [UI.note(`Caisse « ${id} » introuvable dans les données de démonstration.`)];
  const { session, date, anterieure } = trouvee;
  const ouverte = session.etat !== "Non ouverte";
  const ca = ouverte ? chiffreAffaires(C, id) : null;
  const enCours = session.etat === "Ouverte" ? "En cours" : null;
  const fond = "fondInitial" in session ? session.fondInitial : null;
  return [
    ficheConsultation(
      [
        ["Référence de la caisse", session.id],
        ["Journée", dateLongue(jourDecale(date))],
        ["Caisse", session.caisse],
        ["Caissier", session.caissier],
        ["État", session.etat],
        ["Programme", session.programme],
        ["Équipe", session.equipe],
        ["Ouverture", session.ouverture],
        ["Fermeture", enCours ?? fermetureDe(session)],
        ["Durée de travail", dureeTravail(session) ?? enCours ?? "—"],
        ["Fonds initial", fond ? montant(fond) : "Non déclaré"],
        ["Recette totale", enFcfaOuRien(ca?.recetteTotale)],
        ["Décaissement", enFcfaOuRien(ca?.depenses)],
        ["Marge", signe(ca?.marge ?? 0) + enFcfaOuRien(ca?.marge)],
        ["Clôture", texteCloture(session)],
      ],
      "caisse-detail-caisse",
    ),
    liens(id, ouverte, !anterieure),
  ];
}

function liens(id: string, ouverte: boolean, duJour: boolean): HTMLElement {
  const pile = el("div", "pile-boutons");
  const ajouter = (page: IdPage, texte: string) => {
    const lien = lienSecondaire(texte, adressePage(page, id));
    lien.id = `caisse-detail-${page}`;
    pile.append(lien);
  };
  if (ouverte) ajouter("chiffre", "Voir le chiffre d’affaires");
  if (duJour) ajouter("historique", "Voir l’historique de la caisse");
  return pile;
}

export function ouvrirCaisse(
  { UI, fenetre }: { UI: Composants; fenetre: Fenetre },
  C: DonneesCaisse,
  id: string,
): void {
  fenetre(`Caisse ${id}`, detailCaisse(UI, C, id));
}
