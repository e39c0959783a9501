import { Brouillon, type Saisies, suivreSaisies } from "../../commun/brouillon.ts";
import { outils } from "../../commun/coque.ts";
import { bouton, el, marquerChoisi } from "../../commun/elements.ts";
import { propre } from "../../commun/noms.ts";
import type { FicheEtablissement } from "../../commun/serveur/fiche.ts";
import { adresseConversation } from "./adresses.ts";
import type { Echange, MessageEchange } from "./echange.ts";
import { ajouterEchange } from "./echanges.ts";
import { iaActive } from "./identite.ts";
import { TYPES, type TypeEchange, typeEchange } from "./sujets.ts";

const MEMOIRE_PLEINE =
  "Mémoire de l’application pleine : l’échange n’a pas pu commencer. Contactez la réception.";

function premierMessage(fiche: FicheEtablissement, le: string): MessageEchange {
  const nom = propre(fiche.nom);
  if (!iaActive(fiche)) {
    return {
      de: "systeme",
      texte:
        `L’assistant IA de ${nom} n’est pas encore activé. Vous pouvez écrire vos questions : elles restent sur ` +
        "votre téléphone. Pour une réponse, contactez la réception.",
      le,
    };
  }
  const { ia } = fiche.carte_visite;
  return {
    de: "ia",
    texte:
      ia.accueil ||
      `Bonjour ! Je suis ${ia.nom || "l’assistant"} de ${nom}. Je peux vous renseigner sur les chambres, les ` +
        "tarifs, les horaires, l’adresse et les contacts.",
    le,
  };
}

/** Creates an exchange. Its first message is the assistant's greeting, or says that there is no assistant yet. */
function creerEchange(
  fiche: FicheEtablissement,
  type: TypeEchange,
  titre: string,
  maintenant: Date,
): Echange {
  const le = maintenant.toISOString();
  const jour = maintenant.toLocaleDateString("fr-FR", { day: "2-digit", month: "short" });
  return {
    id: `c${maintenant.getTime().toString(36)}`,
    type: type.code,
    titre: titre.trim() || `${type.libelle} · ${jour}`,
    cree: le,
    maj: le,
    nonLus: 1,
    accueilFait: iaActive(fiche),
    messages: [premierMessage(fiche, le)],
  };
}

interface Commence {
  type: TypeEchange;
  saisies: Saisies;
}

const vierge = (): Commence => ({ type: typeEchange("INFOS"), saisies: [] });

const COMMENCE = new Brouillon(vierge);

/** Asks in a window for the subject and the title of a new exchange, then opens it. */
export function nouveau(code: string, fiche: FicheEtablissement, liste: HTMLElement): void {
  const commence = COMMENCE.de(liste);
  const titre = el("h2", "qc-info-titre", "Nouvel échange");
  const grille = el("div", "qk-sujets");
  const sujets = TYPES.map((type) => {
    const sujet = bouton("", "qk-sujet", () => choisir(type));
    const emoji = el("span", null, type.emoji);
    emoji.setAttribute("aria-hidden", "true");
    sujet.append(emoji, type.libelle);
    return { type, sujet };
  });
  const choisir = (type: TypeEchange) => {
    commence.type = type;
    for (const { type: autre, sujet } of sujets) marquerChoisi(sujet, autre === type);
  };
  choisir(commence.type);
  grille.append(...sujets.map(({ sujet }) => sujet));

  const champ = el("input", "champ qk-intitule");
  champ.maxLength = 60;
  champ.placeholder = "Intitulé (facultatif), ex. : Heure d’arrivée";
  champ.setAttribute("aria-label", "Intitulé (facultatif)");
  suivreSaisies(commence.saisies, champ);
  const demarrer = el("button", "demarrage-bouton principal", "Démarrer");
  const boutons = el(
    "div",
    "qk-boutons",
    bouton("Annuler", "demarrage-bouton secondaire", () => {
      Object.assign(commence, vierge());
      fermer();
    }),
    demarrer,
  );
  const formulaire = el(
    "form",
    "qc-info-carte",
    titre,
    el("p", "qc-info-texte", "Choisissez le sujet de la discussion"),
    grille,
    champ,
    boutons,
  );
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    const echange = creerEchange(fiche, commence.type, champ.value, new Date());
    if (!ajouterEchange(code, echange)) {
      alert(MEMOIRE_PLEINE);
      return;
    }
    Object.assign(commence, vierge());
    fermer();
    outils().aller(adresseConversation(code, echange.id));
  });
  const fermer = outils().ouvrirModale(el("div", "qc-info"), formulaire, titre);
  champ.focus();
}
