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
  /** Calls `dessiner` when the exchanges with the establishment change, and when a new day begins. */
  suivre(dessiner: (liste: Echange[]) => void): void;
  /** Reads the establishment's record. After a failure, calls `echec`, then tries again later. */
  avecFiche(arrivee: (fiche: FicheEtablissement) => void, echec: (manque: FicheManquante) => void): void;
  /** Asks for the record again, unless it has come or is being read. */
  redemanderFiche(): void;
}

/** Functions of the screen that each refresh calls. */
interface Rappels {
  redemanderFiche(): void;
  /** Draws the messages again if a new day has begun: "Aujourd’hui" is wrong by then. */
  changerJour(): void;
}

const VISITE = new EtatVisite<Rappels>(() => ({ redemanderFiche() {}, changerJour() {} }));

/** Hides the application's navigation while a conversation fills the screen. */
export function pleinEcran(oui: boolean): void {
  document.documentElement.classList.toggle("qk-plein", oui);
}

/**
 * Starts a screen of the chat. The screen updates itself, so a refresh needs no hidden copy of it: returns null then.
 * The refresh still asks for the establishment's record if it is missing, and notices that a new day has begun.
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
        // Don't wait for a refresh: there is none while the traveller is writing.
        await reprise();
        if (section.isConnected) visite.redemanderFiche();
      };
      visite.redemanderFiche();
    },
    redemanderFiche: () => visite.redemanderFiche(),
  };
}

/** Says that the assistant isn't activated, and shows how to reach the reception. */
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
