import { bouton, el, phrase } from "../../../commun/elements.ts";
import type { Espace, Module } from "../../../commun/espaces/catalogue.ts";
import { icone } from "../../../commun/icones-metier.ts";
import type { Aide } from "../../../donnees/demo-aide/publie.ts";
import { espaceProfil } from "../cadre/acces.ts";
import { adresseModule, lireRoute } from "../cadre/adresses.ts";
import { aller } from "../cadre/depart.ts";
import { choisirProfilDe } from "../cadre/profil.ts";
import { espacesProposes, estConsultation, trouverEspace } from "../espaces.ts";
import { APP_CLIENT } from "../etat.ts";
import { actionsDuModule } from "./actions.ts";
import { fermerDialogue, ouvrir } from "./dialogue.ts";

/** The help panel explains the whole page ("ecran") or each field of its form ("saisie"). */
type Mode = "ecran" | "saisie";

/** Help texts. When their script is missing, the panel still says where the user is, and links to other pages. */
const aide = (): Aide | undefined => window.QUORVEL_AIDE;

interface Lieu {
  espace: Espace | undefined;
  module: Module | undefined;
  apropos: boolean;
}

/** Workspace and module of the current page. */
function contexteCourant(): Lieu {
  const [premier, idEspace, idModule] = lireRoute();
  const espace = premier === "e" ? trouverEspace(idEspace) : undefined;
  return {
    espace,
    module: espace?.modules.find(({ id }) => id === idModule),
    apropos: premier === "apropos",
  };
}

function vousEtesIci({ espace, module, apropos }: Lieu): string {
  if (espace) return `Espace ${espace.nom.toLowerCase()}${module ? ` › ${module.nom}` : ""}`;
  if (apropos) return APP_CLIENT ? "À propos" : "À propos de la démonstration";
  return "Accueil";
}

function lienAssistant(texte: string, cible: string): HTMLButtonElement {
  return bouton(texte, "assistant-lien", () => {
    fermerDialogue();
    choisirProfilDe(cible);
    aller(cible);
  });
}

function sectionAssistant(titre: string, ...contenu: (Node | null)[]): HTMLElement {
  return el("section", "assistant-section", el("h3", "assistant-section-titre", titre), ...contenu);
}

const texte = (contenu: string | undefined, classe = "assistant-texte") => el("p", classe, contenu ?? "");

/** A section of links; null when there are none. */
function sectionLiens(titre: string, liens: HTMLElement[]): HTMLElement | null {
  return liens.length > 0 ? sectionAssistant(titre, el("div", "assistant-liens", ...liens)) : null;
}

const liensModules = (espace: Espace, sauf?: Module) =>
  espace.modules
    .filter((module) => module.type !== "absent" && module !== sauf)
    .map(({ id, nom }) => lienAssistant(nom, adresseModule(espace.id, id)));

/** Closes the help, then shows a field of the form on its step, and gives it the focus. */
function montrerChamp(id: string): void {
  fermerDialogue();
  const champ = document.getElementById(id);
  if (!champ) return;
  champ.dispatchEvent(new CustomEvent("quorvel-montrer-champ", { bubbles: true }));
  champ.focus();
  champ.scrollIntoView({ block: "center" });
}

function aideSaisie(
  module: Extract<Module, { type: "formulaire" }>,
  phrases: readonly string[],
): HTMLElement {
  const champs = module.champs.map(({ nom }, rang) => {
    const element = bouton("", "assistant-champ", () => montrerChamp(`champ-${module.id}-${rang}`));
    element.append(el("span", "assistant-champ-nom", nom), el("span", "assistant-champ-aide", phrases[rang]));
    return element;
  });
  return sectionAssistant(
    "Aide à la saisie",
    ...champs,
    el(
      "p",
      "dialogue-note",
      "Touchez un champ pour y aller. Les valeurs déjà saisies sont conservées ; rien n’est envoyé.",
    ),
  );
}

function actionExpliquee(action: string): HTMLElement {
  const [ton, effet] = estConsultation(action)
    ? ["consultation", "Consultation directe"]
    : ["metier", "Confirmation demandée"];
  return el("li", null, action, el("span", `assistant-etiquette ${ton}`, effet));
}

function aideModule(espace: Espace, module: Module, textes?: Aide): (HTMLElement | null)[] {
  const actions = actionsDuModule(module);
  const versSaisie = bouton("Aide à la saisie", "assistant-lien principal", () => {
    fermerDialogue();
    ouvrirAssistant("saisie");
  });
  return [
    sectionAssistant(
      "Cet écran",
      texte(module.type === "absent" ? module.texte : textes?.modules[`${espace.id}/${module.id}`]),
      texte(textes?.types[module.type], "assistant-texte attenue"),
    ),
    actions.length > 0
      ? sectionAssistant(
          "Actions de cet écran",
          el("ul", "assistant-actions", ...actions.map(actionExpliquee)),
        )
      : null,
    module.type === "formulaire" ? versSaisie : null,
    sectionLiens("Aller à", liensModules(espace, module)),
  ];
}

function aideEspace(espace: Espace, textes?: Aide): (HTMLElement | null)[] {
  return [
    sectionAssistant("Cet espace", texte(textes?.espaces[espace.id] ?? espace.description)),
    sectionLiens("Modules disponibles", liensModules(espace)),
  ];
}

function aideGenerale(textes?: Aide): (HTMLElement | null)[] {
  const propre = trouverEspace(espaceProfil());
  return [
    sectionAssistant(
      "Comment utiliser la démonstration",
      texte(textes?.general.texte),
      el(
        "ul",
        "assistant-conseils",
        ...(textes?.general.conseils ?? []).map((conseil) => el("li", null, ...phrase(conseil))),
      ),
    ),
    sectionLiens(
      "Espaces",
      (propre ? [propre] : espacesProposes()).map(({ id, nom }) => lienAssistant(nom, `#/e/${id}`)),
    ),
  ];
}

function sections(mode: Mode, { espace, module }: Lieu): (HTMLElement | null)[] {
  const textes = aide();
  if (!espace) return aideGenerale(textes);
  if (!module) return aideEspace(espace, textes);
  if (mode === "saisie" && module.type === "formulaire")
    return [aideSaisie(module, textes?.champs[`${espace.id}/${module.id}`] ?? [])];
  return aideModule(espace, module, textes);
}

export function ouvrirAssistant(mode: Mode): void {
  const lieu = contexteCourant();
  const fermer = bouton("Fermer", "bouton", fermerDialogue);
  const boite = el(
    "div",
    "dialogue-boite assistant",
    el(
      "div",
      "dialogue-tete",
      el("span", "dialogue-icone", icone("assistant", 22)),
      el(
        "div",
        "assistant-titres",
        el("h2", "dialogue-titre", "Assistant QUORVEL"),
        el("p", "assistant-avertissement", aide()?.avertissement),
      ),
    ),
    el(
      "p",
      "assistant-contexte",
      el("span", "assistant-contexte-libelle", "Vous êtes ici"),
      el("span", "assistant-contexte-valeur", vousEtesIci(lieu)),
    ),
    ...sections(mode, lieu),
    lieu.espace?.id === "gerant" && lieu.module?.id !== "assistant"
      ? lienAssistant("Conversation complète : Gérant › Assistant IA", "#/e/gerant/assistant")
      : null,
    el("div", "dialogue-actions", fermer),
  );
  boite.setAttribute("role", "dialog");
  boite.setAttribute("aria-modal", "true");
  boite.setAttribute("aria-label", "Assistant QUORVEL");
  ouvrir(boite);
  fermer.focus({ preventScroll: true });
}
