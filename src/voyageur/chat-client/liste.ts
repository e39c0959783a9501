import { adresseEtablissement } from "../../commun/adresse.ts";
import { blocErreur } from "../../commun/bloc-erreur.ts";
import { bouton, el, lien, marquerChoisi, photo } from "../../commun/elements.ts";
import { saisieRecherche } from "../../commun/formulaires/champ.ts";
import { propre } from "../../commun/noms.ts";
import type { FicheEtablissement } from "../../commun/serveur/fiche.ts";
import { adresseConversation } from "./adresses.ts";
import { bandeau, type Cadre, ecran } from "./cadre.ts";
import type { Echange } from "./echange.ts";
import { chats } from "./echanges.ts";
import { avatarIa, iaActive, nomIa } from "./identite.ts";
import { nouveau } from "./nouveau.ts";
import { type TypeEchange, typeEchange } from "./sujets.ts";
import { heure } from "./temps.ts";
import { apercu, filtrer, parRecence, sujetsPresents } from "./tri.ts";

const TITRE = "Assistant IA";

function ligne(code: string, echange: Echange): HTMLElement {
  const type = typeEchange(echange.type);
  const pastille = el("i", null, type.emoji);
  pastille.style.backgroundColor = type.couleur;
  pastille.setAttribute("aria-hidden", "true");
  const haut = el(
    "div",
    "qk-ligne-haut",
    el("b", null, echange.titre || type.libelle),
    el("span", echange.nonLus > 0 ? "nonlu" : null, heure(echange.maj)),
  );
  const bas = el(
    "div",
    "qk-ligne-bas",
    el("span", null, `${type.libelle} · ${apercu(echange.messages.at(-1))}`),
  );
  if (echange.nonLus > 0) bas.append(el("em", null, echange.nonLus));
  const textes = el("div", "qk-ligne-textes", haut, bas);
  return lien(adresseConversation(code, echange.id), "qk-ligne", pastille, textes);
}

function vide(aucun: boolean): HTMLElement {
  const bloc = el("div", "etat-ecran qk-vide");
  const pastille = el("span", "pastille-ic", "💬");
  pastille.setAttribute("aria-hidden", "true");
  bloc.append(
    photo("images/etats/messages.svg"),
    pastille,
    el("h2", null, aucun ? "Aucun échange pour le moment" : "Aucun échange dans ce filtre"),
    el("p", null, "Touchez « + » pour démarrer une nouvelle discussion."),
  );
  return bloc;
}

interface VueEchanges {
  elements: HTMLElement[];
  montrer(liste: Echange[]): void;
}

/** The search field, the filters and the list of exchanges. */
function vueEchanges(code: string): VueEchanges {
  let connus: Echange[] = [];
  let sujet: TypeEchange | null = null;
  const champ = saisieRecherche("🔍 Rechercher un échange", () => dessiner());
  champ.className = "champ qk-recherche";
  champ.setAttribute("aria-label", "Rechercher un échange");
  const filtres = el("div", "qk-filtres");
  const lignes = el("div");

  const filtre = (libelle: string, nombre: number, type: TypeEchange | null) => {
    const element = bouton(nombre > 0 ? `${libelle} · ${nombre}` : libelle, "qc-puce", () => {
      sujet = type;
      dessiner();
      filtres.querySelector<HTMLElement>(".actif")?.focus({ preventScroll: true });
    });
    marquerChoisi(element, type === sujet);
    return element;
  };
  const dessiner = () => {
    filtres.replaceChildren(
      filtre("Tous", connus.length, null),
      ...sujetsPresents(connus).map(({ type, nombre }) =>
        filtre(`${type.emoji} ${type.libelle}`, nombre, type),
      ),
    );
    const retenus = filtrer(parRecence(connus), sujet, champ.value);
    if (retenus.length > 0) lignes.replaceChildren(...retenus.map((echange) => ligne(code, echange)));
    else lignes.replaceChildren(vide(connus.length === 0));
  };
  return {
    elements: [champ, filtres, lignes],
    montrer(liste) {
      connus = liste;
      dessiner();
    },
  };
}

function presenter(cadre: Cadre, fiche: FicheEtablissement): void {
  const active = iaActive(fiche);
  const etat = !active ? "assistant non activé" : fiche.carte_visite.ia.ouvert ? "en ligne" : "hors horaires";
  cadre.presenter(active ? nomIa(fiche) : TITRE, `${propre(fiche.nom)} · ${etat}`, avatarIa(fiche));
}

/** Screen that lists the exchanges with an establishment. They are kept on the phone. */
export function liste(code: string): void {
  const etablissement = adresseEtablissement(code);
  const cadre = ecran(code, TITRE, "Chargement…", etablissement, false);
  if (!cadre) return;
  const zone = el("div", "qk-corps");
  const attente = el("div", "qc-chargement-liste", "Chargement…");
  attente.setAttribute("role", "status");
  zone.append(attente);
  cadre.section.append(zone);

  const montrer = (fiche: FicheEtablissement) => {
    const vue = vueEchanges(code);
    const suivre = (echanges: Echange[]) => {
      presenter(cadre, fiche);
      vue.montrer(echanges);
    };
    suivre(chats(code));
    cadre.suivre(suivre);
    zone.replaceChildren(...(iaActive(fiche) ? [] : [bandeau(fiche)]), ...vue.elements);
    const plus = bouton("+", "qk-fab", () => nouveau(code, fiche, cadre.section));
    plus.setAttribute("aria-label", "Nouvel échange");
    cadre.section.append(plus);
  };
  const reessayer = () => {
    zone.replaceChildren(attente);
    cadre.redemanderFiche();
  };
  cadre.avecFiche(montrer, ({ message, attendue }) => {
    cadre.presenter(TITRE, "", "🤖");
    zone.replaceChildren(blocErreur(message, attendue ? reessayer : undefined));
  });
}
