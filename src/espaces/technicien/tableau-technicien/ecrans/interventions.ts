import { parGeste } from "../../../../commun/appui.ts";
import { bouton, el, phrase } from "../../../../commun/elements.ts";
import type { ContexteInterventions } from "../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../commun/espaces/elements.ts";
import { glisser } from "../../../../commun/mouvement.ts";
import { marquerOnglet, rangeeOnglets } from "../../../../commun/onglets.ts";
import type { Intervention } from "../../demo-technicien/publie.ts";
import { bandeauRetour, prendre } from "../memoire.ts";
import { aHeure } from "../modele/moments.ts";
import { brouillonsDe, donnees, intervention } from "../modele/registre.ts";
import { DEVIS_PREP, REFUSEE } from "../modele/statuts.ts";
import { libelleBrouillon, lieuDe } from "../modele/textes.ts";
import { THEMES, type Theme, themeDe } from "../modele/themes.ts";
import { verifier } from "../modele/verifier/verifier.ts";
import { boutonAction } from "./briques.ts";
import { siConsultation } from "./contexte.ts";
import { assistantCreation } from "./creation/assistant.ts";
import { CREER } from "./creation/panneau.ts";
import { ouvrirEditeur } from "./fiche/barre.ts";
import { ficheIntervention } from "./fiche/fiche.ts";
import { image } from "./fiche/illustration.ts";

/** Identifier of the tab shown, kept when the page is redrawn. */
let filtreTheme = "";

interface OptionsCarte {
  quand: string;
  marque: Node;
  lignes: readonly string[];
  libelle: string;
  ouvrir: () => void;
}

/** A repair's card in a list: its picture, its date and its status. */
function carte(i: Intervention, { quand, marque, lignes, libelle, ouvrir }: OptionsCarte): HTMLButtonElement {
  const element = bouton("", "carte technicien-carte", ouvrir);
  element.append(
    image(i, true),
    el("span", "technicien-carte-date", ...phrase(quand)),
    marque,
    ...lignes.map((ligne) => el("span", "technicien-carte-lieu", ligne)),
  );
  element.ariaLabel = libelle;
  element.dataset.ref = i.ref;
  return element;
}

function carteBrouillon(ctx: ContexteInterventions, i: Intervention): HTMLButtonElement {
  const contenu = libelleBrouillon(i);
  return siConsultation(
    carte(i, {
      quand: `Brouillon du ${aHeure(i.demande)}`,
      marque: badge("Brouillon"),
      lignes: [contenu, `${i.ref} · reprendre la saisie`],
      libelle: `${i.ref}, brouillon du ${i.demande.date}, ${contenu}. Reprendre la saisie`,
      ouvrir: () => assistantCreation(ctx, "technicien", i.ref),
    }),
    ctx,
  );
}

function carteDemande(
  ctx: ContexteInterventions,
  i: Intervention,
  { onglet, ton }: Theme,
): HTMLButtonElement {
  const refusee = i.statut === REFUSEE;
  const etat = refusee ? "Refusé" : onglet;
  const lieu = `Lieu : ${lieuDe(i)}`;
  return carte(i, {
    quand: `Émise le ${aHeure(i.demande)}`,
    marque: badge(etat, refusee ? "alerte" : ton),
    lignes: [lieu],
    libelle: `${i.ref}, émise le ${aHeure(i.demande)}, ${etat.toLowerCase()} (${i.statut}), ${lieu.toLowerCase()}. Ouvrir la fiche`,
    ouvrir: () => ficheIntervention(ctx, i),
  });
}

const quand = ({ demande: { date, heure }, ref }: Intervention) => `${date} ${heure} ${ref}`;

function onglets(themes: readonly Theme[], listes: readonly HTMLElement[], nombres: readonly number[]) {
  const boutons = themes.map(({ id, onglet }, rang) => {
    const element = bouton(`${onglet} (${nombres[rang]})`, null, () => choisir(id));
    element.id = `technicien-onglet-${id}`;
    return element;
  });
  const bande = rangeeOnglets("onglets-defile technicien-onglets", "Demandes par état", boutons);
  const choisir = (voulu: string) => {
    filtreTheme = voulu;
    const rang = themes.findIndex(({ id }) => id === voulu);
    marquerOnglet(bande, rang, listes);
    glisser(bande, Math.max(0, (boutons[rang]?.offsetLeft ?? 0) - 16));
  };
  return { bande, choisir };
}

/** The page that lists the technician's repairs, in tabs. */
export function construireInterventions(ctx: ContexteInterventions): HTMLElement {
  const T = donnees();
  verifier(T);
  const creer = boutonAction(CREER, "principal", "", () => assistantCreation(ctx, "technicien"));
  const brouillons = brouillonsDe(T, "technicien");
  const page = el(
    "div",
    "technicien-page",
    bandeauRetour("Modification locale de démonstration : rien n’est transmis."),
    el("div", "technicien-actions", siConsultation(creer, ctx)),
  );
  page.id = "technicien-interventions";
  if (brouillons.length > 0) {
    page.append(
      el(
        "section",
        "technicien-brouillons",
        el("h3", null, `Brouillons (${brouillons.length})`),
        el(
          "p",
          "aide-champ",
          "Demandes non enregistrées : transmises à personne tant qu’elles ne sont pas enregistrées.",
        ),
        el("div", "cartes", ...brouillons.map((i) => carteBrouillon(ctx, i))),
      ),
    );
  }

  const classees = THEMES.map((theme) => ({
    theme,
    demandes: T.interventions
      .filter(({ statut }) => themeDe(statut) === theme)
      .sort((a, b) => (quand(a) < quand(b) ? 1 : -1)),
  })).filter(({ demandes }) => demandes.length > 0);
  const themes = classees.map(({ theme }) => theme);
  const [premier] = themes;
  const editeur = intervention(T, prendre("editeur"));
  if (premier) {
    const listes = classees.map(({ theme, demandes }) => {
      const liste = el(
        "section",
        null,
        el("h3", "masque-visuel", `${theme.titre} (${demandes.length})`),
        el("p", "aide-champ", theme.aide),
        el("div", "cartes", ...demandes.map((i) => carteDemande(ctx, i, theme))),
      );
      liste.id = `technicien-liste-${theme.id}`;
      return liste;
    });
    const { bande, choisir } = onglets(
      themes,
      listes,
      classees.map(({ demandes }) => demandes.length),
    );
    page.append(bande, ...listes);
    const voulu = editeur ? themeDe(editeur.statut)?.id : filtreTheme;
    const choisi = themes.find(({ id }) => id === voulu) ?? premier;
    choisir(choisi.id);
    // Chooses the tab again once the page is shown: before that, the row of tabs can't scroll.
    setTimeout(() => bande.isConnected && choisir(filtreTheme));
  } else page.append(ctx.UI.indisponible("Aucun dépannage."));
  page.append(
    ctx.UI.note(
      "Démonstration locale : les validations de l’administrateur et du gérant sont simulées sur cet appareil ; rien n’est transmis à un autre utilisateur. Illustrations à la place des photos réelles.",
    ),
  );
  if (editeur?.statut === DEVIS_PREP) {
    // Opens the editor once the router has shown the page: the router would take the focus from the editor's window.
    setTimeout(parGeste, 0, () => page.isConnected && ouvrirEditeur(ctx, editeur));
  }
  return page;
}
