import { vientDe } from "../../commun/adresse.ts";
import { outils } from "../../commun/coque.ts";
import { aujourdhui } from "../../commun/dates.ts";
import { el, lien } from "../../commun/elements.ts";
import { lienCourriel, lienTelephone } from "../../commun/liens.ts";
import { propre } from "../../commun/noms.ts";
import { reprise } from "../../commun/reprise.ts";
import type { FicheEtablissement } from "../../commun/serveur/fiche.ts";
import { EtatVisite, estCopie, rendreAutonome } from "../../commun/vivant.ts";
import type { Echange } from "./echange.ts";
import { chats, suivreEchanges } from "./echanges.ts";
import { FicheManquante, fiche } from "./fiches.ts";

export interface Cadre {
  section: HTMLElement;
  tete: HTMLElement;
  presenter(titre: string, sousTitre: string, avatar: string): void;
  /** Hears of every change of the establishment's exchanges while the screen is shown. */
  suivre(dessiner: (liste: Echange[]) => void): void;
  /** Asks for the establishment's sheet, again with each refresh until it is there. */
  avecFiche(arrivee: (fiche: FicheEtablissement) => void, echec: (manque: FicheManquante) => void): void;
  /** Asks again, unless the sheet is there or on its way. */
  redemanderFiche(): void;
}

/** What a refresh may bring to the screen shown. */
interface Rappels {
  redemanderFiche(): void;
  /** What was today has another name. */
  changerJour(): void;
}

const VISITE = new EtatVisite<Rappels>(() => ({ redemanderFiche() {}, changerJour() {} }));

/** The conversation covers the whole screen: this mark on the root hides the application's own navigation. */
export function pleinEcran(oui: boolean): void {
  document.documentElement.classList.toggle("qk-plein", oui);
}

/**
 * Starts one of the two screens of the chat, or answers null in a copy of the live refresh. They show what the
 * phone holds and follow it, so a refresh leaves them alone; it is only another chance to have the sheet, and to see that
 * the day has changed.
 */
export function ecran(
  code: string,
  titre: string,
  sousTitre: string,
  retour: string,
  plein: boolean,
): Cadre | null {
  const section = outils().page("explorer");
  const visite = VISITE.de(section);
  rendreAutonome(section);
  if (estCopie(section)) {
    visite.redemanderFiche();
    visite.changerJour();
    return null;
  }
  section.classList.add("qk-ecran");
  pleinEcran(plein);

  const arriere = lien(retour, "qk-retour", "‹");
  arriere.setAttribute("aria-label", "Retour");
  arriere.addEventListener("click", (evenement) => {
    if (!vientDe(retour)) return;
    evenement.preventDefault();
    history.back();
  });
  const portrait = el("span", "qk-avatar", "🤖");
  portrait.setAttribute("aria-hidden", "true");
  const premiere = el("b", null, titre);
  const seconde = el("small", null, sousTitre);
  const textes = el("div", "qk-tete-textes", el("h1", null, premiere), seconde);
  const tete = el("header", "qk-tete", arriere, portrait, textes);
  section.append(tete);

  return {
    section,
    tete,
    presenter(nouveauTitre, nouveauSousTitre, avatar) {
      premiere.textContent = nouveauTitre;
      seconde.textContent = nouveauSousTitre;
      portrait.textContent = avatar;
    },
    suivre(dessiner) {
      suivreEchanges((autre, liste) => {
        if (autre === code && section.isConnected) dessiner(liste);
      });
      let jour = aujourdhui();
      visite.changerJour = () => {
        if (jour === aujourdhui()) return;
        jour = aujourdhui();
        dessiner(chats(code));
      };
    },
    avecFiche(arrivee, echec) {
      let demandee = false;
      visite.redemanderFiche = async () => {
        if (demandee) return;
        demandee = true;
        const lue = await fiche(code);
        if (!(lue instanceof FicheManquante)) return arrivee(lue);
        demandee = false;
        echec(lue);
        if (!lue.attendue) return;
        // No refresh comes to who is writing.
        await reprise();
        if (section.isConnected) visite.redemanderFiche();
      };
      visite.redemanderFiche();
    },
    redemanderFiche: () => visite.redemanderFiche(),
  };
}

/** Tells that the assistant is not activated, and how to reach someone. */
export function bandeau({ nom, carte_visite }: FicheEtablissement): HTMLElement {
  const bloc = el(
    "div",
    "qk-bandeau",
    el("b", null, "🔔 Assistant IA non activé"),
    el(
      "p",
      null,
      `${propre(nom)} n’a pas encore activé son assistant IA. Vos messages restent sur votre téléphone et ne ` +
        "sont pas transmis. Pour une réponse rapide, contactez la réception :",
    ),
  );
  const contacts = el("div", "qk-contacts");
  const telephone = carte_visite?.telephones[0];
  if (telephone) contacts.append(lien(lienTelephone(telephone), "lien-action", `📞 ${telephone}`));
  if (carte_visite?.email) {
    contacts.append(lien(lienCourriel(carte_visite.email), "lien-action", "✉️ E-mail"));
  }
  if (contacts.childElementCount > 0) bloc.append(contacts);
  return bloc;
}
